/*
 * Runs the kitchen from the choice of noodles and soup to the finished ramen. ProChoose gathers
 * the choice, and Cook then makes the ramen in one go. What follows mostly tells of it: StepShow
 * walks through strikes, bonus and clerk, and TouchRamen adds the last change to the ramen.
 * Assembly, strikes, gains and clerk lie in CookWork, where the drawing reads them. Leave queues
 * the windows that come after and gives up this one.
 */
#include "game/screens/ramen/CookRamen.h"

#include "framework/render/Graph.h"
#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "game/data/Bowl.h"
#include "game/data/ClerkModel.h"
#include "game/data/EventIds.h"
#include "game/drawing/LibMath.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/SebIds.h"
#include "game/forms/Boxes.h"
#include "game/forms/MessageBox.h"
#include "game/map/MapEffects.h"
#include "game/map/StoreInfo.h"
#include "game/map/people/HumanClerk.h"
#include "game/player/Player.h"
#include "game/screens/kitchen/SceneChange.h"
#include "game/screens/kitchen/ShowPace.h"
#include "game/screens/ramen/GainShow.h"
#include "game/screens/ramen/IngredientChoice.h"
#include "game/screens/ramen/MaterialExp.h"
#include "game/screens/ramen/RamenDetail.h"
#include "game/screens/ramen/StrikeShow.h"
#include "game/screens/ramen/TastingParty.h"
#include "game/screens/staff/FinishClerk.h"
#include "game/screens/story/EventDriver.h"
#include "game/sound/SoundRequests.h"

namespace brothwick {
namespace {

using data::FinishSkill;

// From kStrikes on the ramen is there, and a show tells how it came about.
enum Step : int { kChoose, kReveal, kStrikes, kBonus, kClerkComes, kLastTouch, kResult, kWait };
constexpr int kBannerSteps = 10;  // until a banner can be read

struct CookWork : ScreenWork {
  CookingTask::Reason reason = CookingTask::Free;
  int greetings = 0;  // of the lesson, that are over
  IngredientChoice choice;
  // Serves the lists of ingredients while choosing and the list of clerks during the show. The
  // step tells which it is.
  Ref<SubForm> opened;  // a list to choose from

  // Empty until Cook fills it, as are strikes and gains, so GetRamen must not be called while
  // choosing.
  std::optional<RamenAssembly> assembly;
  RamenAssembly::Mixture mixture;
  std::optional<StrikeShow> strikes;
  std::optional<GainShow> gains;
  Vector<Ptr<HumanClerk>> clerks;
  Ptr<const Clerk> clerk;  // who gives the last touch
  Vector<MaterialGrowth> growths;
  // Counts the runs of StepShow and not the frames, so the times of the show follow the pace that
  // the player sets.
  int steps = 0;          // of the show, since this part began
  ShowPace::Hurry hurry;  // until the player is asked something

