#pragma once

#include <cstdint>

#include "framework/app/touch/SurfaceBase.h"
#include "runtime/compat/JRandom.h"
#include "runtime/compat/Ref.h"

namespace brothwick {

class Image;
class JarInflater;

// Banners of the game's own in the strip below it, one after the other, until an advertiser has one
// to show there. No strip is left for them unless Config says so, and none ship with the game. Who
// has paid for his peace gets the room back.
class GameBanner : public SurfaceBase {
 public:
  GameBanner();
  static void Setup();  // once, if there is a strip

  bool IsGameSurface() const override { return false; }
  void Draw(Graphics& g) override;

 private:
  void OnTouchEvent(const TouchEvent& event) override;
  void Change();
  Vector<int> FindNext(const JarInflater& pack) const;
  void Unload();
  void Invite() const;

  const int height_;
  JRandom random_;
  const int64_t start_;
  int64_t change_ = 0;  // when there was the last; 0 to have one at once
  int current_ = -1;
  Ref<Image> image_;
  String invitation_;
};

}  // namespace brothwick
