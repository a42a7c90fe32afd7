#include "host/Typeface.h"

#include <ft2build.h>

#include "host/DotFont.h"
#include FT_FREETYPE_H
#include FT_ADVANCES_H
#include FT_GLYPH_H
#include FT_OUTLINE_H
#include FT_STROKER_H
#include FT_TRUETYPE_TABLES_H

#include <algorithm>
#include <cmath>
#include <cstdlib>
#include <filesystem>
#include <iostream>
#include <list>
#include <mutex>
#include <stdexcept>
#include <string>
#include <unordered_map>
#include <utility>
#include <vector>

namespace brothwick::host {
namespace {

void Check(FT_Error error, const std::string& what) {
  if (error) throw std::runtime_error(what + ": FreeType error " + std::to_string(error));
}

// FreeType wants one thread at a time for a library and all its fonts.
struct FreeType {
  FreeType() { Check(FT_Init_FreeType(&library), "Start FreeType"); }
  ~FreeType() { FT_Done_FreeType(library); }

  FT_Library library;
  std::mutex lock;
};

// One font file.
class Font {
 public:
  Font(std::shared_ptr<FreeType> freeType, const std::string& file)
      : freeType_(std::move(freeType)) {
    const std::lock_guard guard(freeType_->lock);
    Check(FT_New_Face(freeType_->library, file.c_str(), 0, &face_), "Open font " + file);
    const auto* os2 = static_cast<TT_OS2*>(FT_Get_Sfnt_Table(face_, FT_SFNT_OS2));
    ascender_ = Em(os2 ? os2->sTypoAscender : face_->ascender);
    ReadAdvances();
  }
  ~Font() {
    const std::lock_guard guard(freeType_->lock);
    FT_Done_Face(face_);
  }

  bool Has(char32_t character) const { return advances_.contains(character); }

  float GetAdvance(char32_t character) const {
    const auto found = advances_.find(character);
    return found == advances_.end() ? missingAdvance_ : found->second;
  }

  // From the top of the em box down to the baseline, as a fraction of the size.
  float GetAscender() const { return ascender_; }

  // The glyph's top is measured from the baseline.
  Glyph Draw(char32_t character, GlyphStyle style) const {
    const std::lock_guard guard(freeType_->lock);
    FT_Set_Pixel_Sizes(face_, 0, static_cast<FT_UInt>(std::max(style.pixels, 1)));
    if (FT_Load_Char(face_, character, FT_LOAD_NO_HINTING | FT_LOAD_NO_BITMAP)) return {};
    Embolden(face_->glyph->outline, style);
    if (style.italic) Slant(face_->glyph->outline);

    FT_Glyph shape = nullptr;
    if (FT_Get_Glyph(face_->glyph, &shape)) return {};
    if (style.outline > 0) Grow(shape, style.outline);
    Glyph glyph{};
    if (!FT_Glyph_To_Bitmap(&shape, FT_RENDER_MODE_NORMAL, nullptr, true)) {
      glyph = Read(*reinterpret_cast<FT_BitmapGlyph>(shape));
    }
    FT_Done_Glyph(shape);
    return glyph;
  }

 private:
  float Em(FT_Pos units) const {
    return static_cast<float>(units) / static_cast<float>(face_->units_per_EM);
  }

  float ReadAdvance(FT_UInt glyph) const {
    FT_Fixed units = 0;
    FT_Get_Advance(face_, glyph, FT_LOAD_NO_SCALE, &units);
    return Em(units);
  }

  void ReadAdvances() {
    missingAdvance_ = ReadAdvance(0);
    FT_UInt glyph = 0;
    FT_ULong character = FT_Get_First_Char(face_, &glyph);
    for (; glyph; character = FT_Get_Next_Char(face_, character, &glyph)) {
      advances_[static_cast<char32_t>(character)] = ReadAdvance(glyph);
    }
  }

