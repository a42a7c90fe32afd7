/*
 * Draws the ingredients of a ramen as small icons, shop icons with a level, framed boxes and
 * larger pictures. Icons are cut out of sprite sheets by iconU_ and iconV_, while the pictures of
 * soup materials and toppings are found by imgID_ in the packs that ResourcePacks holds. The
 * helpers at the top fetch and centre those pictures, choose the sheet for flour or brine and draw
 * the experience bar; the shop icons share DrawShopLv. Where a method changes the clip, matrix or
 * alpha, it puts that back before it returns, as the next drawing uses the same Graphics.
 */
#include "framework/render/Graphics.h"
#include "framework/render/Image.h"
#include "game/data/DataTables.h"
#include "game/data/Noodles.h"
#include "game/data/NoodlesMaterial.h"
#include "game/data/SoupMaterial.h"
#include "game/data/ToppingMaterial.h"
#include "game/drawing/LibDigits.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/ResourcePacks.h"
#include "game/drawing/SebIds.h"

namespace brothwick::data {
namespace {

constexpr int kPictureSheet = 0;  // the place of a picture in the packs of materials

// Null stands for a number outside the pack, so callers test the result before they ask for its
// size.
Ptr<Image> GetPicture(const ResourceManager& pack, int number) {
  if (!pack.img.HasIndex(number)) return nullptr;
  return pack.img[number];
}

// Half of the spare room goes before the picture: one 30 wide in an area 46 wide starts 8 from the
// left. A picture larger than the area gets a negative offset and sticks out on both sides unless
// the caller clips it.
void DrawInMiddle(Graphics& g, Ptr<Image> picture, const Rect& area) {
  if (!picture) return;
  const Size size = picture->GetDrawnSize();
  g.DrawImage(picture, area.X + (area.Width - size.Width) / 2,
              area.Y + (area.Height - size.Height) / 2);
}

// Bags of flour and jugs of brine, by column and row.
SebWindow GetSheet(NoodlesMaterial::Type type) {
  return type == NoodlesMaterial::TYPE_BRINE ? RESWINDOW_SEB_NOODLES_MATERIAL_BRINE
                                             : RESWINDOW_SEB_NOODLES_MATERIAL_WHEAT;
}

// Expects a percent from 0 to 100, as the width isn't limited to the black track. With a length of
// 40, 50 per cent fills 20 pixels, while 4 per cent comes to 1 and leaves the track empty.
void DrawExpBar(Graphics& g, int x, int y, int length, int percent) {
  Lib::Fill(g, Graphics::BLACK, {x, y, length, 2});
  const int width = length * percent / 100;
  if (width >= 2) Lib::Fill(g, Graphics::GetColorOfRGB(0, 232, 190), {x, y, width, 2});
}

}  // namespace

// The level hangs from the icon's bottom edge, so icons of different heights can share this. At
// the highest level a mark replaces the number.
void GrowingMaterial::DrawShopLv(Graphics& g, int x, int y, Size icon) const {
  const int bottom = y + icon.Height;
  if (IsLvMax()) {
    Lib::DrawSeb(g, x - 3, bottom - 8, RESWINDOW_SEB_LV2);
    const Sprite max = Lib::GetSprite(RESCOM_SEB_MAX_MINI, 0);
    // Taking off the sprite's width and its own offset brings its right edge to that of the icon.
    Lib::DrawSeb(g, x + icon.Width - max.width - max.x, bottom - 6, RESCOM_SEB_MAX_MINI);
    return;
  }
  Lib::DrawSeb(g, x - 1, bottom - 8, RESWINDOW_SEB_LV2);
  Lib::DrawNumImage(g, RESCOM_SEB_NUM_MINI, lv_, x + icon.Width, bottom - 7,
                    {.anchor = Graphics::ANCHOR_RIGHT});
}

void SoupMaterial::DrawIcon(Graphics& g, float x, float y) const {
  Lib::DrawSeb(g, x, y, RESWINDOW_SEB_SOUP_MATERIAL_BASE);
  Lib::DrawCell(g, x, y, RESWINDOW_SEB_SOUP_MATERIAL_ICON, iconU_, iconV_);
}

void SoupMaterial::DrawNumIcon(Graphics& g, int x, int y) const {
  DrawIcon(g, x, y);
  const int digits = Lib::GetNumWidth(GetNum());
  // The number is anchored at its right end and grows to the left, so the sign before it gives way
  // by 7 pixels a digit: x + 16 for one digit, x + 9 for two.
  Lib::DrawSeb(g, x + 23 - 7 * digits, y, RESCOM_SEB_MUL);
  Lib::DrawNumImage(g, RESCOM_SEB_NUM_BLUE_2, GetNum(), x + 29, y - 2,
                    {.anchor = Graphics::ANCHOR_RIGHT});
}

void SoupMaterial::DrawShopIcon(Graphics& g, int x, int y) const {
  DrawIcon(g, x, y);
  // The level is placed by the size of the icon's cell, not by that of the base beneath it.
  const Sprite cell = Lib::GetSprite(RESWINDOW_SEB_SOUP_MATERIAL_ICON, 0);
  DrawShopLv(g, x, y, {cell.width, cell.height});
}

void SoupMaterial::DrawCenter(Graphics& g, int x, int y, int w, int h) const {
  DrawInMiddle(g, GetPicture(*ResourcePacks::GetInstance().resSoupMaterial_, imgID_), {x, y, w, h});
}

void SoupMaterial::DrawBig(Graphics& g, int x, int y) const {
  Lib::DrawPicture(g, x, y, {*ResourcePacks::GetInstance().resSoupMaterial_, kPictureSheet},
                   imgID_);
}

// What is below the surface wavers and fades away row by row.
void SoupMaterial::DrawInSoup(Graphics& g, int x, int y, int h, Look look) const {
  // h tells how many rows of the picture are below the surface. Of a picture 40 high with h = 10,
  // the upper 30 rows are drawn normally and the wet part starts at row 30. With h = 0 there is no
  // wet part.
  const ResourceManager& pack = *ResourcePacks::GetInstance().resSoupMaterial_;
  const Ptr<Image> picture = GetPicture(pack, imgID_);
  if (!picture) return;
  const Sprite place = Lib::GetSprite({pack, kPictureSheet}, 0);
  const int left = x + place.x, top = y + place.y;
  const int dry = std::max(place.height - h, 0);
  if (dry > 0) {
    // The look applies to the dry part only; the mode is reset before the wet rows set an alpha of
    // their own.
    if (look == Look::DRAW_OPT_DARK) Lib::SetHalfDarkAlpha(g);
    if (look == Look::DRAW_OPT_FLASH) g.SetRenderMode(Graphics::OP_ADD, 255, 255);
    g.DrawImage(picture, left, top, place.u, place.v, place.width, dry);
    g.SetRenderMode();
  }
  // At most eight rows show under water, however deep the picture lies. Their alpha falls from 128
  // in the first to 16 in the eighth, so a ninth would have none left.
  constexpr int kWetRows = 8;
  for (int row = 0; row < std::min({place.height, h, kWetRows}); row++) {
    Lib::SetAlpha(g, 128 - 16 * row);
    // Even rows shift one pixel to the left and odd ones one to the right, which makes the
    // wavering. Each strip is two rows high and so overlaps the next.
    g.DrawImage(picture, left - 1 + row % 2 * 2, top + dry + row, place.u, place.v + dry + row,
                place.width, 2);
  }
  Lib::ClearAlpha(g);
}

void NoodlesMaterial::DrawIcon(Graphics& g, float x, float y) const {
  g.SetColor(123, 67, 39);
  g.DrawRect(x - 1, y - 1, 15, 15);
  Lib::DrawSeb(g, x, y, RESWINDOW_SEB_NOODLES_TYPE_ICON, type_);
  Lib::DrawSeb(g, x - 4, y + 10, RESWINDOW_SEB_SMALL_STAR);
  // rare_ counts from 0, but the number beside the star from 1.
  Lib::DrawNumImage(g, RESCOM_SEB_NUM_MINI, rare_ + 1, x + 16, y + 10,
                    {.anchor = Graphics::ANCHOR_RIGHT});
}

void NoodlesMaterial::DrawShopIcon(Graphics& g, int x, int y) const {
  Lib::DrawSeb(g, x, y, RESWINDOW_SEB_SOUP_MATERIAL_BASE);
  Lib::DrawSeb(g, x + 4, y + 4, RESWINDOW_SEB_NOODLES_TYPE_ICON, type_);
  // Unlike with soup materials and toppings, the level is lined up with the base, because the icon
  // sits 4 pixels inside it.
  const Sprite base = Lib::GetSprite(RESWINDOW_SEB_SOUP_MATERIAL_BASE, 0);
  DrawShopLv(g, x, y, {base.width, base.height});
}

void NoodlesMaterial::DrawCenter(Graphics& g, int x, int y, int w, int h) const {
  const SebWindow sheet = GetSheet(type_);
  const Point at = Lib::GetCenterPos(sheet, {x, y, w, h});
  Lib::DrawCell(g, at.X, at.Y, sheet, iconU_, iconV_);
}

void NoodlesMaterial::Draw(Graphics& g, float x, float y, int angle) const {
  const SebWindow sheet = GetSheet(type_);
  const Sprite cell = Lib::GetCell(sheet, iconU_, iconV_);
  // A cell without a texture has no image to turn.
  if (cell.texId < 0) return;
  Lib::DrawRotateImage(g, Lib::GetImage(sheet, cell), x + cell.x, y + cell.y,
                       {cell.u, cell.v, cell.width, cell.height}, Lib::Turn::InPlane, angle);
}

void NoodlesMaterial::DrawCenter(Graphics& g, float x, float y) const {
  // Flour returns here undrawn; the overload that takes a box draws both kinds.
  if (type_ != TYPE_BRINE) return;
  const Sprite cell = Lib::GetCell(RESWINDOW_SEB_NOODLES_MATERIAL_BRINE, iconU_, iconV_);
  const Point half{cell.width / 2, cell.height / 2};
  Lib::DrawSprite(g, x - half.X, y - half.Y, RESWINDOW_SEB_NOODLES_MATERIAL_BRINE, cell);
}

void Noodles::Draw(Graphics& g, int x, int y, const NoodlesParams& noodles) {
  // The table needs its first row loaded before this is called. Shape and thickness are both
  // checked, so a pair without a picture draws nothing.
  const Array<Array<int>>& pictures = DataTables::GetInstance().noodlesImgList_[0]->imgs_;
  if (!pictures.HasIndex(noodles.shapeType)) return;
  const Array<int>& shape = pictures[noodles.shapeType];
  if (!shape.HasIndex(noodles.thickType)) return;
  Lib::DrawPicture(g, x, y, {*ResourcePacks::GetInstance().resNoodles_, kPictureSheet},
                   shape[noodles.thickType]);
}

void ToppingMaterial::DrawIcon(Graphics& g, float x, float y) const {
  Lib::DrawCell(g, x, y, RESWINDOW_SEB_TOPPING_ICON, iconU_, iconV_);
}

void ToppingMaterial::DrawShopIcon(Graphics& g, int x, int y) const {
  Lib::DrawSeb(g, x, y, RESWINDOW_SEB_SOUP_MATERIAL_BASE);
  DrawIcon(g, x, y);
  const Sprite cell = Lib::GetSprite(RESWINDOW_SEB_TOPPING_ICON, 0);
  DrawShopLv(g, x, y, {cell.width, cell.height});
}

void ToppingMaterial::DrawCenter(Graphics& g, int x, int y, int w, int h) const {
  DrawInMiddle(g, GetPicture(*ResourcePacks::GetInstance().resTopping_, imgID_), {x, y, w, h});
}

void ToppingMaterial::DrawBox(Graphics& g, int x, int y, bool focus, Count count) const {
  Lib::DrawSeb(g, x, y, RESWINDOW_SEB_TOPPING_FRAME, focus ? 1 : 0);
  // The clip lies 3 pixels inside the box on each side, so that a large picture can't cover the
  // border. It has to be popped before the count and level are drawn, or they would be cut as
  // well.
  const Rect frame = Lib::GetSeb(RESWINDOW_SEB_TOPPING_BOX).GetBoundingRect();
  g.PushClipRect(x + frame.X + 3, y + frame.Y + 3, frame.Width - 6, frame.Height - 6);
  DrawCenter(g, x, y, 46, 46);
  g.PopClip();
  if (count == Count::Shown) {
    Lib::DrawSeb(g, x + 23, y + 5, RESCOM_SEB_MUL);
    Lib::DrawNumImage(g, RESCOM_SEB_NUM_BLUE_2, GetNum(), x + 42, y + 3,
                      {.anchor = Graphics::ANCHOR_RIGHT});
  }
  if (IsLvMax()) {
    Lib::DrawSeb(g, x + 1, y + 31, RESWINDOW_SEB_LV2);
    Lib::DrawSeb(g, x + 13, y + 31, RESCOM_SEB_MAX);
    return;
  }
  Lib::DrawSeb(g, x + 3, y + 32, RESWINDOW_SEB_LV2);
  Lib::DrawNumImage(g, RESCOM_SEB_NUM_MINI, lv_, x + 43, y + 33,
                    {.anchor = Graphics::ANCHOR_RIGHT});
  DrawExpBar(g, x + 3, y + 41, 40, GetNextExpRatio());
}

// The same box in any size, without focus or count. At 46 by 46 the level and the bar land exactly
// where DrawBox puts them, so a change to one layout probably belongs in the other.
void ToppingMaterial::DrawBox2(Graphics& g, int x, int y, int w, int h) const {
  Lib::DrawStretchedSeb(g, x, y, RESWINDOW_SEB_TOPPING_BOX, 0, w, h);
  g.PushClipRect(x + 3, y + 3, w - 6, h - 6);
  DrawCenter(g, x, y, w, h);
  g.PopClip();
  const int bottom = y + h;
  if (IsLvMax()) {
    Lib::DrawSeb(g, x + 1, bottom - 15, RESWINDOW_SEB_LV2);
    Lib::DrawSeb(g, x + 13, bottom - 15, RESCOM_SEB_MAX);
    return;
  }
  Lib::DrawSeb(g, x + 3, bottom - 14, RESWINDOW_SEB_LV2);
  Lib::DrawNumImage(g, RESCOM_SEB_NUM_MINI, lv_, x + w - 3, bottom - 13,
                    {.anchor = Graphics::ANCHOR_RIGHT});
  DrawExpBar(g, x + 3, bottom - 5, w - 6, GetNextExpRatio());
}

// Turned about its middle, the picture stands with its bottom centre near the point.
void ToppingMaterial::Draw(Graphics& g, float x, float y, const Placement& placement) const {
  const Ptr<Image> picture = GetPicture(*ResourcePacks::GetInstance().resTopping_, imgID_);
  if (!picture) return;
  const auto [width, height] = picture->GetDrawnSize();
  const auto w = static_cast<float>(width), h = static_cast<float>(height);
  // The angle counts quarter turns, and an odd one swaps width and height on screen. A picture of
  // 20 by 30 then has its centre at x, y - 10. The halved difference of the sides is a whole
  // number, so an odd difference moves the centre by half a pixel.
  const bool isLying = placement.angle % 2 != 0;
  const float centerX = isLying ? x - h / 2 + (height - width) / 2 + w / 2 : x;
  const float centerY = isLying ? y - w + (width - height) / 2 + h / 2 : y - h / 2;
  // The order matters: the picture's middle is first moved to the origin, so that flipping,
  // scaling and turning leave it in place, and only then to its centre on screen. A flip is a
  // negative scale and comes before the turn, so it follows the picture's own axes.
  g.PushMatrix(Matrix::Translate(-w / 2, -h / 2)
                   .PostScale(placement.flipH ? -placement.scaleW : placement.scaleW,
                              placement.flipV ? -placement.scaleH : placement.scaleH)
                   .PostRotate(static_cast<float>(placement.angle * 90))
                   .PostTranslate(centerX, centerY));
  g.DrawImage(picture, 0, 0);
  g.PopMatrix();
}

// The area that Draw covers at a scale of 1; scaling isn't considered. A picture of 20 by 30 with
// angle 1 at (100, 100) gives {85, 80, 30, 20}. Without a picture the area is empty but keeps the
// point.
Rect ToppingMaterial::GetBBox(int x, int y, int angle) const {
  const Ptr<Image> picture = GetPicture(*ResourcePacks::GetInstance().resTopping_, imgID_);
  if (!picture) return {x, y, 0, 0};
  Size size = picture->GetDrawnSize();
  if (angle % 2 != 0) std::swap(size.Width, size.Height);
  return {x - size.Width / 2, y - size.Height, size.Width, size.Height};
}

}  // namespace brothwick::data
