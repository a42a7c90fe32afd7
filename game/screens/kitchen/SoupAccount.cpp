/*
 * Breaks down what materials did to a soup into named lines and draws them in two forms. List
 * turns an account into lines: the material's own values, the pairs gathered by affinity, and
 * boiling. The note shows a sum for each line, while the larger box spreads the same kind of lines
 * over a column per value. Both take their height from the number of lines, so List decides the
 * layout too.
 */
#include "game/screens/kitchen/SoupAccount.h"

#include <numeric>

#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "game/data/SoupAffinity.h"
#include "game/drawing/LibDigits.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/LibWindows.h"
#include "game/drawing/SebIds.h"
#include "runtime/compat/Numbers.h"

namespace brothwick {
namespace {

struct Line {
  String name;
  SoupParams values{};
};

// Pairs of one kind stand together.
Vector<Line> List(StringView own, const SoupPot::Account& account, const SoupParams& boiled) {
  // The material's own line is there even if its values are zero, so the list is not empty.
  Vector<Line> lines = {{String(own), account.own}};
  const Vector<SoupPot::Pair>& pairs = account.pairs;
  for (int i = 0; i < pairs.Size(); i++) {
    const auto isSame = [&](const SoupPot::Pair& pair) {
      return pair.affinity == pairs[i].affinity;
    };
    // An affinity met earlier has its line already. Pairs A, B, A thus give two lines, "A ×2" and
    // "B", in the order in which they first occur.
    if (std::any_of(pairs.begin(), pairs.begin() + i, isSame)) continue;
    Line line{Language::LT(pairs[i].affinity->name_)};
    const auto count = std::ranges::count_if(pairs, isSame);
    if (count > 1) line.name += u" ×" + JInteger::ToString(static_cast<int>(count));
    // Adds up the gains of the whole kind, value by value; pairs of other kinds add 0.
    for (const SoupPot::Pair& pair : pairs) {
      for (int k = 0; k < SOUP_PARAM_END; k++) line.values[k] += isSame(pair) ? pair.gain[k] : 0;
    }
    lines.AddElement(line);
  }
  // Boiling that changed nothing gets no line.
  if (boiled != SoupParams{}) lines.AddElement({Language::LT(u"煮込み"), boiled});
  return lines;
}

void DrawName(Graphics& g, StringView name, int x, int y, int width) {
  constexpr int kSize = 9;
  g.PushFont(g.GetFont().Resize(kSize));
  Lib::DrawFitting(g, name, x, y, width, Graphics::kTopLeft, COLOR_FONT_BLACK);
  g.PopFont();
}

// The number ends at right, so that signs and digits of different length still form a column.
void DrawChange(Graphics& g, int value, int right, int y) {
  Lib::DrawNumImage(g, value < 0 ? RESCOM_SEB_NUM_LOSS : RESCOM_SEB_NUM_GAIN, value, right, y,
                    {.anchor = Graphics::ANCHOR_RIGHT, .isSigned = true});
}

}  // namespace

// The pot must hold at least one material, as the last one gives the first line its name. Three
// lines make the note 3 * 11 + 6 = 39 high.
void DrawSoupNote(Graphics& g, const SoupPot& pot) {
  constexpr int kX = 33, kY = 2, kWidth = 80, kLine = 11;
  const Vector<Line> lines =
      List(pot.GetMaterials().LastElement()->GetName(), pot.GetAccount(), pot.GetBoiled());
  const Rect note{kX, kY, kWidth, lines.Size() * kLine + 6};
  Lib::FillAlpha(g, 0xFFFFFF, note, 216, Lib::Veil::Needed);
  Lib::Outline(g, 0x7D3F29, note);
  for (int i = 0; i < lines.Size(); i++) {
    const SoupParams& values = lines[i].values;
    const int y = kY + 3 + i * kLine;
    DrawName(g, lines[i].name, kX + 3, y, kWidth - 26);
    // One number stands for all values of the line, so gains and losses in it can cancel out to 0.
    DrawChange(g, std::accumulate(values.begin(), values.end(), 0), note.Right() - 3, y + 2);
  }
}

void DrawSoupAccount(Graphics& g, const SoupPot& pot, int place) {
  constexpr int kX = 4, kWidth = 232, kTitle = 20, kLine = 13, kValues = 72, kStep = 20;
  const SoupPot::Account& account = pot.GetAccount(place);
  const Vector<Line> lines = List(Language::LT(u"素材の味"), account, account.boiled);
  // The box grows upwards: its lower edge stays at 134 + 4 = 138 however many lines there are.
  const Rect box{kX, 134 - kTitle - lines.Size() * kLine, kWidth,
                 kTitle + lines.Size() * kLine + 4};
  Lib::DrawBox(g, box);
  Lib::DrawFitting(g, pot.GetMaterials()[place]->GetName(), box.X + 6, box.Y + 5, kValues - 10,
                   Graphics::kTopLeft, COLOR_FONT_BLUE);
  for (int i = 0; i < SOUP_PARAM_END; i++) {
    // Numbers and icon share this right edge: 4 + 72 + 20 - 2 = 94 for the first value, then 20
    // more for each next one. The width leaves room for (232 - 72) / 20 = 8 columns.
    const int right = box.X + kValues + (i + 1) * kStep - 2;
    Lib::DrawSeb(g, right - 12, box.Y + 5, RESWINDOW_SEB_SOUP_STATE_ICON, i);
    for (int line = 0; line < lines.Size(); line++) {
      const int value = lines[line].values[i];
      // Zeros are left out, so that the values which did change stand out.
      if (value != 0) DrawChange(g, value, right, box.Y + kTitle + line * kLine + 2);
    }
  }
  for (int line = 0; line < lines.Size(); line++) {
    DrawName(g, lines[line].name, box.X + 6, box.Y + kTitle + line * kLine, kValues - 10);
  }
}

}  // namespace brothwick
