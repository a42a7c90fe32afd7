/*
 * Runs windows whose look and behaviour come from a ScreenOps table of callbacks. Update draws the
 * forms first, then counts frames, settles an open purchase and, unless there was one, hands the
 * frame to `pro`. Draw hands over to `draw` unless the window is hidden. Touches pass a check for
 * haste, then the window's own `touch`, then the list. Buying goes through a question: AskToPay
 * keeps the purchase, and a later Update takes the answer and carries it out or drops it.
 */
#include "game/forms/SubForm.h"

#include "framework/app/Canvas.h"
#include "framework/app/FormManagerBase.h"
#include "framework/io/ResourceManager.h"
#include "framework/render/Graph.h"
#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "game/company/Company.h"
#include "game/drawing/LibFpsBoost.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/ResourcePacks.h"
#include "game/drawing/SebIds.h"
#include "game/forms/Boxes.h"
#include "game/forms/MessageBox.h"
#include "game/forms/StatusBar.h"
#include "game/player/MonthClose.h"
#include "game/surface/GameView.h"

namespace brothwick {
namespace {

// Goes from the top down, so that closing a form doesn't shift those still to be looked at.
template <class IsMeant>
void CloseSubForms(IsMeant isMeant) {
  FormManagerBase& forms = *FormManagerBase::GetInstance();
  for (int i = forms.GetFormsNum() - 1; i >= 0; i--) {
    const Ref<FormBase> form = forms.GetForm(i);
    if (form->GetId() == FORMID_SUB && isMeant(*form)) forms.Pop(form);
  }
}

int64_t GetRest(const Price& price) { return Company::GetInstance().GetMoney() - price.money; }

// Money and soul points must both suffice; a price that takes the last of them still can be paid.
bool IsPayable(const Price& price) {
  return GetRest(price) >= 0 && price.points <= Company::GetInstance().GetResearchPoint();
}

// Looks at money alone. With 1005 in the purse the limit is 1005 / 10 = 100: a price of 101 is
// dear, one of 100 isn't. With less than 10 the limit is 0, so whatever costs money is dear.
bool IsDear(const Price& price) {
  constexpr int kDear = 10;  // the part of all that the company has
  return price.money > Company::GetInstance().GetMoney() / kDear;
}

// The purse pays for the month tonight, soul points for nothing.
String SayRest(const Price& price) {
  // Only a price in points alone shows the points that are left. One that also takes money shows
  // the money.
  if (price.money == 0 && price.points > 0) {
    return Language::LT(u"残り<0>", Company::GetInstance().GetResearchPoint() - price.points);
  }
  const int64_t rest = GetRest(price), due = MonthClose::GetCharge();
  const String text =
      Language::LT(u"残り<0> 今夜-<1>", Lib::YEN(rest, u"G") + u'\t' + Lib::YEN(due, u"G"));
  // Red starts below what is due: a rest that just covers it stays plain.
  return rest < due ? u"<co=224,32,32>" + text + u"</co>" : text;
}

}  // namespace

// On the stack the window has no host any more, so Active asks the base again. If it has stood
// inside another form, Enter has already prepared it and `init` doesn't run a second time.
bool SubForm::Init() {
  host_ = nullptr;
  Prepare();
  SetSoftLabel(screen_.leftKey, screen_.rightKey);
  return MyFormBase::Init();
}

void SubForm::Prepare() {
  // The flag is set before `init` runs, so a call that leads back here can't start it twice.
  if (!std::exchange(isPrepared_, true) && screen_.init) screen_.init(*this);
}

// Update raises stepFrame_ before it calls `pro`, so the first full frame of a step sees 1.
void SubForm::GoTo(int step) {
  processStep_ = step;
  stepFrame_ = 0;
  if (screen_.hasScenes) Surprise();
}

// Counted down by IgnoreHaste: from 4, four updates use up a press of the select key, the one that
// reaches 0 included.
void SubForm::Surprise() {
  constexpr int kGlance = 4;  // frames
  const bool onlyLeadsOn = IsMenu() || GetType() == TYPE_TALK || screen_.isHarmless;
  if (!onlyLeadsOn) surprise_ = kGlance;
}

void SubForm::IgnoreHaste() {
  if (surprise_ == 0) return;
  surprise_--;
  IsPushKey(KEY_SELECT);  // uses the press up
}

// Only Buy looks at this echo; BuyGoods doesn't.
void SubForm::EndTalk() {
  constexpr int kSecond = 20;  // frames
  talkEcho_ = kSecond;
}

// Nothing here takes the price: that is left to `purchase`, which also runs unasked when the price
// can't be paid and so has to check it. With 1000 in the purse, 100 is paid at once and 101 is
// asked about; shortly after a talk even a price of 1 is.
void SubForm::Buy(StringView goods, const Price& price, std::function<void()> purchase) {
  const bool isFree = price.money == 0 && price.points == 0;
  const bool isAsked = IsDear(price) || (talkEcho_ > 0 && !isFree);
  if (!isAsked || !IsPayable(price)) return purchase();  // too little of it: that says so
  AskToPay(SayQuestion(goods, price), price, std::move(purchase));
}

void SubForm::BuyGoods(StringView goods, const Price& price, std::function<void()> purchase) {
  // Both must hold. With 1000 in the purse and 500 due, a price of 400 leaves 600 and goes
  // through, while 600 leaves 400 and is asked about.
  const bool isAsked = IsDear(price) && GetRest(price) < MonthClose::GetCharge();
  if (!isAsked || !IsPayable(price)) return purchase();
  AskToPay(SayQuestion(goods, price), price, std::move(purchase));
}

String SubForm::SayQuestion(StringView goods, const Price& price) {
  String amount;
  // A price in both shows the money first and the points right behind it.
  if (price.money > 0) amount = Lib::YEN(price.money, u"G");
  if (price.points > 0) amount += Language::LT(u"魂ﾎﾟｲﾝﾄ<0>", price.points);
  return Language::LT(u"<0><br><co=25,25,255><1></co>かかります<br>よろしいですか",
                      Language::LT(goods) + u'\t' + amount);
}

// There is room for one purchase: another call before the answer has been taken replaces the
// first.
void SubForm::AskToPay(StringView question, const Price& price, std::function<void()> purchase) {
  purchase_ = std::move(purchase);
  Push(String(question) + u"<br>" + SayRest(price), BUTTONSTR_HAI_IIE, kNo);
}

void SubForm::SetEvent(EventScene scene) {
  resEvent_ = ResourcePacks::GetInstance().LoadEvent(scene);
}

// SetEvent must have been called before, or there is nothing to point at.
const ResourceManager& SubForm::GetEvent() const { return *resEvent_; }

bool SubForm::Update() {
  FormManagerBase::GetInstance()->DrawAllForms();
  // A wait of 3 skips two updates; the third brings it to 0 and goes on at once. The forms beneath
  // are drawn all the same, since that comes first.
  if (wait_ > 0 && --wait_ > 0) return true;
  // The remainder keeps the counters from overflowing: after INT_MAX - 1 they begin again at 0.
  loopCounter_ = (loopCounter_ + 1) % INT_MAX;
  stepFrame_ = (stepFrame_ + 1) % INT_MAX;
  list_.Frame();
  IgnoreHaste();
  talkEcho_ = std::max(talkEcho_ - 1, 0);
  // The member is emptied before the call, so a purchase that asks another question can store its
  // own. `pro` has to wait for the next frame.
  if (const auto purchase = std::exchange(purchase_, nullptr)) {
    if (TakeAnswer() == kYes) purchase();
    return true;
  }
  if (screen_.pro) screen_.pro(*this);
  return true;
}

// Where no soft key leads back there is something to read, and it goes on.
bool SubForm::ProcessBackKey() {
  Canvas::GetInstance().KeyClick(kReadOnKey);
  return true;
}

void SubForm::Draw(Graphics& g) {
  MyFormBase::Draw(g);
  constexpr int kBottomBar = 21;  // of the map: windows stand between the two bars
  const bool isOverMap = FormManagerBase::GetInstance()->GetDownForm()->GetId() == FORMID_GAME;
  const int bottom = std::max(kBottomBar, GameView::GetInstance().GetLift(GameView::kWidth));
  // Moves windows to the middle of what the bars leave free. With 21 at the bottom that is (25 -
  // 21) / 2 = 2 down; with a lift of 45 it is 10 up. It is worked out in each frame because the
  // lift may change.
  windowAdd_.Y = isOverMap ? (StatusBar::kHeight - bottom) / 2 : 0;
  if (!IsHidden() && screen_.draw) screen_.draw(*this, g);
}

// A window waits for its first frame, and gives way to any other but a menu.
bool SubForm::IsHidden() const {
  // Update draws before it counts, so a new window would otherwise be seen before its `pro` has
  // run once.
  if (loopCounter_ == 0 || wait_ > 0) return true;
  if (screen_.isStage) return false;
  const FormManagerBase& forms = *FormManagerBase::GetInstance();
  // Looks at what lies above, from the top down to this window, which therefore must be on the
  // stack. Forms of another class hide it too.
  for (int i = forms.GetFormsNum() - 1; forms.GetForm(i).get() != this; i--) {
    const auto* const above = dynamic_cast<const SubForm*>(forms.GetForm(i).get());
    if (!above || !above->IsMenu()) return true;
  }
  return false;
}

// Ramen is cooked among smaller windows.
bool SubForm::CoversAll() const {
  return screen_.isStage && screen_.type != TYPE_COOK_RAMEN_2 && !IsHidden() && FillsGame();
}

void SubForm::Enter(const MyFormBase& host) {
  // Only a menu works there, so only a menu takes over whether the host is active.
  if (IsMenu()) host_ = &host;
  surprise_ = 0;
  JoinStackOf(host);
  // Comes last, so that `init` already finds the host and the stack.
  Prepare();
}

// Leaves out the test of IsHidden, which needs a window on the stack, and expects the screen to
// have a `draw`. Clip and origin are reset afterwards, so the host has to set its own again.
void SubForm::DrawInside(Graphics& g, Point offset) {
  windowAdd_ = offset;
  MyFormBase::Draw(g);
  screen_.draw(*this, g);
  g.ClearClip();
  g.SetOrigin(0, 0);
}

bool SubForm::Finish() {
  if (inner_) inner_->Finish();
  if (screen_.finish) screen_.finish(*this);
  // The marks are cleared only now, so a badge stays while its window is open. The flags must live
  // as long as the window does.
  for (const Ptr<Lib::Flag> mark : seen_) *mark = Lib::NO;
  Lib::InitFpsBoost();
  return MyFormBase::Finish();
}

bool SubForm::OnTouchEvent(const TouchEvent& event) {
  const int id = event.component->id;
  const bool isCamera = id == GameView::ID_CAMERA || id == GameView::ID_DRUG_CAMERA;
  // On the two camera areas only a click is a tap, so the list can be pulled and pinched even
  // while the window doesn't listen yet. Elsewhere everything but a pinch counts.
  const bool isTap =
      event.type == TouchEvent::TYPE_CLICK || (!isCamera && event.type != TouchEvent::TYPE_PINCH);
  // A question takes a quick double tap for one.
  constexpr int kDoubleTap = 7;  // frames
  const bool isAsking = GetType() == TYPE_DIALOG || screen_.hasScenes;
  // Both limits apply: surprise_ covers the first frames of a new window, the double tap those of
  // each step, since GoTo sets stepFrame_ back to 0.
  const bool isHasty = !IsListening() || (isAsking && stepFrame_ < kDoubleTap);
  if (isTap && isHasty) return false;
  if (screen_.touch && screen_.touch(*this, event)) return false;
  if (event.type == TouchEvent::TYPE_PINCH) list_.Turn(event.pinch);  // also over its rows
  if (id != GameView::ID_CAMERA) return true;
  list_.Touch(event);
  return false;
}

Ptr<int> SubForm::GetField(GameView::Value value) {
  // The window's own field goes first, so it can also stand in for the three common ones. Without
  // any field the base class deals with the value.
  if (screen_.getField) {
    if (const Ptr<int> own = screen_.getField(*this, value)) return own;
  }
  switch (value) {
    case GameView::VALUE_SELECT: return &select_;
    case GameView::VALUE_PAGE: return &page_;
    case GameView::VALUE_TAB: return &tab_;
    default: return nullptr;
  }
}

int SubForm::GetTouchValue(int type, int index) {
  const Ptr<const int> field = GetField(static_cast<GameView::Value>(type));
  return field ? *field : MyFormBase::GetTouchValue(type, index);
}

void SubForm::SetTouchValue(int type, int number) {
  const auto value = static_cast<GameView::Value>(type);
  const Ptr<int> field = GetField(value);
  if (!field) return MyFormBase::SetTouchValue(type, number);
  // The field already holds the new number when `changed` is called. A tap on what is chosen
  // already calls nothing.
  if (std::exchange(*field, number) != number && screen_.changed) screen_.changed(*this, value);
}

std::optional<Rect> SubForm::DrawList(Graphics& g, const Rect& area, int size,
                                      TouchCommand::Hint mark, const DrawEntry& draw) {
  return DrawList(
      g, area, size, [mark](int) { return mark; }, draw);
}

std::optional<Rect> SubForm::DrawList(Graphics& g, const Rect& area, int size,
                                      const MarkEntry& mark, const DrawEntry& draw) {
  std::optional<Rect> chosen;
  const auto [visible, step, div, way] = list_.GetLayout();
  const bool isHeld = list_.IsHeld();  // then the finger may leave the list
  // While the list is held its area reaches far beyond the screen, so the pull doesn't end at the
  // edge.
  GameView::AddTouch(g, GameView::ID_CAMERA, isHeld ? Rect{-1000, -1000, 2000, 2000} : area,
                     list_.GetTouchLimit(size),
                     TouchOption::Drag(1, 1, isHeld ? TouchOption::FLAG_CANCEL_SCREEN_LIMIT : 0));
  const bool isDown = way == SlipList::Way::Down;
  const int across = (isDown ? area.Width : area.Height) / div;
  const int slide = Truncate(list_.GetSlide());
  const int first = list_.GetFirst();
  g.PushClipRect(area.X, area.Y, area.Width, area.Height);
  // One row more than fit, because a list that has slid shows parts of two rows at its ends.
  for (int entry = first; entry < std::min(first + visible + div, size); entry++) {
    // With two entries to a row, a step of 30 and a slide of 10, entry 5 lies in row 2 at 2 * 30 -
    // 10 = 50, in the second place across.
    const int along = entry / div * step - slide, side = entry % div * across;
    const Rect cell = isDown ? Rect{area.X + side, area.Y + along, across, step}
                             : Rect{area.X + along, area.Y + side, step, across};
    draw(entry, cell);
    // Only the part in view can be tapped, so a row that is cut off takes no touches outside the
    // list.
    if (const auto seen = Lib::ClipArea(g, RectF(cell))) {
      AddTouch(g, *seen,
               TouchCommand::Camera(GameView::Join(GameView::VALUE_SELECT, entry), mark(entry)));
      // Of a cell of 100 by 30, a strip 15 high is enough and one of 14 isn't.
      const bool isInView = 2 * seen->Width * seen->Height >= cell.Width * cell.Height;
      if (entry == select_ && isInView) chosen = seen;
    }
  }
  g.PopClip();
  return chosen;
}

bool SubForm::IgnoreRowTaps(SubForm& /*form*/, const TouchEvent& event) {
  return event.component->id == GameView::ID_DRUG_CLICK && event.type == TouchEvent::TYPE_CLICK;
}

void SubForm::DrawListBar(Graphics& g, int x, int y, int length, int size) {
  constexpr int kFading = 5;  // frames
  // A new choice or a held list sets the bar back to its full 255; from there it eases to 64 and
  // stays.
  if (std::exchange(barChoice_, select_) != select_ || list_.IsHeld()) barRest_ = kFading;
  const int alpha = Graph::Easing(255, 64, kFading, kFading - barRest_, 100);
  barRest_ = std::max(barRest_ - 1, 0);
  const auto [visible, step, div, way] = list_.GetLayout();
  // The list can be pulled to one row beyond its end.
  const int rows = (size + div - 1) / div + 1;
  Lib::DrawSlipScroll(g, x, y, length, {list_.GetFirst() / div, visible / div, rows}, way, alpha);
}

void SubForm::DrawNew(Graphics& g, Lib::Flag& mark, int x, int y) {
  if (mark != Lib::YES) return;
  Lib::DrawSeb(g, x, y, RESCOM_SEB_NEW);
  const Sprite badge = Lib::GetSprite(RESCOM_SEB_NEW, 0);
  const Rect area{x + badge.x, y + badge.y, badge.width, badge.height};
  // A badge that is cut off doesn't count as seen. Each flag is kept once, though this runs in
  // every frame.
  if (Lib::ClipArea(g, RectF(area)) == area && seen_.IndexOf(&mark) < 0) seen_.AddElement(&mark);
}

// Rests at its beginning and at its end, so that it can always be read.
void SubForm::DrawScrollString(Graphics& g, StringView text, int x, int y, int width,
                               bool isFocused) {
  constexpr int kSpeed = 2, kRest = 20 * kSpeed, kHeight = 16;
  const int last = width - g.StringWidth(text);
  // In a field of 80 a text of 90 is 10 too wide, and 10 * 8 <= 80 still lets it shrink; one of 91
  // runs. Whatever fits ends here too, so below `last` is negative, as clamp needs it.
  const bool almostFits = -last * 8 <= width;
  if (almostFits) {
    return Lib::DrawFitting(g, text, x, y, width, Graphics::kTopLeft, g.GetColor());
  }
  int place = 0;
  if (isFocused) {
    // The place runs past both ends and is clamped, which makes the rests. With `last` at -40 it
    // goes from 40 down to -80: the text stands still until 0, moves until -40, rests again and
    // starts over.
    if (runningText_ != text || runningPlace_ < last - kRest) runningPlace_ = kRest;
    runningText_ = text;
    place = std::clamp(runningPlace_, last, 0);
    runningPlace_ -= kSpeed;
  }
  g.PushClipRect(x, y - 2, width, kHeight);
  g.DrawString(text, x + place, y);
  g.PopClip();
}

void SubForm::RemoveAllMenuForms() {
  CloseSubForms([](const FormBase& form) {
    const auto* const screen = dynamic_cast<const SubForm*>(&form);
    return screen && screen->IsMenu();
  });
}

void SubForm::RemoveAllSubForms() {
  CloseSubForms([](const FormBase&) { return true; });
}

}  // namespace brothwick
