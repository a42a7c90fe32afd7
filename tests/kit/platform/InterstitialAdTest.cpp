/*
 * Checks how a full-screen advert is loaded and shown through a service that may be slow or
 * absent. SlowService plays the service and derives its state from the host's clock. Show returns
 * after the advert has closed, so the clock tells how long it waited.
 */
#include <gtest/gtest.h>

#include "framework/text/Language.h"
#include "host/Clock.h"
#include "kit/platform/InterstitialAd.h"
#include "runtime/compat/JThread.h"
#include "tests/TestHost.h"

namespace brothwick {
namespace {

using State = AdvertService::State;

// Loads for so many milliseconds, then shows the advert for a second.
struct SlowService : AdvertService {
  explicit SlowService(int64_t loading) : loading(loading) {}

  bool LoadAdvert(const String& id) override {
    unit = id;
    // No timer runs: the moment is noted here, and the state is worked out whenever it is asked
    // for.
    loaded = Now() + loading;
    return true;
  }
  State GetAdvertState() override {
    // Checked first, because once the advert is shown the loading time no longer matters.
    if (closed) return Now() < *closed ? State::Show : State::Close;
    return Now() < loaded ? State::Load : State::Loaded;
  }
  void ShowAdvert() override { closed = Now() + 1000; }

  static int64_t Now() { return host::Host::Get().GetClock().Elapsed(); }

  const int64_t loading;
  String unit;
  int64_t loaded = 0;
  std::optional<int64_t> closed;
};

TEST(InterstitialAdTest, WithoutAServiceThereIsNothing) {
  const TestHost host;
  InterstitialAd advert(nullptr);
  // A unit must be set before loading, even when there is no service.
  EXPECT_THROW(advert.Load(), ArgumentException);
  advert.SetAdUnitId(u"1");
  EXPECT_FALSE(advert.Load());
  EXPECT_FALSE(advert.IsLoaded());
  advert.Show();
  // Show came back without waiting.
  EXPECT_EQ(SlowService::Now(), 0);
}

TEST(InterstitialAdTest, EachLanguageMayHaveItsOwn) {
  const TestHost host;
  // A text without @ is used whole. Otherwise the part behind @ja counts, wherever it stands and
  // with its blanks trimmed. If it is missing the unit is empty, yet Load still succeeds.
  const struct {
    const char16_t* units;
    const char16_t* japanese;
  } cases[] = {
      {u"12/34", u"12/34"}, {u"@ja 1 @en 2", u"1"}, {u"@en 2 @ja  1", u"1"}, {u"@en 2", u""}};
  for (const auto& c : cases) {
    SlowService service(0);
    InterstitialAd advert(&service);
    advert.SetAdUnitId(c.units);
    EXPECT_TRUE(advert.Load());
    EXPECT_EQ(service.unit, c.japanese);
  }
}

TEST(InterstitialAdTest, AShowWaitsForItsAdvertButNotForEver) {
  // An advert loaded after 5000 ms and shown for 1000 ends at 6000. One that needs 60 seconds is
  // not waited for, and Show is back after about 21.
  const struct { int64_t loading, end; } cases[] = {{0, 1000}, {5000, 6000}, {60'000, 21'000}};
  for (const auto& c : cases) {
    // The expected ends count from zero, so each case needs a host with a new clock.
    const TestHost host;
    SlowService service(c.loading);
    InterstitialAd advert(&service);
    advert.SetAdUnitId(u"1");
    advert.Load();
    advert.Show();
    EXPECT_NEAR(SlowService::Now(), c.end, 100) << c.loading;
    EXPECT_FALSE(advert.IsLoaded()) << "one advert is shown once";
  }
}

}  // namespace
}  // namespace brothwick
