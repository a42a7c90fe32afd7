#include <filesystem>
#include <fstream>

#include "game/data/ItemData.h"
#include "game/data/MedalItem.h"
#include "game/forms/Outside.h"
#include "game/player/goods/BillingManager.h"
#include "game/player/goods/MedalGoods.h"
#include "game/screens/goods/ExtraShop.h"
#include "game/screens/goods/GoodsArrived.h"
#include "game/screens/goods/GoodsDialog.h"
#include "game/screens/goods/PurchaseLogView.h"
#include "runtime/util/ClockTime.h"
#include "tests/PictureCheck.h"
#include "tests/game/main/MapScene.h"
#include "tests/game/player/goods/TestShop.h"

namespace brothwick {
namespace {

class ExtraShopPictureTest : public testing::TestWithParam<std::string> {};

// All goods, the thanks for one, and the button with which it is used.
TEST_P(ExtraShopPictureTest, LooksAsBefore) {
  MapScene scene({720, 840}, GetParam());
  scene.NewGame(u"w");
  Player& player = *scene.data.player_;
  player.EventFlagOn(FLAG_OPEN_CREATE);
  player.AddMedal(MEDAL_ADD_GAME, 20);
  scene.Photograph(5);
  scene.game.forms.Push(MakeExtraShop());
  scene.Shoot(5);
  // One step down per article, after its dialog has been opened, photographed and left again.
  for (int goods = 0; goods < scene.data.medalList_.Size(); goods++) {
    scene.Press(KEY_SELECT);
    scene.Shoot(3);
    scene.Press(KEY_SOFT2);
    scene.Press(KEY_DOWN);
  }
  // The steps above have led round to the first row, so two more reach the third, which is the one
  // for high speed.
  for (const int key : {KEY_DOWN, KEY_DOWN, KEY_SELECT, KEY_SELECT}) scene.Press(key);
  scene.Shoot(3);
  scene.Press(KEY_SOFT2);
  scene.Press(KEY_ASTERISK);
  scene.Shoot(5);
  EXPECT_TRUE(player.IsHighSpeedMode());
  EXPECT_TRUE(LooksAsBefore(Arrange(scene.pictures, 4), "extra_shop_" + GetParam()));
}

INSTANTIATE_TEST_SUITE_P(Languages, ExtraShopPictureTest, testing::Values("ja", "en"));

// The records lie in a folder; while a file has its name, nothing can be stored.
class FullDisk {
 public:
  // Moves the folder aside and puts a plain file in its place, so that no path beneath it can be
  // opened. The folder must exist already, or rename throws. The stream is a temporary and closes
  // at the end of its line.
  explicit FullDisk(const std::string& dataFolder) : records_(dataFolder + "/rs") {
    std::filesystem::rename(records_, GetShelter());
    std::ofstream(records_) << "full";
  }
  // The file has to go first, since its name must be free before the folder can have it back.
  ~FullDisk() {
    std::filesystem::remove(records_);
    std::filesystem::rename(GetShelter(), records_);
  }

 private:
  std::filesystem::path GetShelter() const { return records_.string() + ".away"; }
  const std::filesystem::path records_;
};

class ExtraShopTest : public testing::Test {
 protected:
  // The medals are added before the save, so a game loaded later has them too.
  ExtraShopTest() {
    scene_.NewGame(u"w");
    GetPlayer().AddMedal(MEDAL_ADD_GAME, 500);
    game_.SaveGame();
    scene_.Photograph(5);
  }

  Player& GetPlayer() const { return *game_.player_; }
  // The cast is to a reference: a top form that is no SubForm throws instead of giving a wrong
  // type.
  ScreenType GetScreen() const {
    return dynamic_cast<SubForm&>(*scene_.game.forms.GetTopForm()).GetType();
  }
  // All that could change.
  std::vector<ByteArray> ListBelongings(data::MedalItem& goods) const {
    // Saved bytes are compared rather than single fields, so a change in anything that is saved
    // shows up.
    std::vector<ByteArray> list{SaveBytes(GetPlayer()), SaveBytes(goods)};
    for (const auto& item : game_.itemList_) list.push_back(SaveBytes(*item));
    return list;
  }

