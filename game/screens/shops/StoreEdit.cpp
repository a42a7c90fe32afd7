/*
 * Runs the window for looking after a shop as four steps of a single form: the overview, the
 * kitchen commands, the places of the appliances and the parts of the interior. A maker stores the
 * shop, the first step and the picture in EditedShop, and Init opens that step. Pro then moves the
 * picture on and gives control to the function of the current step, which reads the keys and
 * either pushes another window or changes the step through Open or GoBack. All steps share
 * form.select_, which means something else in each of them.
 */
#include "game/screens/shops/StoreEdit.h"

#include "framework/app/Canvas.h"
#include "framework/app/FormManagerBase.h"
#include "framework/app/touch/TouchEvent.h"
#include "game/data/EventIds.h"
#include "game/drawing/LibSprites.h"
#include "game/forms/MapScreen.h"
#include "game/forms/MessageBox.h"
#include "game/map/ShopMap.h"
#include "game/map/StoreInfo.h"
#include "game/player/Furnishing.h"
#include "game/player/Player.h"
#include "game/screens/market/FoodShop.h"
#include "game/screens/market/ItemShop.h"
#include "game/screens/market/UpgradeShop.h"
#include "game/screens/ramen/RamenAnalysis.h"
#include "game/screens/shops/BowlChoice.h"
#include "game/screens/shops/EquipChoice.h"
#include "game/screens/shops/InteriorChange.h"
#include "game/screens/shops/MenuEdit.h"
#include "game/screens/shops/QueueRemoval.h"
#include "game/screens/shops/StoreEditDraw.h"
#include "game/screens/staff/ClerkList.h"
#include "game/screens/story/EventDriver.h"

