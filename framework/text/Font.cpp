/*
 * Works out how large a text is drawn and how wide it becomes. A font keeps the size it was given
 * beside the size in use, which SetSize derives from the global scale. Measuring translates the
 * text, adapts the font to the language through Localize, and adds up advances in ems that are
 * rounded to whole window pixels. TextPlace applies the same adaptation to a text's position.
 */
#include "framework/text/Font.h"

#include <algorithm>
#include <atomic>
#include <cmath>
#include <utility>

#include "framework/app/IApplication.h"
#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "framework/text/TextLayout.h"
#include "host/Host.h"
#include "host/Typeface.h"
#include "runtime/config/Config.h"

namespace brothwick {
namespace {

std::atomic<int> fontScale = 100;
std::atomic<float> fontOffset = 0;

// What the innermost LocalizeSetting of this thread says.
thread_local std::optional<bool> localize;

}  // namespace

void Font::SetSize(int size, Presets presets) {
  constexpr int kHeights[] = {12, 24, 30};
  const bool isPreset = presets == Presets::Use && size >= SIZE_SMALL && size <= SIZE_LARGE;
  size_ = size;
  // The global scale is read once, so the stored scale and the size agree even if another thread
  // changes it. Medium at 90 percent gives 24 * 90 / 100, cut to 21.
  fontScale_ = fontScale;
  usedSize_ = (isPreset ? kHeights[size] : size) * fontScale_ / 100;
}

Font Font::Resize(int height) const {
  Font font = *this;
  font.size_ = font.usedSize_ = height;
  // The outline keeps its proportion: 2 units at a height of 12 become 4 at 24. The lower bound of
  // 1 avoids a division by zero.
  font.outline_ *= static_cast<float>(height) / static_cast<float>(std::max(usedSize_, 1));
  return font;
}

Font Font::Bold() const {
  Font font = *this;
  font.SetStyle(STYLE_BOLD);
  return font;
}

Font Font::ForLabel() const { return Language::Japanese() ? *this : Bold(); }

void Font::UpdateFontScale() {
  if (fontScale_ != fontScale) SetSize(size_);
}

void Font::SetScale(int percent) { fontScale = percent; }
int Font::GetScale() { return fontScale; }
void Font::SetOffset(float units) { fontOffset = units; }

float Font::GetOffset() const {
  // Recovers the height before scaling, to centre the smaller line in it: 12 units at 50 percent
  // come from 24, so the line moves down by 6, plus half the global offset.
  const int unscaled = usedSize_ * 100 / fontScale_;
  return fontOffset * static_cast<float>(fontScale_) / 100 +
         static_cast<float>((unscaled - usedSize_) / 2);
}

host::Typeface& Font::GetTypeface() {
  static const auto load = [](const char* name) {
    return host::Host::Get().GetTypefaces().Load(name);
  };
  // The language is asked on each call, so a change of language takes effect at once, while each
  // typeface is loaded only when first needed.
  if (Language::Japanese()) {
    static const auto japanese = load("default-ja");
    return *japanese;
  }
  static const auto other = load("default");
  return *other;
}

float Font::GetScaleRatio() {
  const auto app = IApplication::GetCurrentApp();
  return app ? app->GetScaleRatio() : 100;
}

float Font::GetEm() const {
  const float ratio = GetScaleRatio();
  // At 150 pixels per 100 units, 9 units make 13.5 pixels, cut to 13, which is about 8.67 units.
  // The small addition stops a whole number from falling to the one below through rounding errors.
  return std::trunc(ratio * static_cast<float>(usedSize_) / 100 + 0.001f) * 100 / ratio;
}

host::Weight Font::GetWeight() const {
  return style_ == STYLE_BOLD ? host::Weight::Bold : host::Weight::Plain;
}

float Font::GetAdvance(char32_t character) const {
  return GetTypeface().GetAdvance(character, GetWeight());
}

int Font::StringWidth(const TextFormat& format, StringView text) const {
  return static_cast<int>(StringWidthF(format, text) + 0.01f);
}

float Font::StringWidthF(const TextFormat& format, StringView text) const {
  const Ref<const String> translation = Language::FindTranslation(text);
  // The mark-up is looked for in the translation, not in the source. This branch passes the font
  // on as it is, without localising it here.
  if (Graphics::IsAutoTextLayout() && translation->find(u'<') != String::npos) {
    return TextLayout::StringWidthF(format, *this, *translation);
  }
  return Localize(format).MeasureLine(*translation);
}

float Font::MeasureLine(StringView text) const {
  float ems = 0;
  while (!text.empty()) ems += GetAdvance(TakeCodePoint(text));
  return ems * GetEm();
}

host::GlyphStyle Font::GetGlyphStyle(int pixels) const {
  const float outline = outline_ * static_cast<float>(pixels) / static_cast<float>(usedSize_);
  // Rounds to the nearest pixel, with halves going down: an outline of 1 unit at 12 units, drawn
  // at 18 pixels, is 1.5 and becomes 1.
  return {.pixels = pixels,
          .weight = GetWeight(),
          .italic = style_ == STYLE_ITALIC,
          .outline = static_cast<int>(std::ceil(outline - 0.5f))};
}

Font Font::Localize(const TextFormat& format) const {
  Font font = *this;
  if (Language::Japanese()) return font;
  // A size from the format comes first and replaces the general shrinking instead of adding to it.
  if (format.GetFont()) {
    font.SetSize(*format.GetFont());
  } else if (IsNeedLocalizeScale()) {
    font.SetSize(GetLocalizeScale());
  }
  return font;
}

bool Font::IsNeedLocalizeScale() const {
  // Sizes above 5 shrink to 5 or more, so SetSize never takes the result for one of the presets 0
  // to 2.
  return localize.value_or(Config::LOCALIZE_FONT_SCALE) && usedSize_ > 5 && !Language::Japanese();
}

int Font::GetLocalizeScale() const {
  // 12 units give 9.96, and the addition of 0.1 lifts that to 10 instead of letting it be cut to
  // 9.
  return static_cast<int>(static_cast<float>(usedSize_) * 0.83f + 0.1f);
}

// Settings nest: each remembers the one before and puts it back, so they must end in reverse
// order, on the thread that made them.
Font::LocalizeSetting::LocalizeSetting(bool scale) : before_(std::exchange(localize, scale)) {}
Font::LocalizeSetting::~LocalizeSetting() { localize = before_; }

TextPlace::TextPlace(const Font& original, const TextFormat& format, float left, float top, int at)
    : font(original.Localize(format)), x(left), y(top), anchor(at == 0 ? Graphics::kTopLeft : at) {
  if (Language::Japanese()) return;
  x = format.GetX(x);
  y = format.GetY(y);
  anchor = format.GetAnchor(anchor);
  // A text that has shrunk stays in the middle of its line.
  const bool isTop = !(anchor & (Graphics::ANCHOR_MIDDLE | Graphics::ANCHOR_BOTTOM));
  if (isTop && !format.GetFont()) {
    // A font that went from 12 units to 10 moves down by 1.
    y += static_cast<float>(original.GetHeight() - font.GetHeight()) * 0.5f;
  }
}

}  // namespace brothwick
