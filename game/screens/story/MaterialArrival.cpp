/*
 * Celebrates goods of one kind that have come into stock. CreateArrivalMaterial stores the kind
 * and the rows in the work, InitArrival hands them to the player and composes the message, and
 * DrawArrival lays out the pictures between the scene and the celebration. The goods are handed
 * over as the window starts, not as it closes, so ProArrival merely pops the form once
 * ProCelebration returns true.
 */
#include "game/screens/story/MaterialArrival.h"

#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "game/data/BaseDataExt.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/SebIds.h"
#include "game/player/Player.h"
#include "game/records/AppData.h"
#include "game/screens/story/Celebration.h"
#include "game/screens/story/EventDriver.h"
#include "game/screens/story/EventWindow.h"
#include "runtime/compat/JString.h"

namespace brothwick {
namespace {

struct ArrivalWork : CelebrationWork {
  Get::Type kind{};
  Vector<int> rows;

  data::BaseDataExt& GetGoods(int row) const { return *AppData::GetInstance().GetGoods(kind, row); }
};

StringView GetLabel(Get::Type kind) {
  switch (kind) {
    case Get::TYPE_NOODLES: return u"<co=255,25,25>麺材料</co><br>";
    case Get::TYPE_SOUP: return u"<co=255,25,25>スープ材料</co><br>";
    // Toppings, and whatever kind has no case above.
    default: return u"<co=255,25,25>トッピング</co><br>";
  }
}

void InitArrival(SubForm& form) {
  ArrivalWork& work = form.GetWork<ArrivalWork>();
  form.SetEvent(EVENT_HAPPY);
  EventDriver::Tell([&] { Player::GetInstance().TakeArrival({work.kind, work.rows}); });
  String names;
  for (const int row : work.rows) {
    // Goes before each name but the first, so three names get two separators.
    if (!names.empty()) names += Language::LT(u"・");
    names += Language::LT(work.GetGoods(row).GetName());
  }
  work.message = SayArrival(work.kind, names);
}

void ProArrival(SubForm& form) {
  if (ProCelebration(form)) form.Pop();
}

// Side by side in a frame that is as wide as they need, and the one who has brought them.
void DrawArrival(SubForm& form, Graphics& g) {
  constexpr int kMiddle = 110, kTop = 48, kHeight = 53, kCell = 24, kMostInRow = 4;
  const ArrivalWork& work = form.GetWork<ArrivalWork>();
  // Five goods give 4 in a row, 2 lines and a shelf 96 wide; with 16 for the keeper the frame is
  // 112 wide from x 54, and a cell is 24 by 26. A single one gets no extra room for the keeper and
  // fills 53 by 53. With no goods, the lower limits of 1, here and for the lines, prevent a
  // division by zero.
  const int count = work.rows.Size(), inRow = std::clamp(count, 1, kMostInRow);
  const int lines = (count + inRow - 1) / inRow;
  const int keeper = inRow > 1 ? 16 : 0, shelf = std::max(kHeight, kCell * inRow);
  const int width = shelf + keeper, left = kMiddle - width / 2;
  const Size cell{shelf / inRow, kHeight / std::max(lines, 1)};
  DrawEventScene(form, g);
  Lib::DrawWide(g, left, kTop, RESWINDOW_SEB_REWARD_FRAME, width);
  for (int i = 0; i < count; i++) {
    // The fifth (i = 4) begins the second line at the left: 4 % 4 = 0 and 4 / 4 = 1.
    work.GetGoods(work.rows[i])
        .DrawCenter(g, left + keeper / 8 + i % inRow * cell.Width, kTop + i / inRow * cell.Height,
                    cell.Width, cell.Height);
  }
  Lib::DrawSeb(g, left + width - 10, 95, RESWINDOW_SEB_FOOD_KEEPER, form.loopCounter_);
  DrawCelebration(form, g);
}

const ScreenOps kMaterialArrival{
    .type = TYPE_ARRIVAL_MATERIAL, .init = InitArrival, .pro = ProArrival, .draw = DrawArrival};

}  // namespace

String SayArrival(Get::Type kind, StringView names) {
  return Language::LT(GetLabel(kind)) +
         Language::LT(u"<co=25,25,255><0></co>を<br>入荷しました", names);
}

String SayArrival(const Get& goods) {
  const String name = DataTables::GetInstance().GetGoods(goods.type, goods.index)->GetName();
  // The tab parts the arguments: the translated name fills gap 0, the number gap 1.
  return Language::LT(GetLabel(goods.type)) +
         Language::LT(u"<co=25,25,255><0></co>を入荷。<br><1>個は、おまけです",
                      Language::LT(name) + u'\t' + JString::ValueOf(goods.num));
}

Ref<SubForm> CreateArrivalMaterial(Get::Type kind, Vector<int> rows) {
  Ref<SubForm> form = MakeRef<SubForm>(kMaterialArrival);
  ArrivalWork& work = form->GetWork<ArrivalWork>();
  work.kind = kind;
  work.rows = std::move(rows);
  return form;
}

}  // namespace brothwick
