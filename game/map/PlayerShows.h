#pragma once

#include <list>
#include <optional>

#include "game/map/ShopMap.h"

namespace brothwick {

class Graphics;

namespace data {
class Customer;
struct GameProgress;
}  // namespace data

// What pops up over the map when the company has won something: a trophy, a regular's present, or
// more fame for buildings and shops. A part of the company, because some of it is handed over only
// when its show is over.
class PlayerShows {
 public:
  // In the first tick of a frame, in this order. Trophies wait for presents.
  void ProTrophy(const data::GameProgress& game);
  void ProGuestGift();
  // Both panels slide in from a place at the right edge.
  void DrawTrophy(Graphics& g, int x, int y, int loopCounter) const;
  void DrawGuestGift(Graphics& g, int x, int y) const;

  // A regular brings one of his presents, and says why if a ramen made him one. Each comes once.
  // What he says waits until the company has time for it.
  void AddGuestGift(data::Customer& guest, int gift, StringView ramenName);
  void StartGuestStory();                                // the oldest, if there is one
  void RenameRamen(StringView before, StringView name);  // before he has said it

  void AddEffectChipParamUp(const ShopMap& map, const Vector<ShopMap::ParamChange>& changes);
  void UpdateParamUpEffect();  // every tick
  void DrawParamUpEffect(Graphics& g, const ShopMap& map, Point offset) const;

 private:
  friend class Player;  // saves it
  struct Trophy {
    static constexpr int kPrize = 42, kLeave = 63, kEnd = 84;  // the frames when each begins
    int id = 0;                                                // its row
    int frame = 0;

    template <class Archive>
    void Fields(Archive& ar) {
      ar(id, frame);
    }
  };
  struct GuestGift {
    static constexpr int kLeave = 60, kEnd = 80;
    String ramenName;
    int customer = 0, gift = 0;  // rows
    int frame = 0;

    template <class Archive>
    void Fields(Archive& ar) {
      ar(ramenName, customer, gift, frame);
    }
  };
  // One value after the other is shown, each in a balloon that rises and then opens.
  struct ParamUp {
    static constexpr int kRise = 20, kOpen = 31, kEnd = 62;
    Ptr<const ShopMap> map;
    Point place;
    int popular = 0, charisma = 0;
    int combos = 0;  // of the building
    int frame = 0;
  };
  static void DrawParamUp(Graphics& g, const ParamUp& up, Point cell);

  std::optional<Trophy> trophyEffect_;
  std::list<GuestGift> guestGift_;
  Vector<GuestGift> guestStory_;  // has been seen, but says nothing yet
  Vector<ParamUp> paramUpEffect_;
};

}  // namespace brothwick
