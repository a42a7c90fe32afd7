/*
 * Lets the player leaf through the wall, floor, door, counter or chair designs for one shop and
 * swap the standing one for another at a price. MakeInteriorChange puts the shop and the kind of
 * part into the form's InteriorWork, and the init step then gathers the matching table rows there.
 * From then on form.page_ is the index into those rows, shared by the key handling and the
 * drawing. Select goes through Change, which charges the player, swaps the design and closes the
 * form.
 */
#include "game/screens/shops/InteriorChange.h"

#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "framework/text/TextLayout.h"
#include "game/data/DataTables.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/LibWindows.h"
#include "game/drawing/ResourcePacks.h"
#include "game/forms/BottomBar.h"
#include "game/forms/Buttons.h"
#include "game/map/StoreInfo.h"
#include "game/player/Furnishing.h"
#include "game/player/Player.h"
#include "game/screens/market/LowCost.h"
#include "game/sound/SoundIds.h"
#include "game/sound/SoundRequests.h"

namespace brothwick {
namespace {

using data::StoreParts;

// Half of the window's width of 222, so the x on which its centred texts stand.
constexpr int kMiddle = 111;

struct InteriorWork : ScreenWork {
  Ptr<StoreInfo> shop;
  data::StorePatternPart part;
  // They point into the list of DataTables, which keeps the rows, and stand in its order.
  Vector<Ptr<StoreParts>> rows;

