/*
 * Draws the player's shows into one picture and compares it with the kept one: a trophy, a guest's
 * gift, rising fame at four moments, and the news of the economy. Each show is run for a fixed
 * number of ticks before it is drawn, as the picture depends on how far it has come.
 */
#include "game/data/Customer.h"
#include "game/data/GameProgress.h"
#include "game/drawing/LibMath.h"
#include "game/map/StoreInfo.h"
#include "game/player/Player.h"
#include "tests/game/GamePicture.h"

namespace brothwick {
namespace {

void DrawPanels(Graphics& g, AppData& game) {
  PlayerShows trophy, gift;
  const data::GameProgress rich{.tables = game, .money = 50'000};
  for (int frame = 0; frame < 30; frame++) trophy.ProTrophy(rich);
  trophy.DrawTrophy(g, 240, 8, 0);
  data::Customer& guest = *game.customerList_[0];
  guest.NewGame();
  gift.AddGuestGift(guest, 0, u"");
  for (int frame = 0; frame < 30; frame++) gift.ProGuestGift();
  gift.DrawGuestGift(g, 90, 8);
}

// Fame that rises, as it is seen after so many ticks.
void DrawFame(Graphics& g, int ticks, int popular, int charisma, Point place) {
  ShopMap map;
  ShopBuild building;
  building.area_ = {0, 0, 1, 1};
  // Rising popularity is drawn for a building with two combos, a change of charisma for one with
  // none.
  building.combo_.SetSize(charisma == 0 ? 2 : 0);
  PlayerShows shows;
  shows.AddEffectChipParamUp(map,
                             {{.building = &building, .popular = popular, .charisma = charisma}});
  for (int tick = 0; tick < ticks; tick++) shows.UpdateParamUpEffect();
  shows.DrawParamUpEffect(g, map, place);
}

void DrawShows(Graphics& g) {
  LoadGameData();
  AppData& game = AppData::GetInstance();
  game.player_ = std::make_unique<Player>();
  Player& player = *game.player_;
  g.SetColor(0xFF8FBF6F);
  g.FillRect(0, 0, 240, 280);
  DrawPanels(g, game);

  DrawFame(g, 8, 12, 0, {0, 240});
  DrawFame(g, 26, 12, 0, {45, 240});
  DrawFame(g, 40, 0, -7, {100, 240});
  DrawFame(g, 55, 123, 0, {165, 240});

  player.EventFlagOn(FLAG_OPEN_ECONOMY_OK);
  // A fixed seed, so that chance gives the same picture in each run.
  Lib::SetSeed(1);
  // One call at 23:00, then 90 frames at 1:00 bring the show to the moment that is drawn.
  player.economy_.ProEconomy({1, 4, 23 * TIME_HOUR});
  for (int frame = 0; frame < 90; frame++) player.economy_.ProEconomy({1, 4, TIME_HOUR});
  player.economy_.DrawEconomy(g);
}

TEST(ShowsDrawTest, LooksAsBefore) { CheckGamePicture("shows", DrawShows); }

}  // namespace
}  // namespace brothwick
