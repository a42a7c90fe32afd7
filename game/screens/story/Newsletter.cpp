/*
 * Shows an article page by page, for a new issue after an announcement. MakeArticle puts the text
 * into a NewsWork, and the screen it is given decides the start: with kArriving, ProNews and
 * DrawNews go through band, plate and waiting before they hand over to Read and DrawArticle, while
 * kOpened uses those two from the first frame. In both cases select_ is the page, and the number
 * of pages follows from the height of the text.
 */
#include "game/screens/story/Newsletter.h"

#include "framework/app/Keys.h"
#include "framework/render/Graph.h"
#include "framework/render/Graphics.h"
#include "framework/text/TextLayout.h"
#include "game/data/News.h"
#include "game/data/Topics.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/LibWindows.h"
#include "game/drawing/SebIds.h"
#include "game/screens/story/EventDriver.h"
#include "game/sound/SoundRequests.h"

namespace brothwick {
namespace {

enum Step : int { kBandOpens, kPlateArrives, kPlateStands, kWaits, kRead };
constexpr int kStepFrames = 11;

constexpr Rect kArticle{18, 58, 160, 103};
// The 18 pixels of a line include the space of 6. Six lines need 6 * 18 - 6 = 102 and so fit into
// the 103 of kArticle.
constexpr int kPageLines = 6, kLineHeight = 18, kLineSpace = 6;

enum Heading : int { kNewsletter, kTips };  // frames of the sheet

struct NewsWork : ScreenWork {
  StringView title = u"のれん横丁会報";
  Heading heading = kNewsletter;
  String headLine;
  TextLayout text =
      Lib::CreateTextLayout({kArticle.Width, kArticle.Height}, 0xFF252336, kLineSpace);

