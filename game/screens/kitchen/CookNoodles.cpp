/*
 * Lets the player put noodles together from flour, brine and settings, then shows a machine making
 * them and the finished recipe. The menu walks through the choices; each opens a window that
 * slides in, and what is taken there goes into the dough before the next choice comes up. Start
 * makes the recipe at once, and the machine only plays what has already been decided. CookWork
 * carries all this between frames, and the quick shop or the target panel takes over input while
 * open. After the machine, the recipe's page decides whether the noodles are kept.
 */
#include "game/screens/kitchen/CookNoodles.h"

#include "framework/render/Graph.h"
#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/Popups.h"
#include "game/drawing/SebIds.h"
#include "game/forms/Boxes.h"
#include "game/player/Player.h"
#include "game/screens/kitchen/Greeting.h"
#include "game/screens/kitchen/NoodleMachine.h"
#include "game/screens/kitchen/NoodlesBoxes.h"
#include "game/screens/kitchen/NoodlesWindows.h"
#include "game/screens/kitchen/RecipeDetail.h"
#include "game/screens/kitchen/SceneChange.h"
#include "game/screens/kitchen/ShowPace.h"
#include "game/screens/kitchen/TargetPanel.h"
#include "game/screens/market/FoodShop.h"
#include "game/screens/market/QuickShop.h"
#include "game/screens/story/EventDriver.h"
#include "game/sound/SoundRequests.h"

namespace brothwick {
namespace {

using Material = data::NoodlesMaterial;

// The order counts: from kMachine on, ProCook clears a text once it has been read.
enum Step : int {
  kMenu,
  kWindow,   // of a choice
  kClosing,  // it slides out again
  kMachine,
  kDone,   // a word about them
  kResult  // kept or thrown away
};
constexpr int kSlideFrames = 4;

constexpr data::EventId kTalks[] = {data::EV_CREATE_NOODLES_2, data::EV_CREATE_NOODLES_3,
                                    data::EV_CREATE_NOODLES_4};
constexpr Greeting kGreeting{CookingStep::Noodles, data::EV_COOK_NOODLES_TUTORIAL,
                             COUNT_CREATE_NOODLE, kTalks};

struct CookWork : ScreenWork {
  CookingTask::Reason reason = CookingTask::Free;
  bool hasGreeted = false;
  int choice = CHOICE_WHEAT;                  // of NoodlesChoice
  bool isTaken = false;                       // and its window closes
  // Indexed by choice, so flour and brine have to be the first two choices. An entry may be null,
  // which stands for taking nothing.
  std::array<NoodlesMaterials, 2> materials;  // flour and brine that he can choose
  Dough dough;
  // If a range starts at 3, a setting of 5 is a slider of 2. OpenChoice subtracts the start and
  // GetShown adds it again.
  std::array<int, Dough::SETTING_END> sliders{};  // steps from the lowest one
  NoodleMachine machine;
  ShowPace::Hurry hurry;  // of the machine
  QuickShop shop;
  TargetPanel panel;
  Ref<NoodlesRecipe> cooked;
  Ref<SubForm> result;

