#include "framework/text/MarkupLayout.h"

#include <algorithm>
#include <utility>

#include "framework/render/Graphics.h"
#include "framework/text/Markup.h"
#include "framework/text/Pictograph.h"
#include "runtime/compat/Numbers.h"
#include "runtime/util/StringUtil.h"

namespace brothwick {
namespace {

// Positions are sums of widths: a line that just fits may seem to be a hair too long.
constexpr float kTolerance = 0.01f;

constexpr int kLargestLetter = 60;  // a quarter of the game's width

constexpr int kHorizontal =
    Graphics::ANCHOR_LEFT | Graphics::ANCHOR_CENTER | Graphics::ANCHOR_RIGHT;
constexpr int kVertical = Graphics::ANCHOR_TOP | Graphics::ANCHOR_MIDDLE | Graphics::ANCHOR_BOTTOM;

// How far a text of that size is moved to sit at the anchor of its box, or about a point.
float GetShift(int anchor, int middle, int end, float size, float box) {
  if (anchor == middle) return (std::max(box, 0.0f) - size) * 0.5f;
  if (anchor == end) return std::max(box, 0.0f) - size;
  return 0;
}

}  // namespace

MarkupLayout::MarkupLayout(const Options& options)
    : options_(options),
      em_(options.font.GetEm()),
      horizontal_(options.anchor & kHorizontal),
      vertical_(options.anchor & kVertical),
      lineHeight_(options.font.GetHeight()),
      wrapsWords_(options.wrapsWords) {
  style_.font = options.font;
  style_.color = options.color;
}

void MarkupLayout::Add(StringView text) {
  // A "<" that is closed only after this many characters is neither a tag nor shown.
  constexpr size_t kLongestTag = 32;
  while (!text.empty()) {
    if (const auto tag = TakeTag(text)) {
      Apply(*tag);
      continue;
    }
    const size_t end = text.starts_with(u'<') ? text.find(u'>') : StringView::npos;
    if (end == StringView::npos || end <= kLongestTag) AddCharacter(text);
    TakeCodePoint(text);
  }
}

void MarkupLayout::Apply(const Tag& tag) {
  const int number = JInteger::TryParseInt(tag.value.value_or(u"")).value_or(0);
  newBlock_ = true;
  switch (tag.kind) {
    case Tag::Color: style_.color = tag.value ? ParseColor(*tag.value) : options_.color; break;
    case Tag::Outline:
      style_.outline = tag.value ? std::optional(ParseColor(*tag.value)) : std::nullopt;
      break;
    case Tag::Size:
      style_.font.SetSize(tag.value ? std::clamp(number, 0, kLargestLetter)
                                    : options_.font.GetSize());
      lineHeight_ = std::max(lineHeight_, style_.font.GetHeight());
      em_ = style_.font.GetEm();
      break;
    case Tag::Style:
      style_.font.SetStyle(tag.value ? static_cast<Font::Style>(std::clamp(number, 0, 2))
                                     : options_.font.GetStyle());
      break;
    case Tag::Blink: style_.blink = std::max(number, 0); break;
    case Tag::Position: Align(*tag.value); break;
    case Tag::Pictograph: AddPictograph(*tag.value); break;
  }
}

void MarkupLayout::Align(StringView letters) {
  const auto choose = [letters](int& anchor, std::initializer_list<std::pair<char16_t, int>> all) {
    for (const auto& [letter, value] : all) {
      if (letters.find(letter) == StringView::npos) continue;
      anchor = value;
      return;
    }
  };
  choose(horizontal_, {{u'r', Graphics::ANCHOR_RIGHT},
                       {u'c', Graphics::ANCHOR_CENTER},
                       {u'l', Graphics::ANCHOR_LEFT}});
  choose(vertical_, {{u'b', Graphics::ANCHOR_BOTTOM},
                     {u'm', Graphics::ANCHOR_MIDDLE},
                     {u't', Graphics::ANCHOR_TOP}});
  lineTop_ = 0;
}

void MarkupLayout::AddPictograph(StringView value) {
  const Vector<String> values = StringUtil::Split(value, u",");
  const auto pictograph = Pictograph::Find(values);
  const int height = style_.font.GetHeight();
  const float width = pictograph ? static_cast<float>(pictograph->GetWidth(height)) : 0;
  if (!Fits(width)) EndLine();

  StartBlock();
  TextBlock& block = blocks_.LastElement();
  block.outline.reset();
  block.pictograph = values;
  block.width = width;
  penX_ += width;
  lineWidth_ = penX_;
  newBlock_ = true;
}

// Adds the first character of the text.
void MarkupLayout::AddCharacter(StringView text) {
  StringView rest = text;
  const char32_t character = TakeCodePoint(rest);
  if (character == U'\r') return;
  if (character == U'\n') return EndLine();
  float advance = style_.font.GetAdvance(character) * em_;
  const bool isBlank = options_.wrapsWords && character == U' ';
  if (isBlank) {
    atWordStart_ = true;
    // One that doesn't fit isn't shown, but keeps the next word out of the line.
    if (!Fits(advance)) {
      penX_ += advance;
      return;
    }
  } else if (!FitsWord(text) || !Fits(advance)) {
    if (options_.hangsMarks && (character == U'、' || character == U'。')) {
      advance = 0;
    } else {
      EndLine();
    }
  }
  if (newBlock_) StartBlock();
  TextBlock& block = blocks_.LastElement();
  block.text += text.substr(0, text.size() - rest.size());
  block.width += advance;
  penX_ += advance;
  if (!isBlank) lineWidth_ = penX_;
}

// Whether the line has room for all of a word that begins here.
bool MarkupLayout::FitsWord(StringView text) {
  if (!std::exchange(atWordStart_, false) || !wrapsWords_) return true;
  const float word = MeasureWord(text);
  // A first word that is wider than the box lets the whole text break anywhere.
  if (blocks_.IsEmpty() && word > options_.width + kTolerance) wrapsWords_ = false;
  return Fits(word);
}

// Up to the next blank or line end.
float MarkupLayout::MeasureWord(StringView text) const {
  float ems = 0;
  while (!text.empty() && text[0] != u' ' && text[0] != u'\n') {
    if (!TakeTag(text)) ems += style_.font.GetAdvance(TakeCodePoint(text));
  }
  return ems * em_;
}

bool MarkupLayout::Fits(float advance) const {
  // An empty line gains nothing by ending.
  return !options_.wraps || penX_ == 0 || penX_ + advance <= options_.width + kTolerance;
}

void MarkupLayout::StartBlock() {
  blocks_.AddElement(style_);
  blocks_.LastElement().x = penX_;
  newBlock_ = false;
}

void MarkupLayout::EndLine() {
  PlaceLine();
  lineTop_ += options_.lineSpace + lineHeight_;
  lineHeight_ = style_.font.GetHeight();
  lineStart_ = blocks_.Size();
  penX_ = lineWidth_ = 0;
  newBlock_ = true;
}

void MarkupLayout::PlaceLine() {
  const float shift = GetShift(horizontal_, Graphics::ANCHOR_CENTER, Graphics::ANCHOR_RIGHT,
                               lineWidth_, options_.width);
  for (int i = lineStart_; i < blocks_.Size(); i++) {
    TextBlock& block = blocks_[i];
    block.x += shift;
    block.y = static_cast<float>(lineTop_ + (lineHeight_ - block.font.GetHeight()) / 2);
  }
  width_ = std::max(width_, lineWidth_);
}

void MarkupLayout::Finish() {
  if (lineStart_ < blocks_.Size()) {
    PlaceLine();
    lineTop_ += lineHeight_;
  }
  float shift = GetShift(vertical_, Graphics::ANCHOR_MIDDLE, Graphics::ANCHOR_BOTTOM,
                         static_cast<float>(lineTop_), options_.height);
  // A text that is taller than its box starts at the top.
  if (options_.height >= 0) shift = std::max(shift, 0.0f);
  for (TextBlock& block : blocks_) block.y += shift;
}

}  // namespace brothwick
