/*
 * Lists the language packs and, below them, what else can be done about languages. Init fills both
 * lists, and select_ counts through them as one; Choose splits it again. A chosen or fetched pack
 * goes through Use, which sets it and starts the game again from the boot form. An address takes
 * the longer way through AskForAddress, Fetch and a request before it reaches Use.
 */
#include "game/screens/system/LanguageForm.h"

#include "framework/app/FormManagerBase.h"
#include "framework/app/IApplication.h"
#include "framework/io/ResourceManager.h"
#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "game/drawing/LibSprites.h"
#include "game/forms/Buttons.h"
#include "game/forms/ConnectForm.h"
#include "game/forms/FormsAbove.h"
#include "game/forms/Outside.h"
#include "game/surface/GameView.h"
#include "host/NativePlugin.h"
#include "platform/FepPanel.h"
#include "platform/MivraPlugin.h"
#include "platform/services/AnalyticsTracker.h"
#include "runtime/util/StringUtil.h"

namespace brothwick {

namespace {

// "example.org/fr.csv" or "localhost:8000/fr.csv", but no file of this machine.
bool IsPage(StringView address) {
  // The server is what stands before the first slash. "example.org" alone is refused, as nothing
  // follows it, and so is "../fr.csv", whose dot comes first.
  const StringView server = address.substr(0, address.find(u'/'));
  const size_t dot = server.find(u'.');
  const bool isServer = server.starts_with(u"localhost") || (dot != 0 && dot != server.npos);
  return isServer && server.size() < address.size();
}

}  // namespace

void LanguageForm::DrawButton(Graphics& g) {
  const Ptr<ResourceManager> pack = IApplication::GetCurrentApp()->GetResource();
  if (!pack || !Language::IsLanguageSwitch()) return;
  constexpr int kButton = 0, kSize = 34, kEdge = 20;
  constexpr float kScale = 0.5f;  // it is drawn finely
  // x and y are the middle of the button. The touch area reaches 17 to each side, which leaves 3
  // to the screen's edges.
  const int x = GameView::GetInstance().GetGameWidth() - kEdge, y = kEdge;
  Lib::DrawScaleSeb(g, x, y, {*pack, kButton}, 0, kScale, kScale);
  GameView::AddTouch(g, GameView::ID_KEYCLICK, Rect{x - kSize / 2, y - kSize / 2, kSize, kSize},
                     KEYID_1);
}

bool LanguageForm::Init() {
  address_ = Language::GetCustomLanguagePackLocation();
  choices_ = Language::GetSystemLanguagePackFiles();
  // The player's own pack comes last among the packs, and only if there is one.
  if (const auto custom = Language::GetCustomLanguagePack()) choices_.AddElement(*custom);
  // Assigned anew, so a second Init doesn't double the offers. They keep a pointer to this form
  // and must not outlive it.
  offers_ = {{u"言語を追加", [this] { AskForAddress(); }}};
  const Outside& outside = Outside::Get();
  if (outside.makeTranslation && Language::IsLanguageCreate()) {
    offers_.push_back({u"翻訳を作る", [this] { Push(Outside::Get().makeTranslation()); }});
  }
  if (outside.openLanguageGuide) offers_.push_back({u"翻訳の手引き", outside.openLanguageGuide});
  const int current = choices_.IndexOf(Language::GetLanguagePackFile());
  // IndexOf gives -1 when the current pack isn't listed; the first row is chosen then.
  select_ = std::max(current, 0);
  SetSoftLabel(SOFT_NONE, SOFT_MODORU);
  return MyFormBase::Init();
}

bool LanguageForm::Update() {
  GetFormManager()->DrawAllForms();
  if (IsPushSoftLabel(SOFT_MODORU)) {
    // Leaving with the key gives -1, choosing the language already in use gives 0. In neither case
    // does the game start again.
    Pop(-1);
  } else if (!MoveByKeys(select_, choices_.Size() + std::ssize(offers_), KEY_UP, KEY_DOWN) &&
             IsPushKey(KEY_SELECT)) {
    Choose();
  }
  return true;
}

void LanguageForm::Choose() {
  // With three packs and two offers, 0 to 2 are packs, and 4 becomes offer 1.
  if (!choices_.HasIndex(select_)) return offers_.at(select_ - choices_.Size()).accept();
  const String file = choices_[select_].file;
  file == Language::GetLanguagePackFile() ? Pop(0) : Use(file);
}

// A pack that can't be used says why.
void LanguageForm::Use(const String& file, const ByteArray* pack) {
  // Without a pack in hand only the file's name is passed on. If the language can't be set,
  // nothing below happens and this form stays open.
  if (Language::SetLanguagePack(file, Language::Save::Yes, pack)) {
    const bool isBuiltIn = file == Language::kJapanese || file == Language::kEnglish;
    // Built-in languages are counted by file name, others by language code, so the address of a
    // fetched pack isn't what gets reported. The code is read after the switch and belongs to the
    // new language.
    AnalyticsTracker::GetInstance().TrackPageView(isBuiltIn ? file : Language::GetLanguageCode());
    AnalyticsTracker::GetInstance().DispatchPageView();
    GetFormManager()->ChangeCurrentForm(MakeBootForm());
  }
}

void LanguageForm::AskForAddress() {
  const auto say = [](StringView text) { return ToUtf8(Language::TranslateText(text)); };
  const std::optional<String> typed =
      MivraPlugin::ShowFepPanel({.label = say(u"言語パックのアドレス"),
                                 .text = ToUtf8(address_),
                                 .inputMode = static_cast<int>(InputMode::Alpha),
                                 .maxLength = 200,
                                 .confirm = say(u"決定"),
                                 .back = say(u"戻る")});
  // Going back or confirming an empty field keeps the earlier address. Blanks alone get past this,
  // but are trimmed to nothing and turned down by IsPage.
  if (!typed || typed->empty()) return;
  // Kept before it is checked, so that after a mistake the player can correct the text and needn't
  // type it again.
  address_ = StringUtil::Trim(*typed);
  Fetch(address_);
}

// A translator may try his pack out from this very machine. Anybody else's comes enciphered.
void LanguageForm::Fetch(StringView typed) {
  for (const StringView begin : {u"https://", u"http://"}) {
    if (typed.starts_with(begin)) typed.remove_prefix(begin.size());
  }
  if (!IsPage(typed)) return Push(u"Webのアドレスを入力して下さい<br>例: example.org/fr.csv");
  // An own copy for both functions below, since typed is only a view and the request outlasts this
  // call.
  const String address = Http::MakeAddress(typed);
  Push(MakeRef<HttpForm<ByteArray>>(
      [address] { return Http::Connect(address, {}, Http::Check::None); },
      [this, address](const ByteArray& pack) {
        // 4 << 20 is 4194304 bytes; a pack of just that length is still taken.
        constexpr int kLargest = 4 << 20;
        pack.Length() <= kLargest ? Use(address, &pack) : Push(u"言語パックが大きすぎます");
      }));
}

void LanguageForm::Draw(Graphics& g) {
  MyFormBase::Draw(g);
  std::vector<Choice> rows;
  // The rows must come in the order in which Choose counts, packs before offers, because select_
  // marks the row by its number alone.
  for (const Language::Choice& choice : choices_) rows.push_back({.text = choice.title});
  for (const Offer& offer : offers_) rows.push_back({.text = offer.text});
  DrawSubCommandBox(*this, g, u"Language", rows, select_, GameView::VALUE_SELECT);
}

int LanguageForm::GetTouchValue(int type, int /*index*/) {
  return type == GameView::VALUE_SELECT ? select_ : 0;
}

// A touch on a row writes select_ here, the same number that the keys move in Update.
void LanguageForm::SetTouchValue(int type, int value) {
  if (type == GameView::VALUE_SELECT) select_ = value;
}

}  // namespace brothwick
