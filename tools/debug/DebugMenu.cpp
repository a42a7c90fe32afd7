#include "tools/debug/DebugMenu.h"

#include "framework/text/Language.h"
#include "game/data/BuildCombo.h"
#include "game/data/ChipModel.h"
#include "game/data/Customer.h"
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
#include "game/player/Player.h"
#include "game/records/AppData.h"
#include "game/screens/story/EventWindow.h"
#include "game/screens/story/Newsletter.h"
#include "game/screens/story/TalkWindow.h"
#include "tools/debug/DebugEditors.h"

namespace brothwick {
namespace {

using data::Table;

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
  Sell(table);
  for (const auto& material : table) material->stockNum_ = 9;
}

template <class Row>
void Find(const Table<Row>& table) {
  for (const auto& row : table) row->find_ = Lib::YES;
}

void FindInteriors(const DataTables& tables) {
  for (const auto& parts : tables.storePartsList_) {
    if (data::StoreParts::GetPart(parts->type_)) parts->find_ = Lib::YES;
  }
}

void BuildMore(const DataTables& tables) {
  for (const auto& model : tables.chipModelList_) {
    if (model->IsBuild()) model->Add(5);
  }
}

void Please(data::Customer& guest, int points) {
  const auto gift = guest.AddRegularCount(points);
  if (!gift) return;
  Player::GetInstance().shows_.AddGuestGift(guest, gift->index,
                                            gift->isForRegular ? u"デバッグラーメン" : u"");
}

void MakeAllRegulars(const DataTables& tables) {
  for (const auto& guest : tables.customerList_) {
    Please(*guest, guest->GetRegion().GetRegularCountMax() + 10);
  }
  for (const auto& region : tables.regionList_) {
    for (Lib::Flag& find : region->customerFind_) find = Lib::YES;
  }
}

void TakePresents(const data::Region& region) {
  for (const Ptr<data::Customer>& guest : region.GetEnableCustomer()) {
    Please(*guest, region.GetRegularCountMax() * (guest->GetGiftIndex() + 2));
  }
}

void OpenRallies(const DataTables& tables) {
  for (const auto& rally : tables.rallyList_) {
    rally->winNum_ = 0;
    rally->find_ = Lib::YES;
    rally->Shuffle();
  }
}

// Without an examination. The event happens on the map.
void RaiseGrade(DebugForm& form, Player& player) {
  if (const Ptr<const data::GradeReview> grade = player.GetCharengeGradeRank()) {
    player.AddgRadeRank();
    player.StartEvent(grade->endEvent_, {.text = Language::LT(grade->name_)});
  } else {
    form.Push(u"これ以上昇段できません");
  }
  form.Pop();
}

void MoveMainShop(Player& player, int scale) {
  player.mainShopMap_->MoveMainShop(nullptr, scale);
  player.mainShopScale_ = scale;
}

// Walks through a table and opens the window of the row where it has come to.
template <class Row>
DebugRow Browse(StringView label, const Table<Row>& table, int& place, String Row::*text,
                const std::function<void(const Row&)>& show) {
  const Row& row = *table[place];
  return {.label = Language::LT(label) + u"  " + Language::LT(row.*text),
          .value = Say(place) + u"/" + Say(table.Size() - 1),
          .change = [&](int step) { Turn(place, step, table.Size()); },
          .choose = [&row, show] { show(row); }};
}

// What the rows remember.
struct Places {
  int shopScale = Player::GetInstance().mainShopScale_;
  int season = 0, talk = 0, news = 0, tip = 0, message = 0;
};

}  // namespace

