#pragma once

#include <cstdint>

namespace brothwick {

// Offers by which players earn a currency of their own: a video, say. No service stands behind it,
// so each is refused, and only what was earned is kept.
class OfferWall {
 public:
  enum class OfferState { None, Start, Failed, Disp };

  void Init();  // once; reads what was earned

  bool ShowOffers() { return Refuse(); }
  bool ShowMovie() { return Refuse(); }
  bool ShowFreeMovie() { return Refuse(); }
  OfferState GetOfferState() const { return offerState_; }

  int GetBalance() const { return balance_; }
  void AddBalance(int add) { Keep(balance_ + add); }
  void SubBalance(int sub);

 private:
  bool Refuse();
  void Keep(int balance);

  bool isInitialized_ = false;
  int balance_ = 0;
  OfferState offerState_ = OfferState::None;
};

}  // namespace brothwick
