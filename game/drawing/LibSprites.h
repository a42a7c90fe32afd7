#pragma once

#include <cstdint>
#include <optional>
#include <span>

#include "framework/io/ResourceManager.h"
#include "runtime/math/Rect.h"

namespace brothwick {

// Numbers, gauges and moving pictures from sprite sheets. Sheets are given by their number in a
// pack, and where no pack is given, in the common one.
namespace Lib {

const ResourceManager& GetCommonPack();
const ResourceManager& GetWindowPack();
// Of a frame's first layer; an empty one where that shows nothing.
Sprite GetSprite(const Seb& sheet, int frame);

int GetNumWidth(int64_t number);  // in digits, without a sign

struct CommaNumberParts {
  bool plus = false;  // a sign also before what is not negative
  bool unit = false;  // the mark of money behind it
  bool minus = true;  // a sign before what is negative
  bool signs = true;  // any sign at all
};
struct Extent {
  int left, right;
};
// With a comma before every third digit from the end; money in the red has digits of its own.
Extent DrawCommaNum(Graphics& g, int64_t value, float x, float y, int anchor,
                    CommaNumberParts parts = {});
Extent DrawMoney(Graphics& g, int64_t value, float x, float y, int anchor, bool plus = false);
void DrawMiniNum(Graphics& g, int value, int x, int y, int anchor);

// Digits that jump one after another: each is as many units lower as the table says for its frame,
// which is `interval` frames behind that of the digit before.
struct Jump {
  std::span<const int> table;
  int frame = 0;
  int interval = 0;
};
void DrawNumAnime(Graphics& g, int64_t value, int x, int y, int anchor, int seb,
                  std::optional<int> signFrame = {}, const Jump& jump = {});

// Gauges whose bar, the second sprite of the sheet, is cut to a percentage.
void DrawMater(Graphics& g, const ResourceManager& pack, int seb, int x, int y, int percent);
void DrawMater(Graphics& g, int seb, int x, int y, int percent);
void DrawMaterReverse(Graphics& g, const ResourceManager& pack, int seb, int x, int y,
                      int percent);  // grows from the right
void DrawMaterV(Graphics& g, const ResourceManager& pack, int seb, int x, int y,
                int percent);  // from below

void DrawVerticalScroll(Graphics& g, int x, int y, int height, int value, int maximum,
                        int largeChange, bool isTouched);

void DrawAnchorSeb(Graphics& g, const ResourceManager& pack, int x, int y, int seb, int frame,
                   int anchor, int layer = Seb::kAllLayers);
void DrawCenterSeb(Graphics& g, const ResourceManager& pack, const Rect& area, int seb, int frame);
// Where a sheet has to be drawn so that what it shows is in the middle of an area.
Point GetCenterPos(const Seb& sheet, const Rect& area);
// The first sprite of a sheet with another picture in its place.
void DrawPicture(Graphics& g, const ResourceManager& pack, int seb, int picture, float x, float y);
// A picture of many cells: the first sprite of the sheet, so many columns and rows further on.
Sprite GetCell(const Seb& sheet, int column, int row = 0);
void DrawCell(Graphics& g, const ResourceManager& pack, int seb, float x, float y, int column,
              int row = 0);
// Scaled about the sheet's origin.
void DrawScaleSeb(Graphics& g, const ResourceManager& pack, float x, float y, int seb, int frame,
                  float scaleW, float scaleH, int layer = Seb::kAllLayers);

enum class Turn { AboutUpright, AboutLevel, InPlane };  // like a door, a flap or a wheel
void DrawRotate(Graphics& g, const ResourceManager& pack, float x, float y, int seb, int frame,
                float scale, Turn turn, float angle);
void DrawRotateImage(Graphics& g, const Ref<Image>& image, float x, float y, const Rect& source,
                     Turn turn, float angle, float scale = 1);

// A band of light, moveX from the left edge, sweeps over a picture.
void DrawSlashShining(Graphics& g, const ResourceManager& pack, int x, int y, int seb, int frame,
                      int shineWidth, int moveX);

// A bar from the first three frames of a sheet: two ends and what lies between.
void DrawWide(Graphics& g, const ResourceManager& pack, int seb, int x, int y, int width,
              int anchor = 0);
void DrawRepeat(Graphics& g, const ResourceManager& pack, int seb, int x, int y, int width);
// The same with the three frames from 3 * set on, all as high as wanted.
void DrawRepeat(Graphics& g, const Vector<Ref<Image>>& images, const Seb& seb, int x, int y,
                int set, int height, int middleWidth);
// A background of tiles that scrolls.
void DrawMoveBack(Graphics& g, const Rect& area, const ResourceManager& pack, int seb, int frame,
                  Point scroll);

}  // namespace Lib
}  // namespace brothwick
