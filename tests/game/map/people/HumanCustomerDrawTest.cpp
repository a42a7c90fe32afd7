#include <gtest/gtest.h>

#include "game/data/BalloonIds.h"
#include "game/data/Customer.h"
#include "game/data/Region.h"
#include "game/drawing/SebIds.h"
#include "game/map/ShopMap.h"
#include "game/map/StoreInfo.h"
#include "game/map/people/HumanCustomer.h"
#include "tests/game/GamePicture.h"

namespace brothwick {
namespace {

using BuyTicket = HumanCustomer::BuyTicket;
using EatOrder = HumanCustomer::EatOrder;

// Guests at the main shop, each in a moment of his visit.
class Moments {
 public:
  explicit Moments(Graphics& g) : g_(g) {}

  void Draw(Point place, int body, int frame, const Command& command,
            const std::function<void(HumanCustomer&)>& change = {}) {
    HumanCustomer guest;
    guest.modelIndex_ = next_++;
    guest.map_ = map_;
    guest.GoStore(*map_->stores_[0]);
    guest.ClearScript();
    guest.AddCommand(command);
    guest.SetPosition(place, command.Is<EatOrder>() ? command.Get<EatOrder>().dir : 0);
    guest.overwriteSeb_ = body;
    guest.frame_ = frame;
    guest.ticket_ = MakeRef<RamenTicket>();
    guest.ticket_->color_ = guest.modelIndex_;
    guest.ticket_->salePrice_ = 850;
    guest.ticket_->soup_.emplace();
    for (int row = 0; row < guest.modelIndex_; row += 3) guest.ticket_->toppings_.AddElement(row);
    if (change) change(guest);
    ZSortList list;
    guest.RegistZSort(list);
    list.Zsort();
    list.DrawZSortObjects(g_, {});
    guest.DrawOpt(g_);
  }

 private:
  Graphics& g_;
  int next_ = 0;
  const Ref<ShopMap> map_ =
      ShopMap::Create(ShopMap::MODE_MAIN, AppData::GetInstance().regionList_[0]->mapID_);
};

void DrawGuests(Graphics& g) {
  LoadGameData();
  g.SetColor(0xFFE8E0D0);
  g.FillRect(0, 0, 240, 280);
  Moments moments(g);
  constexpr int kMachine = 12;

  moments.Draw({36, 60}, kMachine, 3,
               BuyTicket{.subStep = BuyTicket::BUY, .frame = 10, .pace = 20});
  moments.Draw({105, 60}, kMachine, 3, BuyTicket{.subStep = BuyTicket::BUY, .frame = 3, .pace = 20},
               [](HumanCustomer& guest) {
                 guest.ticket_->soup_.reset();
                 guest.visitStoreHistoty_.AddElement({});
               });
  moments.Draw({174, 60}, kMachine, 3,
               BuyTicket{.subStep = BuyTicket::SIDE_ORDER, .frame = 30, .topping = 2});
  moments.Draw({205, 270}, -1, 0, HumanCustomer::QueueWait{.step = 2, .effect = 5},
               [](HumanCustomer& guest) { guest.SetFukidashi({data::ID_IIKAORI}, 20); });

  for (int dir = 0; dir < 4; dir++) {
    moments.Draw({40 + 55 * dir, 108}, RESBODY_SEB_SIT_UP + dir, 0,
                 EatOrder{.step = EatOrder::WAIT, .dir = dir},
                 [](HumanCustomer& guest) { guest.showTicket_ = true; });
  }
  moments.Draw({40, 175}, RESBODY_SEB_SIT_RAMEN_EAT_UP + 1, 5,
               EatOrder{.step = EatOrder::EAT, .dir = 1});
  moments.Draw({95, 175}, RESBODY_SEB_SIT_UMASUGI_UP + 1, 0,
               EatOrder{.step = EatOrder::DELIGHTED, .dir = 1});
  moments.Draw({150, 175}, RESBODY_SEB_SIT_SOUP_DRINK_UP + 1, 40,
               EatOrder{.step = EatOrder::RATE, .dir = 1, .rating = 96});
  moments.Draw({205, 175}, RESBODY_SEB_SIT_SOUP_DRINK_UP + 1, 0,
               EatOrder{.step = EatOrder::LEAVE, .dir = 1},
               [](HumanCustomer& guest) { guest.SetFeelingIcon(5, 20); });
  moments.Draw({40, 270}, RESBODY_SEB_SIT_SOUP_DRINK_UP + 1, 40,
               EatOrder{.step = EatOrder::EXPERIENCE, .dir = 1, .given = 37});
  moments.Draw({95, 270}, RESBODY_SEB_SIT_SOUP_DRINK_UP + 1, 40,
               EatOrder{.step = EatOrder::LEVEL_UP, .dir = 1, .effect = 12},
               [](HumanCustomer& guest) { guest.aura_ = 2; });
  moments.Draw({150, 270}, RESBODY_SEB_SIT_SOUP_DRINK_UP + 1, 0,
               EatOrder{.step = EatOrder::FULL, .frame = 15, .dir = 1}, [&g](HumanCustomer& guest) {
                 guest.interestCount_ = 2;
                 guest.DrawInterestGauge(g, 203, 25);
               });
}

TEST(HumanCustomerDrawTest, LooksAsBefore) { CheckGamePicture("guests", DrawGuests); }

}  // namespace
}  // namespace brothwick
