#pragma once

#include <optional>
#include <span>

#include "framework/io/ResourceManager.h"
#include "runtime/math/Rect.h"

namespace brothwick {

struct DigitOptions {
  int padding = 0;  // between the cells
  int anchor = 1;   // Graphics::ANCHOR_LEFT
};

struct MeterOptions {
  int bars = 1;
  bool isReverse = false;
  int anchor = 0;
  int height = 12;
};

// What the frames of a gauge's sheet show.
struct GaugeFrames {
  int left = 0, right = 1, middle = 2, fill = 3;
};

// Parts of sprite sheets, numbers, gauges, scroll bars and strips that many screens draw. Where no
// pack is given, sheets are those of the common one.
class SpriteToolbox {
 public:
  // A part of a frame, in thousandths of its size or of the size that it is to have: cut where the
  // sprite is larger, else stretched. Gives what was covered.
  static Rect DrawSeb(Graphics& g, int x, int y, const Seb& seb, const Vector<Ref<Image>>& images,
                      int frame, int width1000, int height1000, std::optional<int> fullWidth = {},
                      std::optional<int> fullHeight = {});
  // A frame with its cut-outs moved by so many of their own widths or heights, if the picture
  // reaches that far: for pictures that show several states side by side.
  static void DrawSebU(Graphics& g, int x, int y, const Seb& seb, const Vector<Ref<Image>>& images,
                       int frame, int columns, int layer = Seb::kAllLayers);
  static void DrawSebV(Graphics& g, int x, int y, const Seb& seb, const Vector<Ref<Image>>& images,
                       int frame, int rows);
  // With every layer on the other side of the origin; the pictures themselves are not mirrored.
  static void DrawSebReverse(Graphics& g, int x, int y, const Seb& seb,
                             const Vector<Ref<Image>>& images, int frame);
  static void DrawSebScale(Graphics& g, int x, int y, const Seb& seb,
                           const Vector<Ref<Image>>& images, int frame, std::optional<int> width,
                           std::optional<int> height);

  // The symbol of an action on a button.
  static Sprite GetShortcutIcon(int type, bool isTouched);
  // Gives its place.
  static Rect DrawShortcutIcon(Graphics& g, int type, int x, int y, bool isTouched);

  // A number in the digits of a sheet; texts around it take characters that have a frame.
  static void DrawNumImage(Graphics& g, const ResourceManager& pack, int seb, int64_t value, int x,
                           int y, DigitOptions options = {}, StringView header = u"",
                           StringView footer = u"");
  static void DrawNumImage(Graphics& g, int seb, int64_t value, int x, int y,
                           DigitOptions options = {}, StringView header = u"",
                           StringView footer = u"");
  // A ready text of digits and spaces. Gives its width.
  static int DrawNumImage(Graphics& g, int seb, StringView text, int x, int y,
                          DigitOptions options = {});
  static int DrawNumImage2(Graphics& g, int seb, StringView text, int x, int y,
                           DigitOptions options = {});  // a unit closer together

  // Digits that jump up one after another, `interval` frames apart; the table says how high. In
  // reverse they appear one by one from the right.
  struct Jump {
    std::span<const int> table;
    int frame = 0;
    int interval = 0;
    bool isReverse = false;
  };
  static void DrawNumAnime(Graphics& g, StringView text, int seb, int x, int y,
                           DigitOptions options, const Jump& jump);

  // Thin bars that fill up one after another.
  static void DrawMeter(Graphics& g, int x, int y, int value, int max, MeterOptions options);

  static void DrawGauge(Graphics& g, const ResourceManager& pack, int seb, int x, int y, int width,
                        int value, int max, GaugeFrames frames = {});

  // A thin bar beside a list that slides, or under one. It fades when nobody has touched the list
  // for a while.
  struct Scroll {
    int value, maximum, largeChange;
  };
  static void DrawSlipScroll(Graphics& g, int x, int y, int height, Scroll scroll, bool isTouched);
  static void DrawHorizontallScroll(Graphics& g, int x, int y, int width, Scroll scroll,
                                    bool isTouched);

  // Strips of one sheet, side by side; the second one scrolls by `shift` and reaches two tiles
  // beyond both ends.
  static void DrawLong(Graphics& g, const ResourceManager& pack, int seb, int frame, int x, int y,
                       int width, int layer = Seb::kAllLayers);
  static void DrawRepeat(Graphics& g, const ResourceManager& pack, int seb, int frame, int x, int y,
                         int layer = Seb::kAllLayers, int width = 240, int shift = 0);
  static void DrawScaleRepeat(Graphics& g, const ResourceManager& pack, int seb, int frame, float x,
                              float y, int width, int shift, float scaleW, float scaleH,
                              int layer = Seb::kAllLayers);
};

}  // namespace brothwick