  bool IsInPlace(const StoreParts& row) const { return row.id_ == shop->pattern_[part]; }
};

void InitInteriorChange(SubForm& form) {
  InteriorWork& work = form.GetWork<InteriorWork>();
  for (const auto& row : DataTables::GetInstance().storePartsList_) {
    // A type that belongs to no part gives an empty result, which equals no part, so every row
    // kept here has one. DrawSample and DrawCost take the part's value without a check because of
    // that.
    if (StoreParts::GetPart(row->type_) != work.part) continue;
    // Has to come before the row is added: with two rows gathered so far, the standing one is
    // about to get index 2, and so the form opens on page 2.
    if (work.IsInPlace(*row)) form.page_ = work.rows.Size();
    // The standing design is listed even if it isn't found yet, so the player can page back to it
    // and the form opens on it.
    if (work.IsInPlace(*row) || row->IsFound()) work.rows.AddElement(row.get());
  }
}

void Change(SubForm& form) {
  const InteriorWork& work = form.GetWork<InteriorWork>();
  StoreInfo& shop = *work.shop;
  const StoreParts& row = *work.rows[form.page_];
  // What already stands there costs nothing and changes nothing. The draw step leaves out the
  // button in the same case.
  if (work.IsInPlace(row)) return;
  form.Buy(row.name_, {.money = Furnishing::GetPrice(shop, row)}, [&] {
    // Furnishing::Change may still refuse for lack of money. Then the dialog goes on top and this
    // form stays open on the same page, without the sound.
    if (Furnishing::Change(shop, row) == Furnishing::Result::TooExpensive) {
      return form.Push(CreateLowCostDialog(LOW_COST_MONEY));
    }
    PlaySe(RESSND_SE_SECCHI);
    form.Pop();
  });
}

void ProInteriorChange(SubForm& form) {
  const int count = form.GetWork<InteriorWork>().rows.Size();
  SubForm::MoveByKeys(form.page_, count, KEY_LEFT, KEY_RIGHT);
  if (IsPushKey(KEY_SELECT)) {
    Change(form);
  } else if (IsPushSoftLabel(SOFT_MODORU)) {
    form.Pop();
  }
}

// A single piece, as large as there is room for it.
void DrawSample(Graphics& g, const StoreParts& row, Array<int> pattern) {
  constexpr Rect kFrame{20, 46, 53, 53};
  const data::StorePatternPart part = StoreParts::GetPart(row.type_).value();
  // GetLook reads a whole pattern, so the shown design takes the place of the shop's own one in it
  // and the other parts stay as they are.
  pattern[part] = row.id_;
  Lib::Outline(g, 0x2886F7, kFrame);
  const Rect inside = Lib::Inset(kFrame, 1);
  Lib::FillCheck(g, inside, 0xFCFCFC, 0xF1F2F2, {-8, -5}, 10);
  // The clip and the matrix pushed below get no pop of their own here; this state gives back what
  // was set before.
  const Graphics::SavedState state(g);
  g.PushClipRect(inside.X, inside.Y, inside.Width, inside.Height);
  const StoreParts::Sheet sheet = row.type_ == StoreParts::TYPE_COUNTER
                                      ? StoreParts::SEB_COUNTER_ONLY
                                      : StoreParts::GetSeb(row.type_);
  const Sprite piece = Lib::GetSprite({*ResourcePacks::GetInstance().resStoreParts_, sheet}, 0);
  // Whole steps only. With 51 pixels inside and a piece of 24 by 20, 51 / 24 gives a scale of 2.
  // The inner 1 keeps an empty sprite from dividing by zero, the outer one keeps a piece larger
  // than the frame at its own size.
  const int scale = std::max(inside.Width / std::max({piece.width, piece.height, 1}), 1);
  int x = kFrame.X + kFrame.Width / 2, y = kFrame.Y + kFrame.Height / 2;
  g.PushMatrix(Matrix::Scale(static_cast<float>(scale), static_cast<float>(scale)));
  g.BeginLocalCoordination(x, y);
  // A sprite's x and y are its offset from the point it is drawn at. With x -10 and width 24 the
  // middle lies 2 to the right of that point, so drawing 2 further left centres it in the frame.
  const Point middle{piece.x + piece.width / 2, piece.y + piece.height / 2};
  StoreParts::DrawWithoutChairs(g, x - middle.X, y - middle.Y, {row.type_},
                                StoreParts::GetLook(pattern));
  g.EndLocalCoordination();
}

// Beside what the player looks at.
void DrawStanding(Graphics& g, const StoreParts& row) {
  String text = Language::LT(u"設置中") + u": " + Language::LT(row.name_);
  // Designs without an effect get no empty brackets.
  if (row.effectValue_ > 0) text += u" (" + row.GetEffectText() + u")";
  BottomBar::DrawGuide(g, {.text = text});
}

// The label starts at x 85 and the value ends at x 203, so values of different lengths line up on
// their right.
void DrawLine(Graphics& g, int y, StringView label, int labelColor, StringView value, int color) {
  Lib::DrawFitting(g, label, 85, y, 64, Graphics::kTopLeft, labelColor);
  Lib::DrawFitting(g, value, 203, y, 64, Graphics::ANCHOR_RIGHT, color);
}

// From top to bottom the price of a single piece, the number of pieces in this shop, and the cost
// of the whole change. The last is the sum Change asks for, and it turns red once it exceeds the
// player's money.
void DrawCost(Graphics& g, const StoreInfo& shop, const StoreParts& row) {
  constexpr int kRed = 0xFFFF0000;
  const data::StorePatternPart part = StoreParts::GetPart(row.type_).value();
  const int pieces = Furnishing::CountPieces(shop, part);
  const int64_t price = Furnishing::GetPrice(shop, row);
  // Walls and floors are counted in sheets, the rest in pieces, which takes another counting word
  // in Japanese.
  const bool isFlat = part == data::ID_WALL || part == data::ID_FLOOR;
  const bool isTooMuch = price > Player::GetInstance().GetMoney();
  DrawLine(g, 46, u"価格", COLOR_FONT_BLUE, Lib::YEN(row.price_), COLOR_FONT_BLACK);
  DrawLine(g, 64, u"店内設置数", COLOR_FONT_BLUE,
           Language::LT(isFlat ? u"<0>枚" : u"<0>個", pieces), COLOR_FONT_BLACK);
  DrawLine(g, 82, u"設置費用", kRed, Lib::YEN(price), isTooMuch ? kRed : COLOR_FONT_BLACK);
}

void DrawEffect(Graphics& g, const StoreParts& row) {
  constexpr Rect kBox{18, 105, 185, 47};
  Lib::DrawBox(g, kBox, std::array{0xC2DDF2, 0xFCFCFC});
  TextLayout::Draw(g, row.GetEffectExplain(), kBox.X, kBox.Y, kBox.Width, kBox.Height, 0xFF2886F7,
                   8, Graphics::kCenter);
}

void DrawInteriorChange(SubForm& form, Graphics& g) {
  const InteriorWork& work = form.GetWork<InteriorWork>();
  StoreParts& row = *work.rows[form.page_];
  // The shop's pattern holds row ids, and here such an id serves as the index into the table, so a
  // row's id has to be its position in it.
  DrawStanding(g, *DataTables::GetInstance().storePartsList_[work.shop->pattern_[work.part]]);
  const String title = Language::LT(u"<0>の選択", kInteriorNames[work.part]);
  form.DrawWindow(g, {222, 183}, {}, title, {form.page_, work.rows.Size()});
  Lib::DrawFitting(g, row.name_, kMiddle, 23, 160, Graphics::kTopCenter, COLOR_FONT_BLACK);
  Lib::DrawBox(g, {9, 38, 204, 121});
  form.DrawNew(g, row.new_, 9, 25);
  DrawSample(g, row, work.shop->pattern_);
  DrawCost(g, *work.shop, row);
  DrawEffect(g, row);
  if (work.IsInPlace(row)) {
    g.DrawString(u"設置中です", kMiddle, 164, Graphics::kTopCenter, COLOR_FONT_BLACK);
  } else {
    DrawSelectBox(form, g, u"設置する", kMiddle, 161);
  }
}

const ScreenOps kInteriorChange{.type = TYPE_CHANGE_INTERIOR,
                                .rightKey = SOFT_MODORU,
                                .init = InitInteriorChange,
                                .pro = ProInteriorChange,
                                .draw = DrawInteriorChange};

}  // namespace

// The form keeps only a pointer to the shop, so the shop has to outlive it. InitInteriorChange
// reads both fields, so they are set before the form is handed out.
Ref<SubForm> MakeInteriorChange(StoreInfo& shop, data::StorePatternPart part) {
  Ref<SubForm> form = MakeRef<SubForm>(kInteriorChange);
  InteriorWork& work = form->GetWork<InteriorWork>();
  work.shop = &shop;
  work.part = part;
  return form;
}

bool HasNewInterior(data::StorePatternPart part) {
  return std::ranges::any_of(DataTables::GetInstance().storePartsList_, [&](const auto& row) {
    return StoreParts::GetPart(row->type_) == part && row->IsNew();
  });
}

// Goes by the rows alone, without asking for their part, so a new row of a type that belongs to no
// part would count here too.
bool HasNewInterior() {
  return std::ranges::any_of(DataTables::GetInstance().storePartsList_, &StoreParts::IsNew);
}

}  // namespace brothwick
