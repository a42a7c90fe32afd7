/*
 * Paints one picture of the form stack and releases the top form for its next update. OnDraw
 * clears the touch areas, lets Paint run the surfaces between BeginPaint and EndPaint, and then
 * puts the top form into the mode in which the update side touches and updates it. While forms
 * start or finish on another thread, Draw shows a loading screen instead of them. Exceptions
 * thrown while forms draw are logged here.
 */
#include "framework/app/Canvas.h"
#include "framework/app/FormManagerBase.h"
#include "framework/app/IApplication.h"
#include "framework/app/touch/SurfaceManagerBase.h"
#include "framework/io/ResourceManager.h"
#include "framework/render/Graphics.h"
#include "runtime/compat/Numbers.h"
#include "runtime/config/Config.h"
#include "runtime/util/Log.h"
#include "runtime/util/StringUtil.h"

namespace brothwick {
namespace {

// What the picture was put together from.
void ReportDrawCalls() {
  int total = 0;
  String lines;
  for (const auto& [name, count] : Log::EndLogDrawCall()) {
    total += count;
    lines += u"\n[" + StringUtil::FormatString(JInteger::ToString(count), 2) + u"] " + name;
  }
  Log::Info(u"========== DrawCallLog ==========\ncalls [" + JInteger::ToString(total) + u"]" +
            lines);
}

}  // namespace

void FormManagerBase::OnDraw() {
  if (formStack_.IsEmpty()) return;
  if (asyncRunning_) Canvas::GetInstance().SetSoftLabel(kNoSoftLabels);
  PreDraw();
  Config::drawImageCount_ = Config::drawStringCount_ = Config::drawShapeCount_ = 0;
  Config::drawImageArea_ = 0;
  // Touch areas live for one picture: this one registers them anew.
  const Ptr<SurfaceManagerBase> surfaces = Canvas::GetInstance().GetSurfaceManager();
  if (surfaces) surfaces->ClearTouchComponent();
  if (surfaces && !drawskip_) Paint(*surfaces);
  // A skip holds for one picture, whose touch areas stay cleared.
  drawskip_ = false;
  // Only what has been drawn is touched and updated again.
  if (const Ref<FormBase> top = GetTopForm(); top && top->IsAlive()) {
    top->SetProcessMode(FormBase::MODE_PREUPDATE);
  }
  Drawn();
}

void FormManagerBase::Paint(SurfaceManagerBase& surfaces) {
  Canvas& canvas = Canvas::GetInstance();
  Graphics& g = canvas.BeginPaint();
  surfaces.BeginTouchRegist();
  surfaces.Draw(g);
  if (printForm_) DrawPrintForm(g);
  surfaces.EndTouchRegist(g);
  surfaces.DrawComponents(g);
  canvas.EndPaint();
  if (Log::IsLoggingDrawCall()) ReportDrawCalls();
}

void FormManagerBase::SetPrintForm(Ref<FormBase> form) {
  // The old form is finished before the new one starts; null merely closes the old one.
  if (printForm_) printForm_->Finish();
  printForm_ = std::move(form);
  if (printForm_) printForm_->Init();
}

void FormManagerBase::DrawPrintForm(Graphics& g) {
  g.SetOrigin(0, 0);
  g.ClearClip();
  try {
    printForm_->Draw(g);
  } catch (const std::exception& error) {
    Log::Error(u"Drawing the form above all others", error);
  }
}

// A form that fails to draw costs this picture, not the game.
void FormManagerBase::Draw(Graphics& g) {
  try {
    if (asyncRunning_) {
      DrawLoading(g);
    } else {
      DrawForms(g);
    }
  } catch (const std::exception& error) {
    Log::Error(u"Drawing the forms", error);
  }
  // Reached after a failure too, so a request to draw all forms lasts for one picture.
  drawall_ = false;
}

void FormManagerBase::DrawForms(Graphics& g) {
  for (int i = 0; i < formStack_.Size(); i++) {
    const Ref<FormBase> form = formStack_[i];
    // Of three live forms where only the middle one passes CheckMainWindow, the lowest is left out
    // and the other two are drawn, bottom up; drawall_ brings the lowest back.
    const bool covered = form != GetTopForm() && !form->CheckMainWindow();
    if (!form->IsAlive() || (covered && !drawall_)) continue;
    const CurrentForm current(*this, form);
    form->Draw(g);
  }
}

void FormManagerBase::DrawLoading(Graphics& g) {
  const int64_t now = Now();
  // ExecuteInitAndFinish resets the time for each new thread, so the first loading picture gets an
  // elapsed time of 0.
  if (!asyncBeginTime_) asyncBeginTime_ = now;
  const int64_t elapsed = now - *asyncBeginTime_;
  if (asyncMethod_) return asyncMethod_(g, elapsed);

  const Ptr<SurfaceBase> surface = SurfaceManagerBase::CurrentSurface();
  const int width = surface->GetGameWidth();
  const int height = surface->GetGameHeight();
  g.SetColor(Graphics::BLACK);
  g.FillRect(0, 0, width, height);
  const Graphics::SavedState state(g);
  g.PushFont(8);
  const int textWidth = g.StringWidth(u"Loading");
  g.PushMatrix(Matrix::Scale(0.13f, 0.13f));
  // Whole division makes the picture turn in steps, one each 100 ms: at 250 ms the angle is 2 * 30
  // = 60.
  g.PushMatrix(Matrix::Rotate(elapsed / 100 * 30));
  if (const Ptr<ResourceManager> resource = App().GetResource()) {
    constexpr int kConnectingAnim = 2;
    // The x given is the middle of the word below: with a width of 240 and 40 of text it is 216,
    // and the word runs from 196 to 236.
    resource->DrawSeb(g, width - textWidth / 2 - 4, height - 20, kConnectingAnim);
  }
  g.PopMatrix();
  g.PopMatrix();
  g.SetColor(Graphics::WHITE);
  g.DrawString(u"Loading", width - textWidth - 4, height - 4, Graphics::ANCHOR_BOTTOM);
}

}  // namespace brothwick
