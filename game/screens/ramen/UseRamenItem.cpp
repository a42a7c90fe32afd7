#include "game/screens/ramen/UseRamenItem.h"

#include "framework/app/Canvas.h"
#include "framework/render/Graph.h"
#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "game/data/Bowl.h"
#include "game/data/ItemData.h"
#include "game/drawing/LibDigits.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/SebIds.h"
#include "game/drawing/SoundIds.h"
#include "game/map/MapEffects.h"
#include "game/map/StoreInfo.h"
#include "game/player/Player.h"
#include "game/player/cooking/RamenItems.h"
#include "game/screens/Boxes.h"
#include "game/screens/Buttons.h"
#include "game/screens/ramen/RamenCard.h"
#include "game/screens/ramen/RamenSkills.h"
#include "game/shell/AppData.h"
#include "runtime/compat/JString.h"

namespace brothwick {
namespace {

enum Step : int { kChoose, kNoEffect, kEffect };
constexpr int kMiddle = 116, kButtonY = 191;
constexpr int kGainStays = 10, kSlide = 12;  // frames

struct ItemWork : ScreenWork {
  Vector<RamenEntry> ramen;
  Ptr<data::ItemData> item;
  int pieces = 1;
  int gain = 0;  // of the last use
  Ref<SubForm> skills;
};

int GetBurst() { return MapEffects::GetEffectMaxFrame(RESEFFECT_SEB_GET_EFFECT); }
int GetShowLength(int step) {
  return step == kEffect ? GetBurst() + kGainStays + kSlide
                         : MapEffects::GetEffectMaxFrame(RESEFFECT_SEB_DOWN_SMOKE);
}

void Use(SubForm& form) {
  ItemWork& work = form.GetWork<ItemWork>();
  work.gain = UseRamenItem(*work.item, work.pieces, *work.ramen[form.page_].ramen);
  AppData::GetInstance().PlaySe(work.gain != 0 ? RESSND_SE_KIRAN : RESSND_SE_PARAM_DOWN);
  form.SetSoftLabel(SOFT_NONE, SOFT_NONE);
  form.GoTo(work.gain != 0 ? kEffect : kNoEffect);
}

void Choose(SubForm& form) {
  ItemWork& work = form.GetWork<ItemWork>();
  const int stock = work.item->GetNum();
  if (stock == 0) return form.Pop();
  form.SetSoftLabel(SOFT_SKILL, SOFT_MODORU);
  int more = work.pieces - 1;
  SubForm::MoveByKeys(more, stock, KEY_LEFT, KEY_RIGHT);
  work.pieces = more + 1;
  SubForm::MoveByKeys(form.page_, work.ramen.Size(), KEY_UP, KEY_DOWN);
  if (Canvas::GetInstance().CheckKeyPulse(KEY_SELECT)) {
    Use(form);
  } else if (IsPushSoftLabel(SOFT_MODORU)) {
    form.Pop();
  } else if (IsPushSoftLabel(SOFT_SKILL)) {
    work.skills = MakeRamenSkills(work.ramen, form.page_);
    form.Push(work.skills);
  }
}

// A first key leads to its end, a second one goes on.
void Watch(SubForm& form) {
  if (!Canvas::GetInstance().CheckKeyPulse(KEY_SELECT | KEY_SOFT2)) return;
  const int length = GetShowLength(form.processStep_);
  if (form.stepFrame_ < length) {
    form.stepFrame_ = length;
  } else if (form.processStep_ == kEffect && form.GetWork<ItemWork>().item->GetNum() > 0) {
    form.GetWork<ItemWork>().pieces = 1;
    form.GoTo(kChoose);
  } else {
    form.Pop();
  }
}

void ProUseItem(SubForm& form) {
  const Ref<SubForm> closed = std::exchange(form.GetWork<ItemWork>().skills, nullptr);
  if (closed) form.page_ = closed->page_;
  form.processStep_ == kChoose ? Choose(form) : Watch(form);
}

// An arrow now and then says which way it will go, or a 0 that it won't; afterwards its gain stands
// there for a moment, and then the new value slides in.
bool DrawChange(const SubForm& form, Graphics& g, int value, int direction, int gain,
                const Rect& cell) {
  const Point middle{cell.X + cell.Width / 2, cell.Y + 3};
  if (form.processStep_ == kChoose) {
    if (form.loopCounter_ / 12 % 2 != 0) return false;
    if (direction == 0) {
      Lib::DrawNumImage(g, RESCOM_SEB_NUM_RED, 0, middle.X, middle.Y,
                        {.anchor = Graphics::ANCHOR_CENTER, .isSigned = true});
      return true;
    }
    enum Arrow { UP, DOWN };
    Lib::GetCommonPack().DrawSeb(g, middle.X - 5, cell.Y + 2, RESCOM_SEB_CHANGE,
                                 direction > 0 ? UP : DOWN);
    return true;
  }
  if (form.processStep_ == kNoEffect) return false;
  const int late = form.stepFrame_ - GetBurst() - kGainStays;
  if (late < 0) {
    Lib::DrawNumImage(g, RESCOM_SEB_NUM_GREEN, gain, middle.X, middle.Y,
                      {.anchor = Graphics::ANCHOR_CENTER, .isSigned = true});
    return true;
  }
  g.PushClipRect(cell.X, cell.Y, cell.Width, cell.Height);
  Lib::DrawNumImage(g, RESCOM_SEB_NUM_BLUE, value, middle.X,
                    middle.Y + Graph::Easing(16, 0, kSlide, std::min(late, kSlide), 100),
                    {.anchor = Graphics::ANCHOR_CENTER});
  g.PopClip();
  return true;
}

void DrawCard(SubForm& form, Graphics& g) {
  const ItemWork& work = form.GetWork<ItemWork>();
  const RamenEntry& entry = work.ramen[form.page_];
  const ItemParam param = work.item->GetRamenItemType();
  const int direction = ForeseeRamenItem(*work.item, *entry.ramen);
  Rect changed;
  DrawRamenCard(form, g,
                {.entry = entry,
                 .bowl = Player::GetInstance().GetMainShopInfo().GetBowl(),
                 .drawChange = [&](ItemParam value, const Rect& cell) {
                   if (value != param) return false;
                   changed = cell;
                   return DrawChange(form, g, entry.ramen->GetItemParam(param), direction,
                                     work.gain, cell);
                 }});
  if (form.processStep_ == kChoose) return;
  MapEffects::DrawEffect(
      g, changed.X + changed.Width / 2, changed.Y + changed.Height / 2,
      form.processStep_ == kEffect ? RESEFFECT_SEB_GET_EFFECT : RESEFFECT_SEB_DOWN_SMOKE,
      form.stepFrame_, MapEffects::Sound::Silent);
}

void DrawChoice(SubForm& form, Graphics& g) {
  const ItemWork& work = form.GetWork<ItemWork>();
  const int count = work.ramen.Size();
  if (count > 1) {
    form.DrawLRArrow(g, 56, 10, 120, FormToolbox::ArrowReach::Near,
                     GameView::Join(GameView::VALUE_PAGE, (form.page_ + count - 1) % count),
                     GameView::Join(GameView::VALUE_PAGE, (form.page_ + 1) % count));
  }
  const String use = Language::LT(work.item->name_) + u'\t' + JString::ValueOf(work.pieces);
  DrawSelectBox(form, g, Language::LT(u"<0> <1>個使用", use), kMiddle, kButtonY);
  if (work.item->GetNum() > 1) form.DrawLRArrow(g, 16, kButtonY + 9, 200);
}

void DrawOutcome(SubForm& form, Graphics& g) {
  const int length = GetShowLength(form.processStep_);
  if (form.processStep_ == kNoEffect) {
    const int rise = Graph::Easing(20, 0, length, std::min(form.stepFrame_, length), 100);
    g.PushClipRect(0, kButtonY, 2 * kMiddle, 20);
    Lib::DrawFitting(g, Language::LT(u"効果がなかった…"), kMiddle, kButtonY + 4 + rise, 200,
                     Graphics::kTopCenter, COLOR_FONT_BLACK);
    g.PopClip();
  }
  if (form.stepFrame_ >= length) {
    Lib::GetCommonPack().DrawSeb(g, 214, 197, RESCOM_SEB_PUSH_BLINK, form.loopCounter_ / 8);
  }
  GameView::AddTouch(GameView::ID_KEYCLICK);
}

void DrawUseItem(SubForm& form, Graphics& g) {
  DrawTallWindow(form, g, u"アイテム使用");
  DrawCard(form, g);
  form.processStep_ == kChoose ? DrawChoice(form, g) : DrawOutcome(form, g);
}

const ScreenOps kUseRamenItem{.type = TYPE_USE_RAMEN_ITEM,
                              .leftKey = SOFT_SKILL,
                              .rightKey = SOFT_MODORU,
                              .pro = ProUseItem,
                              .draw = DrawUseItem};

}  // namespace

Ref<SubForm> MakeUseRamenItem(const Vector<RamenEntry>& ramen, int shown, data::ItemData& item) {
  Ref<SubForm> form = MakeRef<SubForm>(kUseRamenItem);
  ItemWork& work = form->GetWork<ItemWork>();
  work.ramen = ramen;
  work.item = &item;
  form->page_ = shown;
  return form;
}

}  // namespace brothwick
