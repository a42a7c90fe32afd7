#pragma once

#include <optional>

#include "framework/text/Font.h"
#include "runtime/compat/Text.h"
#include "runtime/compat/Vector.h"

namespace brothwick {

struct Tag;

// One run of a laid-out text, drawn in one font and colour, or one pictograph.
struct TextBlock {
  Font font;
  int color = 0;
  std::optional<int> outline;
  int blink = 0;  // frames that the block is shown, then hidden; 0 is always shown
  String text;
  Vector<String> pictograph;  // the values of its tag; none for text
  float x = 0, y = 0;         // top left, from the layout's own corner
  float width = 0;

  bool IsPictograph() const { return !pictograph.IsEmpty(); }
  int GetLength() const {  // in characters to be typed
    return IsPictograph() ? 1 : static_cast<int>(text.size());
  }
};

// Breaks a translated text into lines and places its blocks.
class MarkupLayout {
 public:
  struct Options {
    Font font;
    int color;
    int anchor;
    int lineSpace;
    float width, height;  // of the box, or -1
    bool wraps;           // at the box's width
    bool wrapsWords;      // and keeps words whole; blanks at the end of a line take no room
    bool hangsMarks;      // 、 and 。 that don't fit stay at the end of the line
  };
  explicit MarkupLayout(const Options& options);

  void Add(StringView text);
  void Finish();  // once, after the last text

  Vector<TextBlock>& GetBlocks() { return blocks_; }
  float GetWidth() const { return width_; }  // of the widest line

 private:
  void Apply(const Tag& tag);
  void Align(StringView letters);
  void AddPictograph(StringView value);
  void AddCharacter(StringView text);
  bool FitsWord(StringView text);
  float MeasureWord(StringView text) const;
  bool Fits(float advance) const;  // into the line
  void StartBlock();
  void EndLine();
  void PlaceLine();

  const Options options_;
  Vector<TextBlock> blocks_;
  float width_ = 0;

  TextBlock style_;  // what the next block looks like
  float em_;         // of its font
  bool newBlock_ = true;
  int horizontal_, vertical_;

  int lineStart_ = 0;  // the line's first block
  int lineTop_ = 0;
  int lineHeight_;
  float penX_ = 0;
  float lineWidth_ = 0;  // without blanks at its end
  bool wrapsWords_;
  bool atWordStart_ = true;
};

}  // namespace brothwick
