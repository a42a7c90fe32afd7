/*
 * Runs a shop in three steps: it greets the player, asks the store for news behind a connection
 * window, and then sells from a list. What has to last from one frame to the next lies in
 * ShopWork. A purchase takes several passes: Choose notes the product and pushes a question, Sell
 * takes the answer on a later pass, and Buy asks the store on another thread and hands the receipt
 * to BillingManager. Goods that have arrived are shown before the shop listens to keys again.
 */
#include "game/screens/goods/MedalShop.h"

#include "framework/app/ServerClient.h"
#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "framework/text/TextLayout.h"
#include "game/data/MedalItem.h"
#include "game/data/Talk.h"
#include "game/drawing/LibDigits.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/LibWindows.h"
#include "game/drawing/SebIds.h"
#include "game/forms/Boxes.h"
#include "game/forms/Buttons.h"
#include "game/forms/ConnectForm.h"
#include "game/forms/MessageBox.h"
#include "game/forms/Outside.h"
#include "game/player/Player.h"
#include "game/player/goods/BillingManager.h"
#include "game/player/goods/PaymentLedger.h"
#include "game/screens/goods/GoodsArrived.h"
#include "game/screens/goods/GoodsRows.h"
#include "game/screens/goods/PurchaseLogView.h"
#include "game/screens/story/TalkWindow.h"

