/*
 * Opens the windows about ramen, and about the items used on them, over a map scene, in Japanese
 * and in English. The fixture puts a plain ramen on the shop's menu and a famous one in the book.
 * A test pushes a window, presses keys and collects pictures, which are arranged on one sheet and
 * compared with the stored one at the end. Two tests look at the game's state instead: the name
 * that was typed, and the form on top after the last piece of an item is gone.
 */
#include "game/data/Bowl.h"
#include "game/data/ItemData.h"
#include "game/data/ToppingMaterial.h"
#include "game/screens/ramen/RamenDetail.h"
#include "game/screens/ramen/RamenList.h"
#include "game/screens/ramen/RamenSkills.h"
#include "game/screens/ramen/UseRamenItem.h"
#include "tests/PictureCheck.h"
#include "tests/game/BusyGame.h"
#include "tests/game/main/MapScene.h"

namespace brothwick {
namespace {

// A company that sells a plain ramen and keeps a famous one in its book.
class RamenWindowsTest : public testing::TestWithParam<std::string> {
 protected:
  RamenWindowsTest() {
    scene_.NewGame(u"w");
    scene_.data.player_->GetMainShopInfo().AddMenu(BusyGame::MakeRamen());
    const Ref<RamenRecipe> famous = BusyGame::MakeRamen(1234);
    // The test's parameter is the language, and it picks a long name to match, which the windows
    // have to find room for.
    famous->name_ = GetParam() == "ja" ? u"伝説のこってり極上しょうゆﾗｰﾒﾝ特盛り"
                                       : u"Legendary Rich Extra-Large Soy Sauce Ramen";
    const Rect opening = data::Bowl::GetOpening();
    for (int i = 0; i < 5; i++) {
      // The five toppings stand around the middle of the opening, at -32, -16, 0, 16 and 32 from
      // it, and take turns between the heights 22 and 30.
      famous->AddTopping({.id_ = i, .x_ = opening.Width / 2 + 16 * (i - 2), .y_ = 22 + i % 2 * 8});
    }
    // The toppings were added one by one, so their joint effect is worked out once after the last
    // of them.
    famous->UpdateToppingComboEffect();
    scene_.data.player_->ramenRecipe_ = {famous};
    scene_.Photograph(5);
  }

  void Open(const Ref<SubForm>& window) {
    scene_.game.forms.Push(window);
    scene_.Run(30);
  }
  void TakePicture() { pictures_.push_back(scene_.host.TakePicture()); }
  testing::AssertionResult LookAsBefore(const std::string& name) {
    return LooksAsBefore(Arrange(pictures_, 3), name + "_" + GetParam());
  }

