/*
 * Turns a speaker type and a row index into a name and a function that draws the portrait.
 * Speaker::Find picks the case: fixed figures get a written name and one sprite id, while clerks,
 * customers, masters, rivals and investors are looked up in the tables of AppData through FindIn.
 * The drawing functions for table rows keep a reference to their row, so those rows must stay in
 * place for as long as the Speaker is in use.
 */
#include "game/screens/story/Speaker.h"

#include "game/data/ClerkModel.h"
#include "game/data/Customer.h"
#include "game/data/EnemyStoreModel.h"
#include "game/data/Invest.h"
#include "game/data/MasterModel.h"
#include "game/data/Talk.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/SebIds.h"
#include "game/records/AppData.h"

namespace brothwick {
namespace {

using data::Talk;

// The sprite id is captured by value, so this Speaker depends on no table row, and the frame goes
// to DrawSeb as it comes.
Speaker MakeNeighbour(StringView name, SebWindow seb) {
  return {String(name),
          [seb](Graphics& g, int x, int y, int frame) { Lib::DrawSeb(g, x, y, seb, frame); }};
}

Speaker MakeOperator() {
  return {u"ひより", [](Graphics& g, int x, int y, int frame) {
            Lib::DrawSeb(g, x, y, RESGAME_SEB_OPERATOR, frame);
          }};
}

Speaker MakeCustomer(const data::Customer& customer) {
  return {customer.name_, [&customer](Graphics& g, int x, int y, int frame) {
            constexpr int kTalking = 20;
            // The sheet is asked for its length at each draw, and the remainder makes an
            // ever-growing counter loop: with 8 frames, counter 19 shows frame 3.
            const Seb& sheet = AppData::GetInstance().resBody_->GetSeb(kTalking);
            customer.Draw(g, x, y, {.seb = kTalking, .frame = frame % sheet.GetMaxFrame()});
          }};
}

// Clerks and masters.
template <class Worker>
Speaker MakeWorker(const Worker& worker) {
  return {worker.name_, [&worker](Graphics& g, int x, int y, int frame) {
            constexpr int kTalking = 7;
            const Seb& sheet = AppData::GetInstance().resClerk_->GetSeb(kTalking);
            worker.Draw(g, x, y, kTalking, frame % sheet.GetMaxFrame());
          }};
}

Speaker MakeRival(const data::EnemyStoreModel& rival) {
  return {rival.ownerName_, [&rival](Graphics& g, int x, int y, int frame) {
            rival.DrawOwner(g, x, y, frame, data::EnemyStoreModel::Side::Left);
          }};
}

Speaker MakeInvestor(const data::Invest& plan) {
  return {plan.GetTalkManName(),
          [&plan](Graphics& g, int x, int y, int frame) { plan.DrawTalkMan(g, x, y, frame); }};
}

// Row is deduced from the table, which also picks the right version of an overloaded or templated
// maker. An index outside the table gives an empty Speaker, whose default draw does nothing, so
// callers may draw it without a check.
template <class Row>
Speaker FindIn(const data::Table<Row>& table, int index, Speaker (*make)(const Row&)) {
  return table.HasIndex(index) ? make(*table[index]) : Speaker();
}

}  // namespace

Speaker Speaker::Find(int type, int index) {
  const AppData& game = AppData::GetInstance();
  switch (type) {
    case Talk::TYPE_OPERATOR: return MakeOperator();
    case Talk::TYPE_VORAZUR: return MakeNeighbour(u"よろずや　vorazur", RESWINDOW_SEB_FOOD_KEEPER);
    case Talk::TYPE_CLERK: return FindIn(game.clerkList_, index, MakeWorker);
    case Talk::TYPE_CUSTOMER: return FindIn(game.customerList_, index, MakeCustomer);
    case Talk::TYPE_MASTER: return FindIn(game.masterList_, index, MakeWorker);
    case Talk::TYPE_BUILDER: return MakeNeighbour(u"ヒノキ工務店", RESWINDOW_SEB_BUILDER);
    case Talk::TYPE_SPECIAL_SHOP: return MakeNeighbour(u"もなか", RESWINDOW_SEB_ITEM_KEEPER);
    case Talk::TYPE_RIVAL: return FindIn(game.enemyStoreList_, index, MakeRival);
    case Talk::TYPE_CUSTOM: return MakeNeighbour(u"材料強化屋さん", RESWINDOW_SEB_CUSTOM_KEEPER);
    case Talk::TYPE_DOCTOR: return MakeNeighbour(u"ラーメン博士", RESWINDOW_SEB_DOCTOR);
    case Talk::TYPE_INVEST: return FindIn(game.investmentList_, index, MakeInvestor);
    case Talk::TYPE_WHOLESAER: return MakeNeighbour(u"卸問屋", RESWINDOW_SEB_WHOLESALER);
    case Talk::TYPE_CHAIRAMAN: return MakeNeighbour(u"ﾗｰﾒﾝ協会 会長", RESWINDOW_SEB_CHAIRMAN);
    // An unknown type ends like a missing row: no name, and a draw that can still be called.
    default: return {};
  }
}

}  // namespace brothwick
