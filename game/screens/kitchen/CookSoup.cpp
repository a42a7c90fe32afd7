/*
 * Runs the soup window as a machine of steps: processStep_ says where it is, and work.frame counts
 * the frames of that step. Choose takes a material into the pot, Drop shows its way there, Brew
 * lets the pot work, and Reveal shows what was discovered and goes back to choosing. Finish leads
 * through the banner to the result window instead, after which the form is popped. ProCookSoup
 * hands Step to ShowPace; the steps that read keys or push windows act only on a call with
 * isFirst, while the animations move on without it.
 */
#include "game/screens/kitchen/CookSoup.h"

#include "game/data/DataTables.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/SebIds.h"
#include "game/forms/MessageBox.h"
#include "game/player/Player.h"
#include "game/screens/kitchen/CookSoupDraw.h"
#include "game/screens/kitchen/Greeting.h"
#include "game/screens/kitchen/RecipeDetail.h"
#include "game/screens/kitchen/ShowPace.h"
#include "game/screens/kitchen/SoupCombos.h"
#include "game/screens/market/FoodShop.h"
#include "game/screens/story/EventDriver.h"
#include "game/sound/SoundRequests.h"

namespace brothwick {
namespace {

using enum CookSoupWork::Step;

constexpr data::EventId kTalks[] = {data::EV_CREATE_SOUP_2, data::EV_CREATE_SOUP_3};
constexpr Greeting kGreeting{CookingStep::Soup, data::EV_COOK_SOUP_TUTORIAL, COUNT_CREATE_SOUP,
                             kTalks};

// Steps measure their length from zero, so a change that left the old frame standing would cut the
// next one short.
void GoTo(SubForm& form, CookSoupWork::Step step) {
  form.GoTo(step);
  form.GetWork<CookSoupWork>().frame = 0;
}

// Counts on the order of the enum. After kReveal it would lead to kUnroll, which is why Reveal
// names kChoose itself.
void GoOn(SubForm& form) { GoTo(form, static_cast<CookSoupWork::Step>(form.processStep_ + 1)); }

Vector<Ptr<data::SoupMaterial>> ListMaterials() {
  Vector<Ptr<data::SoupMaterial>> materials;
  for (const auto& material : DataTables::GetInstance().soupMaterialList_) {
    if (material->IsAvailable()) materials.AddElement(material.get());
  }
  return materials;
}

void InitCookSoup(SubForm& form) {
  CookSoupWork& work = form.GetWork<CookSoupWork>();
  work.materials = ListMaterials();
  // The constructor couldn't know the task yet, so the layout is swapped here once there are
  // noodles to match.
  if (work.task.noodles) work.values = SoupValues(SoupValues::Layout::BelowLine);
  // Three columns with rows 48 pixels apart: nine visible cells make three rows.
  form.list_.Reset({.visible = 9, .step = 48, .div = 3});
  if (work.task.reason != CookingTask::Course) TargetPanel::Forget();
  PlayBgm(RESSND_BGM_MAKING_INTRO);
  ShowPace::Start();
}

void Finish(SubForm& form) {
  CookSoupWork& work = form.GetWork<CookSoupWork>();
  // Until now work.soup is null, which is what GetCookedSoup gives when the player goes back.
  work.soup = work.pot.Complete();
  GoTo(form, kUnroll);
}

void TakeMaterial(SubForm& form) {
  CookSoupWork& work = form.GetWork<CookSoupWork>();
  if (!work.materials.HasIndex(form.select_)) return;
  data::SoupMaterial& material = *work.materials[form.select_];
  // The material is in the pot before its way there is shown, so from kLift on it is the last
  // element, and the drawing relies on that. If the pot refuses it, the shop opens only for one
  // that has run out and is on sale.
  if (work.pot.Add(material)) {
    PlaySe(RESSND_SE_PANEL_HIGH);
    // At double pace lifting and carrying are left out, and the show begins with the fall.
    GoTo(form, ShowPace::IsDoubled() ? kFall : kLift);
  } else if (material.GetNum() < 1 && material.IsOnSale()) {
    work.shop.Open(form, material);
  }
}

void Choose(SubForm& form) {
  CookSoupWork& work = form.GetWork<CookSoupWork>();
  // An open panel or shop takes the input for itself, so nothing below may run beneath it.
  if (work.panel.IsOpen()) return work.panel.Step(form);
  if (work.shop.IsOpen()) return work.shop.Step(form);
  const bool isEmpty = work.pot.GetMaterials().IsEmpty();
  const bool isLesson = work.task.reason == CookingTask::Lesson;
  const SoftLabel shop = !isLesson && IsFoodShopOpen() ? SOFT_VORAZUR : SOFT_NONE;
  const SoftLabel back = isLesson ? SOFT_NONE : SOFT_MODORU;
  // Once something is in the pot, the key that went back asks about finishing instead.
  form.SetSoftLabel(shop, isEmpty ? back : SOFT_COMP);
  // The answer belongs to the question pushed below for SOFT_COMP. A full pot finishes without
  // asking.
  if (work.pot.IsFull() || form.TakeAnswer() == kYes) return Finish(form);
  form.list_.MoveByKeys(form.select_, work.materials.Size());
  if (work.hurry.IsChosen()) {
    TakeMaterial(form);
  } else if (IsPushSoftLabel(SOFT_MODORU)) {
    form.Pop();
  } else if (IsPushSoftLabel(SOFT_COMP)) {
    form.Push(u"スープ作りを完了しますか", BUTTONSTR_HAI_IIE, kNo);
  } else if (IsPushSoftLabel(SOFT_VORAZUR)) {
    form.Push(MakeFoodShop(FoodTab::Soup));
  } else if (IsPushKey(KEY_3)) {
    work.panel.Open(TargetPanel::Soup{work.pot.GetSoup().FindBase()});
  } else if (IsPushKey(KEY_5) && !isEmpty) {
    form.Push(MakeSoupCombos(work.pot.GetMaterials()));
  }
}

// Sounds follow what the pot has just done.
void Brew(CookSoupWork& work) {
  SoupPot& pot = work.pot;
  // Taken before the pot moves on, to sound only at a change. With the first pair the count goes
  // from 0 to 1, and GetComboSound gets the 0.
  const int pairs = pot.GetPairsShown();
  const bool wasPairing = pot.IsPairing(), wasBoiling = !pot.GetBoils().IsEmpty();
  pot.Step();
  work.values.Follow(pot);
  if (pot.IsPairing() && !wasPairing) PlaySe(RESSND_SE_AURA);
  if (pot.GetPairsShown() > pairs) PlaySe(GetComboSound(pairs));
  if (!pot.GetBoils().IsEmpty() && !wasBoiling) PlaySe(RESSND_SE_HEAL);
}

// From the shelf into the soup.
void Drop(SubForm& form) {
  CookSoupWork& work = form.GetWork<CookSoupWork>();
  // From kLift to kSink in order: kFall is three steps after kLift, so it lasts 11 frames. Another
  // step put in before kBrew needs its own entry, or at() throws.
  constexpr std::array kFrames = {5, 5, 7, 11, 16};
  // The pot starts working while the material is still sinking; kBrew sees to the rest.
  if (form.processStep_ == kSink) Brew(work);
  if (++work.frame < kFrames.at(form.processStep_ - kLift)) return;
  if (form.processStep_ == kFall) work.picture.Splash(work.pot.GetMaterials().Size() - 1);
  if (form.processStep_ == kSink) work.picture.Join();
  GoOn(form);
}

// One after another, without waiting for each other's end.
void Reveal(SubForm& form) {
  CookSoupWork& work = form.GetWork<CookSoupWork>();
  const Vector<SoupPot::Discovery>& discoveries = work.pot.GetAccount().discoveries;
  work.frame++;
  bool isOver = true;
  for (int i = 0; i < discoveries.Size(); i++) {
    const bool isPair = discoveries[i].isPair;
    // The third one, i = 2, starts at frame 12 and, if it is a pair, sounds at 21. Before its
    // start the frame is negative.
    const int frame = work.frame - i * kNextAnswer;
    const int frames = isPair ? kPairFrames : Lib::GetSeb(RESEFFECT_SEB_QUESTION).GetMaxFrame();
    if (frame == kAnswerFrame && isPair) PlaySe(RESSND_SE_KIRAN);
    // The last to begin needn't be the last to end, as a pair and a plain answer may differ in
    // length. With no discoveries the step ends at once.
    isOver &= frame >= frames;
  }
  if (isOver) GoTo(form, kChoose);
}

void Present(SubForm& form) {
  constexpr int kFanfareFrames = 31;
  CookSoupWork& work = form.GetWork<CookSoupWork>();
  const Seb& banner = Lib::GetSeb(RESWINDOW_SEB_SOUP_COMPLETE);
  const bool isUnrolling = form.processStep_ == kUnroll;
  if (!isUnrolling && work.frame == 0) PlaySe(RESSND_SE_KIRAN_2);
  // Each picture gets one frame more than kUnrollFrames, and these add up to a pause at the end:
  // with ten pictures, the last one appears at frame 27 and stands until 40.
  const int frames = isUnrolling ? (kUnrollFrames + 1) * banner.GetMaxFrame() : kFanfareFrames;
  if (++work.frame >= frames) GoOn(form);
}

// The soup stands in the book already: if the player doesn't want it, it goes.
void ShowResult(SubForm& form) {
  CookSoupWork& work = form.GetWork<CookSoupWork>();
  // Runs twice: first to open the result window, then, when the player is back from it, to read
  // its answer.
  if (!work.result) {
    EventDriver::ExeTutorial(data::EV_SOUP_COMP, {.text = work.soup->GetName()});
    work.result = MakeSoupDetail({work.soup}, 0, RecipeUse::Result);
    return form.Push(work.result);
  }
  if (work.result->GetResult() == kThrownAway) {
    Player::GetInstance().soupRecipe_.RemoveElement(work.soup);
    // Otherwise GetCookedSoup would hand on a recipe that has been taken out of the book.
    work.soup = nullptr;
  }
  form.Pop();
}

void Step(SubForm& form, bool isFirst) {
  CookSoupWork& work = form.GetWork<CookSoupWork>();
  work.picture.Step(work.pot);
  work.values.Step(work.pot);
  if (form.processStep_ != kChoose) form.SetSoftLabel(SOFT_NONE, SOFT_NONE);
  switch (form.processStep_) {
    case kChoose:
      if (isFirst) Choose(form);
      return;
    case kBrew:
      // Asked before the pot moves, so one that has finished during kSink goes straight on.
      if (!work.pot.IsBusy()) return GoOn(form);
      return Brew(work);
    case kReveal: return Reveal(form);
    case kUnroll:
    case kPresent: return Present(form);
    case kResult:
      if (isFirst) ShowResult(form);
      return;
    default: return Drop(form);
  }
}

// The select key hurries it on.
bool IsShow(const SubForm& form) {
  return form.processStep_ != kChoose && form.processStep_ != kResult;
}

void ProCookSoup(SubForm& form) {
  CookSoupWork& work = form.GetWork<CookSoupWork>();
  // The flag is set before greeting, so it is tried only once. When Greet returns true, the steps
  // don't run in this call.
  if (!std::exchange(work.hasGreeted, true) && Greet(form, work.task.reason, kGreeting)) return;
  ShowPace::CheckKey();
  if (IsShow(form)) work.hurry.Listen();
  const auto step = [&form](bool isFirst) { Step(form, isFirst); };
  ShowPace::Run(form, step, work.hurry);
}

Ptr<int> GetField(SubForm& form, GameView::Value value) {
  CookSoupWork& work = form.GetWork<CookSoupWork>();
  const Ptr<int> field = work.panel.GetField(value);
  return field ? field : work.shop.GetField(value);
}

bool Touch(SubForm& form, const TouchEvent& event) {
  if (event.type == TouchEvent::TYPE_DOWN) form.GetWork<CookSoupWork>().hurry.Touch();
  return false;
}

const ScreenOps kCookSoup{.type = TYPE_COOK_SOUP,
                          .isStage = true,
                          .init = InitCookSoup,
                          .pro = ProCookSoup,
                          .draw = DrawCookSoup,
                          .getField = GetField,
                          .touch = Touch};

}  // namespace

CookSoupWork::CookSoupWork()
    : pot(Player::GetInstance().state_[STATE_SOUP_MATERIAL]), values(SoupValues::Layout::Plain) {}

Ref<SubForm> MakeCookSoup(const CookingTask& task) {
  Ref<SubForm> form = MakeRef<SubForm>(kCookSoup);
  // Has to be set before InitCookSoup runs, which goes by it for the layout and the target.
  form->GetWork<CookSoupWork>().task = task;
  return form;
}

bool HasNewSoupMaterials() {
  return std::ranges::any_of(ListMaterials(),
                             [](const auto& material) { return material->new_ == Lib::YES; });
}

// The form must be one from MakeCookSoup, as its work is read as CookSoupWork.
Ref<SoupRecipe> GetCookedSoup(SubForm& kitchen) { return kitchen.GetWork<CookSoupWork>().soup; }

}  // namespace brothwick
