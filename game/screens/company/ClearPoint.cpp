/*
 * Counts up the clear points of a finished game row by row, shows their total, and then ends the
 * game. Logic and drawing share one clock, GetFrame, so sounds, rows and total keep in step
 * without messages between them. Frame 0 starts the ending talk, frames 1 to 72 count, and after
 * that a confirmation leads on. AskToHandOn may then put a question, whose answer ProTally picks
 * up in a later frame; if it puts none, Finish is called at once.
 */
#include "game/screens/company/ClearPoint.h"

#include "framework/render/Graph.h"
#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "game/data/EventIds.h"
#include "game/drawing/LibDigits.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/LibWindows.h"
#include "game/drawing/SebIds.h"
#include "game/forms/MessageBox.h"
#include "game/map/MapEffects.h"
#include "game/player/ClearPoints.h"
#include "game/player/Player.h"
#include "game/records/AppData.h"
#include "game/screens/company/HandingOn.h"
#include "game/screens/story/EventDriver.h"
#include "game/sound/SoundRequests.h"
#include "runtime/compat/JString.h"

namespace brothwick {
namespace {

constexpr int kRowFrames = 11;    // in which an achievement is counted
// The six rows take 6 * 11 = 66 frames, which leaves 6 more before the total appears.
constexpr int kCountFrames = 72;  // of them all, until the drums end

struct TallyWork : ScreenWork {
  // Both values are taken once, when the work is made, and stay fixed while the window is open.
  // The order matters, as isRecord is reckoned from reached. Equalling the high score is no
  // record.
  ClearPoints reached = ClearPoints::Of(Player::GetInstance());
  bool isRecord = reached.GetTotal() > AppData::GetInstance().GetHighScore();
};

struct Row {
  StringView title, value;
};
constexpr std::array<Row, ClearPoints::ACHIEVEMENT_END> kRows = {
    {{u"段位", u""},
     {u"大会優勝数", u"<0>回"},
     {u"常連人数", u"<0>人"},
     {u"全客合計ﾚﾍﾞﾙ", u"<0>"},
     {u"全店員ｽﾃｰﾀｽ", u"<0>"},
     {u"全店舗人気・ｶﾘｽﾏ合計", u"<0>"}}};

void PlaySounds(int frame, bool isRecord) {
  if (frame == 1) {
    SoundRequests::GetInstance().StopBgm();
    PlayJingle(RESSND_SE_DRUMROLL);
  }
  // Rows start at frames 1, 12, 23, 34, 45 and 56. Without this limit frame 67 would sound for a
  // seventh row.
  const bool isCounting = frame <= kRowFrames * ClearPoints::ACHIEVEMENT_END;
  if (isCounting && frame % kRowFrames == 1) PlaySe(RESSND_SE_SECCHI);
  if (frame == kCountFrames) PlayJingle(isRecord ? RESSND_SE_YOROKOBI : RESSND_SE_KIRAN_2);
}

using Legacy = GameRecord::Legacy;

void Finish(SubForm& form, Legacy legacy) {
  // The legacy is captured by value, so the task needs nothing of the form that is popped next.
  EventDriver::Tell([=] { AppData::GetInstance().FinishGame(legacy); });
  form.Pop();
}

// The first frame that runs has a loopCounter_ of 1 and so becomes frame 0.
int GetFrame(const SubForm& form) { return form.loopCounter_ - 1; }  // of the count

void ProTally(SubForm& form) {
  const int frame = GetFrame(form);
  // Tested on every frame after the count rather than once, since the music may still be silenced
  // when the count ends.
  if (frame > kCountFrames && !SoundRequests::GetInstance().IsMusicSilenced())
    PlayBgm(RESSND_BGM_TALLY);
  // Without an answer neither test holds, and the frame goes on as usual.
  const std::optional<int> answer = form.TakeAnswer();
  if (answer == kYes) return Finish(form, Legacy::Ours);
  if (answer == kNo) return Finish(form, Legacy::Earlier);
  if (frame == 0) {
    EventDriver::ExeTutorial(data::EV_ENDING_TALK, {.text = JString::ValueOf(GameDate::kLastYear)});
  } else if (frame <= kCountFrames) {
    PlaySounds(frame, form.GetWork<TallyWork>().isRecord);
  } else if (SubForm::CanBeRead(frame - kCountFrames) && SubForm::IsConfirmed()) {
    if (!AskToHandOn(form)) Finish(form, Legacy::Ours);
  }
}

constexpr Size kWindow{229, 196};
constexpr Rect kBox{5, 42, 219, 117};

void DrawRow(Graphics& g, const ClearPoints& reached, int row, int frame) {
  constexpr int kFirst = kBox.Y + 6, kStep = 18, kLast = kRowFrames - 1;
  const auto& [title, value] = kRows[row];
  const auto achievement = static_cast<ClearPoints::Achievement>(row);
  const int y = kFirst + kStep * row;
  Lib::DrawFitting(g, title, kBox.X + 5, y, 120, Graphics::kTopLeft, COLOR_FONT_BLUE);
  // The grade is shown by its name; its value in kRows is empty for that reason.
  const String text = achievement == ClearPoints::GRADE
                          ? Player::GetInstance().GetGradeName()
                          : Language::LT(value, Lib::Comma(reached.values[row]));
  g.DrawString(text, kBox.X + 159, y, Graphics::ANCHOR_RIGHT, COLOR_FONT_BLACK);
  // The points reach their full value at the row's frame 10, and std::min holds them there for as
  // long as the window stays.
  const int points = Graph::Easing(0, static_cast<int>(reached.GetPoints(achievement)), kLast,
                                   std::min(frame, kLast), 100);
  Lib::DrawCommaNum(g, points, kBox.Right() - 5, y + 1, Graphics::ANCHOR_RIGHT);
}

// The company's people stand by, and cheer when it is done.
void DrawFriends(SubForm& form, Graphics& g, int cheering) {
  constexpr int kFeet = 190, kPlaces[] = {18, 37, 192, 211};
  for (const int x : kPlaces) {
    // At 0 all four stand still in the same frame. Later the place is added to give each a frame
    // of its own: at 10 they are 28, 47, 202 and 221.
    form.GetEvent().DrawSeb(g, x, kFeet, RESEVENT_SEB_MINI_CHAR, cheering + (cheering > 0 ? x : 0));
  }
}

void DrawTotal(Graphics& g, const TallyWork& tally, int frame) {
  constexpr Rect kPlate{52, 163, 125, 26};
  constexpr int kMiddle = kPlate.X + kPlate.Width / 2;
  Lib::DrawBox(g, kPlate, std::array{0x673B11, 0xFFAE00, 0xC8342C});
  g.PushFont(18);
  Lib::DrawStringBold(g, Lib::YEN(tally.reached.GetTotal(), u"P"), kMiddle, kPlate.Y + 4,
                      Graphics::ANCHOR_CENTER, std::array{0x602020, 0xFFF3C0});
  g.PopFont();
  if (SubForm::CanBeRead(frame)) {
    Lib::DrawSeb(g, kPlate.Right() - 8, kPlate.Bottom() - 6, RESCOM_SEB_PUSH_BLINK, frame);
  }
  // Has to come before the return below, or a tally without a record could not be tapped.
  GameView::AddTouch(GameView::ID_KEYCLICK);
  if (!tally.isRecord) return;
  Lib::DrawSeb(g, kPlate.X, kPlate.Y - 3, RESWINDOW_SEB_NEW_RECORD, frame);
  // The burst plays through once, while the sign above it stays.
  if (frame < Lib::GetSeb(RESEFFECT_SEB_GREAT_SUCCESS).GetMaxFrame()) {
    MapEffects::DrawEffect(g, kMiddle, kPlate.Y, RESEFFECT_SEB_GREAT_SUCCESS, frame);
  }
}

void DrawTally(SubForm& form, Graphics& g) {
  const TallyWork& tally = form.GetWork<TallyWork>();
  form.DrawWindow(g, kWindow, {}, u"クリアポイント");
  Lib::DrawFitting(g, Player::GetInstance().saveName_, kWindow.Width / 2, 26, kBox.Width,
                   Graphics::ANCHOR_CENTER, COLOR_FONT_BLACK);
  Lib::DrawBox(g, kBox);
  for (int row = 0; row < ClearPoints::ACHIEVEMENT_END; row++) {
    // Each row has its own clock, 11 frames behind the one above: at frame 30 the third row is at
    // 30 - 22 = 8, and the fourth, at -3, is not drawn yet.
    const int frame = GetFrame(form) - kRowFrames * row;
    if (frame > 0) DrawRow(g, tally.reached, row, frame);
  }
  const int frame = GetFrame(form) - kCountFrames;  // since the total is there
  DrawFriends(form, g, std::max(frame, 0));
  // Frame 0 counts here, so the total appears on frame 72, together with the closing jingle of
  // PlaySounds.
  if (frame >= 0) DrawTotal(g, tally, frame);
}

const ScreenOps kClearPoint{.type = TYPE_CLEAR_POINT,
                            .init = [](SubForm& form) { form.SetEvent(EVENT_HAPPY); },
                            .pro = ProTally,
                            .draw = DrawTally};

}  // namespace

Ref<SubForm> MakeClearPoint() { return MakeRef<SubForm>(kClearPoint); }

}  // namespace brothwick
