/*
 * Builds the list of goods from two subscriptions that are written out in full and six series of
 * medal packs that a loop spells out from a small table.
 */
#include "game/player/goods/Catalogue.h"

#include "runtime/compat/Numbers.h"
#include "runtime/util/StringUtil.h"

namespace brothwick {

Vector<BillingItem> MakeCatalogue() {
  constexpr int kFlag = BillingItem::FLAG_GAMEONLY;
  Vector<BillingItem> items{
      {ITEM_AD_OFF, kFlag, u"ad_off_case0", u"広告OFF", BillingItem::TYPE_SUBSCRIPTION,
       u"広告の表示を解除します"},
      {ITEM_SUBSCRIPTION, kFlag, u"subscription_on_case0_00", u"vevido",
       BillingItem::TYPE_SUBSCRIPTION, u"連日起動：+20枚ﾒﾀﾞﾙﾎﾞｰﾅｽ<br>ﾒﾀﾞﾙ購入時：+25％分増量"}};

  constexpr struct {
    int medals, firstId, count;
  } kPacks[] = {{10, 10, 15},   {35, 100, 15},  {100, 200, 20},
                {200, 300, 20}, {500, 400, 20}, {800, 500, 20}};
  for (const auto& [medals, firstId, count] : kPacks) {
    const String series = u"medal_" + JInteger::ToString(medals) + u"_case0_";
    // Id and digits count up together: number 3 of the 100 medal series gets the id 203 and the
    // product medal_100_case0_03. A count larger than the distance to the next firstId would give
    // two goods the same id.
    for (int number = 0; number < count; number++) {
      const String digits = StringUtil::FormatString(JInteger::ToString(number), 2, u'0');
      items.AddElement(
          {firstId + number, kFlag, series + digits, kMedalPack, BillingItem::TYPE_INAPP});
    }
  }
  return items;
}

}  // namespace brothwick
