/*
 * Shows what a speaker says, page by page. MakeTalkForm splits the words at tabs, fills their gaps
 * and breaks up pages that are too long, all before the form runs. After that InitTalk sets the
 * first page, ProTalk moves through the pages on confirmation, and DrawTalk paints them with the
 * speaker; the three share one TalkWork.
 */
#include "game/screens/story/TalkWindow.h"

#include "framework/io/ResourceManager.h"
#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "framework/text/TextLayout.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/LibWindows.h"
#include "game/drawing/SebIds.h"
#include "game/screens/story/EventDriver.h"
#include "game/screens/story/Speaker.h"
#include "runtime/util/StringUtil.h"

namespace brothwick {
namespace {

constexpr Rect kText{19, 34, 172, 60};

// Both the measuring in FitsPage and the window itself take their layout from here, so a page is
// judged with the settings it is drawn with. Change them here only, or pages may fit in the test
// and not on the screen.
TextLayout MakePageText() {
  TextLayout text = Lib::CreateTextLayout({kText.Width, kText.Height}, 0xFF070707, 4);
  text.SetTextFormat(true);
  if (Language::Japanese()) {
    // Pages come in three lines. When the name of a ramen is too long for its line, the letters get
    // smaller: otherwise its closing bracket would begin the next one.
    constexpr int kThreeLines = 50;
    text.SetSize(kText.Width, kThreeLines);
    text.SetShrink(TextLayout::Shrink::ToFit);
  }
  return text;
}

bool FitsPage(StringView text) {
  TextLayout layout = MakePageText();
  layout.SetText(text);
  return layout.GetHeight() <= kText.Height;
}

// Between two words, and not amid coloured ones. The whole length if there is no such place.
size_t FindPageEnd(StringView text) {
  // Goes from the last space backwards, so the first hit is the longest page. In "a <co=1>b c</co>
  // d" the space before d will do, as the colour is closed by then, but the one between b and c is
  // passed over.
  for (size_t end = text.rfind(u' '); end != StringView::npos; end = text.rfind(u' ', end - 1)) {
    const StringView page = text.substr(0, end);
    const size_t opened = page.rfind(u"<co="), closed = page.rfind(u"</co>");
    const bool isAmidColor =
        opened != StringView::npos && (closed == StringView::npos || closed < opened);
    if (!isAmidColor && FitsPage(page)) return end;
    // At 0, end - 1 would wrap round to npos and the search would begin again from the end.
    if (end == 0) break;
  }
  return text.size();
}

// What a translation says at greater length goes on over the page.
void AddPages(Vector<String>& pages, StringView text) {
  while (!FitsPage(text)) {
    const size_t end = FindPageEnd(text);
    pages.AddElement(String(text.substr(0, end)));
    // Without a place to break, all that is left has just become one page, even if it is too long.
    if (end == text.size()) return;
    // The space at the break is dropped: "aaa bbb ccc" cut at 7 leaves "ccc".
    text.remove_prefix(end + 1);
  }
  pages.AddElement(String(text));
}

struct TalkWork : ScreenWork {
  Speaker speaker;
  Vector<String> pages;
  int page = 0;
  TextLayout text = MakePageText();
};

void InitTalk(SubForm& form) {
  TalkWork& talk = form.GetWork<TalkWork>();
  if (!talk.pages.IsEmpty()) talk.text.SetText(talk.pages[0]);
}

void ProTalk(SubForm& form) {
  TalkWork& talk = form.GetWork<TalkWork>();
  talk.text.Frame();
  // A talk without pages doesn't wait for the player and closes by itself once its text is at the
  // end.
  if (!talk.pages.IsEmpty() && !SubForm::IsConfirmed()) return;
  // The first confirmation only completes the page that is still being written; the next one turns
  // it. Behind the last page the form closes.
  if (!talk.text.IsEnd()) {
    talk.text.Flush();
  } else if (talk.page + 1 < talk.pages.Size()) {
    talk.text.SetText(talk.pages[++talk.page]);
  } else {
    form.Pop();
  }
}

void DrawTalk(SubForm& form, Graphics& g) {
  constexpr Size kWindow{208, 129};
  TalkWork& talk = form.GetWork<TalkWork>();
  form.DrawWindow(g, kWindow, {}, u"会話ウィンドウ");
  Lib::DrawBox(g, {9, 26, 190, 75});
  talk.text.Draw(g, kText.X, kText.Y);
  // The blinking sign shows only when a confirmation would turn the page or close the window.
  if (talk.text.IsEnd()) {
    Lib::DrawSeb(g, 186, 86, RESCOM_SEB_PUSH_BLINK, form.loopCounter_);
  }
  constexpr int kPlate = 154;  // the name has the room beside it
  Lib::DrawSeb(g, kPlate, 97, RESWINDOW_SEB_SPEAKER_PLATE);
  talk.speaker.draw(g, 174, 123, form.loopCounter_);
  g.DrawString(TextFormat::Create(u"10,-8,+1"), talk.speaker.name, kPlate / 2, 109,
               Graphics::ANCHOR_CENTER, COLOR_FONT_BLACK);
  GameView::AddTouch(GameView::ID_KEYCLICK);
}

const ScreenOps kTalkWindow{.type = TYPE_TALK, .init = InitTalk, .pro = ProTalk, .draw = DrawTalk};

}  // namespace

Ref<SubForm> MakeTalkForm(const data::Talk& talk, int speaker, int speakerIndex,
                          StringView arguments, int timesBefore) {
  // The default replaces the index as well, so an index given along with it has no effect.
  if (speaker == data::Talk::TALK_DEFAULT) {
    speaker = talk.GetTalkType();
    speakerIndex = talk.GetTalkIndex();
  }
  return MakeTalkForm(talk.GetText(timesBefore), speaker, speakerIndex, arguments);
}

Ref<SubForm> MakeTalkForm(StringView pages, int speaker, int speakerIndex, StringView arguments) {
  Ref<SubForm> form = MakeRef<SubForm>(kTalkWindow);
  TalkWork& work = form->GetWork<TalkWork>();
  work.speaker = Speaker::Find(speaker, speakerIndex);
  // Empty pieces are left out, so "a\t\tb" makes two pages. Gaps are filled before AddPages
  // measures, because a long name can push a page over its height.
  for (const String& page : StringUtil::Split(pages, u"\t", {.skipEmpty = true})) {
    AddPages(work.pages, EventDriver::Replace(page, arguments));
  }
  return form;
}

// The reference points into the form's work, so it lasts no longer than that. The form must come
// from MakeTalkForm.
const String& GetSpeakerName(SubForm& talk) { return talk.GetWork<TalkWork>().speaker.name; }

}  // namespace brothwick
