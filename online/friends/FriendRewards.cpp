/*
 * Offers the medals that friends have brought and reports them one by one. An offer opens in
 * stages and, if accepted, pushes its reports: one for the friends' playing time, or one for each
 * new friend after some words by the operator. Medals are paid only when a report has been read,
 * and the store strikes off the reward in the same step. The same report without medals announces
 * an applicant whom the player has approved.
 */
#include "online/friends/FriendRewards.h"

#include "framework/io/SaveRecorder.h"
#include "framework/render/Graph.h"
#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "framework/text/TextLayout.h"
#include "game/data/Talk.h"
#include "game/drawing/FittingFont.h"
#include "game/drawing/LibDigits.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/LibWindows.h"
#include "game/drawing/SebIds.h"
#include "game/forms/Boxes.h"
#include "game/forms/Buttons.h"
#include "game/player/Player.h"
#include "game/screens/goods/ReportWindow.h"
#include "game/screens/story/TalkWindow.h"
#include "game/sound/SoundRequests.h"
#include "online/friends/FriendBoxes.h"
#include "runtime/config/Config.h"

namespace brothwick {
namespace {

enum class News { Approved, NewFriend, Played };
// Until this frame the friend's picture stands still. Then the sound plays, the picture begins to
// move and the glitter starts from its own frame 0.
constexpr int kShines = 30;  // frames

struct ReportWork : ScreenWork {
  News news{};
  Friend player;
  int medals = 0;
};

// Payment and the store's books belong together: without the second step the same reward would be
// offered again. TakeReward removes the first entry whichever friend the report shows, so there
// must be exactly one report for each entry. TakePlayMedals settles all minutes gained so far.
void GiveMedals(const ReportWork& report) {
  FriendStore& store = FriendStore::GetInstance();
  Player::GetInstance().AddMedal(MEDAL_ADD_NET, report.medals);
  report.news == News::NewFriend ? store.TakeReward() : store.TakePlayMedals();
  SaveRecorder::GetInstance()->ReserveSave(SaveKind::Auto);  // a full disk is no reason to stop
}

void ProReport(SubForm& form) {
  if (form.stepFrame_ == kShines) PlaySe(RESSND_SE_KIRAN);
  if (!ReportWindow::IsRead(form)) return;
  const ReportWork& report = form.GetWork<ReportWork>();
  // An approval carries no medals and so leaves player, store and save alone.
  if (report.medals > 0) GiveMedals(report);
  form.Pop();
}

String Describe(const ReportWork& report) {
  switch (report.news) {
    case News::Approved:
      return Language::LT(u"<co=0070FF><0>さん</co><br>を承認しました。", report.player.name);
    case News::NewFriend:
      return Language::LT(u"<co=0,128,255><0></co>さんが<br>ﾌﾚﾝﾄﾞになりました!",
                          report.player.name);
    default: return Language::LT(u"<co=0070FF>メダル<0>枚</co><br>入手できました。", report.medals);
  }
}

void DrawReport(SubForm& form, Graphics& g) {
  constexpr Rect kStage{14, 30, 66, 70}, kText{84, 30, 118, 70};
  const ReportWork& report = form.GetWork<ReportWork>();
  const int time = form.stepFrame_, middle = kText.X + kText.Width / 2;
  const bool isMedals = report.medals > 0;
  form.DrawWindow(g, {214, isMedals ? 112 : 128}, {}, isMedals ? u"報告" : u"フレンドの承認");
  Lib::DrawBox(g, ReportWindow::kBox);
  DrawFriend(g, kStage, report.player, time < kShines ? 0 : time, 2);
  ReportWindow::DrawGlitter(g, {kStage.X + kStage.Width / 2, kStage.Y + 20}, time - kShines);
  Lib::DrawFitting(g, isMedals ? u"ﾌﾚﾝﾄﾞﾎﾞｰﾅｽGET" : u"フレンド増加", middle, kText.Y + 4,
                   kText.Width - 4, Graphics::kTopCenter, COLOR_FONT_BLUE);
  if (isMedals) Lib::DrawTokens(g, Lib::TOKEN_MEDAL, report.medals, middle, kText.Y + 18);
  // The clip grows by a pixel a frame, which uncovers the text from the top. It begins 4 pixels
  // above the text, so the first frames show nothing; at frame 38 it reaches the bottom of kText,
  // as 32 + 38 = 70.
  g.SetClip(kText.X, kText.Y + 32, kText.Width, std::clamp(time, 0, 38));
  TextLayout::Draw(g, Describe(report), kText.X, kText.Y + 36, kText.Width, 34, COLOR_FONT_BLACK, 2,
                   Graphics::kCenter);
  // The hint below lies outside the clip and would not be seen with it.
  g.ClearClip();
  if (!isMedals) {
    Lib::DrawFitting(g, u"ｹﾞｰﾑを進めるとﾎﾞｰﾅｽがあるかも", 107, 110, 196, Graphics::kTopCenter,
                     COLOR_FONT_BLACK);
  }
  ReportWindow::DrawEnd(g, time);
}

const ScreenOps kReport{
    .type = TYPE_FRIEND_REPORT, .rightKey = SOFT_MODORU, .pro = ProReport, .draw = DrawReport};

Ref<SubForm> MakeReport(News news, const Friend& player, int medals) {
  Ref<SubForm> form = MakeRef<SubForm>(kReport);
  ReportWork& work = form->GetWork<ReportWork>();
  work.news = news;
  work.player = player;
  work.medals = medals;
  return form;
}

enum Answer : int { kTake, kLater };

struct OfferWork : ScreenWork {
  FriendStore::Reward reward{};
};

void Take(SubForm& form) {
  const FriendStore& store = FriendStore::GetInstance();
  // All the playing time is paid in a single report. Its medals are counted here, before
  // TakePlayMedals sets the minutes back to zero.
  if (form.GetWork<OfferWork>().reward == FriendStore::ForPlaying) {
    form.Push(MakeReport(News::Played, {}, store.CountPlayMedals()));
    return form.Pop();
  }
  const auto say = [&](StringView text) {
    form.Push(MakeTalkForm(text, data::Talk::TYPE_OPERATOR, 0));
  };
  say(u"おめでとうございます!<br>新しい<co=60,100,200>フレンド</"
      u"co>が登録されボーナスが入りました!");
  say(u"ちなみに<co=255,0,0>アプリは削除しないで</co>下さいね。"
      u"削除するとフレンドが全部消えて戻せなくなってしまいます。");
  // The list is only read here. Its entries go one at a time in GiveMedals, so a friend whose
  // report has not been read keeps his reward.
  for (const Friend& player : store.GetNewFriends()) {
    form.Push(MakeReport(News::NewFriend, player, FriendStore::kMedals));
  }
  form.Pop();
}

// Frames at which a stage ends: the band is open at 8, the title in place at 16, the rest at 24.
// The stages are equally long, so kBandOpen also serves as the length of each slide.
constexpr int kBandOpen = 8, kTitleThere = 16, kAllThere = 24;

void ProOffer(SubForm& form) {
  // The answers are drawn from the same frame on, so no key can choose one before it is visible.
  if (form.stepFrame_ < kAllThere) return;
  SubForm::MoveByKeys(form.select_, 2, KEY_LEFT, KEY_RIGHT);
  const bool isChosen = IsPushKey(KEY_SELECT);
  if (isChosen && form.select_ == kTake) return Take(form);
  if (!isChosen && !IsPushSoftLabel(SOFT_MODORU)) return;
  // Reached by the second answer and by the soft key alike. FindReward passes over this reward
  // until a new or loaded game clears the mark; the reward itself stays in the store.
  FriendStore::GetInstance().isLater_[form.GetWork<OfferWork>().reward] = true;
  form.Pop();
}

void DrawBand(Graphics& g, int time) {
  constexpr int kHeight = 140;
  // Widens the band by the origin's offset on both sides, so that it reaches the edges of a wider
  // screen. With an offset of 20 it runs from -20 to 260. DrawOffer must therefore centre the
  // origin first.
  const int left = g.GetOriginX(), width = 240 + 2 * left;
  const int height = Graph::Easing(0, kHeight, kBandOpen, std::min(time, kBandOpen), 80);
  // Grows from the middle line at 120 both ways; fully open it covers 50 to 190.
  const Rect band{-left, 120 - height / 2, width, height};
  Lib::FillGradationRectV(g, band, 0xF7DA72, 0xFFFDC9, 1);
  Lib::Outline(g, 0xD69829, {band.X - 1, band.Y, band.Width + 2, band.Height});
}

// Built anew for each drawing from what the store holds at that time. Three new friends, for
// example, make 3 * 7 = 21 medals. Playing time leaves the note empty, and DrawOffer then ends
// without the box for it.
struct Offer {
  String title, text, note;
  int medals;

