/*
 * Draws one frame's objects from back to front. Objects are inserted, Zsort builds a list of their
 * indices by depth, DrawZSortObjects walks that list, and ClearZSortObjects empties both. An
 * object inserted after Zsort isn't drawn until the next sort. For each object the light is set
 * first; then std::visit picks the Painter overload that fits its content, and that may change or
 * clear the light again.
 */
#include "game/map/ZSortList.h"

#include <algorithm>

#include "framework/io/ResourceManager.h"
#include "framework/render/Graphics.h"
#include "game/data/Balloon.h"
#include "game/drawing/LibDigits.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/MapLayers.h"
#include "game/drawing/SebIds.h"
#include "game/map/Lamps.h"
#include "game/map/MapEffects.h"

namespace brothwick {
namespace {

using data::StoreParts;

// Draws each kind of thing at the object's place.
struct Painter {
  Graphics& g;
  const GameObject& object;
  const MapLight& light;

  void operator()(const GameObject::Picture& picture) const {
    const Seb& sheet = picture.pack->GetSeb(picture.seb);
    const Point place{object.x + MapLayers::GetFlipShift(sheet), object.y};
    picture.pack->DrawSeb(g, place.X, place.Y, picture.seb, picture.frame, picture.layer);
    Lamps::Draw(
        g, place, picture,
        object.isOutdoors ? Lamps::GetStrengthOfThings(light) : Lamps::GetStrengthIndoors(light));
  }

  void operator()(const GameObject::Building& building) const {
    // The visitor draws the building with him, under whatever light is set already.
    if (building.visitor) return building.visitor->Draw(g, object.x, object.y);
    Lib::ClearBlendColor(g);  // the hour outdoors is only seen through the windows
    if (!building.isEntrance) light.ShineIndoors(g);
    (*this)(building.picture);
  }

  void operator()(const GameObject::StorePart& part) const {
    const StoreParts::Type type = part.sample.type;
    const bool isWall = type == StoreParts::TYPE_KITCHEN_WALL || type == StoreParts::TYPE_WALL;
    // Both kinds of wall vanish at low quality and while building, an entrance only at low
    // quality. The bowl count below is drawn even for a hidden part.
    const bool isHidden = isWall ? light.isQualityLow || light.isBuilding
                                 : light.isQualityLow && type == StoreParts::TYPE_ENTRANCE;
    if (!isHidden) {
      if (type != StoreParts::TYPE_KITCHEN_WALL) light.ShineIndoors(g);
      // 64 of 255 leaves about a quarter of the wall, so that the room shows through.
      if (isWall && IsBeforeTheRoom(part.sample)) Lib::SetAlpha(g, 64);
      StoreParts::DrawWithoutChairs(g, object.x, object.y, part.sample, part.look);
      if (isWall) Lib::ClearAlpha(g);
      // Comes before the bowl count, so that its digits aren't dimmed.
      Lib::ClearBlendColor(g);
    }
    if (part.emptyBowls > 0) DrawBowlCount(part);
  }

  // The guest's own bowl, and in it what he has left.
  void operator()(const GameObject::LeftBowl& bowl) const {
    constexpr int kSoupWidth = 8;
    const Seb& sheet = Lib::GetSeb(RESBOWL_SEB_LEFT_BOWL);
    // One step for every full 25 per cent: 60 eaten gives frame 2, 100 gives frame 4.
    const int frame = std::clamp(bowl.eaten / 25, 0, 4);
    if (auto sprite = sheet.GetSprite(frame, 0); sprite && sprite->texId >= 0) {
      sprite->texId = bowl.image;
      Lib::DrawSprite(g, object.x, object.y, RESBOWL_SEB_LEFT_BOWL, *sprite);
    }
    if (auto sprite = sheet.GetSprite(frame, 1); sprite && sprite->texId >= 0) {
      // Soups lie side by side in the texture, 8 apart: soup 3 starts at 24.
      sprite->u = bowl.soup * kSoupWidth;
      Lib::DrawSprite(g, object.x, object.y, RESBOWL_SEB_LEFT_BOWL, *sprite);
    }
  }

  void operator()(const GameObject::Effect& effect) const {
    MapEffects::DrawEffect(g, object.x, object.y, effect.seb, effect.frame);
  }
  void operator()(const GameObject::Money& money) const {
    Lib::DrawCommaNum(g, money.amount, object.x, object.y, Graphics::ANCHOR_CENTER,
                      {.plus = true, .unit = true});
  }
  void operator()(const GameObject::Speech& speech) const {
    data::Balloon::DrawFukidashi(g, speech.balloon, object.x, object.y);
  }
  void operator()(const GameObject::OrderTicket& ticket) const {
    ticket.guest->DrawOrderTicket(g, object.x, object.y);
  }
  void operator()(Ptr<MapFigure> figure) const { figure->Draw(g, object.x, object.y); }

 private:
  // Walls at the two lower sides would hide who is inside.
  static bool IsBeforeTheRoom(const StoreParts::Sample& wall) {
    switch (wall.frame) {
      case 1:
      case 2:
      case 6: return true;
      case 5:
      case 7: return wall.layer == 2;
      default: return false;
    }
  }

  void DrawBowlCount(const GameObject::StorePart& part) const {
    constexpr int kBowlFrame = 13;
    const int digits = Lib::GetNumWidth(part.emptyBowls);
    // At the right wall the start moves left as the number gets wider: a width of 1 gives 49, a
    // width of 2 gives 44.
    const int x = object.x + (part.isAgainstRightWall ? 54 - 5 * digits : 10);
    Lib::DrawSeb(g, x - 5, object.y - 8, RESCOM_SEB_NUM_GAIN, kBowlFrame);
    Lib::DrawNumImage(g, RESCOM_SEB_NUM_GAIN, part.emptyBowls, x + 1, object.y - 8);
  }
};

bool IsNormal(const Graphics& g) {
  return g.GetRenderModeOperator() == Graphics::OP_REPL && g.GetRenderModeSrcRatio() == 255;
}

}  // namespace

void MapLight::ShineOutdoors(Graphics& g) const {
  constexpr int kWhite = 0xFFFFFF;
  if (color.value_or(kWhite) != kWhite) Lib::SetBlendColor(g, *color);
}

void MapLight::ShineIndoors(Graphics& g) const {
  if (areShopsClosed) Lib::SetBlendColor(g, kDark);
}

void ZSortList::Zsort() {
  order_.clear();
  for (const GameObject& object : objects_) {
    // The size before the push is the object's own index. It breaks ties in depth, which keeps the
    // order of insertion although std::ranges::sort isn't stable.
    order_.push_back({object.depth, static_cast<int>(order_.size())});
  }
  std::ranges::sort(order_);
}

void ZSortList::DrawZSortObjects(Graphics& g, const MapLight& light) const {
  // Asked once, before an object's own alpha changes the mode.
  const bool isNormal = IsNormal(g);
  int position = 0;
  for (const Place& place : order_) {
    const GameObject& object = objects_[place.object];
    g.SetDepth(position++);
    // When the whole map is being drawn in another mode, setting an object's alpha would overwrite
    // that mode, so such objects are left out.
    if (object.alpha && !isNormal) continue;
    if (object.alpha) Lib::SetAlpha(g, *object.alpha);
    Lib::ClearBlendColor(g);
    if (object.isOutdoors) light.ShineOutdoors(g);
    std::visit(Painter{g, object, light}, object.content);
  }
  Lib::ClearBlendColor(g);
}

// order_ holds indices into objects_, so the two have to go together.
void ZSortList::ClearZSortObjects() {
  objects_.clear();
  order_.clear();
}

}  // namespace brothwick
