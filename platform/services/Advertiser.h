#pragma once

#include "runtime/compat/Ref.h"

namespace brothwick {

// A service that shows banners in the strip below the game. No desktop has one, so only tests stand
// here, and without one there is nothing to see of it.
class Advertiser {
 public:
  virtual ~Advertiser() = default;

  static Ptr<Advertiser> GetInstance();  // mostly none
  static void SetInstance(Ptr<Advertiser> advertiser);

  virtual void StartBanner() = 0;
  virtual void StopBanner() = 0;
  virtual bool IsBannerStarted() = 0;
  virtual bool IsBannerLoaded() = 0;
};

}  // namespace brothwick
