#pragma once

#include <memory>

#include "game/data/StoreParts.h"
#include "runtime/math/Rect.h"

namespace brothwick {
class JarInflater;
}

namespace brothwick::data {

// The plans of all shops, as they lie in the pack "store_layout". Shops of a kind share theirs;
// nobody changes it.
class StoreDataManager {
 public:
  class Store;

  // A cell of a plan: what lies there and what stands on it.
  struct StoreObj {
    StoreParts::Type floorType_ = StoreParts::TYPE_NONE;
    StoreParts::Type objType_ = StoreParts::TYPE_NONE;
    int objFrame_ = 0;
    int wallFrame_ = -1;  // the walls around it; -1 without any
  };

  // A place for an appliance, against one of the two back walls.
  struct Equip {
    int x, y;
    int direction;
  };

  class Store {
   public:
    enum Mode : int { MODE_PLAYER, MODE_ENEMY };

    void DataLoad(int id, const String& filePath, StringArrayStream& lines);

    int GetWidth() const { return objs_[0].Length(); }
    int GetHeight() const { return objs_.Length(); }
    Point GetTicketMachinePos() const;  // throws where there is none

    // With an appliance, a row of StoreEquip or -1, in each of its places.
    void Draw(Graphics& g, int x, int y, bool reverse, const Array<int>& equip) const;

    int id_ = -1;
    String filePath_;
    int chairNum_ = 0;
    Array<int> pattern_;  // a part for each StorePatternPart
    Array<Array<StoreObj>> objs_;
    Vector<Equip> equip_;
    Mode mode_{};

   private:
    void UpdataMapInfo();
    bool IsOpen(int x, int y, int direction) const;
    int GetWallFrame(int x, int y) const;
  };

  void Load(const JarInflater& pack);

  Ptr<const Store> GetModel(int id) const;           // none where there is no such plan
  const Store& GetStore(StringView filePath) const;  // throws instead

 private:
  Vector<std::unique_ptr<Store>> list_;
};

}  // namespace brothwick::data
