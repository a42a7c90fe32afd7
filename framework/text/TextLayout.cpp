/*
 * Translates a marked-up text, has MarkupLayout break it into blocks, shrinks the font until they
 * fit the box, and draws as many characters as have been typed. SetText runs this path, so the
 * settings have to be made before it. Frame turns the time passed into pos_, and Draw uses that up
 * block by block; after SetText nothing shows until Frame or Flush is called. Draw also repeats
 * the layout when the scale ratio has changed.
 */
#include "framework/text/TextLayout.h"

#include <algorithm>

#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "framework/text/Pictograph.h"
#include "host/Clock.h"
#include "host/Host.h"
#include "runtime/util/StringUtil.h"

namespace brothwick {
namespace {

// Typing is counted in steps of this many milliseconds.
constexpr int kStep = 50;

int64_t GetTime() { return host::Host::Get().GetClock().Elapsed(); }

// The pieces between the tags, each translated by itself.
String TranslatePieces(StringView text) {
  String result;
  for (;;) {
    const size_t tag = std::min(text.find(u'<'), text.size());
    // Tags are copied as they are and only the text around them is looked up, so "攻撃<br>防御" takes
    // two lookups.
    if (tag > 0) result += *Language::FindTranslation(text.substr(0, tag));
    text.remove_prefix(tag);
    const size_t end = text.find(u'>');
    // Reached after the last tag, when nothing is left, or at a "<" that is never closed, whose
    // rest is kept untranslated.
    if (end == StringView::npos) return result += text;
    result += text.substr(0, end + 1);
    text.remove_prefix(end + 1);
  }
}

// A translation equal to the text is taken as not found. Line break tags become newlines here
// because TakeTag doesn't know them, while MarkupLayout ends a line at a newline.
String Translate(StringView text) {
  const Ref<const String> translation = Language::FindTranslation(text);
  // A text that is in no table may have been put together from texts that are.
  return StringUtil::Replace(*translation == text ? TranslatePieces(text) : *translation, u"<br>",
                             u"\n");
}

}  // namespace

TextLayout::TextLayout() : TextLayout(Language::Japanese() ? Shrink::Never : Shrink::ToFit) {}

TextLayout::TextLayout(Shrink shrink)
    : color_(Graphics::BLACK),
      anchor_(Graphics::kTopLeft),
      lineSpace_(Graphics::GetLineSpace()),
      shrink_(shrink) {}

void TextLayout::SetSize(float width, float height) {
  width_ = width;
  height_ = height;
}

void TextLayout::SetFont(const Font& font) {
  font_ = font;
  // The new size has not been converted to units yet; the next SetText does that.
  adjustFontSize_ = false;
}

void TextLayout::SetFontSize(int size) {
  font_.SetSize(size);
  adjustFontSize_ = false;
}

void TextLayout::SetText(StringView text) {
  // Kept untranslated: every layout translates it anew, and GetText returns what was given.
  text_ = text;
  frames_ = 0;
  Reset();
  if (!adjustFontSize_ && multiLine_) {
    // A text in lines of its own keeps its size whatever the global scale.
    const int scale = Font::GetScale();
    // Whole-number steps from left to right: height 24 at scale 200 gives 12, then 6. The flag set
    // below keeps the next SetText from dividing the same font again.
    font_.SetSize(font_.GetHeight() * 100 / scale * 100 / scale, Font::Presets::Ignore);
    adjustFontSize_ = true;
  }
  LayOut();
  length_ = 0;
  // Has to follow the layout, since it counts the translated blocks: UTF-16 units for text, one
  // for a pictograph.
  for (const TextBlock& block : blocks_) length_ += block.GetLength();
}

void TextLayout::LayOut() {
  scaleRatio_ = Font::GetScaleRatio();
  MakeTextBlocks();
  if (shrink_ == Shrink::ToFit && height_ > 0) ShrinkToFit();
}

// The blocks keep the smaller font; the layout's own stays as it is for the next text.
void TextLayout::ShrinkToFit() {
  // Text in several lines wraps at the width, so only its height can be too large; a single line
  // is judged by its width. The spare unit of height allows for GetHeight rounding up.
  const auto isTooLarge = [this] {
    if (multiLine_) return height_ + 1 < static_cast<float>(GetHeight());
    return width_ > 0 && width_ + 0.01f < textWidth_;
  };
  const Font font = font_;
  // Goes down one size at a time with a full layout for each, since a smaller font also breaks
  // lines elsewhere. From 12 at scale 100 it tries 11, 10 and so on, down to 1 at the least. A
  // text that fits at once keeps its blocks.
  for (int size = font_.GetHeight() * 100 / Font::GetScale() - 1; isTooLarge() && size > 0;
       size--) {
    font_.SetSize(size, Font::Presets::Ignore);
    MakeTextBlocks();
  }
  font_ = font;
  // The box takes the text's height if that is still larger, and keeps it for later texts until
  // SetSize is called.
  if (multiLine_) height_ = std::max(height_, static_cast<float>(GetHeight()));
}

void TextLayout::MakeTextBlocks() {
  const bool wraps = multiLine_ && width_ >= 0;
  MarkupLayout layout({
      .font = localizeFontEnable_ ? font_.Localize({}) : font_,
      .color = color_,
      .anchor = anchor_,
      .lineSpace = lineSpace_,
      .width = width_,
      .height = height_,
      .wraps = wraps,
      .wrapsWords = wraps && !Language::IsJapaneseStyleTextLayout(),
      .hangsMarks = hangingMarks_,
  });
  layout.Add(Translate(text_));
  layout.Finish();
  blocks_ = std::move(layout.GetBlocks());
  textWidth_ = layout.GetWidth();
  // Draw clips only when this is set. The 0.01 matches the tolerance with which MarkupLayout fills
  // a line.
  overArea_ = HasBox() && std::ranges::any_of(blocks_, [this](const TextBlock& block) {
                return block.x + block.width > width_ + 0.01f ||
                       block.y + static_cast<float>(block.font.GetHeight()) > height_;
              });
}

int TextLayout::GetHeight() const {
  float height = 0;
  for (const TextBlock& block : blocks_) {
    // Pictographs have no text of their own and don't count towards the height.
    if (block.text.empty()) continue;
    height = std::max(height, block.y + static_cast<float>(block.font.GetHeight()) + 0.9f);
  }
  return static_cast<int>(height);
}

int TextLayout::GetTextWidth() const { return static_cast<int>(textWidth_ + 0.9f); }

int TextLayout::GetRenderingFontSize() const {
  return blocks_.IsEmpty() ? -1 : blocks_[0].font.GetHeight();
}

int TextLayout::GetLineHeight() const {
  return blocks_.IsEmpty() ? font_.GetHeight() : blocks_[0].font.GetHeight();
}

void TextLayout::SetSpeed(int speed) {
  // At least 1, because Flush divides by it. A speed of 1000 becomes 1500 for translations.
  speed_ = std::max(Language::Japanese() ? speed : speed * 3 / 2, 1);
}

void TextLayout::Frame() {
  // The first call shows the first character already.
  if (!beginTime_) beginTime_ = GetTime() - kStep;
  // Worked out from the clock and not added up per call, so typing keeps its pace at any frame
  // rate.
  pos_ = GetTypedUnits();
  frames_++;
}

void TextLayout::Reset() {
  pos_ = 0;
  // The next Frame starts the clock again.
  beginTime_.reset();
}

void TextLayout::Flush() {
  pos_ = length_ * kUnit;
  // Moves the start back so that the next Frame also finds everything typed. Ten characters at
  // speed 1500 take 10000 * 50 / 1500 = 333 ms, rounded down, which would give only 9990 units;
  // the extra millisecond makes up for that.
  beginTime_ = GetTime() - pos_ * kStep / speed_ - 1;
}

// In thousandths of a character.
int64_t TextLayout::GetTypedUnits() const {
  const int64_t now = GetTime();
  // 100 ms at speed 1500 make 3000 units, or three characters. Before the first Frame, one step
  // counts as passed.
  const int64_t units = (now - beginTime_.value_or(now - kStep)) * speed_ / kStep;
  return std::clamp<int64_t>(units, 0, length_ * kUnit);
}

// Asks the clock instead of pos_, so it can be ahead of what Draw shows until the next Frame.
int TextLayout::GetNextHeight() const {
  int64_t left = GetTypedUnits() / kUnit;
  float height = 0;
  for (const TextBlock& block : blocks_) {
    if (left <= 0) break;
    if (block.text.empty()) continue;
    height = std::max(height, block.y + static_cast<float>(block.font.GetHeight()));
    left -= block.GetLength();
  }
  return static_cast<int>(height);
}

void TextLayout::Draw(Graphics& g, float x, float y, int scrollV) {
  // Another size of the window changes the widths a little.
  if (scaleRatio_ != Font::GetScaleRatio()) LayOut();

  // Has to live until the end of the method: the matrix and the clip rectangle pushed below have
  // no pop of their own here.
  const Graphics::SavedState state(g);
  const int color = g.GetColor();
  // Letters can't be stretched sideways, so the places between them are narrowed instead.
  const RectangleF square = g.GetTransRect(0, 0, 1, 1);
  // If a unit square comes out 2 wide and 1.5 high, x is scaled by 0.75.
  if (g.CheckLocalMatrix() && square.Height() < square.Width()) {
    g.PushMatrix(Matrix::Scale(square.Height() / square.Width(), 1));
  }
  g.BeginLocalCoordination(x, y);
  if (HasBox()) DrawFrames(g, x, y);
  if (overArea_) {
    // Translated letters may reach a little below their line.
    const float below = Language::Japanese() ? 0 : 2;
    g.PushClipRect(x, y, width_, height_ + below);
  }
  // Whole characters only: 3999 units show three.
  int64_t left = pos_ / kUnit;
  for (const TextBlock& block : blocks_) {
    if (left <= 0) break;
    const float top = block.y - static_cast<float>(scrollV);
    const bool isInBox =
        height_ < 0 || (top + static_cast<float>(block.font.GetHeight()) >= 0 && top <= height_);
    if (isInBox) DrawBlock(g, block, x + block.x, y + top, static_cast<size_t>(left));
    // Blocks scrolled out of the box use up their characters too; otherwise scrolling would change
    // how far the visible ones are typed.
    left -= block.GetLength();
  }
  g.EndLocalCoordination();
  g.SetColor(color);
  draws_++;
}

void TextLayout::DrawFrames(Graphics& g, float x, float y) const {
  const auto frame = [&](int color, float gap) {
    g.SetColor(color);
    g.DrawRect2(x - gap, y - gap, width_ + 2 * gap, height_ + 2 * gap);
  };
  if (renderRectVisible_) frame(Graphics::LIME, 2);
  const int wanted = font_.GetHeight(), size = GetRenderingFontSize();
  // With -1 every shrunk text is marked. For a font of 12 shrunk to 9, a check size of 10 marks it
  // and 8 doesn't. The smaller of both sizes is compared, so a check size above the font's own
  // doesn't mark a text that never shrank.
  const int least = textCheckSize_ == -1 ? wanted : textCheckSize_;
  const bool isSmall = size != -1 && size < std::min(least, wanted);
  if (!isSmall) return;
  frame(Graphics::RED, 2);
  frame(Graphics::RED, 3);
}

void TextLayout::DrawBlock(Graphics& g, const TextBlock& block, float x, float y,
                           size_t length) const {
  // With a blink of 10, frames 0 to 9 show the block and 10 to 19 hide it.
  if (block.blink > 0 && frames_ / block.blink % 2 == 1) return;
  if (block.IsPictograph()) {
    // A key that isn't found draws nothing; the layout gave it no width either.
    if (const auto picture = Pictograph::Find(block.pictograph)) {
      picture->Draw(g, x, y, block.font.GetHeight(), draws_);
    }
    return;
  }
  const StringView text = StringView(block.text).substr(0, length);
  g.SetColor(block.color);
  if (block.outline) {
    g.DrawLettersBold(block.font, text, x, y, *block.outline);
  } else {
    g.DrawLetters(block.font, text, x, y);
  }
}

}  // namespace brothwick
