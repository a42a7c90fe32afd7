#include "framework/app/FormManagerBase.h"
#include "framework/app/IApplication.h"
#include "host/Device.h"
#include "host/Picture.h"
#include "host/Screen.h"
#include "platform/MivraPlugin.h"
#include "runtime/util/Exception.h"

namespace brothwick {
namespace {

struct StoreFormat {
  int width, height;
  StringView suffix;  // of the file's name
};
constexpr StoreFormat kStoreFormats[] = {
    {1242, 2208, u"_1242_2208_55inch"},
    {2048, 2732, u"_2048_2732_129inch"},
};

constexpr int kSettlingFrames = 10;  // until the game has found its place on a screen of a new size

void SaveScreen(const StoreFormat& format) {
  const host::PixelRect all{0, 0, format.width, format.height};
  const host::Picture picture{all.width, all.height,
                              host::Host::Get().GetDevice().ReadTexture(0, all)};
  MivraPlugin::SaveToSd(u"{date}" + String(format.suffix) + u".png", host::EncodePng(picture));
}

void CaptureStoreFormats(IApplication& app) {
  for (const StoreFormat& format : kStoreFormats) {
    const int settled = app.RunOnUiThread([&] {
      host::Host::Get().GetScreen().SetResolution(format.width, format.height);
      return app.GetTotalFrames() + kSettlingFrames;
    });
    JThread::WaitUntil([&] { return app.GetTotalFrames() >= settled || app.IsTermination(); });
    app.RunOnUiThread([&] { SaveScreen(format); });
  }
}

}  // namespace

void FormManagerBase::Capture() {
  if (capturing_.exchange(true)) return;
  const bool wasPaused = IsPause();
  SetPause(true);
  JThread([this, wasPaused, &app = *IApplication::GetCurrentApp()] {
    try {
      CaptureStoreFormats(app);
    } catch (const std::exception& error) {
      MivraPlugin::ShowToast(MessageOf(error));
    }
    app.RunOnUiThread([&] {
      host::Host::Get().GetScreen().SetResolution(0, 0);
      SetPause(wasPaused);
      capturing_ = false;
    });
  }).Start();
}

}  // namespace brothwick
