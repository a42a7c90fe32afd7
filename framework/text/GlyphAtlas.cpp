/*
 * Caches drawn letters on large texture pages. Find looks a letter up by typeface, character and
 * style; if it is new, Add draws it into the newest page, filling rows from left to right and top
 * to bottom. Trim drops all pages and entries together once there are too many.
 */
#include "framework/text/GlyphAtlas.h"

#include <algorithm>

#include "host/Host.h"

namespace brothwick {
namespace {

constexpr int kPageSize = 1024;  // holds some 700 characters of an ordinary window
constexpr size_t kMaxPages = 16;
constexpr int kGap = 1;

std::vector<uint8_t> ToPixels(const std::vector<uint8_t>& coverage) {
  // Each pixel is white, and only its alpha carries the letter's coverage.
  std::vector<uint8_t> pixels(coverage.size() * 4, 255);
  for (size_t i = 0; i < coverage.size(); i++) pixels[i * 4 + 3] = coverage[i];
  return pixels;
}

}  // namespace

size_t GlyphAtlas::KeyHash::operator()(const Key& key) const {
  const auto [pixels, weight, italic, outline] = key.style;
  const int isBold = weight == host::Weight::Bold;
  // The style is packed into bits: 20 pixels with an outline of 1 in bold give 20480 + 4 + 2.
  // Overlaps would only cost time, since equality compares the whole key.
  const size_t style = static_cast<size_t>(pixels << 10 | outline << 2 | isBold << 1 | italic);
  return std::hash<const void*>()(key.typeface) ^
         (style << 21 | key.character) * 0x9E3779B97F4A7C15;
}

const GlyphAtlas::Entry& GlyphAtlas::Find(host::Typeface& typeface, char32_t character,
                                          host::GlyphStyle style) {
  const Key key{&typeface, character, style};
  const auto known = entries_.find(key);
  if (known != entries_.end()) return known->second;
  Entry entry = Add(typeface.Draw(character, style));
  entry.advance = typeface.GetAdvance(character, style.weight);
  // A reference into this map survives later insertions, but not Trim.
  return entries_.emplace(key, entry).first->second;
}

GlyphAtlas::Entry GlyphAtlas::Add(const host::Glyph& glyph) {
  const int width = glyph.width + kGap, height = glyph.height + kGap;
  // A blank gets an entry without a texture. It is still stored with its advance, so it is not
  // drawn again.
  if (glyph.coverage.empty() || width > kPageSize || height > kPageSize) return {};
  // The row is closed before the page is tested, because the new row may no longer fit: at 1000, a
  // letter taking 30 would pass 1024.
  if (shelfX_ + width > kPageSize) {
    shelfX_ = 0;
    shelfY_ += shelfHeight_;
    shelfHeight_ = 0;
  }
  host::Device& device = host::Host::Get().GetDevice();
  if (pages_.empty() || shelfY_ + height > kPageSize) {
    pages_.push_back(
        device.CreateTexture(kPageSize, kPageSize, host::Channels::Rgba, host::Filter::Point));
    shelfX_ = shelfY_ = shelfHeight_ = 0;
  }
  const host::PixelRect area{shelfX_, shelfY_, glyph.width, glyph.height};
  device.WriteTexture(pages_.back(), area, ToPixels(glyph.coverage));
  shelfX_ += width;
  shelfHeight_ = std::max(shelfHeight_, height);

  const auto part = [](int pixels) { return static_cast<float>(pixels) / kPageSize; };
  return {
      .texture = pages_.back(),
      .source = {part(area.x), part(area.y), part(area.x + area.width), part(area.y + area.height)},
      .left = glyph.left,
      .top = glyph.top,
      .width = glyph.width,
      .height = glyph.height};
}

void GlyphAtlas::Trim() {
  if (pages_.size() <= kMaxPages) return;
  for (const host::TextureId page : pages_) host::Host::Get().GetDevice().DestroyTexture(page);
  // Entries name textures of these pages, so both go together. The shelf needs no reset here: with
  // no pages left, the next Add opens one and starts at its corner.
  pages_.clear();
  entries_.clear();
}

}  // namespace brothwick
