#pragma once

#include <optional>

#include "runtime/compat/Text.h"

namespace brothwick {

// What a server gives: medals, or words from somebody the player knows.
struct Gift {
  static constexpr size_t kLongestName = 30, kLongestTalk = 300;
  static constexpr size_t kLongestLine = 400;  // there is no more to read

  int medals = 0;
  String name;  // of the medals; perhaps empty
  int talker = 0;
  String talk;

  // From a line as servers write it: "medal_5,name", or a talker and his words with a tab between
  // them. None for anything that the game has no use for.
  static std::optional<Gift> Read(StringView line);
};

// Goods that wait to be handed over or taken back: those of a product, or a gift.
struct ApplyTask {
  enum Type : int8_t { TYPE_PROVISION, TYPE_CANCEL };

  int item = -1;  // a product's id
  String gift;    // the line of a server
  Type type = TYPE_PROVISION;
  bool notice = true;  // the player is told

  bool IsGift() const { return !gift.empty(); }
  friend bool operator==(const ApplyTask& a, const ApplyTask& b) {
    return a.item == b.item && a.gift == b.gift && (a.IsGift() || a.type == b.type);
  }

  template <class Archive>
  void Fields(Archive& ar) {
    ar(item, gift, type, notice);
  }
};

}  // namespace brothwick
