/*
 * Runs the shop where goods are paid for with medals. Pro first hands over deliveries, then takes
 * in the result of a closed goods dialog, and after that answers the keys for the list, the medal
 * shop and the gift code. The offer kept in the form's work is shared by the key handling, the
 * drawing and Finish, and is fetched anew after a purchase. Buying itself happens in the dialog,
 * which reports back through its result.
 */
#include "game/screens/goods/ExtraShop.h"

#include <algorithm>

#include "framework/app/MainPanel.h"
#include "framework/app/ServerClient.h"
#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "game/data/DataTables.h"
#include "game/data/MedalItem.h"
#include "game/drawing/LibDigits.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/LibWindows.h"
#include "game/drawing/SebIds.h"
#include "game/forms/Boxes.h"
#include "game/forms/Buttons.h"
#include "game/forms/ConnectForm.h"
#include "game/player/Player.h"
#include "game/player/goods/BillingManager.h"
#include "game/player/goods/MedalGoods.h"
#include "game/screens/goods/GoodsArrived.h"
#include "game/screens/goods/GoodsDialog.h"
#include "game/screens/goods/GoodsRows.h"
#include "game/screens/goods/MedalShop.h"
#include "game/screens/market/ShopBoxes.h"
#include "game/screens/market/ShopKeeper.h"

