/*
 * Shows the company's totals as a scrolling list of labelled numbers, below a line with the play
 * time and the grade. InitInfo gathers the numbers once into the window's InfoWork, ProInfo moves
 * the selection or closes the window, and DrawInfo reads the gathered rows. The list therefore
 * stays as it was when the window opened, while play time and grade are read afresh at each draw.
 */
#include "game/screens/company/CompanyInfo.h"

#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "game/data/RallyData.h"
#include "game/data/Region.h"
#include "game/drawing/LibDigits.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/LibWindows.h"
#include "game/drawing/SebIds.h"
#include "game/player/Player.h"
#include "game/records/AppData.h"
#include "runtime/compat/JString.h"
#include "runtime/util/StringUtil.h"

namespace brothwick {
namespace {

// Rows in view, and the pixels each one takes: the list is 9 * 16 = 144 high, and its box adds 3
// above and below.
constexpr int kVisible = 9, kRow = 16;

struct Total {
  // Only a view, so the text has to outlive the window, as the literals in InitInfo do.
  StringView label;
  int value;
};
struct InfoWork : ScreenWork {
  Vector<Total> totals;
};

void InitInfo(SubForm& form) {
  const Player& player = Player::GetInstance();
  const DataTables& tables = DataTables::GetInstance();
  Vector<Total>& totals = form.GetWork<InfoWork>().totals;
  // The rows appear in this order. Road and strategy levels are counted from 0 but shown from 1,
  // hence the + 1 on the last two.
  totals = {{u"来客数", player.count_[COUNT_GUEST_NUM]},
            {u"常連人数", data::CountRegulars(tables.regionList_)},
            {u"全客合計ﾚﾍﾞﾙ", data::SumCustomerLevels(tables.regionList_)},
            {u"製麺回数", player.count_[COUNT_CREATE_NOODLE]},
            {u"スープ製作回数", player.count_[COUNT_CREATE_SOUP]},
            {u"ラーメン製作回数", player.count_[COUNT_CREATE_RAMEN]},
            {u"優勝した大会の数", data::CountRallyWins(tables.rallyList_)},
            {u"有名店撃破数", player.count_[COUNT_SUPER_STORE]},
            {u"のれん横丁最大行列数", player.count_[COUNT_LINE_MAX]},
            {u"道路レベル", player.state_[STATE_ROAD_UP] + 1},
            {u"戦略レベル", player.state_[STATE_STRATEGY] + 1}};
  // Goes in front of the others, so the list has 12 rows instead of 11. Both are more than the 9
  // in view.
  if (player.CheckEventFlag(FLAG_MAP_CHANGE)) {
    totals.InsertElementAt({u"のれん横丁全体の人気", player.GetMuseumAllPoplar()}, 0);
  }
  form.list_.Reset({.visible = kVisible, .step = kRow});
}

void ProInfo(SubForm& form) {
  form.list_.MoveByKeys(form.select_, form.GetWork<InfoWork>().totals.Size());
  // A row has nothing to open, so the select key closes the window just as the back label does.
  if (IsPushSoftLabel(SOFT_MODORU, KEY_SELECT)) form.Pop();
}

// 1:02:05
String GetPlayTime() {
  // Counted in seconds: 3725 gives 3725 / 3600 = 1, 62 % 60 = 2 and 3725 % 60 = 5. Hours are
  // neither padded nor wrapped at a day.
  const int seconds = AppData::GetInstance().settings_.playTime;
  const auto twoDigits = [](int number) {
    return StringUtil::FormatString(JString::ValueOf(number), 2, u'0');
  };
  return JString::ValueOf(seconds / 3600) + u":" + twoDigits(seconds / 60 % 60) + u":" +
         twoDigits(seconds % 60);
}

void DrawInfo(SubForm& form, Graphics& g) {
  constexpr Size kWindow{229, 196};
  constexpr Rect kBox{9, 40, 207, kVisible * kRow + 6};
  constexpr Rect kList{kBox.X + 3, kBox.Y + 3, kBox.Width - 6, kVisible * kRow};
  constexpr int kHeading = 25;
  const Player& player = Player::GetInstance();
  const Vector<Total>& totals = form.GetWork<InfoWork>().totals;
  form.DrawWindow(g, kWindow, {}, Language::LT(u"<0>の情報", player.saveName_));
  if (player.GetMode() == GameMode::Hard) {
    // The grade is aligned to the right, so the mark of the hard mode needs its width to stay left
    // of it.
    const int gradeWidth = g.StringWidth(player.GetGradeName());
    Lib::DrawSeb(g, kBox.Right() - gradeWidth - 30, kHeading - 2, RESCOM_SEB_HARD_MODE);
  }
  g.DrawString(Language::LT(u"起動") + u" " + GetPlayTime(), kBox.X + 4, kHeading,
               Graphics::kTopLeft, COLOR_FONT_BLACK);
  g.DrawString(player.GetGradeName(), kBox.Right() - 4, kHeading, Graphics::ANCHOR_RIGHT,
               COLOR_FONT_BLUE);
  Lib::DrawBox(g, kBox);
  form.DrawList(g, kList, totals.Size(), TouchCommand::Hint::Hidden,
                [&](int entry, const Rect& cell) {
                  if (entry == form.select_) Lib::Fill(g, 0xFFDFA0, cell);
                  const auto& [label, value] = totals[entry];
                  Lib::DrawFitting(g, label, cell.X + 6, cell.Y + 2, 140, Graphics::kTopLeft,
                                   COLOR_FONT_BLACK);
                  Lib::DrawCommaNum(g, value, cell.Right() - 6, cell.Y + 3, Graphics::ANCHOR_RIGHT);
                });
  form.DrawListBar(g, kBox.Right() + 2, kBox.Y, kBox.Height, totals.Size());
}

const ScreenOps kCompanyInfo{.type = TYPE_INFO,
                             .rightKey = SOFT_MODORU,
                             .init = InitInfo,
                             .pro = ProInfo,
                             .draw = DrawInfo,
                             .touch = SubForm::IgnoreRowTaps};

}  // namespace

Ref<SubForm> MakeCompanyInfo() { return MakeRef<SubForm>(kCompanyInfo); }

}  // namespace brothwick