  // Grows to both sides, so that the glyph keeps its place and its advance.
  static void Embolden(FT_Outline& outline, const GlyphStyle& style) {
    // The installed fonts are light beside our pictures, so plain letters grow a little, too.
    const FT_Pos strength = style.pixels * 64 / (style.weight == Weight::Bold ? 20 : 60);
    FT_Outline_Embolden(&outline, strength);
    FT_Outline_Translate(&outline, -strength / 2, -strength / 2);
  }

  void Grow(FT_Glyph& shape, int pixels) const {
    FT_Stroker brush = nullptr;
    if (FT_Stroker_New(freeType_->library, &brush)) return;
    FT_Stroker_Set(brush, pixels * 64, FT_STROKER_LINECAP_ROUND, FT_STROKER_LINEJOIN_ROUND, 0);
    FT_Glyph_StrokeBorder(&shape, brush, false, true);
    FT_Stroker_Done(brush);
  }

  static Glyph Read(const FT_BitmapGlyphRec& image) {
    const FT_Bitmap& bitmap = image.bitmap;
    Glyph glyph{.width = static_cast<int>(bitmap.width),
                .height = static_cast<int>(bitmap.rows),
                .left = image.left,
                .top = -image.top,
                .coverage = {}};
    for (int row = 0; row < glyph.height; row++) {
      const uint8_t* pixels = bitmap.buffer + row * bitmap.pitch;
      glyph.coverage.insert(glyph.coverage.end(), pixels, pixels + glyph.width);
    }
    return glyph;
  }

  static void Slant(FT_Outline& outline) {
    const FT_Matrix slant{0x10000, 0x3333, 0, 0x10000};
    FT_Outline_Transform(&outline, &slant);
  }

  std::shared_ptr<FreeType> freeType_;
  FT_Face face_ = nullptr;
  float ascender_ = 0;
  float missingAdvance_ = 0;
  std::unordered_map<char32_t, float> advances_;
};

// What a character looks like; 0 is nothing. Fonts show a box for those that only say something
// about the text around them.
char32_t GetLook(char32_t character) {
  if (character == U'\n' || character == U'\t') return U' ';
  if (character == U'’') return U'\'';   // Japanese fonts draw it as wide as a kanji
  if (character == U'～') return U'〜';  // the one that lies in the middle of the line
  constexpr std::pair<char32_t, char32_t> kHidden[] = {
      {0x00, 0x1F},     {0x7F, 0x9F},     {0xAD, 0xAD},     {0x200B, 0x200F},
      {0x2028, 0x202E}, {0x2060, 0x206F}, {0xFE00, 0xFE0F}, {0xFEFF, 0xFEFF},
  };
  const bool isHidden = std::ranges::any_of(kHidden, [character](const auto& range) {
    return range.first <= character && character <= range.second;
  });
  return isHidden ? 0 : character;
}

// Letters in dots; those that are missing come from the first other font that has them.
class SystemTypeface : public Typeface {
 public:
  SystemTypeface(std::shared_ptr<FreeType> freeType, DotFont dots, std::vector<std::string> files)
      : dots_(std::move(dots)),
        freeType_(std::move(freeType)),
        files_(std::move(files)),
        first_(freeType_, files_[0]) {}

  bool Has(char32_t character) const override {
    return dots_.Find(character, Weight::Plain) || Find(character).Has(character);
  }

  float GetAdvance(char32_t character, Weight weight) const override {
    // A text is as wide in one run as in several, wherever a space begins or ends one.
    const char32_t look = character == U' ' ? U'.' : GetLook(character);
    if (!look) return 0;
    const DotLetter* letter = dots_.Find(look, weight);
    return letter ? DotFont::GetAdvance(*letter) : Find(look).GetAdvance(look);
  }

