/*
 * Takes one advert from loading to closing and shows a box while it is awaited. SetAdUnitId must
 * come before Load, and Load before Show, which blocks its thread until the advert is over.
 * Afterwards the advert is used up and needs another Load. Show and DrawLoading share only a flag,
 * as they run on different threads.
 */
#include "kit/platform/InterstitialAd.h"

#include <atomic>

#include "framework/app/IApplication.h"
#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "host/Clock.h"
#include "host/Host.h"
#include "platform/DisplayMetrics.h"
#include "runtime/compat/JThread.h"
#include "runtime/util/Exception.h"
#include "runtime/util/StringUtil.h"

namespace brothwick {
namespace {

// Atomic because the worker in Show sets it while the drawing thread reads it. There is one for
// the whole program, so DrawLoading needs no advert.
std::atomic<bool> isLoading = false;

int64_t Now() { return host::Host::Get().GetClock().Elapsed(); }

// "@ja 12 @en 34" names one for each language.
String ChooseUnit(StringView units) {
  if (units.find(u'@') == StringView::npos) return String(units);
  const StringView language = Language::Japanese() ? u"ja " : u"en ";
  for (const String& unit : StringUtil::Split(units, u"@")) {
    // The example splits into "", "ja 12 " and "en 34"; in Japanese the second matches, loses its
    // first three characters and is trimmed to "12". If no part matches, the result is empty.
    if (unit.starts_with(language)) return StringUtil::Trim(StringView(unit).substr(3));
  }
  return {};
}

}  // namespace

void InterstitialAd::SetAdUnitId(StringView unitId) { unitId_ = ChooseUnit(unitId); }

bool InterstitialAd::Load() {
  if (!unitId_) throw ArgumentException(u"広告IDが未設定");
  // isThere_ can become true only with a service, which is why GetState and Show may use service_
  // after testing isThere_ alone.
  isThere_ = service_ && service_->LoadAdvert(*unitId_);
  return isThere_;
}

AdvertService::State InterstitialAd::GetState() const {
  return isThere_ ? service_->GetAdvertState() : AdvertService::State::None;
}

bool InterstitialAd::IsLoaded() const {
  const AdvertService::State state = GetState();
  return state == AdvertService::State::Loaded || state == AdvertService::State::Show;
}

void InterstitialAd::Show() {
  constexpr int64_t kLongestWait = 20'000;
  const auto waitWhile = [this](AdvertService::State state, int64_t end) {
    // Ends as soon as the state is another one, whichever that is, or when the time has run out.
    JThread::WaitUntil([&] { return GetState() != state || Now() > end; });
  };
  if (!isThere_) return;
  isLoading = true;
  waitWhile(AdvertService::State::Load, Now() + kLongestWait);
  isLoading = false;
  service_->ShowAdvert();
  // How long an advert stays open isn't known beforehand, so this wait has no limit.
  waitWhile(AdvertService::State::Show, INT64_MAX);
  isThere_ = false;
}

void InterstitialAd::DrawLoading(Graphics& g) {
  if (!isLoading) return;
  const float scale = IApplication::GetCurrentApp()->GetScaleRatio();
  const Graphics::SavedState state(g);
  g.Scale(scale);
  g.PushFont(10);
  String text = Language::LT(u"広告読み込み中");
  // Measured with all three dots, so the box keeps its size and place while their number changes.
  const int width = g.StringWidth(text + u"..."),
            height = g.GetFont().GetHeight();  // of its last step
  // One more dot every 200 ms, from none to three, then again: at 1000 ms 5 % 4 gives one.
  text.append(Now() / 200 % 4, u'.');
  // Divided by scale because g multiplies by it again; half the text's size is then taken off to
  // centre it on that point.
  const int x = static_cast<int>(DisplayMetrics::GetWidthPixels() * 50 / scale) - width / 2;
  const int y = static_cast<int>(DisplayMetrics::GetHeightPixels() * 50 / scale) - height / 2;
  g.SetColor(0x80000000);
  g.FillRect(x - 12, y - 2, width + 24, height + 4);
  g.SetColor(Graphics::WHITE);
  g.DrawRect(x - 13, y - 3, width + 26, height + 6);
  g.DrawString(text, x, y);
  g.PopFont();
}

}  // namespace brothwick
