/*
 * Announces a bonus of the company's rank with a message and a picture, and buys it when the
 * celebration is through. MakeBonusReward stores the bonus and the number of times before the
 * window starts, since InitBonus builds the message from them. The message is made while the bonus
 * is still unpaid, so the limits it reads are the old ones. ProBonus then buys with the same two
 * values and closes the window.
 */
#include "game/screens/company/BonusReward.h"

#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "game/data/DataTables.h"
#include "game/data/StoreData.h"
#include "game/data/StoreParts.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/SebIds.h"
#include "game/player/Player.h"
#include "game/screens/story/Celebration.h"
#include "game/screens/story/EventWindow.h"
#include "game/screens/story/Reward.h"
#include "runtime/compat/JString.h"

namespace brothwick {
namespace {

using data::Rank;

struct BonusWork : CelebrationWork {
  Ptr<Rank::Data> bonus;
  int times = 1;
};

// The <0> in these texts takes the whole gain, not the number of purchases. Shops and research
// points don't come here, as GetMessage words them itself.
StringView GetText(Rank::Type type) {
  switch (type) {
    case Rank::TYPE_WATER_RATIO_LIMIT_UP: return u"製麺時の加水率の上限が<br><0>%アップした";
    case Rank::TYPE_WATER_RATIO_LIMIT_DOWN: return u"製麺時の加水率の下限が<br><0>%ダウンした";
    case Rank::TYPE_THICK_LIMIT_UP: return u"麺を<0>段階太く<br>作れるようになった";
    case Rank::TYPE_THICK_LIMIT_DOWN: return u"麺を<0>段階細く<br>作れるようになった";
    case Rank::TYPE_SHAPE_ADD: return u"麺を<0>段階<br>ちぢれさせられるようになった";
    case Rank::TYPE_SOUP_MATERIAL_UP: return u"スープ材料を<0>つ多く<br>入れられるようになった";
    case Rank::TYPE_TOPPING_UP: return u"トッピングを<0>つ多く<br>入れられるようになった";
    case Rank::TYPE_LINE_FLOOR: return u"行列床を<0>つ多く<br>設置できるようになりました";
    case Rank::TYPE_INVEST_UP: return u"一度に行える投資回数が<br><0>回多くなった";
    case Rank::TYPE_STRATEGY_UP: return u"戦略ゲージの増える速度が<br><0>段階早くなった";
    case Rank::TYPE_MOVE_ITEM_UP: return u"一度に発動できる時間アイテムが<br><0>つ増えた";
    default: return u"";  // for those below, and for maps, which show it themselves
  }
}

String GetMessage(const Rank::Data& bonus, int times) {
  const Rank::Type type = bonus.GetTypeA();
  // A shop is settled before GetRaise() is read, as its message needs no step.
  if (type == Rank::TYPE_STORE_ADD) {
    return Language::LT(u"<0>を<br>手に入れました",
                        DataTables::GetInstance().storeDataList_[bonus.GetStoreIndex()]->GetName());
  }
  // A step of 2 bought 3 times gives a gain of 6.
  const int gain = times * bonus.parent_->GetRaise()->step;
  if (type != Rank::TYPE_POINT_UP) return Language::LT(GetText(type), gain);
  // The bonus isn't bought yet, so this is the old maximum: with 500 and a gain of 100 the text
  // reads 500 → 600. Buying before the message is made would count the gain twice.
  const int most = Player::GetInstance().GetResearchPointMax();
  // One string carries all the values, parted by tabs, in the order of <0>, <1> and <2>.
  return Language::LT(u"<0>の最大所持数が<br><1> → <2><br>にアップした",
                      Player::GetPointName() + u'\t' + JString::ValueOf(most) + u'\t' +
                          JString::ValueOf(most + gain));
}

void InitBonus(SubForm& form) {
  BonusWork& work = form.GetWork<BonusWork>();
  form.SetEvent(EVENT_HAPPY);
  work.message = GetMessage(*work.bonus, work.times);
}

void ProBonus(SubForm& form) {
  if (!ProCelebration(form)) return;
  const BonusWork& work = form.GetWork<BonusWork>();
  // The only place that pays. A window that goes away before the celebration is through has bought
  // nothing.
  Player::GetInstance().BuyRankBonus(*work.bonus, work.times);
  form.Pop();
}

// What cooks get is on the buttons of their kitchen.
enum Kitchen : int { kNoodles, kSoup, kToppings = 3 };
// The value of the enum is itself the frame of the button's sprite, which is why kToppings is 3
// and not 2.
void DrawKitchen(Graphics& g, Kitchen button) {
  Lib::DrawSeb(g, 63, 52, RESWINDOW_SEB_CREATE_BUTTON, button);
}

void DrawFloor(Graphics& g, const Rect& frame) {
  using data::StoreParts;
  StoreParts::DrawSample(g, frame.X + (frame.Width - 60) / 2, 67, {StoreParts::TYPE_WAIT_FLOOR},
                         {});
}

void DrawPicture(Graphics& g, const Rank::Data& bonus, int time) {
  const Rank::Type type = bonus.GetTypeA();
  // Relies on the order of Rank::Type: whatever stands before TYPE_SOUP_MATERIAL_UP counts as a
  // matter of noodles. A new type put in front of it would get the noodle button too.
  if (type < Rank::TYPE_SOUP_MATERIAL_UP) return DrawKitchen(g, kNoodles);
  if (type == Rank::TYPE_SOUP_MATERIAL_UP) return DrawKitchen(g, kSoup);
  if (type == Rank::TYPE_TOPPING_UP) return DrawKitchen(g, kToppings);
  if (type == Rank::TYPE_STORE_ADD) {
    return DrawReward(g, {.type = Get::TYPE_STORE, .index = bonus.GetStoreIndex()}, time);
  }
  // The kinds left over share one frame, with the picture centred in it. An icon 17 wide starts at
  // 72 + (77 - 17) / 2 = 102.
  constexpr Rect kFrame{72, 48, 77, 53};
  Lib::DrawWide(g, kFrame.X, kFrame.Y, RESWINDOW_SEB_REWARD_FRAME, kFrame.Width);
  switch (type) {
    case Rank::TYPE_LINE_FLOOR: return DrawFloor(g, kFrame);
    case Rank::TYPE_INVEST_UP:
      return Lib::DrawCenterSeb(g, kFrame, RESWINDOW_SEB_MORE_INVESTMENTS, 0);
    case Rank::TYPE_STRATEGY_UP:
      return Lib::DrawCenterSeb(g, kFrame, RESWINDOW_SEB_FASTER_STRATEGY, 0);
    case Rank::TYPE_MOVE_ITEM_UP:
      return Lib::DrawCenterSeb(g, kFrame, RESWINDOW_SEB_MORE_TIMED_ITEMS, 0);
    default: return bonus.DrawIcon(g, kFrame.X + (kFrame.Width - 17) / 2, 66);
  }
}

void DrawBonus(SubForm& form, Graphics& g) {
  DrawEventScene(form, g);
  DrawPicture(g, *form.GetWork<BonusWork>().bonus, form.loopCounter_);
  DrawCelebration(form, g);
}

const ScreenOps kBonusReward{
    .type = TYPE_GET_EVENT, .init = InitBonus, .pro = ProBonus, .draw = DrawBonus};

}  // namespace

Ref<SubForm> MakeBonusReward(Rank::Data& bonus, int times) {
  Ref<SubForm> form = MakeRef<SubForm>(kBonusReward);
  BonusWork& work = form->GetWork<BonusWork>();
  // Keeps the address and no copy, so the bonus has to outlive the window.
  work.bonus = &bonus;
  work.times = times;
  return form;
}

}  // namespace brothwick
