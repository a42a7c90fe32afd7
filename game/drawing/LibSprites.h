#pragma once

#include <functional>
#include <optional>

#include "framework/io/Seb.h"
#include "game/drawing/AnySeb.h"
#include "runtime/math/Rect.h"

namespace brothwick {

// Pictures from sprite sheets: first where, then what.
namespace Lib {

// A sheet as it stands: its current frame, or any frame, taken round the sheet's length.
void DrawSeb(Graphics& g, float x, float y, AnySeb seb);
void DrawSeb(Graphics& g, float x, float y, AnySeb seb, int frame, int layer = Seb::kAllLayers);
Seb& GetSeb(AnySeb seb);

// Of a frame's first layer; an empty one where that shows nothing.
Sprite GetSprite(AnySeb seb, int frame);
// One of the sheet's own, or what somebody has made of it; and the picture that it is a part of.
void DrawSprite(Graphics& g, float x, float y, AnySeb seb, const Sprite& sprite);
const Ref<Image>& GetImage(AnySeb seb, const Sprite& sprite);

// The first sprite of a sheet with another picture in its place.
void DrawPicture(Graphics& g, float x, float y, AnySeb seb, int picture);
// A picture of many cells: the first sprite of the sheet, so many columns and rows further on.
Sprite GetCell(AnySeb seb, int column, int row = 0);
void DrawCell(Graphics& g, float x, float y, AnySeb seb, int column, int row = 0);
// The symbol of an action on a button; of all that there are, these are asked for by name. Drawing
// gives its place.
enum Shortcut : int {
  SHORTCUT_TURN = 0,
  SHORTCUT_MIRROR = 1,
  SHORTCUT_FLIP = 2,
  SHORTCUT_TAKE_OFF = 3,
  SHORTCUT_BACK = 4,
  SHORTCUT_DECIDE = 5,
  SHORTCUT_SKIP_ON = 7,
  SHORTCUT_SKIP_OFF = 8,
  SHORTCUT_VALUES = 12,
  SHORTCUT_BATTLE = 16,
  SHORTCUT_INFO = 17,
  SHORTCUT_FOOD_SHOP = 18,
  SHORTCUT_SKILLS = 21,
  SHORTCUT_BUILD_COMBO = 22,
  SHORTCUT_SOUP_COMBO = 23
};
enum class ShortcutState { Free, Touched };
Sprite GetShortcutIcon(int type, ShortcutState state);
Rect DrawShortcutIcon(Graphics& g, int type, int x, int y,
                      ShortcutState state = ShortcutState::Free);

// Placed by its edges, or in the middle of an area.
void DrawAnchorSeb(Graphics& g, int x, int y, AnySeb seb, int frame, int anchor,
                   int layer = Seb::kAllLayers);
void DrawCenterSeb(Graphics& g, const Rect& area, AnySeb seb, int frame);
Point GetCenterPos(AnySeb seb, const Rect& area);  // where it has to be drawn for that

// Scaled about the sheet's origin, or each layer stretched to a size.
void DrawScaleSeb(Graphics& g, float x, float y, AnySeb seb, int frame, float scaleW, float scaleH,
                  int layer = Seb::kAllLayers);
void DrawStretchedSeb(Graphics& g, int x, int y, AnySeb seb, int frame, std::optional<int> width,
                      std::optional<int> height);

// Somebody, so many times as large: whoever is drawn at the feet grows about them.
void DrawEnlarged(Graphics& g, Point feet, int scale, const std::function<void(Point feet)>& draw);

enum class Turn { AboutUpright, AboutLevel, InPlane };  // like a door, a flap or a wheel
void DrawRotate(Graphics& g, float x, float y, AnySeb seb, int frame, float scale, Turn turn,
                float angle);
void DrawRotateImage(Graphics& g, const Ref<Image>& image, float x, float y, const Rect& source,
                     Turn turn, float angle, float scale = 1);

// A band of light, moveX from the left edge, sweeps over a picture.
void DrawSlashShining(Graphics& g, int x, int y, AnySeb seb, int frame, int shineWidth, int moveX);

// As wide as wanted: the first three frames of a sheet are two ends and what lies between.
void DrawWide(Graphics& g, int x, int y, AnySeb seb, int width);
// As large as wanted: nine frames, from the upper left to the lower right, are corners and edges.
void DrawNinePieces(Graphics& g, const Rect& area, AnySeb seb, int firstFrame);
// A background of tiles that scrolls.
void DrawMoveBack(Graphics& g, const Rect& area, AnySeb seb, int frame, Point scroll = {});

}  // namespace Lib
}  // namespace brothwick