  // One space is added because the last line has none below it. Seven lines are 120 high: (120 +
  // 6) / 18 = 7, which rounds up to 2 pages. A text without lines still counts as 1 page.
  int GetPages() const {
    const int lines = (text.GetHeight() + kLineSpace) / kLineHeight;
    return std::max((lines + kPageLines - 1) / kPageLines, 1);
  }
};

void Read(SubForm& form) {
  const int pages = form.GetWork<NewsWork>().GetPages();
  if (SubForm::MoveByKeys(form.select_, pages, KEY_LEFT, KEY_RIGHT)) return;
  // The increment happens only on a confirmation. On the last of 3 pages select_ goes from 2 to 3,
  // the number of pages, and the window closes; on an earlier page it just turns over.
  const bool isRead = SubForm::IsConfirmed() && ++form.select_ == pages;
  if (isRead || IsPushSoftLabel(SOFT_MODORU)) form.Pop();
}

void ProNews(SubForm& form) {
  if (form.processStep_ == kRead) return Read(form);
  if (form.loopCounter_ == 1) PlaySe(RESSND_SE_PINGPONG);
  // kWaits ends with a confirmation, the steps before it after 11 frames.
  if (form.processStep_ == kWaits ? !SubForm::IsConfirmed() : form.stepFrame_ < kStepFrames) {
    return;
  }
  form.GoTo(form.processStep_ + 1);
  // kArriving has no rightKey, so the label for going back is set here, when there is an article
  // to leave.
  if (form.processStep_ == kRead) form.SetSoftLabel(SOFT_NONE, SOFT_MODORU);
}

void DrawPlate(Graphics& g, int x, int y, int frame, bool isWaiting) {
  constexpr int kBlink = 12;
  Lib::DrawSeb(g, x, y, RESWINDOW_SEB_NEWS_PLATE);
  TextLayout::Draw(TextFormat::Create(u"10,,+1"), g, u"ラーメン会報<br>最新号到着", x + 20, y, 140,
                   42, COLOR_FONT_BLACK, 2, Graphics::kCenter);
  // Shown for frames 0 to 11, hidden for 12 to 23, and so on.
  if (isWaiting && frame / kBlink % 2 == 0) {
    Lib::DrawSeb(g, x + 170, y + 30, RESCOM_SEB_PUSH_BLINK, 0);
  }
}

// A green band opens across the game, and the plate slides onto it.
void DrawAnnouncement(Graphics& g, int step, int frame) {
  constexpr int kGreen = 0x21C46B, kMove = 10, kEdging = 80, kBandHeight = 60, kPlateHeight = 44;
  const GameView& view = GameView::GetInstance();
  const int middle = view.GetGameHeight() / 2;
  Size band{view.GetGameWidth(), kBandHeight};
  if (step == kBandOpens) {
    band = {Graph::Easing(1, band.Width, kMove, frame, kEdging),
            Graph::Easing(1, band.Height, kMove, frame, kEdging)};
  }
  g.SetOrigin(0, 0);
  Lib::FillAlpha(
      g, kGreen,
      {(view.GetGameWidth() - band.Width) / 2, middle - band.Height / 2, band.Width, band.Height},
      128, Lib::Veil::Needed);
  if (step == kBandOpens) return;
  // The plate starts 240 to the right of its place, and its move takes 10 of the step's 11 frames.
  const int slide = step == kPlateArrives ? Graph::Easing(240, 0, kMove, frame, kEdging) : 0;
  DrawPlate(g, view.GetGameWidth() / 2 - 90 + slide, middle - kPlateHeight / 2, frame,
            step == kWaits);
}

void DrawArticle(SubForm& form, Graphics& g) {
  constexpr Size kWindow{196, 189};
  NewsWork& news = form.GetWork<NewsWork>();
  form.DrawWindow(g, kWindow, {}, news.title, {form.select_, news.GetPages()});
  Lib::DrawSeb(g, 0, 22, RESWINDOW_SEB_NEWS_HEADING, news.heading);
  Lib::DrawFitting(g, news.headLine, kWindow.Width / 2, 29, 136, Graphics::ANCHOR_CENTER,
                   COLOR_FONT_BLACK);
  Lib::DrawBox(g, {8, 50, 179, 127});
  // A page moves the text on by 6 * 18 = 108 pixels, so the second page starts with the seventh
  // line.
  news.text.Draw(g, kArticle.X, kArticle.Y, form.select_ * kPageLines * kLineHeight);
  GameView::AddTouch(GameView::ID_KEYCLICK);
}

void DrawNews(SubForm& form, Graphics& g) {
  if (form.processStep_ == kRead) return DrawArticle(form, g);
  DrawAnnouncement(g, form.processStep_, form.stepFrame_);
  if (form.processStep_ == kWaits) GameView::AddTouch(GameView::ID_KEYCLICK);
}

const ScreenOps kArriving{.type = TYPE_NEWS, .pro = ProNews, .draw = DrawNews};
const ScreenOps kOpened{
    .type = TYPE_NEWS, .rightKey = SOFT_MODORU, .pro = Read, .draw = DrawArticle};

Ref<SubForm> MakeArticle(const ScreenOps& screen, StringView headLine, StringView text) {
  Ref<SubForm> form = MakeRef<SubForm>(screen);
  NewsWork& news = form->GetWork<NewsWork>();
  news.headLine = headLine;
  news.text.SetText(text);
  news.text.Flush();
  return form;
}

}  // namespace

Ref<SubForm> MakeNews(const data::News& article, StringView arguments) {
  return MakeArticle(kArriving, article.headLine_, EventDriver::Replace(article.text_, arguments));
}

Ref<SubForm> MakeOldNews(const data::News& article) {
  // The arguments kept with the issue fill the gaps, where MakeNews gets them from its caller.
  return MakeArticle(kOpened, article.headLine_,
                     EventDriver::Replace(article.text_, article.reprace_));
}

Ref<SubForm> MakeTip(const data::Topics& tip) {
  Ref<SubForm> form = MakeArticle(kOpened, tip.headLine_, tip.text_);
  NewsWork& news = form->GetWork<NewsWork>();
  news.title = data::Topics::GetTitle(tip.type_);
  news.heading = kTips;
  return form;
}

}  // namespace brothwick
