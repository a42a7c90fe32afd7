#include "game/screens/ramen/CookRamen.h"

#include "framework/app/Canvas.h"
#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "game/data/Customer.h"
#include "game/data/EventIds.h"
#include "game/data/InstantNoodles.h"
#include "game/data/InstantSoup.h"
#include "game/data/Noodles.h"
#include "game/drawing/LibDigits.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/LibWindows.h"
#include "game/drawing/SebIds.h"
#include "game/map/StoreInfo.h"
#include "game/map/people/HumanClerk.h"
#include "game/player/Player.h"
#include "game/player/recipes/RamenAssembly.h"
#include "game/screens/Boxes.h"
#include "game/screens/Buttons.h"
#include "game/screens/MessageBox.h"
#include "game/screens/company/AddExp.h"
#include "game/screens/ramen/RamenBoxes.h"
#include "game/shell/AppData.h"
#include "game/shell/EventDriver.h"
#include "game/shell/StatusBar.h"
#include "runtime/compat/JString.h"

namespace brothwick {
namespace {

enum Step : int { kChoose, kTaste };
enum Focus : int { kSoup, kNoodles, kStart, kFocusEnd };

struct CookWork : ScreenWork {
  Vector<Ref<NoodlesRecipe>> noodles;
  Vector<Ref<SoupRecipe>> soups;
  int chosenNoodles = 0, chosenSoup = 0;
  bool isLesson = false, hasTalked = false;
  Ref<RamenRecipe> ramen;
  int exp = 0;

