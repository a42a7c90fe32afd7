#include "game/screens/shops/MenuEdit.h"

#include "framework/app/Canvas.h"
#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "game/data/ClerkModel.h"
#include "game/data/DataTables.h"
#include "game/data/EventIds.h"
#include "game/data/StoreData.h"
#include "game/drawing/LibDigits.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/LibWindows.h"
#include "game/drawing/SebIds.h"
#include "game/map/StoreInfo.h"
#include "game/map/people/HumanClerk.h"
#include "game/player/Player.h"
#include "game/screens/Boxes.h"
#include "game/screens/Buttons.h"
#include "game/screens/kitchen/TargetPanel.h"
#include "game/screens/ramen/CookRamen.h"
#include "game/screens/ramen/CourseCreate.h"
#include "game/screens/ramen/RamenBoxes.h"
#include "game/screens/ramen/RamenList.h"
#include "game/shell/EventDriver.h"

namespace brothwick {
namespace {

// Where a new ramen comes from. Its window gives it once it has closed.
struct Source {
  StringView caption;
  Ref<SubForm> (*open)(const StoreInfo& shop);
  Ref<RamenRecipe> (*get)(SubForm& window);
};
constexpr Source kSources[] = {
    {u"一覧から選ぶ", MakeRamenList, GetChosenRamen},
    {u"ラーメン製作", [](const StoreInfo&) { return MakeCookRamen(); }, GetCookedRamen},
    {u"新ﾒﾆｭｰ作成", [](const StoreInfo&) { return MakeCourseCreate(); }, GetCourseRamen},
};
// The last one needs noodles and soups of one's own.
std::span<const Source> GetSources() {
  const bool isHomeMade = Player::GetInstance().CheckEventFlag(FLAG_OPEN_S_N_CREATE);
  return std::span(kSources).first(isHomeMade ? 3 : 2);
}

enum Step : int { kMenu, kAdd };

struct MenuWork : ScreenWork {
  Ptr<StoreInfo> shop;
  int source = 0;
  Ref<SubForm> opened;  // the window of that source
  TargetPanel panel;    // about the chosen ramen

