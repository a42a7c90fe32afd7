/*
 * Draws a shop cell by cell, large or small, and single appliances centred in a box. The plan
 * gives each cell a floor and an object and names the slots for appliances, while a separate list
 * tells which appliance fills each slot. The large picture uses the parts chosen for the shop and
 * can be mirrored; the small one reduces a cell to one of three chips and sets three figures
 * beside the plan.
 */
#include "framework/render/Graphics.h"
#include "game/data/DataTables.h"
#include "game/data/StoreData.h"
#include "game/data/StoreEquip.h"
#include "game/drawing/LibDigits.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/MapBase.h"
#include "game/drawing/MapLayers.h"
#include "game/drawing/ResourcePacks.h"
#include "game/drawing/SebIds.h"

namespace brothwick::data {
namespace {

void DrawEmptyCell(Graphics& g, int x, int y) {
  constexpr int kPlainGround = 0;
  g.PushRenderMode(Graphics::OP_REPL, 96, 0);
  ResourcePacks::GetInstance().resChip_->DrawSeb(g, x, y, kPlainGround);
  g.PopRenderMode();
}

// A row of -1 marks a slot with nothing in it and must return before the table lookup. Mirroring
// swaps the two sheets, and the shift is taken afterwards because it depends on the sheet that is
// really drawn.
void DrawAppliance(Graphics& g, int x, int y, int row, int direction, bool reverse) {
  const ResourcePacks& packs = ResourcePacks::GetInstance();
  if (row == -1) return Lib::DrawSeb(g, x, y, RESGAME_SEB_EMPTY_CHIP);
  const StoreEquip& equip = *DataTables::GetInstance().storeEquipList_[row];
  int seb = equip.GetSeb(direction);
  if (reverse) seb = seb == equip.seb_ ? equip.turnSeb_ : equip.seb_;
  x += MapLayers::GetFlipShift(packs.resStoreEquip_->GetSeb(seb));
  packs.resStoreEquip_->DrawSeb(g, x, y, seb);
}

void DrawMiniInfo(Graphics& g, int x, int y, int frame, int number) {
  Lib::Outline(g, Graphics::GetColorOfRGB(25, 127, 192), {x + 2, y - 2, 33, 13});
  Lib::Outline(g, Graphics::GetColorOfRGB(109, 211, 255), {x + 3, y - 1, 31, 11});
  Lib::FillGradationRectV(g, {x + 4, y, 29, 9}, Graphics::GetColorOfRGB(55, 177, 236),
                          Graphics::GetColorOfRGB(109, 211, 255), 1);
  Lib::DrawSeb(g, x + 5, y, RESWINDOW_SEB_BUILD_STORE_INFO_ICON, frame);
  Lib::DrawNumImage(g, RESCOM_SEB_NUM_4_1, number, x + 24, y, {.anchor = Graphics::ANCHOR_CENTER});
}

}  // namespace

void StoreDataManager::Store::Draw(Graphics& g, int x, int y, bool reverse,
                                   const Array<int>& equip) const {
  const StoreParts::Look look = StoreParts::GetLook(pattern_);
  for (int row = 0; row < GetHeight(); row++) {
    for (int column = 0; column < GetWidth(); column++) {
      const StoreObj& cell = objs_[row][column];
      const Point place = MapBase::GetCellPos({column, row});
      const int left = reverse ? x - place.X : x + place.X, top = y + place.Y;
      // TYPE_NONE is -1 and has no sheet: StoreParts::GetSeb would throw, so bare cells take
      // another path.
      if (cell.floorType_ == StoreParts::TYPE_NONE) {
        DrawEmptyCell(g, left, top);
      } else {
        StoreParts::DrawSample(g, left, top, {cell.floorType_}, look);
      }
      // The list runs parallel to equip_ and needs an entry for each slot. Appliances go over the
      // floor and under the cell's object.
      for (int i = 0; i < equip_.Size(); i++) {
        if (equip_[i].x != column || equip_[i].y != row) continue;
        DrawAppliance(g, left, top, equip[i], equip_[i].direction, reverse);
      }
      if (cell.objType_ == StoreParts::TYPE_NONE) continue;
      const int frame =
          reverse ? StoreParts::GetReverseFrame(cell.objType_, cell.objFrame_) : cell.objFrame_;
      StoreParts::DrawSample(g, left, top, {cell.objType_, frame}, look);
    }
  }
}

void StoreEquip::DrawCenter(Graphics& g, int x, int y, int w, int h) const {
  const ResourceManager& pack = *ResourcePacks::GetInstance().resStoreEquip_;
  const Point at = Lib::GetCenterPos({pack, seb_}, {x, y, w, h});
  pack.DrawSeb(g, at.X, at.Y, seb_);
}

void StoreData::Draw(Graphics& g, int x, int y, bool reverse) const {
  Draw(g, x, y, reverse, *GetModel());
}

// The shop's own equip_ is combined with the given plan, so its entries must fit that plan's slots
// in number and order.
void StoreData::Draw(Graphics& g, int x, int y, bool reverse,
                     const StoreDataManager::Store& model) const {
  model.Draw(g, x, y, reverse, equip_);
}

void StoreData::DrawMini(Graphics& g, int x, int y) const {
  g.PushClipRect(x + 2, y + 2, 93, 45);
  // The plan takes 4 * (height + width) by 2 * (height + width) pixels, centred in 62 by 45. Rows
  // run to the left, hence the extra 4 * height. With 5 rows and 7 columns the origin is x + 57, y
  // + 12.
  DrawMiniCells(g, x + (62 - 4 * height_ - 4 * width_) / 2 + 4 * height_ + 30,
                y + (45 - 2 * (height_ + width_)) / 2 + 2);
  g.PopClip();
  const int numbers[] = {clerkNum_, chairNum_, equipNum_};
  // The index is also the icon's frame, so the order of the numbers matters.
  for (int i = 0; i < 3; i++) DrawMiniInfo(g, x, y + 5 + 15 * i, i, numbers[i]);
}

void StoreData::DrawMiniCells(Graphics& g, int x, int y) const {
  enum Frame { FLOOR, COUNTER, KITCHEN };
  const StoreDataManager::Store& model = *GetModel();
  for (int row = model.GetHeight() - 1; row >= 0; row--) {
    for (int column = 0; column < model.GetWidth(); column++) {
      const StoreDataManager::StoreObj& cell = model.objs_[row][column];
      Frame frame = cell.objType_ == StoreParts::TYPE_COUNTER ? COUNTER : FLOOR;
      // Tested last, so a counter on kitchen floor shows as kitchen.
      if (cell.floorType_ == StoreParts::TYPE_KITCHEN_FLOOR) frame = KITCHEN;
      Lib::DrawSeb(g, x - 4 * row + 4 * column, y + 2 * row + 2 * column,
                   RESWINDOW_SEB_BUILD_STORE_CHIP, frame);
    }
  }
}

}  // namespace brothwick::data
