/*
 * Plays a tasting in which guests try a ramen one after another, give a verdict and gain levels,
 * until the ramen's grade appears. InitParty works out the results once, and after that ProParty
 * only moves through them by way of the current guest, his phase and the frame in PartyWork. The
 * drawing code derives faces, poses, levels and plates from these three and changes nothing in
 * them. A push shortens the way to the next verdict but leaves the results as they are.
 */
#include "game/screens/ramen/TastingParty.h"

#include "framework/render/Graph.h"
#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "game/data/EventIds.h"
#include "game/drawing/LibDigits.h"
#include "game/drawing/LibGauges.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/LibWindows.h"
#include "game/drawing/ResourcePacks.h"
#include "game/drawing/SebIds.h"
#include "game/map/MapEffects.h"
#include "game/map/StoreInfo.h"
#include "game/player/Player.h"
#include "game/player/cooking/Tasting.h"
#include "game/screens/kitchen/ShowPace.h"
#include "game/screens/ramen/RamenBoxes.h"
#include "game/screens/story/EventDriver.h"
#include "game/sound/SoundRequests.h"
#include "runtime/math/Arithmetic.h"

namespace brothwick {
namespace {

// The order counts, since DrawParty compares steps with < to decide what is already on show.
enum Step : int { kGreet, kTaste, kGrade, kEnd };

// The order counts: StepTaste adds one to reach the next phase, and the drawing compares with <.
// PartyWork::phase does not stay at kDone, which GetPhase reports for guests who have had their
// turn.
enum Phase : int { kEat, kDrink, kRapture, kSpeak, kDone };  // of a guest
constexpr int kGrowSteps = 16;                               // in which he learns, while he speaks

int GetBody(Phase phase) {
  constexpr int kDown = 2;  // from the first of four directions
  switch (phase) {
    case kDrink: return RESBODY_SEB_SIT_SOUP_DRINK_UP + kDown;
    case kRapture: return RESBODY_SEB_SIT_UMASUGI_UP + kDown;
    // Also the pose of those who wait, speak or are done.
    default: return RESBODY_SEB_SIT_RAMEN_EAT_UP + kDown;
  }
}

// In steps of the show. He eats and drinks once.
int GetLength(Phase phase) {
  if (phase == kRapture) return 12;
  if (phase == kSpeak) return 24;
  // The length of the animation itself, so a change of the sprite changes the pace of the show.
  return ResourcePacks::GetInstance().resBody_->GetSeb(GetBody(phase)).GetMaxFrame();
}

struct PartyWork : ScreenWork {
  Ref<RamenRecipe> ramen;
  Vector<Taster> tasters;
  int current = 0;
  Phase phase = kEat;
  int frame = 0;  // of the phase

