/*
 * Shows a window in which the player sends a saved game, or everything, to support, or fetches
 * data with a code. The window either rests and shows its rows, or is busy while the doing text
 * isn't empty; ProSupport chooses between the two on each call. A row's function queues a transfer
 * and sets doing and next; Watch then drives the transfer and calls next when it is done. After a
 * fetch with a code this happens twice: Unpack stores the data, queues its removal from the server
 * and sets a new next, which closes the window or ends the program.
 */
#include "online/support/SupportForm.h"

#include <optional>
#include <vector>

#include "framework/app/Dialog.h"
#include "framework/app/FormManagerBase.h"
#include "framework/app/MainPanel.h"
#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibTexts.h"
#include "game/forms/Buttons.h"
#include "game/forms/Outside.h"
#include "game/forms/SubForm.h"
#include "game/records/AppData.h"
#include "online/support/SupportData.h"
#include "online/support/SupportTransfer.h"
#include "runtime/compat/JString.h"
#include "runtime/config/Config.h"
#include "runtime/util/Log.h"

namespace brothwick {
namespace {

struct Row {
  String caption;
  void (*choose)(SubForm& form) = nullptr;  // none: there is nothing to send
  int size = 0;                             // in bytes
  // For a row that sends, none means all data.
  std::optional<SaveSlot> slot = {};
  std::optional<SaveSummary> game = {};
};

struct SupportWork : ScreenWork {
  Ptr<const MivraBase> client;
  String failure;  // that has brought the player here
  std::vector<Row> rows;
  // Kept after a failure, so that the panel offers it again; empty when 'save.bin' was fetched
  // without a code.
  String code;

