/*
 * Takes up the floor pieces of a shop's queue one by one, from the end. The form switches between
 * choosing, where the marker stands on the last piece, and gliding, where marker and camera move
 * to the new last piece while the effect plays out. RemovalWork holds the marker's place for both
 * and the start of the glide. One piece has to remain at all times, since the marker's place is
 * read from the last one.
 */
#include "game/screens/shops/QueueRemoval.h"

#include "framework/render/Graph.h"
#include "framework/text/Language.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/SebIds.h"
#include "game/forms/BottomBar.h"
#include "game/forms/MapScreen.h"
#include "game/map/MapEffects.h"
#include "game/map/ShopMap.h"
#include "game/map/StoreInfo.h"
#include "game/sound/SoundRequests.h"

namespace brothwick {
namespace {

struct RemovalWork : ScreenWork {
  Ptr<StoreInfo> branch;
  Point place, start;  // of the marker on the map: now, and when it began to glide
};

enum Step : int { kChoose, kGlide };

Point GetEnd(const StoreInfo& branch) {
  return MapBase::GetCellCenter(branch.waitFloors_.LastElement()->cell_);
}

// Moves marker and camera together, so the marker stays in sight during the glide; the scale is
// left as it is.
void MarkPlace(SubForm& form, Point place) {
  MapScreen& map = MapScreen::GetInstance();
  form.GetWork<RemovalWork>().place = place;
  map.LookAt(place, map.GetScale());
}

void InitRemoval(SubForm& form) {
  MapScreen::GetInstance().ShowMap(ShopMap::MODE_MUSEUM);
  MarkPlace(form, GetEnd(*form.GetWork<RemovalWork>().branch));
}

void TakeUp(SubForm& form) {
  RemovalWork& work = form.GetWork<RemovalWork>();
  ShopMap& lane = *work.branch->map_;
  // The effect and the start of the glide use the marker's place, which is still that of the piece
  // being removed. After the removal GetEnd already gives the piece before it.
  MapEffects::GetInstance().AddDestructEffect(lane.mode_, work.place);
  PlaySe(RESSND_SE_DESTRUCT);
  work.branch->RemoveLastWaitFloor();
  lane.UpdataMapInfo();
  work.start = work.place;
  form.GoTo(kGlide);
}

void Choose(SubForm& form, bool isLast) {
  if (IsPushSoftLabel(SOFT_MODORU)) return form.Pop();
  if (!IsPushKey(KEY_SELECT)) return;
  // Stops at the last piece, without which GetEnd would have nothing to read.
  if (!isLast) return TakeUp(form);
  form.Push(u"これ以上撤去できません");
  form.Pop();
}

// To the new end of the queue, while the dust settles.
void Glide(SubForm& form, bool isLast) {
  constexpr int kFrames = 10;
  const RemovalWork& work = form.GetWork<RemovalWork>();
  const Point end = GetEnd(*work.branch);
  // Held at 10, so that the marker rests at the end if the effect takes longer than the glide.
  const int frame = std::min(form.stepFrame_, kFrames);
  MarkPlace(form, {Graph::Easing(work.start.X, end.X, kFrames, frame, 100),
                   Graph::Easing(work.start.Y, end.Y, kFrames, frame, 100)});
  if (form.stepFrame_ <= kFrames || !MapEffects::GetInstance().IsOver()) return;
  // isLast was worked out after the removal: going from two pieces to one closes the form here,
  // while three to two lets the player choose again.
  isLast ? form.Pop() : form.GoTo(kChoose);
}

void ProRemoval(SubForm& form) {
  const bool isLast = form.GetWork<RemovalWork>().branch->waitFloors_.Size() < 2;
  // Moved in both steps; Glide waits until these effects are over.
  MapScreen::GetInstance().MoveEffects();
  form.processStep_ == kChoose ? Choose(form, isLast) : Glide(form, isLast);
}

void DrawRemoval(SubForm& form, Graphics& g) {
  constexpr int kButton = 71;  // its width
  BottomBar::DrawGuide(g, {.text = Language::LT(u"『<0>』を撤去", u"行列床")});
  // During the glide no key is read, so neither marker nor button is offered.
  if (form.processStep_ != kChoose) return;
  const Point place = MapScreen::GetInstance().ToWindow(form.GetWork<RemovalWork>().place);
  Lib::DrawSeb(g, place.X, place.Y - 20, RESCOM_SEB_CURSOR);
  form.DrawTouchButton(g, Language::LT(u"撤去"), place.X - kButton / 2, place.Y + 30,
                       RESCOM_SEB_SELECT_BUTTON, KEYID_SELECT);
}

const ScreenOps kQueueRemoval{.type = TYPE_REMOVE_WAIT_FLOOR,
                              .rightKey = SOFT_MODORU,
                              .init = InitRemoval,
                              .pro = ProRemoval,
                              .draw = DrawRemoval};

}  // namespace

// The branch is kept as a pointer and has to outlive the form. It needs at least one piece of
// queue floor, as InitRemoval looks for the last one.
Ref<SubForm> MakeQueueRemoval(StoreInfo& branch) {
  Ref<SubForm> form = MakeRef<SubForm>(kQueueRemoval);
  form->GetWork<RemovalWork>().branch = &branch;
  return form;
}

}  // namespace brothwick