  // While the choice is one of those two.
  const NoodlesMaterials& GetMaterials() const { return materials[choice]; }
  // Gives the slot itself and not its content, so callers can read it or write to it, in the real
  // dough as well as in a copy.
  Ptr<Material>& GetMaterial(Dough& of) const {
    return choice == CHOICE_WHEAT ? of.wheat_ : of.brine_;
  }
  void SkipIdleChoices();
};

// Choices that offer only one thing needn't be opened.
void CookWork::SkipIdleChoices() {
  // Missing flour is never idle, even when there is only one kind, since the later choices need
  // it. Settings are asked before GetMaterials is called, which only knows the first two choices.
  // The loop ends at CHOICE_START at the latest.
  const auto isIdle = [&] {
    if (choice == CHOICE_WHEAT && !dough.wheat_) return false;
    if (choice != CHOICE_SETTINGS) return GetMaterials().Size() < 2;
    return std::ranges::all_of(Dough::GetRanges(), &Dough::Range::IsLocked);
  };
  while (choice < CHOICE_START && isIdle()) choice++;
}

// What the player has chosen, and what he looks at in the open window.
Dough GetShown(SubForm& form) {
  CookWork& work = form.GetWork<CookWork>();
  // A copy, so that looking through the window changes nothing until Take stores it. While the
  // window closes, the stored dough is shown, which by then holds what was taken.
  Dough shown = work.dough;
  if (form.processStep_ != kWindow) return shown;
  if (work.choice == CHOICE_SETTINGS) {
    const auto ranges = Dough::GetRanges();
    for (int i = 0; i < Dough::SETTING_END; i++) {
      shown.settings_[i] = ranges[i].first + work.sliders[i];
    }
  } else if (work.GetMaterials().HasIndex(form.select_)) {
    work.GetMaterial(shown) = work.GetMaterials()[form.select_];
  }
  return shown;
}

void Explain(StringView text) {
  Popups& popups = Popups::GetInstance();
  const String translated = Language::LT(text);
  // The menu calls this on each frame; the comparison keeps the same text from being set again and
  // again.
  if (popups.GetExplainText() == translated) return;
  popups.SetExplainText(translated, Popups::Scroll::Continue);
}

void InitCook(SubForm& form) {
  CookWork& work = form.GetWork<CookWork>();
  work.materials = {Dough::FindMaterials(Material::TYPE_WHEAT),
                    Dough::FindMaterials(Material::TYPE_BRINE)};
  work.dough = Dough::Repeat();
  // Needs both the lists and the repeated dough: what was used last time decides whether flour
  // still has to be chosen.
  work.SkipIdleChoices();
  TargetPanel::Forget();
  PlayBgm(RESSND_BGM_MAKING_INTRO);
  Popups::GetInstance().ChangeExplainTextMode(Popups::Line::Open);
  ShowPace::Start();
}

// The noodles are in the book before the machine has begun to move.
void Start(SubForm& form) {
  CookWork& work = form.GetWork<CookWork>();
  // The same kneading goes into the recipe and into the machine, so what the machine shows fits
  // the noodles that come out.
  const Kneading kneading = work.dough.Knead();
  work.cooked = work.dough.Make(kneading);
  // Without a recipe the menu stays as it is, and neither the machine nor its sound starts.
  if (!work.cooked) return;
  work.machine.Start(kneading, work.dough);
  PlaySe(RESSND_SE_PARAM_UP);
  Explain(u"製麺を開始しました！おいしい麺ができるといいですね。");
  form.GoTo(kMachine);
}

void OpenChoice(SubForm& form) {
  CookWork& work = form.GetWork<CookWork>();
  // Settings and start both need flour. Flour and brine themselves can be opened without it, or
  // the player could never choose any.
  if (work.choice >= CHOICE_SETTINGS && !work.dough.wheat_) {
    return form.Push(u"小麦が設定されていません");
  }
  if (work.choice == CHOICE_START) return Start(form);
  PlaySe(RESSND_SE_PANEL_LOW);
  if (work.choice == CHOICE_SETTINGS) {
    form.select_ = Dough::SETTING_THICK;
    const auto ranges = Dough::GetRanges();
    for (int i = 0; i < Dough::SETTING_END; i++) {
      work.sliders[i] = work.dough.settings_[i] - ranges[i].first;
    }
  } else {
    OpenMaterialList(form, work.GetMaterials(),
                     work.GetMaterials().IndexOf(work.GetMaterial(work.dough)));
  }
  form.GoTo(kWindow);
}

void ProMenu(SubForm& form) {
  CookWork& work = form.GetWork<CookWork>();
  const bool isLesson = work.reason == CookingTask::Lesson;
  // A lesson has neither the food shop nor a way back, so the player can't leave it from the menu.
  form.SetSoftLabel(!isLesson && IsFoodShopOpen() ? SOFT_VORAZUR : SOFT_NONE,
                    isLesson ? SOFT_NONE : SOFT_MODORU);
  // The flag is set whether or not there is a greeting, so it's tried once for each visit. If
  // something was pushed, this pass ends and the keys wait.
  if (!std::exchange(work.hasGreeted, true) && Greet(form, work.reason, kGreeting)) return;
  ShowPace::CheckKey();
  work.dough.DropMissing();  // the food shop buys, too
  SubForm::MoveByKeys(work.choice, CHOICE_END, KEY_UP, KEY_DOWN);
  Explain(GetExplanation(static_cast<NoodlesChoice>(work.choice)));
  if (IsPushKey(KEY_3)) {
    work.panel.Open(TargetPanel::Noodles{work.dough.GetParams()});
  } else if (IsPushKey(KEY_SELECT)) {
    OpenChoice(form);
  } else if (IsPushSoftLabel(SOFT_MODORU)) {
    form.Pop();
  } else if (IsPushSoftLabel(SOFT_VORAZUR)) {
    form.Push(MakeFoodShop(FoodTab::Noodles));
  }
}

void Take(SubForm& form) {
  // Has to run before GoTo, because GetShown looks at the window's cursor and sliders only during
  // kWindow.
  form.GetWork<CookWork>().dough = GetShown(form);
  form.GetWork<CookWork>().isTaken = true;
  PlaySe(RESSND_SE_PANEL_HIGH);
  form.GoTo(kClosing);
}

// From what has been taken to what is chosen next.
void LookOn(SubForm& form) {
  CookWork& work = form.GetWork<CookWork>();
  // Reading the flag also clears it. A window closed with the back key never set it, and so the
  // menu stays at the same choice.
  if (std::exchange(work.isTaken, false)) {
    work.choice++;
    work.SkipIdleChoices();
  }
  form.GoTo(kMenu);
}

void ProSettings(SubForm& form) {
  form.SetSoftLabel(SOFT_NONE, SOFT_KETTEI);
  SubForm::MoveByKeys(form.select_, Dough::SETTING_END, KEY_UP, KEY_DOWN);
  const auto [first, last] = Dough::GetRanges()[form.select_];
  // Counts both ends: a range from 3 to 7 gives five positions, 0 to 4. At either end the slider
  // stops and doesn't wrap around.
  SubForm::MoveByKeys(form.GetWork<CookWork>().sliders[form.select_], last - first + 1, KEY_LEFT,
                      KEY_RIGHT, SubForm::Ends::Stop);
  if (IsPushKey(KEY_SELECT) || IsPushSoftLabel(SOFT_KETTEI)) Take(form);
}

void ProMaterials(SubForm& form) {
  CookWork& work = form.GetWork<CookWork>();
  const NoodlesMaterials& materials = work.GetMaterials();
  form.SetSoftLabel(SOFT_NONE, SOFT_MODORU);
  form.list_.MoveByKeys(form.select_, materials.Size());
  if (IsPushKey(KEY_SELECT) && materials.HasIndex(form.select_)) {
    const Ptr<Material> material = materials[form.select_];
    // Taking nothing costs nothing, so a null entry needs no stock. A material that has run out
    // opens the quick shop if it's on sale; otherwise the key does nothing.
    if (!material || material->GetNum() > 0) return Take(form);
    if (material->IsOnSale()) work.shop.Open(form, *material);
  } else if (IsPushSoftLabel(SOFT_MODORU)) {
    form.GoTo(kClosing);
  }
}

// What has been bought is chosen.
void ProShop(SubForm& form) {
  CookWork& work = form.GetWork<CookWork>();
  work.shop.Step(form);
  const Ptr<Material> material = work.GetMaterials()[form.select_];
  // Runs in the very pass in which the shop closes. The window stays open, so the player still has
  // to take the material to move on; going back keeps it in the dough all the same.
  if (!work.shop.IsOpen() && material->GetNum() > 0) work.GetMaterial(work.dough) = material;
}

void ProMachine(SubForm& form) {
  CookWork& work = form.GetWork<CookWork>();
  form.SetSoftLabel(SOFT_NONE, SOFT_NONE);
  ShowPace::CheckKey();
  work.hurry.Listen();
  ShowPace::Run(
      form, [&](bool) { work.machine.Step(); }, work.hurry);
  if (work.machine.IsRunning()) return;
  // Set before the talk begins, so that the recipe's page follows it and the machine isn't asked
  // again.
  form.GoTo(kDone);
  EventDriver::ExeTutorial(data::EV_NOODLE_COMP, {.text = work.cooked->GetName()});
}

void ProResult(SubForm& form) {
  CookWork& work = form.GetWork<CookWork>();
  // Reached once the recipe's page has closed. Noodles thrown away have to leave the player's
  // book, where they have been since Start, and clearing cooked makes GetCookedNoodles report
  // none.
  if (work.result->GetResult() == kThrownAway) {
    Player::GetInstance().noodlesRecipes_.RemoveElement(work.cooked);
    work.cooked = nullptr;
  }
  form.Pop();
}

void ProCook(SubForm& form) {
  CookWork& work = form.GetWork<CookWork>();
  const bool isRead = Popups::GetInstance().ProExplainText();
  if (isRead && form.processStep_ >= kMachine) Explain(u"");
  // An open shop or panel gets the whole pass, or the same key would also act on the menu or
  // window behind it.
  if (work.shop.IsOpen()) return ProShop(form);
  if (work.panel.IsOpen()) return work.panel.Step(form);
  switch (form.processStep_) {
    case kMenu: return ProMenu(form);
    case kWindow:
      // Keys are ignored until the window has slid in, which takes frames 0 to 4.
      if (form.stepFrame_ <= kSlideFrames) return;
      return work.choice == CHOICE_SETTINGS ? ProSettings(form) : ProMaterials(form);
    case kClosing:
      if (form.stepFrame_ >= kSlideFrames) LookOn(form);
      return;
    case kMachine: return ProMachine(form);
    case kDone:
      // Kept in the work as well as pushed, because ProResult still has to read its result after
      // it has closed.
      work.result = MakeNoodlesDetail({work.cooked}, 0, RecipeUse::Result);
      form.Push(work.result);
      return form.GoTo(kResult);
    default: return ProResult(form);
  }
}

void DrawWindow(SubForm& form, Graphics& g) {
  constexpr int kAway = 240;
  const CookWork& work = form.GetWork<CookWork>();
  const bool isOpening = form.processStep_ == kWindow;
  // Opening runs from 240 to 0 and closing from 0 to 240, so the window comes from the right edge
  // and leaves by it. The clip is set before the origin moves and therefore stays on the screen.
  const int x = Graph::Easing(isOpening ? kAway : 0, isOpening ? 0 : kAway, kSlideFrames,
                              form.stepFrame_, 80);
  const Graphics::SavedState state(g);
  g.PushClipRect(0, 0, 240, 240);
  if (work.choice == CHOICE_SETTINGS) {
    g.PushOriginBy(x + 2, 2);
    DrawSettingsWindow(form, g, GetShown(form));
  } else {
    g.PushOriginBy(x + 2, 30);
    DrawMaterialWindow(form, g, static_cast<Material::Type>(work.choice), work.GetMaterials());
  }
}

void DrawCook(SubForm& form, Graphics& g) {
  CookWork& work = form.GetWork<CookWork>();
  const bool isMenu = form.processStep_ == kMenu && !work.panel.IsOpen();
  // Stays empty outside the menu, so neither the machine nor the menu marks a choice while
  // something else has the player's attention.
  std::optional<NoodlesChoice> focus;
  if (isMenu) focus = static_cast<NoodlesChoice>(work.choice);
  // Differs from the stored dough only while a window is open. DrawDoughValues gets both, which
  // lets it set what the player looks at against what he has.
  const Dough shown = GetShown(form);
  if (form.processStep_ == kMachine) GameView::AddTouch(GameView::ID_KEYCLICK);
  DrawStage(g);
  Lib::DrawSeb(g, 0, 0, RESWINDOW_SEB_WOOD_BACK);  // until the ticker lies there
  work.machine.DrawResting(g, work.dough, focus);
  DrawNoodlesMenu(form, g, work.dough, focus);
  DrawDoughValues(g, shown, work.dough, work.machine.GetShownChange());
  Popups::GetInstance().DrawExplainText(g, 0, 0);
  if (form.processStep_ == kWindow || form.processStep_ == kClosing) DrawWindow(form, g);
  work.machine.Draw(g, form.loopCounter_);
  if (isMenu || form.processStep_ == kMachine) ShowPace::DrawButton(form, g, 209, -1);
  if (isMenu) form.AddTouchShortcut(g, Lib::SHORTCUT_INFO, 1, 29, KEYID_3);
  // Panel and shop come after the rest of the screen because they lie on top of it.
  if (work.panel.IsOpen()) work.panel.Draw(form, g);
  if (work.shop.IsOpen()) work.shop.Draw(form, g);
  DarkenStage(form, g);
}

// All that there was to see has been seen.
void FinishCook(SubForm& form) {
  Popups::GetInstance().ChangeExplainTextMode(Popups::Line::Closed);
  // The marks go when the screen is left and not while the player browses, so they can be seen
  // during the whole visit. Null entries have no mark and are skipped.
  for (const NoodlesMaterials& materials : form.GetWork<CookWork>().materials) {
    for (const Ptr<Material> material : materials) {
      if (material) material->new_ = Lib::NO;
    }
  }
}

// Follows the same order as ProCook: an open shop or panel answers first, so no slider behind it
// can be changed. The pointers lead into the form's work and are valid no longer than that. A
// value unknown here gives null.
Ptr<int> GetField(SubForm& form, GameView::Value value) {
  CookWork& work = form.GetWork<CookWork>();
  if (work.shop.IsOpen()) return work.shop.GetField(value);
  if (work.panel.IsOpen()) return work.panel.GetField(value);
  if (value == kNoodlesChoice) return &work.choice;
  for (int i = 0; i < Dough::SETTING_END; i++) {
    if (value == kSettingValues[i]) return &work.sliders[i];
  }
  return nullptr;
}

const ScreenOps kCookNoodles{.type = TYPE_COOK_NOODLES,
                             .isStage = true,
                             .init = InitCook,
                             .pro = ProCook,
                             .draw = DrawCook,
                             .finish = FinishCook,
                             .getField = GetField};

}  // namespace

Ref<SubForm> MakeCookNoodles(const CookingTask& task) {
  Ref<SubForm> form = MakeRef<SubForm>(kCookNoodles);
  // InitCook doesn't look at the reason; the menu is the first to use it.
  form->GetWork<CookWork>().reason = task.reason;
  return form;
}

bool HasNewNoodlesMaterials() {
  return HasNewMaterials(Material::TYPE_WHEAT) || HasNewMaterials(Material::TYPE_BRINE);
}

// Null until Start has made the noodles, and again after they were thrown away. The form has to
// come from MakeCookNoodles, since its work is taken to be a CookWork.
Ref<NoodlesRecipe> GetCookedNoodles(SubForm& kitchen) { return kitchen.GetWork<CookWork>().cooked; }

}  // namespace brothwick
