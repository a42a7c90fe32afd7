/*
 * Lists articles that can be opened again, past newsletters or tips, with one set of methods for
 * both. MakeNewsHistory and MakeTips fill a HistoryWork with headlines and with lambdas that make
 * the window of an article. ProHistory moves the selection and pushes the chosen article, without
 * popping the list. The drawing takes its layout from the same work: hasDates picks the header,
 * and an empty date centres the headline. The lambdas point to entries of DataTables, which must
 * stay in place while the list is open.
 */
#include "game/screens/story/NewsHistory.h"

#include <algorithm>

#include "framework/render/Graphics.h"
#include "game/data/DataTables.h"
#include "game/data/News.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/LibWindows.h"
#include "game/forms/Buttons.h"
#include "game/screens/story/Newsletter.h"

namespace brothwick {
namespace {

struct Article {
  String headLine;
  String date;  // none for a tip
  std::function<Ref<SubForm>()> open;
};

struct HistoryWork : ScreenWork {
  // These are views, so the texts behind them have to outlive the window.
  StringView title, whenEmpty;
  bool hasDates = false;
  Vector<Article> articles;
};

constexpr int kRow = 22;

// The 5 rows must agree with kList in DrawHistory, which has room for 5 * 22 = 110 pixels.
void InitHistory(SubForm& form) { form.list_.Reset({.visible = 5, .step = kRow}); }

void ProHistory(SubForm& form) {
  const HistoryWork& history = form.GetWork<HistoryWork>();
  // Has to come before the selection is used: without articles there is no valid index for open()
  // below. The message takes the place of the list.
  if (history.articles.IsEmpty()) {
    form.Push(history.whenEmpty);
    return form.Pop();
  }
  form.list_.MoveByKeys(form.select_, history.articles.Size());
  if (IsPushKey(KEY_SELECT)) {
    form.Push(history.articles[form.select_].open());
  } else if (IsPushSoftLabel(SOFT_MODORU)) {
    form.Pop();
  }
}

void DrawRow(Graphics& g, const Article& article, const Rect& row, bool isChosen) {
  constexpr int kSpace = 3, kGap = 6;
  const int y = row.Y + 5, left = row.X + kSpace, right = row.Right() - kSpace;
  if (isChosen) FillChosenRow(g, row);
  if (article.date.empty()) {
    Lib::DrawFitting(g, article.headLine, (left + right) / 2, y, right - left,
                     Graphics::ANCHOR_CENTER, COLOR_FONT_BLACK);
    return;
  }
  // The date is measured first and the headline gets the rest: a row 196 wide has 190 between its
  // margins, and a date of 50 leaves 190 - 50 - 6 = 134.
  const int width = right - left - g.StringWidth(article.date) - kGap;
  Lib::DrawFitting(g, article.headLine, left, y, width, Graphics::kTopLeft, COLOR_FONT_BLACK);
  g.DrawString(article.date, right, y, Graphics::ANCHOR_RIGHT, COLOR_FONT_BLUE);
}

void DrawHistory(SubForm& form, Graphics& g) {
  constexpr Size kWindow{222, 183};
  constexpr Rect kBox{9, 40, 204, 118}, kList{13, 44, 196, 5 * kRow};
  constexpr int kHeaderY = 24, kFooterY = 163, kMiddle = kWindow.Width / 2;
  const HistoryWork& history = form.GetWork<HistoryWork>();
  const int size = history.articles.Size();
  form.DrawWindow(g, kWindow, {}, history.title);
  if (history.hasDates) {
    g.DrawString(u"見出し", 56, kHeaderY, Graphics::kTopLeft, COLOR_FONT_BLACK);
    g.DrawString(u"発行日", 152, kHeaderY, Graphics::kTopLeft, COLOR_FONT_BLACK);
  } else {
    g.DrawString(u"これが極意だ!!", kMiddle, kHeaderY, Graphics::ANCHOR_CENTER, COLOR_FONT_BLACK);
  }
  Lib::DrawBox(g, kBox);
  const auto chosen = form.DrawList(
      g, kList, size, TouchCommand::Hint::Shown,
      [&](int i, const Rect& row) { DrawRow(g, history.articles[i], row, i == form.select_); });
  DrawFinger(form, g, chosen);
  form.DrawListBar(g, kBox.Right() + 2, kBox.Y, kBox.Height, size);
  g.DrawString(u"タッチで選択", kMiddle, kFooterY, Graphics::ANCHOR_CENTER, COLOR_FONT_BLACK);
}

const ScreenOps kHistory{.type = TYPE_NEWS_HISTORY,
                         .rightKey = SOFT_MODORU,
                         .isHarmless = true,
                         .init = InitHistory,
                         .pro = ProHistory,
                         .draw = DrawHistory};

}  // namespace

Ref<SubForm> MakeNewsHistory() {
  std::vector<Ptr<const data::News>> issues;
  for (const auto& news : DataTables::GetInstance().newsList_) {
    if (news->IsFound()) issues.push_back(news.get());
  }
  // Puts greater weights first. The sort is stable, so issues of equal weight keep the order of
  // the table.
  std::ranges::stable_sort(issues, std::greater(), &data::News::DateWeight);

  Ref<SubForm> form = MakeRef<SubForm>(kHistory);
  HistoryWork& history = form->GetWork<HistoryWork>();
  history.title = u"過去の新聞";
  history.hasDates = true;
  history.whenEmpty = u"過去の新聞はありません";
  for (const Ptr<const data::News> issue : issues) {
    // The lambda copies the pointer, since the loop variable is gone by the time the player opens
    // the issue.
    history.articles.AddElement(
        {issue->headLine_, issue->GetDate(), [issue] { return MakeOldNews(*issue); }});
  }
  return form;
}

Ref<SubForm> MakeTips(data::Topics::Type kind) {
  Ref<SubForm> form = MakeRef<SubForm>(kHistory);
  HistoryWork& history = form->GetWork<HistoryWork>();
  history.title = data::Topics::GetTitle(kind);
  history.whenEmpty = u"記事はありません";
  for (const auto& tip : DataTables::GetInstance().topicsList_) {
    // Unlike the issues above, tips aren't asked whether they have been found: those of the kind
    // are listed in the order of the table.
    if (tip->type_ != kind) continue;
    history.articles.AddElement({tip->headLine_, u"", [tip = tip.get()] { return MakeTip(*tip); }});
  }
  return form;
}

}  // namespace brothwick
