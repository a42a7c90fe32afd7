/*
 * Runs the list as one form with two steps over a shared ListWork. Rank sorts the ramen by what
 * ForeseeRally says of them for the rally in view, and has to run again when the rally or a ramen
 * changes, as the drawing takes the order as it is. kCommands works on the ramen at select_: it
 * either opens another form to change it, or stores it in chosen and closes. The caller then reads
 * the outcome from the same form with GetRallyChoice.
 */
#include "game/screens/ramen/RallyRamenList.h"

#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "game/data/RallyData.h"
#include "game/drawing/LibMath.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/LibWindows.h"
#include "game/drawing/SebIds.h"
#include "game/forms/Boxes.h"
#include "game/forms/Buttons.h"
#include "game/map/StoreInfo.h"
#include "game/player/Player.h"
#include "game/player/Spoils.h"
#include "game/rally/RallyForecast.h"
#include "game/screens/kitchen/GuestTastes.h"
#include "game/screens/ramen/EditTopping.h"
#include "game/screens/ramen/RamenBoxes.h"
#include "game/screens/ramen/UseRamenItem.h"
#include "runtime/compat/JString.h"

namespace brothwick {
namespace {

enum Step : int { kList, kCommands };
// DrawCommands lists its captions in this order, as command is the index of both.
enum Command : int { kToppings, kItems, kEnter, kCommandEnd };

// Below the pages of every list: what the judges would say. It is the first one here.
constexpr int kJudges = RAMEN_PAGE_END, kPages = kJudges + 1;

struct ListWork : ScreenWork {
  Vector<Ptr<data::RallyData>> rallies;
  // An index into rallies. GetRally doesn't check it, so rallies must not be empty.
  int rally = 0;
  Vector<RamenEntry> ramen;
  int command = kToppings;
  Ref<SubForm> kitchen;  // where the ramen is being changed
  Ref<RamenRecipe> chosen;

