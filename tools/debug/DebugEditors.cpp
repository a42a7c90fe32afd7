/*
 * Builds pages that show game state and let it be changed by hand. Each function returns a closure
 * that makes its rows anew from the live data at every call, so a change shows the next time the
 * rows are made. Callbacks in the rows write straight into the player, the data tables or the
 * page's own memory. What a page remembers between calls, such as the chosen region or step size,
 * sits in the captures of a mutable closure; rows refer to it, so the closure must stay in place
 * while they are used.
 */
#include "tools/debug/DebugEditors.h"

#include "framework/text/Language.h"
#include "game/data/Contest.h"
#include "game/data/Customer.h"
#include "game/data/HideArea.h"
#include "game/data/Invest.h"
#include "game/data/RallyData.h"
#include "game/data/Region.h"
#include "game/data/Review.h"
#include "game/player/Player.h"
#include "game/player/cooking/SoupPot.h"

namespace brothwick {
namespace {

// Row colours for what is unknown, open and passed. EditContests has colours of its own, with lime
// for a level that is won.
constexpr int kMissing = Graphics::RED, kOpen = Graphics::LIME, kDone = Graphics::WHITE;

}  // namespace

DebugPage EditMoney() {
  return [amount = 500]() mutable -> DebugRows {
    Player& player = Player::GetInstance();
    return {{.label = u"所持金",
             .value = Say(player.GetMoney()),
             .change = [&](int step) { player.AddMoney(MONEY_TYPE_OTHER, step * amount); }},
            {.label = u"加算値", .value = Say(amount), .change = [&](int step) {
               // Only the direction of the step counts. 500 goes to 5,000, and back again; a
               // further step left gives 50, which is raised to 500.
               amount = std::clamp(step > 0 ? amount * 10 : amount / 10, 500, 5'000'000);
             }}};
  };
}

// The lane stays open: on a closed one nobody would serve the guests who are there, and the night
// would wait for them.
DebugPage EditFlags() {
  // Ordered as EventFlag is, because the place in this list is cast to the flag. Too many labels
  // would not compile, but too few would leave blank ones at the end.
  static constexpr std::array<StringView, FLAG_END> kFlags = {
      u"エンディング",
      u"マップ変更",
      u"ライバル店出現",
      u"審査許可",
      u"大会許可",
      u"ランクボーナス解禁",
      u"ﾗｰﾒﾝﾊﾟﾗﾒｰﾀの限界突破",
      u"食材店開店",
      u"強化屋開店",
      u"ｱｲﾃﾑｼｮｯﾌﾟ開店",
      u"解析所解禁",
      u"製作解禁",
      u"食材店開店(newﾏｰｸ)",
      u"強化屋開店(newﾏｰｸ)",
      u"ｱｲﾃﾑｼｮｯﾌﾟ開店(newﾏｰｸ)",
      u"解析所解禁(newﾏｰｸ)",
      u"製作解禁(newﾏｰｸ)",
      u"製作情報",
      u"スープと麺の作成解禁",
      u"経済許可",
      u"引継データ使用中",
      u"ハードモード",
  };
  return [] {
    Player& player = Player::GetInstance();
    DebugRows rows;
    for (int i = 0; i < FLAG_END; i++) {
      const auto flag = static_cast<EventFlag>(i);
      const bool isOn = player.CheckEventFlag(flag);
      rows.AddElement({.label = String(kFlags[i]),
                       .value = Say(Lib::ToFlag(isOn)),
                       .change = [&player, flag, isOn](int) {
                         // Either arrow flips the flag. isOn is its state when the rows were made,
                         // so a row is good for one change and must then be made anew.
                         if (!isOn) return player.EventFlagOn(flag);
                         if (flag != FLAG_MAP_CHANGE) player.EventFlagOff(flag);
                       }});
    }
    return rows;
  };
}

DebugPage EditHiddenAreas() {
  return [] {
    return ListRows(DataTables::GetInstance().hideArea_, [](data::HideArea& area) -> DebugRow {
      return {.label = area.name_, .value = Say(area.open_), .change = [&area](int) {
                Toggle(area.open_);
                // Comes after the toggle, so that the map's update can already see the area's new
                // state.
                Player::GetInstance().museumShopMap_->UpdataMapInfo();
              }};
    });
  };
}

// Those that run, or have brought what they promised, stay as they are.
DebugPage EditInvestments() {
  return [] {
    return ListRows(DataTables::GetInstance().investmentList_, [](data::Invest& plan) -> DebugRow {
      // Such a row gets no change callback, so the arrows do nothing on it. An exeTime_ of 0
      // already counts as running; only a negative one does not.
      if (plan.isGet_ == Lib::YES || plan.exeTime_ >= 0) {
        return {.label = plan.name_, .value = u"実行中です"};
      }
      return {.label = plan.name_, .value = Say(plan.find_), .change = [&plan](int) {
                Toggle(plan.find_);
              }};
    });
  };
}

DebugPage EditRegions() {
  return [] {
    return ListRows(DataTables::GetInstance().regionList_, [](data::Region& region) -> DebugRow {
      return {.label = region.name_, .value = Say(region.find_), .change = [&region](int) {
                Toggle(region.find_);
              }};
    });
  };
}

// The first row turns through the regions, and the rows below belong to the region it shows. After
// a turn they are still those of the old region until the page is asked for its rows again. A
// region that is not found yet can be edited, too.
DebugPage EditGuests() {
  return [place = 0]() mutable {
    const auto& regions = DataTables::GetInstance().regionList_;
    data::Region& region = *regions[place];
    DebugRows rows{{.label = region.name_,
                    .value = region.IsFound() ? u"" : u"未発見",
                    .change = [&](int step) { Turn(place, step, regions.Size()); }},
                   {.label = u"LVUP", .value = u"決定", .choose = [&region] {
                      const GameMode mode = Player::GetInstance().GetMode();
                      for (const Ptr<data::Customer>& guest : region.GetEnableCustomer()) {
                        // One press gives each enabled guest of the region the amount that his own
                        // GetNextExp returns, as an int.
                        guest->AddExp(static_cast<int>(guest->GetNextExp()), mode);
                      }
                    }}};
    for (int i = 0; i < region.customerFind_.Size(); i++) {
      // customer_ and customerFind_ run side by side: place i in both means the same guest, and
      // the number in customer_[i].customer is his place in customerList_.
      const data::Customer& guest =
          *DataTables::GetInstance().customerList_[region.customer_[i].customer];
      // A reference, so that choosing the row flips the flag in the region itself and not in a
      // copy.
      Lib::Flag& find = region.customerFind_[i];
      rows.AddElement({.label = guest.name_,
                       .value = Say(find) + u"  " + Say(guest.lv_),
                       .choose = [&find] { Toggle(find); }});
    }
    return rows;
  };
}

// A round of three: unknown, open, passed.
DebugPage EditReviews() {
  return [] {
    return ListRows(DataTables::GetInstance().reviewList_, [](data::Review& review) -> DebugRow {
      // Reads two flags as one number. Clear is asked first, so a cleared review is stage 2
      // whatever its find_ says.
      int stage = review.IsClear() ? 2 : review.IsFound() ? 1 : 0;
      static constexpr StringView kStages[] = {u"未発見", u"未クリア", u"クリア"};
      static constexpr int kColors[] = {kMissing, kOpen, kDone};
      return {.label = review.name_,
              .value = String(kStages[stage]),
              .change =
                  [&review, stage](int step) mutable {
                    Turn(stage, step, std::size(kStages));
                    // Both flags are written at each step: stage 0 unsets both, 1 sets find_ alone
                    // and 2 sets both, so a review passed here is always found as well.
                    review.find_ = Lib::ToFlag(stage > 0);
                    review.clear_ = Lib::ToFlag(stage > 1);
                  },
              .color = kColors[stage]};
    });
  };
}

// From unknown to open, and on through any number of victories.
DebugPage EditRallies() {
  return [] {
    return ListRows(DataTables::GetInstance().rallyList_, [](data::RallyData& rally) -> DebugRow {
      const auto change = [&rally](int step) {
        // The first step opens an unknown rally in either direction: right with no victories, left
        // with one. Shuffle runs only here, not when victories are added or taken away.
        if (!rally.IsFound()) {
          rally.find_ = Lib::YES;
          rally.Shuffle();
          rally.winNum_ = step > 0 ? 0 : 1;
        } else if (rally.winNum_ + step < 0) {
          rally.find_ = Lib::NO;
        } else {
          rally.winNum_ += step;
        }
      };
      if (rally.IsWin()) {
        return {
            .label = rally.name_, .value = Language::LT(u"<0>勝", rally.winNum_), .change = change};
      }
      return {.label = rally.name_,
              .value = rally.IsFound() ? u"未クリア" : u"未発見",
              .change = change,
              .color = rally.IsFound() ? kOpen : kMissing};
    });
  };
}

// The levels of a contest are won one after the other; whoever goes round their end wins or loses
// all of them.
DebugPage EditContests() {
  // The level on show for each type of contest, found by id_. The page remembers it between calls,
  // and at() throws for an id beyond TYPE_LIST.
  return [levels = std::array<int, std::size(data::Contest::TYPE_LIST)>{}]() mutable {
    return ListRows(
        DataTables::GetInstance().contestList_, [&levels](data::Contest& contest) -> DebugRow {
          int& place = levels.at(contest.id_);
          const data::Contest::Block& level = contest.block_[place];
          // A step right first wins the level on show, and only the next one moves on; a step left
          // loses it first in the same way.
          const auto change = [&](int step) {
            Lib::Flag& clear = contest.block_[place].clear_;
            const Lib::Flag wanted = Lib::ToFlag(step > 0);
            if (clear != wanted) {
              clear = wanted;
              return;
            }
            const int last = contest.block_.Size() - 1;
            // Worked out before Turn moves place, which would hide that the end was passed.
            const bool isRound = place == (step > 0 ? last : 0);
            Turn(place, step, last + 1);
            if (!isRound) return;
            // With levels 0 to 2, a step right from a won level 2 goes to level 0 and loses all
            // three; a step left from a lost level 0 goes to level 2 and wins all three.
            for (data::Contest::Block& block : contest.block_) block.clear_ = Lib::ToFlag(step < 0);
          };
          return {.label = String(data::Contest::TYPE_LIST[contest.id_]),
                  .value = Language::LT(data::Contest::LEVEL_LIST[level.level_]) + u" : " +
                           Language::LT(level.IsClear() ? u"クリア" : u"未クリア"),
                  .change = change,
                  .color = level.IsClear() ? Graphics::LIME : Graphics::RED};
        });
  };
}

DebugPage ComposeSoup(DebugForm& form) {
  // The draft soup belongs to the page and is gone when the page is closed. rate is a place in
  // kRates, not the amount itself.
  return [&form, soup = SoupRecipe(), rate = 0]() mutable {
    constexpr static std::array kRates = {1, 5, 10, 50, 100, 500, 1000};
    DebugRows rows;
    for (int i = 0; i < SOUP_PARAM_END; i++) {
      const auto param = static_cast<SoupParam>(i);
      rows.AddElement(
          {.label = String(PARAM_BASE_NAMES[i]),
           .value = Say(soup.GetParam(param, Rivals::Ignored)),
           .change = [&, param](int step) { soup.AddParam(param, step * kRates[rate]); }});
    }
    rows.AddElement({.label = u"全てに加算", .change = [&](int step) {
                       for (int i = 0; i < SOUP_PARAM_END; i++) {
                         soup.AddParam(static_cast<SoupParam>(i), step * kRates[rate]);
                       }
                     }});
    rows.AddElement({.label = u"加算レート", .value = Say(kRates[rate]), .change = [&](int step) {
                       Turn(rate, step, kRates.size());
                     }});
    rows.AddElement({.label = u"追加", .value = u"決定", .choose = [&] {
                       // The player gets a copy, so the draft can be changed further and added
                       // again as another recipe.
                       Player::GetInstance().soupRecipe_.AddElement(MakeRef<SoupRecipe>(soup));
                       form.Push(u"スープを追加しました");
                     }});
    return rows;
  };
}

DebugPage EditPotFrames() {
  return []() -> DebugRows {
    return {Count(u"コンボフレーム", SoupPot::bannerLength_, 1),
            Count(u"パラムフレーム", SoupPot::flightLength_, 1)};
  };
}

}  // namespace brothwick
