#pragma once

#include <algorithm>

#include "game/data/ClerkSkill.h"
#include "game/data/RamenParams.h"

namespace brothwick {

// What a shop does for the ramen on its menu. One in the company's book has no shop to help it.
class ShopInfluence {
 public:
  virtual int GetClerkSkillValue(data::ClerkSkill::Type type) const = 0;  // of all its clerks
  virtual bool IsBowlFor(RamenParam param) const = 0;  // its bowls bring that out
  virtual int GetRivalGuard() const = 0;  // per cent of the rivals' pressure that it keeps off

  // What rivals take off its menu when they press that hard, per cent.
  int GetRivalEffect(int impact) const {
    return std::max(impact - impact * GetRivalGuard() / 100, 0);
  }

 protected:
  ~ShopInfluence() = default;
};

// Rivals on the lane press on what a shop sells; a value can be asked for with or without it.
enum class Rivals { Felt, Ignored };

}  // namespace brothwick
