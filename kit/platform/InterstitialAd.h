#pragma once

#include <optional>

#include "runtime/compat/Ref.h"
#include "runtime/compat/Text.h"

namespace brothwick {

class Graphics;

// A service that has adverts which fill the screen. No desktop has one.
class AdvertService {
 public:
  virtual ~AdvertService() = default;

  enum class State { None = -1, Load, Loaded, Show, Close };
  virtual bool LoadAdvert(const String& unitId) = 0;
  virtual State GetAdvertState() = 0;
  virtual void ShowAdvert() = 0;
};

// An advert that fills the screen, once.
class InterstitialAd {
 public:
  explicit InterstitialAd(Ptr<AdvertService> service) : service_(service) {}

  // One for all languages, or "@ja … @en …".
  void SetAdUnitId(StringView unitId);
  bool Load();  // false when nobody advertises
  // Waits until it has been loaded and closed: for a worker.
  void Show();
  bool IsLoaded() const;

  // A box while one is awaited: for whoever draws last, above everything.
  static void DrawLoading(Graphics& g);

 private:
  AdvertService::State GetState() const;

  const Ptr<AdvertService> service_;
  std::optional<String> unitId_;
  bool isThere_ = false;
};

}  // namespace brothwick
