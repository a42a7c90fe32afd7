#include "kit/game/MoreTexts.h"

#include <algorithm>
#include <array>

#include "framework/text/Language.h"
#include "game/data/NoodlesParams.h"
#include "runtime/compat/JString.h"
#include "runtime/util/StringUtil.h"

namespace brothwick {

String Lib::GetTimeStr(int64_t seconds) {
  seconds = std::max<int64_t>(seconds, 0);
  const auto twoDigits = [](int64_t number) {
    return StringUtil::FormatString(JString::ValueOf(number), 2, u'0');
  };
  String text;
  if (seconds >= 3600) text += JString::ValueOf(seconds / 3600) + u"時間";
  if (seconds >= 60) text += twoDigits(seconds / 60 % 60) + u"分";
  return text + twoDigits(seconds % 60) + u"秒";
}

String Lib::GetWaterRatioEffect(int ratio) {
  constexpr std::array<StringView, WATER_RATIO_LIST.size()> kEffects = {
      u"薄いｽｰﾌﾟにとてもよく合う",
      u"薄いｽｰﾌﾟによく合う",
      u"薄いｽｰﾌﾟに合う",
      u"安定した割合",
      u"安定した割合",
      u"安定した割合",
      u"濃いｽｰﾌﾟに合う",
      u"濃いｽｰﾌﾟによく合う",
      u"濃いｽｰﾌﾟにとてもよく合う",
  };
  return Language::LT(kEffects.at(GetWaterRatioIndex(ratio)));
}

}  // namespace brothwick