  Glyph Draw(char32_t character, GlyphStyle style) override {
    const char32_t look = GetLook(character);
    if (!look) return {};
    if (const DotLetter* letter = dots_.Find(look, style.weight)) {
      return DotFont::Draw(*letter, style);
    }
    Glyph glyph = Find(look).Draw(look, style);
    // All letters stand on one baseline, whatever font they are from.
    glyph.top +=
        static_cast<int>(std::lround(first_.GetAscender() * static_cast<float>(style.pixels)));
    return glyph;
  }

 private:
  const Font& Find(char32_t character) const {
    if (first_.Has(character)) return first_;
    std::call_once(hasOthers_, [this] { OpenOthers(); });
    const auto font = std::ranges::find_if(
        others_, [character](const Font& other) { return other.Has(character); });
    return font == others_.end() ? first_ : *font;
  }

  void OpenOthers() const {
    for (size_t i = 1; i < files_.size(); i++) {
      try {
        others_.emplace_back(freeType_, files_[i]);
      } catch (const std::exception& error) {
        std::cerr << error.what() << '\n';
      }
    }
  }

  const DotFont dots_;
  const std::shared_ptr<FreeType> freeType_;
  const std::vector<std::string> files_;
  const Font first_;
  mutable std::once_flag hasOthers_;
  mutable std::list<Font> others_;  // opened when the first letter is missing
};

// Every font file of the system, by its name without folders.
FontFiles FindFontFiles() {
  namespace fs = std::filesystem;
  std::vector<fs::path> folders{"/usr/share/fonts", "/usr/local/share/fonts"};
  if (const char* home = std::getenv("HOME")) {
    folders.push_back(fs::path(home) / ".local/share/fonts");
    folders.push_back(fs::path(home) / ".fonts");
  }
  FontFiles files;
  for (const fs::path& folder : folders) {
    std::error_code unreadable;
    for (const auto& entry : fs::recursive_directory_iterator(
             folder, fs::directory_options::skip_permission_denied, unreadable)) {
      files.emplace(entry.path().filename(), entry.path());
    }
  }
  return files;
}

// The installed ones of those that suit the game, the best first.
std::vector<std::string> FindFonts(std::string_view typeface, const FontFiles& files) {
  // The Japanese texts are laid out for Latin letters of half a character's width.
  std::vector<std::string> wanted{"ipaexg.ttf", "ipag.ttf", "ipagp.ttf", "NotoSansCJK-Regular.ttc",
                                  "DejaVuSans.ttf"};
  if (typeface == "default-ja") std::swap(wanted[0], wanted[1]);
  std::vector<std::string> fonts;
  for (const std::string& name : wanted) {
    const auto found = files.find(name);
    if (found == files.end()) continue;
    if (fonts.empty() && name != wanted[0]) {
      std::cerr << "The font " << wanted[0] << " is not installed, so " << name
                << " takes its place. Texts look best with the packages fonts-ipafont-gothic and "
                   "fonts-ipaexfont-gothic.\n";
    }
    fonts.push_back(found->second);
  }
  if (!fonts.empty()) return fonts;
  throw std::runtime_error(
      "No font for the game's texts is installed. Please install the packages "
      "fonts-ipafont-gothic and fonts-ipaexfont-gothic.");
}

class SystemTypefaces : public TypefaceLibrary {
 public:
  std::shared_ptr<Typeface> Load(std::string_view name) override {
    auto& typeface = loaded_[std::string(name)];
    if (!typeface) {
      const FontFiles files = FindFontFiles();
      typeface =
          std::make_shared<SystemTypeface>(freeType_, DotFont(name, files), FindFonts(name, files));
    }
    return typeface;
  }

 private:
  std::shared_ptr<FreeType> freeType_ = std::make_shared<FreeType>();
  std::map<std::string, std::shared_ptr<Typeface>> loaded_;
};

}  // namespace

std::unique_ptr<TypefaceLibrary> OpenSystemTypefaces() {
  return std::make_unique<SystemTypefaces>();
}

}  // namespace brothwick::host
