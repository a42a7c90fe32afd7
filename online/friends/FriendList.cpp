/*
 * Shows the player's friends, with a second window that explains what friends are. On opening,
 * AskServer puts a connection window over the list, which stays unpainted until the answer is in
 * FriendStore. After that, input and painting both build Rows from the store anew, so the list
 * follows what changes there. Both must count the rows alike, or a press would open something
 * other than what is shown.
 */
#include "online/friends/FriendList.h"

#include "framework/app/ServerClient.h"
#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "framework/text/TextLayout.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/LibWindows.h"
#include "game/drawing/SebIds.h"
#include "game/forms/Boxes.h"
#include "game/forms/Buttons.h"
#include "game/forms/ConnectForm.h"
#include "online/friends/FriendBoxes.h"
#include "online/friends/FriendMail.h"
#include "online/friends/FriendNames.h"
#include "online/friends/FriendQuestions.h"
#include "online/friends/FriendRequests.h"
#include "online/friends/FriendStore.h"
#include "runtime/compat/JString.h"
#include "runtime/util/ClockTime.h"

namespace brothwick {
namespace {

void ProAbout(SubForm& form) {
  if (IsPushSoftLabel(SOFT_MODORU, KEY_SELECT)) form.Pop();
}

void DrawAbout(SubForm& form, Graphics& g) {
  constexpr Rect kText{10, 76, 204, 94};
  form.DrawWindow(g, {224, 199}, {}, u"フレンドについて");
  DrawNeighbours(g, {13, 25}, Mood::Talking, form.loopCounter_);
  Lib::DrawBox(g, kText);
  // For <0> and <1>, in this order, with a tab between them.
  const String numbers =
      JString::ValueOf(FriendStore::kMostFriends) + u"\t" + JString::ValueOf(FriendStore::kMedals);
  TextLayout::Draw(g,
                   Language::LT(u"全国のユーザーをフレンド<br>として最大<0>人まで登録<br>"
                                u"できます。IDを教えあって<br>申請しましょう。新しい友達<br>"
                                u"1人につきメダル<1>枚です。",
                                numbers),
                   kText.X + 4, kText.Y + 4, kText.Width - 8, kText.Height - 8, COLOR_FONT_BLACK, 4,
                   Graphics::kCenter);
  DrawSelectBox(form, g, u"閉じる", 112, 174);
}

const ScreenOps kAbout{
    .type = TYPE_ABOUT_FRIENDS, .rightKey = SOFT_MODORU, .pro = ProAbout, .draw = DrawAbout};

// Set once the answer has arrived. Until then DrawList paints nothing, and ProList takes a missing
// answer as a reason to close.
struct ListWork : ScreenWork {
  bool isLoaded = false;
};

void AskServer(SubForm& form) {
  FriendStore& store = FriendStore::GetInstance();
  // Four rows of 33 pixels fill the 132 that DrawList sets aside for them.
  form.list_.Reset({.visible = 4, .step = 33});
  // Read once, so that the number sent is the very one noted as reported afterwards.
  const int minutes = store.GetMinutes();
  // The first function makes the requests, the second takes the answer, and the third explains a
  // refusal. The minutes go out only when they differ from those last reported, and before the
  // list is fetched.
  form.Push(MakeRef<HttpForm<Vector<Friend>>>(
      [minutes, isNew = minutes != store.reportedMinutes_] {
        if (isNew) FriendRequests::Regist(u"", minutes);
        return FriendRequests::GetList();
      },
      [&form, &store, minutes](const Vector<Friend>& players) {
        // Noted only now that the answer is here. Without one the old number stays, and the
        // minutes are sent again when the list is next opened.
        store.reportedMinutes_ = minutes;
        store.Refresh(players);
        form.GetWork<ListWork>().isLoaded = true;
        // Goes on top of the list, which is already filled when the player closes it.
        if (store.IsFirst(FriendStore::EXPLANATION)) form.Push(MakeRef<SubForm>(kAbout));
        ServerClient::GetInstance().SetReserveSave(ReservedSave::System);
      },
      ExplainRefusal));
}

// From the top: whoever asked first, while there is room for him; friends; and the way to more.
struct Rows {
  // Members are initialised in the order they stand in, so the store must come first and the size
  // last. With applicants, three friends and room for more, the size is 5: row 0 is the applicant,
  // 1 to 3 are friends, and 4 is the search. Further applicants get no row of their own.
  const FriendStore& store = FriendStore::GetInstance();
  int applicant = store.FindApplicant() ? 1 : 0;
  int friends = store.GetFriends().Size();
  int size = applicant + friends + (store.HasRoom() ? 1 : 0);
};

void OpenRow(SubForm& form) {
  const Rows rows;
  // Now -1 is the applicant, 0 and up are places in the list of friends, and the number after
  // those is the search. Without an applicant nothing is taken off.
  const int row = form.select_ - rows.applicant;
  if (row < 0) {
    form.Push(MakeApproval());
  } else if (row < rows.friends) {
    form.Push(MakeParting(rows.store.GetFriends()[row]));
  } else {
    form.Push(MakeFriendSearch());
  }
}

void ProList(SubForm& form) {
  if (!form.GetWork<ListWork>().isLoaded) return form.Pop();  // nobody waited, or nothing came
  const int size = Rows().size;
  // The list may have become shorter since the last frame: with 4 chosen and four rows left, the
  // choice moves to 3.
  form.select_ = std::min(form.select_, size - 1);
  form.list_.MoveByKeys(form.select_, size);
  if (IsPushKey(KEY_SELECT)) {
    OpenRow(form);
  } else if (IsPushKey(KEY_1)) {
    form.Push(MakeRef<SubForm>(kAbout));
  } else if (IsPushKey(KEY_2)) {
    TellId(form);
  } else if (IsPushSoftLabel(SOFT_RENAME)) {
    form.Push(MakeRename());
  } else if (IsPushSoftLabel(SOFT_MODORU)) {
    form.Pop();
  }
}

void FillRow(Graphics& g, const Rect& row, bool isChosen) {
  Lib::Outline(g, isChosen ? 0xFFA201 : 0x9A805F, row);
  Lib::FillGradationRectV(g, Lib::Inset(row, 1), isChosen ? 0xFFEE3A : 0xFFFCF3,
                          isChosen ? 0xFFFEEA : 0xFFFFFF, 1);
}

// Two lines beside his picture: who he is and when he played last, and another text.
void DrawPlayer(Graphics& g, const Rect& row, const Friend& player, StringView text, int time,
                int spare = 0) {
  // The last 66 pixels of the upper line are kept for the time, which uses 62 of them, so that a
  // long name can't touch it.
  constexpr int kPicture = 30, kAgo = 66;
  const Rect picture{row.X + 2, row.Y + 2, kPicture, row.Height - 4};
  const int x = picture.Right() + 5, right = row.Right() - 6;
  DrawFriend(g, picture, player, time);
  Lib::DrawFitting(g, Address(player), x, row.Y + 3, right - kAgo - x, Graphics::kTopLeft,
                   COLOR_FONT_BLACK);
  // The clock counts in milliseconds, the server in seconds. A player whose time is missing has 0
  // there, and so falls under the last text of TellAgo.
  const String ago = TellAgo(ClockTime::GetTime() / 1000 - player.updated);
  Lib::DrawFitting(g, ago, right, row.Y + 3, kAgo - 4, Graphics::ANCHOR_RIGHT, COLOR_FONT_RED);
  Lib::DrawFitting(g, text, x, row.Y + 17, right - x - spare, Graphics::kTopLeft, COLOR_FONT_BLUE);
}

void DrawApplicant(Graphics& g, const Rect& row, const Vector<Friend>& applicants) {
  // Only reached for row -1, which exists when FindApplicant has found somebody. Of three
  // applicants the first is shown, with a note that there are 2 others, for which 40 pixels of the
  // lower line stay free.
  const int others = applicants.Size() - 1;
  DrawPlayer(g, row, applicants[0], u"から申請があります。", 0, others > 0 ? 40 : 0);
  Lib::DrawSeb(g, row.X + 1, row.Y, RESCOM_SEB_NEW);
  if (others == 0) return;
  g.DrawString(Language::LT(u"他<0>件", others), row.Right() - 6, row.Y + 17,
               Graphics::ANCHOR_RIGHT, COLOR_FONT_BLACK);
}

// The row is counted as in OpenRow, with the applicant at -1.
void DrawRow(Graphics& g, const Rect& area, const Rows& rows, int row, int time) {
  if (row < 0) return DrawApplicant(g, area, rows.store.GetApplicants());
  if (row < rows.friends) {
    const Friend& player = rows.store.GetFriends()[row];
    return DrawPlayer(g, area, player, TellPlayed(player.minutes), time);
  }
  g.DrawString(u"フレンドを探す", area.X + area.Width / 2, area.Y + area.Height / 2,
               Graphics::kCenter, COLOR_FONT_BLACK);
}

void DrawList(SubForm& form, Graphics& g) {
  constexpr Rect kBox{8, 38, 212, 136}, kRows{kBox.X + 2, kBox.Y + 2, kBox.Width - 4, 132};
  if (!form.GetWork<ListWork>().isLoaded) return;
  const Rows rows;
  DrawTallWindow(form, g, rows.store.GetName());
  g.DrawString(u"フレンド名", kBox.X + 4, 24, Graphics::kTopLeft, COLOR_FONT_BLACK);
  g.DrawString(u"前回の起動", kBox.Right() - 4, 24, Graphics::ANCHOR_RIGHT, COLOR_FONT_BLUE);
  Lib::DrawBox(g, kBox);
  const auto drawRow = [&](int entry, const Rect& cell) {
    // Leaves a gap of two pixels below each row.
    const Rect area{cell.X, cell.Y, cell.Width, cell.Height - 2};
    const bool isChosen = entry == form.select_;
    FillRow(g, area, isChosen);
    // Only the figure in the chosen row moves; the others stay at time 0.
    DrawRow(g, area, rows, entry - rows.applicant, isChosen ? form.loopCounter_ : 0);
  };
  DrawFinger(form, g, form.DrawList(g, kRows, rows.size, TouchCommand::Hint::Hidden, drawRow), 6);
  // The bar appears only when there are more rows than fit.
  if (rows.size > form.list_.GetLayout().visible) {
    form.DrawListBar(g, kBox.Right() + 1, kBox.Y, kBox.Height, rows.size);
  }
  g.DrawString(Language::LT(u"ﾌﾚﾝﾄﾞ成立ﾎﾞｰﾅｽ　残り<0>回", rows.store.CountRewardsLeft()), 116, 177,
               Graphics::ANCHOR_CENTER, COLOR_FONT_BLACK);
  // A touch on these two buttons counts as key 1 or key 2, so ProList handles both ways alike.
  DrawSelectBox(form, g, u"ﾌﾚﾝﾄﾞ説明", {10, 191, 102, 19}, ButtonState::Ready,
                TouchCommand::Click(KEYID_1));
  DrawSelectBox(form, g, u"IDを教える", {120, 191, 102, 19}, ButtonState::Ready,
                TouchCommand::Click(KEYID_2));
}

const ScreenOps kFriendList{.type = TYPE_FRIENDS,
                            .leftKey = SOFT_RENAME,
                            .rightKey = SOFT_MODORU,
                            .init = AskServer,
                            .pro = ProList,
                            .draw = DrawList};

}  // namespace

Ref<SubForm> MakeFriendList() { return MakeRef<SubForm>(kFriendList); }

// The list needs a registered player. Anybody else gets the name window first, which opens the
// list once the server has taken his name.
Ref<SubForm> MakeFriends() {
  if (FriendStore::GetInstance().IsRegistered()) return MakeFriendList();
  return MakeNameEntry(AfterName::OpenFriends);
}

}  // namespace brothwick
