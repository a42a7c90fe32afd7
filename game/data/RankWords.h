#pragma once

#include "game/data/BaseData.h"

namespace brothwick::data {

// Words about a ramen parameter: for each of its ranks a few to choose from. A row belongs to the
// parameter of its place.
class RankWords : public BaseData {
 public:
  void DataLoad(StringArrayStream& columns) override;

  Vector<String> GetWords(int rank) const;  // in the player's language

 private:
  Vector<String> names_;  // of each rank, with <br> between them
};

class RamenName : public RankWords {};   // what a new ramen's name is built from
class EatComment : public RankWords {};  // what the guests of a tasting say

}  // namespace brothwick::data