  bool IsOver() const { return current >= tasters.Size(); }
  // Guests before the current one are done, and those after him count as eating although they
  // still wait.
  Phase GetPhase(int taster) const {
    return taster < current ? kDone : taster > current ? kEat : phase;
  }
  // The old level holds until he speaks, then rises over the first 16 of the 24 steps of kSpeak.
  // The frame runs on past kGrowSteps while he is still speaking.
  int GetShownLevel(int taster) const {
    const Taster& guest = tasters[taster];
    const Phase now = GetPhase(taster);
    if (now == kDone) return guest.after;
    return now < kSpeak ? guest.before
                        : Graph::Easing(guest.before, guest.after, kGrowSteps, frame, 0);
  }
};

// Only a guest who is beside himself drinks the soup, too.
void StartPhase(PartyWork& work, Phase next) {
  // Leaving out kDrink leaves out kRapture as well, which is reached only from there.
  if (next == kDrink && !work.tasters[work.current].isDelighted) next = kSpeak;
  work.frame = 0;
  work.phase = next;
  if (next == kRapture) PlaySe(RESSND_SE_KIRAN);
  if (next == kSpeak) PlaySe(RESSND_SE_PARAM_UP);
  // Being done turns at once into the next guest's kEat at frame 0. After the last guest, current
  // equals the number of tasters, so IsOver has to be asked before tasters[current] is used.
  if (next != kDone) return;
  work.phase = kEat;
  work.current++;
}

// A push leads on to the next verdict.
void StepTaste(SubForm& form, bool isPushed) {
  PartyWork& work = form.GetWork<PartyWork>();
  // An empty list of tasters ends here too, and goes straight to the grade.
  if (work.IsOver()) return form.GoTo(kGrade);
  work.frame++;
  if (isPushed) {
    // While guest 0 speaks, a push finishes him and lets guest 1 speak at once, without eating.
    // While he still eats, it leads to his own verdict. IsOver is asked again because the first
    // call may have passed the last guest.
    if (work.phase == kSpeak) StartPhase(work, kDone);
    if (!work.IsOver()) StartPhase(work, kSpeak);
  } else if (work.frame >= GetLength(work.phase)) {
    StartPhase(work, static_cast<Phase>(work.phase + 1));
  }
}

void InitParty(SubForm& form) {
  PartyWork& work = form.GetWork<PartyWork>();
  // Verdicts and levels before and after are settled here, so skipping through the show cannot
  // change them.
  work.tasters = TasteRamen(*work.ramen);
  form.SetEvent(EVENT_TASTING);
  ShowPace::Start();
}

void ProParty(SubForm& form) {
  const bool isPushed = SubForm::IsConfirmed();
  switch (form.processStep_) {
    case kGreet:
      form.GoTo(kTaste);
      EventDriver::ExeTutorial(data::EV_START_TASTING);
      break;
    case kTaste:
      // The push counts only in the call marked as first, or one push could skip several verdicts
      // when the pace runs more than one step. The check of processStep_ stops further steps once
      // StepTaste has gone on to kGrade.
      ShowPace::Run(form, [&](bool isFirst) {
        if (form.processStep_ == kTaste) StepTaste(form, isFirst && isPushed);
      });
      break;
    case kGrade:
      if (form.stepFrame_ == 1) PlaySe(RESSND_SE_KIRAN);
      // Waits until the effect around the grade has been shown once. A push has no effect before
      // kEnd.
      if (form.stepFrame_ > Lib::GetSeb(RESEFFECT_SEB_GET_EFFECT).GetMaxFrame()) {
        form.GoTo(kEnd);
      }
      break;
    default:
      if (isPushed) form.Pop();
  }
}

constexpr Size kWindow{222, 186};
constexpr int kMiddle = kWindow.Width / 2, kCounter = 76;  // hides the guests below it
constexpr Rect kScene{20, 31, 180, kCounter - 31};

// Centres the row on kMiddle, which is 111: three guests sit at 89, 111 and 133. From seven on
// they move closer together.
int GetGuestX(int guest, int count) {
  const int pitch = count > 6 ? 20 : 22;
  return kMiddle + pitch * (2 * guest - count + 1) / 2;
}

// Whoever is tasting leans forward, and is twice as large as the others.
float GetGuestScale(const PartyWork& work, int guest) {
  constexpr int kLeaning = 4;
  if (guest != work.current) return 1;
  // He grows over the first four frames of eating, with 1.5 at frame 2, and stays at 2 through his
  // later phases. Once the party is over no index matches current, and all are small again.
  const int leant = work.phase == kEat ? std::min(work.frame, kLeaning) : kLeaning;
  return 1 + static_cast<float>(leant) / kLeaning;
}

// His bowl stands on the counter until he drinks from it.
void DrawGuest(Graphics& g, const PartyWork& work, int index) {
  constexpr int kFeet = 5;  // below the edge of the counter
  const Taster& taster = work.tasters[index];
  const Phase phase = work.GetPhase(index);
  const bool isEating = index == work.current && phase < kRapture;
  const int x = GetGuestX(index, work.tasters.Size());
  const float scale = GetGuestScale(work, index);
  const Graphics::SavedState state(g);
  // Set before the scaling, so that the edge of the counter cuts him at the same height whatever
  // his size. It is taken off before the bowl is drawn, which reaches below that edge.
  g.PushClipRect(kScene.X, kScene.Y, kScene.Width, kScene.Height);
  g.PushMatrix(Matrix::Scale(scale, scale));
  int edgeX = x, edgeY = kCounter;
  g.BeginLocalCoordination(edgeX, edgeY);
  taster.guest->Draw(g, edgeX, edgeY + kFeet,
                     {.seb = GetBody(phase),
                      .frame = isEating ? work.frame : 0,
                      .head = phase >= kSpeak     ? taster.face
                              : phase == kRapture ? data::Customer::HEAD_WOW
                                                  : data::Customer::HEAD_NORMAL});
  g.EndLocalCoordination();
  g.PopMatrix();
  g.PopClip();
  // While he drinks, the bowl is lifted to y 70 in front of him. Otherwise it stands at y 78, to
  // his left by 9 pixels, or 18 at double size.
  const Point foot =
      phase == kDrink ? Point{x, kCounter - 6} : Point{x - Truncate(9 * scale), kCounter + 2};
  DrawScaledRamen(g, foot, *work.ramen, Player::GetInstance().GetMainShopInfo().GetBowl(),
                  0.14f * scale);
}

// The one who is tasting sits before the others.
void DrawGuests(Graphics& g, const PartyWork& work) {
  for (int i = 0; i < work.tasters.Size(); i++) {
    if (i != work.current) DrawGuest(g, work, i);
  }
  // From here on tasters[current] is used, which does not exist after the last guest.
  if (work.IsOver()) return;
  DrawGuest(g, work, work.current);
  if (work.phase != kRapture) return;
  const int x = GetGuestX(work.current, work.tasters.Size()) + 24;
  Lib::DrawSeb(g, x, 56, RESCOM_SEB_RAPTURE, work.frame);
}

// His points rise beside him, and the plate below says what he thinks.
void DrawVerdict(Graphics& g, const PartyWork& work) {
  const Taster& taster = work.tasters[work.current];
  constexpr int kReach = 18;  // from his middle
  const int width = 8 * Lib::GetNumWidth(taster.score) + 14;
  const int guest = GetGuestX(work.current, work.tasters.Size());
  // The points go to his right unless they would reach the end of the scene at x 200; then they go
  // to his left.
  const bool hasRoom = guest + kReach + width < kScene.Right();
  const int x = hasRoom ? guest + kReach : guest - kReach - width;
  // Rises from y 46 to 41 during the first ten frames of speaking.
  const int y = 46 - Graph::Easing(0, 5, 10, work.frame, 100);
  Lib::DrawBox(g, {x, y - 2, width, 13}, std::array{0x6B271F, 0xFFFFFF});
  Lib::DrawNumImage(g, RESCOM_SEB_NUM_YELLOW_2, taster.score, x + width - 12, y,
                    {.anchor = Graphics::ANCHOR_RIGHT});
  Lib::DrawSeb(g, x + width - 11, y, RESCOM_SEB_TEN);
}

void DrawPlate(Graphics& g, StringView text) {
  const Rect plate{kMiddle - 82, 81, 165, 16};
  Lib::DrawBox(g, plate, std::array{0x6B271F, 0xFFF3D5});
  Lib::DrawFitting(g, text, kMiddle, plate.Y + 2, plate.Width - 6, Graphics::kTopCenter,
                   COLOR_FONT_BLACK);
}

// Levels are counted in hundredths: 234 is level 2 with 34 of 100 on the way to level 3, which
// fills 12 of the bar's 38 inner pixels.
void DrawLevel(SubForm& form, Graphics& g, Point corner, const Taster& taster, int level) {
  const int x = corner.X, y = corner.Y;
  Lib::DrawSeb(g, x, y + 5, RESWINDOW_SEB_LV2);
  Lib::DrawNumImage(g, RESCOM_SEB_NUM_YELLOW_2, level / 100, x + 30, y + 4,
                    {.anchor = Graphics::ANCHOR_RIGHT});
  // Once the rising level has passed a full hundred, the sign takes the place of the bar for 12
  // frames out of 24.
  if (level / 100 > taster.before / 100 && form.loopCounter_ / 12 % 2 == 0) {
    return Lib::DrawSeb(g, x + 54, y + 14, RESGAME_SEB_LVUP, 100);
  }
  const Rect bar{x + 34, y + 6, 40, 5};
  Lib::Fill(g, 0x202040, bar);
  Lib::Fill(g, 0x00E8BE,
            {bar.X + 1, bar.Y + 1, level % 100 * (bar.Width - 2) / 100, bar.Height - 2});
}

// How far each has come: his face, his level and the way to the next one. Few guests have room for
// their names.
void DrawTable(SubForm& form, Graphics& g) {
  constexpr Rect kTable{11, 102, 201, 74};
  constexpr int kRow = 18, kRows = 4, kLevel = 78;
  const PartyWork& work = form.GetWork<PartyWork>();
  // Beyond four guests there are two columns of 99 pixels, filled row by row: guest 5 sits in
  // column 1, row 2. The table has room for eight.
  const int columns = work.tasters.Size() > kRows ? 2 : 1, width = (kTable.Width - 3) / columns;
  Lib::DrawBox(g, kTable, std::array{0x295D9C, 0xFFFFFF});
  for (int i = 0; i < work.tasters.Size(); i++) {
    const Taster& taster = work.tasters[i];
    const Phase phase = work.GetPhase(i);
    const Rect cell{kTable.X + 2 + i % columns * width, kTable.Y + 2 + i / columns * kRow,
                    width - 1, kRow - 1};
    Lib::Fill(g, i == work.current ? 0xFFEFAF : 0xABEDFF, cell);
    g.PushClipRect(cell.X, cell.Y, 20, cell.Height);
    // The face changes only with the verdict, so it does not give the result away early.
    taster.guest->DrawHead(g, cell.X + 10, cell.Y + 12,
                           phase >= kSpeak ? taster.face : data::Customer::HEAD_NORMAL);
    g.PopClip();
    // One column leaves 90 pixels for the name; with two, the same sum would be -9.
    if (columns == 1) {
      Lib::DrawFitting(g, Lib::GetShortName(taster.guest->name_), cell.X + 24, cell.Y + 2,
                       width - kLevel - 30, Graphics::kTopLeft, COLOR_FONT_BLACK);
    }
    DrawLevel(form, g, {cell.Right() - kLevel, cell.Y}, taster, work.GetShownLevel(i));
  }
}

void DrawGrade(SubForm& form, Graphics& g) {
  const RamenRecipe& ramen = *form.GetWork<PartyWork>().ramen;
  constexpr Rect kBadge{kMiddle - 15, 29, 30, 22};
  Lib::DrawBox(g, kBadge, std::array{0x6B271F, 0xFFD54A, 0xFFFFFF});
  Lib::DrawCenterSeb(g, kBadge, RESCOM_SEB_GRADE, ramen.GetTotalParamRank());
  if (form.processStep_ != kGrade) return;
  MapEffects::DrawEffect(g, kMiddle, kBadge.Y + kBadge.Height / 2, RESEFFECT_SEB_GET_EFFECT,
                         form.stepFrame_);
}

void DrawParty(SubForm& form, Graphics& g) {
  const PartyWork& work = form.GetWork<PartyWork>();
  const Player& player = Player::GetInstance();
  GameView::AddTouch(GameView::ID_KEYCLICK);
  form.DrawWindow(g, kWindow, {}, Language::LT(u"<0>のお客さんと試食会", player.GetRegion().name_));
  Lib::DrawBox(g, {9, 25, 203, 155});
  form.GetEvent().DrawSeb(g, kScene.X, kScene.Y, RESEVENT_SEB_BACK, form.loopCounter_);
  DrawGuests(g, work);
  DrawTable(form, g);
  // The party can already be over while the step is still kTaste, as the change to kGrade comes
  // with the next call of StepTaste.
  if (form.processStep_ == kTaste && !work.IsOver() && work.phase == kSpeak) {
    DrawVerdict(g, work);
    DrawPlate(g, work.tasters[work.current].comment);
  }
  if (form.processStep_ < kGrade) return;
  DrawGrade(form, g);
  if (form.processStep_ != kEnd) return;
  DrawPlate(g, Language::LT(u"ごちそうさまでした"));
  Lib::DrawSeb(g, 204, 168, RESCOM_SEB_PUSH_BLINK, form.loopCounter_ / 8);
}

const ScreenOps kTastingParty{
    .type = TYPE_TASTING_PARTY, .init = InitParty, .pro = ProParty, .draw = DrawParty};

}  // namespace

Ref<SubForm> MakeTastingParty(const Ref<RamenRecipe>& ramen) {
  Ref<SubForm> form = MakeRef<SubForm>(kTastingParty);
  // InitParty dereferences the ramen, so it has to be set before the form is initialised.
  form->GetWork<PartyWork>().ramen = ramen;
  return form;
}

}  // namespace brothwick