DebugPage MakeDebugMenu(DebugForm& form) {
  return [&form, at = Places()]() mutable -> DebugRows {
    AppData& game = AppData::GetInstance();
    Player& player = Player::GetInstance();
    const auto open = [&form](StringView label, auto makePage) -> DebugRow {
      return {.label = String(label), .choose = [&form, makePage] { form.Open(makePage()); }};
    };
    const auto act = [&form](StringView label, auto action, StringView message) -> DebugRow {
      return {.label = String(label), .choose = [&form, action, message] {
                action();
                form.Push(message);
              }};
    };
    const auto stopped = [&form](StringView label) -> DebugRow {
      return {.label = String(label), .choose = [&form] { form.Push(u"この機能は現在停止中"); }};
    };
    static constexpr StringView kSeasons[] = {u"春", u"夏", u"秋", u"冬"};
    constexpr int kShopScales = 4;
    return {
        open(u"お金編集", EditMoney),
        {.label = Player::GetPointName(),
         .value = Say(player.GetResearchPoint()),
         .change = [&](int step) { player.AddResearchPoint(50 * step); }},
        stopped(Player::MEDAL_NAME),
        open(u"スープ素材編集", [&] { return EditStock(game.soupMaterialList_); }),
        open(u"麺素材編集", [&] { return EditStock(game.noodlesMaterialList_); }),
        act(
            u"スープ素材+5", [&] { AddToAll(game.soupMaterialList_); }, u"スープ素材を+5"),
        act(
            u"麺素材+5", [&] { AddToAll(game.noodlesMaterialList_); }, u"麺素材を+5"),
        act(
            u"トッピング+5", [&] { AddToAll(game.toppingList_); }, u"トッピング素材を+5"),
        {.label = u"季節読み替え",
         .value = String(kSeasons[at.season]),
         .change = [&](int step) { Turn(at.season, step, std::size(kSeasons)); },
         .choose =
             [&] {
               game.LoadSeason(static_cast<Season>(at.season));
               form.Push(Language::LT(u"<0>に変更しました", kSeasons[at.season]));
             }},
        open(u"イベントエリア編集", EditHiddenAreas),
        {.label = u"本店引越し",
         .value = Say(at.shopScale + 1) + u"/" + Say(kShopScales),
         .change = [&](int step) { Turn(at.shopScale, step, kShopScales); },
         .choose =
             [&] {
               MoveMainShop(player, at.shopScale);
               form.Push(u"引越しました");
             }},
        open(u"フラグ管理", EditFlags),
        open(u"投資の編集", EditInvestments),
        open(u"販売地域", EditRegions),
        open(u"販売地域(客)", EditGuests),
        act(
            u"全食材入荷",
            [&] {
              Deliver(game.noodlesMaterialList_);
              Deliver(game.soupMaterialList_);
              Deliver(game.toppingList_);
            },
            u"全ての食材を入荷しました"),
        act(
            u"どんぶり全解禁", [&] { Find(game.bowlList_); }, u"どんぶりを全て解禁しました"),
        act(
            u"店内内装解禁", [&] { FindInteriors(game); }, u"内装を全て解禁しました"),
        act(
            u"店内装備+5", [&] { AddToAll(game.storeEquipList_); }, u"店内装備を全て+5しました"),
        act(
            u"アイテム全+5個", [&] { AddToAll(game.itemList_); }, u"全てのアイテムを+5しました"),
        act(
            u"アイテム全種入荷", [&] { Sell(game.itemList_); }, u"全てのアイテムを入荷しました"),
        {.label = u"経営者ランク",
         .value = Say(player.managementRank_),
         .change =
             [&](int step) {
               player.managementRank_ =
                   std::clamp(player.managementRank_ + step, 1, Player::MANAGEMENT_MAX_RANK);
             }},
        open(u"審査編集", EditReviews),
        open(u"大会編集", EditRallies),
        open(u"ｺﾝﾃｽﾄ編集", EditContests),
        stopped(u"麺製作"),
        open(u"スープ製作", [&form] { return ComposeSoup(form); }),
        {.label = u"ランクポイント",
         .value = Say(player.managementRankPoint_),
         .change =
             [&](int step) {
               player.managementRankPoint_ = std::max(player.managementRankPoint_ + step, 0);
             }},
        act(
            u"マップチップ+5", [&] { BuildMore(game); }, u"マップチップ+5しました"),
        act(
            u"全員常連", [&] { MakeAllRegulars(game); }, u"全員常連になりました"),
        act(
            u"即席麺全て入荷", [&] { Sell(game.instandNoodlesList_); }, u"即席麺全て入荷"),
        act(
            u"即席スープ全て入荷", [&] { Sell(game.instantSoupList_); }, u"即席スープ全て入荷"),
        act(
            u"現在の地域のﾌﾟﾚｾﾞﾝﾄ獲得", [&] { TakePresents(player.GetRegion()); },
            u"プレゼントポイント加算しました"),
        {.label = u"年",
         .value = Say(game.date_.year) + u"年",
         .change = [&](int step) { game.date_.year = std::max(game.date_.year + step, 0); }},
        {.label = u"月",
         .value = Say(game.date_.month) + u"月",
         .change = [&](int step) { game.date_.month = (game.date_.month + step + 11) % 12 + 1; }},
        Browse<data::Talk>(u"Talk Chcek", game.talkList_, at.talk, &data::Talk::txt_,
                           [&](const data::Talk& talk) { form.Push(MakeTalkForm(talk)); }),
        Browse<data::News>(u"News Chcek", game.newsList_, at.news, &data::News::headLine_,
                           [&](const data::News& article) { form.Push(MakeNews(article)); }),
        Browse<data::Topics>(u"Topics Chcek", game.topicsList_, at.tip, &data::Topics::headLine_,
                             [&](const data::Topics& tip) { form.Push(MakeTip(tip)); }),
        Browse<data::EvMessage>(u"EvMessage Chcek", game.evMessageList_, at.message,
                                &data::EvMessage::text_,
                                [&](const data::EvMessage& message) {
                                  form.Push(MakeEvent(message, u"DEBUG_0\tDEBUG_1\tDEBUG_2"));
                                }),
        act(
            u"闘技場(Arena)全解禁 & 勝数リセット", [&] { OpenRallies(game); },
            u"闘技場(Arena)全解禁 & 勝数リセット"),
        {.label = u"段位(Grade) UP",
         .value = player.GetGradeName(),
         .choose = [&] { RaiseGrade(form, player); }},
        act(
            u"施設相性(Build Combo)全解禁", [&] { Find(game.buildComboList_); },
            u"施設相性(Build Combo)全解禁"),
    };
  };
}

}  // namespace brothwick