  bool HasRoom() const { return shop->menu_.Size() < shop->GetBaseModelData().menuNum_; }
};

void TakeOff(SubForm& form) {
  StoreInfo& shop = *form.GetWork<MenuWork>().shop;
  if (shop.IsMainShop() && shop.menu_.Size() < 2) {
    return form.Push(u"本店の最後の一つは<br>はずせません");
  }
  const Ref<RamenRecipe> ramen = shop.menu_[form.select_];
  shop.RemoveMenu(ramen);
  Player::GetInstance().ramenRecipe_.InsertElementAt(ramen, 0);
}

bool WarnOfDifficulty(const StoreInfo& shop) {
  for (const Ref<RamenRecipe>& ramen : shop.menu_) {
    if (shop.CheckDifficult(*ramen)) {
      return EventDriver::ExeTutorial(data::EV_FIRST_DIFFICLUT_MENU);
    }
  }
  return false;
}

// An empty book has nothing to choose from.
void OpenSources(SubForm& form) {
  form.GetWork<MenuWork>().source = Player::GetInstance().ramenRecipe_.IsEmpty() ? 1 : 0;
  form.GoTo(kAdd);
}

void ProMenu(SubForm& form) {
  const MenuWork& work = form.GetWork<MenuWork>();
  if (WarnOfDifficulty(*work.shop)) return;
  const int count = work.shop->menu_.Size();
  form.list_.MoveByKeys(form.select_, count + (work.HasRoom() ? 1 : 0));
  SubForm::MoveByKeys(form.page_, RAMEN_PAGE_END, KEY_LEFT, KEY_RIGHT);
  const bool isRamen = form.select_ < count;
  form.SetSoftLabel(isRamen ? SOFT_HAZUSU : SOFT_NONE, SOFT_MODORU);
  if (Canvas::GetInstance().CheckKeyPulse(KEY_SELECT)) {
    if (!isRamen) return OpenSources(form);
    TargetPanel::Forget();
    form.GetWork<MenuWork>().panel.Open(TargetPanel::Menu{work.shop, form.select_});
  } else if (IsPushSoftLabel(SOFT_MODORU)) {
    form.Pop();
  } else if (IsPushSoftLabel(SOFT_HAZUSU)) {
    TakeOff(form);
  }
}

void ProAdd(SubForm& form) {
  MenuWork& work = form.GetWork<MenuWork>();
  SubForm::MoveByKeys(work.source, static_cast<int>(GetSources().size()), KEY_UP, KEY_DOWN);
  if (Canvas::GetInstance().CheckKeyPulse(KEY_SELECT)) {
    work.opened = kSources[work.source].open(*work.shop);
    form.Push(work.opened);
    form.GoTo(kMenu);
  } else if (IsPushSoftLabel(SOFT_MODORU)) {
    form.GoTo(kMenu);
  }
}

void ProMenuEdit(SubForm& form) {
  MenuWork& work = form.GetWork<MenuWork>();
  if (const Ref<SubForm> closed = std::exchange(work.opened, nullptr)) {
    if (const auto ramen = kSources[work.source].get(*closed)) work.shop->TakeFromBook(ramen);
  }
  if (work.panel.IsOpen()) return work.panel.Step(form);
  form.processStep_ == kMenu ? ProMenu(form) : ProAdd(form);
}

// How much of it the guests have bought this month.
void DrawSold(Graphics& g, Point corner, const RamenRecipe& ramen) {
  constexpr int kBowls = 2;
  const int x = corner.X + 47, y = corner.Y + 3;
  Lib::DrawNumImage(g, RESCOM_SEB_NUM_YELLOW_2, ramen.monthly_.buyCount, x, y,
                    {.anchor = Graphics::ANCHOR_RIGHT});
  Lib::GetCommonPack().DrawSeb(g, x, y, RESCOM_SEB_TEN, kBowls);
}

// Instead of its values, when a cook is not up to it.
void DrawDifficulty(Graphics& g, const RamenRecipe& ramen, const HumanClerk& cook) {
  const int x = kRamenValues.X, y = kRamenValues.Y, width = kRamenValues.Width;
  Lib::DrawBox(g, kRamenValues);
  Lib::GetWindowPack().DrawSeb(g, x + 3, y + 2, RESWINDOW_SEB_CAUTION);
  const String text = Language::LT(u"<co=255,0,0>難しくて</co>うまく調理できません");
  g.DrawString2(Lib::LF(g, Lib::GetEraseTagStr(text), width - 26, u"11,,"), text,
                x + 12 + width / 2, y + 5, Graphics::kTopCenter, COLOR_FONT_BLACK);
  DataTables::GetInstance().clerkList_[cook.clerk_->modelID_]->DrawHead(g, x + 14, y + 38);
  const auto drawValue = [&](StringView label, int left, int value, int color, SebCommon digits) {
    const String caption = Language::LT(label);
    Lib::SetGraphicsColor(g, color);
    g.DrawString(Lib::LF(g, caption, 48, u"10,,+1"), caption, left, y + 23);
    Lib::DrawNumImage(g, digits, value, left + 84, y + 26, {.anchor = Graphics::ANCHOR_RIGHT});
  };
  drawValue(u"調理", x + 30, cook.GetParam(PARAM_COOK), 0x1D33AB, RESCOM_SEB_NUM_YELLOW_2);
  drawValue(u"難しさ", x + 124, ramen.GetDifficult(), 0xD61C08, RESCOM_SEB_NUM_BLUE);
}

void DrawRoom(Graphics& g, int most) {
  Lib::DrawBox(g, kRamenValues);
  const Point middle{kRamenValues.X + kRamenValues.Width / 2, kRamenValues.Y + 20};
  g.DrawString(Language::LT(u"最大<0>個", most), middle.X, middle.Y, Graphics::kCenter,
               COLOR_FONT_BLACK);
}

void DrawChosen(SubForm& form, Graphics& g, const StoreInfo& shop) {
  if (form.select_ >= shop.menu_.Size()) return DrawRoom(g, shop.GetBaseModelData().menuNum_);
  const RamenRecipe& ramen = *shop.menu_[form.select_];
  if (const Ptr<HumanClerk> cook = shop.CheckDifficult(ramen)) {
    DrawDifficulty(g, ramen, *cook);
  } else {
    DrawRamenValues(form, g, ramen);
  }
}

void DrawMenuEdit(SubForm& form, Graphics& g) {
  MenuWork& work = form.GetWork<MenuWork>();
  const StoreInfo& shop = *work.shop;
  DrawTallWindow(form, g, u"販売メニュー");
  const auto drawMarks = [&](const RamenRecipe& ramen, Point corner) {
    DrawSold(g, corner, ramen);
    if (!shop.CheckDifficult(ramen)) return;
    Lib::GetWindowPack().DrawSeb(g, corner.X + 3, corner.Y + 1, RESWINDOW_SEB_CAUTION);
  };
  DrawRamenShelf(form, g,
                 {.ramen = GetMenu(shop),
                  .bowl = shop.GetBowl(),
                  .hasRoom = work.HasRoom(),
                  .drawMarks = drawMarks});
  DrawChosen(form, g, shop);
  if (work.panel.IsOpen()) return work.panel.Draw(form, g);
  if (form.processStep_ != kAdd) return;
  std::vector<Choice> choices;
  for (const Source& source : GetSources()) choices.push_back({Language::LT(source.caption)});
  DrawSubCommandBox(form, g, u"ﾒﾆｭｰ追加", choices, work.source, GameView::VALUE_2);
}

Ptr<int> GetField(SubForm& form, GameView::Value value) {
  MenuWork& work = form.GetWork<MenuWork>();
  return value == GameView::VALUE_2 ? &work.source : work.panel.GetField(value);
}

const ScreenOps kMenuEdit{.type = TYPE_MENU_EDIT,
                          .rightKey = SOFT_MODORU,
                          .init = ResetRamenShelf,
                          .pro = ProMenuEdit,
                          .draw = DrawMenuEdit,
                          .getField = GetField};

}  // namespace

Ref<SubForm> MakeMenuEdit(StoreInfo& shop) {
  Ref<SubForm> form = MakeRef<SubForm>(kMenuEdit);
  form->GetWork<MenuWork>().shop = &shop;
  return form;
}

}  // namespace brothwick
