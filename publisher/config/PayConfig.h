#pragma once

#include "publisher/config/DataTableManager.h"

namespace brothwick {

// What the publisher's shop sells, as the game sees it: how much of it there is, and what the first
// purchase brings besides.
class PayConfig : public ConfigBase {
 public:
  struct PayObject {
    std::string goods_register_id;
    int game_num = -1;
    int game_firstPayOtherNum = -1;
    int game_price = -1;
    std::string game_name, game_icon, game_firstPayStr;
    int game_general_id = 0;
    int game_FirstLibaoID = 0;
    std::string game_FirstLibaoDes;
    int game_dayget = 0;
    std::string game_firstPayReward, game_firstPayDesc;
  };

  void Load(const XmlElement& root) override;
  const std::vector<PayObject>& GetGoods() const { return goods_; }  // each with an id of its own

 private:
  std::vector<PayObject> goods_;
};

}  // namespace brothwick