  SupportTransfer transfer;
  // A view of string literals; text built on the spot would not live long enough.
  StringView doing;                       // what it does; empty when it rests
  void (*next)(SubForm& form) = nullptr;  // what follows when it is done
  bool isStored = false;                  // what came; only the server may still keep it, too
};

void Tell(StringView title, StringView text) {
  Dialog dialog(Dialog::DIALOG_INFO, title);
  dialog.SetText(text);
  dialog.Show();
}

Dialog::Button Ask(StringView question, Dialog::Type type = Dialog::DIALOG_YESNO) {
  Dialog dialog(type, u"ﾒｯｾｰｼﾞ");
  dialog.SetText(question);
  return dialog.Show();
}

// Drops the queue and what was received; with doing empty, the rows are shown and take keys again.
void Rest(SupportWork& work) {
  work.transfer.Stop();
  work.doing = {};
}

void Fail(SupportWork& work, StringView text) {
  Rest(work);
  Tell(u"失敗", text);
}

// To support.

void Thank(SubForm& form) {
  // The log has gone out with the report, so it is cleared after the last request has succeeded,
  // not before.
  AppData::GetInstance().ClearErrorLog();
  Tell(u"完了",
       u"送信を完了しました。\nご協力ありがとうございます。\n"
       u"サポートへのご連絡も\nお願い致します。");
  form.Pop();
}

// Tells the player what leaves the device before he agrees, so it has to keep in step with what
// WriteReport and PackSaves put in.
String SayWhatGoes(const std::optional<SaveSlot>& slot) {
  if (!slot) {
    return Language::TranslateText(u"全てのデータを送信します") + u"<br>" +
           Language::TranslateText(
               u"入力した名前、フレンドと<br>購入の記録、IDと機種名、<br>エラーの記録も含まれます");
  }
  const StringView what = slot->kind == SaveKind::Auto ? u"中断データ<0> を送信します"
                                                       : u"セーブデータ<0> を送信します";
  return Language::LT(what, slot->number + 1) + u"<br>" +
         Language::TranslateText(u"入力した名前、IDと機種名、<br>エラーの記録も含まれます");
}

void Send(SubForm& form) {
  SupportWork& work = form.GetWork<SupportWork>();
  const std::optional<SaveSlot>& slot = work.rows[form.select_].slot;
  if (Ask(SayWhatGoes(slot)) != Dialog::BUTTON_YES) return;
  const SupportData::Parcel parcel = SupportData::Pack(slot, work.client);
  // This fills the queue and returns; the sending happens in later calls of Watch.
  work.transfer.Send(parcel.report, parcel.saves);
  work.doing = u"データの送信中";
  work.next = Thank;
}

// From support.

void Close(SubForm& form) {
  Tell(u"完了", u"受信完了しました。");
  form.Pop();
}

void EndGame(SubForm&) {
  Tell(u"完了", u"受信完了しました。\nアプリを終了します");
  FormManagerBase::GetInstance()->RemoveAllForms();
}

// None when the player would rather not.
std::optional<SupportData::SystemRecordToo> AskForSystem(const ByteArray& received) {
  using enum SupportData::SystemRecordToo;
  if (!SupportData::HoldsSystem(received)) return No;
  switch (Ask(u"システムデータも上書きしますか？", Dialog::DIALOG_YESNOCANCEL)) {
    case Dialog::BUTTON_YES: return Yes;
    case Dialog::BUTTON_NO: return No;
    default: return std::nullopt;
  }
}

// Only what is stored here may be forgotten there.
void Unpack(SubForm& form) {
  SupportWork& work = form.GetWork<SupportWork>();
  const ByteArray received = work.transfer.GetReceived();
  // A file of size 0 leads here: it needs no pieces, so the fetch is done with nothing received.
  if (received.Length() == 0) return Fail(work, u"ファイルが見つかりません。");
  try {
    const auto system = AskForSystem(received);
    // Neither the device nor the server's copy has been touched, and the code can be entered
    // again.
    if (!system) return Rest(work);
    SupportData::Unpack(received, *system);
    work.next = *system == SupportData::SystemRecordToo::Yes ? EndGame : Close;
  } catch (const std::exception& error) {
    Log::Error(u"Nothing has changed", error);
    // A MivraException brings a text for the player; other exceptions get the general one.
    const auto* const reason = dynamic_cast<const MivraException*>(&error);
    return Fail(work, reason ? StringView(reason->DisplayMessage())
                             : u"受信したデータは読み込めません。<br>今のデータはそのままです");
  }
  // Without a code it was 'save.bin', which stays on the server, so next runs at once.
  if (work.code.empty()) return work.next(form);
  // The doing text stays set, so Watch goes on and calls next when the removal is over.
  work.transfer.Forget(work.code);
  work.isStored = true;
}

void Fetch(SubForm& form, const String& code) {
  SupportWork& work = form.GetWork<SupportWork>();
  work.code = code;
  work.transfer.Fetch(code);
  work.doing = u"データの受信中";
  work.next = Unpack;
}

void EnterCode(SubForm& form) {
  if (Config::DEBUG && Ask(u"'save.bin'をダウンロードしますか？") == Dialog::BUTTON_YES) {
    return Fetch(form, {});
  }
  constexpr int kLongest = 12;
  MainPanel panel(u"サポート専用\nお問合せｺｰﾄﾞを入力して下さい", form.GetWork<SupportWork>().code,
                  kLongest, InputMode::Number, u"お問合せｺｰﾄﾞ");
  if (const std::optional<String> code = panel.Show()) Fetch(form, *code);
}

// The window.

// A request that went wrong may have to do with the failure: "login,-98".
String DescribeRequest() {
  const HttpError error = Http::GetError();
  if (error.code == 0) return {};
  // Cuts a path like a/login.php?id=1 down to login: first the query goes, then all up to the last
  // slash, then the ending. Without a slash, rfind gives npos, and adding 1 makes it 0, so the
  // whole text stays.
  const StringView address = StringView(error.url).substr(0, error.url.find(u'?'));
  const StringView script = address.substr(address.rfind(u'/') + 1);
  return String(script.substr(0, script.rfind(u'.'))) + u"," + JString::ValueOf(error.code) + u"\n";
}

void ShowFailure(SubForm& form) {
  Dialog dialog(Dialog::DIALOG_INFO, u"ｴﾗｰ");
  dialog.SetPlainText(form.GetWork<SupportWork>().failure);
  dialog.Show();
}

Row MakeRow(const SaveSlot& slot) {
  const StringView caption = slot.kind == SaveKind::Auto ? u"中断ﾃﾞｰﾀ<0>" : u"ｾｰﾌﾞﾃﾞｰﾀ<0>";
  Row row{.caption = Language::LT(caption, slot.number + 1), .slot = slot};
  row.game = AppData::GetInstance().FindGame(slot);
  // An empty slot keeps its row, but without a function or a size; it is drawn grey, and the
  // select key does nothing on it.
  if (row.game) {
    row.size = SupportData::GetSize(slot);
    row.choose = Send;
  }
  return row;
}

void InitSupport(SubForm& form) {
  AppData::GetInstance().CloseGame();  // after a failure; what arrives will be tried out
  SupportWork& work = form.GetWork<SupportWork>();
  // Both kinds of one number stand together: automatic 1, manual 1, automatic 2 and so on.
  for (int number = 0; number < SaveSlot::kCount; number++) {
    for (const SaveKind kind : {SaveKind::Auto, SaveKind::Manual}) {
      work.rows.push_back(MakeRow({number, kind}));
    }
  }
  work.rows.push_back(
      {.caption = u"全てのﾃﾞｰﾀを送信", .choose = Send, .size = SupportData::GetSize({})});
  if (!work.failure.empty()) {
    work.rows.push_back({.caption = u"エラー内容を表示する", .choose = ShowFailure});
  }
  work.rows.push_back({.caption = u"お問合せコードを入力", .choose = EnterCode});
}

void Watch(SubForm& form) {
  SupportWork& work = form.GetWork<SupportWork>();
  const bool goesBack = IsPushSoftLabel(SOFT_MODORU);
  // Before anything is stored, the back key gives the transfer up. Afterwards it merely ends the
  // wait for the removal on the server and goes on to next below.
  if (goesBack && !work.isStored) return Rest(work);
  const SupportTransfer::State state = work.transfer.Update();
  if (state == SupportTransfer::State::Running && !goesBack) return;
  // Once the data is stored, a failed removal is passed over, as the player has what he came for.
  if (state == SupportTransfer::State::Done || work.isStored) return work.next(form);
  if (work.transfer.GetErrorCode() == SupportTransfer::kUnknownCode) {
    return Fail(work, u"該当するデータが存在しません。");
  }
  // A retry needs no call here: the failed request is still first in the queue, so the next Update
  // sends it again, and the pieces received so far are kept.
  const bool goesOn = Ask(u"エラーが発生しました<br>リトライしますか？") == Dialog::BUTTON_YES;
  if (!goesOn) Rest(work);
}

void ProSupport(SubForm& form) {
  SupportWork& work = form.GetWork<SupportWork>();
  // While busy, the keys don't move the choice, and the back key goes to Watch instead of closing
  // the window.
  if (!work.doing.empty()) return Watch(form);
  const int count = static_cast<int>(work.rows.size());
  if (SubForm::MoveByKeys(form.select_, count, KEY_UP, KEY_DOWN)) return;
  if (IsPushKey(KEY_SELECT)) {
    if (const auto choose = work.rows[form.select_].choose) choose(form);
  } else if (IsPushSoftLabel(SOFT_MODORU)) {
    form.Pop();
  }
}

constexpr int kWidth = 212, kMiddle = kWidth / 2;
constexpr int kTop = 22, kBottom = 22;  // above and below the box with the rows
constexpr int kLine = 14, kMargin = 4;  // of each row, which may have two lines

int GetHeight(const Row& row) { return (row.game ? 2 : 1) * kLine + kMargin; }

void DrawRow(SubForm& form, Graphics& g, const Row& row, const Rect& area, bool isChosen) {
  const int left = area.X + 6, right = area.Right() - 8, y = area.Y + 3;
  if (isChosen) FillChosenRow(g, Lib::Inset(area, 1));
  g.DrawString(row.caption, left, y, Graphics::kTopLeft,
               row.choose ? COLOR_FONT_BLACK : 0xFF908A80);
  // Rounded up to whole kilobytes: 1 byte shows 1k, 2049 bytes show 3k.
  if (row.size > 0) {
    g.DrawString(JString::ValueOf((row.size + 1023) / 1024) + u"k", right, y,
                 Graphics::ANCHOR_RIGHT, COLOR_FONT_BROWN);
  }
  if (row.game) {
    Lib::DrawFitting(g, row.game->name, left + 8, y + kLine, 94, Graphics::kTopLeft,
                     COLOR_FONT_BLUE);
    g.DrawString(Lib::YEN(row.game->money), right, y + kLine, Graphics::ANCHOR_RIGHT,
                 COLOR_FONT_BLACK);
  }
  if (isChosen) DrawFinger(form, g, area.Right(), area.Y + area.Height / 2);
}

void DrawRows(SubForm& form, Graphics& g, const std::vector<Row>& rows, const Rect& box) {
  int y = box.Y + 2;
  for (int i = 0; i < static_cast<int>(rows.size()); i++) {
    const Rect area{box.X + 2, y, box.Width - 5, GetHeight(rows[i])};
    if (i > 0) Lib::Fill(g, 0xCEBB99, {area.X + 2, y, area.Width - 4, 1});
    DrawRow(form, g, rows[i], area, i == form.select_);
    // The touch command carries the same index that the keys move.
    form.AddTouch(g, area, TouchCommand::Slist(GameView::VALUE_SELECT | i));
    y += area.Height;
  }
  g.DrawString(u"送る内容を選んでください", kMiddle, box.Bottom() + 4, Graphics::ANCHOR_CENTER,
               0xFF3C64C8);
}

void DrawProgress(Graphics& g, const SupportWork& work, const Rect& box) {
  const int y = box.Y + box.Height / 2;
  const Rect bar{box.X + 20, y - 5, box.Width - 40, 10};
  g.DrawString(work.doing, kMiddle, y - 24, Graphics::ANCHOR_CENTER, COLOR_FONT_BLACK);
  Lib::DrawBox(g, bar);
  // The product comes before the division, or the integers would give 0 until 100 percent. In a
  // box 195 wide the inside of the bar has 151, so 50 percent fills 75.
  Lib::Fill(g, 0x3C64C8,
            {bar.X + 2, bar.Y + 2, (bar.Width - 4) * work.transfer.GetPercent() / 100, 6});
  g.DrawString(u"電源キーを押さないでください。", kMiddle, y + 12, Graphics::ANCHOR_CENTER,
               COLOR_FONT_BLACK);
}

void DrawSupport(SubForm& form, Graphics& g) {
  const SupportWork& work = form.GetWork<SupportWork>();
  // The height starts with 5 for the edges, 2 above the rows and 3 below, and grows with each row.
  // Progress is drawn in the same box, so the window keeps its size during a transfer.
  Rect box{8, kTop, kWidth - 17, 5};
  for (const Row& row : work.rows) box.Height += GetHeight(row);
  form.DrawWindow(g, {kWidth, box.Bottom() + kBottom}, {}, u"お問合せﾃﾞｰﾀの送信");
  Lib::DrawBox(g, box);
  work.doing.empty() ? DrawRows(form, g, work.rows, box) : DrawProgress(g, work, box);
}

const ScreenOps kSupport{.type = TYPE_SUPPORT,
                         .rightKey = SOFT_MODORU,
                         .init = InitSupport,
                         .pro = ProSupport,
                         .draw = DrawSupport};

}  // namespace

void AddSupport(Ptr<const MivraBase> client) {
  if (Http::FindServer("portal_server").empty()) return;
  Outside::Get().makeSupport = [client](StringView failure) -> Ref<FormBase> {
    const Ref<SubForm> form = MakeRef<SubForm>(kSupport);
    SupportWork& work = form->GetWork<SupportWork>();
    work.client = client;
    // Asked now, before requests of this window can leave an error of their own.
    if (!failure.empty()) work.failure = DescribeRequest() + String(failure);
    return form;
  };
}

}  // namespace brothwick
