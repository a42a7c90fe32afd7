#pragma once

#include <array>
#include <optional>

#include "framework/io/Seb.h"
#include "game/data/BaseData.h"
#include "game/data/Findable.h"

namespace brothwick::data {

// The parts of a shop that a plan leaves open: which wall, floor, entrance, counter and chair.
enum StorePatternPart : int { ID_WALL, ID_FLOOR, ID_ENTRANCE, ID_COUNTER, ID_CHAIR, ID_ALL };

// The walls, floors and furniture that shops are made of. The first four rows are the same in every
// shop; of the others the player chooses, and some of them please the guests.
class StoreParts : public SavedData<StoreParts>, public Findable {
 public:
  enum Type : int {
    TYPE_NONE = -1,
    TYPE_WAIT_FLOOR,
    TYPE_KITCHEN_FLOOR,
    TYPE_KITCHEN_WALL,
    TYPE_TICKET,
    TYPE_FLOOR,
    TYPE_WALL,
    TYPE_ENTRANCE,
    TYPE_CHAIR,
    TYPE_COUNTER,
    TYPE_END
  };
  enum Effect : int {
    EFFECT_TYPE_REGULAR,
    EFFECT_TYPE_EAT_SPEED,
    EFFECT_TYPE_SATIETY,
    EFFECT_TYPE_POPULAR,
    EFFECT_TYPE_CHARRISMA,
    EFFECT_TYPE_GRADING
  };

  void DataLoad(StringArrayStream& columns) override;
  void NewGame() override;

  String GetEffectText() const;
  String GetEffectExplain() const;

  // What the player can exchange; none for what is the same in every shop.
  static std::optional<StorePatternPart> GetPart(Type type);
  // The row that stands for a type in a shop with these parts; -1 for none.
  static int ConvTypeToModelID(Type type, const Array<int>& pattern);

  // The sheets of the store-parts pack. Each serves all pictures of its kind.
  enum Sheet : int {
    SEB_ENTRANCE,
    SEB_FLOOR,
    SEB_TICKET_MACHINE,
    SEB_WAIT_FLOOR,
    SEB_WALL,
    SEB_CHAIR,
    SEB_COUNTER,
    SEB_COUNTER_ONLY  // without its chairs
  };
  static Sheet GetSeb(Type type);
  static constexpr int kChairPicture = 1;  // in the sheets; everything else is 0

  // The frame that shows the same in a shop built the other way round.
  static int GetReverseFrame(Type type, int frame);

  // The walls of a cell whose floor ends on these sides, clockwise from the top; -1 for none.
  static int GetWallFrame(const std::array<bool, 4>& ends);

  // What a shop looks like: a picture of the pack for each type.
  using Look = std::array<int, TYPE_END>;
  static Look GetLook(const Array<int>& pattern);

  struct Sample {
    Type type;
    int frame = 0;
    int layer = Seb::kAllLayers;
  };
  static void DrawSample(Graphics& g, float x, float y, const Sample& sample, const Look& look);
  // As the map draws it, where chairs are sorted by themselves.
  static void DrawWithoutChairs(Graphics& g, float x, float y, const Sample& sample,
                                const Look& look);

  String name_;
  Type type_{};
  int imgID_ = 0;
  Lib::Flag firstGet_ = Lib::NO;
  Effect effectType_{};
  int effectValue_ = 0;
  int price_ = 0;

  template <class Archive>
  void Fields(Archive& ar) {
    ar(new_, find_);
  }
};

// A set of parts that go together.
class StorePattern : public BaseData {
 public:
  void DataLoad(StringArrayStream& columns) override;

  String name_;
  Array<int> modelID_;  // a row for each StorePatternPart
};

}  // namespace brothwick::data
