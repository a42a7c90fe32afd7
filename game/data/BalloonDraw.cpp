/*
 * Draws speech balloons, choosing between a row's own text, a built-in text and an empty frame.
 * Rows and free texts share DrawFrame(), which sizes the frame and tells where the content starts;
 * built-in texts go to the framework's Balloon. The edges set by UseBBox() are shared state and
 * stay in force until UnuseBBox().
 */
#include <optional>

#include "framework/render/Graphics.h"
#include "framework/text/Balloon.h"
#include "framework/text/Language.h"
#include "game/data/Balloon.h"
#include "game/data/DataTables.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/SebIds.h"
#include "runtime/util/StringUtil.h"

namespace brothwick::data {
namespace {

struct Edges {
  int x, width;
};
std::optional<Edges> edges;

enum BalloonFrame : int { kLeft, kMiddle, kRight, kTail };
constexpr int kHeight = 21;  // of the frame's top above the tip
constexpr int kTextHeight = 18;

// Gives where the content begins.
int DrawFrame(Graphics& g, int contentWidth, int x, int y) {
  const int leftEnd = Lib::GetSprite(RESCOM_SEB_BALLOON, kLeft).width;
  const int width = contentWidth + leftEnd + Lib::GetSprite(RESCOM_SEB_BALLOON, kRight).width;
  int left = x - width / 2;
  // With edges from 0 to 240 and a balloon 60 wide, x = 20 moves left from -10 to 0, and x = 230
  // moves it from 200 to 180. A balloon wider than the edges sticks out on the left.
  if (edges) left = std::min(std::max(left, edges->x), edges->x + edges->width - width);
  Lib::DrawWide(g, left, y - kHeight, RESCOM_SEB_BALLOON, width);
  // The tail ignores the edges, so it still points at the speaker when the frame is pushed aside.
  Lib::DrawSeb(g, x - 2, y - 6, RESCOM_SEB_BALLOON, kTail);
  return left + leftEnd;
}

void DrawBuiltIn(Graphics& g, int id, int x, int y) {
  const Balloon::Text& builtIn = Balloon::GetBuiltInText(id);
  // Needs the namespace, as plain Balloon means the data class here.
  brothwick::Balloon balloon(StringUtil::Trim(Language::LT(builtIn.text)));
  if (builtIn.isRed) balloon.SetTextColor(brothwick::Balloon::COLOR_RED);
  balloon.Draw(g, x, y);
}

}  // namespace

void Balloon::UseBBox(int x, int width) { edges = {x, width}; }

void Balloon::UnuseBBox() { edges.reset(); }

void Balloon::DrawFukidashi(Graphics& g, int id, int x, int y) {
  if (id < 0) {
    // An id of -40 gives room for content 40 wide.
    DrawFrame(g, -id, x, y);
    return;
  }
  const DataTables& game = DataTables::GetInstance();
  // The size is tested first, so that an id without a row never reaches the list. Whatever goes
  // this way must be below ID_END.
  if (id >= game.fukidashiList_.Size() || game.fukidashiList_[id]->imgID_ >= 0) {
    return DrawBuiltIn(g, id, x, y);
  }
  const Balloon& own = *game.fukidashiList_[id];
  const int left = DrawFrame(g, g.StringWidth(own.text_), x, y);
  g.SetColor(own.isRed_ ? Graphics::GetColorOfRGB(255, 0, 0) : Graphics::GetColorOfRGB(0, 94, 226));
  g.DrawString(own.text_, left, y - kTextHeight);
}

void Balloon::DrawFukidashi(Graphics& g, StringView text, int x, int y) {
  // The frame is an argument and so is drawn before the text that lies on it.
  g.DrawString(text, DrawFrame(g, g.StringWidth(text), x, y), y - kTextHeight);
}

}  // namespace brothwick::data
