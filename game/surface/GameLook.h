#pragma once

namespace brothwick {

// What drawing and touch ask of the game above them: how the player wants it to look. The game
// answers from its start on.
class GameLook {
 public:
  static GameLook& GetInstance();
  static void SetInstance(GameLook& look);

  virtual bool IsQualityLow() const = 0;                 // to run faster
  bool CheckQuality() const { return !IsQualityLow(); }  // light and translucency are drawn

  // The full keypad, where it has room.
  virtual bool IsFullPadWanted() const = 0;
  virtual void WantFullPad(bool isWanted) = 0;

 protected:
  ~GameLook() = default;
};

}  // namespace brothwick
