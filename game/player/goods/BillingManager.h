#pragma once

#include "framework/io/Errand.h"
#include "game/player/goods/ApplyTask.h"
#include "game/player/goods/Catalogue.h"
#include "game/player/goods/KeptGifts.h"
#include "game/player/goods/PurchaseInquiry.h"
#include "game/player/goods/PurchaseRecord.h"

namespace brothwick {

// What the player has bought for real money or got from a server, and what of it still waits to be
// handed over. A part belongs to the installation, the rest to the game in play. The main thread
// alone comes here: others ask store and server, and bring the answer.
class BillingManager {
 public:
  static BillingManager& GetInstance();
  explicit BillingManager(Vector<BillingItem> catalogue = MakeCatalogue())
      : items_(std::move(catalogue)) {}

  // Products. Of a series there is the next one, or the last when all are bought.
  bool IsBought(BillingItemId id) const;  // though a game may not have its goods yet
  bool HasGoods(BillingItemId id) const;
  Vector<Ptr<const BillingItem>> GetSales() const;

  enum class Details { No, Yes };
  PurchaseInquiry MakeInquiry(Details details) const;
  void UpdateBillingItems(const PurchaseNews& news);
  void Purchase(const Receipt& receipt);

  // A code that the player has typed brings its gifts only once. So its request goes on when he no
  // longer waits, and what comes is kept at once, wherever he is by then.
  void SendCode(StringView code);
  bool IsCodeSent() const { return code_ && !code_->IsOver(); }  // and not answered yet
  void KeepGifts();
  HttpError TakeCodeError();  // why the last one has brought nothing; told once

  // Deliveries. They are found out when the player comes to rest in his game, and handed over one
  // after the other. What is used up at once waits until he can be told.
  enum class Notice { No, Yes };
  void RegistApplyTask(Notice notice);
  std::optional<ApplyTask> GetNextTask() const;
  int GetMedals(const ApplyTask& task) const;  // that come with it
  String GetName(const ApplyTask& task) const;
  void Execute(const ApplyTask& task);

  const Vector<PurchaseRecord>& GetPurchaseLog() const { return purchaseLog_; }
  String GetName(const PurchaseRecord& record) const;
  void ClearPurchaseLog() { purchaseLog_.RemoveAllElements(); }

  // What the shop for real money has already said in this game. The first time is only once.
  enum class Word : int8_t { Welcome = 1, RealMoney = 2, Farewell = 4, NoAnswer = 8 };
  bool SayFirst(Word word);

  // In the system record and in each game, though not in one that was played without a server. What
  // is damaged changes nothing.
  void Load(const ByteArray& block);
  ByteArray Write();
  void NewGame();
  void LoadGame(const ByteArray& block);
  ByteArray WriteGame();
  void OnLoadGameEnd(int place) { gifts_.OnLoadGameEnd(place); }  // among the saved games
  void OnSaveGameEnd() { gifts_.OnSaveGameEnd(); }                // the player has saved his game

 private:
  Ptr<BillingItem> FindProduct(StringView productId);

  bool GiveUp(const Vector<Receipt>& owned);
  bool Receive(const Receipt& receipt);
  void UpdateDetails(const std::map<String, SkuDetails>& details);
  void CreditPayments();

  bool NeedsTask(const BillingItem& item, ApplyTask::Type type) const;
  void AddApplyTask(const ApplyTask& task);
  void UseUp();
  void Consume(BillingItem& item);

  enum class Place { System, Game };  // where something is saved
  Place GetPlace(const ApplyTask& task) const;
  Vector<ApplyTask> GetTasks(Place place) const;
  void LeaveGame();

  void AddPurchaseLog(const BillingItem& item, PurchaseRecord::State state);
  void ReportPurchases();

  Vector<BillingItem> items_;
  Vector<ApplyTask> applyTaskList_;
  Vector<PurchaseRecord> purchaseLog_;
  Vector<Receipt> receipts_;
  int8_t saidWords_ = 0;
  bool recoveryCheck_ = false;  // the server has told the purchases that it knows
  std::shared_ptr<Errand<ByteArray>> code_;
  HttpError codeError_;
  KeptGifts gifts_;
};

}  // namespace brothwick
