/*
 * Hands over what billing holds for the player, either quietly or with a window that tells of it.
 * DeliverGoods works through the waiting tasks until one needs the player's attention, and returns
 * the form for it, so a caller has to ask again afterwards for the rest. A task with its own
 * report window is executed when that window has been read, while the others are executed on the
 * spot.
 */
#include "game/screens/goods/GoodsArrived.h"

#include "framework/app/Canvas.h"
#include "framework/render/Graph.h"
#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "framework/text/TextLayout.h"
#include "game/data/MedalItem.h"
#include "game/drawing/LibDigits.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/LibWindows.h"
#include "game/drawing/SebIds.h"
#include "game/forms/Boxes.h"
#include "game/forms/MessageBox.h"
#include "game/player/goods/BillingManager.h"
#include "game/screens/goods/ReportWindow.h"
#include "game/screens/story/TalkWindow.h"
#include "game/sound/SoundRequests.h"

namespace brothwick {
namespace {

// Frames after which the name has come to rest, and after which the text starts to unroll.
constexpr int kNameStands = 10, kTextBegins = 25;

struct ArrivedWork : ScreenWork {
  ApplyTask task;
};

void Pro(SubForm& form) {
  // The frames are compared exactly, so the sound plays twice and doesn't repeat while the window
  // stays open.
  if (form.stepFrame_ == 1 || form.stepFrame_ == 5) {
    PlaySe(RESSND_SE_KIRAN);
  }
  if (!ReportWindow::IsRead(form)) return;
  const ApplyTask& task = form.GetWork<ArrivedWork>().task;
  // Until the report has been read the goods are not handed over; DeliverGoods leaves that to this
  // line.
  BillingManager::GetInstance().Execute(task);
  if (task.item == ITEM_AD_OFF) {
    form.Push(
        MakeTalkForm(u"無事に広告表示が解除されたようですね！", data::Talk::TYPE_OPERATOR, 0));
  }
  form.Pop();
}

void DrawStage(Graphics& g, const Rect& stage, const ApplyTask& task, int time) {
  const int middle = stage.X + stage.Width / 2;
  DrawFoundationBox(g, stage);
  // Medals are shown by their number, and a task that brings none shows the picture of its item.
  const int medals = BillingManager::GetInstance().GetMedals(task);
  if (medals > 0) {
    Lib::DrawTokens(g, Lib::TOKEN_MEDAL, medals, middle, stage.Y + 4);
  } else {
    data::MedalItem::DrawIcon(g, middle, stage.Y + 34, task.item, 0);
  }
  Lib::DrawSeb(g, middle, stage.Bottom() - 6, RESWINDOW_SEB_COURIER, time);
  ReportWindow::DrawGlitter(g, {middle, stage.Y + 14}, time - 4);
}

void Draw(SubForm& form, Graphics& g) {
  constexpr Rect kStage{14, 30, 72, 70}, kText{90, 30, 112, 70};
  const ApplyTask& task = form.GetWork<ArrivedWork>().task;
  const int time = form.stepFrame_, middle = kText.X + kText.Width / 2;
  form.DrawWindow(g, {214, 112}, {}, u"報告");
  Lib::DrawBox(g, ReportWindow::kBox);
  DrawStage(g, kStage, task, time);
  g.SetClip(kText.X, kText.Y, kText.Width, kText.Height);
  // The name slides in from the left, from 112 pixels beside its place to 0. At the start its
  // middle lies at 34, and with at most 108 pixels of width it ends at 88, still outside the clip
  // that begins at 90. The time is capped so that it stays put afterwards.
  const int slide = Graph::Easing(-kText.Width, 0, kNameStands, std::min(time, kNameStands), 100);
  Lib::DrawFitting(g, BillingManager::GetInstance().GetName(task), middle + slide, kText.Y + 6,
                   kText.Width - 4, Graphics::kTopCenter, COLOR_FONT_BLUE);
  // The clip opens two pixels a frame: nothing up to frame 25, 10 pixels at frame 30, and the full
  // 48 from frame 49 on.
  g.SetClip(kText.X, kText.Y + 22, kText.Width, std::clamp(2 * (time - kTextBegins), 0, 48));
  TextLayout::Draw(g, u"アイテムが無事に<br>届きました", kText.X, kText.Y + 24, kText.Width, 40,
                   COLOR_FONT_BLACK, 4, Graphics::kCenter);
  g.ClearClip();
  ReportWindow::DrawEnd(g, time);
}

const ScreenOps kGoodsArrived{
    .type = TYPE_GOODS_ARRIVED, .rightKey = SOFT_MODORU, .pro = Pro, .draw = Draw};

}  // namespace

Ref<SubForm> DeliverGoods() {
  BillingManager& billing = BillingManager::GetInstance();
  billing.KeepGifts();
  const HttpError error = billing.TakeCodeError();
  // A failed code is told before any task is looked at. An error without a text of its own gets a
  // general message.
  if (error.code != 0) return MakeDialog(error.text.empty() ? u"通信に失敗しました" : error.text);
  while (const std::optional<ApplyTask> task = billing.GetNextTask()) {
    // A gift that can't be read counts as an empty one, so its task is still carried out, without
    // a talk.
    const Gift gift = Gift::Read(task->gift).value_or(Gift());
    const bool isGiven = task->type == ApplyTask::TYPE_PROVISION;
    // A talk takes the place of the report window, so this window is for provisions that ask for
    // notice and bring no words of their own.
    if (isGiven && task->notice && gift.talk.empty()) {
      const Ref<SubForm> form = MakeRef<SubForm>(kGoodsArrived);
      form->GetWork<ArrivedWork>().task = *task;
      return form;
    }
    // Executed before the talk is returned, so the talk form has nothing left to hand over.
    // Without a talk the loop goes on, and several quiet tasks can pass in one call.
    billing.Execute(*task);
    if (!gift.talk.empty()) return MakeTalkForm(gift.talk, gift.talker, 0);
  }
  return nullptr;
}

}  // namespace brothwick
