/*
 * Shows one article of the medal shop, sells it, and for items then shows what was received. Pro
 * takes in the answers of forms it opened earlier before it looks at new keys, and Buy turns the
 * outcome of the purchase into a message, a change of step or the end of the dialog. A purchase
 * and the saving of the game belong together, so a failed save is told to the player and ends the
 * attempt. The result 1 tells the caller that something was bought.
 */
#include "game/screens/goods/GoodsDialog.h"

#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "framework/text/TextLayout.h"
#include "game/data/DataTables.h"
#include "game/data/ItemData.h"
#include "game/data/MedalItem.h"
#include "game/drawing/LibDigits.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/LibWindows.h"
#include "game/drawing/SebIds.h"
#include "game/forms/Buttons.h"
#include "game/forms/MessageBox.h"
#include "game/player/Player.h"
#include "game/player/goods/MedalGoods.h"
#include "game/player/goods/Store.h"
#include "game/records/AppData.h"
#include "game/screens/company/HandingOn.h"
#include "game/screens/goods/MedalShop.h"
#include "game/screens/market/LowCost.h"
#include "game/screens/market/ShopBoxes.h"
#include "game/screens/system/SaveGame.h"
#include "game/sound/SoundIds.h"
#include "game/sound/SoundRequests.h"
#include "runtime/util/Log.h"

namespace brothwick {
namespace {

using data::ItemData, data::MedalItem;

constexpr StringView kFastTime =
    u"10分のあいだ 時間が<br>2倍の速さで進みます<br><br>地図のボタンで<br>いつでも切り替えられます";
constexpr StringView kNextGame =
    u"次のゲームへ持っていくもの<br>"
    u"・町の施設：所持数<br>・店舗設備：4個まで<br>・材料：所持数とレベル<br>"
    u"・アイテム：所持数<br>・店員：育成の半分<br><br>"
    u"※作成後にｹﾞｰﾑを進めても<br>周回ﾃﾞｰﾀには反映されません。<br>10年後の引継ぎは無料です。";

// The second step is reached after an item was bought; other goods close the dialog at once.
enum Step : int { kOffers, kHandsOver };

struct GoodsWork : ScreenWork {
  Ptr<MedalItem> goods;
  // Kept so that Pro can read the answer after the message has closed; empty at other times.
  Ref<SubForm> wayToShop;  // while the player reads that he has too few medals

