/*
 * Tells what a placed topping brings: first its values roll up and new skills fly in, then the
 * combos are announced one by one. Start sets the gains and the news, Step moves the time on, and
 * GoOn leads to the next part or the end. Nearly everything on show is worked out from part_ and
 * time_, so the getters can be asked in any order between steps. The amounts in flight are the
 * exception, as they keep their own state and must be stepped along.
 */
#include "game/screens/ramen/ToppingShow.h"

#include "framework/render/Graph.h"
#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/SebIds.h"
#include "game/screens/ramen/ToppingValueBoxes.h"
#include "game/sound/SoundRequests.h"

namespace brothwick {
namespace {

constexpr int kBannerHop = 10;  // frames

// A band hops up and opens, and then says something.
void DrawBanner(Graphics& g, int y, int frame, StringView text,
                const std::function<void(int x, int y)>& drawIcon) {
  const String line(text);
  constexpr int kIcon = 25, kOpening = 2;
  const Graphics::SavedState state(g);
  g.PushFont(g.GetFont().ForLabel());
  const int width = g.StringWidth(line) + kIcon + 12;
  // The band opens from the middle within two frames; icon and text wait for that, or they would
  // stand outside it.
  const int open = Graph::Easing(0, width, kOpening, std::min(frame, kOpening), 100);
  const int hopped = std::min(frame, kBannerHop);
  // An arc that is 0 at frames 0 and 10 and 5 pixels high at frame 5. Capping the frame keeps the
  // band at rest afterwards.
  y -= hopped * (kBannerHop - hopped) / 5;
  Lib::DrawWide(g, 120 - open / 2, y - 5, RESGAME_SEB_VALUE_BANNER, open);
  if (frame < kOpening) return;
  const int x = 120 - width / 2 + 5;
  drawIcon(x, y - 2);
  Lib::DrawStringBold(g, line, static_cast<float>(x + kIcon), static_cast<float>(y),
                      Graphics::kTopLeft, std::array{0xFFFFFF, 0x1919FF});
}

}  // namespace

void ToppingShow::Start(const data::ToppingMaterial& topping, ToppingPlacement news) {
  part_ = Part::Gains;
  gains_ = GetToppingValues(topping);
  news_ = std::move(news);
  time_ = 0;
}

void ToppingShow::Step() {
  time_++;
  if (part_ == Part::Gains) return Announce();
  if (part_ != Part::Combos) return;
  flying_.Step();
  // Goes on only at the first step of each combo's span, so its gains are launched once. After the
  // last combo the flying amounts still move on through the call above.
  if (time_ % kComboTime != 0 || time_ / kComboTime >= news_.combos.Size()) return;
  Vector<FlyingAmounts::Gain> gains;
  for (int i = 0; i < PARAM_END; i++) {
    gains.AddElement({static_cast<RamenParam>(i), news_.combos[time_ / kComboTime].gains[i]});
  }
  flying_.Launch(gains);
  PlaySe(GetComboSound(time_ / kComboTime));
}

void ToppingShow::Announce() const {
  for (int i = 0; i < news_.skills.Size(); i++) {
    // The very step at which the flight ends and the banner takes over, so the sound comes once
    // for each skill.
    if (GetSkillTime(i) == kSkillFlight) PlaySe(RESSND_SE_KIRAN);
  }
}

bool ToppingShow::IsTold() const {
  if (part_ == Part::Combos) {
    // The index is valid because GoOn enters this part only when there are combos. The last one
    // must have had its time, and its amounts must have landed.
    return GetComboTime(news_.combos.Size() - 1) >= kLastComboTime && flying_.IsOver();
  }
  for (int i = 0; i < news_.skills.Size(); i++) {
    if (GetSkillTime(i) < kSkillFlight + kBannerHop) return false;
  }
  // Asked for kToppingValues, GetRollStart counts all the values that gain, which is later than
  // the start of the last roll.
  return time_ >= GetRollStart(kToppingValues) + kRollTime;
}

// Stays false while there is news, however long it has been on show. Without any, it turns true
// kReadTime steps after the rolls.
bool ToppingShow::IsRead() const {
  return !HasNews() && time_ >= GetRollStart(kToppingValues) + kRollTime + kReadTime;
}

bool ToppingShow::HasNews() const { return part_ == Part::Combos || !news_.skills.IsEmpty(); }

void ToppingShow::GoOn() {
  part_ = part_ == Part::Gains && !news_.combos.IsEmpty() ? Part::Combos : Part::Over;
  // The next Step makes this 0, which launches the first combo at once. Starting from 0 would miss
  // that launch.
  time_ = -1;
}

// Values without a gain take no time: if the gains begin with 3, 0, 5, the third starts at step 1.
// Each start is one step after that of the gaining value before it.
int ToppingShow::GetRollStart(int kind) const {
  return static_cast<int>(
      std::count_if(gains_.begin(), gains_.begin() + kind, [](int gain) { return gain != 0; }));
}

ToppingValues ToppingShow::GetRolled() const {
  ToppingValues rolled;
  for (int kind = 0; kind < kToppingValues; kind++) {
    // Holds at 0 before the value's turn and at kRollTime after it. Values that gain nothing count
    // as fully rolled from the start.
    const int frame = std::clamp(time_ - GetRollStart(kind), 0, kRollTime);
    const bool isRolling = part_ == Part::Gains && gains_[kind] != 0;
    rolled[kind] = isRolling ? ToppingChange::kRolled * frame / kRollTime : ToppingChange::kRolled;
  }
  return rolled;
}

// A skill sets out when the value it belongs to begins to roll; before that the time is negative.
int ToppingShow::GetSkillTime(int skill) const {
  return time_ - GetRollStart(GetPointsIndex(news_.skills[skill]->type_));
}

int ToppingShow::GetComboCount() const {
  switch (part_) {
    case Part::Gains: return 0;
    // Counts the combo that has just begun: time -1 gives 0, and time 0 gives 1.
    case Part::Combos: return std::min((time_ + kComboTime) / kComboTime, news_.combos.Size());
    default: return news_.combos.Size();
  }
}

// The combo announced last, or null outside that part and between GoOn and the next Step.
Ptr<const data::ToppingCombo> ToppingShow::GetCombo() const {
  const bool isTelling = part_ == Part::Combos && GetComboCount() > 0;
  return isTelling ? news_.combos[GetComboCount() - 1].row : nullptr;
}

// The ramen passed in already holds all gains, so those not yet arrived are taken off a copy. With
// an effect of 10 and combos of 4 and 3, while the first is told and 1 of its points still flies,
// 10 - 1 - 3 shows 6.
RamenRecipe ToppingShow::GetShown(const RamenRecipe& ramen) const {
  RamenRecipe shown = ramen;
  for (int i = 0; i < PARAM_END; i++) {
    int& value = shown.toppingComboEffect_[i];
    value -= flying_.GetFlying(static_cast<RamenParam>(i));
    for (int combo = GetComboCount(); combo < news_.combos.Size(); combo++) {
      value -= news_.combos[combo].gains[i];
    }
  }
  return shown;
}

void ToppingShow::Draw(Graphics& g) const {
  if (part_ == Part::Gains) DrawNewSkills(g);
  if (part_ != Part::Combos) return;
  flying_.Draw(g);
  DrawNewCombos(g);
}

void ToppingShow::DrawNewSkills(Graphics& g) const {
  constexpr int kStep = 30;
  const int count = news_.skills.Size();
  for (int i = 0; i < count; i++) {
    const data::RamenSkill& skill = *news_.skills[i];
    // Centres the stack in a height of 147: two banners come to y 38 and 68.
    const int y = kStep * i - 5 + (147 - kStep * count) / 2, time = GetSkillTime(i);
    if (time < 0) continue;
    if (time >= kSkillFlight) {
      DrawBanner(g, y, time - kSkillFlight, Language::LT(u"<0>発動", Language::LT(skill.name_)),
                 [&](int left, int top) { skill.DrawIcon(g, left, top); });
      continue;
    }
    // Flies from the skill's cell in the table to the place where its banner opens.
    const Point from = GetToppingSkillPlace(kSkills, kSkillCell, skill.type_);
    const auto fly = [time](int start, int end) {
      return Graph::Easing(start, end, kSkillFlight, time, 100);
    };
    Lib::DrawSeb(g, fly(from.X, 112), fly(from.Y, y - 3), RESWINDOW_SEB_RAMEN_SKILL, skill.type_);
  }
}

void ToppingShow::DrawNewCombos(Graphics& g) const {
  // From five combos on the banners move closer: four stand at y 10 to 100, five at y 10 to 102.
  const int count = GetComboCount(), step = count < 5 ? 30 : 23;
  for (int i = 0; i < count; i++) {
    DrawBanner(g, step * i + 10, GetComboTime(i), Language::LT(news_.combos[i].row->name_),
               [&](int x, int y) { Lib::DrawSeb(g, x, y + 7, RESCOM_SEB_COMBINATION); });
  }
}

}  // namespace brothwick
