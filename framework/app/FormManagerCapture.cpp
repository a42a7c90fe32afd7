/*
 * Takes screenshots of the running game in a list of window sizes and saves them as PNG files.
 * Capture pauses the game and starts a worker thread that goes through the order line by line.
 * Changing the window's size, reading the screen and saving the file run on the main thread, while
 * the worker parses, waits and reports.
 */
#include "framework/app/Canvas.h"
#include "framework/app/FormManagerBase.h"
#include "framework/app/IApplication.h"
#include "framework/app/touch/SurfaceManagerBase.h"
#include "host/Device.h"
#include "host/Picture.h"
#include "host/Screen.h"
#include "platform/MivraPlugin.h"
#include "runtime/util/Exception.h"
#include "runtime/util/StringUtil.h"

namespace brothwick {
namespace {

constexpr int kSettlingFrames = 10;  // until the game has found its place on a screen of a new size

struct Format {
  std::optional<Size> size;
  String suffix;  // of the file's name
};

Format ReadFormat(StringView line) {
  // The added comma gives a line without a suffix an empty second field, so that fields[1] exists:
  // "640:480" is split as "640:480,".
  const Vector<String> fields = StringUtil::Split(String(line) + u",", u",");
  const Vector<int32_t> sides = StringUtil::SplitIntegers(fields[0], u":");
  return {.size = sides.IsEmpty() ? std::nullopt : std::optional(Size{sides[0], sides[1]}),
          .suffix = fields[1]};
}

// For a picture without a size the window shrinks until a unit is a pixel.
void SetResolution(const IApplication& app, std::optional<Size> size) {
  host::Screen& screen = host::Host::Get().GetScreen();
  screen.SetResolution(0, 0);
  const float scale = app.GetScaleRatio();
  // At a scale of 250 percent 1000 pixels give 400.1, cut to 400 units; the 0.1 keeps a quotient
  // just below a whole number from losing one.
  const auto toUnits = [scale](int pixels) { return Truncate(pixels * 100 / scale + 0.1f); };
  if (!size) size = {toUnits(screen.GetWidth()), toUnits(screen.GetHeight())};
  screen.SetResolution(size->Width, size->Height);
}

host::PixelRect FindArea(const Format& format) {
  if (format.size) return {0, 0, format.size->Width, format.size->Height};
  const SurfaceBase& game = *Canvas::GetInstance().GetSurfaceManager()->GetSurfaceList()[0];
  return {game.GetX(), game.GetY(), game.GetWidth(), game.GetHeight()};
}

std::optional<String> SaveScreen(const Format& format, CaptureOrder::Folder folder) {
  const host::PixelRect area = FindArea(format);
  const host::Picture picture{area.width, area.height,
                              host::Host::Get().GetDevice().ReadTexture(0, area)};
  const auto save = folder == CaptureOrder::Folder::Player ? MivraPlugin::SaveToSd
                                                           : MivraPlugin::SaveToTmpCaptureDirectory;
  return save(u"{date}" + format.suffix + u".png", host::EncodePng(picture));
}

Vector<String> TakePictures(IApplication& app, const CaptureOrder& order) {
  Vector<String> files;
  for (const String& line : order.sizes) {
    const Format format = ReadFormat(line);
    // Resizing and counting share one call: a size set at frame 500 is photographed from frame 510
    // on.
    const int settled = app.RunOnUiThread([&] {
      SetResolution(app, format.size);
      return app.GetTotalFrames() + kSettlingFrames;
    });
    // Frames are no longer counted once the form stack is empty, so termination must end this wait
    // too.
    JThread::WaitUntil([&] { return app.GetTotalFrames() >= settled || app.IsTermination(); });
    const auto file = app.RunOnUiThread([&] { return SaveScreen(format, order.folder); });
    if (file) files.AddElement(*file);
  }
  return files;
}

}  // namespace

void FormManagerBase::Capture(CaptureOrder order) {
  // A second order during a capture is dropped without its completed being called.
  if (capturing_.exchange(true)) return;
  const bool wasPaused = IsPause();
  SetPause(true);
  JThread([this, wasPaused, order = std::move(order), &app = *IApplication::GetCurrentApp()] {
    try {
      const Vector<String> files = TakePictures(app, order);
      if (order.completed) order.completed(files);
    } catch (const std::exception& error) {
      MivraPlugin::ShowToast(MessageOf(error));
    }
    // Outside the try, so that size and pause are restored after a failure too. The flag falls
    // last: a new capture then remembers the restored pause, not the one set here.
    app.RunOnUiThread([&] {
      host::Host::Get().GetScreen().SetResolution(0, 0);
      SetPause(wasPaused);
      capturing_ = false;
    });
  }).Start();
}

}  // namespace brothwick
