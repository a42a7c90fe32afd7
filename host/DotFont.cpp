#include "host/DotFont.h"

#include <ft2build.h>
#include FT_FREETYPE_H

#include <algorithm>
#include <bit>
#include <cmath>
#include <iconv.h>
#include <iostream>
#include <mutex>
#include <span>
#include <unordered_map>

#include "host/HalfWidthKana.h"

namespace brothwick::host {
namespace {

constexpr int kEm = 12;

// What the numbers of a file's letters mean.
enum class Numbers {
  Unicode,
  Jis,       // row and cell of the Japanese standard
  HalfWidth  // ASCII, and half-width katakana from 0xA1 on
};

enum class Spacing { Even, Proportional };

struct Source {
  const char *plain, *bold;
  Numbers numbers;
  Spacing spacing = Spacing::Even;
  int top = 0;  // of the letters, from that of the em box
};

// Japanese has no bold cuts: strokes of two dots leave no room between them.
constexpr Source kKanji{"mplus_j12r.pcf.gz", "", Numbers::Jis};
constexpr Source kMoreKanji{"f12.pcf.gz", "", Numbers::Unicode};

// The Japanese texts are laid out for Latin letters of half a character's width.
constexpr Source kJapanese[] = {
    kKanji,
    {"mplus_f12r-jisx0201.pcf.gz", "", Numbers::HalfWidth},
    {"mplus_f12r.pcf.gz", "", Numbers::Unicode},
    kMoreKanji,
};
// Others have room for the feet of their letters.
constexpr Source kOther[] = {
    {"mplus_h12r.pcf.gz", "mplus_h12b.pcf.gz", Numbers::Unicode, Spacing::Proportional, -1},
    {"h12.pcf.gz", "h12_b.pcf.gz", Numbers::Unicode, Spacing::Proportional},
    kKanji,
    kMoreKanji,
};

// Turns the numbers of a file into Unicode.
class Decoder {
 public:
  explicit Decoder(Numbers numbers)
      : numbers_(numbers),
        jis_(numbers == Numbers::Jis ? iconv_open("UTF-32LE", "EUC-JP") : kNone) {}
  ~Decoder() {
    if (jis_ != kNone) iconv_close(jis_);
  }
  Decoder(const Decoder&) = delete;
  Decoder& operator=(const Decoder&) = delete;

  char32_t Decode(FT_ULong number) const {  // 0 for none
    if (numbers_ == Numbers::Jis) return DecodeJis(number);
    if (numbers_ == Numbers::HalfWidth && number >= 0xA1) return U'｡' + number - 0xA1;
    return static_cast<char32_t>(number);
  }

 private:
  static inline const iconv_t kNone = reinterpret_cast<iconv_t>(-1);

  char32_t DecodeJis(FT_ULong number) const {
    if (jis_ == kNone) return 0;
    char pair[] = {static_cast<char>(number >> 8 | 0x80), static_cast<char>(number | 0x80)};
    char32_t character = 0;
    char *in = pair, *out = reinterpret_cast<char*>(&character);
    size_t inLeft = sizeof pair, outLeft = sizeof character;
    return iconv(jis_, &in, &inLeft, &out, &outLeft) == 0 ? character : 0;
  }

  Numbers numbers_;
  iconv_t jis_;
};

DotLetter Read(const FT_GlyphSlot glyph, int top) {
  DotLetter letter{.width = static_cast<int>(glyph->advance.x >> 6), .top = top};
  const int baseline = static_cast<int>(glyph->face->size->metrics.ascender >> 6);
  const FT_Bitmap& bitmap = glyph->bitmap;
  for (int y = 0; y < static_cast<int>(bitmap.rows); y++) {
    const int row = baseline - glyph->bitmap_top + y;
    if (row < 0 || row >= static_cast<int>(letter.rows.size())) continue;
    const uint8_t* dots = bitmap.buffer + y * bitmap.pitch;
    const unsigned bits = dots[0] << 8 | (bitmap.width > 8 ? dots[1] : 0);
    letter.rows[row] = static_cast<uint16_t>(bits >> std::clamp(glyph->bitmap_left, 0, 15));
  }
  return letter;
}

// Leaves one blank dot behind the letter, and one before it if it's a mere stroke, such as i and l.
// A hook below the line, as that of j, reaches under the letter before. Figures stand in columns.
void Tighten(char32_t character, DotLetter& letter) {
  constexpr int kSpace = 4, kBaseline = 10;
  if (U'0' <= character && character <= U'9') return;
  uint16_t above = 0, ink = 0;
  for (int row = 0; row < static_cast<int>(letter.rows.size()); row++) {
    ink |= letter.rows[row];
    if (letter.top + row < kBaseline) above = ink;
  }
  const int blank = std::countl_zero(ink), hook = above ? std::countl_zero(above) - blank : 0;
  const int width = 16 - blank - std::countr_zero(ink) - hook;
  const int before = width <= letter.stroke ? 1 : 0;
  for (uint16_t& row : letter.rows) row = static_cast<uint16_t>(row << blank % 16);
  letter.left = before - hook;
  letter.width = before + width + 1;
  if (!ink || character == U'.') letter.width = kSpace;
}

}  // namespace

// One font file.
class DotFont::Sheet {
 public:
  Sheet(std::string file, const Source& source, Weight weight)
      : file_(std::move(file)), source_(source), stroke_(weight == Weight::Bold ? 2 : 1) {}

  const DotLetter* Find(char32_t character) const {
    std::call_once(isRead_, [this] { Read(); });
    const auto found = letters_.find(character);
    return found == letters_.end() ? nullptr : &found->second;
  }

