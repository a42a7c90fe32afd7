#pragma once

#include <optional>

#include "game/player/goods/Receipt.h"

namespace brothwick {

// What the name of a product says: "medal_35_case0_14" gives 35 medals, and is number 14 of its
// series. Each can be bought once, so the next one follows it in the shop.
struct ProductId {
  explicit ProductId(StringView text);

  String text;
  String type;  // MEDAL, for one
  int value = 0;
  bool isTest = false;
  String series;  // its own name when it stands alone
  int number = -1;

  static constexpr StringView AD = u"ad", SUBSCRIPTION = u"subscription", MEDAL = u"medal";
};

// Something that is sold for real money, and what the player has of it.
struct BillingItem {
  enum Type { TYPE_INAPP, TYPE_SUBSCRIPTION };
  enum State : int8_t { STATE_SALE, STATE_PURCHASED };
  enum Flag : int8_t {
    FLAG_CONSUME = 1,   // can be bought again and again
    FLAG_GAMEONLY = 2,  // each game gets its goods
    FLAG_NOTSALE = 4,
    FLAG_NEW = 8
  };

  BillingItem(int id, int flag, StringView productId, StringView name, Type type,
              StringView explain = {});

  bool Check(Flag bit) const { return (flag & bit) != 0; }
  String GetName() const;  // translated

  int id;  // by which saves know it
  ProductId product;
  String name;
  Type type;
  String explain;
  int8_t flag;
  std::optional<String> price;  // as the store says; until then it can't be bought

  State state = STATE_SALE;
  bool provision = false;            // the goods were handed over
  bool consuming = false;            // a purchase is being used up
  std::optional<Purchase> purchase;  // the latest; see Receipt

  template <class Archive>
  void Fields(Archive& ar) {
    int8_t stored = flag;
    ar(state, stored, provision, consuming);
    flag = static_cast<int8_t>((flag & ~FLAG_NEW) | (stored & FLAG_NEW));
  }
};

}  // namespace brothwick
