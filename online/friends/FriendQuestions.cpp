/*
 * Runs the windows in which the player asks, accepts, refuses or drops somebody. They share one
 * set of operations, and a constant Question supplies the texts and the functions behind the two
 * answers. An answer that concerns the server goes through Decide, which sends it, brings
 * FriendStore up to date and then runs the step that belongs to that answer. The approval window
 * differs from the others: it takes its player from the store again and again until no applicant
 * is left.
 */
#include "online/friends/FriendQuestions.h"

#include "framework/app/ServerClient.h"
#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "framework/text/TextLayout.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/LibWindows.h"
#include "game/forms/Buttons.h"
#include "game/forms/ConnectForm.h"
#include "online/friends/FriendBoxes.h"
#include "online/friends/FriendMail.h"
#include "online/friends/FriendRequests.h"
#include "online/friends/FriendRewards.h"
#include "online/friends/FriendStore.h"
#include "online/server/MivraBase.h"
#include "runtime/util/StringUtil.h"

namespace brothwick {
namespace {

// A form keeps only a pointer to its Question, which must therefore outlive it. Those here are
// constants of the namespace, so a temporary one must not be passed to MakeQuestion.
struct Question {
  StringView title, text, note;
  struct Answer {
    StringView caption;
    void (*give)(SubForm& form);
  } answers[2];
};

struct QuestionWork : ScreenWork {
  Ptr<const Question> question;
  Friend player;
};

const Friend& GetPlayer(SubForm& form) { return form.GetWork<QuestionWork>().player; }
void Close(SubForm& form) { form.Pop(); }
Ref<SubForm> MakeQuestion(const Question& question, const Friend& player);

// Tells the server of a decision. What it then knows counts at once, and the decision also when it
// says no more.
using Decision = void (*)(StringView id);
// The first function asks the server, and the second takes the result into the store. The id is
// copied into the request, which so needs nothing from the form. decide stands outside TryStep
// because its failure has to reach ExplainRefusal. The list is fetched inside, and players stays
// empty if it doesn't arrive.
void Decide(SubForm& form, Decision decide, const std::function<void()>& then) {
  using Players = std::optional<Vector<Friend>>;
  form.Push(MakeRef<HttpForm<Players>>(
      [decide, id = GetPlayer(form).id] {
        decide(id);
        Players players;
        MivraBase::TryStep(u"The friends stay as they were",
                           [&] { players = FriendRequests::GetList(); });
        return players;
      },
      [&form, then](const Players& players) {
        FriendStore& store = FriendStore::GetInstance();
        // Forget must come before Refresh: it notes the player with his old state, and Refresh
        // then leaves him out if the fetched list still shows him so. An approved applicant who is
        // already listed as a friend has another state and gets through.
        store.Forget(GetPlayer(form).id);
        if (players) store.Refresh(*players);
        ServerClient::GetInstance().SetReserveSave(ReservedSave::System);
        then();
      },
      ExplainRefusal));
}

constexpr Question kApplied{.title = u"報告",
                            .text = u"に申請しました。",
                            .note = u"許可されるまでお待ちください",
                            .answers = {{u"友達に知らせよう", TellRequest}, {u"閉じる", Close}}};

void Apply(SubForm& form) {
  Decide(form, FriendRequests::Apply, [&form] {
    std::optional<Friend>& suggestion = FriendStore::GetInstance().suggestion_;
    // The suggestion may be somebody else, as applications can also be made to other players. It
    // is dropped only if he is the one just asked.
    if (suggestion && suggestion->id == GetPlayer(form).id) suggestion.reset();
    form.Push(MakeQuestion(kApplied, GetPlayer(form)));
    form.Pop();
  });
}

// The window is not popped here. Behind the good news it goes on with the next applicant, and Pro
// closes it when there is none.
void Approve(SubForm& form) {
  Decide(form, FriendRequests::Approve, [&form] { form.Push(MakeApproved(GetPlayer(form))); });
}

// Serves both the refusal of an applicant and the end of a friendship. After a refusal the
// approval window lies beneath, and the applicant is already out of the store.
void Refuse(SubForm& form) {
  Decide(form, FriendRequests::Refuse, [&form] { form.Pop(); });
}

constexpr StringView kNobodyTold = u"※相手には通知されません※";

constexpr Question kApplication{.title = u"確認",
                                .text = u"フレンドになりますか?",
                                .note = u"承認まで時間がかかります",
                                .answers = {{u"申請する", Apply}, {u"やめる", Close}}};
constexpr Question kRefusal{.title = u"確認",
                            .text = u"の申請を拒否しますか?",
                            .note = kNobodyTold,
                            .answers = {{u"拒否する", Refuse}, {u"もどる", Close}}};

void AskToRefuse(SubForm& form) {
  // Set back so that the approval window has its first answer chosen again when the next applicant
  // appears in it.
  form.select_ = 0;
  form.Push(MakeQuestion(kRefusal, GetPlayer(form)));
}

constexpr Question kApproval{.title = u"確認",
                             .text = u"から申請があります。",
                             .note = u"反映まで時間がかかります",
                             .answers = {{u"承認する", Approve}, {u"拒否する", AskToRefuse}}};
constexpr Question kParting{.title = u"確認",
                            .text = u"を削除しますか?",
                            .note = kNobodyTold,
                            .answers = {{u"削除する", Refuse}, {u"もどる", Close}}};

void Pro(SubForm& form) {
  auto& [question, player] = form.GetWork<QuestionWork>();
  // The address tells which question this is, so kApproval must not be copied. FindApplicant also
  // gives nothing once there are ten friends, and the window then closes although others may still
  // be waiting.
  if (question == &kApproval) {  // it goes on until all have their answer
    const Ptr<const Friend> applicant = FriendStore::GetInstance().FindApplicant();
    if (!applicant) return form.Pop();
    player = *applicant;
  }
  SubForm::MoveByKeys(form.select_, 2, KEY_LEFT, KEY_RIGHT);
  if (IsPushKey(KEY_SELECT)) {
    question->answers[form.select_].give(form);
  } else if (IsPushSoftLabel(SOFT_MODORU)) {
    form.Pop();
  }
}

void Draw(SubForm& form, Graphics& g) {
  constexpr Rect kBox{8, 24, 206, 66}, kPicture{12, 28, 46, 58}, kText{62, 30, 148, 54};
  constexpr Rect kFirst{8, 94, 106, 19}, kSecond{130, 94, 76, 19};
  const auto& [question, player] = form.GetWork<QuestionWork>();
  const int middle = kText.X + kText.Width / 2;
  form.DrawWindow(g, {222, 118}, {}, question->title);
  Lib::DrawBox(g, kBox);
  DrawFriend(g, kPicture, player, form.loopCounter_, 2);
  // The address stands right above the text. That is why several texts, such as that of kParting,
  // begin with a particle: they continue the line with the name.
  Lib::DrawFitting(g, Address(player), middle, kText.Y + 2, kText.Width, Graphics::kTopCenter,
                   COLOR_FONT_BLUE);
  Lib::DrawFitting(g, question->text, middle, kText.Y + 19, kText.Width, Graphics::kTopCenter,
                   COLOR_FONT_BLACK);
  Lib::DrawFitting(g, question->note, middle, kText.Y + 39, kText.Width, Graphics::kTopCenter,
                   0xFF8A7A68);
  for (int i = 0; i < 2; i++) {
    DrawSelectBox(form, g, question->answers[i].caption, i == 0 ? kFirst : kSecond,
                  i == form.select_ ? ButtonState::Chosen : ButtonState::Ready,
                  {GameView::ID_DLGCMD, GameView::VALUE_SELECT | i, {}});
  }
}

const ScreenOps kQuestion{
    .type = TYPE_FRIEND_QUESTION, .rightKey = SOFT_MODORU, .pro = Pro, .draw = Draw};

Ref<SubForm> MakeQuestion(const Question& question, const Friend& player) {
  Ref<SubForm> form = MakeRef<SubForm>(kQuestion);
  QuestionWork& work = form->GetWork<QuestionWork>();
  work.question = &question;
  work.player = player;
  return form;
}

}  // namespace

// Why a server refuses stands before "&", and behind it perhaps what else the player should know.
String ExplainRefusal(const HttpError& error) {
  // The text "A&B" becomes "A<br>B". With this code a further line follows, saying that the other
  // player's list may be full.
  constexpr int kListIsFull = 205;  // the other player's
  const String reason = StringUtil::Replace(error.text, u"&", u"<br>");
  if (error.code != kListIsFull) return reason;
  return reason + u"<br>" + Language::LT(u"相手のフレンドがいっぱいかも");
}

Ref<SubForm> MakeApplication(const Friend& player) { return MakeQuestion(kApplication, player); }
// The player is left blank here, since Pro fills in the first applicant.
Ref<SubForm> MakeApproval() { return MakeQuestion(kApproval, {}); }
Ref<SubForm> MakeParting(const Friend& player) { return MakeQuestion(kParting, player); }

}  // namespace brothwick