 private:
  void Read() const {
    FT_Library library = nullptr;
    FT_Face face = nullptr;
    if (!FT_Init_FreeType(&library) && !FT_New_Face(library, file_.c_str(), 0, &face) &&
        face->num_charmaps > 0 && !FT_Set_Charmap(face, face->charmaps[0]) &&
        !FT_Select_Size(face, 0)) {
      Read(face);
    } else {
      std::cerr << "The font " << file_ << " can't be read\n";
    }
    FT_Done_Face(face);
    FT_Done_FreeType(library);
  }

  void Read(FT_Face face) const {
    const Decoder decoder(source_.numbers);
    letters_.reserve(static_cast<size_t>(face->num_glyphs));
    FT_UInt glyph = 0;
    FT_ULong number = FT_Get_First_Char(face, &glyph);
    for (; glyph; number = FT_Get_Next_Char(face, number, &glyph)) {
      const char32_t character = decoder.Decode(number);
      if (!character || FT_Load_Glyph(face, glyph, FT_LOAD_TARGET_MONO)) continue;
      DotLetter letter = host::Read(face->glyph, source_.top);
      letter.stroke = stroke_;
      if (source_.spacing == Spacing::Proportional) Tighten(character, letter);
      letters_.emplace(character, letter);
    }
  }

  const std::string file_;
  const Source source_;
  const int stroke_;  // dots that an upright one is wide
  mutable std::once_flag isRead_;
  mutable std::unordered_map<char32_t, DotLetter> letters_;
};

DotFont::DotFont(std::string_view typeface, const FontFiles& files) {
  const auto open = [&files](const Source& source, Weight weight) -> std::shared_ptr<const Sheet> {
    const auto file = files.find(weight == Weight::Bold ? source.bold : source.plain);
    if (file == files.end()) return nullptr;
    return std::make_shared<Sheet>(file->second, source, weight);
  };
  using Sources = std::span<const Source>;
  for (const Source& source : typeface == "default-ja" ? Sources(kJapanese) : Sources(kOther)) {
    const auto plain = open(source, Weight::Plain), bold = open(source, Weight::Bold);
    if (bold) bold_.push_back(bold);
    if (!plain) continue;
    plain_.push_back(plain);
    bold_.push_back(plain);  // for the letters that the bold cut lacks
  }
  if (plain_.empty()) {
    std::cerr << "Texts look best with the packages xfonts-mplus and xfonts-efont-unicode.\n";
  }
}

const DotLetter* DotFont::Find(char32_t character, Weight weight) const {
  if (plain_.empty()) return nullptr;
  if (const DotLetter* letter = FindHalfWidthKana(character)) return letter;
  for (const auto& sheet : weight == Weight::Bold ? bold_ : plain_) {
    if (const DotLetter* letter = sheet->Find(character)) return letter;
  }
  return nullptr;
}

float DotFont::GetAdvance(const DotLetter& letter) {
  return static_cast<float>(letter.width) / kEm;
}

Glyph DotFont::Draw(const DotLetter& letter, const GlyphStyle& style) {
  const float dot = static_cast<float>(style.pixels) / kEm;
  const auto at = [dot](int dots) {
    return static_cast<int>(std::lround(dot * static_cast<float>(dots)));
  };
  // Rounded down, also before the letter: so there is a free pixel between any two strokes.
  const auto column = [&style](int dots) {
    return style.pixels * (dots + kEm) / kEm - style.pixels;
  };
  // Strokes of a single dot look thin beside our pictures, so upright ones are wider by a third,
  // and by half where the letter has no bold cut. Narrow letters have no room for that.
  const bool isWide = style.weight == Weight::Bold && !letter.isNarrow;
  const float wider = isWide ? dot * 3 / 2 : dot * 4 / 3;
  const int stroke = letter.stroke > 1 ? 1 : static_cast<int>(std::lround(wider));
  const int end = letter.isNarrow ? column(letter.width - 1) : INT16_MAX;

  struct Box {
    int left, top, right, bottom;
  };
  std::vector<Box> boxes;
  Box all{INT16_MAX, INT16_MAX, INT16_MIN, INT16_MIN};
  for (int row = 0; row < static_cast<int>(letter.rows.size()); row++) {
    const int y = letter.top + row;
    const int slant = style.italic ? at(kEm - y) / 5 : 0;
    for (int bit = 0; bit < 16; bit++) {
      if (!(letter.rows[row] >> (15 - bit) & 1)) continue;
      const int x = letter.left + bit;
      const int left = column(x), widest = std::max(column(x + 2) - 1, left + 1);
      const int right = std::min({std::max(left + stroke, column(x + 1)), widest, end});
      const Box box{left + slant - style.outline, at(y) - style.outline,
                    right + slant + style.outline,
                    std::max(at(y) + at(1), at(y + 1)) + style.outline};
      all = {std::min(all.left, box.left), std::min(all.top, box.top),
             std::max(all.right, box.right), std::max(all.bottom, box.bottom)};
      boxes.push_back(box);
    }
  }
  if (boxes.empty()) return {};

  Glyph glyph{all.right - all.left, all.bottom - all.top, all.left, all.top, {}};
  glyph.coverage.resize(static_cast<size_t>(glyph.width) * glyph.height);
  for (const Box& box : boxes) {
    for (int y = box.top - all.top; y < box.bottom - all.top; y++) {
      const auto row = glyph.coverage.begin() + static_cast<ptrdiff_t>(y) * glyph.width - all.left;
      std::fill(row + box.left, row + box.right, uint8_t{255});
    }
  }
  return glyph;
}

}  // namespace brothwick::host
