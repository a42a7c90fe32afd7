#include <gtest/gtest.h>

#include "framework/text/Language.h"
#include "game/data/BalloonIds.h"
#include "game/data/Customer.h"
#include "game/data/FixEvent.h"
#include "game/data/ItemData.h"
#include "game/data/StoreEquip.h"
#include "game/drawing/LibMath.h"
#include "game/drawing/SebIds.h"
#include "game/main/GameForm.h"
#include "game/map/ShopMap.h"
#include "game/map/StoreInfo.h"
#include "game/map/people/HumanClerk.h"
#include "game/map/people/HumanCustomer.h"
#include "game/player/Player.h"
#include "game/shell/SaveSummary.h"
#include "game/surface/GameView.h"
#include "tests/PictureCheck.h"
#include "tests/TestHost.h"
#include "tests/game/TestGame.h"

namespace brothwick {
namespace {

struct Moment {
  int month, hour;
};
constexpr Moment kYear[] = {{4, 12}, {7, 7}, {10, 17}, {1, 23}};

void Paste(const host::Picture& picture, host::Picture& page, int column, int row) {
  const int line = picture.width * 4;
  for (int y = 0; y < picture.height; y++) {
    const int place = (row * picture.height + y) * page.width * 4 + column * line;
    std::copy_n(picture.rgba.begin() + y * line, line, page.rgba.begin() + place);
  }
}

// A game in a window of this size, ready to begin.
struct Scene {
  explicit Scene(Size window) {
    host.GetScreen().SetWindowSize(window.Width, window.Height);
    host.Start(game);
    LoadGameData();
    data.LoadSystem();
  }

  // The same people each time, and no story that would cover them.
  void NewGame(StringView name) {
    Lib::SetSeed(1);
    data.NewGame({.saveName = String(name)});
    for (const auto& event : data.eventList_) {
      if (event) event->exeNum_ = 1;
    }
  }

  void Run(int frames) {
    for (int frame = 0; frame < frames; frame++) host.RunFrame();
  }

  host::Picture Photograph(int frames) {
    game.forms.ChangeCurrentForm(MakeRef<GameForm>());
    Run(frames);
    return host.TakePicture();
  }

  TestHost host;
  TestGame game;
  AppData& data = AppData::GetInstance();
};

// Four times a year, from noon to night.
TEST(GameFormTest, TheStreetLooksAsBefore) {
  constexpr int kWidth = 854, kHeight = 480;
  Scene scene({kWidth, kHeight});
  scene.NewGame(u"ゆげまる軒");
  host::Picture page{2 * kWidth, 2 * kHeight, std::vector<uint8_t>(4 * 4 * kWidth * kHeight)};
  for (int i = 0; i < 4; i++) {
    scene.data.date_ = {1, kYear[i].month, kYear[i].hour * TIME_HOUR};
    Paste(scene.Photograph(10), page, i % 2, i / 2);
  }
  EXPECT_TRUE(LooksAsBefore(page, "street"));
}

// The main shop at noon: everybody in a moment of his visit or his work.
class FullShop {
 public:
  FullShop() {
    const Vector<Ptr<StoreInfo::Chair>> chairs = shop_.GetChair();
    Seat(*chairs[0], RESBODY_SEB_SIT_UP, {.step = EatOrder::WAIT}).showTicket_ = true;
    Seat(*chairs[1], RESBODY_SEB_SIT_RAMEN_EAT_UP, {.step = EatOrder::EAT});
    Seat(*chairs[2], RESBODY_SEB_SIT_RAMEN_EAT_UP, {.step = EatOrder::EAT});
    Seat(*chairs[3], RESBODY_SEB_SIT_SOUP_DRINK_UP, {.step = EatOrder::RATE, .rating = 62})
        .SetFukidashi({data::ID_NOKOSIMASU}, 1);

    const Point machine = MapBase::GetCellCenter(shop_.GetTicketChip()->cell_);
    for (int place = 1; place < 5; place++) {
      HumanCustomer& guest =
          Invite(machine - Point{8, 4} * place, 1, QueueWait{.step = QueueWait::WAIT});
      if (place == 3) guest.SetFukidashi({data::ID_IIKAORI}, 1);
    }
    HumanCustomer& buyer = Invite(machine, 0, HumanCustomer::BuyTicket{});
    buyer.overwriteSeb_ = kAtMachine;
    buyer.frame_ = 3;

    Employ(0, StoreEquip::TYPE_STOVE, RESCLERK_SEB_DRAW_SOUP, 5);
    Employ(1, StoreEquip::TYPE_WORKTOP, RESCLERK_SEB_LIFT_RAMEN, 8);
  }