namespace brothwick {
namespace {

using data::MedalItem;

// The offer is fetched as soon as the work is created, so it is there before the first step. The
// dialog is kept after it has been pushed because its result is read from here later.
struct ShopWork : ScreenWork {
  Vector<Ptr<MedalItem>> offer = MedalGoods::GetOffer();
  Ref<SubForm> dialog;  // about one of them
  ShopKeeper keeper{RESWINDOW_SEB_ITEM_KEEPER_IN_SHOP};
};

void Init(SubForm& form) { InitGoodsRows(form, 4); }

void WaitForCode(SubForm& form) {
  // The condition turns true once the billing manager no longer has the code marked as sent.
  form.Push(MakeRef<ConnectForm>([] { return !BillingManager::GetInstance().IsCodeSent(); }));
}

// Some players have a code from the maker, for a gift.
void AskForCode(SubForm& form) {
  constexpr int kLength = 12;
  // While a code is still on its way no second one is asked for; the player goes back to waiting
  // for the first.
  if (BillingManager::GetInstance().IsCodeSent()) return WaitForCode(form);
  MakeRef<MainPanel>(u"サポート専用<br>ｼｮｯﾌﾟｺｰﾄﾞを入力して下さい", u"", kLength, InputMode::Alpha,
                     u"ｼｮｯﾌﾟｺｰﾄﾞ")
      ->Show([&form](const std::optional<String>& code) {
        // Without a value nothing is sent and no waiting begins.
        if (!code) return;
        BillingManager::GetInstance().SendCode(*code);
        WaitForCode(form);
      });
}

void Pro(SubForm& form) {
  form.SetSoftLabel(ServerClient::GetInstance().HasUser() ? SOFT_CODE : SOFT_NONE, SOFT_MODORU);
  // Goes before the dialog is looked at. If something has arrived, the result of a closed dialog
  // stays in the work and is read in a later step.
  if (const Ref<SubForm> arrived = DeliverGoods()) return form.Push(arrived);
  auto& [offer, dialog, keeper] = form.GetWork<ShopWork>();
  // Taking the dialog out of the work makes its result count once; otherwise the keeper would give
  // thanks at every step. The dialog closes with 1 after a purchase.
  if (const Ref<SubForm> closed = std::exchange(dialog, nullptr);
      closed && closed->GetResult() == 1) {
    keeper.Say(Language::LT(u"ありがとうございます"));
    offer = MedalGoods::GetOffer();
  }
  // Comes after the new offer was fetched, so the selection moves within the size that now holds.
  form.list_.MoveByKeys(form.select_, offer.Size());
  keeper.Step();
  // The offer may be empty, so the entry is checked before the keeper explains it or a dialog
  // opens.
  if (offer.HasIndex(form.select_)) {
    keeper.Explain(form.select_, Language::LT(offer[form.select_]->explain_));
    if (IsPushKey(KEY_SELECT)) {
      dialog = MakeGoodsDialog(*offer[form.select_]);
      return form.Push(dialog);
    }
  }
  // Where there is no store, the key does nothing, and Draw shows a plain label in place of the
  // button.
  if (Store::GetInstance() && IsPushKey(KEY_1)) {
    return form.Push(MakeMedalShop());
  }
  if (IsPushSoftLabel(SOFT_CODE)) AskForCode(form);
  if (IsPushSoftLabel(SOFT_MODORU)) form.Pop();
}

void DrawGoods(SubForm& form, Graphics& g, MedalItem& goods, const Rect& row) {
  constexpr Rect kIcon{4, 1, 46, 32};
  goods.DrawIcon(g, row.X + kIcon.X + kIcon.Width / 2, row.Y + kIcon.Y + kIcon.Height - 2);
  // The name gets what lies between icon and price. In a row 200 wide it starts at 46, the price
  // stands at 182, and 182 - 38 - 46 leaves 98 pixels; longer names have to be fitted into that.
  const int x = row.X + kIcon.Width, price = row.Right() - 18;
  Lib::DrawFitting(g, Language::LT(goods.name_), x, row.Y + 11, price - 38 - x, Graphics::kTopLeft,
                   COLOR_FONT_BLACK);
  DrawPrice(g, Currency::Medals, goods.price_, price, row.Y + 13);
  form.DrawNew(g, goods.new_, row.X, row.Y + 1);
}

void Draw(SubForm& form, Graphics& g) {
  constexpr Rect kMedals{164, 168, 54, 17}, kLabel{14, 168, 146, 17};
  const ShopWork& work = form.GetWork<ShopWork>();
  DrawTallWindow(form, g, u"もなかショップ");
  DrawGoodsRows(form, g, work.offer.Size(),
                [&](int entry, const Rect& row) { DrawGoods(form, g, *work.offer[entry], row); });
  for (const Rect& plate : {kLabel, kMedals})
    Lib::DrawBox(g, plate, std::array{0xCEDBE6, 0xFFFFFF});
  // The button stands for key 1, which Pro answers under the same condition. The two must change
  // together, or the button would lead nowhere.
  if (Store::GetInstance()) {
    DrawSelectBox(form, g, u"メダルを買う", {14, 167, 146, 19}, ButtonState::Ready,
                  TouchCommand::Click(KEYID_1));
  } else {
    Lib::DrawFitting(g, u"持っているメダル", kLabel.X + kLabel.Width / 2, kLabel.Y + 3,
                     kLabel.Width - 8, Graphics::kTopCenter, COLOR_FONT_BLACK);
  }
  Lib::DrawTokens(g, Lib::TOKEN_MEDAL, Player::GetInstance().GetMedalNum(),
                  kMedals.X + kMedals.Width / 2, kMedals.Y - 1);
  work.keeper.Draw(g, 11, 189, 187);
}

// Whoever was here has seen it all, however far he went down the list.
void Finish(SubForm& form) {
  // Clears the same flags that HasNewGoods looks at.
  for (const Ptr<MedalItem>& goods : form.GetWork<ShopWork>().offer) goods->new_ = Lib::NO;
}

const ScreenOps kExtraShop{.type = TYPE_EXTRA_SHOP,
                           .rightKey = SOFT_MODORU,
                           .init = Init,
                           .pro = Pro,
                           .draw = Draw,
                           .finish = Finish};

}  // namespace

Ref<SubForm> MakeExtraShop() { return MakeRef<SubForm>(kExtraShop); }

bool HasNewGoods() {
  return std::ranges::any_of(MedalGoods::GetOffer(),
                             [](const auto& goods) { return goods->new_ == Lib::YES; });
}

}  // namespace brothwick
