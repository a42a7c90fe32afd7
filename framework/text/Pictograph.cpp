/*
 * Keeps the pictures that texts can show by key, and measures and draws them at the height of the
 * letters around them. MarkupLayout finds a picture to reserve its width, and TextLayout finds it
 * again at each drawing, so a replaced picture shows at once while the reserved width stays until
 * the next layout. The table and the visible flag are shared by all texts.
 */
#include "framework/text/Pictograph.h"

#include <algorithm>
#include <utility>

#include "framework/render/Graphics.h"
#include "framework/text/TranslationTable.h"
#include "runtime/compat/Numbers.h"

namespace brothwick {
namespace {

TextMap<Pictograph> pictographs;
bool visible = true;

// Sheets are drawn for letters of this height.
float GetScale(int fontHeight) { return static_cast<float>(fontHeight) / 12; }

}  // namespace

void Pictograph::Add(StringView key, const Pictograph& pictograph) {
  pictographs.insert_or_assign(String(key), pictograph);
}

void Pictograph::Remove(StringView key) { pictographs.erase(String(key)); }

std::optional<Pictograph> Pictograph::Find(const Vector<String>& values) {
  const auto found = values.IsEmpty() ? pictographs.end() : pictographs.find(values[0]);
  if (found == pictographs.end()) return std::nullopt;
  // A copy, so the values of one tag don't change the picture for other texts.
  Pictograph result = found->second;
  int index = 1;
  // The order here is the order of the values after the key: "key,∞,4" animates with a wait of 4
  // and keeps x and y. A value that can't be parsed leaves the picture's own.
  for (int* const value : {&result.frame, &result.wait, &result.x, &result.y}) {
    if (index >= values.Size()) break;
    const String& text = values[index++];
    *value = text == u"∞" ? kAnimated : JInteger::TryParseInt(text).value_or(*value);
  }
  return result;
}

int Pictograph::GetWidth(int fontHeight) const {
  const Seb& seb = pack->GetSeb(sheet);
  const Rect area = frame == kAnimated
                        ? seb.GetBoundingRect()
                        : seb.GetBoundingRect(std::clamp(frame, 0, seb.GetMaxFrame() - 1));
  const float right =
      transform
          .Map(static_cast<float>(area.X + area.Width), static_cast<float>(area.Y + area.Height))
          .x;
  // Rounded up in sheet units before scaling: a right edge of 10.2 counts as 11, and with a margin
  // of 1 makes 12, or 18 at font height 18. The 0.01 below keeps a product just under a whole
  // number from losing a unit.
  const int width = x + margin + static_cast<int>(right + 0.9f);
  return static_cast<int>(static_cast<float>(width) * GetScale(fontHeight) + 0.01f);
}

void Pictograph::Draw(Graphics& g, float left, float top, int fontHeight, int draws) const {
  if (!visible) return;
  const int frames = std::max(pack->GetSeb(sheet).GetMaxFrame(), 1);
  // With a wait of 3, draw 7 shows frame 2 of 4. Both lower limits of 1 prevent a division by
  // zero.
  const int shown = frame == kAnimated ? draws / std::max(wait, 1) % frames : frame;
  left += static_cast<float>(x);
  top += static_cast<float>(y);
  g.PushMatrix(Matrix::Scale(GetScale(fontHeight), GetScale(fontHeight)));
  g.PushMatrix(transform);
  g.BeginLocalCoordination(left, top);
  pack->DrawSeb(g, left, top, sheet, shown);
  g.EndLocalCoordination();
  g.PopMatrix();
  g.PopMatrix();
}

// Remembers the earlier state instead of assuming true, so an inner Hidden doesn't show pictures
// again while an outer one lives.
Pictograph::Hidden::Hidden() : before_(std::exchange(visible, false)) {}
Pictograph::Hidden::~Hidden() { visible = before_; }

}  // namespace brothwick
