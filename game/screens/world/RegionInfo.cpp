#include "game/screens/world/RegionInfo.h"

#include "framework/app/Canvas.h"
#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "game/data/Customer.h"
#include "game/data/DataTables.h"
#include "game/data/Region.h"
#include "game/drawing/LibDigits.h"
#include "game/drawing/LibGauges.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/LibWindows.h"
#include "game/drawing/SebIds.h"
#include "game/player/Player.h"
#include "game/screens/Buttons.h"
#include "game/screens/world/CustomerInfo.h"

namespace brothwick {
namespace {

using data::Customer;
using data::Region;

struct RegionWork : ScreenWork {
  Vector<Ptr<Region>> regions;
  int shown = 0;

  Region& GetRegion() const { return *regions[shown]; }
};

constexpr Rect kBox{9, 36, 204, 137};

void ProRegion(SubForm& form) {
  RegionWork& work = form.GetWork<RegionWork>();
  if (SubForm::MoveByKeys(work.shown, work.regions.Size(), KEY_LEFT, KEY_RIGHT)) form.select_ = 0;
  SubForm::MoveByKeys(form.select_, work.GetRegion().GetCustomerLength(), KEY_UP, KEY_DOWN);
  if (Canvas::GetInstance().CheckKeyPulse(KEY_SELECT)) {
    const Region& region = work.GetRegion();
    const Vector<Ptr<Customer>> guests = region.GetEnableCustomer();
    if (!guests.IsEmpty()) {
      form.Push(MakeCustomerInfo(guests, region.GetCustomer(form.select_)));
    }
  } else if (IsPushSoftLabel(SOFT_MODORU)) {
    form.Pop();
  }
}

void DrawMood(Graphics& g, StringView label, int y, SebWindow gauge, int ratio) {
  constexpr int kX = 84;
  Lib::DrawFitting(g, Language::LT(label), kX, y, 36, Graphics::kTopLeft, COLOR_FONT_BLUE);
  Lib::DrawMater(g, Lib::GetWindowPack(), gauge, kX + 38, y + 3, ratio);
}

void DrawState(Graphics& g, const Region& region) {
  region.Draw(g, kBox.X + 4, kBox.Y + 4, Region::Back::Filled);
  DrawMood(g, u"活気", kBox.Y + 5, RESWINDOW_SEB_VIBRANCY, region.GetVibrancyRatio());
  DrawMood(g, u"食欲", kBox.Y + 21, RESWINDOW_SEB_APPETITE, region.GetAppetiteRatio());
  Lib::DrawFitting(g, Language::LT(u"客Lv合計"), 84, kBox.Y + 37, 80, Graphics::kTopLeft,
                   COLOR_FONT_BLUE);
  Lib::DrawNumImage(g, RESCOM_SEB_NUM_YELLOW_2, region.GetTotalLv(), 202, kBox.Y + 39,
                    {.anchor = Graphics::ANCHOR_RIGHT});
}

// Everybody who lives there, strangers in grey.
void DrawGuests(SubForm& form, Graphics& g, const Region& region) {
  constexpr int kStep = 25, kHeight = 38, kY = kBox.Y + 57;
  const int count = region.GetCustomerLength();
  const int left = kBox.X + (kBox.Width - kStep * count) / 2;
  for (int i = 0; i < count; i++) {
    const Rect cell{left + kStep * i, kY, kStep, kHeight};
    const Point foot{cell.X + kStep / 2, cell.Y + 28};
    if (i == form.select_) Lib::Fill(g, kChosenBack, cell);
    if (const Ptr<const Customer> guest = region.GetCustomer(i)) {
      guest->Draw(g, foot.X, foot.Y, {.seb = 2});
      if (guest->IsRegular()) {
        Lib::GetWindowPack().DrawSeb(g, cell.X + 1, cell.Y + 1, RESWINDOW_SEB_REGULAR_STAR);
      }
      Lib::DrawNumImage(g, RESCOM_SEB_NUM_MINI_WHITE, guest->GetLv(), cell.Right() - 3,
                        cell.Bottom() - 8, {.anchor = Graphics::ANCHOR_RIGHT});
    } else {
      Lib::GetWindowPack().DrawSeb(g, foot.X, foot.Y, RESWINDOW_SEB_STRANGER);
    }
    form.AddTouch(g, cell, TouchCommand::Enter(GameView::Join(GameView::VALUE_SELECT, i)));
  }
}

// The chosen one, and what he likes.
void DrawGuest(Graphics& g, Ptr<const Customer> guest) {
  constexpr int kMiddle = kBox.X + kBox.Width / 2, kY = kBox.Y + 99;
  const StringView name = guest ? StringView(guest->name_) : u"? ? ? ? ?";
  Lib::DrawFitting(g, name, kMiddle, kY, kBox.Width - 10, Graphics::kTopCenter, COLOR_FONT_BLACK);
  if (!guest) return;
  if (!guest->IsLikeFound()) return guest->DrawLikeSearch(g, 36, kY + 17);
  Customer::DrawSoupBox(g, 16, kY + 16, guest->likeSoup_);
  Lib::GetWindowPack().DrawSeb(g, 99, kY + 19, RESWINDOW_SEB_FEATURE_PLUS);
  Customer::DrawNoodlesBox(g, 114, kY + 16, guest->GetLikeNoodlesStr());
}

void DrawRegion(SubForm& form, Graphics& g) {
  const RegionWork& work = form.GetWork<RegionWork>();
  Region& region = work.GetRegion();
  form.DrawWindow(g, {222, 196}, {}, u"地域情報", {work.shown, work.regions.Size()});
  constexpr int kMiddle = kBox.X + kBox.Width / 2;
  Lib::DrawFitting(g, region.name_, kMiddle, 20, 130, Graphics::kTopCenter, COLOR_FONT_BLACK);
  if (&region == &Player::GetInstance().GetRegion()) {
    Lib::GetGamePack().DrawSeb(g, 18, 17, RESGAME_SEB_STORE_ICON);
  }
  form.DrawNew(g, region.new_, 180, 18);
  Lib::DrawBox(g, kBox);
  DrawState(g, region);
  DrawGuests(form, g, region);
  DrawGuest(g, region.GetCustomer(form.select_));
  DrawSelectBox(form, g, Language::LT(u"お客情報"), kMiddle, 175);
}

const ScreenOps kRegionInfo{
    .type = TYPE_REGION, .rightKey = SOFT_MODORU, .pro = ProRegion, .draw = DrawRegion};

}  // namespace

Ref<SubForm> MakeRegionInfo(const Region& region) {
  Ref<SubForm> form = MakeRef<SubForm>(kRegionInfo);
  RegionWork& work = form->GetWork<RegionWork>();
  work.regions = data::GetOpenRegions(DataTables::GetInstance().regionList_);
  work.shown = std::max(work.regions.IndexOf(Ptr<const Region>(&region)), 0);
  return form;
}

}  // namespace brothwick
