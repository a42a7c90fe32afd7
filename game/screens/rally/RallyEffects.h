#pragma once

#include <variant>
#include <vector>

#include "framework/io/Seb.h"
#include "game/screens/world/Tumble.h"

namespace brothwick {

class Graphics;
class RallyStand;
enum SebEffect : int;

namespace data {
class ClerkModel;
}

// What flies and flashes in a rally, and means nothing to it: points above guests, the debris of
// stands, stars of experience. Places count from the corner of the picture.
class RallyEffects {
 public:
  static constexpr Point kFloor{0, 94};  // where the stands and guests of a rally count from
  static constexpr int kHead = 28;       // of a guest, above his feet

  void Step();
  void DrawInHall(Graphics& g) const;
  void DrawAbove(Graphics& g) const;

  void AddPoints(int points, Point guest);
  void AddCommand(Point button);
  void BlowUp(const RallyStand& stand, int experience);
  void Crown(const RallyStand& stand);

 private:
  struct Burst {
    SebEffect seb;
    Point place;
    int frame = 0;
    float scale = 1;
  };
  struct Points {
    int value;
    Point place;
    int frame = 0;
  };
  struct Cook {
    Ptr<const data::ClerkModel> model;
    int number;
  };
  struct Debris {
    std::variant<Sprite, Cook> piece;
    Tumble flight;
    int life;  // frames after it has touched the ground
    bool hasLanded = false;
    int frame = 0;
  };
  struct Star {
    Tumble flight;
    int delay;
  };

  void Throw(std::variant<Sprite, Cook> piece, Point foot, int height);
  void ThrowStars(Point foot, int experience);
  static void Draw(Graphics& g, const Debris& debris);

  std::vector<Burst> bursts_;
  std::vector<Points> points_;
  std::vector<Debris> debris_;
  std::vector<Star> stars_;
};

}  // namespace brothwick
