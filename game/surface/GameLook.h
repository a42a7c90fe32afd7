#pragma once

namespace brothwick {

// How finely the player wants the game drawn.
enum RenderQuality : int { QUALITY_HI, QUALITY_MIDDLE, QUALITY_LOW };

// What drawing and touch ask of the game above them: how the player wants it to look. The game
// answers from its start on.
class GameLook {
 public:
  static GameLook& GetInstance();
  static void SetInstance(GameLook& look);

  virtual RenderQuality GetQuality() const = 0;
  bool CheckQuality() const { return !IsQualityLow(); }  // light and translucency are drawn
  bool IsQualityLow() const { return GetQuality() == QUALITY_LOW; }
  bool IsTimeEffectEnable() const { return GetQuality() == QUALITY_MIDDLE; }

  // The full keypad, where it has room.
  virtual bool IsFullPadWanted() const = 0;
  virtual void WantFullPad(bool isWanted) = 0;

 protected:
  ~GameLook() = default;
};

}  // namespace brothwick
