/*
 * Answers gift.php from a table that lives as long as the script does.
 */
#include "tools/server/Gifts.h"

#include <memory>

namespace brothwick {

void AddGifts(Servers& servers) {
  const auto codes = std::make_shared<std::map<String, std::string>>(std::map<String, std::string>{
      {u"ramen", "0\tいつも遊んでくれて、ありがとうございます！\nmedal_5,お礼のメダル\nmedal_7"}});
  servers.AddPlain("gift.php", [codes](const Servers::Call& call) {
    // Finds the entry and removes it in one step, so a code used twice gets NG the second time.
    const auto code = codes->extract(call.Get(u"pw"));
    return code.empty() ? "NG\n210\nこのコードは使えません" : "OK\n" + code.mapped();
  });
}

}  // namespace brothwick
