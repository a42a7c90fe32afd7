/*
 * Reads from XML which assets belong to which level, and picks the levels to fetch for a network.
 * Load fills two separate maps, so policies and packages may come in either order.
 * GetAssetsInLevelAndNetwork then runs the rules of one policy in turn and copies out the file
 * lists.
 */
#include "kit/publisher/AssetPri.h"

#include "publisher/sdk/SdkTexts.h"
#include "runtime/util/Exception.h"

namespace brothwick {

void AssetPri::Load(const XmlElement& root) {
  if (root.tag != "Packages") return;
  for (const XmlElement& element : root.children) {
    if (element.tag == "Policys") {
      for (const XmlElement& row : element.children) {
        Policy policy;
        for (const std::string& rule :
             SdkTexts::Split(row.Find("PolicyCollection").value_or(""), '#')) {
          policy.rules.push_back(StrParser::ParseDecInt(rule, 0));
        }
        row.Read("Policy3Num", policy.policy3Num);
        row.Read("Policy4Num", policy.policy4Num);
        row.Read("Policy5Num", policy.policy5Num);
        // A later row for the same PlayerType replaces the earlier one.
        policies_[std::string(row.Find("PlayerType").value_or(""))] = policy;
      }
    } else if (element.tag == "Package") {
      std::vector<String> files;
      for (const XmlElement& asset : element.children) {
        // Leaves the whole load: earlier packages stay, but this one is not stored, as its files
        // reach levels_ after the loop.
        if (asset.tag != "Asset") return;
        asset.Read("FileName", files.emplace_back());
      }
      levels_[StrParser::ParseDecInt(element.Find("Level"), 0)] = std::move(files);
    } else {
      return;
    }
  }
}

std::vector<AssetPri::LevelAssets> AssetPri::GetAssetsInLevelAndNetwork(int level,
                                                                        int network) const {
  const bool isKnown = network == 0 || network == 1;
  // Networks other than 0 and 1 share the policy under the empty name. A missing "0" or "1"
  // doesn't fall back to it but throws.
  const auto found = policies_.find(isKnown ? std::to_string(network) : "");
  if (found == policies_.end()) throw ArgumentException(u"This network has no policy");
  const Policy& policy = found->second;

  std::vector<LevelAssets> assets;
  const auto add = [&](int wanted) {
    const auto files = levels_.find(wanted);
    if (files == levels_.end()) throw ArgumentException(u"A level has no assets");
    assets.push_back({wanted, files->second});
  };
  // Rule numbers other than 2 to 5 add nothing.
  for (const int rule : policy.rules) {
    if (rule == 2) add(level);
    if (rule == 3) {
      for (int i = 1; i <= policy.policy3Num; ++i) add(i);
    }
    if (rule == 4) {
      // Counts down from level 100: with policy4Num 3 it adds 100, 99 and 98.
      for (int i = 100; i > 100 - policy.policy4Num; --i) add(i);
    }
    if (rule == 5) {  // around the present one; of an odd number one less lies below it
      const int half = policy.policy5Num / 2;
      // At level 10, a number of 4 gives 8, 9, 11 and 12; 5 gives 9, 11 and 12; 1 gives none. Each
      // of these levels must be in levels_, or add throws.
      for (int i = level - half + policy.policy5Num % 2; i <= level + half; ++i) {
        if (i != level) add(i);
      }
    }
  }
  return assets;
}

}  // namespace brothwick