  using Book = Vector<Ref<RamenRecipe>>;
  MapScene scene_{{720, 840}, GetParam()};
  std::vector<host::Picture> pictures_;
};

TEST_P(RamenWindowsTest, ShowEverythingAboutARamen) {
  const Ref<SubForm> detail =
      MakeRamenDetail(GetAllRamen(), 0, *DataTables::GetInstance().bowlList_[0]);
  Open(detail);
  TakePicture();
  scene_.Press(KEY_RIGHT);
  TakePicture();
  for (int i = 0; i < 2; i++) {
    scene_.Press(KEY_DOWN);
    TakePicture();
  }
  EXPECT_TRUE(LookAsBefore("ramen_detail"));
}

TEST_P(RamenWindowsTest, GiveARamenItsName) {
  // Place 1 among all ramen is the famous one, as the shop's own comes before the book. In the
  // book itself it has place 0, where the check looks for it.
  Open(MakeRamenDetail(GetAllRamen(), 1, *DataTables::GetInstance().bowlList_[0]));
  host::Script& script = scene_.host.GetScript();
  // The soft key goes by its Japanese label in both languages.
  script.Add("key DOWN; frames 2; text Yuge; soft 改名; frames 5");
  while (!script.IsOver()) scene_.Run(1);
  const StringView name = scene_.data.player_->ramenRecipe_[0]->name_;
  // Four characters are compared, which leaves open what becomes of the rest of the old name.
  EXPECT_EQ(name.substr(0, 4), u"Yuge");
}

// The guests know what they like, but for one.
TEST_P(RamenWindowsTest, ListTheBook) {
  Open(MakeRamenBook());
  TakePicture();
  // The famous ramen holds place 0 already, so the loop adds 49 more, made with the numbers 1 to
  // 49.
  Book& book = scene_.data.player_->ramenRecipe_;
  while (book.Size() < 50) book.AddElement(BusyGame::MakeRamen(book.Size()));
  for (int i = 0; i < 3; i++) {
    // The three guests agree on the thickness of the first ramen's noodles. They differ in soup
    // (0, 1 and 2) and in shape: the first likes that ramen's own, the others the next one and the
    // one after it.
    data::Customer& guest = *scene_.data.customerList_[i];
    guest.likeFound_ = 10000;
    guest.likeSoup_ = i;
    guest.likeThick_ = book[0]->noodles_.params_.thickType;
    guest.likeShape_ = book[0]->noodles_.params_.shapeType + i;
  }
  const Ref<SubForm> list = MakeRamenList(scene_.data.player_->GetMainShopInfo());
  Open(list);
  TakePicture();
  scene_.Press(KEY_UP);
  // The page is set directly, and a few frames have to pass before the picture can show it.
  list->page_ = 1;
  scene_.Run(5);
  TakePicture();
  EXPECT_TRUE(LookAsBefore("ramen_list"));
}

TEST_P(RamenWindowsTest, ShowWhatToppingsBringAlong) {
  // Set by hand, so the picture shows these three skills whatever the five toppings would bring.
  scene_.data.player_->ramenRecipe_[0]->toppingSkill_ = {1, 6, 13};
  Open(MakeRamenSkills(GetAllRamen(), 1));
  TakePicture();
  scene_.Press(KEY_UP);
  TakePicture();
  scene_.Press(KEY_RIGHT);
  TakePicture();
  EXPECT_TRUE(LookAsBefore("ramen_skills"));
}

// Before it, while it works, and afterwards; then one more piece that changes nothing.
TEST_P(RamenWindowsTest, ShowWhatAnItemDoes) {
  const Vector<RamenEntry> ramen = GetAllRamen();
  for (const auto& item : scene_.data.itemList_) {
    if (!item->IsRamenItem()) continue;
    // Nine pieces of the taste items are enough for using several in a row; the other ramen items
    // are just marked as in stock.
    if (item->GetRamenItemType() == ITEM_PARAM_TASTE) item->Add(9);
    item->stockFlag_ = Lib::YES;
  }
  Open(MakeRamenItems(ramen[0].ramen));
  TakePicture();
  scene_.Press(KEY_SELECT);
  scene_.Run(22);
  TakePicture();
  scene_.Press(KEY_SELECT);
  TakePicture();
  scene_.Run(50);
  TakePicture();
  scene_.Press(KEY_SELECT);
  // The taste is raised between the key and the frames that follow it, which makes this the piece
  // that changes nothing.
  ramen[0].ramen->itemParam_[ITEM_PARAM_TASTE] = 999;
  scene_.Run(42);
  TakePicture();
  scene_.Press(KEY_SELECT);
  scene_.Run(20);
  TakePicture();
  EXPECT_TRUE(LookAsBefore("ramen_items"));
}

// Up, down, and what it costs.
TEST_P(RamenWindowsTest, ShowNewPricesInMoney) {
  for (const auto& item : scene_.data.itemList_) {
    // An item that isn't for ramen gets ITEM_PARAM_END, which is neither of the two prices, so it
    // is passed over without being asked for its type.
    const ItemParam param = item->IsRamenItem() ? item->GetRamenItemType() : ITEM_PARAM_END;
    if (param != ITEM_PARAM_SALE_PRICE && param != ITEM_PARAM_COST_PRICE) continue;
    item->Add(1);
    Open(MakeUseRamenItem(GetAllRamen(), 1, *item));
    scene_.Press(KEY_SELECT);
    scene_.Run(45);
    TakePicture();
  }
  EXPECT_TRUE(LookAsBefore("ramen_prices"));
}

TEST_P(RamenWindowsTest, CloseWithTheLastPieceOfAnItem) {
  // One piece is added and one is used, so the count of 0 below also relies on a new game starting
  // without any.
  const auto item = std::ranges::find_if(scene_.data.itemList_, &data::ItemData::IsRamenItem);
  (*item)->Add(1);
  // Whatever is on top now has to be on top again at the end, which shows that no window above it
  // was left open.
  const auto map = scene_.game.forms.GetTopForm();
  Open(MakeItemRamenList(**item));
  scene_.Press(KEY_SELECT);
  scene_.Press(KEY_SELECT);
  EXPECT_EQ((*item)->GetNum(), 0);
  scene_.Run(60);
  scene_.Press(KEY_SELECT);
  EXPECT_EQ(scene_.game.forms.GetTopForm(), map);
}

INSTANTIATE_TEST_SUITE_P(Languages, RamenWindowsTest, testing::Values("ja", "en"));

}  // namespace
}  // namespace brothwick
