/*
 * Draws what a rally can win and the badge of a contest block. DrawPrize reads the row of prize_
 * that prizeIndex_ selects: its first number picks the case, the second is an amount or an index
 * into the table of that kind, and a third, where there is one, is a count. Contest::Block::Draw
 * builds its badge layer by layer from one sheet, then puts the number of the level on top.
 */
#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "game/data/Contest.h"
#include "game/data/DataTables.h"
#include "game/data/ItemData.h"
#include "game/data/NoodlesMaterial.h"
#include "game/data/RallyData.h"
#include "game/data/StoreData.h"
#include "game/data/StoreEquip.h"
#include "game/drawing/LibDigits.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/SebIds.h"
#include "runtime/compat/Numbers.h"

namespace brothwick::data {
namespace {

// A thing below the word for its kind.
void DrawThing(Graphics& g, int x, int y, StringView kind, int color, StringView name,
               int count = 1) {
  g.DrawString(kind, x, y, Graphics::kTopCenter, color);
  String text = Language::LT(name);
  // A count of 1 goes unsaid. A count of 3 adds a space, the 3 inside a colour tag and the counter
  // word to the name.
  if (count > 1) {
    text += u" <co=25,25,255>" + JInteger::ToString(count) + Language::LT(u"</co>個");
  }
  g.DrawString2(text, x, y + 13, Graphics::kTopCenter, COLOR_FONT_BLACK);
}

}  // namespace

void RallyData::DrawPrize(Graphics& g, int x, int y) const {
  const DataTables& game = DataTables::GetInstance();
  // Read before the kind is known, so a row needs at least two numbers even where the value is not
  // drawn, as for soup materials and toppings.
  const int value = GetPrize()[1];
  const auto drawText = [&](StringView text) {
    // A single line, set 6 down so that it sits about midway between the two lines of DrawThing,
    // at y and y + 13.
    Lib::DrawFitting(g, text, x, y + 6, 114, Graphics::kTopCenter, COLOR_FONT_BLACK);
  };
  // A number outside Prize matches no case, and nothing is drawn.
  switch (GetPrize()[0]) {
    case PRIZE_MONEY: return drawText(Lib::YEN(value));
    case PRIZE_POINT: return Lib::DrawTokens(g, Lib::TOKEN_SOUL_POINT, value, x, y);
    case PRIZE_MEDAL: return Lib::DrawTokens(g, Lib::TOKEN_MEDAL, value, x, y);
    case PRIZE_ITEM:
      return DrawThing(g, x, y, u"ｱｲﾃﾑ", Graphics::RED, game.itemList_[value]->name_,
                       GetPrizeCount());
    case PRIZE_STORE_EQUIP:
      return DrawThing(g, x, y, u"厨房設備", Graphics::GREEN, game.storeEquipList_[value]->name_,
                       GetPrizeCount());
    case PRIZE_STORE_PATTERN:
      // No count is passed here or for a store, so the default of 1 applies and a third number in
      // the row would not show.
      return DrawThing(g, x, y, u"店舗ｲﾝﾃﾘｱ", Graphics::BLUE,
                       Language::LT(game.storePatternList_[value]->name_) + Language::LT(u"一式"));
    case PRIZE_STORE_DATA:
      return DrawThing(g, x, y, u"店舗", Graphics::FUCHSIA, game.storeDataList_[value]->name_);
    case PRIZE_GET_SOUP: return drawText(u"ｽｰﾌﾟ食材入荷");
    case PRIZE_GET_NOODLES: {
      const bool isWheat = game.noodlesMaterialList_[value]->type_ == NoodlesMaterial::TYPE_WHEAT;
      return drawText(isWheat ? u"小麦入荷" : u"かん水入荷");
    }
    case PRIZE_GET_TOPPING: return drawText(u"トッピング入荷");
  }
}

// Some layers of the badge are strips of pictures, one for each level or field.
void Contest::Block::Draw(Graphics& g, int x, int y) const {
  const Seb& badge = Lib::GetSeb(RESWINDOW_SEB_CONTEST_BADGE);
  for (int layer = 0; layer < badge.GetLayersNum(); layer++) {
    std::optional<Sprite> part = badge.GetSprite(0, layer);
    if (!part) continue;
    // The strips run to the right, so the part moves by whole widths: at level_ 2 a part 16 wide
    // starts 32 further on. Only the local copy moves.
    if (layer == 1 || layer == 6) part->u += part->width * level_;
    if (layer == 2) part->u += part->width * typeID_;
    Lib::DrawSprite(g, x, y, RESWINDOW_SEB_CONTEST_BADGE, *part);
  }
  // Levels count from 0 but are shown from 1.
  Lib::DrawNumImage(g, RESCOM_SEB_NUM_YELLOW_2, level_ + 1, x + 48, y + 3,
                    {.anchor = Graphics::ANCHOR_RIGHT});
}

}  // namespace brothwick::data
