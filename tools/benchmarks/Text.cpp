#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "framework/text/TextLayout.h"
#include "framework/text/TranslationTable.h"
#include "runtime/config/Config.h"
#include "tests/TestHost.h"
#include "tools/benchmarks/Benchmark.h"

namespace brothwick {
namespace {

// A screen full of text with mark-up: 20 lines of 20 characters, in three colours.
void Draw(Graphics& g) {
  constexpr StringView kText =
      u"<co=1919ff>本日のおすすめ</co>は特製<co=ff0000>激辛</co>味噌ラーメン！<br>";
  String text;
  for (int line = 0; line < 20; line++) text += kText;
  g.BeginPaint();
  g.Scale(300);
  TextLayout::Draw(g, text, 0, 0, 240, 280, Graphics::BLACK, 2, Graphics::kTopLeft);
  g.EndPaint();
}

TestHost& GetHost() {
  static TestHost host;
  Config::LANGUAGE = Language::JAPANESE;
  return host;
}

// Translated, laid out, and its letters made.
Seconds First() {
  GetHost();
  Language::SetTranslateTable({}, {});
  Graphics g;
  return Time([&] { Draw(g); });
}

Seconds Still() {
  GetHost();
  Graphics g;
  Draw(g);
  return Time([&] { Draw(g); });
}

const Benchmark kText(Benchmark::Unit::Microseconds,
                      {{"text_still", Still}, {"text_first", First}});

}  // namespace
}  // namespace brothwick
