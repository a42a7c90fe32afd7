#pragma once

#include <list>
#include <optional>

#include "game/map/ShopMap.h"

namespace brothwick {

class Graphics;

namespace data {
class Customer;
struct GameProgress;
class Trophy;
}  // namespace data

// What pops up over the map when the company has won something: a trophy, a regular's present, or
// more fame for buildings and shops. A part of the company, because some of it is handed over only
// when its show is over.
class PlayerShows {
 public:
  // A panel slides in, stays, and slides out.
  struct Trophy {
    int id = 0;  // its row
    int step = 0, frame = 0;

    template <class Archive>
    void Fields(Archive& ar) {
      ar(id, step, frame);
    }
  };
  void ProTrophy(const data::GameProgress& game);  // in the first tick of a frame, as the next one
  void DrawTrophy(Graphics& g, int x, int y, int loopCounter) const;

  void AddGuestGift(const data::Customer& guest, int gift, StringView ramenName);
  void ProGuestGift();
  void DrawGuestGift(Graphics& g, int x, int y) const;

  void AddEffectChipParamUp(ShopMap& map, const Vector<ShopMap::ParamChange>& changes);
  void UpdateParamUpEffect();  // every tick
  void DrawParamUpEffect(Graphics& g, const ShopMap& map, Point offset) const;

 private:
  friend class Player;
  struct GuestGift {
    String ramenName;
    int customer = 0, gift = 0;  // rows
    int step = -1, frame = 0;

    template <class Archive>
    void Fields(Archive& ar) {
      ar(ramenName, customer, gift, step, frame);
    }
  };
  struct ParamUp {
    Ptr<const ShopMap> map;
    Point place;
    int popular = 0, charisma = 0;
    int combos = 0;  // of the building
    int step = 0, frame = 0, counter = 0;
  };

  std::optional<Trophy> trophyEffect_;
  std::list<GuestGift> guestGift_;
  Vector<ParamUp> paramUpEffect_;
};

}  // namespace brothwick
