#pragma once

#include <optional>

#include "game/data/BaseData.h"
#include "game/data/PlayerIds.h"
#include "runtime/compat/Ref.h"

namespace brothwick {
class Graphics;
}

namespace brothwick::data {

struct GameProgress;

// A bonus that the player buys with rank points as the company rises: more room in the pot, another
// piece of the map, a wider road. Each of its lines can be bought by itself.
class Rank : public BaseData {
 public:
  enum Type : int {
    TYPE_WATER_RATIO_LIMIT_UP,
    TYPE_WATER_RATIO_LIMIT_DOWN,
    TYPE_THICK_LIMIT_UP,
    TYPE_THICK_LIMIT_DOWN,
    TYPE_SHAPE_ADD,
    TYPE_SOUP_MATERIAL_UP,
    TYPE_TOPPING_UP,
    TYPE_POINT_UP,
    TYPE_EXTENSION,
    TYPE_STORE_ADD,
    TYPE_LINE_FLOOR,
    TYPE_ROAD_UPGRADE,
    TYPE_INVEST_UP,
    TYPE_STRATEGY_UP,
    TYPE_MOVE_ITEM_UP
  };

  // Most bonuses raise a limit of the company by so much each time. The others bring something new.
  struct Raise {
    PlayerState limit;
    int step = 1;
  };
  std::optional<Raise> GetRaise() const;

  // What a line asks and gives.
  struct Line {
    int managementRank;
    int pointCost;
    int times = 1;        // how often it can be bought
    int row = -1;         // the area or the store that it opens
    int afterEvent = -1;  // starts when it is done
  };

  // A line on offer and what the player has made of it. Extensions come one after the other, so
  // their single offer moves on from line to line.
  class Data {
   public:
    Data(const Rank& parent, int line) : parent_(&parent), line_(line) {}

    bool IsLineup(const GameProgress& game) const;  // is offered now
    String GetName() const;
    const String& GetExplain() const { return parent_->explain_; }
    Type GetTypeA() const { return parent_->type_; }
    bool IsCook() const { return parent_->type_ <= TYPE_SOUP_MATERIAL_UP; }
    bool IsMuseum() const;  // belongs to the lane

    int GetStoreIndex() const;  // the kind of store or the hidden area that it opens, or -1
    int GetHideAreaIndex() const;
    int GetAfterEventIndex() const { return GetLine().afterEvent; }
    int GetPointCost() const { return GetLine().pointCost; }
    int GetRestNum() const;
    void Take(int times);  // it has been bought

    void DrawIcon(Graphics& g, int x, int y) const { parent_->DrawIcon(g, x, y); }

    Ptr<const Rank> parent_;
    Lib::Flag new_ = Lib::YES;
    int line_;
    int getNum_ = 0;  // how often it has been bought

    template <class Archive>
    void Fields(Archive& ar) {
      ar(new_, line_, getNum_);
    }

   private:
    const Line& GetLine() const { return parent_->lines_[line_]; }
  };

  void DataLoad(StringArrayStream& columns) override;
  void NewGame() override;
  void Save(SaveArchive& archive) override;
  void Load(LoadArchive& archive) override;

  bool IsExtension() const { return type_ == TYPE_EXTENSION || type_ == TYPE_ROAD_UPGRADE; }

  void DrawIcon(Graphics& g, int x, int y) const;

  String name_;
  Type type_{};
  String explain_;
  Vector<Line> lines_;

  Vector<Data> data_;
};

}  // namespace brothwick::data