 private:
  using EatOrder = HumanCustomer::EatOrder;
  using QueueWait = HumanCustomer::QueueWait;
  using StoreEquip = data::StoreEquip;
  static constexpr int kAtMachine = 12;

  HumanCustomer& Invite(Point place, int dir, const Command& moment) {
    const auto& models = DataTables::GetInstance().customerList_;
    const int number = People::GetInstance().GetCustomers().Size();
    HumanCustomer& guest =
        People::GetInstance().AddCustomer(*models[number % 6], *shop_.map_, place);
    guest.GoStore(shop_);
    guest.ClearScript();
    guest.AddCommand(moment);
    guest.SetPosition(place, dir);
    guest.ticket_ = MakeRef<RamenTicket>();
    guest.ticket_->color_ = number % 4;
    return guest;
  }

  HumanCustomer& Seat(const StoreInfo::Chair& chair, int seb, EatOrder moment) {
    moment.dir = chair.dir_;
    HumanCustomer& guest = Invite(chair.place_, chair.dir_, moment);
    guest.overwriteSeb_ = seb + chair.dir_;
    guest.frame_ = 5;
    return guest;
  }

  void Employ(int clerk, StoreEquip::Type type, int seb, int frame) {
    HumanClerk& worker = *shop_.clerk_[clerk];
    for (const Ptr<ShopChip>& chip : shop_.equipChips_) {
      if (chip->store_->equip_->GetModelType() != type) continue;
      worker.SetPosition(MapBase::GetCellCenter(chip->cell_), 0);
    }
    worker.overwriteSeb_ = seb;
    worker.frame_ = frame;
  }

  StoreInfo& shop_ = Player::GetInstance().GetMainShopInfo();
};

// Nothing moves before the map has come out of the dark.
TEST(GameFormTest, AFullShopLooksAsBefore) {
  constexpr int kStill = 5;
  Scene scene({720, 840});
  scene.NewGame(u"ゆげまる軒");
  scene.data.date_ = {1, 4, 12 * TIME_HOUR};
  const FullShop shop;
  EXPECT_TRUE(LooksAsBefore(scene.Photograph(kStill), "noon"));
}

// Both go by the player's clock: 20 frames are a second.
TEST(GameFormTest, BoughtSpeedAndItemsInUseRunOut) {
  Scene scene({480, 520});
  scene.NewGame(u"w");
  Player& player = *scene.data.player_;
  const auto potion = std::ranges::find_if(scene.data.itemList_, &data::ItemData::IsTimeType);
  ASSERT_NE(potion, scene.data.itemList_.end());
  player.AddUseItem(**potion);
  const int time = player.GetUseItems()[0].time;
  player.highSpeedTime_ = 2;
  player.isHighSpeedEnabled_ = true;
  scene.Photograph(30);
  EXPECT_EQ(player.highSpeedTime_, 1);
  scene.Run(60);
  EXPECT_EQ(player.highSpeedTime_, 0);
  EXPECT_LT(player.GetUseItems()[0].time, time - 2);
}

TEST(GameFormTest, AMonthThatEndsIsClosedAndSaved) {
  Scene scene({480, 520});
  scene.NewGame(u"w");
  scene.data.date_ = {1, 4, TIME_WEEK - 1};
  scene.Photograph(200);
  const auto saved = SaveSummary::Find(scene.data.sysSave_, {0, SaveKind::Auto});
  ASSERT_TRUE(saved);
  EXPECT_EQ(saved->month, 5);
}

// In a window that fills half a screen, the soft keys stand on both sides of the company's name.
TEST(GameFormTest, FitsLongNamesIntoTheirBar) {
  constexpr int kWidth = 480, kHeight = 520, kScale = 2;
  Scene scene({kWidth, kHeight});
  ASSERT_TRUE(Language::SetLanguagePack(Language::kEnglish, Language::Save::No));
  Language::LoadTranslateTable();
  const auto photograph = [&](StringView name) {
    scene.NewGame(name);
    return scene.Photograph(60);
  };
  const host::Picture brief = photograph(u"w"), wide = photograph(String(16, u'w'));
  const GameView& view = GameView::GetInstance();
  const int edge = (view.GetSideSoftWidth() + view.GetBottomWidth() - 4) * kScale;
  for (int y = kHeight - 22 * kScale; y < kHeight; y++) {
    const int from = (y * kWidth + edge) * 4, to = (y + 1) * kWidth * 4;
    ASSERT_TRUE(std::equal(&brief.rgba[from], &brief.rgba[to - 1] + 1, &wide.rgba[from])) << y;
  }
}

}  // namespace
}  // namespace brothwick
