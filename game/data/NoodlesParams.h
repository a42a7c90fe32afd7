#pragma once

#include <array>

#include "runtime/compat/Text.h"

namespace brothwick {

enum ThickType : int {
  THICK_TYPE_EX_THIN,
  THICK_TYPE_THIN,
  THICK_TYPE_NORMAL,
  THICK_TYPE_THICK,
  THICK_TYPE_EX_THICK,
  THICK_TYPE_END
};
enum ShapeType : int {
  SHAPE_TYPE_STRAIGHT,
  SHAPE_TYPE_WAVE,
  SHAPE_TYPE_CURL,
  SHAPE_TYPE_STRONG_WAVE,
  SHAPE_TYPE_END
};

inline constexpr std::array<StringView, THICK_TYPE_END> THICK_TYPE_LIST = {
    u"極細", u"細い", u"普通", u"太い", u"極太",
};
// As names of noodles say it.
inline constexpr std::array<StringView, THICK_TYPE_END> THICK_TYPE_SHORT = {
    u"極細", u"細", u"", u"太", u"極太",
};
inline constexpr std::array<StringView, SHAPE_TYPE_END> SHAPE_TYPE_LIST = {
    u"ｽﾄﾚｰﾄ",
    u"弱ｳｪｰﾌﾞ",
    u"ちぢれ",
    u"強ｳｪｰﾌﾞ",
};

// How much water the dough takes, in bands: each begins at its percentage. The less there is the
// firmer the noodles get, which their names tell.
struct WaterRatio {
  StringView name;
  int ratio;
  StringView firmness;
};
inline constexpr std::array<WaterRatio, 9> WATER_RATIO_LIST = {{
    {u"極低加水", 20, u"ﾊﾘｶﾞﾈ"},
    {u"超低加水", 24, u"ﾊﾞﾘｶﾀ"},
    {u"低加水", 28, u"ｶﾀｲ"},
    {u"微低加水", 33, u"ｶﾀﾒ"},
    {u"普通", 35, u""},
    {u"微多加水", 37, u"ﾔﾜﾒ"},
    {u"多加水", 42, u"ﾔﾜﾗｶ"},
    {u"超多加水", 46, u"ﾊﾞﾘﾔﾜ"},
    {u"極多加水", 50, u"ﾓｯﾁﾘ"},
}};
inline constexpr int kNormalWaterRatio = 4;  // its place in the list

// What rules look at in noodles.
struct NoodlesParams {
  int flavor = 0, texture = 0;
  int waterRatio = WATER_RATIO_LIST[kNormalWaterRatio].ratio;  // per cent
  int thickType = THICK_TYPE_NORMAL, shapeType = SHAPE_TYPE_STRAIGHT;

  bool IsSound() const {  // after loading
    return thickType >= 0 && thickType < THICK_TYPE_END && shapeType >= 0 &&
           shapeType < SHAPE_TYPE_END;
  }
};

int GetWaterRatioIndex(int ratio);  // the band that it lies in
String GetWaterStr(int ratio);
String GetShapeStr(int thickType, int shapeType);
int GetExtraBoilTime(int waterRatio, int thickType);  // per cent of what a boiler takes at least

}  // namespace brothwick