namespace brothwick {
namespace {

using Step = EditedShop::Step;

// Every change of step within the window goes through here, because select_ must be set anew and
// the picture centred for what now covers it. In the overview the info box takes the left 74
// pixels, so the free area begins at 74.
void Open(SubForm& form, Step step, int choice = 0) {
  constexpr Rect kBesideBooks{74, 48, 166, 88}, kAll{0, 0, 240, 136};
  form.GetWork<EditedShop>().picture.Center(step == EditedShop::kOverview ? kBesideBooks : kAll);
  form.select_ = choice;
  form.GoTo(step);
}

// Closes the window if the current step is the one it began with; the step and choice passed in
// are then ignored. A branch's kitchen opened directly begins at kCommands, so going back from
// kPlaces leads there, and going back once more closes it.
void GoBack(SubForm& form, Step step, int choice = 0) {
  if (form.processStep_ == form.GetWork<EditedShop>().home) return form.Pop();
  Open(form, step, choice);
}

// Only branches have a floor of their own to queue on.
Step GetKitchenStep(const StoreInfo& shop) {
  return shop.IsMainShop() ? EditedShop::kPlaces : EditedShop::kCommands;
}

void OpenChosen(SubForm& form, StoreInfo& shop) {
  switch (form.select_) {
    case EditedShop::kStaff: return form.Push(MakeClerkList(shop));
    case EditedShop::kMeals: return form.Push(MakeMenuEdit(shop));
    case EditedShop::kKitchen: return Open(form, GetKitchenStep(shop));
    default: return Open(form, EditedShop::kParts);
  }
}

void ProOverview(SubForm& form, StoreInfo& shop) {
  constexpr int kColumn = 2;
  for (const EditedShop::Shortcut& shortcut : EditedShop::GetShortcuts()) {
    // The key is a bit number, hence the shift. GetShortcuts returns only what is open, so the
    // keys of the others do nothing here.
    if (IsPushKey(1 << shortcut.key)) return form.Push(shortcut.open(shop));
  }
  if (Canvas::GetInstance().CheckKeyRepeat(KEY_LEFT | KEY_RIGHT)) {
    // The buttons are numbered down two columns of two, so a step sideways is two numbers. From 1
    // it leads to 3, and from 3 to (3 + 2) % 4 = 1; left and right therefore do the same.
    form.select_ = (form.select_ + kColumn) % EditedShop::kButtons;
  } else {
    SubForm::MoveByKeys(form.select_, EditedShop::kButtons, KEY_UP, KEY_DOWN);
  }
  if (IsPushKey(KEY_SELECT)) {
    OpenChosen(form, shop);
  } else if (IsPushSoftLabel(SOFT_MODORU)) {
    form.Pop();
  }
}

// The map waits for the floor when all windows have closed.
void LayQueue(SubForm& form, StoreInfo& branch) {
  // The limit is a state of the player, not of the branch. With a limit of 4, a branch that has 4
  // floors is refused.
  if (branch.waitFloors_.Size() >= Player::GetInstance().state_[STATE_LINE_FLOOR]) {
    return form.Push(u"これ以上行列床を設置できません");
  }
  MapScreen& map = MapScreen::GetInstance();
  map.ShowMap(ShopMap::MODE_MUSEUM);
  // Looks at the cell of the branch's ticket chip and leaves the scale as it is.
  map.LookAt(MapBase::GetCellCenter(branch.GetTicketChip()->cell_), map.GetScale());
  map.AddWaitFloorMode(branch);
  FormManagerBase& forms = *FormManagerBase::GetInstance();
  // Popping this form alone would not be enough, since it may itself have been opened from another
  // window, such as the list of shops.
  forms.ChangeCurrentForm(forms.GetDownForm());
}

void TakeUpQueue(SubForm& form, StoreInfo& branch) {
  // One floor has to stay, so a branch with a single one is refused as well.
  if (branch.waitFloors_.Size() < 2) return form.Push(u"撤去できる行列床がありません");
  form.Push(MakeQueueRemoval(branch));
  form.wait_ = 1;  // out of view, so that the map can be seen
}

void ProCommands(SubForm& form, StoreInfo& branch) {
  constexpr int kCount = std::size(EditedShop::kCommandNames);
  SubForm::MoveByKeys(form.select_, kCount, KEY_UP, KEY_DOWN);
  if (IsPushKey(KEY_SELECT)) {
    switch (form.select_) {
      case EditedShop::kChangeKitchen: return Open(form, EditedShop::kPlaces);
      case EditedShop::kLayQueue: return LayQueue(form, branch);
      default: return TakeUpQueue(form, branch);
    }
  } else if (IsPushSoftLabel(SOFT_MODORU)) {
    GoBack(form, EditedShop::kOverview, EditedShop::kKitchen);
  }
}

// Explains only a refusal because the appliance is the last of its kind; after other results no
// message follows.
void TakeOut(SubForm& form, ShopChip::Equip& place) {
  if (Furnishing::TakeOut(place) != Furnishing::Result::LastOfItsKind) return;
  form.Push(ExplainLastEquip(place));
}

void LeaveKitchen(SubForm& form, const StoreInfo& shop) {
  // Comes before both ways out, so the player stays with the places while an appliance is lacking,
  // even if this window was opened on the kitchen.
  if (const auto lack = FindEquipLack(shop)) return form.Push(Explain(*lack));
  if (shop.IsMainShop()) return GoBack(form, EditedShop::kOverview, EditedShop::kKitchen);
  GoBack(form, EditedShop::kCommands);
}

void ProPlaces(SubForm& form, StoreInfo& shop) {
  // While the tutorial takes the turn, the keys are left for a later pass.
  if (EventDriver::ExeTutorial(data::EV_FIRST_STORE_EQUIP_SET)) return;
  form.list_.MoveByKeys(form.select_, shop.equipChips_.Size());
  form.GetWork<EditedShop>().picture.LookAt(form.select_);
  // Looked up after the keys have moved the choice, so the label and the actions below concern the
  // place now chosen. The choice must be an index into equipChips_.
  ShopChip::Equip& place = *shop.equipChips_[form.select_]->store_->equip_;
  // Replaces the labels set by Pro: taking out is offered only where an appliance stands.
  form.SetSoftLabel(place.GetModel() ? SOFT_TEKKYO : SOFT_NONE, SOFT_MODORU);
  if (IsPushKey(KEY_SELECT)) {
    form.Push(MakeEquipChoice(place));
  } else if (IsPushSoftLabel(SOFT_MODORU)) {
    LeaveKitchen(form, shop);
  } else if (IsPushSoftLabel(SOFT_TEKKYO)) {
    TakeOut(form, place);
  }
}

// In two rows of three; the last cell is empty.
void MovePart(int& part) {
  constexpr int kColumns = 3;
  Canvas& keys = Canvas::GetInstance();
  int column = part % kColumns, row = part / kColumns;
  if (keys.CheckKeyRepeat(KEY_LEFT)) {
    column = (column + kColumns - 1) % kColumns;
  } else if (keys.CheckKeyRepeat(KEY_RIGHT)) {
    column = (column + 1) % kColumns;
  } else if (keys.CheckKeyRepeat(KEY_UP | KEY_DOWN)) {
    row = 1 - row;
  }
  const int moved = column + kColumns * row;
  // A move onto the empty cell is dropped and the choice stays. From part 2, down gives 2 + 3 = 5,
  // which is no part; left from 3 and right from 4 end at 5 too.
  if (moved < data::ID_ALL) part = moved;
}

void ProParts(SubForm& form, StoreInfo& shop) {
  MovePart(form.select_);
  if (IsPushKey(KEY_SELECT)) {
    form.Push(MakeInteriorChange(shop, static_cast<data::StorePatternPart>(form.select_)));
  } else if (IsPushSoftLabel(SOFT_MODORU)) {
    GoBack(form, EditedShop::kOverview, EditedShop::kInterior);
  }
}

void Init(SubForm& form) {
  // Ten places show at once in two rows of five. Five steps of 47 make 235, just under the 240 of
  // the screen area.
  form.list_.Reset({.visible = 10, .step = 47, .div = 2, .way = SlipList::Way::Right});
  // Keeps the choice a maker has set, so that must be done before the form starts.
  Open(form, form.GetWork<EditedShop>().home, form.select_);
}

void Pro(SubForm& form) {
  EditedShop& work = form.GetWork<EditedShop>();
  work.picture.Frame();
  // The usual labels, set on each pass before the step runs; ProPlaces may then put its own in
  // their place.
  form.SetSoftLabel(SOFT_NONE, SOFT_MODORU);
  switch (form.processStep_) {
    case EditedShop::kOverview: return ProOverview(form, *work.shop);
    case EditedShop::kCommands: return ProCommands(form, *work.shop);
    case EditedShop::kPlaces: return ProPlaces(form, *work.shop);
    default: return ProParts(form, *work.shop);
  }
}

bool Touch(SubForm& form, const TouchEvent& event) {
  if (event.component->id != GameView::ID_DRUG_CAMERA) return false;
  ShopPicture& picture = form.GetWork<EditedShop>().picture;
  if (form.processStep_ == EditedShop::kPlaces) {
    if (const auto place = picture.FindTapped(event)) {
      form.select_ = *place;
      // A tap on an appliance in the picture becomes a press of the select key, so ProPlaces
      // handles both alike.
      Canvas::GetInstance().KeyClick(KEY_SELECT);
    }
  }
  // The picture gets the event even after a tap was found, as it also has to follow the finger.
  picture.Touch(event);
  return true;
}

const ScreenOps kStoreEdit{.type = TYPE_STORE_EDIT,
                           .rightKey = SOFT_MODORU,
                           .isStage = true,
                           .hasScenes = true,
                           .init = Init,
                           .pro = Pro,
                           .draw = DrawStoreEdit,
                           .touch = Touch};

// Makes a plain function for each flag, because Shortcut::isOpen is a function pointer without
// arguments and could not carry the flag.
template <EventFlag flag>
bool IsOpen() {
  return Player::GetInstance().CheckEventFlag(flag);
}

// Only notes the first step; Init enters it, since the list has to be set up before.
Ref<SubForm> MakeEdit(StoreInfo& shop, Step home) {
  Ref<SubForm> form = MakeRef<SubForm>(kStoreEdit);
  EditedShop& work = form->GetWork<EditedShop>();
  work.shop = &shop;
  work.home = home;
  work.picture = ShopPicture(shop);
  return form;
}

}  // namespace

// An interior never lacks anything, so its button, like a number beyond the last one, gives an
// empty result.
std::optional<ShopLack> EditedShop::FindLack(const StoreInfo& shop, int button) {
  switch (button) {
    case kStaff: return FindStaffLack(shop);
    case kMeals: return FindMenuLack(shop);
    case kKitchen: return FindEquipLack(shop);
    default: return {};
  }
}

// Built anew on each call, so keys and drawing both follow what is open at that moment. The order
// matters: DrawShortcuts places the first entry at the far right and the rest to its left.
Vector<EditedShop::Shortcut> EditedShop::GetShortcuts() {
  enum Icon : int { kLaboratory = 13, kBowl = 15, kItems = 19, kUpgrades };
  constexpr Shortcut kAll[] = {{KEYID_6, kLaboratory, IsOpen<FLAG_OPEN_ANALYSIS>, IsLaboratoryNew,
                                [](StoreInfo&) { return MakeRamenAnalysis(); }},
                               {KEYID_5, kUpgrades, IsOpen<FLAG_OPEN_STRENGTH>, IsUpgradeShopNew,
                                [](StoreInfo&) { return MakeUpgradeShop(); }},
                               {KEYID_3, kItems, IsOpen<FLAG_OPEN_ITEM_SHOP>, HasNewItemsOnSale,
                                [](StoreInfo&) { return MakeItemShop(); }},
                               {KEYID_2, Lib::SHORTCUT_FOOD_SHOP, IsFoodShopOpen, HasNewFood,
                                [](StoreInfo&) { return MakeFoodShop(); }},
                               {KEYID_7, kBowl, HasBowlChoice, HasNewBowls, MakeBowlChoice}};
  Vector<Shortcut> open;
  for (const Shortcut& shortcut : kAll) {
    if (shortcut.isOpen()) open.AddElement(shortcut);
  }
  return open;
}

// It begins where something is missing, or else with the first button.
Ref<SubForm> MakeStoreEdit(StoreInfo& shop) {
  Ref<SubForm> form = MakeEdit(shop, EditedShop::kOverview);
  // If only the kitchen lacks something, this stops at 2. With no lack it runs to 4, which the
  // remainder below turns into 0.
  while (form->select_ < EditedShop::kButtons && !EditedShop::FindLack(shop, form->select_)) {
    form->select_++;
  }
  form->select_ %= EditedShop::kButtons;
  return form;
}
Ref<SubForm> MakeKitchenEdit(StoreInfo& shop) { return MakeEdit(shop, GetKitchenStep(shop)); }
Ref<SubForm> MakeInteriorEdit(StoreInfo& shop) { return MakeEdit(shop, EditedShop::kParts); }

Ref<SubForm> MakeQueueEdit(StoreInfo& branch) {
  Ref<SubForm> form = MakeKitchenEdit(branch);
  // Fits a branch only: its kitchen opens on the commands, where this number is the laying of a
  // queue. For the main shop it would pick a place instead.
  form->select_ = EditedShop::kLayQueue;
  return form;
}

}  // namespace brothwick
