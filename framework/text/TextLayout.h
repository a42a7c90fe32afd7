#pragma once

#include <cstdint>
#include <optional>

#include "framework/text/Font.h"
#include "framework/text/TextFormat.h"
#include "runtime/compat/Text.h"
#include "runtime/compat/Vector.h"

namespace brothwick {

class Graphics;

// One run of a laid-out text, drawn in one font and colour, or one pictograph.
struct TextBlock {
  Font font;
  int color;
  std::optional<int> outline;
  String text;
  Vector<String> pictograph;  // the values of its tag; none for text
  float x = 0, y = 0;         // top left, from the layout's own corner
  float width = 0;
  int blink = 0;  // frames that the block is shown, then hidden; 0 is always shown
  int blinkCount = 0;

  bool IsPictograph() const { return !pictograph.IsEmpty(); }
  int GetLength() const;  // in characters to be typed
};

// A text with mark-up, broken into lines within a box and shown letter by letter. Dialogs and
// panels keep one, call Frame and Draw in every frame and Flush when the player is impatient. Texts
// are given in Japanese and translated here.
//
//   <co=ff8800>…</co>  colour, also as <co=255,136,0>       <bo=000000>…</bo>  outline
//   <si=10>…</si>      size                                 <st=1>…</st>       bold, 2 is italic
//   <bl=10>…</bl>      blinks every 10 frames               <br>               new line
//   <po=c>             at the start: l, c, r and t, m, b    <pic=key>          a pictograph
class TextLayout {
 public:
  enum class Shrink { Never, ToFit };  // the font, until the text fits its box

  TextLayout();  // shrinks translated texts
  explicit TextLayout(Shrink shrink);

  // These take effect with the next text.
  void SetSize(float width, float height);  // of the box; without one nothing wraps
  void SetFont(const Font& font);
  void SetFontSize(int size);
  void SetColor(int argb) { color_ = argb; }
  void SetAnchor(int anchor) { anchor_ = anchor; }
  void SetLineSpace(int units) { lineSpace_ = units; }
  void SetLocalizeFontEnable(bool enable) { localizeFontEnable_ = enable; }
  // Lets 、 and 。 hang over the right edge instead of starting a line.
  void SetTextFormat(bool enable) { format_ = enable; }

  void SetText(StringView text);
  const String& GetText() const { return text_; }

  const Font& GetFont() const { return font_; }
  int GetColor() const { return color_; }
  int GetAnchor() const { return anchor_; }
  int GetLineSpace() const { return lineSpace_; }

  int GetHeight() const;  // down to the foot of the lowest line
  int GetTextWidth() const;
  float GetTextWidthF() const { return textWidth_; }  // of the widest line
  float GetRenderingWidth() const { return width_; }
  float GetRenderingHeight() const { return height_; }  // the box grows where the text can't shrink
  std::optional<int> GetRenderingFontSize() const;      // of the first block
  int GetLineHeight() const;
  int GetLineStep() const { return GetLineHeight() + lineSpace_; }
  const Vector<TextBlock>& GetBlocks() const { return blocks_; }

  // Typing. The speed is in thousandths of a character every 50 ms; translations are typed half as
  // fast again.
  void SetSpeed(int speed);
  int GetSpeed() const { return speed_; }
  void Frame();
  void Reset();  // types from the start
  void Flush();  // shows everything
  bool IsEnd() const;
  int GetNextHeight() const;  // down to the foot of the lowest line typed so far

  // Draws what has been typed, the box at (x, y) and the text scrolled up inside it.
  void Draw(Graphics& g, float x, float y, int scrollV = 0);

  // Lays out and draws at once, or from a cache. Without a box the anchor places the text about the
  // point.
  static void Draw(Graphics& g, StringView text, float x, float y, int color, int anchor);
  static void Draw(const TextFormat& format, Graphics& g, StringView text, float x, float y,
                   int color, int anchor);
  static void Draw(Graphics& g, StringView text, float x, float y, float w, float h, int color,
                   int lineSpace, int anchor);
  static void Draw(const TextFormat& format, Graphics& g, StringView text, float x, float y,
                   float w, float h, int color, int lineSpace, int anchor);
  static float StringWidthF(const TextFormat& format, Font font, StringView text);
  static void ClearCache();

  static String RemoveTag(StringView text);
  static String RemovePositionTag(StringView text);
  static String RemoveColorTag(StringView text);

 private:
  Vector<TextBlock> blocks_;
  Font font_;
  String text_;
  int color_;
  int anchor_;
  int lineSpace_;
  float width_ = -1, height_ = -1;
  float textWidth_ = 0;
  float scaleRatio_ = 100;
  Shrink shrink_;
  bool multiLine_ = true;
  bool format_ = false;
  bool localizeFontEnable_ = true;
  bool adjustFontSize_ = false;
  bool overArea_ = false;
  int length_ = 0;   // characters to be typed
  int64_t pos_ = 0;  // thousandths of a character that are typed
  int speed_ = 1000;
  std::optional<int64_t> beginTime_;
  int draws_ = 0;  // moves the pictographs
};

}  // namespace brothwick
