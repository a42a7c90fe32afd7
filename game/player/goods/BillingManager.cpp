/*
 * Keeps the catalogue of goods, the receipts for them and the tasks that hand them over. News from
 * the store passes through Receive into receipts and item states, RegistApplyTask turns these into
 * tasks, and a task from GetNextTask takes effect in Execute. What a store says is owned (state)
 * and what the player was given (provision) are kept apart, and NeedsTask compares them. Saves
 * come in two blocks: Write and Load for what all games share, WriteGame and LoadGame for a single
 * game.
 */
#include "game/player/goods/BillingManager.h"

#include "framework/app/ServerClient.h"
#include "framework/io/SaveRecorder.h"
#include "framework/io/SaveVersion.h"
#include "framework/text/Language.h"
#include "framework/text/Markup.h"
#include "game/player/Player.h"
#include "game/player/goods/PaymentLedger.h"
#include "game/player/goods/PurchaseText.h"
#include "runtime/config/Config.h"
#include "runtime/util/ClockTime.h"
#include "runtime/util/Log.h"
#include "runtime/util/StringUtil.h"

namespace brothwick {
namespace {

// An item by its id; none if there is no such product.
template <class Items>
auto Find(Items& items, int id) -> Ptr<std::remove_reference_t<decltype(items[0])>> {
  const auto found = std::ranges::find(items, id, &BillingItem::id);
  if (found == items.end()) return nullptr;
  return &*found;
}

// Turns a failed save into false, so that UseUp can stop before it uses anything up.
bool TrySaveAll() {
  try {
    ServerClient::GetInstance().SaveAll();
    return true;
  } catch (const std::exception& error) {
    Log::Error(u"What has come can't be saved yet", error);
    return false;
  }
}

constexpr size_t kLongestPrice = 20, kLongestDescription = 100;
constexpr int kPassBonus = 25;  // per cent of the medals that the pass adds to a pack

bool IsGameOnly(const BillingItem& item) { return item.Check(BillingItem::FLAG_GAMEONLY); }

// Takes its list by value, because the Fields of an element need it to be changeable. The count is
// 16 bits wide, and LoadList must read the same.
template <class T>
void SaveList(SaveArchive& ar, Vector<T> list) {
  ar(static_cast<int16_t>(list.Size()));
  for (T& item : list) ar(item);
}

template <class T>
Vector<T> LoadList(LoadArchive& ar) {
  Vector<T> list;
  for (int count = ar.Read<int16_t>(); count > 0; count--) list.AddElement(ar.Read<T>());
  return list;
}

constexpr int kFirstReceiptVersion = 100, kRestoreVersion = 101, kReceiptVersion = 103;

}  // namespace

BillingManager& BillingManager::GetInstance() {
  static BillingManager manager;
  return manager;
}

bool BillingManager::IsBought(BillingItemId id) const {
  const auto item = Find(items_, id);
  return item && item->state == BillingItem::STATE_PURCHASED;
}

// Differs from IsBought between a purchase and its Execute, and again when the store has taken
// something back but the cancel task is still to run.
bool BillingManager::HasGoods(BillingItemId id) const {
  const auto item = Find(items_, id);
  return item && item->provision;
}

Vector<Ptr<const BillingItem>> BillingManager::GetSales() const {
  Vector<Ptr<const BillingItem>> sales;
  for (const BillingItem& item : items_) {
    const bool isHidden = item.product.isTest && !Config::DEBUG;
    if (!item.price || item.Check(BillingItem::FLAG_NOTSALE) || isHidden) continue;
    // Items of a series must stand next to each other, in the order of sale. If 13 is purchased,
    // 14 takes its place; if 14 is not, 15 is passed over. When all are purchased, the last one
    // stays.
    if (sales.IsEmpty() || sales.LastElement()->product.series != item.product.series) {
      sales.AddElement(&item);
    } else if (sales.LastElement()->state == BillingItem::STATE_PURCHASED) {
      sales.LastElement() = &item;
    }
  }
  return sales;
}

PurchaseInquiry BillingManager::MakeInquiry(Details details) const {
  // The history is asked for until an answer with one has come; UpdateBillingItems notes that.
  PurchaseInquiry inquiry{.withHistory = !recoveryCheck_};
  if (details == Details::Yes) {
    for (const BillingItem& item : items_) inquiry.details.AddElement(item.product.text);
  }
  return inquiry;
}

void BillingManager::UpdateBillingItems(const PurchaseNews& news) {
  bool isNew = false;
  // A missing list says nothing and changes nothing, while an empty one means that nothing is
  // owned and lets GiveUp take back what can't be used up.
  if (news.owned) {
    isNew |= GiveUp(*news.owned);
    for (const Receipt& receipt : *news.owned) isNew |= Receive(receipt);
  }
  if (news.history) {
    recoveryCheck_ = true;
    for (const Receipt& receipt : *news.history) {
      const Ptr<BillingItem> item = FindProduct(receipt.productId);
      // The history also names passes that may have ended, so only goods that are used up are
      // taken from it. For the others the owned list decides.
      if (item && item->Check(BillingItem::FLAG_CONSUME)) isNew |= Receive(receipt);
    }
  }
  if (news.details) UpdateDetails(*news.details);
  // Runs even without news, so that reports which failed earlier get another try.
  CreditPayments();
  if (isNew) ServerClient::GetInstance().SetReserveSave(ReservedSave::System);
}

void BillingManager::Purchase(const Receipt& receipt) {
  Receive(receipt);
  CreditPayments();
  ServerClient::GetInstance().SetReserveSave(ReservedSave::System);
}

// The pointer leads into items_, which Load replaces, so it must not be kept beyond that.
Ptr<BillingItem> BillingManager::FindProduct(StringView productId) {
  for (BillingItem& item : items_) {
    if (item.product.text == productId) return &item;
  }
  return nullptr;
}

// Passes end, and the store may take something back.
bool BillingManager::GiveUp(const Vector<Receipt>& owned) {
  bool isAny = false;
  for (BillingItem& item : items_) {
    // Goods that are used up go back on sale in Consume, not here, so their absence from the list
    // means nothing.
    const bool isOurs = item.Check(BillingItem::FLAG_CONSUME) ||
                        std::ranges::count(owned, item.product.text, &Receipt::productId) > 0;
    if (isOurs || item.state != BillingItem::STATE_PURCHASED) continue;
    item.state = BillingItem::STATE_SALE;
    // Drops a handover that is still waiting. If the goods were already given, provision stays
    // true, and NeedsTask then calls for a cancel task.
    applyTaskList_.RemoveElement({.item = item.id});
    isAny = true;
  }
  return isAny;
}

// An order counts once: what was used up doesn't come back with it.
bool BillingManager::Receive(const Receipt& receipt) {
  const Ptr<BillingItem> item = FindProduct(receipt.productId);
  if (!item) return false;
  // The full name is needed because the method Purchase hides the type inside this class.
  const brothwick::Purchase purchase = receipt.GetPurchase();
  const bool isKnown = std::ranges::any_of(receipts_, [&](const Receipt& known) {
    return known.productId == receipt.productId && known.GetPurchase().orderId == purchase.orderId;
  });
  const bool isOurs =
      item->Check(BillingItem::FLAG_CONSUME) || item->state == BillingItem::STATE_PURCHASED;
  // A known order of goods that are used up always ends here, even after Consume. A known pass
  // that GiveUp put back on sale goes on and is owned again, without a second receipt.
  if (isKnown && isOurs) return false;
  if (!isKnown) {
    receipts_.AddElement(receipt);
    receipts_.LastElement().text = PurchaseText::Adjust(receipt.text);
  }
  item->state = BillingItem::STATE_PURCHASED;
  item->purchase = purchase;
  // Owned again before the cancel task ran: the goods simply stay. The notice of a task plays no
  // part in the comparison.
  applyTaskList_.RemoveElement({.item = item->id, .type = ApplyTask::TYPE_CANCEL});
  // The log reads the order from item->purchase, so that must be set first.
  AddPurchaseLog(*item, PurchaseRecord::PURCHASE);
  return true;
}

void BillingManager::UpdateDetails(const std::map<String, SkuDetails>& details) {
  for (BillingItem& item : items_) {
    const auto found = details.find(item.product.text);
    // Cleared first, so a product that the store no longer describes loses its price and drops out
    // of GetSales.
    item.price.reset();
    if (found == details.end()) continue;
    item.price = CleanText(found->second.price, kLongestPrice);
    // The store's text holds a backslash and an n as two characters, which become a line break
    // here.
    item.explain = StringUtil::Replace(CleanText(found->second.description, kLongestDescription),
                                       u"\\n", u"<br>");
  }
}

// The ledger must know what it is asked about later.
void BillingManager::CreditPayments() {
  for (Receipt& receipt : receipts_) {
    const Ptr<BillingItem> item = FindProduct(receipt.productId);
    const brothwick::Purchase purchase = receipt.GetPurchase();
    const bool isDue = !receipt.paymentComplete && item && purchase.time > 0 &&
                       PaymentLedger::IsPaymentProduct(receipt.productId);
    if (!isDue) continue;
    // The result is kept in the receipt: once true, the order is not reported again, and while
    // false each later call tries anew. The amount is the plain value of the product, without the
    // bonus of the pass.
    receipt.paymentComplete = PaymentLedger::ReportLater(
        PaymentLedger::PAY_MODE_ADD, {{.productId = receipt.productId,
                                       .orderId = purchase.orderId,
                                       .amount = item->product.value,
                                       .action = PaymentDataRecord::ACT_NORMAL_BUY,
                                       .timestamp = ClockTime::GetTime(),
                                       .purchaseToken = purchase.token}});
    if (receipt.paymentComplete) ServerClient::GetInstance().CountVisit(u"purchase");
  }
}

void BillingManager::SendCode(StringView code) {
  // Collects a finished reply to the code before, which would be lost when code_ is overwritten
  // below.
  KeepGifts();
  code_ =
      std::make_shared<Errand<ByteArray>>([request = u"gift.php?" + Http::MakeQuery(u"pw", code)] {
        return ServerClient::GetInstance().Connect(request);
      });
}

// The last line first.
void BillingManager::KeepGifts() {
  constexpr int kMost = 50;
  if (!code_ || !code_->IsOver()) return;
  // Taken out of code_, so that one reply is handled only once.
  const auto code = std::exchange(code_, nullptr);
  codeError_ = code->GetError();
  if (!code->GetResult()) return;
  const String reply = FromUtf8(code->GetResult()->Span());
  const Vector<String> lines = StringUtil::Split(reply, u"\n", {.skipEmpty = true});
  int gifts = 0;
  // Of 60 lines the first 50 are used, from index 49 down to 0.
  for (int i = std::min(lines.Size(), kMost) - 1; i >= 0; i--) gifts += gifts_.Add(lines[i]);
  // An answer that adds no gift is reported as an error too, so that the player hears something.
  if (gifts == 0) codeError_ = {HttpError::kNoAnswer, u"受け取れる品物はありませんでした"};
  ServerClient::GetInstance().SetReserveSave(ReservedSave::System);
}

// Reading the error clears it, so it is told once.
HttpError BillingManager::TakeCodeError() { return std::exchange(codeError_, {}); }

bool BillingManager::NeedsTask(const BillingItem& item, ApplyTask::Type type) const {
  if (applyTaskList_.Contains({.item = item.id, .type = type})) return false;
  // An item marked as consuming counts as owned. The mark is saved, so a use that was cut short is
  // taken up again later.
  const bool isOwned = item.state == BillingItem::STATE_PURCHASED || item.consuming;
  const bool isUsedUp = item.Check(BillingItem::FLAG_CONSUME);
  // Goods that are used up are due again with every purchase, although provision is still true
  // from the last one. Others are due only until they have been handed over.
  if (type == ApplyTask::TYPE_PROVISION) return isOwned && (isUsedUp || !item.provision);
  return !isOwned && !isUsedUp && item.provision;
}

// Saves may hold anything.
void BillingManager::AddApplyTask(const ApplyTask& task) {
  // The check of the id matters later as well: GetPlace, GetMedals and GetName use the found item
  // without asking whether there is one.
  if (Find(items_, task.item) && !applyTaskList_.Contains(task)) applyTaskList_.AddElement(task);
}

void BillingManager::RegistApplyTask(Notice notice) {
  // Sends log lines that were held back while there was no user.
  ReportPurchases();
  // A silent call, as for a new game, uses nothing up and only deals with lasting goods.
  if (notice == Notice::Yes) UseUp();
  for (const BillingItem& item : items_) {
    if (item.Check(BillingItem::FLAG_CONSUME)) continue;
    for (const auto type : {ApplyTask::TYPE_PROVISION, ApplyTask::TYPE_CANCEL}) {
      if (NeedsTask(item, type)) {
        AddApplyTask({.item = item.id, .type = type, .notice = notice == Notice::Yes});
      }
    }
  }
}

// What can't be saved is not used up either: it waits for another time.
void BillingManager::UseUp() {
  Vector<Ptr<BillingItem>> due;
  for (BillingItem& item : items_) {
    if (!item.Check(BillingItem::FLAG_CONSUME) || !NeedsTask(item, ApplyTask::TYPE_PROVISION)) {
      continue;
    }
    // The mark is set before the first save, so that the save knows of the use before it happens.
    // If saving fails, the mark stays and the next call finds the item due again.
    item.consuming = true;
    due.AddElement(&item);
  }
  if (due.IsEmpty() || !TrySaveAll()) return;
  for (const Ptr<BillingItem> item : due) {
    // Takes one order per item. With two open orders the second waits until the task for the first
    // is gone, since NeedsTask refuses while one is in the list.
    Consume(*item);
    AddApplyTask({.item = item->id});
  }
  // Saves again, now with the receipts used up and the tasks in the list.
  TrySaveAll();
}

void BillingManager::Consume(BillingItem& item) {
  const auto isLeft = [&](const Receipt& receipt) {
    return receipt.productId == item.product.text && receipt.state == Receipt::None;
  };
  if (const auto found = std::ranges::find_if(receipts_, isLeft); found != receipts_.end()) {
    found->state = Receipt::Consumed;
    // GetMedals and the log must see the order that is used up now, not the one that came last.
    item.purchase = found->GetPurchase();
  }
  item.consuming = false;
  // Asked after the receipt above was marked: with two open orders one is left and the item stays
  // purchased, with one it goes back on sale.
  item.state = std::ranges::any_of(receipts_, isLeft) ? BillingItem::STATE_PURCHASED
                                                      : BillingItem::STATE_SALE;
  AddPurchaseLog(item, PurchaseRecord::CONSUME);
}

std::optional<ApplyTask> BillingManager::GetNextTask() const {
  // Gifts go before goods. Nothing is removed here; the same task comes back until Execute has
  // run.
  if (const auto gift = gifts_.GetNext()) return ApplyTask{.gift = *gift};
  return applyTaskList_.IsEmpty() ? std::nullopt : std::optional(applyTaskList_[0]);
}

// The pass adds some to what was bought while it lasts.
int BillingManager::GetMedals(const ApplyTask& task) const {
  // The line must be one that Gift::Read accepts, as the result is used unchecked.
  if (task.IsGift()) return Gift::Read(task.gift)->medals;
  const BillingItem& item = *Find(items_, task.item);
  if (item.product.type != ProductId::MEDAL) return 0;
  const BillingItem& pass = *Find(items_, ITEM_SUBSCRIPTION);
  // The pass must have been handed over and be no younger than the pack. A purchase without a time
  // gets no bonus.
  const bool hasBonus = pass.provision && pass.purchase && item.purchase &&
                        item.purchase->time > 0 && pass.purchase->time <= item.purchase->time;
  // A pack of 35 brings 35 * 25 / 100 = 8 more, rounded down, so 43 in all.
  return item.product.value + (hasBonus ? item.product.value * kPassBonus / 100 : 0);
}

String BillingManager::GetName(const ApplyTask& task) const {
  if (!task.IsGift()) return Find(items_, task.item)->GetName();
  const Gift gift = *Gift::Read(task.gift);
  return gift.name.empty() ? Language::LT(kMedalPack, gift.medals) : gift.name;
}

String BillingManager::GetName(const PurchaseRecord& record) const {
  for (const BillingItem& item : items_) {
    if (item.product.text == record.productId) return item.GetName();
  }
  // A product that has left the catalogue is shown by its plain id.
  return record.productId;
}

bool BillingManager::SayFirst(Word word) {
  const auto bit = static_cast<int8_t>(word);
  // The old bits are returned while the new one is set: with 1 stored, a word of 2 leaves 3 and
  // gives true, and the next time false. LeaveGame clears them.
  return (std::exchange(saidWords_, static_cast<int8_t>(saidWords_ | bit)) & bit) == 0;
}

// Wants a copy of the task, such as GetNextTask gives: the list drops its own before task.item is
// read again.
void BillingManager::Execute(const ApplyTask& task) {
  const bool isGiven = task.type == ApplyTask::TYPE_PROVISION;
  // A cancel takes away the mark of the goods but no medals.
  const int medals = isGiven ? GetMedals(task) : 0;
  if (medals > 0) Player::GetInstance().AddMedal(MEDAL_ADD_SHOP, medals);
  if (task.IsGift()) gifts_.HandOver();
  applyTaskList_.RemoveElement(task);
  // A gift has the item -1, so nothing is found for it and no product is touched.
  if (const auto item = Find(items_, task.item)) {
    item->provision = isGiven;
    if (isGiven) AddPurchaseLog(*item, PurchaseRecord::PROVISION);
  }
  SaveRecorder::GetInstance()->ReserveSave(SaveKind::Auto);
}

BillingManager::Place BillingManager::GetPlace(const ApplyTask& task) const {
  // Decides which of the two save blocks a task is written to.
  return IsGameOnly(*Find(items_, task.item)) ? Place::Game : Place::System;
}

void BillingManager::AddPurchaseLog(const BillingItem& item, PurchaseRecord::State state) {
  // Without an order id there is nothing to tell records apart by, so none is made.
  if (!item.purchase || item.purchase->orderId.empty()) return;
  const auto isSame = [&](const PurchaseRecord& record) {
    return record.productId == item.product.text && record.orderId == item.purchase->orderId;
  };
  auto record = std::ranges::find_if(purchaseLog_, isSame);
  if (record == purchaseLog_.end()) {
    purchaseLog_.AddElement({.productId = item.product.text, .orderId = item.purchase->orderId});
    // Fetched anew, since adding an element may have moved the list.
    record = purchaseLog_.end() - 1;
  }
  const bool isDated = state == PurchaseRecord::PURCHASE && item.purchase->time > 0;
  // A purchase bears the store's time if there is one; the other states bear the time of the
  // clock.
  record->ChangeState(state, isDated ? item.purchase->time : ClockTime::GetTime());
  ReportPurchases();
}

// The client takes the lines over, and they reach the server some time.
void BillingManager::ReportPurchases() {
  constexpr int kAttempts = 100;
  ServerClient& client = ServerClient::GetInstance();
  String report;
  // Leaves before any send mark is cleared, so the lines wait until there is a user.
  if (!client.HasUser()) return;
  for (PurchaseRecord& record : purchaseLog_) {
    if (!std::exchange(record.send, false)) continue;
    StringUtil::Join(report, u"\t", record.ToReport());
  }
  if (report.empty()) return;
  client.ConnectLater(u"regist_market_purchase.php", ByteArray(AsBytes(ToUtf8(report))), kAttempts);
}

Vector<ApplyTask> BillingManager::GetTasks(Place place) const {
  Vector<ApplyTask> tasks;
  for (const ApplyTask& task : applyTaskList_) {
    if (GetPlace(task) == place) tasks.AddElement(task);
  }
  return tasks;
}

ByteArray BillingManager::Write() {
  ByteArrayOutputStream out;
  SaveArchive ar(out);
  // Load reads these fields back in the same order and widths, so a change here needs one there.
  ar(static_cast<int16_t>(items_.Size()));
  for (BillingItem& item : items_) ar(static_cast<int16_t>(item.id), item);
  SaveList(ar, GetTasks(Place::System));
  SaveList(ar, purchaseLog_);
  ar(kReceiptVersion);
  ar.List(receipts_);
  ar(0);  // receipts of another kind, which don't exist
  ar(gifts_);
  return std::move(out).ToByteArray();
}

void BillingManager::Load(const ByteArray& block) {
  ByteArrayInputStream in(block.Span());
  LoadArchive ar(in, kSaveVersion);
  // Everything is read into local copies and taken over only at the end. A damaged block that
  // makes a read throw leaves the manager as it was.
  Vector<BillingItem> items = items_;
  for (int count = ar.Read<int16_t>(); count > 0; count--) {
    // An item that the catalogue no longer has must still be read, or all that follows would be
    // read from the wrong place.
    BillingItem gone = items_[0];  // from the catalogue
    const auto item = Find(items, ar.Read<int16_t>());
    ar(item ? *item : gone);
  }
  const auto tasks = LoadList<ApplyTask>(ar);
  Vector<PurchaseRecord> purchaseLog = LoadList<PurchaseRecord>(ar);
  Vector<Receipt> receipts;
  const int version = ar.Read<int>();
  if (version >= kFirstReceiptVersion && version <= kReceiptVersion) ar.List(receipts);
  if (version == kRestoreVersion) ar.Read<int>();  // whether to ask the store again: we always do
  Vector<Receipt> others;
  // Blocks may end here or before the gifts, so the rest is read only if there is any.
  if (in.Available() > 0) ar.List(others);
  KeptGifts gifts;
  if (in.Available() > 0) ar(gifts);

  gifts_ = std::move(gifts);
  items_ = std::move(items);
  purchaseLog_ = std::move(purchaseLog);
  applyTaskList_.RemoveAllElements();
  // The new items must be in place by now, because AddApplyTask looks each id up in them.
  for (const ApplyTask& task : tasks) AddApplyTask(task);
  receipts_.RemoveAllElements();
  for (const Receipt& receipt : receipts) {
    const Ptr<BillingItem> item = FindProduct(receipt.productId);
    if (!item) continue;  // or the receipt is damaged
    receipts_.AddElement(receipt);
    // The purchase is not part of an item's saved fields, so it is restored from the receipts.
    // With several for one product the last one stays.
    item->purchase = receipt.GetPurchase();
  }
}

void BillingManager::LeaveGame() {
  saidWords_ = 0;
  gifts_.LeaveGame();
  // GetTasks returns a list of its own, so removing from the other one doesn't disturb the loop.
  for (const ApplyTask& task : GetTasks(Place::Game)) applyTaskList_.RemoveElement(task);
  for (BillingItem& item : items_) {
    // The state stays purchased, so the next game finds these goods due again.
    if (item.Check(BillingItem::FLAG_GAMEONLY)) item.provision = false;
  }
}

// It gets what was bought for the games before it.
void BillingManager::NewGame() {
  LoadGame({});
  gifts_.NewGame();
}

ByteArray BillingManager::WriteGame() {
  ByteArrayOutputStream out;
  SaveArchive ar(out);
  ar(saidWords_);
  // The count must match the pairs written below, so both use the same test.
  ar(static_cast<int>(std::ranges::count_if(items_, IsGameOnly)));
  for (const BillingItem& item : items_) {
    if (IsGameOnly(item)) ar(item.id, item.provision);
  }
  SaveList(ar, GetTasks(Place::Game));
  gifts_.GameFields(ar);
  return std::move(out).ToByteArray();
}

void BillingManager::LoadGame(const ByteArray& block) {
  // An empty block means a game with no saved goods: the old game is cleared, and owned goods that
  // are still due are queued without a notice.
  if (block.Length() == 0) {
    LeaveGame();
    return RegistApplyTask(Notice::No);
  }
  ByteArrayInputStream in(block.Span());
  LoadArchive ar(in, kSaveVersion);
  const auto saidWords = ar.Read<int8_t>();
  Vector<int> provided;
  for (int count = ar.Read<int>(); count > 0; count--) {
    const int id = ar.Read<int>();
    if (ar.Read<bool>()) provided.AddElement(id);
  }
  const auto tasks = LoadList<ApplyTask>(ar);
  // Works on a copy, so that gifts_ stays whole if a read fails.
  KeptGifts gifts = gifts_;
  gifts.LeaveGame();
  if (in.Available() > 0) gifts.GameFields(ar);

  // Comes after all reading, and before the values are set, as it clears the said words and the
  // marks of handed over goods.
  LeaveGame();
  gifts_ = std::move(gifts);
  saidWords_ = saidWords;
  for (const int id : provided) {
    if (const auto item = Find(items_, id)) item->provision = true;
  }
  for (const ApplyTask& task : tasks) {
    // Gifts go to their own store: AddApplyTask would drop them, since they have no item.
    task.IsGift() ? void(gifts_.Add(task.gift)) : AddApplyTask(task);
  }
}

}  // namespace brothwick
