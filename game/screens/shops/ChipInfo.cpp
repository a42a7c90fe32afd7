/*
 * Shows what one kind of building is worth and spends items on raising its parameters. The form
 * looks first and, if there is an item for it, goes on to the step of improving. Both drawing and
 * improving go through the list that GetParams builds, with select_ as the row, so a row number
 * means the same parameter in both. A raise takes two runs: one pushes the question, and a later
 * one takes the answer, pays and raises. A building from the map adds its own state, which is only
 * read.
 */
#include "game/screens/shops/ChipInfo.h"

#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "framework/text/TextLayout.h"
#include "game/data/Balloon.h"
#include "game/data/BalloonIds.h"
#include "game/data/BuildCombo.h"
#include "game/data/ChipModel.h"
#include "game/data/EventIds.h"
#include "game/data/ItemData.h"
#include "game/drawing/LibDigits.h"
#include "game/drawing/LibGauges.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/SebIds.h"
#include "game/forms/Buttons.h"
#include "game/forms/MessageBox.h"
#include "game/map/ShopMap.h"
#include "game/player/Player.h"
#include "game/screens/shops/BuildCombos.h"
#include "game/screens/story/EventDriver.h"
#include "runtime/compat/JString.h"

namespace brothwick {
namespace {

using data::ChipModel;
using data::ItemData;
using Param = ChipModel::Param;

// Both pointers refer to objects kept elsewhere, which must outlive the form. The factories always
// set the model; a building is there only when the page was opened for one on the map.
struct InfoWork : ScreenWork {
  Ptr<ChipModel> model;
  Ptr<const ShopBuild> building;  // or none
};

enum Step : int { kLook, kImprove };

// What it is worth by itself.
Vector<Param> GetOwnParams(const ChipModel& model) {
  // Facilities and exercise buildings differ in their last parameter alone. Floors, and types not
  // named here, get an empty list, and DrawParams then fills the lower box with the explanation.
  switch (model.buildType_) {
    case ChipModel::BUILD_TYPE_FACILITY:
      return {ChipModel::PARAM_EFFECT_USAGEFEE, ChipModel::PRAME_EFFECT_THIS_POPULAR,
              ChipModel::PARAM_EFFECT_POINT_GET_INTERVAL, ChipModel::PARAM_EFFECT_INTEREST_HEAL};
    case ChipModel::BUILD_TYPE_EXERCISE:
      return {ChipModel::PARAM_EFFECT_USAGEFEE, ChipModel::PRAME_EFFECT_THIS_POPULAR,
              ChipModel::PARAM_EFFECT_POINT_GET_INTERVAL, ChipModel::PRAMA_EFFECT_EXERCISE};
    case ChipModel::BUILD_TYPE_ENVIRONMENT:
    case ChipModel::BUILD_TYPE_ATM: return {ChipModel::PRAME_EFFECT_THIS_POPULAR};
    case ChipModel::BUILD_TYPE_FLOOR: return {};
  }
  return {};
}

// First what it does for its neighbours.
constexpr int kNearby = 3;
// The neighbour effects must stay in front and number kNearby, because DrawParams puts that many
// rows into the upper box and the rest into the lower one. A facility has 3 + 4 = 7 rows, a floor
// just 3.
Vector<Param> GetParams(const ChipModel& model) {
  Vector<Param> params = {ChipModel::PARAM_EFFECT_AREA, ChipModel::PARAM_EFFECT_POPULAR,
                          ChipModel::PARAM_EFFECT_CHARISMA};
  for (const Param param : GetOwnParams(model)) params.AddElement(param);
  return params;
}

// That makes buildings better; none where there is no such item or nothing to improve.
Ptr<ItemData> GetItem(const ChipModel& model) {
  // The first matching item in the table is the one used. It is handed out as changeable because
  // Improve takes the price from its stock.
  const auto& items = DataTables::GetInstance().itemList_;
  const auto item = std::ranges::find_if(items, &ItemData::IsBuildUp);
  return model.IsLvupBuild() && item != items.end() ? Ptr(item->get()) : nullptr;
}

void Look(SubForm& form, const Ptr<const ItemData>& item) {
  // Without an item the select key does nothing, so a model that can't be improved never leaves
  // this step. With an item but none in stock, a message appears and the step stays too.
  if (item && IsPushKey(KEY_SELECT)) {
    if (item->GetNum() < 1) return form.Push(Language::LT(u"<0>が<br>ありません", item->name_));
    // Improve and DrawItem use select_ as an index into the parameter list, so it is set to the
    // first row before the step changes.
    form.select_ = 0;
    form.GoTo(kImprove);
    EventDriver::ExeTutorial(data::EV_USE_BUILD_ITEM);
  } else if (IsPushSoftLabel(SOFT_MODORU)) {
    form.Pop();
  }
}

void Improve(SubForm& form, ItemData& item) {
  ChipModel& model = *form.GetWork<InfoWork>().model;
  const Vector<Param> params = GetParams(model);
  const int cost = model.GetLvupCost(params[form.select_]);
  // This answers the question pushed at the end of an earlier run. The cost was read above, before
  // LvupParam, so the price paid is that of the level the player was asked about.
  if (form.TakeAnswer() == kYes) {
    item.Add(-cost);
    model.LvupParam(params[form.select_]);
    // The raise changes the model that buildings of this kind share, so the map has to bring its
    // information up to date after it.
    Player::GetInstance().museumShopMap_->UpdataMapInfo();
    return;
  }
  // A move ends the run, because cost still belongs to the row that was marked before.
  if (SubForm::MoveByKeys(form.select_, params.Size(), KEY_UP, KEY_DOWN)) return;
  // The cases below are tried in order: a parameter at its maximum, one without a price, too few
  // items, and only then the question. With 2 items and a cost of 3 the player is told that he is
  // short and nothing is spent.
  if (IsPushSoftLabel(SOFT_MODORU)) {
    form.GoTo(kLook);
  } else if (!IsPushKey(KEY_SELECT)) {
    return;
  } else if (model.IsParamMax(params[form.select_])) {
    form.Push(u"これ以上強化できません");
  } else if (cost < 1) {
    form.Push(u"この項目は強化できません");
  } else if (item.GetNum() < cost) {
    form.Push(Language::LT(u"<0>が<br>不足しています", item.name_));
  } else {
    // The tab parts the two arguments: the item's name fills <0> and the cost fills <1>.
    form.Push(Language::LT(u"<0>を<br><co=25,25,255><1>個</co>使用し<br>強化します",
                           item.name_ + u"\t" + JString::ValueOf(cost)),
              BUTTONSTR_HAI_IIE);
  }
}

void ProChipInfo(SubForm& form) {
  const auto& [model, building] = form.GetWork<InfoWork>();
  const Ptr<ItemData> item = GetItem(*model);
  // The label is offered only with a building, and the branch below relies on that when it opens
  // the combos around it.
  form.SetSoftLabel(building ? SOFT_AISYOU : SOFT_NONE, SOFT_MODORU);
  if (IsPushSoftLabel(SOFT_AISYOU)) {
    form.Push(MakeBuildCombos(*building));
  } else if (form.processStep_ == kLook) {
    Look(form, item);
  } else {
    // This step is entered from Look alone, which requires an item, so the pointer is used here
    // without a test.
    Improve(form, *item);
  }
}

struct Symbol {
  AnySeb seb;
  int frame = 0;
};
// Popularity has the same picture whether it goes to neighbours or to the building itself.
// Parameters without a symbol are drawn with their name only.
std::optional<Symbol> GetSymbol(Param param) {
  switch (param) {
    case ChipModel::PARAM_EFFECT_POPULAR:
    case ChipModel::PRAME_EFFECT_THIS_POPULAR: return Symbol{RESWINDOW_SEB_RIVAL_INFO_SET};
    case ChipModel::PARAM_EFFECT_CHARISMA: return Symbol{RESWINDOW_SEB_RIVAL_INFO_SET, 1};
    case ChipModel::PARAM_EFFECT_USAGEFEE: return Symbol{RESCOM_SEB_ROLL_MONEY};
    case ChipModel::PARAM_EFFECT_POINT_GET_INTERVAL: return Symbol{RESCOM_SEB_RESEARCH_POINT_ICON};
    default: return std::nullopt;
  }
}

// Indexed with the Param value itself, so the names must keep the order of that enum. Popularity
// appears twice, once for the neighbours and once for the building.
constexpr StringView kNames[] = {u"影響範囲", u"人気",     u"カリスマ", u"利用",
                                 u"人気",     u"獲得まで", u"興味回復", u"運動効果"};

// Values below 1 are shown as dashes, or in words for the area. The interval and the healing come
// as ready text from the model, whatever their number is.
String GetValue(const ChipModel& model, Param param) {
  const int value = model.GetParam(param);
  switch (param) {
    case ChipModel::PARAM_EFFECT_POINT_GET_INTERVAL: return model.GetPointIntervalStr();
    case ChipModel::PARAM_EFFECT_INTEREST_HEAL: return model.GetInterestLvStr();
    case ChipModel::PARAM_EFFECT_AREA:
      return value < 1 ? Language::LT(u"なし") : Language::LT(u"<0>ﾏｽ", value);
    case ChipModel::PARAM_EFFECT_USAGEFEE: return value < 1 ? u"--" : Lib::YEN(value);
    default: return value < 1 ? u"--" : JString::ValueOf(value);
  }
}

// Of what stands near it.
int GetReceived(const ShopBuild& building) {
  // The building's popularity includes its own share, so that is taken off. A total of 12 with 5
  // of its own leaves 7, and DrawParam writes 5 +7.
  return building.popular_ - building.GetModel().GetParam(ChipModel::PRAME_EFFECT_THIS_POPULAR);
}

void DrawParam(SubForm& form, Graphics& g, int row, const Rect& area) {
  const InfoWork& work = form.GetWork<InfoWork>();
  const Param param = GetParams(*work.model)[row];
  const int middle = area.X + area.Width * 2 / 5;
  if (form.processStep_ == kImprove) {
    // Rows can be touched only while improving. Each gets a value of its own by joining its number
    // to VALUE_SELECT.
    FillCommandArea(form, g, row == form.select_, area,
                    TouchCommand::Drug(GameView::VALUE_SELECT | row, TouchCommand::Hint::Hidden,
                                       TouchCommand::Reach::Exact));
  }
  if (const auto symbol = GetSymbol(param)) {
    Lib::DrawSeb(g, area.X + 4, area.Y, symbol->seb, symbol->frame);
  }
  Lib::DrawFitting(g, kNames[param], area.X + 22, area.Y + 3, 54, Graphics::kTopLeft,
                   COLOR_FONT_BLUE);
  String value = GetValue(*work.model, param);
  const bool isOwnFame = param == ChipModel::PRAME_EFFECT_THIS_POPULAR;
  // The share from neighbours belongs to one building and not to its kind, so it is left out while
  // improving, where the row shows just what a raise changes. Nothing is added when the share is
  // zero or negative.
  if (isOwnFame && work.building && form.processStep_ == kLook) {
    if (const int received = GetReceived(*work.building); received > 0) {
      value += u" +" + JString::ValueOf(received);
    }
  }
  g.DrawString(value, area.Right() - 6, area.Y + 3, Graphics::ANCHOR_RIGHT, COLOR_FONT_BLACK);
  if (work.model->IsLvupBuild() && work.model->IsParamMax(param)) {
    Lib::DrawSeb(g, middle, area.Y + 3, RESCOM_SEB_MAX_MINI);
  }
}

// While improving this is false even without a road, as DrawParams would otherwise return before
// it draws the rows to choose from.
bool IsOutOfReach(const SubForm& form, const InfoWork& work) {
  return work.building && work.building->noRoad_ && form.processStep_ == kLook;
}

void DrawHeading(Graphics& g, const ChipModel& model) {
  constexpr int kY = 22;
  Lib::DrawFitting(g, model.name_, 11, kY, 100, Graphics::kTopLeft, COLOR_FONT_BLACK);
  const String upkeep =
      u"<co=25,25,255>" + Language::LT(u"維持費") + u"</co> " + Lib::YEN(model.GetRunningCost());
  g.DrawString2(upkeep, 217, kY, Graphics::ANCHOR_RIGHT, COLOR_FONT_BLACK);
}

void DrawPicture(SubForm& form, Graphics& g) {
  constexpr Rect kPicture{11, 37, 70, 68};
  const InfoWork& work = form.GetWork<InfoWork>();
  Lib::DrawBox(g, kPicture);
  work.model->DrawCenter(g, kPicture.X, kPicture.Y, kPicture.Width, 54);
  // The progress towards the next point is kept by a building on the map, so a page about the kind
  // alone has no meter.
  if (work.building && work.model->IsPointGetChip()) {
    Lib::DrawSeb(g, 17, 87, RESCOM_SEB_RESEARCH_POINT_ICON);
    Lib::DrawMater(g, 35, 92, RESCOM_SEB_POINT_METER, work.building->GetPointGetRatio());
  }
}

void DrawParams(SubForm& form, Graphics& g) {
  constexpr Rect kNear{83, 37, 134, 68}, kOwn{11, 107, 206, 71};
  constexpr int kStep = 17, kHeight = 16;
  const InfoWork& work = form.GetWork<InfoWork>();
  Lib::DrawBox(g, kNear);
  Lib::DrawBox(g, kOwn);
  if (IsOutOfReach(form, work)) {
    TextLayout::Draw(g, u"道がないため<br>効果を発揮しません", kOwn.X, kOwn.Y, kOwn.Width,
                     kOwn.Height, 0xFFD02020, 4, Graphics::kCenter);
    return;
  }
  g.DrawString(u"周囲への影響", kNear.X + 5, kNear.Y + 3, Graphics::kTopLeft, 0xFF73728C);
  // With no rows of its own the lower box is free, and the explanation goes there.
  const int rows = GetParams(*work.model).Size(), own = rows - kNearby;
  if (own == 0) {
    TextLayout::Draw(g, work.model->explain_, kOwn.X, kOwn.Y, kOwn.Width, kOwn.Height,
                     COLOR_FONT_BLACK, 0, Graphics::kCenter);
  }
  for (int row = 0; row < rows; row++) {
    // Negative for the rows of the upper box. The others are centred in the lower one: four rows
    // take 68 of 71 pixels and begin at 111, while a single one begins at 137.
    const int below = row - kNearby;
    DrawParam(form, g, row,
              below < 0 ? Rect{kNear.X + 3, kNear.Y + 15 + kStep * row, kNear.Width - 7, kHeight}
                        : Rect{kOwn.X + 3, kOwn.Y + (kOwn.Height - kStep * own) / 2 + kStep * below,
                               kOwn.Width - 7, kHeight});
  }
}

// The item, and how many there are; then also how many the chosen step takes.
void DrawItem(SubForm& form, Graphics& g, const ItemData& item) {
  constexpr Rect kRow{11, 180, 200, 16};
  const ChipModel& model = *form.GetWork<InfoWork>().model;
  const auto draw = [&](StringView label, int count, int x, SebCommon digits) {
    Lib::DrawFitting(g, label, x, kRow.Y + 3, 30, Graphics::kTopLeft,
                     digits == RESCOM_SEB_NUM_RED ? 0xFFD02020 : COLOR_FONT_BLUE);
    Lib::DrawNumImage(g, digits, count, x + 50, kRow.Y + 4, {.anchor = Graphics::ANCHOR_RIGHT});
  };
  // While looking, the whole row is a button for using the item. While improving, its place is
  // taken by the cost of the marked parameter, which is left out if it has none. The cost turns
  // red on the same condition on which Improve refuses.
  if (const bool isFocused = form.processStep_ == kLook) {
    FillCommandArea(form, g, isFocused, kRow, TouchCommand::Click());
    Lib::DrawFitting(g, Language::LT(u"<0>を使用", item.name_), kRow.X + 24, kRow.Y + 3, 114,
                     Graphics::kTopLeft, COLOR_FONT_BLACK);
  } else {
    const int cost = model.GetLvupCost(GetParams(model)[form.select_]);
    if (cost > 0) {
      draw(u"使用", cost, kRow.X + 90,
           cost > item.GetNum() ? RESCOM_SEB_NUM_RED : RESCOM_SEB_NUM_YELLOW_2);
    }
  }
  item.DrawIcon(g, kRow.X, kRow.Y - 5);
  draw(u"残り", item.GetNum(), kRow.X + 148, RESCOM_SEB_NUM_YELLOW_2);
}

void DrawChipInfo(SubForm& form, Graphics& g) {
  const InfoWork& work = form.GetWork<InfoWork>();
  const ChipModel& model = *work.model;
  form.DrawWindow(g, {229, 199}, {}, u"施設情報");
  DrawHeading(g, model);
  DrawPicture(form, g);
  DrawParams(form, g);
  // The line at the bottom goes to the item if there is one. Otherwise it holds the explanation,
  // unless DrawParams has already put that into the empty lower box.
  if (const Ptr<const ItemData> item = GetItem(model)) {
    DrawItem(form, g, *item);
  } else if (!GetOwnParams(model).IsEmpty()) {
    Lib::DrawFitting(g, model.explain_, 114, 183, 200, Graphics::kTopCenter, COLOR_FONT_BLACK);
  }
  // Drawn last so that the balloon lies over the picture.
  if (IsOutOfReach(form, work)) data::Balloon::DrawFukidashi(g, data::ID_MITIGANAI, 46, 56);
}

const ScreenOps kChipInfo{
    .type = TYPE_CHIP_INFO, .rightKey = SOFT_MODORU, .pro = ProChipInfo, .draw = DrawChipInfo};

}  // namespace

// Takes a changeable model, since raising a parameter here alters the kind itself and not a copy.
Ref<SubForm> MakeChipInfo(ChipModel& model) {
  Ref<SubForm> form = MakeRef<SubForm>(kChipInfo);
  form->GetWork<InfoWork>().model = &model;
  return form;
}

Ref<SubForm> MakeChipInfo(const ShopBuild& building) {
  Ref<SubForm> form = MakeChipInfo(building.GetModel());
  form->GetWork<InfoWork>().building = &building;
  return form;
}

}  // namespace brothwick