  MapScene scene_{{480, 560}};
  AppData& game_ = scene_.data;
};

TEST_F(ExtraShopTest, APurchaseIsStoredOrHasNotHappened) {
  for (int row = 0; row < game_.medalList_.Size(); row++) {
    data::MedalItem& goods = *game_.medalList_[row];
    SCOPED_TRACE(row);
    scene_.Photograph(5);  // of the game that was loaded
    const std::vector<ByteArray> before = ListBelongings(goods);
    // Taken anew for each row, because the purchases of earlier rows stay in the game.
    const int medals = GetPlayer().GetMedalNum(), time = GetPlayer().highSpeedTime_;
    std::vector<int> pieces;
    for (const auto& item : game_.itemList_) pieces.push_back(item->GetNum());

    const Ref<SubForm> dialog = MakeGoodsDialog(goods);
    scene_.game.forms.Push(dialog);
    scene_.Run(3);
    {
      // The block ends the shortage right after the key: the first attempt fails, and the next one
      // below finds the folder again.
      const FullDisk full(scene_.host.GetOptions().dataFolder);
      scene_.Press(KEY_SELECT);
    }
    EXPECT_EQ(GetScreen(), TYPE_DIALOG) << "the player hears of it";
    EXPECT_EQ(ListBelongings(goods), before);
    EXPECT_FALSE(game_.IsTakeData());
    // The first key closes the message, the second buys. Items need one more before the dialog has
    // its result.
    scene_.Press(KEY_SELECT);
    scene_.Press(KEY_SELECT);
    if (goods.type_ == data::MedalItem::TYPE_ITEM) scene_.Press(KEY_SELECT);
    EXPECT_EQ(dialog->GetResult(), 1);

    // Loading replaces what is in memory by what was stored; without it the checks below would
    // pass even if the purchase had never been saved.
    game_.LoadSystem();
    game_.LoadGame({0, SaveKind::Auto});
    EXPECT_EQ(GetPlayer().GetMedalNum(), medals - goods.price_);
    // A present names its item by index, so the expected counts are raised at the same places.
    for (const Get& present : MedalGoods::GetPresents(goods)) pieces[present.index] += present.num;
    for (int i = 0; i < game_.itemList_.Size(); i++) {
      EXPECT_EQ(game_.itemList_[i]->GetNum(), pieces[i]) << i;
    }
    const bool isTime = goods.type_ == data::MedalItem::TYPE_HIGH_SPEED;
    EXPECT_EQ(GetPlayer().highSpeedTime_, time + (isTime ? 600 : 0));
    EXPECT_EQ(game_.IsTakeData(), goods.type_ == data::MedalItem::TYPE_CONTINUE);
  }
  EXPECT_FALSE(game_.HasFinishedGame()) << "that opens the hard mode";
}

TEST_F(ExtraShopTest, NothingIsSoldThatTheCompanyCannotHoldOrPay) {
  // Handed to Buy as the step that saves. It fails the test when called, so a refusal has to come
  // before saving.
  const auto none = [] { FAIL() << "There is nothing to save"; };
  data::MedalItem &drinks = *game_.medalList_[0], &time = *game_.medalList_[2];
  game_.itemList_[MedalGoods::GetPresents(drinks)[0].index]->SetNum(97);
  // With the 600 of one purchase this would become 18'001, which is more than fits.
  GetPlayer().highSpeedTime_ = 17'401;
  EXPECT_EQ(MedalGoods::Buy(drinks, none), MedalGoods::Result::NoRoom);
  EXPECT_EQ(MedalGoods::Buy(time, none), MedalGoods::Result::NoRoom);
  // Takes away whatever is there and leaves exactly 9, too few for the second article.
  GetPlayer().AddMedal(MEDAL_ADD_GAME, -GetPlayer().GetMedalNum() + 9);
  EXPECT_EQ(MedalGoods::Buy(*game_.medalList_[1], none), MedalGoods::Result::NoMedals);
  EXPECT_EQ(GetPlayer().GetMedalNum(), 9);

  // Too few medals in hand, but some in the bank: the dialog leads there. With an empty bank,
  // further down, it leads to the seller.
  GetPlayer().medalBank_ = 3;
  scene_.game.forms.Push(MakeGoodsDialog(*game_.medalList_[1]));
  scene_.Run(3);
  scene_.Press(KEY_SELECT);
  EXPECT_EQ(GetScreen(), TYPE_MEDAL_BANK);

  scene_.Press(KEY_SOFT2);
  GetPlayer().medalBank_ = 0;
  TestClient client;
  TestStore store;
  for (const int key : {KEY_SELECT, KEY_SELECT}) scene_.Press(key);
  EXPECT_EQ(GetScreen(), TYPE_TALK) << "the seller of medals says hello";
}

// Without a yes nothing is paid.
TEST_F(ExtraShopTest, AsksBeforeAStartForTheNextGameIsReplaced) {
  game_.FinishGame();
  const int medals = GetPlayer().GetMedalNum();
  data::MedalItem& start = *game_.medalList_[4];
  ASSERT_EQ(start.type_, data::MedalItem::TYPE_CONTINUE);
  scene_.game.forms.Push(MakeGoodsDialog(start));
  scene_.Run(3);
  scene_.Press(KEY_SELECT);
  EXPECT_EQ(GetScreen(), TYPE_DIALOG);
  // No is chosen at first, so a hasty second key costs nothing. Below, LEFT moves to yes before
  // the key that pays.
  scene_.Press(KEY_SELECT);
  EXPECT_EQ(GetPlayer().GetMedalNum(), medals);
  for (const int key : {KEY_SELECT, KEY_LEFT, KEY_SELECT}) scene_.Press(key);
  EXPECT_EQ(GetPlayer().GetMedalNum(), medals - start.price_);
}

TEST_F(ExtraShopTest, ThePassBringsMedalsOnEachNewDayAndStaminaSooner) {
  TestClient client;
  GetPlayer().UseStamina(1);
  EXPECT_EQ(GetPlayer().GetStaminaTime(), 300);
  BillingManager::GetInstance().Purchase(
      TestStore::Sell(u"subscription_on_case0_00", u"a", 1'000'000));
  BillingManager::GetInstance().Execute({.item = ITEM_SUBSCRIPTION});
  GetPlayer().UseStamina(1);
  EXPECT_EQ(GetPlayer().GetStaminaTime(), 120);
  // Counted before the first bonus is taken, so the 24 expected at the end cover that call as well
  // as the new day.
  const int medals = GetPlayer().GetMedalNum();
  int forgivenDays = 3;
  GetPlayer().TakeLoginBonus(forgivenDays);
  // The clock counts in milliseconds; this is one whole day.
  ClockTime::SetTime(ClockTime::GetTime() + 24 * 60 * 60 * 1000);
  scene_.Photograph(50);
  EXPECT_EQ(GetScreen(), TYPE_LOGIN_BONUS);
  EXPECT_EQ(GetPlayer().GetMedalNum(), medals + 4 + 20);
}

TEST_F(ExtraShopTest, PurchasesOfAnotherDeviceCanBeRestored) {
  TestClient client;
  TestStore store;
  const int medals = GetPlayer().GetMedalNum();
  store.owned.AddElement(TestStore::Sell(u"medal_35_case0_00", u"a", 1'000'000));
  scene_.game.forms.Push(MakePurchaseLogView());
  scene_.Run(5);
  scene_.Press(KEY_SOFT1);
  scene_.Run(10);
  EXPECT_EQ(GetScreen(), TYPE_DIALOG);
  // The window has already told of the restored medals, so nothing may be left to announce a
  // second time.
  EXPECT_EQ(DeliverGoods(), nullptr) << "he has just read of it";
  EXPECT_EQ(GetPlayer().GetMedalNum(), medals + 35);
}

// Holds every request until the test sets isReady, so that a slow answer can be played without
// real waiting. The flag is atomic because the waiting thread reads it while the test writes it.
struct SlowClient : TestClient {
  ByteArray Connect(StringView request, const std::optional<ByteArray>& send) override {
    JThread::WaitUntil([&] { return isReady.load(); });
    return TestClient::Connect(request, send);
  }
  std::atomic<bool> isReady = false;
};

// A code is worth something only once: nobody loses it by going back.
TEST_F(ExtraShopTest, NobodyHasToWaitForTheGiftsOfACode) {
  SlowClient client;
  client.replies["gift.php"] = "medal_5\n0\tThanks";
  const int medals = GetPlayer().GetMedalNum();
  scene_.game.forms.Push(MakeExtraShop());
  scene_.Run(5);
  BillingManager::GetInstance().SendCode(u"ramen");
  // Looks at the waiting window and leaves it, twice. Neither may drop the request, which is still
  // held by the client.
  for (int i = 0; i < 2; i++) {
    scene_.Press(KEY_SOFT1);
    EXPECT_EQ(scene_.game.forms.GetTopForm()->GetId(), FORMID_CONNECT);
    scene_.Press(KEY_SOFT2);
    EXPECT_EQ(GetScreen(), TYPE_EXTRA_SHOP);
  }
  client.isReady = true;
  scene_.Run(10);
  EXPECT_EQ(GetScreen(), TYPE_TALK);
  while (GetScreen() == TYPE_TALK) scene_.Press(KEY_SELECT);
  EXPECT_EQ(GetScreen(), TYPE_GOODS_ARRIVED);
  scene_.Press(KEY_SELECT);
  // The medals are not yet there when the window appears, nor after the first key; the second one
  // brings them.
  EXPECT_EQ(GetPlayer().GetMedalNum(), medals);
  scene_.Press(KEY_SELECT);
  EXPECT_EQ(GetPlayer().GetMedalNum(), medals + 5);
  EXPECT_EQ(GetScreen(), TYPE_EXTRA_SHOP);
}

class MedalShopPictureTest : public testing::TestWithParam<std::string> {};

// From the first greeting to the medals, with the pass and all packs of one size already bought.
TEST_P(MedalShopPictureTest, LooksAsBefore) {
  MapScene scene({720, 840}, GetParam());
  scene.NewGame(u"w");
  TestClient client;
  TestStore store;
  store.LaunchPurchaseFlow(u"subscription_on_case0_00");
  for (int number = 0; number < 15; number++) {
    // Two digits with a leading zero: 7 gives 07 and 14 gives 14.
    const String digits{static_cast<char16_t>(u'0' + number / 10),
                        static_cast<char16_t>(u'0' + number % 10)};
    store.LaunchPurchaseFlow(u"medal_10_case0_" + digits);
  }
  int questions = 0;
  // Counts the calls for help instead of opening anything; KEY_2 below must cause exactly one.
  Outside::Get().openPaymentHelp = [&questions] { questions++; };
  scene.Photograph(5);
  scene.game.forms.Push(MakeExtraShop());
  scene.Shoot(5);
  scene.Press(KEY_1);
  scene.Run(30);
  scene.Shoot(5);
  // The cast is to a pointer here, so another kind of top form simply ends the reading loop.
  const auto isTalking = [&] {
    const auto* const top = dynamic_cast<SubForm*>(scene.game.forms.GetTopForm().get());
    return top && top->GetType() == TYPE_TALK;
  };
  while (isTalking()) scene.Press(KEY_SELECT);
  scene.Shoot(30);
  scene.Press(KEY_2);
  EXPECT_EQ(questions, 1);
  scene.Press(KEY_SOFT1);
  scene.Shoot(5);
  scene.Press(KEY_SOFT2);
  scene.Press(KEY_UP);
  scene.Press(KEY_SELECT);
  while (isTalking()) scene.Press(KEY_SELECT);
  scene.Shoot(10);
  scene.Press(KEY_LEFT);
  scene.Press(KEY_SELECT);
  scene.Shoot(12);
  scene.Press(KEY_SELECT);
  scene.Shoot(5);
  scene.Press(KEY_SELECT);
  scene.Shoot(60);
  EXPECT_TRUE(LooksAsBefore(Arrange(scene.pictures, 4), "medal_shop_" + GetParam()));
}

INSTANTIATE_TEST_SUITE_P(Languages, MedalShopPictureTest, testing::Values("ja", "en"));

}  // namespace
}  // namespace brothwick
