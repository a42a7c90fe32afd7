#pragma once

#include "game/map/MapBase.h"
#include "game/map/ShopChip.h"
#include "runtime/compat/Vector.h"

namespace brothwick {

class Graphics;
class InputStream;
class OutputStream;
class StoreInfo;
class ZSortList;
struct MapLight;

namespace data {
class StoreData;
class StringArrayStream;
}  // namespace data

// One of the company's two maps: the street with the main shop, or the hall of the branches and
// rivals. A file says how it looks when a game begins; from then on it is saved with the game.
class ShopMap : public MapBase {
 public:
  enum Mode : int { MODE_MAIN, MODE_MUSEUM };

  // From the file of that number in the pack "shop_map". Throws when it is missing or wrong.
  static Ref<ShopMap> Create(Mode mode, int index);

  void Save(OutputStream& out);
  void Load(InputStream& in);

  Ptr<ShopChip> GetMapChip(Point cell);  // none beside the map

  void Frame();  // every tick

  // What a view of that size shows while it rests on the main shop.
  Rect GetMainShopView(Size view) const;
  void DrawOffScreen(Graphics& g, const Rect& view, const MapLight& light) const;  // the ground
  void RegistZSort(ZSortList& list, const Rect& view) const;  // all that stands on it

  Mode mode_ = MODE_MAIN;
  Vector<Ref<StoreInfo>> stores_;  // on the main map the main shop alone

 private:
  void SetSize(Size cells);
  void ReadCells(data::StringArrayStream& lines);
  void ReadStores(data::StringArrayStream& lines);
  void SetMainShop(const data::StoreData& data);
  void BuildStore(Point parent, const data::StoreData& data);

  Size size_;                 // in cells
  Array<ShopChip> mapchips_;  // row by row
};

}  // namespace brothwick
