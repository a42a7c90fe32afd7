/*
 * Plays the opening of a rival's shop in the lane: the tour leads there, the site is worked on
 * cell by cell, the finished shop appears with an effect, and the view returns. ProArrival moves
 * through the steps, and DrawArrival picks the picture from the same processStep_ and stepFrame_.
 * The shop itself is opened by Build between work and opening, while the events that this raises
 * are held in greeting until the opening has ended.
 */
#include "game/screens/world/RivalArrival.h"

#include "framework/render/Graph.h"
#include "framework/render/Graphics.h"
#include "game/data/EnemyStoreModel.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/MapBase.h"
#include "game/drawing/SebIds.h"
#include "game/forms/MapScreen.h"
#include "game/map/MapEffects.h"
#include "game/player/LaneShops.h"
#include "game/screens/story/EventDriver.h"
#include "game/screens/world/MapTour.h"
#include "game/sound/SoundRequests.h"

namespace brothwick {
namespace {

struct ArrivalWork : ScreenWork {
  RivalSite site;
  MapTour tour;
  EventDriver::Events greeting;  // until the dust has settled
};

// Nobody can save before it is over, so a saved game has the whole shop or has never heard of it.
enum Step : int { kTour, kWork, kOpening, kEnd };

constexpr int kColumn = 4;   // frames by which a column of cells begins later than the one before
constexpr int kReady = 20;   // for which all of them wait
constexpr int kUnveil = 10;  // in which the shop comes to light

int GetLastCellFrame() { return Lib::GetSeb(RESWINDOW_SEB_RIVAL_SITE).GetMaxFrame() - 1; }

// For a house 3 wide and a last cell frame of 11 this is 4 * 2 + 11 + 20 = 39: the last column
// begins at 8, is done at 19 and waits 20 more.
int GetWorkLength(const Rect& house) {
  return kColumn * (house.Width - 1) + GetLastCellFrame() + kReady;
}

int GetOpeningLength(const data::EnemyStoreModel& rival) {
  constexpr int kOrdinary = 41;
  // DrawOpening shows the wave at half speed, so with 10 wave frames it takes 20 of these 30, and
  // the rest belongs to the sign alone.
  return rival.IsSuper() ? 3 * Lib::GetSeb(RESEFFECT_SEB_FORMODABLE_ENEMY_WAVE).GetMaxFrame()
                         : kOrdinary;
}

void Build(ArrivalWork& work) {
  work.greeting = EventDriver::Hold([&] { LaneShops::OpenRival(work.site); });
  PlaySe(work.site.rival->IsSuper() ? RESSND_SE_DESTRUCT : RESSND_SE_SECCHI);
}

void ProArrival(SubForm& form) {
  ArrivalWork& work = form.GetWork<ArrivalWork>();
  const data::EnemyStoreModel& rival = *work.site.rival;
  if (form.processStep_ == kTour) {
    // Frame moves the map effects itself, so this step returns before the MoveEffects below;
    // otherwise they would run twice in a frame.
    if (work.tour.Frame()) form.GoTo(kWork);
    return;
  }
  MapScreen::GetInstance().MoveEffects();
  if (form.processStep_ == kWork && form.stepFrame_ > GetWorkLength(work.site.GetHouse())) {
    Build(work);
    form.GoTo(kOpening);
  } else if (form.processStep_ == kOpening && form.stepFrame_ > GetOpeningLength(rival)) {
    EventDriver::Tell(std::move(work.greeting));
    form.GoTo(kEnd);
  } else if (form.processStep_ == kEnd) {
    // A step of its own, so the view goes back in a later call than the one that tells the
    // greeting.
    work.tour.GoBack();
    form.Pop();
  }
}

// Each cell is marked, dug and covered.
void DrawSite(Graphics& g, const Rect& house, int frame) {
  for (int row = house.Top(); row < house.Bottom(); row++) {
    for (int column = house.Left(); column < house.Right(); column++) {
      // At frame 10 the third column is at 2, while the fourth is still at -2 and left out.
      const int cellFrame = frame - kColumn * (column - house.Left());
      if (cellFrame < 0) continue;
      const Point place = MapScreen::GetInstance().ToWindow(MapBase::GetCellPos({column, row}));
      Lib::DrawSeb(g, place.X, place.Y, RESWINDOW_SEB_RIVAL_SITE,
                   std::min(cellFrame, GetLastCellFrame()));
    }
  }
  // Ends the fade that DrawOpening has set, so that what follows is drawn in full.
  Lib::ClearAlpha(g);
}

// That of a strong rival glows before it bursts open.
void DrawWork(Graphics& g, const ArrivalWork& work, int frame) {
  constexpr int kGlow = 5;
  const Rect house = work.site.GetHouse();
  const bool isReady = frame > GetWorkLength(house) - kReady;
  // The glow changes every five frames during the wait: with a work length of 39 it is on at 20 to
  // 24 and at 30 to 34.
  if (work.site.rival->IsSuper() && isReady && frame / kGlow % 2 == 0) {
    g.SetRenderMode(Graphics::OP_ADD, 255, 255);
  }
  DrawSite(g, house, frame);
}

// Smoke runs away from all sides of the house; the sheet has a layer for each.
void DrawWave(Graphics& g, const Rect& house, int frame) {
  constexpr int kTop = 2, kRight = 3, kBottom = 4, kLeft = 5;
  const auto draw = [&](int column, int row, int layer) {
    const Point place = MapScreen::GetInstance().ToWindow(MapBase::GetCellCenter({column, row}));
    Lib::DrawSeb(g, place.X, place.Y, RESEFFECT_SEB_FORMODABLE_ENEMY_WAVE, frame, layer);
  };
  for (int column = house.Left(); column < house.Right(); column++) {
    draw(column, house.Top(), kTop);
    // Bottom and Right lie just outside the house, hence the - 1 here and below.
    draw(column, house.Bottom() - 1, kBottom);
  }
  for (int row = house.Top(); row < house.Bottom(); row++) {
    draw(house.Right() - 1, row, kRight);
    draw(house.Left(), row, kLeft);
  }
}

void DrawOpening(Graphics& g, const ArrivalWork& work, int frame) {
  constexpr int kAbove = 50;
  const Rect house = work.site.GetHouse();
  if (frame < kUnveil) {
    Lib::SetAlpha(g, Graph::Easing(255, 0, kUnveil, frame, 0));
    // The full work length shows each cell in its last frame: the finished site lies over the new
    // shop and fades.
    DrawSite(g, house, GetWorkLength(house));
  }
  const Point sign = MapScreen::GetInstance().ToWindow(work.site.GetMiddle()) - Point{0, kAbove};
  if (!work.site.rival->IsSuper()) {
    const int frames = Lib::GetSeb(RESEFFECT_SEB_RIVAL_NORMAL_APPEAR).GetMaxFrame();
    return MapEffects::DrawEffect(g, sign.X, sign.Y, RESEFFECT_SEB_RIVAL_NORMAL_APPEAR,
                                  frame % frames);
  }
  const int last = Lib::GetSeb(RESEFFECT_SEB_FORMODABLE_ENEMY).GetMaxFrame() - 1;
  if (frame / 2 < Lib::GetSeb(RESEFFECT_SEB_FORMODABLE_ENEMY_WAVE).GetMaxFrame()) {
    DrawWave(g, house, frame / 2);
  }
  // Once its frames have run out, the sign stays on the last one.
  MapEffects::DrawEffect(g, sign.X, sign.Y, RESEFFECT_SEB_FORMODABLE_ENEMY,
                         std::min(frame / 2, last));
}

void DrawArrival(SubForm& form, Graphics& g) {
  const ArrivalWork& work = form.GetWork<ArrivalWork>();
  switch (form.processStep_) {
    case kTour: return work.tour.Draw(g);
    case kWork: return DrawWork(g, work, form.stepFrame_);
    case kOpening: return DrawOpening(g, work, form.stepFrame_);
    default: return;
  }
}

const ScreenOps kRivalArrival{
    .type = TYPE_APPEAR_ENEMY_STORE, .pro = ProArrival, .draw = DrawArrival};

}  // namespace

Ref<SubForm> MakeRivalArrival(const RivalSite& site) {
  Ref<SubForm> form = MakeRef<SubForm>(kRivalArrival);
  ArrivalWork& work = form->GetWork<ArrivalWork>();
  work.site = site;
  work.tour = MapTour(site);
  return form;
}

}  // namespace brothwick
