#pragma once

#include "publisher/config/XmlElement.h"

namespace brothwick {

// Which assets to fetch next. They belong to levels; for each kind of network a policy names the
// levels that come first, seen from the present one.
class AssetPri {
 public:
  struct LevelAssets {
    int level;
    std::vector<String> files;

    friend bool operator==(const LevelAssets&, const LevelAssets&) = default;
  };

  void Load(const XmlElement& root);  // up to the first element that it doesn't know

  // In the order of the policy's rules, which may name a level twice. Throws when there is no such
  // policy, or a level that it names is missing.
  std::vector<LevelAssets> GetAssetsInLevelAndNetwork(int level, int network) const;

 private:
  struct Policy {
    std::vector<int> rules;
    int policy3Num = 0, policy4Num = 0, policy5Num = 0;
  };

  std::map<int, std::vector<String>> levels_;
  std::map<std::string, Policy> policies_;  // by networks: "0", "1", and "" for all others
};

}  // namespace brothwick
