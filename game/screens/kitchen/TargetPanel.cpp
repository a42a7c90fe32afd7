/*
 * Lays a box of commands over a host window and shows below it what guests or judges think of the
 * subject. Open stores the subject, and its variant decides which table of commands applies. Step
 * moves through that table and through the regions or rallies, and pushes the form of a chosen
 * command; Draw reads the same table and choices. The choices are shared by all panels and last
 * until Forget, while subject_ belongs to one panel and makes it open. Step and Draw dereference
 * it, so Open has to come first.
 */
#include "game/screens/kitchen/TargetPanel.h"

#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "game/data/DataTables.h"
#include "game/data/RallyData.h"
#include "game/data/Region.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/SebIds.h"
#include "game/forms/Boxes.h"
#include "game/forms/Buttons.h"
#include "game/map/StoreInfo.h"
#include "game/player/Player.h"
#include "game/screens/kitchen/GuestTastes.h"
#include "game/screens/kitchen/RecipeList.h"
#include "game/screens/rally/RallySelect.h"
#include "game/screens/ramen/RamenDetail.h"
#include "game/screens/ramen/UseRamenItem.h"
#include "game/screens/story/NewsHistory.h"
#include "game/screens/world/RegionInfo.h"
#include "runtime/compat/JString.h"

namespace brothwick {
namespace {

using data::Customer;
using data::RallyData;
using data::Region;
using Subject = TargetPanel::Subject;

// For all windows.
int chosenCommand = 0;
// Region and rally are kept as pointers, not as indices, so that a choice still means the same one
// when the list of open ones changes. Null means that nobody has chosen yet.
Ptr<const Region> chosenRegion;
Ptr<const RallyData> chosenRally;

Vector<Ptr<Region>> GetRegions() {
  return data::GetOpenRegions(DataTables::GetInstance().regionList_);
}

// At first it is the one where the main shop stands.
int GetRegionIndex(const Vector<Ptr<Region>>& regions) {
  const Ptr<const Region> home = &Player::GetInstance().GetRegion();
  // A region that is not in the list gives a negative index, which max turns into the first entry.
  return std::max(regions.IndexOf(chosenRegion ? chosenRegion : home), 0);
}

int GetRallyIndex(const Vector<Ptr<RallyData>>& rallies) {
  // With nothing chosen, or a rally that is no longer open, this falls back to the first one.
  return std::max(rallies.IndexOf(chosenRally), 0);
}

Ref<SubForm> OpenRegion(const Subject&) {
  const Vector<Ptr<Region>> regions = GetRegions();
  return MakeRegionInfo(*regions[GetRegionIndex(regions)]);
}

// Needs at least one open rally. GetCommands sees to that by leaving the command out when there is
// none.
Ref<SubForm> OpenRally(const Subject&) { return MakeRallyInfo(GetRallyIndex(GetOpenRallies())); }

Ref<SubForm> OpenDetail(const Subject& subject) {
  const auto& [shop, chosen] = std::get<TargetPanel::Menu>(subject);
  return MakeRamenDetail(GetMenu(*shop), chosen, shop->GetBowl());
}

// One line of the box. As open is a plain function pointer the tables can be constexpr, but it
// cannot capture anything: what it needs has to come from the subject or from the choices above.
struct Command {
  StringView caption;
  Ref<SubForm> (*open)(const Subject& subject);
  enum Range { NONE, REGIONS, RALLIES } range = NONE;  // through which left and right lead
  bool hasGuests = true;                               // are shown
  bool endsPanel = false;                              // when it is chosen
};
constexpr Command kRegion{.caption = u"地域情報", .open = OpenRegion, .range = Command::REGIONS};
constexpr Command kRally{.caption = u"大会情報", .open = OpenRally, .range = Command::RALLIES};
// kRally has to stay last here and in kForNoodles, because GetCommands hides it by cutting off the
// end of the table.
constexpr Command kForSoup[] = {
    {.caption = u"スープ作りの極意",
     .open = [](const Subject&) { return MakeTips(data::Topics::TYPE_SOUP); }},
    {.caption = u"作成履歴", .open = [](const Subject&) { return MakeSoupLog(); }},
    kRegion,
    kRally,
};
constexpr Command kForNoodles[] = {
    {.caption = u"製麺の極意",
     .open = [](const Subject&) { return MakeTips(data::Topics::TYPE_NOODLES); }},
    {.caption = u"作成履歴", .open = [](const Subject&) { return MakeNoodlesLog(); }},
    kRegion,
    kRally,
};
// The rallies are missing here, so this table is used uncut. Only the details close the panel; the
// items leave it open underneath but hide the guests.
constexpr Command kForMenu[] = {
    {.caption = u"詳細", .open = OpenDetail, .endsPanel = true},
    {.caption = u"ｱｲﾃﾑで強化",
     .open =
         [](const Subject& subject) {
           const auto& [shop, chosen] = std::get<TargetPanel::Menu>(subject);
           return MakeRamenItems(shop->menu_[chosen]);
         },
     .hasGuests = false},
    kRegion,
};

// Whoever makes something can see the rallies, as soon as there are any.
std::span<const Command> GetCommands(const Subject& subject) {
  if (std::holds_alternative<TargetPanel::Menu>(subject)) return kForMenu;
  const std::span<const Command> commands =
      std::holds_alternative<TargetPanel::Soup>(subject) ? kForSoup : kForNoodles;
  // Without open rallies the four commands become three.
  return commands.first(commands.size() - (GetOpenRallies().IsEmpty() ? 1 : 0));
}

// Of what is shown, in the range of a command.
struct Place {
  // The default, 0 of 1, stands for a command with nothing to leaf through: left and right have
  // nowhere to go and Draw adds no counter.
  int index = 0, count = 1;
};
Place GetPlace(const Command& command) {
  switch (command.range) {
    case Command::NONE: return {};
    case Command::REGIONS: return {GetRegionIndex(GetRegions()), GetRegions().Size()};
    case Command::RALLIES: return {GetRallyIndex(GetOpenRallies()), GetOpenRallies().Size()};
  }
  return {};
}

std::optional<Feeling> GetFeeling(const Customer& guest, const Subject& subject,
                                  Occasion occasion) {
  if (const auto* const soup = std::get_if<TargetPanel::Soup>(&subject)) {
    return GetSoupFeeling(guest, soup->base, occasion);
  }
  if (const auto* const noodles = std::get_if<TargetPanel::Noodles>(&subject)) {
    return GetNoodlesFeeling(guest, noodles->params, occasion);
  }
  // Whatever is neither soup nor noodles must be a menu. A new kind of Subject needs its own
  // branch above, or std::get throws here; GetCommands would treat it as noodles.
  const auto& [shop, chosen] = std::get<TargetPanel::Menu>(subject);
  return GetRamenFeeling(guest, *shop->menu_[chosen], occasion);
}

constexpr int kPlate = 200;
void DrawCrowdTitle(Graphics& g, int x, int y, const String& title) {
  DrawMiniBox(g, x - kPlate / 2, y + 4, kPlate);
  // The font is measured on the title without its tags, as these take up no room, and with 10
  // pixels to spare on either side of the plate.
  g.DrawString2(Lib::LF(g, Lib::GetEraseTagStr(title), kPlate - 20), title, x, y + 8,
                Graphics::kTopCenter, COLOR_FONT_BLACK);
}

// Under the box, about x: the region, and everybody who lives there.
void DrawGuests(Graphics& g, int x, int y, const Region& region, const Subject& subject) {
  const bool isMenu = std::holds_alternative<TargetPanel::Menu>(subject);
  DrawCrowdTitle(g, x, y,
                 Language::LT(isMenu ? u"<co=25,25,255><0></co>のみなさんの評価"
                                     : u"<co=25,25,255><0></co>のみなさんの好み",
                              region.name_));
  // Addresses are compared, so region has to be the entry of the region list itself and not a
  // copy.
  if (&region == &Player::GetInstance().GetRegion()) {
    const int left = x - kPlate / 2;
    Lib::DrawSeb(g, left - 8, y + 5, RESGAME_SEB_STORE_ICON);
  }
  DrawGuestTastes(g, {x, y + 43}, region, [&](const Customer& guest) {
    return GetFeeling(guest, subject, Occasion::Shop);
  });
}

// The same for a rally and its judges.
void DrawJudges(Graphics& g, int x, int y, const RallyData& rally, const Subject& subject) {
  DrawCrowdTitle(g, x, y, Language::LT(u"<co=255,25,25><0></co>審査員の好み", rally.name_));
  DrawGuestTastes(g, {x, y + 43}, rally, [&](const Customer& guest) {
    return GetFeeling(guest, subject, Occasion::Rally);
  });
}

}  // namespace

void TargetPanel::Forget() {
  chosenCommand = 0;
  chosenRegion = nullptr;
  chosenRally = nullptr;
}

void TargetPanel::Open(const Subject& subject) {
  subject_ = subject;
  const int count = static_cast<int>(GetCommands(subject).size());
  // The choice may come from a longer table. Whoever stood on the rallies, index 3, and now opens
  // a menu with its three commands starts at 0 again.
  if (chosenCommand >= count) chosenCommand = 0;
}

void TargetPanel::Step(SubForm& host) {
  keys_.Take(host, std::holds_alternative<Menu>(*subject_) ? SOFT_HAZUSU : SOFT_NONE);
  const std::span<const Command> commands = GetCommands(*subject_);
  SubForm::MoveByKeys(chosenCommand, static_cast<int>(commands.size()), KEY_UP, KEY_DOWN);
  // Taken after up and down have been handled, so that left and right already act on the new
  // command.
  const Command& command = commands[chosenCommand];
  auto [index, count] = GetPlace(command);
  // index is a copy, and a choice is stored only after a real move. Until then chosenRegion stays
  // null and the panel keeps following the main shop.
  if (SubForm::MoveByKeys(index, count, KEY_LEFT, KEY_RIGHT)) {
    if (command.range == Command::REGIONS) chosenRegion = GetRegions()[index];
    if (command.range == Command::RALLIES) chosenRally = GetOpenRallies()[index];
  }
  if (IsPushKey(KEY_SELECT)) {
    Choose(host);
  } else if (IsPushSoftLabel(SOFT_MODORU)) {
    Close(host);
  }
}

void TargetPanel::Choose(SubForm& host) {
  const Command& command = GetCommands(*subject_)[chosenCommand];
  // The form has to be made before Close, since open reads the subject that Close resets. command
  // itself lies in a static table and outlives it.
  host.Push(command.open(*subject_));
  if (command.endsPanel) Close(host);
}

void TargetPanel::Close(SubForm& host) {
  subject_.reset();
  keys_.GiveBack(host);
}

void TargetPanel::Draw(SubForm& host, Graphics& g) {
  constexpr int kLift = 30;  // the guests stand below
  const std::span<const Command> commands = GetCommands(*subject_);
  const Command& chosen = commands[chosenCommand];
  std::vector<Choice> choices;
  for (const Command& command : commands) {
    Choice& choice = choices.emplace_back(Choice{Language::LT(command.caption)});
    const auto [index, count] = GetPlace(command);
    // A range of one needs no counter. The second of five regions reads " 2/5", and only the
    // chosen command also gets arrows, as only there do left and right work.
    if (count < 2) continue;
    choice.text += u" " + JString::ValueOf(index + 1) + u"/" + JString::ValueOf(count);
    choice.hasArrows = &command == &chosen;
  }
  const Rect box =
      DrawSubCommandBox(host, g, Language::LT(u"情報"), choices, chosenCommand,
                        GameView::VALUE_TARGET_COMMAND_FOCUS, TouchCommand::Hint::Hidden, kLift);
  if (!chosen.hasGuests) return;
  const Graphics::SavedState state(g);
  g.PushOrigin(0, 0);
  const int middle = box.X + box.Width / 2;
  if (chosen.range == Command::RALLIES) {
    const Vector<Ptr<RallyData>> rallies = GetOpenRallies();
    return DrawJudges(g, middle, box.Bottom(), *rallies[GetRallyIndex(rallies)], *subject_);
  }
  // Commands without a range, such as the tips, come here too and show the guests of the region
  // last chosen.
  const Vector<Ptr<Region>> regions = GetRegions();
  DrawGuests(g, middle, box.Bottom(), *regions[GetRegionIndex(regions)], *subject_);
}

Ptr<int> TargetPanel::GetField(GameView::Value value) {
  // Hands out the address of the shared choice, so a change made through it holds for the next
  // Step and for later panels. Null for every other value.
  return value == GameView::VALUE_TARGET_COMMAND_FOCUS ? &chosenCommand : nullptr;
}

}  // namespace brothwick
