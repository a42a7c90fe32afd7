/*
 * Runs BillingManager against a server and a store made for tests, and counts the medals that it
 * hands over. Purchases and gifts come in through Purchase, Refresh or TakeGifts, wait as tasks
 * and take effect in Rest. Restart writes the manager's state into two blocks, one for the system
 * and one for the game, and reads them into a new manager, while the player keeps his medals. So
 * the tests can tell what outlives a restart, an earlier save, a full disk or damaged bytes.
 */
#include <gmock/gmock.h>

#include "game/player/Player.h"
#include "game/player/goods/BillingManager.h"
#include "tests/TestHost.h"
#include "tests/game/TestGame.h"
#include "tests/game/player/goods/TestShop.h"

namespace brothwick {
namespace {

using testing::ElementsAre, testing::IsEmpty, testing::SizeIs;
using Details = BillingManager::Details;
using Notice = BillingManager::Notice;

// The id itself carries the amount: medal_35 brings 35 medals. A number at the end counts within a
// series whose products are sold one after the other.
constexpr StringView kPass = u"subscription_on_case0_00", kPack = u"medal_35_case0_00",
                     kSnack = u"medal_3_case0";  // is used up, and can be bought again

class BillingManagerTest : public testing::Test {
 protected:
  BillingManagerTest() {
    AppData& game = AppData::GetInstance();
    LoadGameData();
    game.LoadSystem();
    game.NewGame({});
  }

  // The catalogue has nothing that is used up, so one such product is added, with an id of its
  // own.
  static Vector<BillingItem> MakeGoods() {
    Vector<BillingItem> goods = MakeCatalogue();
    goods.AddElement({900, BillingItem::FLAG_CONSUME | BillingItem::FLAG_GAMEONLY, kSnack,
                      kMedalPack, BillingItem::TYPE_INAPP});
    return goods;
  }

  // The player comes to rest in his game. Gives the medals that he gets.
  int Rest() {
    const int before = Player::GetInstance().GetMedalNum();
    // Registering queues what is due, and the loop runs tasks until none is left. The result is
    // the difference in medals, so tests can call this repeatedly without resetting the player.
    billing_.RegistApplyTask(Notice::Yes);
    while (const auto task = billing_.GetNextTask()) billing_.Execute(*task);
    return Player::GetInstance().GetMedalNum() - before;
  }
  void Refresh(Details details = Details::No) {
    billing_.UpdateBillingItems(billing_.MakeInquiry(details).Ask());
  }
  void TakeGifts(const char* lines) {
    // The reply must stand before the code is sent. The gifts can be kept once the sending is
    // over, hence the wait between SendCode and KeepGifts.
    client_.replies["gift.php"] = lines;
    billing_.SendCode(u"ramen");
    JThread::WaitUntil([&] { return !billing_.IsCodeSent(); });
    billing_.KeepGifts();
  }
  void Restart() {
    // Both blocks must be written before the assignment below, which throws the old state away.
    const ByteArray system = billing_.Write(), game = billing_.WriteGame();
    billing_ = BillingManager(MakeGoods());
    billing_.Load(system);
    billing_.LoadGame(game);
  }

