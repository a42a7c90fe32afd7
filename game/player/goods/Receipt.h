#pragma once

#include "framework/io/SaveArchive.h"
#include "runtime/compat/Text.h"

namespace brothwick {

// What the store says of one purchase.
struct Purchase {
  String orderId;
  int64_t time = 0;  // in milliseconds since 1970; 0: not known
  String token;
};

// What the store has handed over for a purchase.
struct Receipt {
  enum State : int { None, Consumed };
  enum Type : int { TYPE_CONSUMABLE, TYPE_NON_CONSUMABLE, TYPE_SUBSCRIPTION };

  String productId;
  String text;  // see PurchaseText
  Type type = TYPE_NON_CONSUMABLE;
  State state = None;
  bool paymentComplete = false;  // the ledger knows, where it has to

  Purchase GetPurchase() const;

  void Save(SaveArchive& ar) const;
  void Load(LoadArchive& ar);

  // Texts as saves hold them: packed, with a check value, and out of sight. A damaged one is lost.
  static String Encode(StringView text);
  static std::optional<String> Decode(StringView encoded);
};

}  // namespace brothwick