  const RamenRecipe& GetRamen() const { return *assembly->GetRamen(); }
};

void GoOn(SubForm& form, Step step) {
  // The count starts anew with the part, because the limits in StepShow are meant from its
  // beginning.
  form.GetWork<CookWork>().steps = 0;
  form.GoTo(step);
}

// The curtain that has fallen over the kitchen before leaves, and somebody explains.
bool Greet(SubForm& form) {
  CookWork& work = form.GetWork<CookWork>();
  if (work.reason != CookingTask::Lesson || work.greetings == 2) return false;
  // Each greeting ends the step by returning true, so the curtain and the talk come in two
  // separate steps. With the count at 2 the choice begins.
  if (work.greetings++ == 0) {
    form.Push(MakeSceneChange(CookingStep::Ramen, Curtain::Leaves));
  } else {
    EventDriver::ExeTutorial(data::EV_COOK_RAMEN_TUTORIAL);
  }
  return true;
}

// A lesson has no way back, so it goes on with debts.
bool IsTooDear(const CookWork& work) {
  return work.reason != CookingTask::Lesson &&
         work.choice.GetCost() > Player::GetInstance().GetMoney();
}

// Everything but the last touch is decided now, and nothing can be lost any more.
void Cook(SubForm& form) {
  CookWork& work = form.GetWork<CookWork>();
  if (IsTooDear(work)) return form.Push(u"お金がたりません");
  // Asked before the ramen is made, since cooking is what makes the match known. One that was
  // known already skips the reveal.
  const bool isNewMatch = !work.choice.GetMatch();
  RamenAssembly& assembly = work.assembly.emplace(work.choice.GetNoodles(), work.choice.GetSoup());
  // gains is set up before the mixing and strikes after it, for strikes needs the mixture.
  work.gains.emplace(assembly);
  work.mixture = assembly.Mix();
  work.strikes.emplace(work.GetRamen(), work.mixture);
  // From here on there is no way back, so both labels go.
  form.SetSoftLabel(SOFT_NONE, SOFT_NONE);
  GoOn(form, isNewMatch ? kReveal : kStrikes);
  PlaySe(isNewMatch ? RESSND_SE_KIRAN : RESSND_SE_RAMEN);
}

// Only a price is worth a question.
void Ask(SubForm& form) {
  const CookWork& work = form.GetWork<CookWork>();
  if (!work.choice.IsReady()) return;
  const int64_t cost = work.choice.GetCost();
  if (cost == 0) return Cook(form);
  if (IsTooDear(work)) return form.Push(u"お金がたりません");
  // Nothing is cooked yet. The answer arrives in a later step, where ProChoose takes it.
  form.Push(Language::LT(u"<0>Ｇ支払い<br>作成を開始します", Lib::Comma(cost)), BUTTONSTR_HAI_IIE);
}

void ProChoose(SubForm& form) {
  CookWork& work = form.GetWork<CookWork>();
  if (form.TakeAnswer() == kYes) return Cook(form);
  // A result below 0 means that nothing was chosen, and then choice and focus stay as they are.
  if (const Ref<SubForm> list = std::exchange(work.opened, nullptr);
      list && list->GetResult() >= 0) {
    // Take still gets the row the list was opened for. The focus moves on afterwards, from one
    // ingredient to the next or to the start.
    work.choice.Take(form.select_++, list->GetResult());  // and on to what comes next
  }
  form.SetSoftLabel(SOFT_SYOUSAI, work.reason == CookingTask::Lesson ? SOFT_NONE : SOFT_MODORU);
  SubForm::MoveByKeys(form.select_, IngredientChoice::kFocusEnd, KEY_UP, KEY_DOWN);
  // Comes after the move, so it gets the row that has the focus now.
  work.choice.Turn(form.select_);
  if (IsPushKey(KEY_SELECT)) {
    // On the start row select begins the cooking. On the others it opens a list, if there is one.
    if (form.select_ == IngredientChoice::kStart) return Ask(form);
    work.opened = work.choice.OpenList(form.select_);
    if (work.opened) form.Push(work.opened);
  } else if (IsPushKey(KEY_3) && work.choice.IsMatchUnknown()) {
    form.Push(u"スープと麺の相性は<br>作るとわかります");
  } else if (IsPushSoftLabel(SOFT_SYOUSAI)) {
    IngredientChoice::ToggleDetails();
  } else if (IsPushSoftLabel(SOFT_MODORU)) {
    form.Pop();
  }
}

void ProReveal(SubForm& form) {
  ShowPace::Hurry& hurry = form.GetWork<CookWork>().hurry;
  hurry.Listen();
  if (!hurry.IsHurried() && form.stepFrame_ <= IngredientChoice::GetRevealFrames()) return;
  // Hurrying ends the reveal early but is forgotten here, or the strikes would rush past as well.
  hurry = {};
  PlaySe(RESSND_SE_RAMEN);
  GoOn(form, kStrikes);
}

// Not before the last touch, which goes by what the materials sell for now.
void Learn(CookWork& work) {
  work.growths = TeachMaterials(work.GetRamen(), work.assembly->GetExp());
}

// One clerk needs no choice, and without any the ramen stays as it is.
void FindClerk(SubForm& form) {
  CookWork& work = form.GetWork<CookWork>();
  // Part of the show is over and a question may follow, so earlier hurrying no longer counts.
  work.hurry = {};
  work.clerks = ListFinishClerks();
  if (work.clerks.IsEmpty()) {
    // Without a clerk TouchRamen is not reached, so the materials learn here.
    Learn(work);
    return GoOn(form, kWait);
  }
  if (work.clerks.Size() == 1) {
    work.clerk = work.clerks[0]->clerk_;
    return GoOn(form, kClerkComes);
  }
  EventDriver::ExeTutorial(data::EV_FINISH_SKILL_TALK);
  work.opened = MakeFinishClerk(work.clerks, work.assembly->GetRamen());
  form.Push(work.opened);
}

void TouchRamen(SubForm& form) {
  CookWork& work = form.GetWork<CookWork>();
  const FinishSkill& skill = work.clerk->GetModel().GetFinishSkill();
  const Vector<RamenAssembly::Gain> gains = work.assembly->Finish(*work.clerk);
  work.gains->Launch(gains);
  // A touch that raises no value would pass unseen, so the skill and its effect are shown instead.
  if (gains.IsEmpty()) work.gains->ShowTouch(skill, work.GetRamen().finishEffect_[skill.type_]);
  // After Finish, because the last touch is reckoned with what the materials are worth before they
  // learn.
  Learn(work);
  PlaySe(RESSND_SE_DENKYU);
  GoOn(form, kResult);
}

void StepShow(SubForm& form) {
  constexpr int kBonusSteps = 60, kWalkSteps = 40, kTouchSteps = 20, kResultSteps = 10;
  CookWork& work = form.GetWork<CookWork>();
  work.steps++;
  work.gains->Step();
  switch (form.processStep_) {
    case kStrikes:
      work.strikes->Step(*work.gains);
      if (!work.strikes->IsOver()) return;
      PlaySe(RESSND_SE_KIRAN);
      return GoOn(form, kBonus);
    case kBonus:
      // An exact match, so the bonus flies off once, as soon as the banner can be read.
      if (work.steps == kBannerSteps) work.gains->Launch(work.mixture.bonus);
      // Waits for both, the time and the last flight. A long row of gains is not cut off, and a
      // short one does not hurry the banner away.
      if (work.steps > kBonusSteps && work.gains->IsOver()) FindClerk(form);
      return;
    case kClerkComes:
      if (work.steps <= kWalkSteps) return;
      GoOn(form, kLastTouch);
      // A negative number means that this clerk has nothing to say.
      if (const int talk = work.clerk->GetModel().finishTalk_; talk >= 0) {
        EventDriver::ExeTutorial(talk, {data::Talk::TYPE_CLERK, work.clerk->modelID_});
      }
      return;
    case kLastTouch:
      if (work.steps > kTouchSteps) TouchRamen(form);
      return;
    case kResult:
      if (work.steps > kResultSteps && work.gains->IsOver()) GoOn(form, kWait);
      return;
    default: return;
  }
}

// What comes next opens in this order.
void Leave(SubForm& form) {
  const CookWork& work = form.GetWork<CookWork>();
  const Ref<RamenRecipe>& ramen = work.assembly->GetRamen();
  // Without experience there is nothing to show, and the window is left out.
  if (const int exp = work.assembly->GetExp(); exp > 0) {
    form.Push(MakeMaterialExp(exp, work.growths));
  }
  if (work.reason == CookingTask::Lesson) {
    // In a lesson the curtain falls and rises again on the next part of the kitchen, between the
    // experience and the finished ramen.
    form.Push(MakeSceneChange(CookingStep::Topping, Curtain::Falls));
    form.Push(MakeSceneChange(CookingStep::Topping, Curtain::Leaves));
  }
  form.Push(MakeRamenDetail({{ramen, nullptr}}, 0,
                            Player::GetInstance().GetMainShopInfo().GetBowl(), RamenUse::Complete));
  form.Push(MakeTastingParty(ramen));
  // Last, since the ramen and its growths are read from the work of this form.
  form.Pop();
}

// The select key hurries the show on, and leaves it at its end.
void ProShow(SubForm& form) {
  CookWork& work = form.GetWork<CookWork>();
  if (const Ref<SubForm> list = std::exchange(work.opened, nullptr)) {
    work.clerk = work.clerks[list->GetResult()]->clerk_;
    GoOn(form, kClerkComes);
  }
  // Noted before the show runs on, so a key press that brings the show to its end does not leave
  // it in the same step.
  const bool isOver = form.processStep_ == kWait;
  if (isOver && SubForm::IsConfirmed()) return Leave(form);
  work.hurry.Listen();
  // A lesson keeps its pace, and DrawShow offers no button for it there.
  if (work.reason != CookingTask::Lesson) ShowPace::CheckKey();
  ShowPace::Run(
      form, [&](bool) { StepShow(form); }, work.hurry);
}

void ProCook(SubForm& form) {
  if (Greet(form)) return;
  switch (form.processStep_) {
    case kChoose: return ProChoose(form);
    case kReveal: return ProReveal(form);
    default: return ProShow(form);
  }
}

// Hops in over the bowl, and opens for its text.
void DrawBanner(Graphics& g, StringView text, int steps, std::optional<int> match = {}) {
  constexpr int kOpenSteps = 2, kTextStep = 6, kIcon = 18;
  // Puts the font back on every way out, also on the early return before the text appears.
  const Graphics::SavedState state(g);
  g.PushFont(g.GetFont().ForLabel());
  // 12 on either side of the text, and room for the icon if there is one.
  const int full = g.StringWidth(text) + 24 + (match ? kIcon : 0);
  const int width = Graph::Easing(0, full, kOpenSteps, steps, 10);
  const int y = 17 - Lib::Easing2(0, 5, kBannerSteps, steps, 100);
  // Placed by half its present width, so it opens to both sides from 120.
  Lib::DrawWide(g, 120 - width / 2, y, RESGAME_SEB_VALUE_BANNER, width);
  if (steps < kTextStep) return;
  int x = 120 - full / 2 + 12;
  if (match) {
    Lib::DrawSeb(g, x, y + 4, RESWINDOW_SEB_COMPATI_ICON, *match);
    x += kIcon;
  }
  Lib::DrawStringBold(g, text, static_cast<float>(x), static_cast<float>(y + 5), Graphics::kTopLeft,
                      std::array{0xFFFFFF, 0x1919FF});
}

// Walks in from the right, and performs.
void DrawClerk(SubForm& form, Graphics& g, const CookWork& work) {
  constexpr int kFrom = 250, kTo = 205, kWalk = 30, kFoot = 110, kLeftwards = 2;
  const data::ClerkModel& clerk = work.clerk->GetModel();
  if (form.processStep_ == kClerkComes) {
    // The walk takes 30 steps and this part a little over 40, so the clerk stands still for a
    // moment before performing. On arrival the frame is held at 0.
    const int x = Graph::Easing(kFrom, kTo, kWalk, work.steps, 0);
    clerk.Draw(g, x, kFoot, RESCLERK_SEB_WALK + kLeftwards, x == kTo ? 0 : work.steps);
  } else {
    clerk.Draw(g, kTo, kFoot,
               form.processStep_ == kLastTouch ? RESCLERK_SEB_TALK : RESCLERK_SEB_PROUD,
               work.steps);
  }
}

// Out of the middle of the bowl and from both sides, each in its own time.
void DrawSteam(Graphics& g, int frame) {
  constexpr Point kWisps[] = {{98, 58}, {121, 53}, {143, 59}};
  const int frames = Lib::GetSeb(RESEFFECT_SEB_STEAM).GetMaxFrame();
  for (int i = 0; i < 3; i++) {
    // Shifts each wisp by a third of the cycle: with 30 frames they are at 0, 10 and 20, so they
    // do not rise together.
    MapEffects::DrawEffect(g, kWisps[i].X, kWisps[i].Y, RESEFFECT_SEB_STEAM,
                           (frame + i * frames / 3) % frames);
  }
}

void DrawBowl(SubForm& form, Graphics& g, const CookWork& work) {
  constexpr Point kFoot{120, 112};
  constexpr Rect kTable{0, 0, 240, 118};
  const data::Bowl& bowl = Player::GetInstance().GetMainShopInfo().GetBowl();
  const int step = form.processStep_;
  Lib::DrawSeb(g, 0, 0, RESWINDOW_SEB_TABLE_TOP);
  // Until a clerk comes, soup and noodles are drawn apart so that the noodles can be struck. After
  // that the finished ramen takes their place.
  if (step < kClerkComes) {
    if (work.strikes->IsStriking()) {
      Lib::FillGradationRectV(g, {0, 0, 240, 71}, 0xFFF58F, 0xFFFAD7, 1);
    }
    bowl.Draw(g, kFoot.X, kFoot.Y, work.GetRamen().soup_.GetLayers().Span());
    work.strikes->DrawNoodles(g, kFoot);
    return;
  }
  constexpr int kDark = 128, kDusk = 40, kFlash = 10;
  // It gets dark while the clerk walks in. When nobody comes, the show goes straight to kWait and
  // the table is dark at once.
  const int dark = step == kClerkComes ? Graph::Easing(0, kDark, kDusk, work.steps, 0) : kDark;
  Lib::FillAlpha(g, 0x000000, kTable, dark, Lib::Veil::Needed);
  // Drawn after the veil, so the ramen stays bright on the darkened table.
  work.GetRamen().DrawPlane(g, kFoot.X, kFoot.Y, &bowl);
  DrawSteam(g, form.loopCounter_);
  if (step == kResult && work.steps < kFlash) {
    Lib::FillAlpha(g, 0xFFFFC4, kTable, Graph::Easing(255, 0, kFlash, work.steps, 0));
  }
}

void DrawShow(SubForm& form, Graphics& g) {
  const CookWork& work = form.GetWork<CookWork>();
  const int step = form.processStep_;
  DrawStage(g);
  // Cuts off what lies outside the stage, such as the clerk, who starts at 250.
  g.PushClipRect(0, 0, 240, 240);
  DrawBowl(form, g, work);
  Lib::Fill(g, 0x61371B, {0, 118, 240, 1});
  Lib::Fill(g, 0xFDF7B8, {0, 119, 240, 1});
  Lib::DrawMoveBack(g, {0, 120, 240, 120}, RESWINDOW_SEB_WNDBACK, 0);
  work.gains->DrawValues(g);
  if (step == kStrikes) work.strikes->DrawBoxes(g);
  if (work.clerk) DrawClerk(form, g, work);
  work.gains->DrawFlights(g);  // they pass behind the banner
  // Hidden while another window is in front, for the list of clerks opens during this part.
  if (step == kBonus && form.Active()) {
    DrawBanner(g, Language::LT(u"相性ボーナス!!"), work.steps, work.choice.GetMatch());
  } else if (work.clerk && step >= kResult) {
    DrawBanner(g, work.clerk->GetModel().GetFinishSkill().name_,
               step == kResult ? work.steps : kBannerSteps);
  }
  g.PopClip();
  GameView::AddTouch(GameView::ID_KEYCLICK);
  // Offered during the strikes, and not in a lesson, where ProShow does not ask for its key
  // either.
  if (step == kStrikes && work.reason != CookingTask::Lesson) {
    ShowPace::DrawButton(form, g, 156, 88);
  } else if (step == kWait) {
    Lib::DrawSeb(g, 226, 106, RESCOM_SEB_PUSH_BLINK, form.loopCounter_ / 8);
  }
}

void DrawCook(SubForm& form, Graphics& g) {
  const CookWork& work = form.GetWork<CookWork>();
  if (form.processStep_ == kChoose) {
    work.choice.Draw(form, g);
  } else if (form.processStep_ == kReveal) {
    work.choice.Draw(form, g, form.stepFrame_);
  } else {
    DrawShow(form, g);
  }
  // Comes last, so that it lies over whatever part was drawn.
  DarkenStage(form, g);
}

void InitCook(SubForm&) {
  ShowPace::Start();
  PlayBgm(RESSND_BGM_MAKING_INTRO);
}

const ScreenOps kCookRamen{
    .type = TYPE_COOK_RAMEN_2, .isStage = true, .init = InitCook, .pro = ProCook, .draw = DrawCook};

}  // namespace

Ref<SubForm> MakeCookRamen(const CookingTask& task) {
  Ref<SubForm> form = MakeRef<SubForm>(kCookRamen);
  CookWork& work = form->GetWork<CookWork>();
  work.reason = task.reason;
  work.choice.Choose(task.noodles, task.soup);
  form->select_ = IngredientChoice::kStart;  // both are chosen already
  return form;
}

// Makes a choice just to ask it, so it needs no open kitchen.
bool HasNewIngredients() {
  const IngredientChoice all;
  return all.HasNew(IngredientChoice::kNoodles) || all.HasNew(IngredientChoice::kSoup);
}

// Null until Cook has run. From then on there is a ramen, though its last touch may still be to
// come. The form must be one from MakeCookRamen, as its work is read as CookWork.
Ref<RamenRecipe> GetCookedRamen(SubForm& kitchen) {
  const CookWork& work = kitchen.GetWork<CookWork>();
  return work.assembly ? work.assembly->GetRamen() : nullptr;
}

}  // namespace brothwick
