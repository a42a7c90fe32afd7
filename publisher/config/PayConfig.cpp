/*
 * Reads the shop's goods, one from each child of the root, whatever its tag.
 */
#include "publisher/config/PayConfig.h"

#include <algorithm>

namespace brothwick {

void PayConfig::Load(const XmlElement& root) {
  for (const XmlElement& row : root.children) {
    // A new object for each row: an attribute that is absent leaves the default, such as -1 for
    // the price.
    PayObject goods;
    row.Read("register_id", goods.goods_register_id);
    row.Read("num", goods.game_num);
    row.Read("firstPayOtherNum", goods.game_firstPayOtherNum);
    row.Read("price", goods.game_price);
    row.Read("name", goods.game_name);
    row.Read("icon", goods.game_icon);
    row.Read("firstPayStr", goods.game_firstPayStr);
    row.Read("generalID", goods.game_general_id);
    row.Read("libaoID", goods.game_FirstLibaoID);
    row.Read("libaoDes", goods.game_FirstLibaoDes);
    row.Read("dayGet", goods.game_dayget);
    row.Read("FirstPayReward", goods.game_firstPayReward);
    row.Read("FirstPayDes", goods.game_firstPayDesc);
    // Rows without an id share the empty one, so a second such row throws too. GetConfig then
    // drops the goods read so far.
    if (std::ranges::find(goods_, goods.goods_register_id, &PayObject::goods_register_id) !=
        goods_.end()) {
      throw FormatException(u"Two goods are called " + FromUtf8(goods.goods_register_id));
    }
    goods_.push_back(std::move(goods));
  }
}

}  // namespace brothwick
