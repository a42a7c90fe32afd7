#pragma once

#include <optional>

#include "framework/text/TextFormat.h"
#include "runtime/compat/Text.h"

namespace brothwick::host {
class Typeface;
struct GlyphStyle;
enum class Weight;
}  // namespace brothwick::host

namespace brothwick {

// A size and a style of the language's typeface, in units of the layout. Measures texts as they
// will be drawn: translated, and a little smaller than Japanese where the localise setting says so.
class Font {
 public:
  enum Size : int { SIZE_SMALL, SIZE_MEDIUM, SIZE_LARGE };  // 12, 24 and 30 units
  enum Style : int { STYLE_PLAIN, STYLE_BOLD, STYLE_ITALIC };

  // Whether the sizes 0 to 2 mean small, medium and large, or as many units.
  enum class Presets { Use, Ignore };

  Font() { SetSize(SIZE_SMALL); }

  void SetSize(int size, Presets presets = Presets::Use);
  int GetSize() const { return size_; }  // as it was set
  void SetStyle(Style style) { style_ = style; }
  Style GetStyle() const { return style_; }
  void SetOutline(float units) { outline_ = units; }  // that letters grow on every side
  Font Resize(int height) const;                      // with everything about it
  Font Bold() const;
  Font ForLabel() const;  // with an outline: bold, save in Japanese, whose letters would clot

  // Units that a line takes, and half of it, the width of a half-width character.
  int GetHeight() const { return usedSize_; }
  float GetWidth() const { return static_cast<float>(usedSize_) * 0.5f; }

  // The width of a text in this font; of its widest line where it is laid out with mark-up.
  int StringWidth(StringView text) const { return StringWidth({}, text); }
  int StringWidth(const TextFormat& format, StringView text) const;
  float StringWidthF(StringView text) const { return StringWidthF({}, text); }
  float StringWidthF(const TextFormat& format, StringView text) const;

  // The same for a text just as it is: translated, shrunk and without mark-up.
  float MeasureLine(StringView text) const;

  // The size of one em in units, as it is drawn: in whole pixels of the window. A character's
  // advance is a fraction of it.
  float GetEm() const;
  float GetAdvance(char32_t character) const;
  static float GetScaleRatio();  // pixels of the window in 100 units

  // The typeface of the language in force, and this font's style in it.
  static host::Typeface& GetTypeface();
  host::GlyphStyle GetGlyphStyle(int pixels) const;

  // A language pack may shrink all texts, in percent, and move them down. Fonts notice a new scale
  // in UpdateFontScale.
  static void SetScale(int percent);
  static int GetScale();
  static void SetOffset(float units);
  float GetOffset() const;  // of a line in a place made for unscaled texts
  void UpdateFontScale();

  // This font as a text needs it in the language in force: in the format's size, else at 83 percent
  // if the newest localise setting asks for that.
  Font Localize(const TextFormat& format) const;
  bool IsNeedLocalizeScale() const;
  int GetLocalizeScale() const;

  // Says whether translated texts shrink, for as long as it lives.
  class LocalizeSetting {
   public:
    explicit LocalizeSetting(bool scale);
    ~LocalizeSetting();
    LocalizeSetting(const LocalizeSetting&) = delete;
    LocalizeSetting& operator=(const LocalizeSetting&) = delete;

   private:
    std::optional<bool> before_;
  };

  friend bool operator==(const Font&, const Font&) = default;

 private:
  host::Weight GetWeight() const;

  int size_ = SIZE_SMALL;
  Style style_ = STYLE_PLAIN;
  float outline_ = 0;
  int usedSize_ = 0;
  int fontScale_ = 100;  // the global scale that usedSize_ was computed with
};

// How the language in force draws a text that was placed for Japanese.
struct TextPlace {
  TextPlace(const Font& font, const TextFormat& format, float x, float y, int anchor);

  Font font;
  float x, y;
  int anchor;
};

}  // namespace brothwick
