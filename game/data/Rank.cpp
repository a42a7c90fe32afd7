/*
 * Keeps the bonuses that can be bought with rank points and what has been bought of them. DataLoad
 * turns a table row into lines_, NewGame builds the offers in data_ from these, and Load lays
 * saved state over fresh offers. An offer refers to its Rank and finds its line by index, so the
 * lines must be loaded before the offers are used. Take only records a purchase; the cost and the
 * raised limit are for the caller to read from GetPointCost and GetRaise.
 */
#include "game/data/Rank.h"

#include "framework/text/Language.h"
#include "game/data/DataTables.h"
#include "game/data/GameProgress.h"
#include "game/data/Invest.h"
#include "game/data/StringArrayStream.h"
#include "runtime/compat/Numbers.h"

namespace brothwick::data {
namespace {

// What has to be open before a bonus means anything.
bool IsOfUse(const Rank::Data& offer, const GameProgress& game) {
  if (offer.IsCook()) return game.eventFlag[FLAG_OPEN_S_N_CREATE];
  if (offer.IsMuseum()) return game.eventFlag[FLAG_MAP_CHANGE];
  if (offer.GetTypeA() == Rank::TYPE_STRATEGY_UP) return game.eventFlag[FLAG_RALLY_OPEN];
  if (offer.GetTypeA() == Rank::TYPE_INVEST_UP) {
    return std::ranges::any_of(game.tables.investmentList_,
                               [](const auto& plan) { return plan->IsFound(); });
  }
  return true;
}

}  // namespace

// Only the column that belongs to the type has lines.
void Rank::DataLoad(StringArrayStream& columns) {
  id_ = columns.GetInt();
  name_ = columns.GetString();
  type_ = static_cast<Type>(columns.GetInt());
  explain_ = columns.GetString();
  // All three columns are read whatever the type, as each read moves the stream on to the next
  // column.
  const Array<Array<int>> extension = columns.GetDoubleArray();
  const Array<Array<int>> store = columns.GetDoubleArray();
  const Array<Array<int>> level = columns.GetDoubleArray();
  if (IsExtension()) {
    for (const Array<int>& line : extension) {
      // These lines have the row before the cost, and the event last.
      lines_.AddElement(
          {.managementRank = line[0], .pointCost = line[2], .row = line[1], .afterEvent = line[3]});
    }
  } else if (type_ == TYPE_STORE_ADD) {
    for (const Array<int>& line : store) {
      lines_.AddElement({.managementRank = line[0], .pointCost = line[2], .row = line[1]});
    }
  } else {
    for (const Array<int>& line : level) {
      lines_.AddElement({.managementRank = line[0], .pointCost = line[1], .times = line[2]});
    }
  }
}

std::optional<Rank::Raise> Rank::GetRaise() const {
  switch (type_) {
    case TYPE_WATER_RATIO_LIMIT_UP: return Raise{STATE_WATER_PLUS, 5};
    case TYPE_WATER_RATIO_LIMIT_DOWN: return Raise{STATE_WATER_MINUS, 5};
    case TYPE_THICK_LIMIT_UP: return Raise{STATE_THICK_PLUS};
    case TYPE_THICK_LIMIT_DOWN: return Raise{STATE_THICK_MINUS};
    case TYPE_SHAPE_ADD: return Raise{STATE_SHAPE};
    case TYPE_SOUP_MATERIAL_UP: return Raise{STATE_SOUP_MATERIAL};
    case TYPE_TOPPING_UP: return Raise{STATE_TOPPING};
    case TYPE_POINT_UP: return Raise{STATE_POINT, 10};
    case TYPE_LINE_FLOOR: return Raise{STATE_LINE_FLOOR};
    case TYPE_ROAD_UPGRADE: return Raise{STATE_ROAD_UP};
    case TYPE_INVEST_UP: return Raise{STATE_INVEST_NUM};
    case TYPE_STRATEGY_UP: return Raise{STATE_STRATEGY};
    case TYPE_MOVE_ITEM_UP: return Raise{STATE_MOVE_ITEM};
    case TYPE_EXTENSION:
    // These two open an area or a store, found through row, and raise no limit.
    case TYPE_STORE_ADD: break;
  }
  return {};
}

void Rank::NewGame() {
  data_.RemoveAllElements();
  const int offers = IsExtension() ? 1 : lines_.Size();
  for (int i = 0; i < offers; i++) data_.AddElement(Data(*this, i));
}

void Rank::Save(SaveArchive& archive) {
  // The number of offers goes first, since Load reads it to know how many follow.
  archive(data_.Size());
  for (Data& offer : data_) offer.Fields(archive);
}

void Rank::Load(LoadArchive& archive) {
  // Offers that the save does not reach keep this fresh state.
  NewGame();
  const int saved = archive.Read<int>();
  for (int i = 0; i < std::min(saved, data_.Size()); i++) {
    data_[i].Fields(archive);
    // Only an extension moves on, and a damaged save may name any line.
    data_[i].line_ = IsExtension() ? std::max(data_[i].line_, 0) : i;
  }
}

bool Rank::Data::IsLineup(const GameProgress& game) const {
  // The bound is checked before GetLine: once its last line is taken, an extension has line_ equal
  // to lines_.Size().
  if (!IsOfUse(*this, game) || line_ >= parent_->lines_.Size()) return false;
  return game.managementRank >= GetLine().managementRank &&
         (parent_->IsExtension() || getNum_ < GetLine().times);
}

String Rank::Data::GetName() const {
  return Language::LT(parent_->name_) + u' ' + JInteger::ToString(line_ + 1);
}

bool Rank::Data::IsMuseum() const {
  // Relies on the order of Type: a type added between these two would belong here as well.
  return parent_->type_ >= TYPE_EXTENSION && parent_->type_ <= TYPE_ROAD_UPGRADE;
}

int Rank::Data::GetStoreIndex() const {
  return parent_->type_ == TYPE_STORE_ADD ? GetLine().row : -1;
}

int Rank::Data::GetHideAreaIndex() const { return parent_->IsExtension() ? GetLine().row : -1; }

int Rank::Data::GetRestNum() const {
  // A line of an extension is bought once. Elsewhere 5 times with 2 taken leaves 3.
  return parent_->IsExtension() ? 1 : GetLine().times - getNum_;
}

void Rank::Data::Take(int times) {
  if (parent_->IsExtension()) {
    // Moves one line on whatever times says. After the last line there is none to look up, so ask
    // IsLineup before the getters that read the line.
    line_++;
  } else {
    getNum_ += times;
  }
}

}  // namespace brothwick::data
