/*
 * Runs the window in which the player picks a ramen and a number of pieces of one item, and then
 * uses them on it. processStep_ steers both input and drawing: during kChoose keys are read and
 * the cell of the affected value blinks between value and forecast, and after Use has changed the
 * recipe an effect plays while WatchEffect runs in place of Choose. form.page_ is the index of the
 * ramen in work.ramen; the skills window starts from it and hands its own page back once closed.
 * MakeUseRamenItem has to fill the work before the form runs, because the steps use it unchecked.
 */
#include "game/screens/ramen/UseRamenItem.h"

#include "framework/render/Graph.h"
#include "framework/render/Graphics.h"
#include "game/data/Bowl.h"
#include "game/data/ItemData.h"
#include "game/drawing/LibDigits.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/SebIds.h"
#include "game/forms/Boxes.h"
#include "game/map/MapEffects.h"
#include "game/map/StoreInfo.h"
#include "game/player/Player.h"
#include "game/player/cooking/RamenItems.h"
#include "game/screens/market/ItemList.h"
#include "game/screens/market/UsePieces.h"
#include "game/screens/ramen/RamenCard.h"
#include "game/screens/ramen/RamenSkills.h"
#include "game/sound/SoundIds.h"
#include "game/sound/SoundRequests.h"

namespace brothwick {
namespace {

// Use adds both to the length of the burst, and DrawGain divides the same time among gain and
// slide, so a change here reaches both.
constexpr int kGainStays = 10, kSlide = 12;  // frames

struct RamenItemWork : PiecesWork {
  Vector<RamenEntry> ramen;
  int gain = 0;  // of the last use
  // Kept to read its page after it has closed; null when there is nothing to take over.
  Ref<SubForm> skills;
};

// True for 12 frames and false for the next 12: counters 0 to 11 give true, 12 to 23 false, and 24
// begins anew.
bool IsForecastTurn(const SubForm& form) {
  constexpr int kBlink = 12;  // frames
  return form.loopCounter_ / kBlink % 2 == 0;
}

int GetBurst() { return Lib::GetSeb(RESEFFECT_SEB_GET_EFFECT).GetMaxFrame(); }

void Use(SubForm& form) {
  RamenItemWork& work = form.GetWork<RamenItemWork>();
  // If even one piece would do nothing, the player is told so and UseRamenItem isn't called; the
  // form stays in kChoose.
  if (ForeseeRamenItem(*work.item, 1, *work.ramen[form.page_].ramen) == 0) {
    return form.Push(u"このラーメンには<br>もう効きません");
  }
  // The recipe changes here, before the effect starts. DrawGain covers the new value with the gain
  // until the slide begins.
  work.gain = UseRamenItem(*work.item, work.pieces, *work.ramen[form.page_].ramen);
  if (work.gain != 0) {
    PlaySe(RESSND_SE_KIRAN);
    ShowEffect(form, PiecesWork::kEffect, GetBurst() + kGainStays + kSlide);
  } else {
    PlaySe(RESSND_SE_PARAM_DOWN);
    ShowEffect(form, PiecesWork::kNoEffect, Lib::GetSeb(RESEFFECT_SEB_DOWN_SMOKE).GetMaxFrame());
  }
}

void Choose(SubForm& form) {
  RamenItemWork& work = form.GetWork<RamenItemWork>();
  form.SetSoftLabel(SOFT_SKILL, SOFT_MODORU);
  // The page moves before the pieces are asked for, so a use in the same step goes to the ramen
  // just turned to.
  SubForm::MoveByKeys(form.page_, work.ramen.Size(), KEY_UP, KEY_DOWN);
  if (ChoosePieces(form)) {
    Use(form);
  } else if (IsPushSoftLabel(SOFT_SKILL)) {
    work.skills = MakeRamenSkills(work.ramen, form.page_);
    form.Push(work.skills);
  }
}

void ProUseItem(SubForm& form) {
  // The exchange empties the field, so the page is taken over once. If it stayed, the old page
  // would overwrite each later move in Choose.
  const Ref<SubForm> closed = std::exchange(form.GetWork<RamenItemWork>().skills, nullptr);
  if (closed) form.page_ = closed->page_;
  form.processStep_ == PiecesWork::kChoose ? Choose(form) : WatchEffect(form);
}

// There is no room for a comma in the cells of depth, aroma, volume and charisma.
void DrawNewValue(Graphics& g, ItemParam param, int value, const Rect& cell) {
  // Relies on the order of ItemParam: the four parameters start at depth, and what comes before
  // them is drawn by DrawRamenValue.
  if (param < ITEM_PARAM_DEPTH) return DrawRamenValue(g, param, value, cell, {.isNew = true});
  Lib::DrawNumImage(g, RESCOM_SEB_NUM_BLUE, value, cell.X + cell.Width / 2, cell.Y + 3,
                    {.anchor = Graphics::ANCHOR_CENTER});
}

// Its gain stands there for a moment, and then the new value slides in.
bool DrawGain(SubForm& form, Graphics& g, const RamenRecipe& ramen, const Rect& cell) {
  const RamenItemWork& work = form.GetWork<RamenItemWork>();
  // Nothing was gained, so the card is left to show its plain value.
  if (form.processStep_ == PiecesWork::kNoEffect) return false;
  // Frames since the gain went away, negative while it still stands. With a burst of 20 frames the
  // gain is shown up to frame 29, the slide starts at 30 and is over at 42.
  const int late = form.stepFrame_ - GetBurst() - kGainStays;
  if (late < 0) {
    Lib::DrawNumImage(g, RESCOM_SEB_NUM_GREEN, work.gain, cell.X + cell.Width / 2, cell.Y + 3,
                      {.anchor = Graphics::ANCHOR_CENTER, .isSigned = true});
    return true;
  }
  const ItemParam param = work.item->GetRamenItemType();
  // Goes from 16 down to 0, and std::min holds it at the end should the step last longer. The clip
  // hides the part of the number still below the cell.
  const int below = Graph::Easing(16, 0, kSlide, std::min(late, kSlide), 100);
  g.PushClipRect(cell.X, cell.Y, cell.Width, cell.Height);
  DrawNewValue(g, param, ramen.GetItemParam(param),
               {cell.X, cell.Y + below, cell.Width, cell.Height});
  g.PopClip();
  return true;
}

// What so many pieces would bring, now and then in place of the value.
bool DrawExpectedGain(SubForm& form, Graphics& g, const RamenRecipe& ramen, const Rect& cell) {
  const RamenItemWork& work = form.GetWork<RamenItemWork>();
  const int gain = ForeseeRamenItem(*work.item, work.pieces, ramen);
  // Out of turn DrawItemForecast returns false, which leaves the value visible. In turn, when
  // these pieces would bring nothing, it shows its arrow or 0 instead of a number.
  if (gain == 0 || !IsForecastTurn(form)) return DrawItemForecast(form, g, *work.item, ramen, cell);
  Lib::DrawNumImage(g, RESCOM_SEB_NUM_GREEN, gain, cell.X + cell.Width / 2, cell.Y + 3,
                    {.anchor = Graphics::ANCHOR_CENTER, .isSigned = true});
  return true;
}

void DrawCard(SubForm& form, Graphics& g) {
  const RamenItemWork& work = form.GetWork<RamenItemWork>();
  const RamenEntry& entry = work.ramen[form.page_];
  const ItemParam param = work.item->GetRamenItemType();
  // Filled by the callback while the card is drawn and read afterwards to centre the effect, so
  // the card has to come first.
  Rect changed;
  DrawRamenCard(form, g,
                {.entry = entry,
                 .bowl = Player::GetInstance().GetMainShopInfo().GetBowl(),
                 .drawChange = [&](ItemParam value, const Rect& cell) {
                   if (value != param) return false;
                   changed = cell;
                   if (form.processStep_ == PiecesWork::kChoose) {
                     return DrawExpectedGain(form, g, *entry.ramen, cell);
                   }
                   return DrawGain(form, g, *entry.ramen, cell);
                 }});
  if (form.processStep_ == PiecesWork::kChoose) return;
  // Silent, because Use has already played the sound.
  MapEffects::DrawEffect(g, changed.X + changed.Width / 2, changed.Y + changed.Height / 2,
                         form.processStep_ == PiecesWork::kEffect ? RESEFFECT_SEB_GET_EFFECT
                                                                  : RESEFFECT_SEB_DOWN_SMOKE,
                         form.stepFrame_, MapEffects::Sound::Silent);
}

void DrawUseItem(SubForm& form, Graphics& g) {
  DrawTallWindow(form, g, u"アイテム使用");
  DrawCard(form, g);
  DrawPieces(form, g);
  const int count = form.GetWork<RamenItemWork>().ramen.Size();
  // With a single ramen there is nowhere to turn, and during the effect the page must stay on the
  // ramen that was changed.
  if (form.processStep_ != PiecesWork::kChoose || count < 2) return;
  // Adding count - 1 steps back without going below 0: from page 0 of 3 it gives 2 % 3 = 2, the
  // last page.
  form.DrawLRArrow(g, 56, 10, 120, FormToolbox::ArrowReach::Near,
                   GameView::Join(GameView::VALUE_PAGE, (form.page_ + count - 1) % count),
                   GameView::Join(GameView::VALUE_PAGE, (form.page_ + 1) % count));
}

const ScreenOps kUseRamenItem{.type = TYPE_USE_RAMEN_ITEM,
                              .leftKey = SOFT_SKILL,
                              .rightKey = SOFT_MODORU,
                              .pro = ProUseItem,
                              .draw = DrawUseItem};

}  // namespace

// The form keeps the address of item, which therefore has to outlive it. shown must be a valid
// index, so ramen can't be empty.
Ref<SubForm> MakeUseRamenItem(const Vector<RamenEntry>& ramen, int shown, data::ItemData& item) {
  Ref<SubForm> form = MakeRef<SubForm>(kUseRamenItem);
  RamenItemWork& work = form->GetWork<RamenItemWork>();
  work.ramen = ramen;
  work.item = &item;
  form->page_ = shown;
  return form;
}

bool DrawItemForecast(const SubForm& form, Graphics& g, const data::ItemData& item,
                      const RamenRecipe& ramen, const Rect& cell) {
  enum Arrow { UP, DOWN };
  if (!IsForecastTurn(form)) return false;
  // One piece is enough to learn the direction, whatever number the player has chosen.
  const int direction = ForeseeRamenItem(item, 1, ramen), middle = cell.X + cell.Width / 2;
  if (direction == 0) {
    Lib::DrawNumImage(g, RESCOM_SEB_NUM_RED, 0, middle, cell.Y + 3,
                      {.anchor = Graphics::ANCHOR_CENTER, .isSigned = true});
  } else {
    Lib::DrawSeb(g, middle - 5, cell.Y + 2, RESCOM_SEB_CHANGE, direction > 0 ? UP : DOWN);
  }
  return true;
}

// The callback runs after this function has returned, so it holds a Ref of its own to the ramen.
// The list it passes has one entry, hence page 0.
Ref<SubForm> MakeRamenItems(const Ref<RamenRecipe>& ramen) {
  return MakeItemList(&data::ItemData::IsRamenItem, [ramen](data::ItemData& item) {
    return MakeUseRamenItem({FindRamen(ramen)}, 0, item);
  });
}

}  // namespace brothwick
