/*
 * Makes the root page of the debug window, a closure that lists the tools as rows made from the
 * live game data. Rows built with open lay a further page on top; those built with act run an
 * action, often one of the bulk helpers above the menu, and then report it in a message. Numbers
 * picked in the menu itself, such as the season or the place in a table, live in a Places inside
 * the closure and last as long as the menu page.
 */
#include "tools/debug/DebugMenu.h"

#include "framework/text/Language.h"
#include "game/data/Balloon.h"
#include "game/data/BalloonIds.h"
#include "game/data/BuildCombo.h"
#include "game/data/ChipModel.h"
#include "game/data/Customer.h"
#include "game/data/EnemyStoreModel.h"
#include "game/data/EvMessage.h"
#include "game/data/GradeReview.h"
#include "game/data/InstantNoodles.h"
#include "game/data/InstantSoup.h"
#include "game/data/ItemData.h"
#include "game/data/News.h"
#include "game/data/NoodlesMaterial.h"
#include "game/data/RallyData.h"
#include "game/data/SoupMaterial.h"
#include "game/data/StoreEquip.h"
#include "game/data/StoreParts.h"
#include "game/data/Talk.h"
#include "game/data/Topics.h"
#include "game/data/ToppingMaterial.h"
#include "game/drawing/LibTexts.h"
#include "game/map/RivalSite.h"
#include "game/map/StoreInfo.h"
#include "game/player/Contesting.h"
#include "game/player/LaneShops.h"
#include "game/player/Player.h"
#include "game/records/AppData.h"
#include "game/screens/story/EventWindow.h"
#include "game/screens/story/Newsletter.h"
#include "game/screens/story/TalkWindow.h"
#include "game/screens/world/RivalInfo.h"
#include "runtime/config/Config.h"
#include "tools/debug/DebugEditors.h"
#include "tools/debug/DebugViewers.h"
#include "tools/debug/ScreenTools.h"

