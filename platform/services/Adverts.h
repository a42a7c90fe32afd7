#pragma once

#include "runtime/compat/Ref.h"
#include "runtime/compat/Text.h"

namespace brothwick {

class Graphics;

// A service that shows advertising over the game. No desktop has one, so only tests stand here, and
// without one there is nothing to see of all this.
class Advertiser {
 public:
  virtual ~Advertiser() = default;

  static Ptr<Advertiser> GetInstance();  // mostly none
  static void SetInstance(Ptr<Advertiser> advertiser);

  // A banner in the strip below the game.
  virtual void StartBanner() = 0;
  virtual void StopBanner() = 0;
  virtual bool IsBannerStarted() = 0;
  virtual bool IsBannerLoaded() = 0;

  // An advert that fills the screen.
  enum class State { None = -1, Load, Loaded, Show, Close };
  virtual bool LoadAdvert(const String& unitId) = 0;
  virtual State GetAdvertState() = 0;
  virtual void ShowAdvert() = 0;
};

// An advert that fills the screen, once.
class InterstitialAd {
 public:
  // One for all languages, or "@ja … @en …".
  void SetAdUnitId(StringView unitId);
  bool Load();  // false when nobody advertises
  // Waits until it has been loaded and closed: for a worker.
  void Show();
  bool IsLoaded() const;

  static void DrawLoading(Graphics& g);  // a box over everything, while one is awaited

 private:
  Advertiser::State GetState() const;

  std::optional<String> unitId_;
  bool isThere_ = false;
};

}  // namespace brothwick
