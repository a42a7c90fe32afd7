/*
 * Turns a written formula into tokens once and works them out with a stack for each bowl. The
 * constructor splits the script and has Read sort each part, counting values as it goes. That
 * count is what lets Analysis take operands from the stack without checking it.
 */
#include "game/data/RamenFormula.h"

#include "runtime/compat/Numbers.h"
#include "runtime/math/Arithmetic.h"
#include "runtime/util/StringUtil.h"

namespace brothwick::data {
namespace {

constexpr int kNoodlesValues = 7;

// The places 3, 5 and 6 all mean the thickness: away from normal, thin and thick.
int GetNoodlesValue(const NoodlesParams& noodles, int place) {
  switch (place) {
    case 0: return noodles.flavor;
    case 1: return noodles.texture;
    case 2: return noodles.waterRatio;
    // Normal gives 1 and a type two steps away gives 3, so the value never drops to 0.
    case 3: return std::abs(noodles.thickType - THICK_TYPE_NORMAL) + 1;
    case 4: return noodles.shapeType + 1;
    case 5: return THICK_TYPE_END - noodles.thickType;
    default: return noodles.thickType + 1;
  }
}

int Calculate(int a, int sign, int b) {
  switch (sign) {
    case u'+': return a + b;
    case u'-': return a - b;
    case u'*': return a * b;
    // Dividing by 0 gives 0 instead of failing, and so does the remainder below.
    case u'/': return b == 0 ? 0 : Divide(a, b);
    default: return b == 0 ? 0 : Remainder(a, b);
  }
}

}  // namespace

RamenFormula::RamenFormula(StringView script) {
  const Vector<String> parts = StringUtil::Split(script, u",", {.skipEmpty = true});
  // An empty script keeps type_ at -1. No RamenParam has that number, so Analysis returns 0 before
  // it reaches the empty stack.
  if (parts.IsEmpty()) return;
  type_ = JInteger::ParseInt(parts[0]);
  int values = 0;
  for (int i = 1; i < parts.Size(); i++) {
    const Token token = Read(parts[i]);
    if (token.kind == Token::OPERATOR && values < 2) {
      throw FormatException(u"The formula " + String(script) + u" has too few values");
    }
    // An operator takes two values and leaves one. For "1,s6,n0,2,*,+" the count after the type
    // runs 1, 2, 3, 2, 1.
    values += token.kind == Token::OPERATOR ? -1 : 1;
    tokens_.AddElement(token);
  }
  if (values == 0) throw FormatException(u"The formula " + String(script) + u" has no value");
}

RamenFormula::Token RamenFormula::Read(const String& token) {
  // Only a sign that stands alone is an operator; "-5" is longer and goes on to the number parser.
  if (token.size() == 1 && StringView(u"+-*/%").find(token[0]) != StringView::npos) {
    return {Token::OPERATOR, token[0]};
  }
  if (token.size() == 2) {
    const int place = token[1] - u'0';
    if (token[0] == u's' && place >= 0 && place < SOUP_PARAM_END) return {Token::SOUP, place};
    if (token[0] == u'n' && place >= 0 && place < kNoodlesValues) return {Token::NOODLES, place};
  }
  return {Token::NUMBER, JInteger::ParseInt(token)};
}

int RamenFormula::Analysis(int type, const SoupParams& soup, const NoodlesParams& noodles) const {
  if (type != type_) return 0;
  Vector<int> stack;
  for (const Token& token : tokens_) {
    switch (token.kind) {
      case Token::NUMBER: stack.AddElement(token.value); break;
      case Token::SOUP: stack.AddElement(soup.at(token.value)); break;
      case Token::NOODLES: stack.AddElement(GetNoodlesValue(noodles, token.value)); break;
      case Token::OPERATOR: {
        // The right operand was pushed last and lies on top: "7,2,-" takes off the 2, then
        // replaces the 7 with 5.
        const int right = stack.LastElement();
        stack.RemoveElementAt(stack.Size() - 1);
        stack.LastElement() = Calculate(stack.LastElement(), token.value, right);
      }
    }
  }
  return stack.LastElement();
}

}  // namespace brothwick::data
