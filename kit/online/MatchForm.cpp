/*
 * Shows two screens, a list of inns to visit and a ranking by visitors, both built by Make from a
 * ScreenOps table. MatchWork carries the server functions and the last inns that arrived. Requests
 * run in an HttpForm pushed on top of the screen, and its callback either stores the new inns or
 * closes the screen. The drawing code reads the same inns, so it has to cope with a list that is
 * still empty or shorter than the screen has rows.
 */
#include "kit/online/MatchForm.h"

#include "framework/render/Graphics.h"
#include "framework/render/Image.h"
#include "framework/text/Language.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibTexts.h"
#include "game/forms/Buttons.h"
#include "game/forms/ConnectForm.h"
#include "runtime/compat/Numbers.h"

namespace brothwick {
namespace {

// In select_ the values 0 to 2 are inns and 3 is the command row, where page_ says which command
// is meant.
constexpr int kInns = 3, kCommands = kInns;  // the row below them
enum Command { kRefresh, kRanking, kCommandEnd };

struct MatchWork : ScreenWork {
  InnServer server;
  Vector<UserRecord> inns;
};

// The callback refers to the form and replaces its whole list, so the form has to outlive the
// request that lies above it.
void Fetch(SubForm& form, const std::function<Vector<UserRecord>()>& ask) {
  form.Push(MakeRef<HttpForm<Vector<UserRecord>>>(
      ask, [&form](const Vector<UserRecord>& inns) { form.GetWork<MatchWork>().inns = inns; }));
}

void Choose(SubForm& form) {
  const MatchWork& work = form.GetWork<MatchWork>();
  if (form.select_ == kCommands) {
    form.page_ == kRefresh ? Fetch(form, work.server.match)
                           : form.Push(MakeMatchRanking(work.server));
  } else if (work.inns.HasIndex(form.select_)) {
    // Server function and inn are copied into the request, so it doesn't depend on the work's list
    // while it runs. It returns true only because HttpForm<bool> wants a result.
    const auto visit = [visit = work.server.visit, inn = work.inns[form.select_]] {
      visit(inn);
      return true;
    };
    // The result says nothing, so it is ignored: its arrival closes the list just as the back key
    // does.
    form.Push(MakeRef<HttpForm<bool>>(visit, [&form](bool) { form.Pop(); }));
  }
}

void ProMatch(SubForm& form) {
  // Four positions, the three inns and the command row. A move ends the handling here, so the same
  // pass can't also choose something.
  if (SubForm::MoveByKeys(form.select_, kInns + 1, KEY_UP, KEY_DOWN)) return;
  // Left and right count only on the command row; on an inn they leave page_ alone.
  if (form.select_ == kCommands &&
      SubForm::MoveByKeys(form.page_, kCommandEnd, KEY_LEFT, KEY_RIGHT)) {
    return;
  }
  if (IsPushKey(KEY_SELECT)) {
    Choose(form);
  } else if (IsPushSoftLabel(SOFT_MODORU)) {
    form.Pop();
  }
}

constexpr int kBlue = 0xFF3C64C8, kGreen = 0xFF3CC864;

void DrawInn(Graphics& g, const UserRecord& inn, const Rect& row) {
  // The text starts at 56 whether there is an image or not, so the rows stay aligned.
  const int left = row.X + 56, right = row.X + row.Width - 6;
  if (inn.image) g.DrawImage(inn.image, row.X + 3, row.Y + 1);
  g.DrawString(inn.innName, left, row.Y + 4, Graphics::kTopLeft, kBlue);
  g.DrawString(inn.owner + u" " + inn.country, right, row.Y + 4, Graphics::ANCHOR_RIGHT, kGreen);
  // Year and month count from 0, so 0 and 0 are shown as 1 and 1. The tab separates the values for
  // <0> and <1>.
  const String date = Language::LT(
      u"<0>年<1>月", JInteger::ToString(inn.year + 1) + u"\t" + JInteger::ToString(inn.month + 1));
  g.DrawString(date, left, row.Y + 19, Graphics::kTopLeft, COLOR_FONT_BLACK);
  g.DrawString(Lib::YEN(inn.money), right, row.Y + 19, Graphics::ANCHOR_RIGHT, COLOR_FONT_BLACK);
  g.DrawString(u"訪問者", left, row.Y + 34, Graphics::kTopLeft, kBlue);
  g.DrawString(Language::LT(u"<0>人", inn.visitors), right, row.Y + 34, Graphics::ANCHOR_RIGHT,
               COLOR_FONT_BLACK);
}

void DrawMatch(SubForm& form, Graphics& g) {
  constexpr Rect kRow{9, 34, 208, 50};
  constexpr int kStep = 52;
  form.DrawWindow(g, {226, 220}, {}, u"全国の旅館");
  g.DrawString(u"訪問する旅館を選びましょう", 113, 20, Graphics::ANCHOR_CENTER, kBlue);
  const Vector<UserRecord>& inns = form.GetWork<MatchWork>().inns;
  for (int i = 0; i < kInns; i++) {
    // The rows begin at 34, 86 and 138; the last one ends at 188, just above the commands at 192.
    const Rect row{kRow.X, kRow.Y + kStep * i, kRow.Width, kRow.Height};
    Lib::DrawBox(g, row);
    if (i == form.select_) FillChosenRow(g, Lib::Inset(row, 3));
    // A row without an inn keeps its box but takes no touch. The keys can still reach it, and
    // there Choose does nothing, by the same test.
    if (!inns.HasIndex(i)) continue;
    DrawInn(g, inns[i], row);
    form.AddTouch(g, row, TouchCommand::Drug(GameView::VALUE_SELECT | i));
  }
  constexpr StringView kCaptions[kCommandEnd] = {u"リストを更新", u"ランキング"};
  for (int i = 0; i < kCommandEnd; i++) {
    const bool isChosen = form.select_ == kCommands && form.page_ == i;
    DrawSelectBox(form, g, kCaptions[i], {14 + 106 * i, 192, 82, 19},
                  isChosen ? ButtonState::Chosen : ButtonState::Ready,
                  TouchCommand::Drug(GameView::VALUE_PAGE | i));
  }
}

const ScreenOps kMatch{.type = TYPE_MATCH,
                       .rightKey = SOFT_MODORU,
                       .pro = ProMatch,
                       .draw = DrawMatch,
                       .changed = [](SubForm& form, GameView::Value value) {
                         // Choose and the drawing look at page_ only while the command row is
                         // selected, so a change of page_ has to select that row too.
                         if (value == GameView::VALUE_PAGE) form.select_ = kCommands;
                       }};

constexpr int kTop = 7;  // the eighth is the player's own

// Without an answer there is nothing to see.
void ProRanking(SubForm& form) {
  const MatchWork& work = form.GetWork<MatchWork>();
  // Returns after asking, so that the test for an empty list below can't close the screen in the
  // same pass that sends the request.
  if (form.loopCounter_ == 1) return Fetch(form, work.server.rank);
  if (work.inns.IsEmpty() || IsPushSoftLabel(SOFT_MODORU)) form.Pop();
}

void DrawRanking(SubForm& form, Graphics& g) {
  constexpr int kLeft = 16, kOwner = 150, kRight = 210, kHeader = 20;
  form.DrawWindow(g, {226, 220}, {}, u"訪問者ランキング");
  g.DrawString(Language::LT(u"人気の旅館TOP<0>", kTop), kLeft, kHeader, Graphics::kTopLeft, kBlue);
  g.DrawString(u"女将", kOwner, kHeader, Graphics::ANCHOR_CENTER, kBlue);
  g.DrawString(u"訪問者", kRight, kHeader, Graphics::ANCHOR_RIGHT, kBlue);
  Lib::DrawBox(g, {9, 34, 208, 154});
  const Vector<UserRecord>& inns = form.GetWork<MatchWork>().inns;
  // Stops before index 7, which holds the player's own inn and gets its own line below. Fewer
  // answers give fewer rows.
  for (int i = 0; i < std::min(inns.Size(), kTop); i++) {
    const int y = 40 + 21 * i;
    // Inns that share a rank show it once, at the first of them: with ranks 1, 2, 2, 4 the third
    // row has none. This compares neighbours only, so the list must arrive ordered by rank.
    const bool isTied = i > 0 && inns[i].rank == inns[i - 1].rank;
    if (!isTied) {
      g.DrawString(Language::LT(u"<0>位", inns[i].rank), kLeft, y, Graphics::kTopLeft, kBlue);
    }
    g.DrawString(inns[i].innName, 46, y, Graphics::kTopLeft, COLOR_FONT_BLACK);
    g.DrawString(inns[i].owner, kOwner, y, Graphics::ANCHOR_CENTER, kBlue);
    g.DrawString(Language::LT(u"<0>人", inns[i].visitors), kRight, y, Graphics::ANCHOR_RIGHT,
                 COLOR_FONT_BLACK);
  }
  // A reply of seven inns or fewer has no record of the player's own, and the line is left out.
  if (!inns.HasIndex(kTop)) return;
  const UserRecord& own = inns[kTop];
  g.DrawString(Language::LT(u"貴方の旅館は<0>人に訪問され<1>位です",
                            Lib::Comma(own.visitors) + u"\t" + JInteger::ToString(own.rank)),
               113, 194, Graphics::ANCHOR_CENTER, COLOR_FONT_BLACK);
}

const ScreenOps kMatchRanking{
    .type = TYPE_MATCH_RANKING, .rightKey = SOFT_MODORU, .pro = ProRanking, .draw = DrawRanking};

Ref<SubForm> Make(const ScreenOps& screen, InnServer server) {
  const Ref<SubForm> form = MakeRef<SubForm>(screen);
  // The server is stored before anybody gets the form, because the first pass of ProRanking
  // already asks it.
  form->GetWork<MatchWork>().server = std::move(server);
  return form;
}

}  // namespace

Ref<SubForm> MakeMatchForm(InnServer server) { return Make(kMatch, std::move(server)); }
Ref<SubForm> MakeMatchRanking(InnServer server) { return Make(kMatchRanking, std::move(server)); }

}  // namespace brothwick
