/*
 * Advances the shows tick by tick and hands out what they announce. Presents queue up and only the
 * front one ages; at its leave frame it is copied to a second queue, from which StartGuestStory
 * later starts the events. A trophy's show stands still while presents are queued, and its reward
 * is paid when the show ends. The balloons over buildings and shops run independently of both.
 */
#include "game/map/PlayerShows.h"

#include "game/company/Company.h"
#include "game/data/Customer.h"
#include "game/data/DataTables.h"
#include "game/data/GameProgress.h"
#include "game/data/Trophy.h"
#include "game/map/StoreInfo.h"

namespace brothwick {

void PlayerShows::ProTrophy(const data::GameProgress& game) {
  if (!guestGift_.empty()) return;
  const auto& trophies = game.tables.trophyList_;
  if (!trophyEffect_) {
    const auto won =
        std::ranges::find_if(trophies, [&](const auto& trophy) { return trophy->CheckTerm(game); });
    if (won != trophies.end()) trophyEffect_ = Trophy{.id = (*won)->id_};
    return;
  }
  if (++trophyEffect_->frame < Trophy::kEnd) return;
  // The row is looked up before the reset, which destroys the effect that holds it.
  data::Trophy& trophy = *trophies[trophyEffect_->id];
  trophyEffect_.reset();
  trophy.Clear(game.date.year, game.date.month);
  Company::GetInstance().TakeReward(trophy.GetPrize());
}

void PlayerShows::AddGuestGift(data::Customer& guest, int gift, StringView ramenName) {
  // The flag is set as soon as the present is queued, so a second call for it is dropped even
  // while the first still waits to be shown.
  if (!guest.giftGet_.HasIndex(gift) || guest.giftGet_[gift] == Lib::YES) return;
  guest.giftGet_[gift] = Lib::YES;
  guestGift_.push_back({.ramenName = String(ramenName), .customer = guest.id_, .gift = gift});
}

void PlayerShows::RenameRamen(StringView before, StringView name) {
  const auto rename = [&](GuestGift& gift) {
    if (gift.ramenName == before) gift.ramenName = name;
  };
  // From frame 60 until it is popped at frame 80 a present is in both lists, so both need the new
  // name.
  std::ranges::for_each(guestGift_, rename);
  std::ranges::for_each(guestStory_, rename);
}

void PlayerShows::ProGuestGift() {
  if (guestGift_.empty()) return;
  GuestGift& gift = guestGift_.front();
  gift.frame++;
  if (gift.frame == GuestGift::kLeave) guestStory_.AddElement(gift);
  if (gift.frame == GuestGift::kEnd) guestGift_.pop_front();
}

void PlayerShows::StartGuestStory() {
  if (guestStory_.IsEmpty()) return;
  // A copy, because the element is removed before its fields are used.
  const GuestGift gift = guestStory_.FirstElement();
  guestStory_.RemoveElementAt(0);
  const data::Customer& guest = *DataTables::GetInstance().customerList_[gift.customer];
  Company& company = Company::GetInstance();
  if (!gift.ramenName.empty()) {
    company.StartEvent(guest.regularEvent_, {data::Talk::TYPE_CUSTOMER, guest.id_, gift.ramenName});
  }
  company.StartEvent(guest.gift_[gift.gift].event, {data::Talk::TYPE_CUSTOMER, guest.id_, u""});
}

// Above the last cell, the one nearest to the player.
void PlayerShows::AddEffectChipParamUp(const ShopMap& map,
                                       const Vector<ShopMap::ParamChange>& changes) {
  paramUpEffect_.RemoveAllElements();
  for (const ShopMap::ParamChange& change : changes) {
    const Rect& area = change.building ? change.building->area_ : change.store->area_;
    paramUpEffect_.AddElement({.map = &map,
                               .place = MapBase::GetCellPos({area.Right() - 1, area.Bottom() - 1}),
                               .popular = change.popular,
                               .charisma = change.charisma,
                               .combos = change.building ? change.building->combo_.Size() : 0});
  }
}

void PlayerShows::UpdateParamUpEffect() {
  for (int i = paramUpEffect_.Size() - 1; i >= 0; i--) {
    ParamUp& up = paramUpEffect_[i];
    if (++up.frame < ParamUp::kEnd) continue;
    // Popularity goes first. With 5 and 3, the first 62 ticks end by clearing the 5 and the
    // balloon starts again for the 3; with 5 and 0 it is removed after one round.
    up.frame = 0;
    (up.popular != 0 ? up.popular : up.charisma) = 0;
    if (up.charisma == 0) paramUpEffect_.RemoveElementAt(i);
  }
}

}  // namespace brothwick