namespace brothwick {
namespace {

using data::Table;

// Said by rows that have no function, and by VisitRival when it has no shop to show.
constexpr StringView kStopped = u"この機能は現在停止中";
// In the order of Season, as the chosen place is cast to one.
constexpr StringView kSeasons[] = {u"春", u"夏", u"秋", u"冬"};
// Scales run from 0 to kLargestMainShop, both included, hence one more.
constexpr int kShopScales = Player::kLargestMainShop + 1;

template <class Goods>
void AddToAll(const Table<Goods>& table) {
  for (const auto& goods : table) goods->Add(5);
}

template <class Goods>
void Sell(const Table<Goods>& table) {
  for (const auto& goods : table) goods->stockFlag_ = Lib::YES;
}

template <class Material>
void Deliver(const Table<Material>& table) {
  // Puts the goods on sale as well, as a stock alone leaves stockFlag_ as it was. The stock is
  // set, not added to: 3 becomes 9, and so does 20.
  Sell(table);
  for (const auto& material : table) material->stockNum_ = 9;
}

void DeliverFood(const DataTables& tables) {
  Deliver(tables.noodlesMaterialList_);
  Deliver(tables.soupMaterialList_);
  Deliver(tables.toppingList_);
}

template <class Row>
void Find(const Table<Row>& table) {
  for (const auto& row : table) row->find_ = Lib::YES;
}

void FindInteriors(const DataTables& tables) {
  for (const auto& parts : tables.storePartsList_) {
    // Parts whose type yields nothing from GetPart keep their state.
    if (data::StoreParts::GetPart(parts->type_)) parts->find_ = Lib::YES;
  }
}

void BuildMore(const DataTables& tables) {
  for (const auto& model : tables.chipModelList_) {
    // Models that are not for building are passed over and get no pieces.
    if (model->IsBuild()) model->Add(5);
  }
}

void Please(data::Customer& guest, int points) {
  // The points go on top of what the guest has already. An empty result means that they brought no
  // gift, and then there is nothing to show.
  const auto gift = guest.AddRegularCount(points);
  if (!gift) return;
  Player::GetInstance().shows_.AddGuestGift(guest, gift->index,
                                            gift->isForRegular ? u"デバッグラーメン" : u"");
}

void MakeAllRegulars(const DataTables& tables) {
  for (const auto& guest : tables.customerList_) {
    // Ten points more than the limit of the guest's own region: a limit of 20 gives 30, on top of
    // those he has.
    Please(*guest, guest->GetRegion().GetRegularCountMax() + 10);
  }
  // Regulars should be known guests, too: this sets the same flags that EditGuests shows, in each
  // region, found or not.
  for (const auto& region : tables.regionList_) {
    for (Lib::Flag& find : region->customerFind_) find = Lib::YES;
  }
}

void TakePresents(const data::Region& region) {
  for (const Ptr<data::Customer>& guest : region.GetEnableCustomer()) {
    // The points grow with the gift index, so that later gifts are paid for as well: a limit of 10
    // and an index of 1 give 30.
    Please(*guest, region.GetRegularCountMax() * (guest->GetGiftIndex() + 2));
  }
}

void OpenRallies(const DataTables& tables) {
  for (const auto& rally : tables.rallyList_) {
    // Rallies that were open before are reset, too, and lose their victories.
    rally->winNum_ = 0;
    rally->find_ = Lib::YES;
    rally->Shuffle();
  }
}

// Without an examination. The event happens on the map.
void RaiseGrade(DebugForm& form, Player& player) {
  // Fetched before the rank goes up, because the event and the name of this very grade are needed
  // afterwards. Null means that there is no higher one.
  if (const Ptr<const data::GradeReview> grade = player.GetCharengeGradeRank()) {
    player.AddgRadeRank();
    player.StartEvent(grade->endEvent_, {.text = Language::LT(grade->name_)});
  } else {
    form.Push(u"これ以上昇段できません");
  }
  form.Pop();
}

void MoveMainShop(Player& player, int scale) {
  player.mainShopMap_->MoveMainShop(player.GetRegion(), scale);
  // Set together with the map, so that the two agree; Places also reads it when the menu is next
  // made.
  player.mainShopScale_ = scale;
}

Ptr<StoreInfo> FindRival(const ShopMap& lane, const data::EnemyStoreModel& rival) {
  for (const Ref<StoreInfo>& shop : lane.stores_) {
    // enemyInfo_ is read only after IsEnemyStore has confirmed that the shop is a rival's. Rivals
    // are told apart by their model's id.
    if (shop->IsEnemyStore() && shop->enemyInfo_->modelID_ == rival.id_) return shop.get();
  }
  return nullptr;
}

// Where he isn't in the lane yet, he opens there.
void VisitRival(DebugForm& form, const Player& player, data::EnemyStoreModel& rival) {
  // Without this flag the lane is not open, and no rival is put there.
  if (!player.CheckEventFlag(FLAG_MAP_CHANGE)) return form.Push(kStopped);
  ShopMap& lane = *player.museumShopMap_;
  if (!FindRival(lane, rival)) {
    // RivalSite::Find may have no place for him; then he stays out of the lane and the message at
    // the end appears.
    if (const auto site = RivalSite::Find(lane, rival)) LaneShops::OpenRival(*site);
  }
  // Looked up once more, as OpenRival may have added his shop since the first search.
  if (const Ptr<StoreInfo> shop = FindRival(lane, rival)) return form.Push(MakeRivalInfo(*shop));
  form.Push(kStopped);
}

// Walks through a table and opens the window of the row where it has come to.
template <class Row>
DebugRow Browse(StringView label, const Table<Row>& table, int& place, String Row::*text,
                const std::function<void(Row&)>& show) {
  // Needs a table with at least one row, and a place within it. The row's callbacks outlive this
  // call, so they refer to the table's own entry and hold a copy of show, which may be a temporary
  // of the caller.
  Row& row = *table[place];
  // The label holds the row's text without its tags. Places count from 0, so a table of 40 rows
  // goes from 0/39 to 39/39.
  return {.label = Language::LT(label) + u"  " + Lib::GetEraseTagStr(Language::LT(row.*text)),
          .value = Say(place) + u"/" + Say(table.Size() - 1),
          .change = [&](int step) { Turn(place, step, table.Size()); },
          .choose = [&row, show] { show(row); }};
}

// What the rows remember.
struct Places {
  // The scale at the time when the menu is made; afterwards it follows the arrows and not the
  // player, until the shop is moved.
  int shopScale = Player::GetInstance().mainShopScale_;
  int season = 0, talk = 0, news = 0, tip = 0, message = 0, rival = 0, balloon = 0;
};

}  // namespace

DebugPage MakeDebugMenu(DebugForm& form) {
  // Callbacks run after this call has returned, so what they refer to must live longer than it:
  // the form, the game, the player, and at, which belongs to the closure.
  return [&form, at = Places()]() mutable -> DebugRows {
    AppData& game = AppData::GetInstance();
    Player& player = Player::GetInstance();
    const auto open = [&form](StringView label, auto makePage) -> DebugRow {
      // Copied into the row and called only when the row is chosen, so a page is not made before
      // it is wanted.
      return {.label = String(label), .choose = [&form, makePage] { form.Open(makePage()); }};
    };
    const auto act = [&form](StringView label, StringView message, auto action) -> DebugRow {
      return {.label = String(label), .choose = [&form, message, action] {
                // The action comes first, so that the message appears once the work is done.
                action();
                form.Push(message);
              }};
    };
    const auto stopped = [&](StringView label) { return act(label, kStopped, [] {}); };
    return {
        open(u"お金編集", EditMoney),
        {.label = Player::GetPointName(),
         .value = Say(player.GetResearchPoint()),
         .change = [&](int step) { player.AddResearchPoint(50 * step); }},
        stopped(Player::MEDAL_NAME),
        open(u"スープ作成調整", EditPotFrames),
        open(u"スープ素材編集", [&] { return EditStock(game.soupMaterialList_); }),
        open(u"麺素材編集", [&] { return EditStock(game.noodlesMaterialList_); }),
        act(u"スープ素材+5", u"スープ素材を+5", [&] { AddToAll(game.soupMaterialList_); }),
        act(u"麺素材+5", u"麺素材を+5", [&] { AddToAll(game.noodlesMaterialList_); }),
        Switch(u"ラーメン作成時非消費", Config::NON_CONSUME_MATERIAL, u"非消費", u"消費"),
        act(u"トッピング+5", u"トッピング素材を+5", [&] { AddToAll(game.toppingList_); }),
        open(u"サウンドテスト", TestSounds),
        open(u"マップチップ", [&form] { return ShowMapSheets(form); }),
        {.label = u"季節読み替え",
         .value = String(kSeasons[at.season]),
         .change = [&](int step) { Turn(at.season, step, std::size(kSeasons)); },
         .choose =
             [&] {
               // The arrows only pick a season; it is loaded here, when the row is chosen.
               game.LoadSeason(static_cast<Season>(at.season));
               form.Push(Language::LT(u"<0>に変更しました", kSeasons[at.season]));
             }},
        open(u"イベントエリア編集", EditHiddenAreas),
        open(u"客確認", [&form] { return ShowGuests(form); }),
        open(u"店員確認", [&form] { return ShowClerks(form); }),
        open(u"師匠確認", [&form] { return ShowMasters(form); }),
        {.label = u"本店引越し",
         .value = Say(at.shopScale + 1) + u"/" + Say(kShopScales),
         .change = [&](int step) { Turn(at.shopScale, step, kShopScales); },
         .choose =
             [&] {
               // Likewise only on choosing. The row shows the scale counted from 1, while the move
               // takes it from 0.
               MoveMainShop(player, at.shopScale);
               form.Push(u"引越しました");
             }},
        open(u"フラグ管理", EditFlags),
        open(u"投資の編集", EditInvestments),
        open(u"販売地域", EditRegions),
        open(u"販売地域(客)", EditGuests),
        act(u"全食材入荷", u"全ての食材を入荷しました", [&] { DeliverFood(game); }),
        act(u"どんぶり全解禁", u"どんぶりを全て解禁しました", [&] { Find(game.bowlList_); }),
        act(u"店内内装解禁", u"内装を全て解禁しました", [&] { FindInteriors(game); }),
        act(u"店内装備+5", u"店内装備を全て+5しました", [&] { AddToAll(game.storeEquipList_); }),
        act(u"アイテム全+5個", u"全てのアイテムを+5しました", [&] { AddToAll(game.itemList_); }),
        act(u"アイテム全種入荷", u"全てのアイテムを入荷しました", [&] { Sell(game.itemList_); }),
        Count(u"経営者ランク", player.managementRank_, 1, Player::MANAGEMENT_MAX_RANK),
        open(u"審査編集", EditReviews),
        open(u"大会編集", EditRallies),
        open(u"ｺﾝﾃｽﾄ編集", EditContests),
        stopped(u"麺製作"),
        open(u"スープ製作", [&form] { return ComposeSoup(form); }),
        Count(u"ランクポイント", player.managementRankPoint_),
        Switch(u"闘技場ｺﾏﾝﾄﾞｳｪｲﾄ", Config::COMMAND_WAIT, u"ON", u"OFF"),
        act(u"マップチップ+5", u"マップチップ+5しました", [&] { BuildMore(game); }),
        act(u"全員常連", u"全員常連になりました", [&] { MakeAllRegulars(game); }),
        act(u"即席麺全て入荷", u"即席麺全て入荷", [&] { Sell(game.instandNoodlesList_); }),
        act(u"即席スープ全て入荷", u"即席スープ全て入荷", [&] { Sell(game.instantSoupList_); }),
        {.label = u"コンクール得点確認",
         .choose =
             [&form] {
               // While no contest level is open there are no scores to show, and the row does
               // nothing.
               if (!Contesting::GetOpenLevels().IsEmpty()) form.Open(ShowContestScores());
             }},
        act(u"現在の地域のﾌﾟﾚｾﾞﾝﾄ獲得", u"プレゼントポイント加算しました",
            [&] { TakePresents(player.GetRegion()); }),
        Count(u"年", game.date_.year),
        {.label = u"月",
         .value = Say(game.date_.month),
         .change = [&](int step) { game.date_.month = (game.date_.month + step + 11) % 12 + 1; }},
        Browse<data::Talk>(u"Talk Chcek", game.talkList_, at.talk, &data::Talk::txt_,
                           [&](data::Talk& talk) { form.Push(MakeTalkForm(talk)); }),
        Browse<data::News>(u"News Chcek", game.newsList_, at.news, &data::News::headLine_,
                           [&](data::News& article) { form.Push(MakeNews(article)); }),
        Browse<data::Topics>(u"Topics Chcek", game.topicsList_, at.tip, &data::Topics::headLine_,
                             [&](data::Topics& tip) { form.Push(MakeTip(tip)); }),
        Browse<data::EvMessage>(u"EvMessage Chcek", game.evMessageList_, at.message,
                                &data::EvMessage::text_,
                                [&](data::EvMessage& message) {
                                  form.Push(MakeEvent(message, u"DEBUG_0\tDEBUG_1\tDEBUG_2"));
                                }),
        open(u"Ramen Name Chcek", ComposeRamenName),
        Browse<data::EnemyStoreModel>(
            u"Rival Chcek", game.enemyStoreList_, at.rival, &data::EnemyStoreModel::name_,
            [&](data::EnemyStoreModel& rival) { VisitRival(form, player, rival); }),
        act(u"闘技場(Arena)全解禁 & 勝数リセット", u"闘技場(Arena)全解禁 & 勝数リセット",
            [&] { OpenRallies(game); }),
        {.label = u"段位(Grade) UP",
         .value = player.GetGradeName(),
         .choose = [&] { RaiseGrade(form, player); }},
        act(u"施設相性(Build Combo)全解禁", u"施設相性(Build Combo)全解禁",
            [&] { Find(game.buildComboList_); }),
        open(u"倍率確認", ScalePicture),
        {.label = u"Fukidashi",
         .value = Say(at.balloon) + u"/" + Say(data::ID_END),
         .change = [&](int step) { Turn(at.balloon, step, data::ID_END); },
         .choose =
             [&] {
               // The same number picks a news article and a balloon. It runs up to ID_END whatever
               // the length of newsList_, so it may have no article.
               if (game.newsList_.HasIndex(at.balloon)) {
                 form.Push(MakeNews(*game.newsList_[at.balloon]));
               }
             },
         .draw =
             [&](Graphics& g, int y) {
               // Runs whenever the row is in view, chosen or not, with y at the line below it. A
               // number without a balloon draws nothing.
               if (data::Balloon::Exists(at.balloon)) {
                 data::Balloon::DrawFukidashi(g, at.balloon, 120, y + 30);
               }
             }},
        open(u"画面の調査", [&form] { return InspectScreen(form); }),
    };
  };
}

}  // namespace brothwick
