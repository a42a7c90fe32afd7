/*
 * Shows full-page adverts through a pretend advertiser that loads for a set time and then shows
 * for one second. InterstitialAd is given an id, loaded and shown; Show returns only when the
 * advert has closed or the wait has grown too long. The results are read from the host's clock.
 */
#include <gtest/gtest.h>

#include "framework/text/Language.h"
#include "host/Clock.h"
#include "platform/services/Adverts.h"
#include "runtime/compat/JThread.h"
#include "tests/TestHost.h"

namespace brothwick {
namespace {

using State = Advertiser::State;

// Loads for so many milliseconds, then shows the advert for a second.
struct SlowAdvertiser : Advertiser {
  // Puts itself in place as the advertiser in use, and its destructor takes it out, so it must
  // live as long as the advert under test.
  explicit SlowAdvertiser(int64_t loading) : loading(loading) { SetInstance(this); }
  ~SlowAdvertiser() override { SetInstance(nullptr); }

  void StartBanner() override {}
  void StopBanner() override {}
  bool IsBannerStarted() override { return false; }
  bool IsBannerLoaded() override { return false; }
  bool LoadAdvert(const String& id) override {
    unit = id;
    loaded = Now() + loading;
    return true;
  }
  // The state follows from the clock alone. Once ShowAdvert has set closed, the loading time no
  // longer matters.
  State GetAdvertState() override {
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

TEST(AdvertsTest, WithoutAnAdvertiserThereIsNothing) {
  const TestHost host;
  InterstitialAd advert;
  EXPECT_THROW(advert.Load(), ArgumentException);
  advert.SetAdUnitId(u"1");
  EXPECT_FALSE(advert.Load());
  EXPECT_FALSE(advert.IsLoaded());
  advert.Show();
  // The clock hasn't moved, so Show returned at once instead of waiting for an advert that can't
  // come.
  EXPECT_EQ(SlowAdvertiser::Now(), 0);
}

TEST(AdvertsTest, EachLanguageMayHaveItsOwn) {
  const TestHost host;
  const struct {
    const char16_t* units;
    const char16_t* japanese;
  } cases[] = {
      {u"12/34", u"12/34"}, {u"@ja 1 @en 2", u"1"}, {u"@en 2 @ja  1", u"1"}, {u"@en 2", u""}};
  for (const auto& c : cases) {
    SlowAdvertiser advertiser(0);
    InterstitialAd advert;
    advert.SetAdUnitId(c.units);
    EXPECT_TRUE(advert.Load());
    EXPECT_EQ(advertiser.unit, c.japanese);
  }
}

TEST(AdvertsTest, AShowWaitsForItsAdvertButNotForEver) {
  // Loading plus one second of showing gives 1000 and 6000. An advert that needs 60,000 ms isn't
  // waited for: Show is over at about 21,000.
  const struct { int64_t loading, end; } cases[] = {{0, 1000}, {5000, 6000}, {60'000, 21'000}};
  for (const auto& c : cases) {
    const TestHost host;
    SlowAdvertiser advertiser(c.loading);
    InterstitialAd advert;
    advert.SetAdUnitId(u"1");
    advert.Load();
    advert.Show();
    EXPECT_NEAR(SlowAdvertiser::Now(), c.end, 100) << c.loading;
    EXPECT_FALSE(advert.IsLoaded()) << "one advert is shown once";
  }
}

}  // namespace
}  // namespace brothwick
