#include "game/main/modes/MapSelectMode.h"

#include "framework/app/Canvas.h"
#include "framework/render/Graphics.h"
#include "game/data/Customer.h"
#include "game/data/DataTables.h"
#include "game/data/Region.h"
#include "game/drawing/LibDigits.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/SebIds.h"
#include "game/main/GameForm.h"
#include "game/map/ShopMap.h"
#include "game/player/Player.h"

namespace brothwick {
namespace {

constexpr int kMaps[] = {ShopMap::MODE_MAIN, ShopMap::MODE_MUSEUM};
constexpr Point kBoxes[] = {{31, 88}, {143, 88}};

// Somebody who lives there, and how well the company knows him; none stands for a stranger.
void DrawGuest(Graphics& g, Ptr<const data::Customer> who, Point cell) {
  enum Mark { UNKNOWN = 10, LEVEL = 12 };
  const ResourceManager& common = Lib::GetCommonPack();
  Lib::Fill(g, who ? 0xABEDFF : 0xCFC8C7, {cell.X, cell.Y, 19, 33});
  common.DrawSeb(g, cell.X + 5, cell.Y + 2, RESCOM_SEB_NUM_MINI, LEVEL);
  if (who) {
    Lib::DrawNumImage(g, RESCOM_SEB_NUM_MINI_WHITE, who->GetLv(), cell.X + 9, cell.Y + 10,
                      {.anchor = Graphics::ANCHOR_CENTER});
  } else {
    common.DrawSeb(g, cell.X + 7, cell.Y + 10, RESCOM_SEB_NUM_MINI, UNKNOWN);
  }
  g.PushClipRect(cell.X, cell.Y + 17, 19, 16);
  if (who) {
    who->DrawHead(g, cell.X + 9, cell.Y + 33);
  } else {
    Lib::GetWindowPack().DrawSeb(g, cell.X + 9, cell.Y + 45, RESWINDOW_SEB_STRANGER);
  }
  g.PopClip();
  if (who && who->IsRegular()) {
    Lib::GetWindowPack().DrawSeb(g, cell.X, cell.Y + 14, RESWINDOW_SEB_REGULAR_STAR);
  }
}

void DrawRegion(Graphics& g, const data::Region& region, Point box) {
  constexpr int kColumns = 5;
  const int x = box.X - 18, title = box.Y - 22, people = box.Y + 60;
  Lib::Fill(g, 0xFF8C06, {x, title, 103, 13});
  Lib::Fill(g, 0xFFC419, Lib::Inset({x, title, 103, 13}, 1));
  Lib::DrawFitting(g, region.name_, box.X + 33, title + 1, 98, Graphics::kTopCenter,
                   COLOR_FONT_BLACK);
  region.Draw(g, box.X + 1, box.Y + 1, data::Region::Back::None);
  Lib::Fill(g, 0x285C9C, {x, people, 103, 71});
  Lib::Fill(g, 0xF6FBFF, Lib::Inset({x, people, 103, 71}, 1));
  for (int i = 0; i < region.GetCustomerLength(); i++) {
    DrawGuest(g, region.GetCustomer(i),
              {x + 2 + i % kColumns * 20, people + 2 + i / kColumns * 34});
  }
}

void DrawLane(Graphics& g, const Player& player, Point box) {
  Lib::GetGamePack().DrawSeb(g, box.X + 6, box.Y - 38, RESGAME_SEB_ALL_POPULAR);
  Lib::DrawNumImage(g, RESCOM_SEB_NUM_BLUE, player.GetMuseumAllPoplar(), box.X + 33, box.Y - 20,
                    {.anchor = Graphics::ANCHOR_CENTER});
}

// Rings that run inwards.
void DrawChoice(Graphics& g, Point box, int loopCounter) {
  constexpr int kColors[] = {0x00663B, 0x1D903F, 0x37D03D, 0x6FFF7B};
  const int pulse = loopCounter / 12 % 3;
  for (int i = 0; i < 4; i++) {
    const int height = 52 - 2 * (i + pulse), inset = i + pulse - 2;
    Lib::Outline(g, kColors[i], {box.X + inset, box.Y + inset, height + 18, height});
  }
}

void DrawMap(GameForm& form, Graphics& g, int map) {
  const Player& player = Player::GetInstance();
  const ResourceManager& pack = Lib::GetGamePack();
  const Point box = kBoxes[map];
  const int seb = RESGAME_SEB_MAP_BOX + map, frames = pack.GetSeb(seb).GetMaxFrame();
  const bool isChosen = map == player.mapFocus_;
  if (map == ShopMap::MODE_MAIN) {
    DrawRegion(g, player.GetRegion(), box);
  } else {
    DrawLane(g, player, box);
  }
  pack.DrawSeb(g, box.X, box.Y, seb, isChosen ? form.GetLoopCounter() % frames : 0);
  if (!isChosen) return;
  DrawChoice(g, box, form.GetLoopCounter());
  form.DrawLRArrow(g, box.X - 11, box.Y + 25, 86);
}

// Behind the boxes, from edge to edge.
void DrawStrip(Graphics& g) {
  const int left = -g.GetOriginX(), width = GameView::GetInstance().GetGameWidth();
  Lib::Fill(g, 0xFFFFFF, {left, 82, width, 1});
  Lib::FillAlpha(g, 0x4B1900, {left, 83, width, 59}, 76, Lib::Veil::Needed);
  Lib::Fill(g, 0xFFFFFF, {left, 142, width, 1});
}

}  // namespace

void MapSelectMode::Key() {
  Canvas& canvas = Canvas::GetInstance();
  if (canvas.CheckKeyRepeat(KEY_LEFT | KEY_RIGHT | KEY_1 | KEY_2)) form_.ShowOtherMap();
  const bool isChosen = canvas.CheckKeyPulse(KEY_SELECT | KEY_UP | KEY_DOWN);
  if (isChosen || IsPushSoftLabel(SOFT_MODORU)) form_.LookRound();
}

void MapSelectMode::Draw(Graphics& g) {
  const Graphics::SavedState state(g);
  Lib::SetCenterOrigin(g);
  DrawStrip(g);
  for (const int map : kMaps) DrawMap(form_, g, map);
  // Above the arrows, which can be touched from afar.
  for (const int map : kMaps) {
    GameView::AddTouch(g, GameView::ID_UP, kBoxes[map].X, kBoxes[map].Y,
                       Lib::GetGamePack().GetSeb(RESGAME_SEB_MAP_BOX + map), 0,
                       GameView::Join(GameView::VALUE_MAP_CHANGE, map));
  }
}

}  // namespace brothwick
