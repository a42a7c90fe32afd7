/*
 * Lets the player choose an appliance for one place in a shop. On opening, the found models are
 * sorted by type onto one shelf each, and the mark is put on the model that matters most for the
 * place. A choice goes to Furnishing::Install; a refusal leaves the form open under a message,
 * while success plays a sound and closes it. The drawing sets the marked model against what stands
 * in the place now, and a lack in the shop's equipment takes precedence over the description.
 */
#include "game/screens/shops/EquipChoice.h"

#include <array>

#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "game/data/DataTables.h"
#include "game/data/StoreEquip.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/SebIds.h"
#include "game/forms/BottomBar.h"
#include "game/forms/Shelves.h"
#include "game/map/ShopLack.h"
#include "game/map/StoreInfo.h"
#include "game/player/Furnishing.h"
#include "game/screens/company/Advice.h"
#include "game/sound/SoundIds.h"
#include "game/sound/SoundRequests.h"
#include "runtime/compat/JString.h"

namespace brothwick {
namespace {

using data::StoreEquip;

// The place belongs to the shop and must outlive the form. InitEquipChoice takes the fields apart
// by position.
struct EquipWork : ScreenWork {
  Ptr<ShopChip::Equip> place;
  std::array<Vector<Ptr<StoreEquip>>, StoreEquip::TYPE_ALL> models;  // by their kinds
};

const Vector<Ptr<StoreEquip>>& GetModels(SubForm& form) {
  return form.GetWork<EquipWork>().models[form.tab_];
}

// A shelf's position is its type, so tab_ can be used directly as an index into models.
std::array<Shelf, StoreEquip::TYPE_ALL> GetShelves(SubForm& form) {
  const auto& models = form.GetWork<EquipWork>().models;
  std::array<Shelf, StoreEquip::TYPE_ALL> shelves;
  for (int type = 0; type < StoreEquip::TYPE_ALL; type++) {
    shelves[type] = {.caption = StoreEquip::TYPE_LIST[type],
                     .goods = models[type].Size(),
                     .hasNew = std::ranges::any_of(models[type], &StoreEquip::IsNew)};
  }
  return shelves;
}

// The stove that the kitchen lacks, if the place is one to give up for it.
Ptr<const StoreEquip> FindAdvised(const ShopChip::Equip& place) {
  const auto stove = FindMissingStove(*place.parentChip_->store_->info_);
  return stove && stove->instead == place.GetModelType() ? &stove->model : nullptr;
}

// What is advised or stands in the place, or for an empty one what the player hasn't seen yet.
void InitEquipChoice(SubForm& form) {
  auto& [place, models] = form.GetWork<EquipWork>();
  // The order sets the priority: advice first, then what stands in the place. Only if both are
  // missing does the loop below pick the first new model in the table, and later new ones don't
  // replace it.
  Ptr<const StoreEquip> shown = FindAdvised(*place);
  if (!shown) shown = place->GetModel();
  for (const auto& model : DataTables::GetInstance().storeEquipList_) {
    if (!model->IsFound()) continue;
    models[model->type_].AddElement(model.get());
    if (!shown && model->IsNew()) shown = model.get();
  }
  // With nothing to show, the stoves are opened.
  const int tab = shown ? shown->type_ : StoreEquip::TYPE_STOVE;
  // The model may be missing from the list, since only found ones were added, and a null is never
  // in it. The shelf then opens on its first cell.
  const auto chosen = std::ranges::find(models[tab], shown);
  const bool isThere = chosen != models[tab].end();
  OpenShelf(form, GetShelves(form), tab,
            isThere ? static_cast<int>(chosen - models[tab].begin()) : 0);
}

void Install(SubForm& form, StoreEquip& model) {
  ShopChip::Equip& place = *form.GetWork<EquipWork>().place;
  // The three refusals return with a message and keep the form open for another choice. Any other
  // result goes on to the sound and closes the form.
  switch (Furnishing::Install(place, model)) {
    case Furnishing::Result::OutOfStock:
      return form.Push(
          Language::LT(u"<0>は<br>全部使っています。<br>お祝いや賞品で届きます", model.name_));
    case Furnishing::Result::StandsThere:
      return form.Push(Language::LT(u"<0>は<br>設置中です", model.name_));
    case Furnishing::Result::LastOfItsKind: return form.Push(ExplainLastEquip(place));
    default: break;
  }
  PlaySe(RESSND_SE_SECCHI);
  form.Pop();
}

void ProEquipChoice(SubForm& form) {
  // A negative result puts the mark on the last cell of the first row, index 2 with three columns.
  // A short shelf may have nothing there, so the index is tested before anything is installed.
  if (MoveOnShelf(form, GetShelves(form)) < 0) form.select_ = form.list_.GetLayout().div - 1;
  const Vector<Ptr<StoreEquip>>& models = GetModels(form);
  if (models.HasIndex(form.select_) && IsPushKey(KEY_SELECT)) {
    Install(form, *models[form.select_]);
  } else if (IsPushSoftLabel(SOFT_MODORU)) {
    form.Pop();
  }
}

void DrawModel(SubForm& form, Graphics& g, StoreEquip& model, const Rect& frame) {
  // Compared by address, as the models on the shelves are the objects of the data table
  // themselves.
  if (form.GetWork<EquipWork>().place->GetModel() == &model) {
    constexpr int kGlow = 0x7EFF03, kLight = 0xE2FF4D;
    const int colors[] = {kGlow, kLight, kLight, kGlow, kGlow};
    // Five nested outlines from the edge inwards, each one step further in than the last. They
    // come before the picture, so it lies over them.
    for (int i = 0; i < 5; i++) Lib::Outline(g, colors[i], Lib::Inset(frame, i));
  }
  model.DrawCenter(g, frame.X, frame.Y, frame.Width, frame.Height);
  if (model.IsNumLimit()) DrawStock(g, model.GetNum(), frame);
  form.DrawNew(g, model.new_, frame.X, frame.Y);
}

// What an appliance is worth as a number. Some only say it in words.
struct Worth {
  StringView text;
  int bowls;
};
// Whether there is a worth depends on the type alone, which GetComparison relies on. A stove with
// stoveNum_ 2 and stoveSoupStock_ 30 counts as 60 bowls.
std::optional<Worth> GetWorth(const StoreEquip& model) {
  switch (model.type_) {
    case StoreEquip::TYPE_STOVE:
      return Worth{u"スープ <0>杯", model.stoveNum_ * model.stoveSoupStock_};
    case StoreEquip::TYPE_BOIL: return Worth{u"一度に <0>杯", model.boilNum_};
    case StoreEquip::TYPE_WORKTOP: return Worth{u"一度に <0>杯", model.workTopNum_};
    default: return {};
  }
}

// Beside what stands there, when that is of the same kind.
String GetComparison(const StoreEquip& model, Ptr<const StoreEquip> standing) {
  const auto worth = GetWorth(model);
  if (!worth) return u"";
  String bowls = JString::ValueOf(worth->bowls);
  if (standing && standing != &model && standing->type_ == model.type_) {
    // Both are of the same type, so the standing one surely has a worth too. Going from 20 to 30
    // reads 20 → 30 with the 30 in blue; going down to 15 it would be red, and an equal number
    // stays blue.
    const int now = GetWorth(*standing)->bowls;
    const String color = worth->bowls < now ? u"<co=214,28,8>" : u"<co=25,25,255>";
    bowls = JString::ValueOf(now) + u" → " + color + bowls + u"</co>";
  }
  return Language::LT(worth->text, bowls);
}

void DrawBar(Graphics& g, const StoreEquip& model, Ptr<const StoreEquip> standing) {
  constexpr int kY = 6;
  String text = GetComparison(model, standing);
  // For the model that stands there GetComparison gives the plain number, and the note that it is
  // installed goes in front.
  if (standing == &model) text = u"<co=25,25,255>" + Language::LT(u"設置中") + u"</co> " + text;
  BottomBar::Draw(g, {RESGAME_SEB_BTMBAR}, [&] {
    g.DrawString2(text, 8, kY, Graphics::kTopLeft, COLOR_FONT_BLACK);
    Lib::DrawFitting(g, model.name_, BottomBar::FromRight(232), kY, 100, Graphics::ANCHOR_RIGHT,
                     COLOR_FONT_BLACK);
  });
}

void DrawText(SubForm& form, Graphics& g, Ptr<const StoreEquip> chosen) {
  constexpr int kBlink = 12;
  const Point place{111, 165};
  const ShopChip::Equip& equip = *form.GetWork<EquipWork>().place;
  // A lack concerns the whole shop, so it is shown whatever is marked, even on an empty cell.
  if (const auto lack = FindEquipLack(*equip.parentChip_->store_->info_)) {
    // Shown for 12 counts and hidden for 12: counter values 0 to 11 draw it, 12 to 23 don't.
    // Returning keeps the description from flashing up in the gaps.
    if (form.loopCounter_ / kBlink % 2 != 0) return;
    g.DrawString2(Explain(*lack), place.X, place.Y, Graphics::kTopCenter, COLOR_FONT_BLACK);
  } else if (chosen) {
    Lib::DrawFitting(g, chosen->GetExplain(), place.X, place.Y, 200, Graphics::kTopCenter,
                     COLOR_FONT_BLACK);
  }
}

void DrawEquipChoice(SubForm& form, Graphics& g) {
  const Vector<Ptr<StoreEquip>>& models = GetModels(form);
  // Null on an empty cell; then there is no bar, and DrawText can only tell of a lack.
  const Ptr<StoreEquip> chosen = models.HasIndex(form.select_) ? models[form.select_] : nullptr;
  if (chosen) DrawBar(g, *chosen, form.GetWork<EquipWork>().place->GetModel());
  form.DrawWindow(g, {222, 183}, {}, u"設備");
  DrawShelves(form, g, GetShelves(form), TouchCommand::Hint::Shown,
              [&](int index, const Rect& frame) { DrawModel(form, g, *models[index], frame); });
  DrawText(form, g, chosen);
}

void ChangeTab(SubForm& form, GameView::Value value) {
  // As the new shelf may be shorter, it is opened afresh without a row instead of keeping the old
  // index.
  if (value == GameView::VALUE_TAB) OpenShelf(form, GetShelves(form), form.tab_);
}

const ScreenOps kEquipChoice{.type = TYPE_STORE_EQUIP_BUILD,
                             .rightKey = SOFT_MODORU,
                             .init = InitEquipChoice,
                             .pro = ProEquipChoice,
                             .draw = DrawEquipChoice,
                             .changed = ChangeTab};

}  // namespace

Ref<SubForm> MakeEquipChoice(ShopChip::Equip& place) {
  Ref<SubForm> form = MakeRef<SubForm>(kEquipChoice);
  form->GetWork<EquipWork>().place = &place;
  return form;
}

// The type of what stands in the place is used as an index into TYPE_LIST, so the message names
// the kind and not the single model.
String ExplainLastEquip(const ShopChip::Equip& place) {
  return Language::LT(u"<0>の<br>最後の一つははずせません",
                      StoreEquip::TYPE_LIST[place.GetModelType()]);
}

bool HasNewEquip() {
  return std::ranges::any_of(DataTables::GetInstance().storeEquipList_, &StoreEquip::IsNew);
}

}  // namespace brothwick
