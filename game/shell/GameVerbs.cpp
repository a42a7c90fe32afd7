#include "game/shell/GameVerbs.h"

#include "framework/app/Canvas.h"
#include "framework/app/FormManagerBase.h"
#include "game/data/DataTables.h"
#include "game/data/RallyData.h"
#include "game/forms/SubForm.h"
#include "game/main/World.h"
#include "game/map/ShopMap.h"
#include "game/map/StoreInfo.h"
#include "game/player/Player.h"
#include "game/records/AppData.h"
#include "host/Script.h"

namespace brothwick {
namespace {

using host::Script;

// The number of the screen that lies over the map.
Script::Words NameTopScreen() {
  const Ref<FormBase> top = FormManagerBase::GetInstance()->GetTopForm();
  const auto* const screen = dynamic_cast<const SubForm*>(top.get());
  return {screen ? std::to_string(screen->GetType()) : "none"};
}

// Of the music, then of the effects.
Script::Words ListVolumes() {
  const auto [music, effects] = AppData::GetInstance().GetVolumes();
  return {std::to_string(music) + " " + std::to_string(effects)};
}

const Player& GetCompany() {
  if (!AppData::GetInstance().IsPlaying()) throw host::ScriptError("no game is played");
  return Player::GetInstance();
}

template <class Number>
Script::Words Say(Number number) {
  return {std::to_string(number)};
}

// Year, month and time: "1-4 07:00".
Script::Words NameDate() {
  const GameDate& date = GameDate::GetNow();
  char text[32];
  std::snprintf(text, sizeof(text), "%d-%d %02d:%02d", date.year, date.month, date.GetHour(),
                date.GetMinute());
  return {text};
}

// Bowls of this month, which is a day, over all shops of the company.
int CountSold() {
  int sold = 0;
  for (const Ref<StoreInfo>& shop : GetCompany().GetShops()) sold += shop->monthly_.guestNum;
  return sold;
}

// There select would begin something, such as a purchase or a battle, or open the same guest again
// and again.
bool IsForActing(const FormBase& form) {
  constexpr ScreenType kScreens[] = {TYPE_RANK_UP_BONUS,    TYPE_RA_MEN_DETAIL_2,
                                     TYPE_RIVAL_STORE_INFO, TYPE_REGION,
                                     TYPE_MENU_EDIT,        TYPE_RALLY_SELECT};
  const auto* const screen = dynamic_cast<const SubForm*>(&form);
  return screen && std::ranges::find(kScreens, screen->GetType()) != std::end(kScreens);
}

// Where a choice follows a show, the cook has to pause before he means it.
int GetPause(const FormBase& form) {
  const auto* const screen = dynamic_cast<const SubForm*>(&form);
  return screen && screen->GetType() == TYPE_COOK_SOUP ? 10 : 2;
}

bool IsMap(const Ref<FormBase>& top) { return top && top->GetId() == FORMID_GAME; }

// Goes on from window to window, frame by frame. Some have to be left by their own key.
std::function<void()> GoOn() {
  return [frame = 0]() mutable {
    constexpr int kPatience = 40;
    const Ref<FormBase> top = FormManagerBase::GetInstance()->GetTopForm();
    if (!top || IsMap(top) || ++frame % GetPause(*top) != 0) return;
    const bool isOwnKey = IsForActing(*top) || frame % kPatience == 0;
    Canvas::GetInstance().KeyClick(isOwnKey ? KEY_SOFT2 : KEY_SELECT);
  };
}

// Until the map has been in view for a moment, and no event goes on.
Script::Step ReadOn() {
  return [goOn = GoOn(), frame = 0, calm = 0]() mutable {
    constexpr int kCalm = 20, kLimit = 6000;
    const bool isCalm = IsMap(FormManagerBase::GetInstance()->GetTopForm()) && World::IsStoryTold();
    calm = isCalm ? calm + 1 : 0;
    if (++frame > kLimit) throw host::ScriptError("the game does not stop talking");
    goOn();
    return calm == kCalm;
  };
}

}  // namespace

void AddGameVerbs(Script& script) {
  script.AddFact("screen", NameTopScreen);
  script.AddFact("volumes", ListVolumes);
  script.AddFact("date", NameDate);
  script.AddFact("year", [] { return Say(GameDate::GetNow().year); });
  script.AddFact("month", [] { return Say(GameDate::GetNow().month); });
  script.AddFact("money", [] { return Say(GetCompany().GetMoney()); });
  script.AddFact("medals", [] { return Say(GetCompany().GetMedalNum()); });
  script.AddFact("rank", [] { return Say(GetCompany().managementRank_); });
  script.AddFact("served", [] { return Say(GetCompany().count_[COUNT_GUEST_NUM]); });
  script.AddFact("buildings", [] { return Say(GetCompany().museumShopMap_->builds_.Size()); });
  script.AddFact("wins", [] { return Say(CountRallyWins(DataTables::GetInstance().rallyList_)); });
  script.AddFact("guests", [] { return Say(People::GetInstance().GetCustomers().Size()); });
  script.AddFact("sold", [] { return Say(CountSold()); });
  script.AddVerb("play", "WHAT VALUE", [&script](const Script::Words& words) {
    constexpr int kHalfYear = 20'000;  // frames
    script.Until(words[0], words[1], kHalfYear, GoOn());
  });
  script.AddVerb("read", "", [&script](const Script::Words&) { script.Then(ReadOn()); });
}

}  // namespace brothwick
