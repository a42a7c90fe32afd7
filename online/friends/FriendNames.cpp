/*
 * Runs two windows made of lines to press: one for the player's own name, one to find somebody by
 * ID. Pro and Draw have the lines listed anew from the store and the text entered so far, and a
 * line's place in that list is its number for keys and touches. A MainPanel takes the text and
 * moves the choice to the line that uses it, which then asks the server through an HttpForm.
 */
#include "online/friends/FriendNames.h"

#include <algorithm>

#include "framework/app/MainPanel.h"
#include "framework/app/ServerClient.h"
#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "game/data/BannedWords.h"
#include "game/drawing/LibTexts.h"
#include "game/forms/Buttons.h"
#include "game/forms/ConnectForm.h"
#include "game/forms/Outside.h"
#include "online/friends/FriendBoxes.h"
#include "online/friends/FriendList.h"
#include "online/friends/FriendMail.h"
#include "online/friends/FriendQuestions.h"
#include "online/friends/FriendRequests.h"
#include "online/friends/FriendStore.h"
#include "runtime/util/StringUtil.h"

namespace brothwick {
namespace {

// These windows are a column of buttons. Above some stands what they are for.
struct Line {
  // A line with an empty caption takes up no room for one.
  String caption, text;
  // A plain function pointer, so a lambda put here can't capture anything. What it needs must come
  // from the form or the store.
  void (*press)(SubForm& form);
};

struct PanelWork : ScreenWork {
  String text;  // that the player has entered
  AfterName after = AfterName::Close;
};

String& GetText(SubForm& form) { return form.GetWork<PanelWork>().text; }

// The line that says what to do with the text is the next one to press.
void Enter(SubForm& form, const Ref<MainPanel>& panel, int nextLine) {
  // When no text comes back, the old text and the choice both stay. An empty text does count, and
  // replaces the old one. The form is held by reference and must outlive the panel.
  panel->Show([&form, nextLine](const std::optional<String>& text) {
    if (!text) return;
    GetText(form) = *text;
    form.select_ = nextLine;
  });
}

// Declared ahead, because EnterName counts these lines and the list itself points to EnterName.
Vector<Line> ListNameLines(SubForm& form);

void EnterName(SubForm& form) {
  constexpr int kMaxLength = 12;
  const Ref<MainPanel> panel =
      MakeRef<MainPanel>(u"ﾆｯｸﾈｰﾑ", GetText(form), kMaxLength, InputMode::Kana, u"ﾆｯｸﾈｰﾑ");
  panel->SetCheck(BannedWords::FindFault);
  // TakeName is always the last line: number 2 when the terms are listed, else number 1.
  Enter(form, panel, ListNameLines(form).Size() - 1);
}

void TakeName(SubForm& form) {
  FriendStore& store = FriendStore::GetInstance();
  const String name = GetText(form);
  if (name.empty()) return form.Push(u"ﾆｯｸﾈｰﾑを入力してください");
  // An unchanged name closes the window without asking the server.
  if (name == store.GetName()) return form.Pop();
  // Read once, so that what is sent and what is noted as reported are the same.
  const int minutes = store.GetMinutes();
  form.Push(MakeRef<HttpForm<bool>>(
      [name, minutes] {
        FriendRequests::Regist(name, minutes);
        return true;
      },
      [&form, &store, name, minutes](bool) {
        // The name changes here only after the server has answered, so a refusal leaves the old
        // one in place.
        store.SetName(name);
        store.reportedMinutes_ = minutes;
        ServerClient::GetInstance().SetReserveSave(ReservedSave::System);
        // OpenFriends leads on to the list as this window closes. A rename keeps the default,
        // Close, and only closes.
        if (form.GetWork<PanelWork>().after == AfterName::OpenFriends) form.Push(MakeFriendList());
        form.Pop();
      },
      ExplainRefusal));
}

Vector<Line> ListNameLines(SubForm& form) {
  const bool isNew = !FriendStore::GetInstance().IsRegistered();
  const String& name = GetText(form);
  Vector<Line> lines{{isNew ? u"あなたのﾆｯｸﾈｰﾑを入力してね" : u"新しいﾆｯｸﾈｰﾑを入力してね",
                      name.empty() ? u"ここをタッチ" : name, EnterName}};
  // The terms are offered to a newcomer, and only where there is a function to open them. The last
  // button then speaks of agreeing to them.
  const bool hasTerms = isNew && Outside::Get().openTerms;
  if (hasTerms) {
    lines.AddElement({u"", u"利用規約を読む(必読)", [](SubForm&) { Outside::Get().openTerms(); }});
  }
  lines.AddElement({u"", hasTerms ? u"規約に同意して進む" : u"決定", TakeName});
  lines[1].caption = u"※あとで変更できます※";  // below the name
  return lines;
}

// These numbers must match the order in ListSearchLines, where a suggestion may follow as a fourth
// line.
enum SearchLine : int { kOwnIdLine, kIdLine, kSearchLine };

void EnterId(SubForm& form) {
  // Enough for an ID of seven digits with its commas, as in "1,002,001".
  constexpr int kMaxLength = 9;
  Enter(form,
        MakeRef<MainPanel>(u"フレンドのID", GetText(form), kMaxLength, InputMode::Number,
                           u"フレンドのID"),
        kSearchLine);
}

// People write an ID as the game shows it.
void Search(SubForm& form) {
  const String id = StringUtil::Replace(GetText(form), u",", u"");
  if (id.empty()) return form.Push(u"フレンドIDを入力してください");
  using Found = std::optional<Friend>;
  form.Push(MakeRef<HttpForm<Found>>([id] { return FriendRequests::Search(id); },
                                     [&form](const Found& found) {
                                       // Nobody found is a proper answer too, and so is dealt with
                                       // here and not by ExplainRefusal.
                                       if (!found) return form.Push(u"このIDの人は<br>いません");
                                       form.Push(MakeApplication(*found));
                                     },
                                     ExplainRefusal));
}

Vector<Line> ListSearchLines(SubForm& form) {
  const String& id = GetText(form);
  Vector<Line> lines{{u"あなたのIDはこちら(ﾀｯﾁしてね)", GetOwnId(), TellId},
                     {u"検索はこちら", id.empty() ? u"ここに入力" : id, EnterId},
                     {u"", u"検索", Search}};
  // The line is there only while there is a suggestion. Its function reads the store again, which
  // works because Pro presses a line in the same call that listed it.
  if (const auto& suggestion = FriendStore::GetInstance().suggestion_) {
    lines.AddElement({Address(*suggestion), u"申請してみる", [](SubForm& panel) {
                        panel.Push(MakeApplication(*FriendStore::GetInstance().suggestion_));
                      }});
  }
  return lines;
}

using ListLines = Vector<Line> (*)(SubForm& form);

// The list function is a template argument, so that each window gets a plain function that fits
// into ScreenOps.
template <ListLines list>
void Pro(SubForm& form) {
  const Vector<Line> lines = list(form);
  form.select_ = std::min(form.select_, lines.Size() - 1);  // one is gone when it was used
  SubForm::MoveByKeys(form.select_, lines.Size(), KEY_UP, KEY_DOWN);
  if (IsPushKey(KEY_SELECT)) {
    lines[form.select_].press(form);
  } else if (IsPushSoftLabel(SOFT_MODORU)) {
    form.Pop();
  }
}

template <ListLines list>
void Draw(SubForm& form, Graphics& g) {
  constexpr int kWidth = 216, kTop = 24, kPicture = 48, kCaption = 16, kStep = 24;
  const Vector<Line> lines = list(form);
  // Must add up what the loop below uses: 78 pixels, 24 for each line and 16 for each caption. A
  // search without a suggestion has three lines and two captions, which makes 182.
  int height = kTop + kPicture + 6 + lines.Size() * kStep;
  for (const Line& line : lines) height += line.caption.empty() ? 0 : kCaption;
  form.DrawWindow(g, {kWidth, height}, {}, u"フレンド");
  DrawNeighbours(g, {9, kTop}, Mood::Talking, form.loopCounter_);
  int y = kTop + kPicture + 4;
  for (int i = 0; i < lines.Size(); i++) {
    const Line& line = lines[i];
    if (!line.caption.empty()) {
      Lib::DrawFitting(g, line.caption, kWidth / 2, y + 2, kWidth - 20, Graphics::kTopCenter,
                       COLOR_FONT_BLACK);
      y += kCaption;
    }
    // The touch carries the line's number, the same one that the keys move in select_.
    DrawSelectBox(form, g, line.text, {30, y, kWidth - 60, 19},
                  i == form.select_ ? ButtonState::Chosen : ButtonState::Ready,
                  {GameView::ID_DLGCMD, GameView::VALUE_SELECT | i, {}});
    y += kStep;
  }
}

const ScreenOps kNameEntry{.type = TYPE_FRIEND_NAME,
                           .rightKey = SOFT_MODORU,
                           .pro = Pro<ListNameLines>,
                           .draw = Draw<ListNameLines>};
// Starts on the field for the ID, since the line above it only tells the player his own.
const ScreenOps kSearch{.type = TYPE_FRIEND_SEARCH,
                        .rightKey = SOFT_MODORU,
                        .init = [](SubForm& form) { form.select_ = kIdLine; },
                        .pro = Pro<ListSearchLines>,
                        .draw = Draw<ListSearchLines>};

}  // namespace

Ref<SubForm> MakeNameEntry(AfterName after) {
  Ref<SubForm> form = MakeRef<SubForm>(kNameEntry);
  form->GetWork<PanelWork>().after = after;
  return form;
}

// Starts with the present name as the text, so the player can alter it and needn't type it all
// again.
Ref<SubForm> MakeRename() {
  Ref<SubForm> form = MakeRef<SubForm>(kNameEntry);
  GetText(*form) = FriendStore::GetInstance().GetName();
  return form;
}

Ref<SubForm> MakeFriendSearch() { return MakeRef<SubForm>(kSearch); }

}  // namespace brothwick
