#pragma once

#include <array>

#include "runtime/compat/Text.h"

namespace brothwick::data {

class StringArrayStream;

// A ramen on a rival's menu. Every shop of a rival has its own, with its own strengths and books.
class RivalMenu {
 public:
  void Unpack(StringArrayStream columns);
  RivalMenu GetCopy() const;  // with empty books

  void AddMonthlyReport();             // a bowl was sold
  void ResetMonthlyReport(int month);  // closes that month; 0 begins a new year
  String GetExplain() const;

  String name_;
  int price_ = 0;
  int volume_ = 0;
  int genre_ = 0;            // the base of its soup
  int sub1_ = 0, sub2_ = 0;  // the ramen parameters that it is known for
  int flavor_ = 0, charm_ = 0, impact_ = 0;

  struct Books {
    int buyCount = 0, salePrice = 0, costPrice = 0;
  };
  Books monthly_;
  std::array<Books, 12> oldMonthly_{};

  template <class Archive>
  void Fields(Archive& ar) {
    ar(name_, price_, volume_, genre_, sub1_, sub2_, flavor_, charm_, impact_);
    ar(monthly_.buyCount, monthly_.salePrice, monthly_.costPrice);
    for (int Books::*figure : {&Books::buyCount, &Books::salePrice, &Books::costPrice}) {
      std::array<int, 12> year;
      for (size_t i = 0; i < year.size(); i++) year[i] = oldMonthly_[i].*figure;
      ar(year);
      for (size_t i = 0; i < year.size(); i++) oldMonthly_[i].*figure = year[i];
    }
  }
};

}  // namespace brothwick::data