namespace brothwick {
namespace {

using Word = BillingManager::Word;

// The first time he says more.
struct Words {
  Word word;
  // Where later is empty he says nothing after the first time, and the player goes straight on to
  // what follows.
  StringView first, later;
};
constexpr Words kWords[] = {
    {Word::Welcome,
     u"ここは、世界的に見て超レアな<br>｢メダル｣を売るお店ですよ。\t"
     u"なかなかの金額だからよく考えて買っていってくださいね。\tフフフ。",
     u"フフフ<br>いらっしゃい。"},
    {Word::RealMoney,
     u"おや、お目が高いですね。\t"
     u"こちらは<co=60,100,200>現実のお金で購入する</co>ステキな商品です。\t"
     u"ちびっこは、<co=60,100,200>保護者の方</"
     u"co>に確認してから購入するようにして下さいね。フフフ。",
     u""},
    {Word::Farewell, u"これからいつでもお店はありますからいつでも来て下さいね。",
     u"フフフ<br>また来てくださいね。"},
    {Word::NoAnswer,
     u"おっと…<br>本部との<co=60,100,200>通信に失敗</co>してしまいました。\t"
     u"電波や通信の状態を確認して<br>もう一回お店に来ると…\t"
     u"本来のステキな商品が陳列されますよ。\tというわけで…<br>またお待ちしています。",
     u""},
};

enum Step : int { kGreets, kAsks, kSells };

struct ShopWork : ScreenWork {
  // Null until the store has been asked, which is how Pro tells asking from taking the answer.
  std::unique_ptr<Errand<PurchaseNews>> news;
  // As Sell fetched them last. Draw reads this same list, so the number of rows and their contents
  // agree.
  Vector<Ptr<const BillingItem>> sales;
  String chosen;  // the product about which the player is asked
};

void Say(SubForm& form, StringView pages, StringView argument = u"") {
  form.Push(MakeTalkForm(pages, data::Talk::TYPE_SPECIAL_SHOP, 0, argument));
}

void Say(SubForm& form, Word word) {
  for (const Words& words : kWords) {
    if (words.word != word) continue;
    const bool isFirst = BillingManager::GetInstance().SayFirst(word);
    if (isFirst || !words.later.empty()) Say(form, isFirst ? words.first : words.later);
  }
}

// The errand holds its own copy of the inquiry. The connection window refers to the pointer inside
// ShopWork, not to a local variable, so that pointer has to stay in place as long as the window is
// up.
void AskForNews(SubForm& form) {
  auto& news = form.GetWork<ShopWork>().news;
  const auto inquiry = BillingManager::GetInstance().MakeInquiry(BillingManager::Details::Yes);
  news = std::make_unique<Errand<PurchaseNews>>([inquiry] { return inquiry.Ask(); });
  form.Push(MakeRef<ConnectForm>([&news] { return news->IsOver(); }));
}

// Without an answer there is nothing to sell.
void TakeNews(SubForm& form) {
  // There are three ways out. An answer leads to the sale, an errand that ended without one makes
  // him excuse himself before the shop closes, and an errand that isn't over when control comes
  // back closes it without a word.
  const Errand<PurchaseNews>& news = *form.GetWork<ShopWork>().news;
  if (news.IsOver() && news.GetResult()) {
    BillingManager::GetInstance().UpdateBillingItems(*news.GetResult());
    return form.GoTo(kSells);
  }
  if (news.IsOver()) Say(form, Word::NoAnswer);
  form.Pop();
}

// On a thread of its own. Paid currency needs its ledger.
std::optional<Receipt> AskStore(StringView product) {
  // The check comes before the purchase flow, so when the ledger is silent nothing is bought.
  // Products that aren't paid currency skip it and never ask the ledger.
  if (PaymentLedger::IsPaymentProduct(product) && !PaymentLedger::GetPaymentMoney()) {
    throw IOException(u"The ledger doesn't answer");
  }
  return Store::GetInstance()->LaunchPurchaseFlow(product);
}

void Buy(SubForm& form) {
  ServerClient::GetInstance().CountVisit(u"shop");
  // The product's name is copied into the task, because that runs on another thread and shouldn't
  // reach into the form's work.
  form.Push(MakeRef<HttpForm<std::optional<Receipt>>>(
      [product = form.GetWork<ShopWork>().chosen] { return AskStore(product); },
      [](const std::optional<Receipt>& receipt) {
        // No receipt means that nothing was bought, so nothing is entered and no task is
        // registered.
        if (!receipt) return;
        BillingManager::GetInstance().Purchase(*receipt);
        BillingManager::GetInstance().RegistApplyTask(BillingManager::Notice::Yes);
      }));
}

String SayPrice(const BillingItem& item) {
  const bool isMonthly = item.type == BillingItem::TYPE_SUBSCRIPTION;
  return isMonthly ? Language::LT(u"月額 <0>", *item.price) : *item.price;
}

// What can't be bought is refused before chosen is set. Therefore a refusal leaves no question
// open whose answer could start a purchase.
void Choose(SubForm& form, const BillingItem& item) {
  const bool isPack = item.product.type == ProductId::MEDAL;
  if (item.state == BillingItem::STATE_PURCHASED) {
    return Say(form,
               u"あー、残念ながら<br>そちらは<co=60,100,200>売り切れ</co>です。<br>"
               u"他の商品もご覧下さいませ。");
  }
  // Reaching the limit exactly is allowed. If it were 1000 and the player had 950, a pack of 50
  // would pass and one of 51 would be refused. Other goods add no medals here and aren't checked.
  if (isPack && Player::GetInstance().GetMedalNum() + item.product.value > Player::kMaxMedals) {
    return Say(form, u"メダルが最大の<0>枚を超えてしまいます。", Lib::Comma(Player::kMaxMedals));
  }
  // Kept as text and not as a row, since Sell replaces the list on each pass and a row could then
  // mean another product.
  form.GetWork<ShopWork>().chosen = item.product.text;
  Say(form, Word::RealMoney);
  form.Push(Language::LT(u"<0>の購入", item.GetName()) + u" (" + SayPrice(item) + u")<br>" +
                Language::LT(item.explain),
            BUTTONSTR_HAI_IIE, kNo);
}

// Without this function there is no help button, its key does nothing, and the plate below the
// list takes the whole width.
bool HasHelp() { return !!Outside::Get().openPaymentHelp; }

void Sell(SubForm& form) {
  auto& sales = form.GetWork<ShopWork>().sales;
  // Comes before the answer and the keys: as long as there is something to hand over, the rest of
  // the pass is left out.
  if (const Ref<SubForm> arrived = DeliverGoods()) return form.Push(arrived);
  // Answers the question from Choose; Buy then relies on the product noted there.
  if (form.TakeAnswer() == kYes) return Buy(form);
  // Fetched again on each pass, so that a state changed by a purchase shows without reopening the
  // shop. It has to come before the cursor moves, which needs the present size.
  sales = BillingManager::GetInstance().GetSales();
  form.list_.MoveByKeys(form.select_, sales.Size());
  // The index check also covers an empty list, where select_ points to nothing.
  if (IsPushKey(KEY_SELECT) && sales.HasIndex(form.select_)) {
    Choose(form, *sales[form.select_]);
  } else if (HasHelp() && IsPushKey(KEY_2)) {
    Outside::Get().openPaymentHelp();
  } else if (IsPushSoftLabel(SOFT_RIREKI)) {
    form.Push(MakePurchaseLogView());
  } else if (IsPushSoftLabel(SOFT_MODORU)) {
    Say(form, Word::Farewell);
    form.Pop();
  }
}

void Init(SubForm& form) { InitGoodsRows(form, 4); }

void Pro(SubForm& form) {
  switch (form.processStep_) {
    // The step is set before he speaks, so that the shop goes on with the question to the store
    // and doesn't greet again.
    case kGreets: form.GoTo(kAsks); return Say(form, Word::Welcome);
    case kAsks: return form.GetWork<ShopWork>().news ? TakeNews(form) : AskForNews(form);
    default: Sell(form);
  }
}

// How it stands with a product, or what it costs.
String GetLabel(const BillingItem& item) {
  if (item.state == BillingItem::STATE_SALE) return SayPrice(item);
  return item.type == BillingItem::TYPE_SUBSCRIPTION ? u"契約中" : u"売切れ";
}

// The label is measured first and the name gets what is left. In a row 200 wide that starts at 16,
// the name starts at 66 and the label ends at 198: a label of 40 leaves 198 - 40 - 6 - 66 = 86 for
// the name. A label wider than 62 counts as 62 and is fitted into that, so a long price can't push
// the name out.
void DrawProduct(Graphics& g, const BillingItem& item, const Rect& row) {
  constexpr int kIcon = 50, kPrice = 62;
  const int middle = row.X + kIcon / 2, x = row.X + kIcon, right = row.Right() - 18;
  const String label = GetLabel(item);
  const int labelWidth = std::min(g.StringWidth(label), kPrice);
  if (item.product.type == ProductId::MEDAL) {
    Lib::DrawSeb(g, middle - 8, row.Y + 9, RESCOM_SEB_RESEARCH_POINT_ICON, Lib::TOKEN_MEDAL);
  } else {
    data::MedalItem::DrawIcon(g, middle, row.Y + 31, item.id, 0);
  }
  Lib::DrawFitting(g, item.GetName(), x, row.Y + 11, right - labelWidth - 6 - x, Graphics::kTopLeft,
                   COLOR_FONT_BLACK);
  Lib::DrawFitting(g, label, right, row.Y + 11, kPrice, Graphics::ANCHOR_RIGHT, COLOR_FONT_BLUE);
}

void Draw(SubForm& form, Graphics& g) {
  constexpr Rect kHelp{168, 178, 50, 19};
  // With help the plate ends at 14 + 148 = 162, six pixels before the button. Without it the plate
  // is as wide as the box of the list.
  const Rect plate{14, 170, HasHelp() ? 148 : 204, 34};
  // Before this step the sales haven't been fetched, and he is still talking or waiting for the
  // store.
  if (form.processStep_ != kSells) return;
  const auto& sales = form.GetWork<ShopWork>().sales;
  DrawTallWindow(form, g, u"メダルショップ");
  DrawGoodsRows(form, g, sales.Size(),
                [&](int entry, const Rect& row) { DrawProduct(g, *sales[entry], row); });
  Lib::DrawBox(g, plate, std::array{0xCEDBE6, 0xFFFFFF});
  const bool hasPass = BillingManager::GetInstance().HasGoods(ITEM_SUBSCRIPTION);
  TextLayout::Draw(g, hasPass ? u"ﾒﾀﾞﾙ購入時：+25％分増量" : u"ﾒﾀﾞﾙは毎日起動してもGETできるよ",
                   plate.X + 4, plate.Y + 4, plate.Width - 8, plate.Height - 8, COLOR_FONT_BLACK, 2,
                   Graphics::kCenter);
  if (!HasHelp()) return;
  // A touch on the button stands for the key that Sell listens to, so both go the same way.
  DrawSelectBox(form, g, u"ヘルプ", kHelp, ButtonState::Ready, TouchCommand::Click(KEYID_2));
}

const ScreenOps kMedalShop{.type = TYPE_MEDAL_SHOP,
                           .leftKey = SOFT_RIREKI,
                           .rightKey = SOFT_MODORU,
                           .init = Init,
                           .pro = Pro,
                           .draw = Draw};

}  // namespace

Ref<SubForm> MakeMedalShop() { return MakeRef<SubForm>(kMedalShop); }

}  // namespace brothwick
