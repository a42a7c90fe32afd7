/*
 * Runs the menu where the player picks something to build on the lane. InitBuild gathers the found
 * entries into the form's BuildWork, and the step and draw functions then read them through the
 * current tab and the marked cell. An entry is a variant of tool, branch kind or building model,
 * and that kind decides which facts and price are drawn and which map mode begins. A choice starts
 * the map mode first and closes the form after it. An entry remembered from the last visit only
 * decides where the menu opens.
 */
#include "game/screens/shops/BuildMenu.h"

#include <array>

#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "game/data/ChipModel.h"
#include "game/data/DataTables.h"
#include "game/data/StoreData.h"
#include "game/drawing/LibDigits.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/Popups.h"
#include "game/drawing/SebIds.h"
#include "game/forms/BottomBar.h"
#include "game/forms/MapScreen.h"
#include "game/forms/Shelves.h"
#include "game/map/ShopMap.h"
#include "game/player/Player.h"
#include "game/screens/shops/BuildCombos.h"
#include "game/screens/shops/ChipInfo.h"
#include "runtime/compat/JString.h"

namespace brothwick {
namespace {

using data::ChipModel;
using data::StoreData;

// The values index Entries, kCaptions and the shelves alike, so a new tab goes before kTabs and
// needs its caption at the same position.
enum Tab : int { kShops, kBuildings, kOthers, kTabs };
using Entries = std::array<Vector<BuildEntry>, kTabs>;
constexpr std::array<StringView, kTabs> kCaptions = {u"店舗", u"施設", u"その他"};

// InitBuild takes this apart by position, so a new or moved field has to be matched there.
struct BuildWork : ScreenWork {
  Entries entries;
  std::optional<BuildEntry> last;  // what was built before
};

const Vector<BuildEntry>& GetEntries(SubForm& form) {
  return form.GetWork<BuildWork>().entries[form.tab_];
}

// None on an empty cell.
Ptr<const BuildEntry> GetChosen(SubForm& form) {
  const Vector<BuildEntry>& entries = GetEntries(form);
  return entries.HasIndex(form.select_) ? &entries[form.select_] : nullptr;
}

// None for an entry of another kind.
template <class Row>
Ptr<Row> Get(const BuildEntry& entry) {
  // std::get_if yields null for another alternative, where std::get would throw. That lets callers
  // try one kind after the other.
  const auto* const row = std::get_if<Ptr<Row>>(&entry);
  return row ? *row : nullptr;
}

// Never answers kShops: branches are StoreData, and FindEntries puts them on that shelf directly.
// A building with the environment type goes with the floors and entrances, though it is a
// TYPE_BUILD like the rest.
Tab GetTab(const ChipModel& model) {
  const bool isOther = model.type_ == ChipModel::TYPE_ENTRANCE || model.IsFloor() ||
                       model.buildType_ == ChipModel::BUILD_TYPE_ENVIRONMENT;
  return isOther ? kOthers : kBuildings;
}

// A tool is neither a branch nor a building, so both lookups give null and it never counts as new.
bool IsNew(const BuildEntry& entry) {
  if (const Ptr<const StoreData> kind = Get<StoreData>(entry)) return kind->IsNew();
  const Ptr<const ChipModel> model = Get<ChipModel>(entry);
  return model && model->IsNew();
}

// Worked out afresh on each call from the stored entries, so the mark for new goods follows the
// present state of the models while the menu is open.
std::array<Shelf, kTabs> GetShelves(SubForm& form) {
  const Entries& entries = form.GetWork<BuildWork>().entries;
  std::array<Shelf, kTabs> shelves;
  for (int tab = 0; tab < kTabs; tab++) {
    shelves[tab] = {.caption = kCaptions[tab],
                    .goods = entries[tab].Size(),
                    .hasNew = std::ranges::any_of(entries[tab], IsNew),
                    .columns = tab == kShops ? 2 : 3};
  }
  return shelves;
}

Entries FindEntries() {
  Entries entries;
  // This assignment replaces the whole list, so it has to come before the loops that add to it.
  // The tools take indexes 0 and 1, and the first building found gets index 2.
  entries[kBuildings] = {BuildTool::Remove, BuildTool::Move};
  for (const auto& kind : DataTables::GetInstance().storeDataList_) {
    if (kind->type_ == StoreData::TYPE_MUSEUM && kind->IsFound()) {
      entries[kShops].AddElement(Ptr(kind.get()));
    }
  }
  for (const auto& model : DataTables::GetInstance().chipModelList_) {
    // Chips of other types are passed over even when found; just entrances and proper buildings
    // can be chosen here.
    const bool isForSale =
        model->type_ == ChipModel::TYPE_ENTRANCE || model->type_ == ChipModel::TYPE_BUILD;
    if (isForSale && model->IsFound()) entries[GetTab(*model)].AddElement(Ptr(model.get()));
  }
  return entries;
}

void InitBuild(SubForm& form) {
  auto& [entries, last] = form.GetWork<BuildWork>();
  entries = FindEntries();
  OpenShelf(form, GetShelves(form), kShops);
  // The shops tab opened above stands unless the remembered entry turns up in one of the lists,
  // and then the shelf is opened again on its row. With nothing remembered the loop doesn't run at
  // all, and an entry that is no longer listed changes nothing.
  for (int tab = 0; last && tab < kTabs; tab++) {
    const int row = entries[tab].IndexOf(*last);
    if (row >= 0) OpenShelf(form, GetShelves(form), tab, row);
  }
}

// The only place for it; the player may come from his main shop.
void Start(const BuildEntry& entry) {
  MapScreen& map = MapScreen::GetInstance();
  // Compared before ShowMap is called, so that the message depends on where the player was and not
  // on where he is taken.
  if (Player::GetInstance().mapFocus_ != ShopMap::MODE_MUSEUM) {
    Popups::GetInstance().AddPopup(Language::LT(u"のれん横丁に建てます"));
  }
  map.ShowMap(ShopMap::MODE_MUSEUM);
  // Each test rules out one alternative of the variant. By the third only BuildTool is left, so
  // std::get can't throw there, and the last branch stands for Move.
  if (const Ptr<StoreData> kind = Get<StoreData>(entry)) {
    map.StoreBuildMode(*kind);
  } else if (const Ptr<ChipModel> model = Get<ChipModel>(entry)) {
    map.BuildMode(*model);
  } else if (std::get<BuildTool>(entry) == BuildTool::Remove) {
    map.DestructMode();
  } else {
    map.ReplaceMode();
  }
}

void ProBuild(SubForm& form) {
  // The move comes first, so the label and the keys below act on the cell that is marked now. On
  // an empty cell chosen is null, and only the book and the way back still work.
  MoveOnShelf(form, GetShelves(form));
  const Ptr<const BuildEntry> chosen = GetChosen(form);
  const Ptr<ChipModel> model = chosen ? Get<ChipModel>(*chosen) : nullptr;
  // Tools, branches and entrances have no details page. The same flag sets the label and guards
  // its key, so the two can't disagree.
  const bool hasDetails = model && model->type_ != ChipModel::TYPE_ENTRANCE;
  form.SetSoftLabel(hasDetails ? SOFT_SYOUSAI : SOFT_NONE, SOFT_MODORU);
  if (chosen && IsPushKey(KEY_SELECT)) {
    // The chosen entry lies in this form's own work, so it has to be used before Pop may let the
    // form go.
    Start(*chosen);
    form.Pop();
  } else if (hasDetails && IsPushSoftLabel(SOFT_SYOUSAI)) {
    form.Push(MakeChipInfo(*model));
  } else if (IsPushKey(KEY_1)) {
    form.Push(MakeComboBook());
  } else if (IsPushSoftLabel(SOFT_MODORU)) {
    form.Pop();
  }
}

void DrawEntry(Graphics& g, const BuildEntry& entry, const Rect& frame) {
  const Ptr<const StoreData> kind = Get<StoreData>(entry);
  if (kind) {
    kind->DrawMini(g, frame.X, frame.Y);
    DrawStock(g, kind->GetNum(), frame);
  } else if (const Ptr<const ChipModel> model = Get<ChipModel>(entry)) {
    model->DrawCenter(g, frame.X, frame.Y, frame.Width, frame.Height);
    // A negative sub type means that the building has no picture among the kinds, and none is
    // drawn.
    if (model->buildSubType_ >= 0) {
      Lib::DrawSeb(g, frame.X + 2, frame.Bottom() - 16, RESWINDOW_SEB_BUILDING_KINDS,
                   model->buildSubType_);
    }
    // With this flag set the count matters: the stock is drawn, and DrawText warns when it is down
    // to nothing. Without it neither happens.
    if (model->noNumLimit_) DrawStock(g, model->GetNum(), frame);
  } else {
    Lib::DrawCenterSeb(g, frame, RESWINDOW_SEB_BUILD_TOOLS,
                       static_cast<int>(std::get<BuildTool>(entry)));
  }
  if (!IsNew(entry)) return;
  const int badges = kind ? 36 : 0;
  Lib::DrawSeb(g, frame.X + badges, frame.Y, RESCOM_SEB_NEW);
}

// What there is to know about the chosen one before it is built: two facts above a line of words.
constexpr int kFacts = 161, kWords = 175, kTextLeft = 12, kTextRight = 210;

enum class Fact { Gain, Cost };
// Blue labels stand for what comes in and red ones for what it costs. Just the label is translated
// here; the value has to come ready to show.
void DrawFact(Graphics& g, Fact kind, StringView label, StringView value, int x, int anchor) {
  const String text = (kind == Fact::Gain ? u"<co=25,25,255>" : u"<co=255,25,25>") +
                      Language::LT(label) + u"</co> " + String(value);
  g.DrawString2(text, x, kFacts, anchor, COLOR_FONT_BLACK);
}

// For each of its neighbours.
void DrawEffect(Graphics& g, const ChipModel& model) {
  // Laid out from right to left, and a figure that is missing leaves no gap. With both, charisma
  // ends at 210, popularity at 171 and the label at 132; with popularity alone it ends at 210 and
  // the label at 171.
  constexpr int kStep = 39;
  int right = kTextRight;
  const auto draw = [&](ChipModel::Param param, int symbol) {
    const int value = model.GetParam(param);
    if (value < 1) return;
    Lib::DrawSeb(g, right - 37, kFacts - 3, RESWINDOW_SEB_RIVAL_INFO_SET, symbol);
    Lib::DrawNumImage(g, RESCOM_SEB_NUM_GREEN, value, right, kFacts + 1,
                      {.anchor = Graphics::ANCHOR_RIGHT});
    right -= kStep;
  };
  draw(ChipModel::PARAM_EFFECT_CHARISMA, 1);
  draw(ChipModel::PARAM_EFFECT_POPULAR, 0);
  DrawFact(g, Fact::Gain, u"周囲", u"", right, Graphics::ANCHOR_RIGHT);
}

// There is room for one gain at the right, so the first that applies wins: the effect on
// neighbours, then the fee, then the speed of a floor. A building with both an area and a fee
// shows only the former.
void DrawFacts(Graphics& g, const ChipModel& model) {
  const int upkeep = model.GetRunningCost();
  if (upkeep > 0) {
    DrawFact(g, Fact::Cost, u"維持費", Lib::YEN(upkeep), kTextLeft, Graphics::kTopLeft);
  }
  const auto drawGain = [&](StringView label, StringView value) {
    DrawFact(g, Fact::Gain, label, value, kTextRight, Graphics::ANCHOR_RIGHT);
  };
  const int fee = model.GetParam(ChipModel::PARAM_EFFECT_USAGEFEE);
  if (model.GetParam(ChipModel::PARAM_EFFECT_AREA) > 0) {
    DrawEffect(g, model);
  } else if (fee > 0) {
    drawGain(u"利用", Lib::YEN(fee));
  } else if (model.floorEffect_ > 0) {
    drawGain(u"速さ", u"+" + JString::ValueOf(model.floorEffect_) + u"%");
  }
}

// What there is none of can't be built: better said here than at the building site.
void DrawText(Graphics& g, const BuildEntry& entry) {
  // When none is left the warning takes the place of the description, in red. Both are centred at
  // 111 and squeezed into 198 pixels.
  const auto drawWords = [&](StringView words, bool isLeft) {
    const StringView shown = isLeft ? words : u"いまは、ひとつもありません";
    Lib::DrawFitting(g, shown, (kTextLeft + kTextRight) / 2, kWords, kTextRight - kTextLeft,
                     Graphics::kTopCenter, isLeft ? COLOR_FONT_BLACK : COLOR_FONT_RED);
  };
  if (const Ptr<const StoreData> kind = Get<StoreData>(entry)) {
    DrawFact(g, Fact::Gain, u"資金", Lib::YEN(kind->escapeMoney_), kTextLeft, Graphics::kTopLeft);
    DrawFact(g, Fact::Cost, u"運営費", Lib::YEN(kind->oneDayMoney_), kTextRight,
             Graphics::ANCHOR_RIGHT);
    drawWords(kind->explain_, kind->GetNum() > 0);
  } else if (const Ptr<const ChipModel> model = Get<ChipModel>(entry)) {
    DrawFacts(g, *model);
    drawWords(model->explain_, !model->noNumLimit_ || model->GetNum() > 0);
  }
}

void DrawPrice(Graphics& g, const BuildEntry& entry) {
  // Indexed with the value of BuildTool, so the words must keep the order of that enum: 0 is
  // Remove, 1 is Move.
  constexpr std::array<StringView, 2> kTools = {u"撤去", u"配置換え"};
  if (const Ptr<const StoreData> kind = Get<StoreData>(entry)) {
    BottomBar::DrawGuide(g, {.text = kind->name_, .price = kind->buildCost_, .isKept = true});
  } else if (const Ptr<const ChipModel> model = Get<ChipModel>(entry)) {
    BottomBar::DrawGuide(g, {.text = model->name_,
                             .price = model->buildCost_,
                             .popular = model->GetParam(ChipModel::PRAME_EFFECT_THIS_POPULAR)});
  } else {
    const auto tool = static_cast<int>(std::get<BuildTool>(entry));
    BottomBar::DrawGuide(g, {.text = Language::LT(kTools[tool])});
  }
}

// The way to the pairs that go well together. Drawn last, as tabs and arrows are touched far
// around.
void DrawBook(SubForm& form, Graphics& g) {
  constexpr Point kPlace{200, -5};
  // The touch area stands for key 1, which ProBuild answers by opening the book.
  form.AddTouchShortcut(g, Lib::SHORTCUT_BUILD_COMBO, kPlace.X, kPlace.Y, KEYID_1);
  if (HasNewCombos()) Lib::DrawSeb(g, kPlace.X, kPlace.Y, RESCOM_SEB_NEW);
}

void DrawShelf(SubForm& form, Graphics& g, int height) {
  form.DrawWindow(g, {222, height}, {}, u"建築");
  // The goods counted in GetShelves come from the same lists that GetEntries reads, so index
  // always fits the current tab.
  DrawShelves(form, g, GetShelves(form), TouchCommand::Hint::Twice,
              [&](int index, const Rect& frame) { DrawEntry(g, GetEntries(form)[index], frame); });
}

void DrawBuild(SubForm& form, Graphics& g) {
  // Returning here also leaves out the price, the facts and the touch area of the book, which
  // belong to an active menu only.
  if (!form.Active()) return DrawShelf(form, g, 165);  // the main menu covers the rest
  const Ptr<const BuildEntry> chosen = GetChosen(form);
  if (chosen) DrawPrice(g, *chosen);
  DrawShelf(form, g, 191);
  if (chosen) DrawText(g, *chosen);
  DrawBook(form, g);
}

void ChangeTab(SubForm& form, GameView::Value value) {
  // tab_ already names the new tab. Its shelf is opened without a row, so the old selection isn't
  // carried over to a list of another length.
  if (value == GameView::VALUE_TAB) OpenShelf(form, GetShelves(form), form.tab_);
}

const ScreenOps kBuild{.type = TYPE_BUILD,
                       .rightKey = SOFT_MODORU,
                       .init = InitBuild,
                       .pro = ProBuild,
                       .draw = DrawBuild,
                       .changed = ChangeTab};

}  // namespace

Ref<SubForm> MakeBuildMenu() { return MakeRef<SubForm>(kBuild); }

// Gathers the lists anew, so it works without an open menu and counts just what the menu would
// offer: a new building that isn't found yet doesn't show up.
bool HasNewBuildings() {
  const auto isNew = [](const auto& entries) { return std::ranges::any_of(entries, IsNew); };
  return std::ranges::any_of(FindEntries(), isNew);
}

Ref<SubForm> MakeBuildMenu(const BuildEntry& last) {
  Ref<SubForm> form = MakeBuildMenu();
  // The entry is copied into the form before the caller gets it, so that InitBuild can look it up
  // once the form is started.
  form->GetWork<BuildWork>().last = last;
  return form;
}

}  // namespace brothwick
