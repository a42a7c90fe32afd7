/*
 * Leads the player to a rival's shop, lets the rival speak, then shows the building collapse under
 * explosions while the spoils are presented. BeginFall is the turning point: before it the shop is
 * a live object, after it DrawHouse paints from copied parts. ProDefeat advances tour, fall and
 * spoils, and closes the form when the last two are over.
 */
#include "game/screens/world/RivalDefeat.h"

#include "framework/render/Graph.h"
#include "framework/render/Graphics.h"
#include "game/drawing/LibMath.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/SebIds.h"
#include "game/forms/MapScreen.h"
#include "game/map/MapEffects.h"
#include "game/map/ShopMap.h"
#include "game/map/StoreInfo.h"
#include "game/player/LaneShops.h"
#include "game/screens/story/EventDriver.h"
#include "game/screens/world/MapTour.h"
#include "game/screens/world/SpoilsShow.h"
#include "game/sound/SoundRequests.h"

namespace brothwick {
namespace {

constexpr int kFall = 60;  // frames

struct Blast {
  Point place;  // on the map
  SebEffect seb;
  int frame;  // below 0 until it begins
};

struct DefeatWork : ScreenWork {
  Ptr<StoreInfo> rival;  // until his shop falls
  std::optional<WonBattle> battle;
  MapTour tour;
  SpoilsShow spoils;
  Rect area;                      // that his shop covered
  std::vector<GameObject> house;  // and what it was made of
  int frame = 0;                  // of its fall
  std::vector<Blast> blasts;
};

enum Step : int { kTour, kFarewell, kEnd };

// His shop still stands while he talks.
void SayFarewell(const DefeatWork& work) {
  // A battle given to MakeRivalDefeat means that he was beaten; without one he is broke.
  const auto farewell = work.battle ? LaneShops::Farewell::IsBeaten : LaneShops::Farewell::IsBroke;
  EventDriver::Tell([&] { LaneShops::SayFarewell(*work.rival, farewell); });
}

// From here on the shop is only a picture, and the company has everything.
void BeginFall(DefeatWork& work) {
  // Area and parts are copied before Take gets the shop, because the pictures need them later. The
  // pointer in the work is null from here on, so SayFarewell must have run before.
  StoreInfo& rival = *std::exchange(work.rival, nullptr);
  work.area = rival.area_;
  ZSortList house;
  ShopMap::RegistStore(house, rival);
  work.house = house.GetGameObjects();
  work.spoils = SpoilsShow(Spoils::Take(rival, work.battle));
}

void AddBlasts(DefeatWork& work) {
  for (int left = Lib::GetShowRand(3, 5); left > 0; left--) {
    const int column = Lib::GetShowRand(0, work.area.Width - 1);
    const int row = Lib::GetShowRand(0, work.area.Height - 1);
    const SebEffect seb =
        Lib::GetShowRand(0, 2) < 2 ? RESEFFECT_SEB_EXPLOSION_2 : RESEFFECT_SEB_EXPLOSION;
    const Point cell{work.area.X + column, work.area.Y + row};
    // Starts between 0 and -4 spread the blasts of one batch over several frames; Fall counts them
    // up.
    work.blasts.push_back({MapBase::GetCellCenter(cell), seb, -Lib::GetShowRand(0, 4)});
  }
}

void Fall(DefeatWork& work) {
  constexpr int kBlasts = 5, kNoise = 15;  // frames between them
  // Runs even after the fall has ended, so that blasts already begun can burn out.
  for (Blast& blast : work.blasts) blast.frame++;
  std::erase_if(work.blasts, [](const Blast& blast) {
    return blast.frame >= Lib::GetSeb(blast.seb).GetMaxFrame();
  });
  if (work.frame >= kFall) return;
  // Tested before the count goes up, so the noise comes at 0, 15, 30 and 45; the blasts are tested
  // after it and come at 5, 10 and so on up to 60.
  if (work.frame % kNoise == 0) PlaySe(RESSND_SE_DESTRUCT);
  if (++work.frame % kBlasts == 0) AddBlasts(work);
}

void ProDefeat(SubForm& form) {
  DefeatWork& work = form.GetWork<DefeatWork>();
  if (form.processStep_ == kTour) {
    if (!work.tour.Frame()) return;
    form.GoTo(kFarewell);
    return SayFarewell(work);
  }
  if (form.processStep_ == kFarewell) {
    BeginFall(work);
    form.GoTo(kEnd);
  }
  MapScreen::GetInstance().MoveEffects();
  Fall(work);
  work.spoils.Frame();
  // Whichever lasts longer, spoils or fall, keeps the view in the lane.
  if (!work.spoils.IsOver() || work.frame < kFall) return;
  work.tour.GoBack();
  form.Pop();
}

// It shakes, turns red and fades.
void DrawHouse(Graphics& g, const DefeatWork& work) {
  constexpr std::array<Point, 7> kShake = {
      {{-1, 0}, {2, 2}, {-2, 2}, {2, 0}, {-2, 2}, {2, -2}, {-2, 2}}};
  // Besides the alpha, this is the green and blue of the tint: 255 gives white, 128 gives
  // 0xFF8080, and 0 pure red.
  const int left = Graph::Easing(255, 0, kFall, work.frame, 100);
  const Point corner = MapScreen::GetInstance().ToWindow(kShake.at(work.frame % 7) * 2);
  ZSortList house;
  // Each part is a copy, so the stored ones keep their own alpha for the next frame.
  for (GameObject part : work.house) {
    part.alpha = left;
    part.isOutdoors = true;
    house.InsertGameObject(part);
  }
  house.Zsort();
  // Puts the origin back at the end of the function, so that the shaking does not carry over to
  // the blasts.
  const Graphics::SavedState state(g);
  g.PushOriginBy(corner.X, corner.Y);
  // Walls that one looks through would outlast the others.
  house.DrawZSortObjects(g, {.color = 0xFF0000 | left << 8 | left, .isQualityLow = left < 64});
  Lib::ClearAlpha(g);
}

void DrawDefeat(SubForm& form, Graphics& g) {
  const DefeatWork& work = form.GetWork<DefeatWork>();
  // During the farewell the tour has arrived and draws nothing.
  if (form.processStep_ != kEnd) return work.tour.Draw(g);
  if (work.frame < kFall) DrawHouse(g, work);
  for (const Blast& blast : work.blasts) {
    const Point place = MapScreen::GetInstance().ToWindow(blast.place);
    MapEffects::DrawEffect(g, place.X, place.Y, blast.seb, blast.frame);
  }
  work.spoils.Draw(g);
}

const ScreenOps kRivalDefeat{.type = TYPE_DEFEAT_RIVAL_STORE, .pro = ProDefeat, .draw = DrawDefeat};

}  // namespace

Ref<SubForm> MakeRivalDefeat(StoreInfo& rival, std::optional<WonBattle> battle) {
  Ref<SubForm> form = MakeRef<SubForm>(kRivalDefeat);
  DefeatWork& work = form->GetWork<DefeatWork>();
  work.rival = &rival;
  work.battle = battle;
  work.tour = MapTour(rival);
  return form;
}

}  // namespace brothwick
