/*
 * Runs a window that leafs through a list of ramen, with three pages about each. form.page_ is the
 * place in the list and form.select_ the page, while the work holds the chosen button and what has
 * been asked or told already. ProDetail first deals with what an earlier window left behind, then
 * moves by keys, and last acts on one key at most. DrawDetail reads the same state. Topping, skill
 * and name windows open on top, and the result goes back through form.Pop.
 */
#include "game/screens/ramen/RamenDetail.h"

#include "framework/app/MainPanel.h"
#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "game/company/recipes/RamenRecipe.h"
#include "game/data/BannedWords.h"
#include "game/data/Bowl.h"
#include "game/data/EventIds.h"
#include "game/drawing/LibDigits.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/SebIds.h"
#include "game/forms/Boxes.h"
#include "game/forms/Buttons.h"
#include "game/forms/MessageBox.h"
#include "game/player/Player.h"
#include "game/screens/kitchen/RecipeBoxes.h"
#include "game/screens/ramen/EditTopping.h"
#include "game/screens/ramen/RamenBoxes.h"
#include "game/screens/ramen/RamenCard.h"
#include "game/screens/ramen/RamenSkills.h"
#include "game/screens/story/EventDriver.h"

namespace brothwick {
namespace {

// This is the order in which up and down turn the pages. DrawDetail takes whatever is neither of
// the first two for the effects, so a new page needs a branch there.
enum Page : int { kOverview, kIngredients, kEffects, kPages };
enum Button : int { kNameOrChoose, kToppings, kButtons };

// DrawEffects looks these up by RamenParam, so their order has to follow that enum.
constexpr std::array<StringView, PARAM_END> PARAM_EXP_LIST = {  // what each value does to guests
    u"食後の点数が上がりやすい", u"行列の待ち時間に影響", u"お客さんの食べる時間に影響",
    u"お客さんのオーラ発生に影響"};

struct DetailWork : ScreenWork {
  Vector<RamenEntry> ramen;
  // Only the address is kept, so the bowl has to outlive the window.
  Ptr<const data::Bowl> bowl;
  RamenUse use{};
  bool isPraised = false;  // a new one is, once
  int button = kToppings;
  // Set only while the skill window is open, and until its page has been taken over.
  Ref<SubForm> skills;
  bool isSure = false;  // to want no toppings
};

const RamenEntry& GetShown(SubForm& form) { return form.GetWork<DetailWork>().ramen[form.page_]; }

// The callback holds its own reference, so the recipe lives until the panel answers, even if the
// window has gone by then. No name, or the same one, changes nothing.
void Rename(const Ref<RamenRecipe>& ramen) {
  constexpr int kMaxLength = 32;
  const Ref<MainPanel> panel = MakeRef<MainPanel>(u"ラーメンの名前", ramen->GetName(), kMaxLength);
  panel->SetCheck(BannedWords::FindFault);
  panel->Show([ramen](const std::optional<String>& name) {
    if (name && *name != ramen->GetName()) Player::GetInstance().RenameRamen(*ramen, *name);
  });
}

void Open(SubForm& form, const Ref<SubForm>& window) {
  // Toppings may change in the other window, so the question about a bare ramen is due again after
  // it.
  form.GetWork<DetailWork>().isSure = false;
  form.Push(window);
}

// Finish lies where the way back from the window before was, and no topping can follow before the
// tasting. So it asks, once.
void Leave(SubForm& form) {
  DetailWork& work = form.GetWork<DetailWork>();
  const bool isBare = GetShown(form).ramen->topping_.IsEmpty();
  // The order matters: isSure is set only if the ramen is new and bare. The first try finds false,
  // sets it and asks. After a no, the second try finds true and leaves without asking.
  if (work.use != RamenUse::Complete || !isBare || std::exchange(work.isSure, true)) {
    return form.Pop(-1);
  }
  form.Push(u"トッピングなしで<br>完成しますか", BUTTONSTR_HAI_IIE, kNo);
}

void Press(SubForm& form) {
  const DetailWork& work = form.GetWork<DetailWork>();
  const RamenEntry& shown = GetShown(form);
  if (work.button == kToppings) {
    Open(form, MakeEditTopping(shown.ramen, shown.GetBowl(*work.bowl)));
  } else if (work.use == RamenUse::Choose) {
    // The caller gets the place in the list, where Leave would give -1.
    form.Pop(form.page_);
  } else {
    Rename(shown.ramen);
  }
}

void ProDetail(SubForm& form) {
  DetailWork& work = form.GetWork<DetailWork>();
  // The yes belongs to the question in Leave, the one place here that asks.
  if (form.TakeAnswer() == kYes) return form.Pop(-1);
  // The skill window can leaf through the list too, so this one goes on with the ramen shown there
  // last. The exchange clears the reference: otherwise the page would be set back on each call,
  // and left and right would seem dead.
  if (const Ref<SubForm> closed = std::exchange(work.skills, nullptr)) form.page_ = closed->page_;
  const bool isNew = work.use == RamenUse::Complete;
  // Marked before the event starts, so it is tried once, whether or not it runs. If it does, the
  // keys of this call are passed over.
  if (isNew && !std::exchange(work.isPraised, true) &&
      EventDriver::ExeTutorial(data::EV_RAMEN_COMP, {.text = GetShown(form).ramen->GetName()})) {
    return;
  }
  SubForm::MoveByKeys(form.page_, work.ramen.Size(), KEY_LEFT, KEY_RIGHT);
  SubForm::MoveByKeys(form.select_, kPages, KEY_UP, KEY_DOWN);
  // Skills can be reached from the overview alone; the other pages offer the new name there. The
  // right key reads differently for a new ramen, but both labels lead to Leave.
  form.SetSoftLabel(form.select_ == kOverview ? SOFT_SKILL : SOFT_RENAME,
                    isNew ? SOFT_COMP : SOFT_MODORU);
  if (IsPushKey(KEY_SELECT)) {
    Press(form);
  } else if (IsPushSoftLabel(SOFT_MODORU) || IsPushSoftLabel(SOFT_COMP)) {
    Leave(form);
  } else if (IsPushSoftLabel(SOFT_RENAME)) {
    Rename(GetShown(form).ramen);
  } else if (IsPushSoftLabel(SOFT_SKILL)) {
    // The reference stays in the work as well, because its page is read after it has closed.
    work.skills = MakeRamenSkills(work.ramen, form.page_);
    Open(form, work.skills);
  }
}

void DrawBar(Graphics& g, int y, StringView text, RecipeKind kind, bool isOriginal) {
  constexpr Rect kBar{8, 0, 201, 17};
  Lib::Outline(g, 0xFFB33F, {kBar.X, y, kBar.Width, kBar.Height});
  Lib::Outline(g, 0xFFFBCE, {kBar.X + 1, y + 1, kBar.Width - 2, kBar.Height - 2});
  Lib::FillGradationRectV(g, {kBar.X + 2, y + 2, kBar.Width - 4, kBar.Height - 4}, 0xFFCF4B,
                          0xFFEF80, 1);
  DrawRecipeIcon(g, kBar.X + 4, y + 1, kind, isOriginal);
  Lib::DrawFitting(g, Language::LT(text), kBar.X + kBar.Width / 2, y + 3, kBar.Width - 40,
                   Graphics::kTopCenter, COLOR_FONT_BLACK);
}

void DrawSoup(SubForm& form, Graphics& g, int top, const SoupRecipe& soup) {
  for (int i = 0; i < SOUP_PARAM_END; i++) {
    const auto param = static_cast<SoupParam>(i);
    // Four cells to a row: value 5 stands at x = 8 + 50 * 1 = 58, one row down at top + 30.
    const int x = 8 + 50 * (i % 4), y = top + 30 * (i / 4), loss = soup.GetRivalEffectParam(param);
    const bool isWarning = loss > 0 && IsMarksTurn(form);
    DrawSoupCell(g, x, y, param, soup.GetParam(param),
                 isWarning ? StateBack::Red : StateBack::Blue);
    if (!isWarning) continue;
    Lib::Fill(g, 0xFF83B8, {x + 14, y + 2, 35, 12});
    DrawRivalLoss(g, x + 38, y + 3, loss);
  }
}

void DrawIngredients(SubForm& form, Graphics& g, const RamenRecipe& ramen) {
  constexpr int kNoodles = 43, kSoup = 102;
  Lib::DrawBox(g, {6, 39, 220, 149});
  DrawBar(g, kNoodles, u"麺の情報", RecipeKind::Noodles, ramen.noodles_.IsOriginal());
  // The step adds the width of the cell just drawn and only then moves i on. Each cell is one
  // pixel wider than its step, so neighbours share a border line.
  for (int i = 0, x = 8; i < CELL_END; x += kNoodlesCells[i++]) {
    DrawNoodlesCell(g, {x, kNoodles + 20, kNoodlesCells[i] + 1, 31}, static_cast<NoodlesCell>(i),
                    ramen.noodles_.params_);
  }
  DrawBar(g, kSoup, u"スープの情報", RecipeKind::Soup, ramen.soup_.IsOriginal());
  DrawSoup(form, g, kSoup + 19, ramen.soup_);
}

void DrawEffects(SubForm& form, Graphics& g, const RamenRecipe& ramen) {
  constexpr Rect kRow{9, 42, 199, 35};
  Lib::DrawBox(g, {6, 39, 220, 149});
  for (int i = 0; i < PARAM_END; i++) {
    // The fourth row ends at 42 + 36 * 3 + 35 = 185, just inside the box, which ends at 188. A
    // fifth would not fit.
    const Rect row{kRow.X, kRow.Y + 36 * i, kRow.Width, kRow.Height};
    Lib::Fill(g, 0xFFFFFF, row);
    Lib::Outline(g, 0xD5E1EB, row);
    DrawRamenParam(form, g, ramen, static_cast<RamenParam>(i), {row.X + 2, row.Y + 3});
    Lib::DrawFitting(g, Language::LT(PARAM_EXP_LIST[i]), row.X + 6, row.Y + 20, row.Width - 12,
                     Graphics::kTopLeft, COLOR_FONT_BROWN);
  }
}

void DrawButtons(SubForm& form, Graphics& g) {
  constexpr int kX = 13, kY = 191, kWidth = 86, kStep = 109;
  const DetailWork& work = form.GetWork<DetailWork>();
  // In the order of Button, as the loop compares i with work.button and hands it to the touch
  // command.
  const StringView texts[kButtons] = {work.use == RamenUse::Choose ? u"決定" : u"名前を変更",
                                      u"ﾄｯﾋﾟﾝｸﾞする"};
  for (int i = 0; i < kButtons; i++) {
    const Rect area{kX + kStep * i, kY, kWidth, 20};
    DrawSelectBox(form, g, Language::LT(texts[i]), area,
                  i == work.button ? ButtonState::Chosen : ButtonState::Ready,
                  TouchCommand::Drug(GameView::Join(GameView::VALUE_2, i)));
  }
  if (HasNewToppings()) {
    Lib::DrawSeb(g, kX + kStep + kWidth - 18, kY - 5, RESCOM_SEB_NEW);
  }
}

void DrawDetail(SubForm& form, Graphics& g) {
  const DetailWork& work = form.GetWork<DetailWork>();
  const RamenCard card{.entry = GetShown(form), .bowl = GetShown(form).GetBowl(*work.bowl)};
  DrawTallWindow(form, g, u"ラーメンの詳細", {form.page_, work.ramen.Size()});
  if (form.select_ == kOverview) {
    DrawRamenCard(form, g, card);
  } else {
    DrawRamenHeading(form, g, card);
    const auto draw = form.select_ == kIngredients ? DrawIngredients : DrawEffects;
    draw(form, g, *card.entry.ramen);
  }
  form.DrawUDArrow(g, 213, 130, 1);
  DrawButtons(form, g);
}

// Lets a touch on VALUE_2 reach the chosen button. Keys do not move it: all four directions are
// taken by list and pages.
Ptr<int> GetField(SubForm& form, GameView::Value value) {
  return value == GameView::VALUE_2 ? &form.GetWork<DetailWork>().button : nullptr;
}

const ScreenOps kRamenDetail{.type = TYPE_RA_MEN_DETAIL_2,
                             .leftKey = SOFT_SKILL,
                             .rightKey = SOFT_MODORU,
                             .pro = ProDetail,
                             .draw = DrawDetail,
                             .getField = GetField};

}  // namespace

// The list is copied, so later changes to the caller's own do not shift the places. It must not be
// empty, and shown has to be a place in it, since GetShown does not check.
Ref<SubForm> MakeRamenDetail(const Vector<RamenEntry>& ramen, int shown, const data::Bowl& bowl,
                             RamenUse use) {
  Ref<SubForm> form = MakeRef<SubForm>(kRamenDetail);
  DetailWork& work = form->GetWork<DetailWork>();
  work.ramen = ramen;
  work.bowl = &bowl;
  work.use = use;
  // So the select key picks a ramen at once, instead of opening the toppings.
  if (use == RamenUse::Choose) work.button = kNameOrChoose;
  form->page_ = shown;
  return form;
}

}  // namespace brothwick
