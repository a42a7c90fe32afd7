#include "game/screens/kitchen/TargetPanel.h"

#include "framework/app/Canvas.h"
#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "game/data/DataTables.h"
#include "game/data/Region.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/SebIds.h"
#include "game/map/StoreInfo.h"
#include "game/player/Player.h"
#include "game/screens/Buttons.h"
#include "game/screens/kitchen/GuestTastes.h"
#include "game/screens/kitchen/RecipeList.h"
#include "game/screens/ramen/RamenDetail.h"
#include "game/screens/ramen/UseRamenItem.h"
#include "game/screens/story/NewsHistory.h"
#include "game/screens/world/RegionInfo.h"
#include "runtime/compat/JString.h"

namespace brothwick {
namespace {

using data::Customer;
using data::Region;
using Subject = TargetPanel::Subject;

// For all windows.
int chosenCommand = 0;
Ptr<const Region> chosenRegion;

Vector<Ptr<Region>> GetRegions() {
  return data::GetOpenRegions(DataTables::GetInstance().regionList_);
}

// At first it is the one where the main shop stands.
int GetRegionIndex(const Vector<Ptr<Region>>& regions) {
  const Ptr<const Region> home = &Player::GetInstance().GetRegion();
  return std::max(regions.IndexOf(chosenRegion ? chosenRegion : home), 0);
}

Ref<SubForm> OpenRegion(const Subject&) {
  const Vector<Ptr<Region>> regions = GetRegions();
  return MakeRegionInfo(*regions[GetRegionIndex(regions)]);
}

Ref<SubForm> OpenDetail(const Subject& subject) {
  const auto& [shop, chosen] = std::get<TargetPanel::Menu>(subject);
  return MakeRamenDetail(GetMenu(*shop), chosen, shop->GetBowl());
}

struct Command {
  StringView caption;
  Ref<SubForm> (*open)(const Subject& subject);
  bool isRegion = false;   // left and right change it
  bool hasGuests = true;   // are shown
  bool endsPanel = false;  // when it is chosen
};
constexpr Command kRegion{.caption = u"地域情報", .open = OpenRegion, .isRegion = true};
constexpr Command kForSoup[] = {
    {.caption = u"スープ作りの極意",
     .open = [](const Subject&) { return MakeTips(data::Topics::TYPE_SOUP); }},
    {.caption = u"作成履歴", .open = [](const Subject&) { return MakeSoupLog(); }},
    kRegion,
};
constexpr Command kForNoodles[] = {
    {.caption = u"製麺の極意",
     .open = [](const Subject&) { return MakeTips(data::Topics::TYPE_NOODLES); }},
    {.caption = u"作成履歴", .open = [](const Subject&) { return MakeNoodlesLog(); }},
    kRegion,
};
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

constexpr int kCommands = 3;
std::span<const Command, kCommands> GetCommands(const Subject& subject) {
  if (std::holds_alternative<TargetPanel::Soup>(subject)) return kForSoup;
  if (std::holds_alternative<TargetPanel::Noodles>(subject)) return kForNoodles;
  return kForMenu;
}

std::optional<Feeling> GetFeeling(const Customer& guest, const Subject& subject) {
  if (const auto* const soup = std::get_if<TargetPanel::Soup>(&subject)) {
    return GetSoupFeeling(guest, soup->feature);
  }
  if (const auto* const noodles = std::get_if<TargetPanel::Noodles>(&subject)) {
    return GetNoodlesFeeling(guest, noodles->params);
  }
  const auto& [shop, chosen] = std::get<TargetPanel::Menu>(subject);
  return GetRamenFeeling(guest, *shop->menu_[chosen]);
}

// Under the box, about x: the region, and everybody who lives there.
void DrawGuests(Graphics& g, int x, int y, const Region& region, const Subject& subject) {
  constexpr int kPlate = 200;
  Lib::DrawWide(g, Lib::GetWindowPack(), RESWINDOW_SEB_MINI_BOX, x - kPlate / 2, y + 4, kPlate);
  if (&region == &Player::GetInstance().GetRegion()) {
    Lib::GetGamePack().DrawSeb(g, x - kPlate / 2 - 8, y + 5, RESGAME_SEB_STORE_ICON);
  }
  const bool isMenu = std::holds_alternative<TargetPanel::Menu>(subject);
  const String title = Language::LT(isMenu ? u"<co=25,25,255><0></co>のみなさんの評価"
                                           : u"<co=25,25,255><0></co>のみなさんの好み",
                                    region.name_);
  g.DrawString2(Lib::LF(g, Lib::GetEraseTagStr(title), kPlate - 20), title, x, y + 8,
                Graphics::kTopCenter, COLOR_FONT_BLACK);

  DrawGuestTastes(g, {x, y + 43}, region,
                  [&](const Customer& guest) { return GetFeeling(guest, subject); });
}

}  // namespace

void TargetPanel::Forget() {
  chosenCommand = 0;
  chosenRegion = nullptr;
}

void TargetPanel::Step(SubForm& host) {
  keys_.Take(host, std::holds_alternative<Menu>(*subject_) ? SOFT_HAZUSU : SOFT_NONE);
  SubForm::MoveByKeys(chosenCommand, kCommands, KEY_UP, KEY_DOWN);
  if (GetCommands(*subject_)[chosenCommand].isRegion) {
    const Vector<Ptr<Region>> regions = GetRegions();
    int index = GetRegionIndex(regions);
    SubForm::MoveByKeys(index, regions.Size(), KEY_LEFT, KEY_RIGHT);
    chosenRegion = regions[index];
  }
  if (Canvas::GetInstance().CheckKeyPulse(KEY_SELECT)) {
    Choose(host);
  } else if (IsPushSoftLabel(SOFT_MODORU)) {
    Close(host);
  }
}

void TargetPanel::Choose(SubForm& host) {
  const Command& command = GetCommands(*subject_)[chosenCommand];
  host.Push(command.open(*subject_));
  if (command.endsPanel) Close(host);
}

void TargetPanel::Close(SubForm& host) {
  subject_.reset();
  keys_.GiveBack(host);
}

void TargetPanel::Draw(SubForm& host, Graphics& g) {
  constexpr int kLift = 30;  // the guests stand below
  const Vector<Ptr<Region>> regions = GetRegions();
  const int region = GetRegionIndex(regions), count = regions.Size();
  const std::span<const Command, kCommands> commands = GetCommands(*subject_);
  std::vector<Choice> choices;
  for (const Command& command : commands) {
    Choice& choice = choices.emplace_back(Language::LT(command.caption));
    if (!command.isRegion || count < 2) continue;
    choice.text += u" " + JString::ValueOf(region + 1) + u"/" + JString::ValueOf(count);
    choice.hasArrows = &command == &commands[chosenCommand];
  }
  const Rect box =
      DrawSubCommandBox(host, g, Language::LT(u"情報"), choices, chosenCommand,
                        GameView::VALUE_TARGET_COMMAND_FOCUS, TouchCommand::Hint::Hidden, kLift);
  if (!commands[chosenCommand].hasGuests) return;
  const Graphics::SavedState state(g);
  g.PushOrigin(0, 0);
  DrawGuests(g, box.X + box.Width / 2, box.Bottom(), *regions[region], *subject_);
}

Ptr<int> TargetPanel::GetField(GameView::Value value) {
  return value == GameView::VALUE_TARGET_COMMAND_FOCUS ? &chosenCommand : nullptr;
}

}  // namespace brothwick