  explicit Offer(FriendStore::Reward reward) {
    const FriendStore& store = FriendStore::GetInstance();
    if (reward == FriendStore::ForPlaying) {
      title = Language::LT(u"ﾌﾚﾝﾄﾞﾎﾞｰﾅｽ(<0>分毎)", Config::FRIEND_BONUS_MINUTES);
      text = TellPlayed(store.GetFriendMinutes());
      medals = store.CountPlayMedals();
    } else {
      const int count = store.GetNewFriends().Size();
      title = Language::LT(u"ﾌﾚﾝﾄﾞﾎﾞｰﾅｽ");
      text = Language::LT(u"フレンドが<co=254,233,1><0>人</co>増えました!", count);
      medals = count * FriendStore::kMedals;
      note = Language::LT(u"最大<0>人分ﾌﾚﾝﾄﾞﾎﾞｰﾅｽがもらえます", FriendStore::kMostRewards);
    }
  }
};

void DrawOffer(SubForm& form, Graphics& g) {
  constexpr Size kTitle{154, 19};
  const int time = form.stepFrame_;
  const Offer offer(form.GetWork<OfferWork>().reward);
  // Moves something from just beyond the left edge to the centre. The title, 154 wide, goes from
  // -154 to (240 - 154) / 2 = 43. The cap on the time holds it there afterwards.
  const auto slide = [&](int width, int start) {
    const int moved = std::min(time - start, kBandOpen);
    return Graph::Easing(-width, (240 - width) / 2, kBandOpen, moved, 80);
  };
  SubForm::FillFullAlpha(g, 48);
  Lib::SetCenterOrigin(g);
  DrawBand(g, time);
  if (time < kBandOpen) return;
  const int title = slide(kTitle.Width, kBandOpen);
  DrawCategoryBox(g, {title, 54, kTitle.Width, kTitle.Height});
  Lib::DrawFitting(g, offer.title, title + kTitle.Width / 2, 58, kTitle.Width - 8,
                   Graphics::kTopCenter, COLOR_FONT_BLACK);
  if (time < kTitleThere) return;
  const int x = slide(kNeighbours.Width, kTitleThere);
  const bool isThere = time >= kAllThere;
  DrawNeighbours(g, {x, 115}, isThere ? Mood::Glad : Mood::Talking, time);
  const Rect plate{x, 79, kNeighbours.Width, 32};
  Lib::DrawBox(g, plate, std::array{0x07389E, 0xCED998, 0x5056A5});
  constexpr int kMedals = 46;
  // The text shares the plate with the medals: 8 pixels on the left and kMedals on the right are
  // not for it, and the font is chosen to fit the rest.
  g.PushFont(Lib::GetFittingFont(g.GetFont(), Lib::TagStringWidth(g, offer.text),
                                 plate.Width - 8 - kMedals));
  g.DrawString2(offer.text, x + 8, 89, Graphics::kTopLeft, Graphics::WHITE);
  g.PopFont();
  Lib::DrawTokens(g, Lib::TOKEN_MEDAL, offer.medals, plate.Right() - kMedals / 2, 87);
  if (!isThere) return;
  constexpr StringView kAnswers[] = {u"受け取る", u"また次回"};
  for (int i = 0; i < 2; i++) {
    DrawSelectBox(form, g, kAnswers[i], {20 + 104 * i, 168, 92, 19},
                  i == form.select_ ? ButtonState::Chosen : ButtonState::Ready,
                  {GameView::ID_DLGCMD, GameView::VALUE_SELECT | i, {}});
  }
  if (offer.note.empty()) return;
  DrawMiniBox(g, 13, 194, 214);
  Lib::DrawFitting(g, offer.note, 120, 198, 206, Graphics::kTopCenter, COLOR_FONT_BLACK);
}

const ScreenOps kOffer{
    .type = TYPE_FRIEND_BONUS, .rightKey = SOFT_MODORU, .pro = ProOffer, .draw = DrawOffer};

}  // namespace

Ref<SubForm> MakeApproved(const Friend& player) { return MakeReport(News::Approved, player, 0); }

Ref<SubForm> MakeRewardOffer(FriendStore::Reward reward) {
  Ref<SubForm> form = MakeRef<SubForm>(kOffer);
  form->GetWork<OfferWork>().reward = reward;
  return form;
}

}  // namespace brothwick
