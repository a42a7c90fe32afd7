/*
 * Drawing and measuring share finished text layouts here, so a text is laid out once for the same
 * settings and then reused. Both paths settle the font first, through TextPlace or Localize, and
 * then ask the cache of the current thread. Its map leads from a text to a list of entries, which
 * is searched by settings; a miss lays the text out and stores the result.
 */
#include <list>

#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "framework/text/TextLayout.h"
#include "framework/text/TranslationTable.h"

namespace brothwick {
namespace {

// What a text is laid out for.
struct Settings {
  Font font;
  float width, height;
  int color;
  int lineSpace;
  int anchor;
  friend bool operator==(const Settings&, const Settings&) = default;
};

struct Entry {
  Settings settings;
  TextLayout layout;
};

// Screens draw and measure the same texts in every frame.
class Cache {
 public:
  TextLayout& Find(StringView text, const Settings& settings) {
    constexpr size_t kMaxTexts = 1000;
    // Nobody will ask again for the last language, or for the last size of the window.
    const std::pair now(Language::GetGeneration(), Font::GetScaleRatio());
    // Clearing comes before the lookup, so the reference that Find returns holds until a later
    // call empties the map. The limit counts texts, not layouts: the map can reach 1001 texts, and
    // the next call drops them all, even when it asks for a known one.
    if (madeFor_ != now || texts_.size() > kMaxTexts) texts_.clear();
    madeFor_ = now;

    auto known = texts_.find(text);
    if (known == texts_.end()) known = texts_.emplace(text, std::list<Entry>()).first;
    for (Entry& entry : known->second) {
      if (entry.settings == settings) return entry.layout;
    }
    // Entries live in a list so that adding one does not move the others. The newest stands in
    // front and is compared first.
    return known->second.emplace_front(Entry{settings, Lay(text, settings)}).layout;
  }

 private:
  static TextLayout Lay(StringView text, const Settings& settings) {
    TextLayout layout(TextLayout::Shrink::ToFit);
    layout.SetSize(settings.width, settings.height);
    layout.SetColor(settings.color);
    layout.SetLineSpace(settings.lineSpace);
    layout.SetAnchor(settings.anchor);
    // A line space of 0 stands for a single line, which StringWidthF relies on.
    layout.SetMultiLine(settings.lineSpace > 0);
    layout.SetFont(settings.font);
    layout.SetText(text);
    layout.Flush();
    return layout;
  }

  std::pair<int, float> madeFor_;
  TextMap<std::list<Entry>> texts_;
};

Cache& GetCache() {  // any thread may measure
  thread_local Cache cache;
  return cache;
}

}  // namespace

void TextLayout::Draw(const TextFormat& format, Graphics& g, StringView text, float x, float y,
                      int color, int anchor) {
  Draw(format, g, text, x, y, -1, -1, color, Graphics::GetLineSpace(), anchor);
}

void TextLayout::Draw(Graphics& g, StringView text, float x, float y, float w, float h, int color,
                      int lineSpace, int anchor) {
  Draw({}, g, text, x, y, w, h, color, lineSpace, anchor);
}

void TextLayout::Draw(const TextFormat& format, Graphics& g, StringView text, float x, float y,
                      float w, float h, int color, int lineSpace, int anchor) {
  const TextPlace place(g.GetFont(), format, x, y, anchor);
  const Font::LocalizeSetting asItIs(false);
  GetCache()
      .Find(text, {place.font, w, h, color, lineSpace, place.anchor})
      .Draw(g, place.x, place.y);
}

float TextLayout::StringWidthF(const TextFormat& format, const Font& font, StringView text) {
  constexpr float kWidest = 1000;
  const Font localized = font.Localize(format);
  // Made only after Localize has run, and kept alive while the text is laid out.
  const Font::LocalizeSetting asItIs(false);
  const float height = static_cast<float>(localized.GetHeight());
  // The box is one line high and 1000 wide. Colour and anchor are fixed, so measuring a text again
  // in the same font finds the same entry.
  return GetCache()
      .Find(text, {localized, kWidest, height, Graphics::BLACK, 0, Graphics::kTopLeft})
      .GetTextWidthF();
}

}  // namespace brothwick
