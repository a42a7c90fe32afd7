/*
 * Reads the shop plans from a pack and works out the walls of their cells. Load follows the order
 * of list.inf, and a plan's position there becomes the ID that GetModel expects. Each plan takes
 * its lines strictly in sequence, then derives wallFrame_ from the floors around each cell. The
 * manager owns the plans, and loading again destroys them, so pointers and references handed out
 * before are then no longer valid.
 */
#include "game/data/StoreDataManager.h"

#include "framework/io/JarInflater.h"
#include "game/data/StringArrayStream.h"

namespace brothwick::data {
namespace {

enum Direction : int { UP, RIGHT, DOWN, LEFT };
// Indexed by Direction, so both have to keep the same order. y grows downwards.
constexpr Point kSteps[] = {{0, -1}, {1, 0}, {0, 1}, {-1, 0}};

}  // namespace

void StoreDataManager::Load(const JarInflater& pack) {
  list_.RemoveAllElements();
  for (const String& file : pack.ReadLines(u"list.inf")) {
    auto store = std::make_unique<Store>();
    // The size is read before the plan is added, so the first one gets 0 and id_ matches its index
    // in list_.
    StringArrayStream::ReadFile(
        pack, file, [&](StringArrayStream& lines) { store->DataLoad(list_.Size(), file, lines); });
    list_.AddElement(std::move(store));
  }
}

Ptr<const StoreDataManager::Store> StoreDataManager::GetModel(int id) const {
  return list_.HasIndex(id) ? list_[id].get() : nullptr;
}

const StoreDataManager::Store& StoreDataManager::GetStore(StringView filePath) const {
  for (const auto& store : list_) {
    if (store->filePath_ == filePath) return *store;
  }
  throw ArgumentException(u"不明なモデルID[ " + String(filePath) + u" ]");
}

void StoreDataManager::Store::DataLoad(int id, const String& filePath, StringArrayStream& lines) {
  id_ = id;
  filePath_ = filePath;
  pattern_ = lines.GetStringArrayStream().GetIntArray();
  chairNum_ = lines.GetInt();
  StringArrayStream size = lines.GetStringArrayStream();
  // The file names the width first, while the grid is indexed by row first, as objs_[y][x].
  const int width = size.GetInt();
  const int height = size.GetInt();
  mode_ = static_cast<Mode>(lines.GetInt());
  // The count comes first, then one line for each place: x, y and direction.
  for (int left = lines.GetInt(); left > 0; left--) {
    const Array<int> place = lines.GetStringArrayStream().GetIntArray();
    equip_.AddElement({place[0], place[1], place[2]});
  }
  objs_ = MakeArray<StoreObj>(height, width);
  for (Array<StoreObj>& row : objs_) {
    for (StoreObj& cell : row) {
      StringArrayStream columns = lines.GetStringArrayStream();
      cell.floorType_ = static_cast<StoreParts::Type>(columns.GetInt());
      cell.objType_ = static_cast<StoreParts::Type>(columns.GetInt());
      cell.objFrame_ = columns.GetInt();
    }
  }
  // Has to wait until the grid is full, since a cell's walls also depend on neighbours that are
  // read after it.
  UpdataMapInfo();
}

Point StoreDataManager::Store::GetTicketMachinePos() const {
  // Goes row by row from the top, so with several machines the topmost one counts, and the
  // leftmost within its row.
  for (int y = 0; y < GetHeight(); y++) {
    for (int x = 0; x < GetWidth(); x++) {
      if (objs_[y][x].objType_ == StoreParts::TYPE_TICKET) return {x, y};
    }
  }
  throw InvalidOperationException(u"The plan " + filePath_ + u" has no ticket machine");
}

void StoreDataManager::Store::UpdataMapInfo() {
  for (int y = 0; y < GetHeight(); y++) {
    for (int x = 0; x < GetWidth(); x++) objs_[y][x].wallFrame_ = GetWallFrame(x, y);
  }
}

// Towards the front an entrance closes the room.
bool StoreDataManager::Store::IsOpen(int x, int y, int direction) const {
  // From here on x and y mean the neighbour, not the cell that was asked about.
  x += kSteps[direction].X;
  y += kSteps[direction].Y;
  // Beyond the plan everything is open. This also keeps the lookups below inside the grid.
  if (x < 0 || y < 0 || x >= GetWidth() || y >= GetHeight()) return true;
  // An entrance to the right or below is never open, even without a floor; one above or to the
  // left is judged by its floor alone.
  const bool isFront = direction == RIGHT || direction == DOWN;
  if (isFront && objs_[y][x].objType_ == StoreParts::TYPE_ENTRANCE) return false;
  return objs_[y][x].floorType_ == StoreParts::TYPE_NONE;
}

int StoreDataManager::Store::GetWallFrame(int x, int y) const {
  // Walls belong to cells with a floor; a cell without one keeps -1, even next to a room.
  if (objs_[y][x].floorType_ == StoreParts::TYPE_NONE) return -1;
  return StoreParts::GetWallFrame(
      {IsOpen(x, y, UP), IsOpen(x, y, RIGHT), IsOpen(x, y, DOWN), IsOpen(x, y, LEFT)});
}

}  // namespace brothwick::data
