#pragma once

#include <cstdint>
#include <optional>

#include "framework/text/Font.h"
#include "framework/text/MarkupLayout.h"
#include "framework/text/TextFormat.h"
#include "runtime/compat/Text.h"
#include "runtime/compat/Vector.h"

namespace brothwick {

class Graphics;

// A text with mark-up, broken into lines within a box and shown letter by letter. Dialogs and
// panels keep one, call Frame and Draw in every frame, and Flush when the player is impatient.
// Texts are given in Japanese and translated here; Markup.h lists the tags.
class TextLayout {
 public:
  enum class Shrink { Never, ToFit };  // the font, until the text fits its box

  TextLayout();  // shrinks translated texts
  explicit TextLayout(Shrink shrink);

  // These take effect with the next text.
  void SetSize(float width, float height);  // of the box; without one nothing wraps
  void SetFont(const Font& font);
  void SetColor(int argb) { color_ = argb; }
  void SetAnchor(int anchor) { anchor_ = anchor; }
  void SetLineSpace(int units) { lineSpace_ = units; }
  void SetShrink(Shrink shrink) { shrink_ = shrink; }
  void SetMultiLine(bool enable) { multiLine_ = enable; }  // wraps, and shrinks by height
  // Lets 、 and 。 hang over the right edge instead of starting a line.
  void SetTextFormat(bool enable) { hangingMarks_ = enable; }

  void SetText(StringView text);
  const String& GetText() const { return text_; }

  const Font& GetFont() const { return font_; }
  int GetColor() const { return color_; }
  int GetAnchor() const { return anchor_; }
  int GetLineSpace() const { return lineSpace_; }

  int GetHeight() const;                              // down to the foot of the lowest line
  float GetTextWidthF() const { return textWidth_; }  // of the widest line
  int GetRenderingFontSize() const;                   // of the first block, or -1 without one
  const Vector<TextBlock>& GetBlocks() const { return blocks_; }

  // Typing. The speed is in thousandths of a character every 50 ms; translations are typed half as
  // fast again.
  void SetSpeed(int speed);
  void Frame();
  void Reset();  // types from the start
  void Flush();  // shows everything
  bool IsEnd() const { return pos_ >= length_ * kUnit; }

  // Draws what has been typed, the box at (x, y) and the text scrolled up inside it.
  void Draw(Graphics& g, float x, float y, int scrollV = 0);

  // Lays out and draws at once, or from a cache. Without a box the anchor places the text about the
  // point.
  static void Draw(const TextFormat& format, Graphics& g, StringView text, float x, float y,
                   int color, int anchor);
  static void Draw(Graphics& g, StringView text, float x, float y, float w, float h, int color,
                   int lineSpace, int anchor);
  static void Draw(const TextFormat& format, Graphics& g, StringView text, float x, float y,
                   float w, float h, int color, int lineSpace, int anchor);
  static float StringWidthF(const TextFormat& format, const Font& font, StringView text);

  // Frames for whoever lays out a screen: green ones round the boxes of texts, and red ones where a
  // text had to shrink below a size; -1 is that of its font, 0 none.
  static void SetRenderRectVisible(bool visible) { renderRectVisible_ = visible; }
  static bool GetRenderRectVisible() { return renderRectVisible_; }
  static void SetTextCheckSize(int size) { textCheckSize_ = size; }
  static int GetTextCheckSize() { return textCheckSize_; }

  // For other editions: nothing in the program calls these.
  void SetFontSize(int size);
  void SetLocalizeFontEnable(bool enable) { localizeFontEnable_ = enable; }
  int GetTextWidth() const;
  float GetRenderingWidth() const { return width_; }
  float GetRenderingHeight() const { return height_; }  // the box grows where the text can't shrink
  int GetLineHeight() const;
  int GetLineStep() const { return GetLineHeight() + lineSpace_; }
  int GetSpeed() const { return speed_; }
  int GetNextHeight() const;  // down to the foot of the lowest line typed so far

 private:
  static constexpr int kUnit = 1000;  // positions and speeds of typing are thousandths

  bool HasBox() const { return width_ >= 0 && height_ >= 0; }
  void LayOut();
  void MakeTextBlocks();
  void ShrinkToFit();
  int64_t GetTypedUnits() const;
  void DrawFrames(Graphics& g, float x, float y) const;
  void DrawBlock(Graphics& g, const TextBlock& block, float x, float y, size_t length) const;

  static inline bool renderRectVisible_ = false;
  static inline int textCheckSize_ = 0;

  Vector<TextBlock> blocks_;
  Font font_;
  String text_;
  int color_;
  int anchor_;
  int lineSpace_;
  float width_ = -1, height_ = -1;
  float textWidth_ = 0;
  float scaleRatio_ = 100;  // that the blocks were made for
  Shrink shrink_;
  bool multiLine_ = true;
  bool hangingMarks_ = false;
  bool localizeFontEnable_ = true;
  bool adjustFontSize_ = false;  // the font's size is in units already
  bool overArea_ = false;        // a block reaches out of the box

  int64_t length_ = 0;  // characters to be typed
  int64_t pos_ = 0;     // thousandths of a character that are typed
  int speed_ = kUnit;
  std::optional<int64_t> beginTime_;  // of typing
  int frames_ = 0;                    // lets blocks blink
  int draws_ = 0;                     // moves the pictographs
};

}  // namespace brothwick
