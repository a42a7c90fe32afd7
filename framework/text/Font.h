#pragma once

#include <memory>

#include "framework/text/TextFormat.h"
#include "runtime/compat/Text.h"

namespace brothwick::host {
class Typeface;
}

namespace brothwick {

class Graphics;

// A size and a style of the language's typeface, in units of the layout. Measures texts as they
// will be drawn: translated, and a little smaller than Japanese where the localise setting says so.
class Font {
 public:
  enum Size : int { SIZE_SMALL, SIZE_MEDIUM, SIZE_LARGE };  // 12, 24 and 30 units
  enum Style : int { STYLE_PLAIN, STYLE_BOLD, STYLE_ITALIC };

  // Whether the sizes 0 to 2 mean small, medium and large, or as many units.
  enum class Presets { Use, Ignore };

  Font();

  void SetSize(int size, Presets presets = Presets::Use);
  int GetSize() const { return size_; }  // as it was set
  void SetStyle(Style style) { style_ = style; }
  Style GetStyle() const { return style_; }

  // Units that a line takes, and half of it, the width of a half-width character.
  int GetHeight() const { return usedSize_; }
  float GetWidth() const { return usedSize_ * 0.5f; }

  // The width of a text in this font; of its longest line where it is laid out with mark-up.
  int StringWidth(StringView text) { return StringWidth({}, text); }
  int StringWidth(const TextFormat& format, StringView text);
  float StringWidthF(StringView text) { return StringWidthF({}, text); }
  float StringWidthF(const TextFormat& format, StringView text);

  void Draw(Graphics& g, StringView text, float x, float y) const;

  // The typeface of the language in force.
  static std::shared_ptr<host::Typeface> GetTypeface();

  // A language pack may shrink all texts, in percent, and move them down.
  static void SetScale(int percent);
  static void SetOffset(float offset);
  float GetOffset() const;
  void UpdateFontScale();

  // Translated texts are drawn at 83 percent, unless the newest setting on the stack says no or the
  // setting is locked because somebody has already shrunk the text.
  bool IsNeedLocalizeScale() const;
  int GetLocalizeScale() const;
  static void PushLocalizeSetting(bool scale);
  static void PopLocalizeSetting();
  static void ClearLocalizeSettings();
  static void LockLocalizeSetting();
  static void UnlockLocalizeSetting();

  friend bool operator==(const Font& a, const Font& b) {
    return a.size_ == b.size_ && a.style_ == b.style_;
  }

 private:
  int size_ = SIZE_SMALL;
  Presets presets_ = Presets::Use;
  Style style_ = STYLE_PLAIN;
  int usedSize_ = 0;
  int fontScale_;  // the global scale that usedSize_ was computed with
};

}  // namespace brothwick
