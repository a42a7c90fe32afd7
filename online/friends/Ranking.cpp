/*
 * Runs a window in three steps: the player chooses, then reads a page of the ranking or sees his
 * own places. Pro hands keys to the code of the current step and Draw paints it, and both work
 * from the RankingWork kept with the form. A choice pushes an HttpForm whose first function makes
 * the request and parses the reply into a Standing or a RankingPage. Its second function stores
 * the result in RankingWork before it moves to the step that shows it, so that step can count on
 * its data.
 */
#include "online/friends/Ranking.h"

#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/LibWindows.h"
#include "game/drawing/SebIds.h"
#include "game/forms/Buttons.h"
#include "game/forms/ConnectForm.h"
#include "game/records/AppData.h"
#include "online/friends/Friend.h"
#include "online/server/Scores.h"
#include "runtime/compat/Numbers.h"
#include "runtime/util/Base64.h"
#include "runtime/util/StringUtil.h"

namespace brothwick {
namespace {

constexpr StringView kNonsense = u"エラーが発生しました。";
constexpr int kMostRows = 12;  // of a page
constexpr int kLists = 2;      // this week, and all time

enum Step : int { kChoosing, kReading, kOwnPlaces };

// What can be asked, from the top.
enum Choice : int { kOwn, kWeek, kAllTime, kChoices };
// Indexed by Choice, so the two must keep the same order. Draw and DrawOwnPlaces take the names of
// the lists from here as well.
constexpr StringView kChoiceTexts[] = {u"自分の順位を表示", u"最近1週間", u"歴代"};

struct RankingWork : ScreenWork {
  Scores::Category category{};
  Scores::Period period{};
  RankingPage page;
  int start = 0;          // from which the player turns pages: the first one, or his own
  Vector<String> places;  // of the player, this week and of all time

  int64_t GetBest() const {
    const AppData& game = AppData::GetInstance();
    return category == Scores::Money ? game.GetMoneyHighScore() : game.GetHighScore();
  }
  // A best of 5000 against a net score of 4800 is unregistered, against 5000 it is registered.
  // With both at 0 this is true, so DrawChoices adds no mark.
  bool IsRegistered() const {
    const AppData& game = AppData::GetInstance();
    return GetBest() <=
           (category == Scores::Money ? game.GetMoneyNetHighScore() : game.GetNetHighScore());
  }
  String Write(int64_t score) const {
    return category == Scores::Money ? Lib::YEN(score) : Lib::YEN(score, u"P");
  }
};

// The portal's answer to a score: "3|120,9|800" with the player's place and the last one in each
// list, and the best score that it knows of him.
struct Standing {
  Vector<String> places;
  int64_t best = 0;

