#pragma once

#include "game/data/NoodlesParams.h"
#include "game/data/SoupParams.h"
#include "runtime/compat/Vector.h"

namespace brothwick::data {

// A formula of the table of ramen parameters: what a soup and its noodles do for one of them. It is
// written as the number of the parameter and what to calculate, operators last: "1,s6,n0,2,*,+" is
// aroma + flavour × 2 for parameter 1.
class RamenFormula {
 public:
  explicit RamenFormula(StringView script);  // throws where it cannot be calculated

  int Analysis(int type, const SoupParams& soup, const NoodlesParams& noodles) const;

 private:
  struct Token {
    enum Kind { NUMBER, SOUP, NOODLES, OPERATOR } kind;
    int value;  // of a soup or noodles the place of what is meant, of an operator its sign
  };
  static Token Read(const String& token);

  int type_ = -1;
  Vector<Token> tokens_;
};

}  // namespace brothwick::data
