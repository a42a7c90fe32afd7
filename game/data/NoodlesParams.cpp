/*
 * Turns the numbers that describe noodles into bands, names and boiling time.
 */
#include "game/data/NoodlesParams.h"

#include "framework/text/Language.h"

namespace brothwick {

// The last band that begins at or below the ratio wins, so the list must stay ascending: 36 gives
// index 4. Anything under 20 also gets index 0.
int GetWaterRatioIndex(int ratio) {
  int index = 0;
  for (size_t i = 0; i < WATER_RATIO_LIST.size(); i++) {
    if (WATER_RATIO_LIST[i].ratio <= ratio) index = static_cast<int>(i);
  }
  return index;
}

// Normal noodles give 35 + 5 * 2 - 15 = 30.
int GetExtraBoilTime(int waterRatio, int thickType) { return waterRatio + 5 * thickType - 15; }

String GetWaterStr(int ratio) {
  return Language::LT(WATER_RATIO_LIST[GetWaterRatioIndex(ratio)].name);
}

String GetShapeStr(int thickType, int shapeType) {
  // In Japanese all shapes are equally wide, so that lists stand straight.
  constexpr std::array<StringView, SHAPE_TYPE_END> kPadding = {u"  ", u"", u" ", u""};
  // at() throws for a type outside its list.
  String shape = Language::LT(u"<0><1>", String(THICK_TYPE_LIST.at(thickType)) + u'\t' +
                                             String(SHAPE_TYPE_LIST.at(shapeType)));
  if (!Language::IsJapaneseStyleTextLayout()) return shape;
  return shape + String(kPadding.at(shapeType));
}

}  // namespace brothwick
