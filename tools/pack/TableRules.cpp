#include "tools/pack/TableRules.h"

#include <algorithm>
#include <fstream>

#include "tools/pack/Table.h"

namespace brothwick::pack {
namespace {

std::string Join(const TableRules::Rule& words) {
  std::string text;
  for (const std::string& word : words) text += (text.empty() ? "" : " ") + word;
  return text;
}

bool IsNumber(const std::string& word) {
  return word.find_first_not_of("-.0123456789") == std::string::npos;
}

}  // namespace

// A rule of a single name may stand for the cases of that name.
std::optional<TableRules::Mistake> TableRules::Check(const Rule& rule,
                                                     std::span<const int64_t> numbers) const {
  if (const auto cases = cases_.find(rule[0]); cases != cases_.end()) {
    if (numbers.empty()) return Mistake{0, "the list is empty"};
    for (const Rule& choice : cases->second) {
      if (Allows(choice[0], numbers[0])) return Check(choice, numbers);
    }
    return Mistake{0, "there is no " + rule[0] + " " + std::to_string(numbers[0])};
  }
  const bool goesOn = rule.back() == "...";
  const size_t places = rule.size() - goesOn;
  for (size_t i = 0; i < numbers.size(); i++) {
    if (i >= places && !goesOn) return Mistake{i, "only " + Join(rule) + " is expected"};
    const std::string& word = rule[std::min(i, places - 1)];
    if (!Allows(word, numbers[i])) {
      return Mistake{i, std::to_string(numbers[i]) + " is not in " + word};
    }
  }
  if (numbers.size() < places) return Mistake{numbers.size(), Join(rule) + " is expected"};
  return {};
}

// "any", a number, a range with or without ends, a table, or several of these with '/' between
// them.
bool TableRules::Allows(const std::string& word, int64_t number) const {
  if (const size_t slash = word.find('/'); slash != std::string::npos) {
    return Allows(word.substr(0, slash), number) || Allows(word.substr(slash + 1), number);
  }
  if (word == "any") return true;
  if (!IsNumber(word)) return number >= 0 && number < CountRows(word);
  const size_t dots = word.find("..");
  if (dots == std::string::npos) return number == std::stoll(word);
  return number >= std::stoll(word.substr(0, dots)) &&
         (dots + 2 == word.size() || number <= std::stoll(word.substr(dots + 2)));
}

int64_t TableRules::CountRows(const std::string& table) const {
  const auto [known, isNew] = rowCounts_.try_emplace(table, 0);
  if (isNew) {
    std::ifstream text(tables_ / (table + ".table"));
    known->second = CountTableRows(text);
  }
  return known->second;
}

}  // namespace brothwick::pack