  const Ref<NoodlesRecipe>& GetNoodles() const { return noodles[chosenNoodles]; }
  const Ref<SoupRecipe>& GetSoup() const { return soups[chosenSoup]; }
  int64_t GetCost() const { return RamenAssembly::GetCost(*GetNoodles(), *GetSoup()); }
};

bool IsOnSale(const data::InstantGoods& packet) {
  return packet.stockFlag_ == Lib::YES || packet.GetNum() > 0;
}

void InitCook(SubForm& form) {
  CookWork& work = form.GetWork<CookWork>();
  const DataTables& tables = DataTables::GetInstance();
  const Player& player = Player::GetInstance();
  for (const auto& packet : tables.instandNoodlesList_) {
    if (!IsOnSale(*packet)) continue;
    work.noodles.AddElement(MakeRef<NoodlesRecipe>(NoodlesRecipe::Open(*packet)));
  }
  for (const auto& packet : tables.instantSoupList_) {
    if (!IsOnSale(*packet)) continue;
    work.soups.AddElement(MakeRef<SoupRecipe>(SoupRecipe::Open(*packet)));
  }
  for (const Ref<NoodlesRecipe>& own : player.noodlesRecipes_) work.noodles.AddElement(own);
  for (const Ref<SoupRecipe>& own : player.soupRecipe_) work.soups.AddElement(own);
}

// The mark of home-made ones is their own, that of the others stands on the packet.
template <class Recipe, class Packets>
Lib::Flag& GetNewMark(Recipe& recipe, const Packets& packets) {
  return recipe.modelID_ < 0 ? recipe.new_ : packets[recipe.modelID_]->stockNew_;
}

void Ask(SubForm& form) {
  const int64_t cost = form.GetWork<CookWork>().GetCost();
  if (cost > Player::GetInstance().GetMoney()) return form.Push(u"お金がたりません");
  form.Push(cost > 0 ? Language::LT(u"<0>Ｇ支払い<br>作成を開始します", Lib::Comma(cost))
                     : Language::LT(u"作成を開始します"),
            BUTTONSTR_HAI_IIE);
}

// All that the soup makes of the noodles, at once.
void Cook(SubForm& form) {
  CookWork& work = form.GetWork<CookWork>();
  AppData::GetInstance().PlaySe(RESSND_SE_RAMEN);
  Player& player = Player::GetInstance();
  RamenAssembly assembly(work.GetNoodles(), work.GetSoup());
  const Vector<Ptr<HumanClerk>>& clerks = player.GetMainShopInfo().clerk_;
  assembly.Run(clerks.IsEmpty() ? nullptr : clerks[0]->clerk_);
  work.ramen = assembly.Complete();
  player.ramenRecipe_.AddElement(work.ramen);
  work.exp = assembly.GetExp();
  form.GoTo(kTaste);
  form.SetSoftLabel(SOFT_NONE, SOFT_NONE);
}

void ProChoose(SubForm& form) {
  CookWork& work = form.GetWork<CookWork>();
  if (work.isLesson && !std::exchange(work.hasTalked, true)) {
    EventDriver::ExeTutorial(data::EV_COOK_RAMEN_TUTORIAL);
    return;
  }
  form.SetSoftLabel(SOFT_NONE, work.isLesson ? SOFT_NONE : SOFT_MODORU);
  SubForm::MoveByKeys(form.select_, kFocusEnd, KEY_UP, KEY_DOWN);
  if (form.select_ == kSoup) {
    SubForm::MoveByKeys(work.chosenSoup, work.soups.Size(), KEY_LEFT, KEY_RIGHT);
  } else if (form.select_ == kNoodles) {
    SubForm::MoveByKeys(work.chosenNoodles, work.noodles.Size(), KEY_LEFT, KEY_RIGHT);
  }
  if (Canvas::GetInstance().CheckKeyPulse(KEY_SELECT)) {
    if (form.select_ == kStart) {
      Ask(form);
    } else {
      form.select_ = form.select_ == kSoup ? kNoodles : kStart;
    }
  } else if (IsPushSoftLabel(SOFT_MODORU)) {
    form.Pop();
  }
}

void ProCook(SubForm& form) {
  if (form.processStep_ == kChoose) {
    const std::optional<int> answer = form.TakeAnswer();
    return answer == kYes ? Cook(form) : ProChoose(form);
  }
  if (!Canvas::GetInstance().CheckKeyPulse(KEY_SELECT)) return;
  const int exp = form.GetWork<CookWork>().exp;
  if (exp > 0) form.Push(MakeAddExp(exp));
  form.Pop();
}

// What is chosen is yellow; its arrows go through all that there is.
void DrawFrame(Graphics& g, const Rect& area, bool isChosen) {
  Lib::DrawBox(g, area, std::array{0x129871, 0x237559, 0xE7FBED});
  Lib::FillGradationRectV(g, Lib::Inset(area, 3), isChosen ? 0xFFEE3A : 0xCAFBD4,
                          isChosen ? 0xFFFEEA : 0xE7FBED, 1);
  if (!isChosen) return;
  for (int i = 1; i <= 3; i++) {
    Lib::Outline(g, i % 2 == 1 ? 0xFF7503 : 0xFFA201, Lib::Inset(area, -i));
  }
}

struct Ingredient {
  Focus focus;
  int chosen, count;
  String name;
  Lib::Flag& newMark;
  std::function<void(const Rect& area)> drawPicture;
};

constexpr Size kCard{111, 98};
constexpr int kCardY = 24;

// A picture of the choice, and below it what it is.
void DrawChoice(SubForm& form, Graphics& g, int x, const Ingredient& choice) {
  const Rect frame{x, kCardY, kCard.Width, kCard.Height};
  const bool isChosen = form.select_ == choice.focus;
  DrawFrame(g, frame, isChosen);
  String name = choice.name;
  if (choice.count > 1) {
    name += Language::Japanese() ? u"" : u" ";
    name += JString::ValueOf(choice.chosen + 1) + u"/" + JString::ValueOf(choice.count);
  }
  Lib::DrawFitting(g, name, x + kCard.Width / 2, kCardY + 5, kCard.Width - 8, Graphics::kTopCenter,
                   COLOR_FONT_BLACK);
  const Rect picture{x + 4, kCardY + 20, kCard.Width - 8, 54};
  Lib::DrawBox(g, picture, std::array{0x7D3F29, 0x5B2B18, 0x8C4A2C});
  choice.drawPicture(picture);
  form.DrawNew(g, choice.newMark, picture.X + 2, picture.Y + 2);
  if (!isChosen) {
    form.AddTouch(g, frame,
                  TouchCommand::Enter(GameView::Join(GameView::VALUE_SELECT, choice.focus),
                                      TouchCommand::Hint::Hidden));
  } else if (choice.count > 1) {
    form.DrawLRArrow(g, x + 6, kCardY + 46, kCard.Width - 12, FormToolbox::ArrowReach::Near);
  }
}

void DrawSoup(Graphics& g, const Rect& area, const SoupRecipe& soup) {
  const Point corner = Lib::GetCenterPos(Lib::GetWindowPack().GetSeb(RESWINDOW_SEB_SOUP), area);
  soup.DrawSoup(g, corner.X, corner.Y);
  data::Customer::DrawSoupBox(g, area.X + 10, area.Bottom() + 3, soup.GetFeatureIndex());
}

void DrawNoodles(Graphics& g, const Rect& area, const NoodlesRecipe& noodles) {
  constexpr int kHeight = 38;
  const NoodlesParams& params = noodles.params_;
  data::Noodles::Draw(g, area.X + area.Width / 2, area.Y + (area.Height - kHeight) / 2, params);
  data::Customer::DrawNoodlesBox(g, area.X + 10, area.Bottom() + 3,
                                 GetShapeStr(params.thickType, params.shapeType));
}

// Between the two: how well they go together, once the player has tried it.
void DrawMatch(Graphics& g, const CookWork& work) {
  constexpr Rect kBox{109, kCardY + 38, 19, 19};
  Lib::DrawBox(g, kBox);
  const auto match = Player::GetInstance().CheckCompati(work.GetNoodles()->params_,
                                                        work.GetSoup()->GetFeatureIndex());
  if (match) {
    Lib::DrawCenterSeb(g, Lib::GetWindowPack(), kBox, RESWINDOW_SEB_COMPATI_ICON, *match);
  } else {
    g.DrawString(u"?", kBox.X + kBox.Width / 2 + 1, kBox.Y + 4, Graphics::kTopCenter,
                 COLOR_FONT_BLUE);
  }
}

// Of a bowl: what guests pay for it, and what it takes.
void DrawPrices(Graphics& g, const CookWork& work) {
  constexpr Rect kBox{6, kCardY + kCard.Height + 6, 224, 22};
  const NoodlesRecipe& noodles = *work.GetNoodles();
  const SoupRecipe& soup = *work.GetSoup();
  Lib::DrawBox(g, kBox);
  const auto draw = [&](StringView label, int x, int color, int64_t value) {
    g.DrawString(Language::LT(label), x, kBox.Y + 6, Graphics::kTopLeft, color);
    Lib::DrawCommaNum(g, value, x + 98, kBox.Y + 8, Graphics::ANCHOR_RIGHT);
  };
  draw(u"販売価格", 14, 0xFF0064FF, noodles.GetSalePrice() + soup.GetSalePrice());
  draw(u"材料費", 124, 0xFFFF1200, -(noodles.GetCostPrice() + soup.GetCostPrice()));
}

String GetStartText(int64_t cost) {
  if (cost == 0) return Language::LT(u"製作開始");
  const bool isTooMuch = cost > Player::GetInstance().GetMoney();
  return Language::LT(isTooMuch ? u"<co=255,0,0><0></co>Ｇで製作開始" : u"<0>Ｇで製作開始",
                      Lib::Comma(cost));
}

void DrawChoose(SubForm& form, Graphics& g) {
  const CookWork& work = form.GetWork<CookWork>();
  const DataTables& tables = DataTables::GetInstance();
  StatusBar::UpdateOffscreenTopBar(g);
  StatusBar::DrawGamePoint(g);
  form.DrawWindow(g, {236, 184}, {}, u"スープと麺を選びましょう");
  DrawChoice(form, g, 5,
             {kSoup, work.chosenSoup, work.soups.Size(), work.GetSoup()->GetName(),
              GetNewMark(*work.GetSoup(), tables.instantSoupList_),
              [&](const Rect& area) { DrawSoup(g, area, *work.GetSoup()); }});
  DrawChoice(form, g, 120,
             {kNoodles, work.chosenNoodles, work.noodles.Size(), work.GetNoodles()->GetName(),
              GetNewMark(*work.GetNoodles(), tables.instandNoodlesList_),
              [&](const Rect& area) { DrawNoodles(g, area, *work.GetNoodles()); }});
  DrawMatch(g, work);
  DrawPrices(g, work);
  DrawSelectBox(form, g, GetStartText(work.GetCost()), {15, 156, 200, 21},
                form.select_ == kStart ? ButtonState::Chosen : ButtonState::Ready,
                TouchCommand::Drug_sel(GameView::Join(GameView::VALUE_SELECT, kStart),
                                       TouchCommand::Hint::Hidden));
}

// The finished bowl, as large as it gets, and what it is worth.
void DrawTaste(SubForm& form, Graphics& g) {
  constexpr Rect kTable{8, 34, 215, 136};
  const RamenRecipe& ramen = *form.GetWork<CookWork>().ramen;
  DrawRamenWindow(form, g, u"ラーメン完成");
  Lib::DrawFitting(g, ramen.name_, kTable.X + kTable.Width / 2, 20, kTable.Width,
                   Graphics::kTopCenter, COLOR_FONT_BLUE);
  const data::Bowl& bowl = Player::GetInstance().GetMainShopInfo().GetBowl();
  g.PushClipRect(kTable.X, kTable.Y, kTable.Width, kTable.Height);
  Lib::DrawStretchedSeb(g, Lib::GetWindowPack(), 0, kTable.Y, RESWINDOW_SEB_TABLE_TOP, 0, {},
                        kTable.Height);
  DrawScaledRamen(g, {kTable.X + kTable.Width / 2, kTable.Bottom() - 2}, ramen, bowl, 2);
  g.PopClip();
  Lib::DrawBox(g, {kTable.X + 3, kTable.Bottom() - 20, 50, 17});
  Lib::DrawCommaNum(g, ramen.GetSalePrice(), kTable.X + 28, kTable.Bottom() - 16,
                    Graphics::ANCHOR_CENTER, {.unit = true});
  DrawRamenParams(form, g, ramen);
  Lib::GetCommonPack().DrawSeb(g, 214, 160, RESCOM_SEB_PUSH_BLINK, form.loopCounter_ / 8);
  GameView::AddTouch(GameView::ID_KEYCLICK);
}

void DrawCook(SubForm& form, Graphics& g) {
  form.processStep_ == kChoose ? DrawChoose(form, g) : DrawTaste(form, g);
}

const ScreenOps kCookRamen{
    .type = TYPE_COOK_RAMEN_2, .init = InitCook, .pro = ProCook, .draw = DrawCook};

}  // namespace

Ref<SubForm> MakeCookRamen(const CookingTask& task) {
  Ref<SubForm> form = MakeRef<SubForm>(kCookRamen);
  form->GetWork<CookWork>().isLesson = task.reason == CookingTask::Lesson;
  return form;
}

bool HasNewIngredients() {
  const DataTables& tables = DataTables::GetInstance();
  const Player& player = Player::GetInstance();
  const auto isNewPacket = [](const auto& packet) {
    return IsOnSale(*packet) && packet->stockNew_ == Lib::YES;
  };
  const auto isNew = [](const auto& own) { return own->new_ == Lib::YES; };
  return std::ranges::any_of(tables.instandNoodlesList_, isNewPacket) ||
         std::ranges::any_of(tables.instantSoupList_, isNewPacket) ||
         std::ranges::any_of(player.noodlesRecipes_, isNew) ||
         std::ranges::any_of(player.soupRecipe_, isNew);
}

Ref<RamenRecipe> GetCookedRamen(SubForm& kitchen) { return kitchen.GetWork<CookWork>().ramen; }

}  // namespace brothwick