  bool IsForNextGame() const { return goods->type_ == MedalItem::TYPE_CONTINUE; }
};

// The bank comes first. Where more can be bought, the way there is short.
void SayTooFewMedals(SubForm& form) {
  // Both conditions are needed: with no store there is nowhere to send the player, and with medals
  // in the bank he is given the usual message about low funds instead.
  const bool isForSale = Store::GetInstance() && Player::GetInstance().medalBank_ == 0;
  if (!isForSale) return form.Push(CreateLowCostDialog(LOW_COST_MEDAL));
  Ref<SubForm>& way = form.GetWork<GoodsWork>().wayToShop;
  way = MakeDialog(u"メダルが足りません<br>ショップを開きます", u"ｼｮｯﾌﾟへ\t戻る");
  form.Push(way);
}

void SayNoRoom(SubForm& form) {
  const bool isTime = form.GetWork<GoodsWork>().goods->type_ == MedalItem::TYPE_HIGH_SPEED;
  form.Push(isTime ? u"高速ﾓｰﾄﾞの時間を<br>これ以上追加できません" : u"最大数をこえます");
}

// The saving is handed over as a callback, so that the purchase decides when it runs. It has to
// let exceptions through, for Buy relies on them to learn that the save failed.
MedalGoods::Result TakeGoods(const GoodsWork& work) {
  return MedalGoods::Buy(*work.goods, [&] {
    AppData& game = AppData::GetInstance();
    // Goods for the next game need the save that carries the legacy; the others make do with an
    // automatic one.
    work.IsForNextGame() ? game.SaveWithLegacy() : game.SaveGame(SaveKind::Auto);
  });
}

void Buy(SubForm& form) {
  const GoodsWork& work = form.GetWork<GoodsWork>();
  // The refusals and the failed save return from here, so the sound and the change of step below
  // are reached after a finished purchase alone. In those cases the dialog stays at the offer, and
  // the player can try again.
  try {
    switch (TakeGoods(work)) {
      case MedalGoods::Result::NoMedals: return SayTooFewMedals(form);
      case MedalGoods::Result::NoRoom: return SayNoRoom(form);
      case MedalGoods::Result::Done: break;
    }
  } catch (const std::exception& error) {
    Log::Error(u"Nothing was bought, for the game could not be saved", error);
    return form.Push(ExplainLostSave(error));
  }
  PlaySe(RESSND_SE_KIRAN);
  // An item keeps the dialog open to show its contents, and the result follows when the player
  // closes it.
  work.goods->type_ == MedalItem::TYPE_ITEM ? form.GoTo(kHandsOver) : form.Pop(1);
}

void Pro(SubForm& form) {
  constexpr int kToShop = 0;
  GoodsWork& work = form.GetWork<GoodsWork>();
  // Taken out of the work first, so one answer opens the medal shop once. The choice for the shop
  // is the first in the message, hence 0.
  if (const Ref<SubForm> way = std::exchange(work.wayToShop, nullptr);
      way && way->GetResult() == kToShop) {
    return form.Push(MakeMedalShop());
  }
  // Nothing below may run after the purchase, or the select key that closes the dialog would buy a
  // second time.
  if (form.processStep_ == kHandsOver) {
    if (IsPushSoftLabel(SOFT_MODORU, KEY_SELECT)) form.Pop(1);
    return;
  }
  // The question about handing on has been answered with yes, so the purchase goes ahead without
  // asking again.
  if (form.TakeAnswer() == kYes) return Buy(form);
  if (IsPushKey(KEY_SELECT)) {
    const bool isAffordable = Player::GetInstance().GetMedalNum() >= work.goods->price_;
    // The order matters, for AskToHandOn opens a question and must be called last. With 30 medals
    // and a price of 50 the question is skipped, and Buy comes straight to the message about too
    // few medals. If a question was opened, the purchase waits for its answer in a later step.
    if (!work.IsForNextGame() || !isAffordable || !AskToHandOn(form)) Buy(form);
  } else if (IsPushSoftLabel(SOFT_MODORU)) {
    form.Pop();
  }
}

constexpr Size kWindow{222, 199};
constexpr Rect kBox{9, 24, 204, 142};

// In a row 200 wide the text begins at 40 and has 156 pixels. The name gives up 34 of them, which
// leaves 122, so that it ends before the times sign and the number; the explanation below uses the
// full width.
void DrawPresent(Graphics& g, const Get& present, const Rect& row) {
  const ItemData& item = *DataTables::GetInstance().itemList_[present.index];
  const int x = row.X + 40, width = row.Right() - x - 4;
  item.DrawIcon(g, row.X + 5, row.Y + 5);
  Lib::DrawFitting(g, item.GetName(), x, row.Y + 5, width - 34, Graphics::kTopLeft,
                   COLOR_FONT_BLUE);
  Lib::DrawSeb(g, row.Right() - 32, row.Y + 7, RESCOM_SEB_NUM_YELLOW_2, Lib::MARK_TIMES);
  Lib::DrawNumImage(g, RESCOM_SEB_NUM_YELLOW_2, present.num, row.Right() - 8, row.Y + 6,
                    {.anchor = Graphics::ANCHOR_RIGHT});
  Lib::DrawFitting(g, item.explain_, x, row.Y + 22, width, Graphics::kTopLeft, COLOR_FONT_BLACK);
}

void DrawContent(Graphics& g, const MedalItem& goods) {
  // Three presents fit: they start at 26 and end at 164, while the box ends at 166. A fourth would
  // run out of it.
  constexpr int kStep = 46;
  int y = kBox.Y + 2;
  for (const Get& present : MedalGoods::GetPresents(goods)) {
    DrawPresent(g, present, {kBox.X + 2, y, kBox.Width - 4, kStep});
    y += kStep;
  }
  // Items are described by their presents; the other goods get a fixed text.
  if (goods.type_ == MedalItem::TYPE_ITEM) return;
  const bool isTime = goods.type_ == MedalItem::TYPE_HIGH_SPEED;
  if (isTime) goods.DrawIcon(g, kBox.X + kBox.Width / 2, kBox.Y + 42);
  // The fast time leaves 46 pixels at the top for its icon, while the long list for the next game
  // needs the whole box.
  const Rect text = isTime ? Rect{kBox.X, kBox.Y + 46, kBox.Width, kBox.Height - 50} : kBox;
  TextLayout::Draw(g, isTime ? kFastTime : kNextGame, text.X + 6, text.Y + 4, text.Width - 12,
                   text.Height - 8, COLOR_FONT_BLACK, 1,
                   isTime ? Graphics::kCenter : Graphics::kTopLeft);
}

void Draw(SubForm& form, Graphics& g) {
  constexpr Rect kPrice{9, 171, 96, 19}, kButton{113, 171, 92, 19};
  const GoodsWork& work = form.GetWork<GoodsWork>();
  const bool isBought = form.processStep_ == kHandsOver;
  form.DrawWindow(g, kWindow, {}, isBought ? u"商品を受け取りました!" : work.goods->name_);
  Lib::DrawBox(g, kBox);
  DrawContent(g, *work.goods);
  // After the purchase the price and the buy button are left out, and a single button confirms.
  if (isBought) return DrawSelectBox(form, g, u"了解", kWindow.Width / 2, 173);
  Lib::DrawBox(g, kPrice, std::array{0xCEDBE6, 0xFFFFFF});
  DrawPrice(g, Currency::Medals, work.goods->price_, kPrice.X + kPrice.Width / 2, kPrice.Y + 6,
            Graphics::ANCHOR_CENTER);
  DrawSelectBox(form, g, work.IsForNextGame() ? u"作成する" : u"買う", kButton,
                ButtonState::Chosen);
}

const ScreenOps kGoodsDialog{.type = TYPE_GOODS_DIALOG,
                             .rightKey = SOFT_MODORU,
                             .hasScenes = true,
                             .pro = Pro,
                             .draw = Draw};

}  // namespace

Ref<SubForm> MakeGoodsDialog(MedalItem& goods) {
  Ref<SubForm> form = MakeRef<SubForm>(kGoodsDialog);
  // The address is kept, not a copy, so the entry has to outlive the dialog. It must be set before
  // the form first runs or draws, as both use it without a check.
  form->GetWork<GoodsWork>().goods = &goods;
  return form;
}

}  // namespace brothwick