  const data::RallyData& GetRally() const { return *rallies[rally]; }
  RallyOdds Foresee(const RamenRecipe& recipe) const { return ForeseeRally(recipe, GetRally()); }
};

const data::Bowl& GetMainBowl() { return Player::GetInstance().GetMainShopInfo().GetBowl(); }

void Rank(ListWork& work) {
  // Each forecast is made once, before sorting, and not again for each comparison. Only the list
  // gets a new order: select_ stays, and then stands for whatever ramen has come to that place.
  std::vector<std::pair<int, RamenEntry>> rated;
  for (const RamenEntry& entry : work.ramen) {
    rated.emplace_back(work.Foresee(*entry.ramen).rating, entry);
  }
  Lib::ExchangeSort(rated, [](const auto& a, const auto& b) { return a.first > b.first; });
  work.ramen = {};
  for (const auto& [rating, entry] : rated) work.ramen.AddElement(entry);
}

void InitList(SubForm& form) {
  ListWork& work = form.GetWork<ListWork>();
  work.ramen = GetAllRamen();
  Rank(work);
  form.page_ = kJudges;
  ResetRamenShelf(form);
}

void ProRamen(SubForm& form) {
  ListWork& work = form.GetWork<ListWork>();
  if (work.ramen.IsEmpty()) {
    form.Push(u"ラーメンを所持していません");
    return form.Pop();
  }
  form.SetSoftLabel(SOFT_KIRIKAE, SOFT_MODORU);
  // Ratings belong to one rally, so another one brings another order. The cursor keeps its place
  // in the list, not its ramen.
  if (SubForm::MoveByKeys(work.rally, work.rallies.Size(), KEY_LEFT, KEY_RIGHT)) Rank(work);
  form.list_.MoveByKeys(form.select_, work.ramen.Size());
  if (IsPushKey(KEY_SELECT)) {
    work.command = kToppings;
    form.GoTo(kCommands);
  } else if (IsPushSoftLabel(SOFT_KIRIKAE)) {
    form.page_ = (form.page_ + 1) % kPages;
  } else if (IsPushSoftLabel(SOFT_MODORU)) {
    form.Pop();
  }
}

void Execute(SubForm& form) {
  ListWork& work = form.GetWork<ListWork>();
  const RamenEntry& entry = work.ramen[form.select_];
  // Entering closes the form with the ramen kept in chosen. The other commands leave the step at
  // kCommands, so the player comes back to them from the kitchen.
  if (work.command == kEnter) {
    work.chosen = entry.ramen;
    return form.Pop();
  }
  work.kitchen = work.command == kToppings
                     ? MakeEditTopping(entry.ramen, entry.GetBowl(GetMainBowl()))
                     : MakeRamenItems(entry.ramen);
  form.Push(work.kitchen);
}

// What has been done to the ramen may have moved it.
void FollowRamen(SubForm& form) {
  ListWork& work = form.GetWork<ListWork>();
  // Taken before Rank, since afterwards select_ may lead to another ramen.
  const Ref<RamenRecipe> ramen = work.ramen[form.select_].ramen;
  Rank(work);
  // Rank only reorders, so the ramen is still in the list. If it rises from place 4 to 1, the
  // cursor goes to 1 with it.
  const auto place = std::ranges::find(work.ramen, ramen, &RamenEntry::ramen);
  form.select_ = static_cast<int>(place - work.ramen.begin());
  form.list_.Follow(form.select_, work.ramen.Size());
}

void ProCommands(SubForm& form) {
  ListWork& work = form.GetWork<ListWork>();
  // Execute has set it, and it is cleared as it is read, so the ranking is done once for each
  // visit to the kitchen.
  if (std::exchange(work.kitchen, nullptr)) FollowRamen(form);
  form.SetSoftLabel(SOFT_NONE, SOFT_MODORU);
  SubForm::MoveByKeys(work.command, kCommandEnd, KEY_UP, KEY_DOWN);
  if (IsPushKey(KEY_SELECT)) {
    Execute(form);
  } else if (IsPushSoftLabel(SOFT_MODORU)) {
    form.GoTo(kList);
  }
}

void ProList(SubForm& form) { form.processStep_ == kList ? ProRamen(form) : ProCommands(form); }

void DrawJudges(Graphics& g, const data::RallyData& rally, const RamenRecipe& ramen) {
  constexpr int kMiddle = kRamenValues.X + kRamenValues.Width / 2;
  Lib::DrawBox(g, kRamenValues);
  const String title = Language::LT(u"<co=255,25,25><0></co>審査員の好み", rally.name_);
  // The font is chosen by the text without its tags, as they take up no room, while the text with
  // them is drawn.
  g.DrawString2(Lib::LF(g, Lib::GetEraseTagStr(title), kRamenValues.Width - 10), title, kMiddle,
                kRamenValues.Y + 3, Graphics::kTopCenter, COLOR_FONT_BLACK);
  DrawGuestTastes(g, {kMiddle, kRamenValues.Y + 28}, rally, [&](const data::Customer& guest) {
    return GetRamenFeeling(guest, ramen, Occasion::Rally);
  });
}

// The shortest text: 1, 2.5.
String SayRatio(float ratio) {
  const String text = JString::ValueOf(ratio);
  return text.ends_with(u".0") ? text.substr(0, text.size() - 2) : text;
}

// By what ForeseeRally says.
constexpr StringView kOdds[] = {u"このままでは勝てません", u"かなり苦しい戦いです",
                                u"勝てそうですが、油断は禁物", u"勝利はほぼ確実です"};

// With its points for each 100 of the strongest rival, so that the player sees what charms bring.
String SayOdds(const RallyOdds& odds) {
  constexpr int kHopeful = 2, kEven = 105;  // up to so many points nobody can tell
  // A rating of 2 with 103 points counts as even; with 106 it gets its own words from kOdds. The
  // rating is the index there, so it has to lie in 0 to 3.
  const bool isEven = odds.rating == kHopeful && odds.pointsOf100 <= kEven;
  const String words = Language::LT(isEven ? u"五分五分です" : kOdds[odds.rating]);
  const bool isSure = odds.rating + 1 == std::ssize(kOdds);
  return isSure ? words : words + u" (" + JString::ValueOf(odds.pointsOf100) + u":100)";
}

// What it costs to enter, whether this ramen can win, and what that is worth.
void DrawStakes(Graphics& g, Point top, const data::RallyData& rally, const RallyOdds& odds) {
  constexpr int kPlate = 210, kStep = 19;
  const int x = top.X - kPlate / 2;
  // Only the colour depends on it here; Execute doesn't look at the cost.
  const bool isPayable = rally.cost_ <= Player::GetInstance().GetMoney();
  const auto drawLine = [&](int line, const String& text, int color) {
    DrawMiniBox(g, x, top.Y + kStep * line, kPlate);
    // Moved 8 to the right and 40 narrower than the plate, which leaves the left end free for the
    // icon on the second line.
    Lib::DrawFitting(g, text, top.X + 8, top.Y + kStep * line + 4, kPlate - 40,
                     Graphics::kTopCenter, color);
  };
  drawLine(0, Language::LT(u"挑戦費用 <0>Ｇ", Lib::Comma(rally.cost_)),
           isPayable ? COLOR_FONT_BLACK : COLOR_FONT_RED);
  drawLine(1, SayOdds(odds), odds.rating > 0 ? COLOR_FONT_BLACK : COLOR_FONT_RED);
  drawLine(2, Language::LT(u"勝利獲得経験値倍率 <0>倍", SayRatio(GetExperienceRatio(odds.rating))),
           COLOR_FONT_BLACK);
  Lib::DrawSeb(g, x + 8, top.Y + kStep + 2, RESWINDOW_SEB_COMPATI_ICON, odds.rating);
}

void DrawCommands(SubForm& form, Graphics& g, const ListWork& work) {
  constexpr int kLift = 14;
  const StringView enter = work.GetRally().isBattle_ ? u"対決する" : u"大会に出場";
  std::vector<Choice> choices;
  for (const StringView caption : {StringView(u"トッピング"), StringView(u"ｱｲﾃﾑで強化"), enter}) {
    choices.push_back({Language::LT(caption)});
  }
  const Rect box = DrawSubCommandBox(form, g, Language::LT(u"情報"), choices, work.command,
                                     GameView::VALUE_1, TouchCommand::Hint::Hidden, kLift);
  const Graphics::SavedState state(g);
  g.PushOrigin(0, 0);
  DrawStakes(g, {box.X + box.Width / 2, box.Bottom() + 4}, work.GetRally(),
             work.Foresee(*work.ramen[form.select_].ramen));
}

void DrawList(SubForm& form, Graphics& g) {
  const ListWork& work = form.GetWork<ListWork>();
  // There is no ramen at select_ to draw, and ProRamen closes the form.
  if (work.ramen.IsEmpty()) return;
  DrawTallWindow(form, g, u"大会用ラーメン", {work.rally, work.rallies.Size()});
  // With foresee set, each row shows the forecast and values without rivals, and neither price nor
  // boiling time.
  DrawRamenShelf(form, g,
                 {.ramen = work.ramen,
                  .bowl = GetMainBowl(),
                  .mark = TouchCommand::Hint::Twice,
                  .foresee = [&](const RamenRecipe& ramen) { return work.Foresee(ramen).rating; }});
  const RamenRecipe& chosen = *work.ramen[form.select_].ramen;
  if (form.page_ == kJudges) {
    DrawJudges(g, work.GetRally(), chosen);
  } else {
    DrawRamenValues(form, g, chosen, {.rally = &work.GetRally()});
  }
  if (form.processStep_ == kCommands) DrawCommands(form, g, work);
}

Ptr<int> GetField(SubForm& form, GameView::Value value) {
  // DrawCommands gives VALUE_1 to its box, so a touch there moves the same command as the keys.
  return value == GameView::VALUE_1 ? &form.GetWork<ListWork>().command : nullptr;
}

const ScreenOps kRallyRamenList{.type = TYPE_RAMEN_LIST_2,
                                .leftKey = SOFT_KIRIKAE,
                                .rightKey = SOFT_MODORU,
                                .init = InitList,
                                .pro = ProList,
                                .draw = DrawList,
                                .getField = GetField};

}  // namespace

Ref<SubForm> MakeRallyRamenList(const Vector<Ptr<data::RallyData>>& rallies, int shown) {
  Ref<SubForm> form = MakeRef<SubForm>(kRallyRamenList);
  ListWork& work = form->GetWork<ListWork>();
  // InitList ranks by these two, so both have to be set before it runs.
  work.rallies = rallies;
  work.rally = shown;
  return form;
}

RallyChoice GetRallyChoice(SubForm& list) {
  const ListWork& work = list.GetWork<ListWork>();
  // Without a chosen ramen the rating stays 0, but the rally is still told, so the caller learns
  // how far the player has leafed.
  if (!work.chosen) return {.rally = work.rally};
  return {.ramen = work.chosen, .rating = work.Foresee(*work.chosen).rating, .rally = work.rally};
}

}  // namespace brothwick