  // Splits the first line by list and then by number, so "3|120" becomes "3位/120位"; the tab
  // separates the two arguments of the text. The second line holds the best score.
  explicit Standing(const ByteArray& reply) {
    try {
      const Vector<String> lines = StringUtil::Split(FromUtf8(reply.Span()), u"\n");
      const Vector<String> lists = StringUtil::Split(lines[0], u",");
      for (int i = 0; i < kLists; i++) {
        const Vector<int32_t> numbers = StringUtil::SplitIntegers(lists[i], u"|");
        places.AddElement(
            Language::LT(u"<0>位/<1>位", Lib::Comma(numbers[0]) + u"\t" + Lib::Comma(numbers[1])));
      }
      best = JLong::ParseLong(lines[1]);
    } catch (const Exception&) {
      throw IOException(kNonsense);
    }
  }
};

void AskForPlaces(SubForm& form) {
  RankingWork& work = form.GetWork<RankingWork>();
  const int64_t best = work.GetBest();
  // Without a score there is nothing to rank: the player gets a message and no request goes out.
  if (best == 0) return form.Push(Language::LT(u"<0>は登録できません。", work.Write(0)));
  // The request works on copies of category and best, but the function for the answer holds
  // references to form and work, so the form must outlive the one pushed on it.
  form.Push(MakeRef<HttpForm<Standing>>(
      [category = work.category, best] { return Standing(Scores::CgiRegistScore(category, best)); },
      [&form, &work](const Standing& standing) {
        Scores::TakeOver(work.category, standing.best);
        work.places = standing.places;
        form.GoTo(kOwnPlaces);
      }));
}

// The request uses only page; start travels along to be stored with the answer.
void AskForPage(SubForm& form, int page, int start) {
  RankingWork& work = form.GetWork<RankingWork>();
  form.Push(MakeRef<HttpForm<RankingPage>>(
      [category = work.category, period = work.period, page] {
        return RankingPage::Read(FromUtf8(Scores::CgiRanking(category, period, page).Span()));
      },
      [&form, &work, start](const RankingPage& answer) {
        work.page = answer;
        work.start = start;
        form.GoTo(kReading);
      }));
}

// Both numbers are the same here, so a jump also resets where the player started, unlike turning a
// page.
void JumpTo(SubForm& form, int page) { AskForPage(form, page, page); }

void Choose(SubForm& form) {
  SubForm::MoveByKeys(form.select_, kChoices, KEY_UP, KEY_DOWN);
  if (IsPushKey(KEY_SELECT)) {
    if (form.select_ == kOwn) return AskForPlaces(form);
    // Must be set before JumpTo, because AskForPage copies the period into its request.
    form.GetWork<RankingWork>().period = form.select_ == kWeek ? Scores::Week : Scores::AllTime;
    JumpTo(form, 0);
  } else if (IsPushSoftLabel(SOFT_MODORU)) {
    form.Pop();
  }
}

void ReadOn(SubForm& form) {
  const RankingWork& work = form.GetWork<RankingWork>();
  const RankingPage& page = work.page;
  if (page.number > 0 && IsPushKey(KEY_UP)) {
    // The number comes from the reply, so turning works after a jump to kOwnPage too: if the
    // answer calls itself page 7, up asks for 6.
    AskForPage(form, page.number - 1, work.start);
  } else if (page.next >= 0 && IsPushKey(KEY_DOWN)) {
    AskForPage(form, page.next, work.start);
  } else if (IsPushSoftLabel(SOFT_MY)) {
    JumpTo(form, Scores::kOwnPage);
  } else if (IsPushSoftLabel(SOFT_HIGH_RANK)) {
    JumpTo(form, 0);
  } else if (IsPushSoftLabel(SOFT_MODORU)) {
    form.GoTo(kChoosing);
  }
}

void Pro(SubForm& form) {
  const RankingWork& work = form.GetWork<RankingWork>();
  switch (form.processStep_) {
    case kChoosing: Choose(form); break;
    case kReading: ReadOn(form); break;
    case kOwnPlaces:
      if (IsPushSoftLabel(SOFT_MODORU, KEY_SELECT)) form.GoTo(kChoosing);
      break;
  }
  // Offers the opposite of the last jump: the top after the player's own page, otherwise his own
  // page. Turning pages keeps start, so the label stays.
  const SoftLabel jump = work.start == Scores::kOwnPage ? SOFT_HIGH_RANK : SOFT_MY;
  form.SetSoftLabel(form.processStep_ == kReading ? jump : SOFT_NONE, SOFT_MODORU);
}

constexpr int kMiddle = 108;

void DrawChoices(SubForm& form, Graphics& g) {
  const RankingWork& work = form.GetWork<RankingWork>();
  const bool isMoney = work.category == Scores::Money;
  const AppData& game = AppData::GetInstance();
  Lib::DrawBox(g, {10, 26, 196, 64});
  Lib::DrawFitting(g,
                   isMoney ? Language::LT(u"<0>年までの最高資金", GameDate::kLastYear + 1)
                           : u"最高クリアポイント",
                   kMiddle, 32, 184, Graphics::kTopCenter, COLOR_FONT_BLUE);
  String name = isMoney ? game.GetMoneyHighScoreName() : game.GetHighScoreName();
  if (!work.IsRegistered()) name += Language::LT(u"(未登録)");
  Lib::DrawFitting(g, name, kMiddle, 51, 184, Graphics::kTopCenter, COLOR_FONT_BLACK);
  g.DrawString(work.Write(work.GetBest()), kMiddle, 70, Graphics::ANCHOR_CENTER, COLOR_FONT_RED);
  for (int i = 0; i < kChoices; i++) {
    // The boxes begin at 98, 122 and 146, and the touch value carries the index of the choice.
    DrawSelectBox(form, g, kChoiceTexts[i], {28, 98 + 24 * i, 160, 19},
                  i == form.select_ ? ButtonState::Chosen : ButtonState::Ready,
                  {GameView::ID_DLGCMD, GameView::VALUE_SELECT | i, {}});
  }
}

void DrawOwnPlaces(SubForm& form, Graphics& g) {
  const Vector<String>& places = form.GetWork<RankingWork>().places;
  Lib::DrawBox(g, {10, 26, 196, 140});
  g.DrawString(u"順位", kMiddle, 46, Graphics::ANCHOR_CENTER, COLOR_FONT_BLACK);
  for (int i = 0; i < kLists; i++) {
    const int y = 84 + 34 * i;
    // Index 0 is the week and 1 all time, the order in which Standing filled places.
    Lib::DrawFitting(g, kChoiceTexts[kWeek + i], 84, y, 66, Graphics::ANCHOR_RIGHT,
                     COLOR_FONT_BLUE);
    Lib::DrawFitting(g, places[i], 94, y, 106, Graphics::kTopLeft, COLOR_FONT_BLACK);
  }
  GameView::AddTouch(GameView::ID_KEYCLICK);
}

void DrawArrow(SubForm& form, Graphics& g, int frame, int y, int key) {
  Lib::DrawSeb(g, kMiddle - 6, y, RESCOM_SEB_RANKING_ARROW, frame);
  // The touch area is as wide as the box of rows and stands in for a click of the key.
  form.AddTouch(g, {10, y - 6, 196, 20},
                TouchCommand::Click(key, TouchCommand::Reach::Exact, TouchCommand::Hint::Hidden));
}

void DrawPage(SubForm& form, Graphics& g) {
  constexpr int kTop = 30, kStep = 13;
  const RankingWork& work = form.GetWork<RankingWork>();
  Lib::DrawBox(g, {10, 26, 196, 160});
  // Twelve rows, the most that Read keeps, just fit: the last begins at 30 + 13 * 11 = 173 and its
  // step ends at 186, the lower edge of the box.
  for (int i = 0; i < work.page.rows.Size(); i++) {
    const auto& [place, score, name] = work.page.rows[i];
    const int y = kTop + kStep * i;
    // Rows are matched by score alone, so equal scores are marked together.
    if (score == work.GetBest()) FillChosenRow(g, {13, y - 2, 190, kStep + 2});
    g.DrawString(Language::LT(u"<0>位", place), 46, y, Graphics::ANCHOR_RIGHT, COLOR_FONT_RED);
    Lib::DrawFitting(g, name, 52, y, 76, Graphics::kTopLeft, COLOR_FONT_BLUE);
    Lib::DrawFitting(g, work.Write(score), 200, y, 70, Graphics::ANCHOR_RIGHT, COLOR_FONT_BLACK);
  }
  // These conditions mirror those in ReadOn, so an arrow appears just where its key turns the
  // page.
  if (work.page.number > 0) DrawArrow(form, g, 0, 17, KEYID_UP);
  if (work.page.next >= 0) DrawArrow(form, g, 1, 187, KEYID_DOWN);
}

void Draw(SubForm& form, Graphics& g) {
  const RankingWork& work = form.GetWork<RankingWork>();
  const int step = form.processStep_;
  const StringView list = kChoiceTexts[work.period == Scores::Week ? kWeek : kAllTime];
  // A page gets a taller window, as its lower arrow is drawn at 187.
  form.DrawWindow(g, {216, step == kReading ? 199 : 176}, {},
                  step == kReading ? Language::LT(u"<0>のﾗﾝｷﾝｸﾞ", list) : u"Netランキング");
  switch (step) {
    case kChoosing: return DrawChoices(form, g);
    case kReading: return DrawPage(form, g);
    default: return DrawOwnPlaces(form, g);
  }
}

const ScreenOps kRanking{.type = TYPE_RANKING, .rightKey = SOFT_MODORU, .pro = Pro, .draw = Draw};

}  // namespace

// With "0,1" and then "1|5000|44GC", number is 0, next is 1 and the single row has place 1 and
// score 5000.
RankingPage RankingPage::Read(StringView reply) {
  try {
    const Vector<String> lines = StringUtil::Split(reply, u"\n");
    const Vector<String> pages = StringUtil::Split(lines[0], u",");
    RankingPage page{.number = JInteger::ParseInt(pages[0]), .next = JInteger::ParseInt(pages[1])};
    for (const String& row : StringUtil::Split(lines.HasIndex(1) ? lines[1] : u"", u",")) {
      // Further rows are dropped, since DrawPage has no room for a thirteenth.
      if (page.rows.Size() == kMostRows) break;
      const Vector<String> fields = StringUtil::Split(row, u"|");
      // A name that can't be decoded becomes an empty text for CleanName, so it doesn't cost the
      // player the page.
      const std::optional<ByteArray> name = Base64::Decode(fields[2]);
      page.rows.AddElement({.place = JInteger::ParseInt(fields[0]),
                            .score = JLong::ParseLong(fields[1]),
                            .name = Friend::CleanName(name ? FromUtf8(name->Span()) : String())});
    }
    return page;
  } catch (const Exception&) {
    throw IOException(kNonsense);
  }
}

// The number must be a value of Scores::Category, as the cast accepts any other too. It is set
// before the form is handed out because every step depends on it.
Ref<SubForm> MakeRanking(int category) {
  Ref<SubForm> form = MakeRef<SubForm>(kRanking);
  form->GetWork<RankingWork>().category = static_cast<Scores::Category>(category);
  return form;
}

}  // namespace brothwick
