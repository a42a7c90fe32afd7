#include "kit/game/RecordStoreResume.h"

#include <algorithm>
#include <span>

#include "game/drawing/ResourcePacks.h"
#include "runtime/compat/JString.h"
#include "runtime/compat/JThread.h"
#include "runtime/util/Log.h"

namespace brothwick {
namespace {

bool Succeeds(const std::function<void()>& step) {
  try {
    step();
    return true;
  } catch (const std::exception& error) {
    Log::Info(u"書き込み失敗", error);
    return false;
  }
}

}  // namespace

bool RecordStoreResume::OnWriteRecordError(const std::function<void()>& flush) {
  constexpr int kPause = 100;  // in which the system takes the memory back
  ResourcePacks& packs = ResourcePacks::GetInstance();
  // Those of all screens, of the map, of windows and of effects: they come first.
  const auto steps = std::span(ResourcePacks::kStartPacks).first<4>();
  auto step = steps.begin();
  bool isWritten = false;
  for (; step != steps.end() && !isWritten; ++step) {
    const Ref<ResourceManager>& pack = packs.*step->place;
    if (!pack) continue;
    pack->Dispose();
    JThread::Sleep(kPause);
    isWritten = Succeeds(flush);
  }
  for (const ResourcePacks::Pack& freed : std::span(steps.begin(), step)) {
    Succeeds([&] { packs.LoadPack(freed); });
  }
  return isWritten;
}

}  // namespace brothwick
