/*
 * Lists the clerks of the player's shops in one window, either to look at them or to choose who
 * gets an item. Both makers share one set of callbacks, and StaffWork::item tells the two uses
 * apart. InitStaff gathers the clerks, ProStaff reacts to keys and to what a closed card left
 * behind, and DrawStaff paints the columns that form.page_ selects. MakeClerkChoice sets the item
 * after the form is made, yet InitStaff reads it, so init has to run later than construction.
 */
#include "game/screens/staff/AllClerks.h"

#include <algorithm>

#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "game/data/ClerkModel.h"
#include "game/data/ItemData.h"
#include "game/drawing/LibDigits.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/LibWindows.h"
#include "game/drawing/SebIds.h"
#include "game/forms/Buttons.h"
#include "game/map/ShopLack.h"
#include "game/map/StoreInfo.h"
#include "game/map/people/HumanClerk.h"
#include "game/player/ClerkItems.h"
#include "game/player/Player.h"
#include "game/screens/staff/ClerkDetail.h"
#include "game/screens/staff/UseClerkItem.h"

namespace brothwick {
namespace {

enum Page { kValues, kStrengthAndWages, kPages };

struct StaffWork : ScreenWork {
  Vector<Ptr<HumanClerk>> clerks;
  // Kept after the push, because its result tells which clerk was shown last. Null while there is
  // no result to fetch.
  Ref<SubForm> detail;
  Ptr<data::ItemData> item;  // for one of them; none when the player only looks
};

// Those whom an item can teach something come first.
void InitStaff(SubForm& form) {
  StaffWork& work = form.GetWork<StaffWork>();
  // Gathered once, shop by shop. The card opened from this list offers no dismissal, so an index
  // into this vector means the same clerk here and there.
  for (const Ref<StoreInfo>& shop : Player::GetInstance().GetShops()) {
    for (const Ptr<HumanClerk>& clerk : shop->clerk_) work.clerks.AddElement(clerk);
  }
  if (work.item) {
    // Stable, so both groups keep the order of the shops: if only B and D of A, B, C, D can learn,
    // the list reads B, D, A, C.
    std::ranges::stable_partition(work.clerks, [&](const Ptr<HumanClerk>& clerk) {
      return CanLearn(*work.item, *clerk->clerk_);
    });
  }
  // Five rows of 22 fill the 110 pixels that kRows in DrawStaff gives them.
  form.list_.Reset({.visible = 5, .step = 22});
}

void Choose(SubForm& form) {
  StaffWork& work = form.GetWork<StaffWork>();
  if (work.item) return form.Push(MakeUseClerkItem(*work.clerks[form.select_], *work.item));
  // The card gets a copy of the same vector, so the page it ends on can serve as select_ here.
  work.detail = MakeClerkDetail(work.clerks, form.select_);
  form.Push(work.detail);
}

// Tells of the first shop where somebody is missing. Help has to come from there: nobody can be
// hired here.
void Close(SubForm& form) {
  for (const Ref<StoreInfo>& shop : Player::GetInstance().GetShops()) {
    const auto lack = FindStaffLack(*shop);
    if (!lack) continue;
    // The main shop is named by fixed words, another one by its own name. There the name and the
    // explanation travel in one string, split by a tab, to fill <0> and <1>.
    form.Push(shop->IsMainShop()
                  ? Language::LT(u"本店の<br><0>", Explain(*lack))
                  : Language::LT(u"<0>の<br><1>", shop->GetName() + u"\t" + Explain(*lack)));
    // One message is enough; without the break each shop with a gap would push its own.
    break;
  }
  form.Pop();
}

void ProStaff(SubForm& form) {
  StaffWork& work = form.GetWork<StaffWork>();
  // The exchange empties work.detail, so the result is taken once and later calls leave the
  // selection to the keys.
  if (const Ref<SubForm> closed = std::exchange(work.detail, nullptr)) {
    form.select_ = closed->GetResult();  // he may have looked at others there
  }
  // Once the last piece is used up there is nothing left to give. This leaves by a plain Pop,
  // without the report on missing staff that Close makes.
  if (work.item && work.item->GetNum() == 0) return form.Pop();
  form.list_.MoveByKeys(form.select_, work.clerks.Size());
  // With no clerks the window closes at once, which also keeps Choose from indexing an empty
  // vector.
  if (work.clerks.IsEmpty() || IsPushSoftLabel(SOFT_MODORU)) {
    Close(form);
  } else if (IsPushKey(KEY_SELECT)) {
    Choose(form);
  } else if (IsPushSoftLabel(SOFT_KIRIKAE)) {
    form.page_ = (form.page_ + 1) % kPages;
  }
}

// The middles of the columns, and where the last one ends.
constexpr int kDuty = 119, kParams[] = {150, 180, 208}, kStrength = 158, kWages = 200, kEnd = 216;

void DrawHeads(Graphics& g, int page) {
  constexpr int kY = 24;
  const auto drawHead = [&](StringView text, int middle, int width) {
    Lib::DrawFitting(g, text, middle, kY, width, Graphics::kTopCenter, COLOR_FONT_BLACK);
  };
  drawHead(u"名前", 72, 60);
  drawHead(u"担当", kDuty, 30);
  if (page == kStrengthAndWages) {
    drawHead(u"体力", kStrength, 44);
    return drawHead(u"月給", kWages, 32);
  }
  // The parameters serve as indexes into kParams and as icon numbers, so these three have to keep
  // the values 0 to 2.
  for (const ClerkParam param : {PARAM_COOK, PARAM_SERVICE, PARAM_SPEED}) {
    Lib::DrawSeb(g, kParams[param] - 9, kY - 3, RESWINDOW_SEB_CLERK_STATUS_ICON, param);
  }
}

void DrawValues(Graphics& g, int page, int y, const HumanClerk& clerk) {
  const auto drawValue = [&](ClerkParam param, int middle) {
    Lib::DrawNumImage(g, RESCOM_SEB_NUM_YELLOW_2, clerk.GetParam(param), middle, y + 2,
                      {.anchor = Graphics::ANCHOR_CENTER});
  };
  if (page == kStrengthAndWages) {
    drawValue(PARAM_PHYSICAL, kStrength);
    // Ends at 216, where its heading may end too: that is centred on 200 and at most 32 wide.
    return g.DrawString(Lib::Comma(clerk.clerk_->salary_), kEnd, y, Graphics::ANCHOR_RIGHT,
                        COLOR_FONT_BLACK);
  }
  for (const ClerkParam param : {PARAM_COOK, PARAM_SERVICE, PARAM_SPEED}) {
    drawValue(param, kParams[param]);
  }
}

void DrawClerk(SubForm& form, Graphics& g, const Rect& row, const HumanClerk& clerk,
               bool isChosen) {
  const int y = row.Y + 5;
  if (isChosen) FillChosenRow(g, row);
  clerk.storeInfo_->DrawStoreIcon(g, row.X, y - 2);
  clerk.clerk_->GetModel().DrawHead(g, row.X + 30, row.Y + 18);
  Lib::SetGraphicsColor(g, COLOR_FONT_BLACK);
  form.DrawScrollString(g, Lib::GetShortName(clerk.clerk_->name_), row.X + 41, y, 50, isChosen);
  const String duty = clerk.GetCategoryShortStr();
  g.DrawString(Lib::LF(g, duty, 31, u"10,,+1"), duty, kDuty, y, Graphics::kTopCenter,
               COLOR_FONT_BLUE);
  DrawValues(g, form.page_, y, clerk);
}

void DrawFoot(Graphics& g, Ptr<const data::ItemData> item) {
  constexpr int kY = 165;
  if (!item) return g.DrawString(u"タッチで詳細", 116, kY, Graphics::kTopCenter, COLOR_FONT_BLACK);
  const String left = Language::LT(u"残り<co=30,30,30><0></co>個", item->GetNum());
  // The left edge of the count, which is measured first because the item's name gets the room that
  // remains. With a count 50 wide, right is 164 and the name may take 146 from x 12, ending at
  // 158, six pixels short.
  const int right = 214 - Lib::TagStringWidth(g, left);
  g.DrawString2(left, 214, kY, Graphics::ANCHOR_RIGHT, COLOR_FONT_BLUE);
  Lib::DrawFitting(g, Language::LT(u"<0>の使用", item->name_), 12, kY, right - 18,
                   Graphics::kTopLeft, COLOR_FONT_BLACK);
}

void DrawStaff(SubForm& form, Graphics& g) {
  constexpr Rect kBox{9, 38, 214, 121}, kRows{kBox.X + 2, kBox.Y + 5, kBox.Width - 4, 110};
  const Vector<Ptr<HumanClerk>>& clerks = form.GetWork<StaffWork>().clerks;
  form.DrawWindow(g, {232, 183}, {}, u"店員一覧");
  DrawHeads(g, form.page_);
  Lib::DrawBox(g, kBox);
  const auto drawRow = [&](int entry, const Rect& row) {
    DrawClerk(form, g, row, *clerks[entry], entry == form.select_);
  };
  DrawFinger(form, g, form.DrawList(g, kRows, clerks.Size(), TouchCommand::Hint::Hidden, drawRow));
  // Five clerks fit without a bar; the sixth brings it.
  if (clerks.Size() > form.list_.GetLayout().visible) {
    form.DrawListBar(g, kBox.Right() + 1, kBox.Y, kBox.Height, clerks.Size());
  }
  DrawFoot(g, form.GetWork<StaffWork>().item);
}

const ScreenOps kAllClerks{.type = TYPE_CLERK_ALL_LIST,
                           .leftKey = SOFT_KIRIKAE,
                           .rightKey = SOFT_MODORU,
                           .isHarmless = true,
                           .init = InitStaff,
                           .pro = ProStaff,
                           .draw = DrawStaff};

}  // namespace

Ref<SubForm> MakeAllClerks() { return MakeRef<SubForm>(kAllClerks); }

Ref<SubForm> MakeClerkChoice(data::ItemData& item) {
  Ref<SubForm> form = MakeAllClerks();
  form->GetWork<StaffWork>().item = &item;
  return form;
}

}  // namespace brothwick