  // Members are built in this order and destroyed in reverse, so client_ is registered as the
  // server before billing_ exists and stays so until billing_ is gone.
  TestHost host_;
  TestGame application_;
  TestClient client_;
  BillingManager billing_{MakeGoods()};
};

TEST_F(BillingManagerTest, WhatWasBoughtComesOnceInEachGame) {
  TestStore store;
  client_.replies.clear();  // a server may keep no list of purchases
  // The store goes on listing this receipt, so each later Refresh meets it again and must not pay
  // it out twice in the same game.
  billing_.Purchase(*store.LaunchPurchaseFlow(kPack));
  Restart();
  Refresh();
  EXPECT_EQ(Rest(), 35);
  Restart();
  Refresh();
  EXPECT_EQ(Rest(), 0);
  // A new game has received nothing yet, so the same purchase pays its 35 medals once more.
  billing_.NewGame();
  EXPECT_EQ(Rest(), 35);
  billing_.Purchase(*store.LaunchPurchaseFlow(kPass));
  EXPECT_TRUE(billing_.IsBought(ITEM_SUBSCRIPTION));
  EXPECT_FALSE(billing_.HasGoods(ITEM_SUBSCRIPTION)) << "nobody has handed it over yet";
}

TEST_F(BillingManagerTest, ThePassAddsToPacksWhileItLasts) {
  TestStore store;
  // The times decide: the pass dates from 2000, and so does the pack of 100, which gets 25 more.
  // The pack of 35 dates from 1000 and brings no more than its 35.
  store.owned = {TestStore::Sell(kPass, u"a", 2000), TestStore::Sell(kPack, u"b", 1000),
                 TestStore::Sell(u"medal_100_case0_07", u"c", 2000)};
  Refresh();
  EXPECT_EQ(Rest(), 35 + 125) << "the first pack is older";
  EXPECT_TRUE(billing_.HasGoods(ITEM_SUBSCRIPTION));
  // Once the store no longer lists the pass, it ends at the next Refresh; medals already handed
  // over stay.
  store.owned.RemoveElementAt(0);
  Refresh();
  EXPECT_EQ(Rest(), 0);
  EXPECT_FALSE(billing_.HasGoods(ITEM_SUBSCRIPTION));
}

TEST_F(BillingManagerTest, NothingIsUsedUpThatCannotBeSaved) {
  // Two orders of the same product, x and y, and a line that names no product. The last must not
  // keep the others from counting.
  client_.replies["get_market_purchase.php"] = "medal_3_case0,x\nmedal_3_case0,y\nnothing\n";
  Refresh();
  client_.isDiskFull = true;
  // SaveAll throws here, so the medals must not be given and the purchase must stay due, even
  // across the restart.
  EXPECT_EQ(Rest(), 0);
  Restart();
  client_.isDiskFull = false;
  // One order is used up at each rest, which makes 3 and 3 instead of 6 at once.
  EXPECT_EQ(Rest(), 3);
  EXPECT_EQ(Rest(), 3);
  Restart();
  Refresh();  // the server hasn't heard of it yet
  EXPECT_EQ(Rest(), 0);
}

TEST_F(BillingManagerTest, TheServerIsToldWhatHappenedToAPurchase) {
  client_.hasUser = false;
  // The order contains a comma, which would split a field of the message; it arrives as ab. The
  // time goes from 5000 milliseconds to 5 seconds.
  billing_.Purchase(TestStore::Sell(kPack, u"a,b", 5000));
  EXPECT_THAT(client_.later, IsEmpty()) << "it wouldn't know whose it is";
  client_.hasUser = true;
  Rest();
  ASSERT_THAT(client_.later, SizeIs(2));
  EXPECT_EQ(client_.later[0], "regist_market_purchase.php medal_35_case0_00,ab,0,5,-1,-1");
  // The first 48 characters end just before the third field, so both messages name the same
  // product and order, and that field changes from 0 to 2.
  EXPECT_THAT(client_.later[1], testing::StartsWith(client_.later[0].substr(0, 48) + "2,5,-1,"));
}

// Of each series there is one for sale, as long as the store knows it.
TEST_F(BillingManagerTest, OffersWhatTheStoreSells) {
  EXPECT_TRUE(billing_.GetSales().IsEmpty());
  TestStore store;
  // The pass drops out of the sales because the store doesn't know it. Numbers 00 and 01 of
  // medal_10 are bought below, so 02 is the next on offer.
  store.unknown = kPass;
  for (const int number : {0, 1})
    store.LaunchPurchaseFlow(u"medal_10_case0_0" + String(1, u'0' + number));
  Refresh(Details::Yes);
  std::vector<std::string> products;
  for (const auto& item : billing_.GetSales()) products.push_back(ToUtf8(item->product.text));
  EXPECT_THAT(products, ElementsAre("ad_off_case0", "medal_10_case0_02", "medal_35_case0_00",
                                    "medal_100_case0_00", "medal_200_case0_00",
                                    "medal_500_case0_00", "medal_800_case0_00", "medal_3_case0"));
  // The store's text has a tag and a backslash followed by n; the tag is dropped and the two
  // characters become a line break.
  EXPECT_EQ(billing_.GetSales()[0]->explain, u"Good<br>and cheap") << "whatever was said before";
}

TEST_F(BillingManagerTest, PaidCurrencyStandsInTheLedgerOnce) {
  Vector<BillingItem> goods = MakeCatalogue();
  goods.AddElement({901, 0, u"payment_60_case0", u"", BillingItem::TYPE_INAPP});
  billing_ = BillingManager(goods);
  client_.hasUser = false;
  billing_.Purchase(TestStore::Sell(u"payment_60_case0", u"a", 5000));
  EXPECT_THAT(client_.later, IsEmpty());
  client_.hasUser = true;
  // The first update reports the purchase that had to wait for a user, the second must not repeat
  // it. The server has no reply for it, so the report ends up among the later ones.
  for (int i = 0; i < 2; i++) billing_.UpdateBillingItems({});
  ASSERT_THAT(client_.later, SizeIs(1));
  EXPECT_THAT(client_.later[0], testing::StartsWith("virtual_currency.php?startUpSync=1 "
                                                    "2,a,payment_60_case0,brothwick,60,1,"));
}

// A gift of medals counts from 1 to 999. Other lines need a number that is accepted and some
// words; tags are stripped from the text.
TEST_F(BillingManagerTest, TakesGiftsThatTheGameKnows) {
  const struct {
    const char16_t* line;
    int medals;  // 0: words; -1: refused
    const char16_t* text;
  } cases[] = {
      {u"medal_5", 5, u""},
      {u"medal_999,<co=ff0000>Thanks</co>", 999, u"Thanks"},
      {u"3\tHello<br>\tyou", 0, u"Hello"},
      {u"medal_0", -1, u""},
      {u"medal_1000", -1, u""},
      {u"medal_x", -1, u""},
      {u"subscription_on", -1, u""},
      {u"@script", -1, u""},
      {u"99\tHello", -1, u""},
      {u"-97\tHello", -1, u""},
      {u"0\t", -1, u""},
      {u"", -1, u""},
  };
  for (const auto& c : cases) {
    const std::optional<Gift> gift = Gift::Read(c.line);
    EXPECT_EQ(gift.has_value(), c.medals >= 0) << ToUtf8(c.line);
    if (!gift) continue;
    EXPECT_EQ(gift->medals, c.medals) << ToUtf8(c.line);
    EXPECT_EQ(gift->name + gift->talk, c.text) << ToUtf8(c.line);
  }
  // An overlong talk is cut to kLongestTalk, not refused.
  EXPECT_EQ(Gift::Read(u"0\t" + String(100'000, u'!'))->talk.size(), Gift::kLongestTalk);
}

// A server gives it only once.
TEST_F(BillingManagerTest, AGiftStaysUntilTheGameIsSavedWithIt) {
  billing_.NewGame();
  // Written before the gift arrives, so loading it stands for going back to a save that doesn't
  // know the gift.
  const ByteArray before = billing_.WriteGame();
  TakeGifts("medal_5\nmedal_7");
  Restart();  // before he has heard of it
  EXPECT_EQ(Rest(), 12);
  const ByteArray after = billing_.WriteGame();
  // The steps build on each other and must run in this order. Until OnSaveGameEnd, going back to
  // the earlier save brings the 5 + 7 medals again; afterwards it brings none.
  const struct {
    const char* name;
    std::function<void()> step;
    int medals;
  } kSteps[] = {{"nothing more", [] {}, 0},
                {"back to an earlier save", [&] { billing_.LoadGame(before); }, 12},
                {"the game that has it", [&] { billing_.LoadGame(after); }, 0},
                {"another day", [&] { Restart(); }, 0},
                {"another game", [&] { billing_.NewGame(); }, 0},
                {"it is saved", [&] { billing_.LoadGame(after), billing_.OnSaveGameEnd(); }, 0},
                {"back once more", [&] { billing_.LoadGame(before); }, 0}};
  for (const auto& step : kSteps) {
    step.step();
    EXPECT_EQ(Rest(), step.medals) << step.name;
  }
}

// The server has never heard of these.
TEST_F(BillingManagerTest, AGiftComesToOneGameOfThoseThatBeganWithoutAServer) {
  // Both games load the same empty block, so the place alone tells them apart. The gift belongs to
  // the place where it was first received.
  const auto load = [&](int place) {
    billing_.LoadGame({});
    billing_.OnLoadGameEnd(place);
    return Rest();
  };
  load(1);
  TakeGifts("medal_5");
  EXPECT_EQ(Rest(), 5);
  EXPECT_EQ(load(0), 0) << "another game";
  EXPECT_EQ(load(1), 5) << "back to an earlier save";
}

// What can't be read is as if it had never been; what can be read counts.
TEST_F(BillingManagerTest, DamagedBlocksCostNoMoreThanTheyHold) {
  billing_.Purchase(TestStore::Sell(kPack, u"a", 5000));
  // The task is queued before the game is written, so the game block holds the purchase by itself
  // and needs no system block to pay the 35 medals.
  billing_.RegistApplyTask(Notice::Yes);
  const ByteArray system = billing_.Write(), game = billing_.WriteGame();
  const int products = MakeGoods().Size();
  // One byte, four more, then five for each product come before the tasks: with 113 products that
  // is 1 + 4 + 565 = 570.
  const int tasks = 1 + 4 + 5 * products;
  const struct {
    const char* name;
    const ByteArray& block;
    int length, place;  // of what is left, and of a byte that differs
    int medals;         // that still come
  } cases[] = {
      {"a good system", system, system.Length(), 0, 35},
      {"no system", system, 0, 0, 0},
      {"half a system", system, system.Length() / 2, 0, 0},
      {"more products", system, system.Length(), 1, 0},
      {"another product", system, system.Length(), 3, 35},
      {"a receipt's text", system, system.Length(), system.Length() - 40, 35},
      {"a good game", game, game.Length(), 0, 35},
      {"no game", game, 0, 0, 0},
      {"half a game", game, game.Length() / 2, 0, 0},
      {"more products", game, game.Length(), 2, 0},
      {"more tasks", game, game.Length(), tasks, 0},
      {"a task for nothing", game, game.Length(), tasks + 3, 0},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(c.name);
    ByteArray damaged(c.block.Span(0, c.length));
    // Flipping seven bits makes the byte differ whatever it was; place 0 means that nothing is
    // damaged.
    if (c.place > 0) damaged[c.place] ^= 0x7F;
    billing_ = BillingManager(MakeGoods());
    // The cases refer to the two blocks above, so comparing addresses tells which one is meant,
    // even when their contents agree.
    const bool isGame = &c.block == &game;
    try {
      isGame ? billing_.LoadGame(damaged) : billing_.Load(damaged);
    } catch (const IOException&) {
      // Loading may throw, but just where no medals are expected; the manager must still be usable
      // afterwards.
      EXPECT_EQ(c.medals, 0);
    }
    // The system block holds purchases but no game, so a new one has to begin before they can be
    // handed over.
    if (!isGame) billing_.NewGame();
    EXPECT_EQ(Rest(), c.medals);
  }
}

}  // namespace
}  // namespace brothwick
