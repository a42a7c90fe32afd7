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

bool GoesOn(const TableRules::Rule& rule) { return rule.back() == "..."; }

size_t CountPlaces(const TableRules::Rule& rule) { return rule.size() - GoesOn(rule); }

const std::string& GetWord(const TableRules::Rule& rule, size_t place) {
  return rule[std::min(place, CountPlaces(rule) - 1)];
}

}  // namespace

// A rule of a single name may stand for the cases of that name.
std::optional<TableRules::Mistake> TableRules::Check(const Rule& rule,
                                                     std::span<const int64_t> numbers) const {
  if (cases_.contains(rule[0])) {
    if (numbers.empty()) return Mistake{0, "the list is empty"};
    if (const Rule* choice = FindCase(rule[0], numbers[0])) return Check(*choice, numbers);
    return Mistake{0, "there is no " + rule[0] + " " + std::to_string(numbers[0])};
  }
  const size_t places = CountPlaces(rule);
  for (size_t i = 0; i < numbers.size(); i++) {
    if (i >= places && !GoesOn(rule)) return Mistake{i, "only " + Join(rule) + " is expected"};
    const std::string& word = GetWord(rule, i);
    if (!Allows(word, numbers[i])) {
      return Mistake{i, std::to_string(numbers[i]) + " is not in " + word};
    }
  }
  if (numbers.size() < places) return Mistake{numbers.size(), Join(rule) + " is expected"};
  return {};
}

std::vector<int64_t> TableRules::FindRows(const Rule& rule, std::span<const int64_t> first,
                                          const std::string& name) const {
  if (rule.empty()) return {};
  if (cases_.contains(rule[0])) {
    const Rule* choice = first.empty() ? nullptr : FindCase(rule[0], first[0]);
    return choice ? FindRows(*choice, first, name) : std::vector<int64_t>();
  }
  const std::string& word = GetWord(rule, first.size());
  const std::string table = word.substr(0, word.find('/'));
  std::vector<int64_t> found;
  if (table == "any" || IsNumber(table)) return found;
  const std::vector<std::string>& names = GetRowNames(table);
  for (size_t row = 0; row < names.size(); row++) {
    if (names[row] == name) found.push_back(static_cast<int64_t>(row));
  }
  return found;
}

const TableRules::Rule* TableRules::FindCase(const std::string& name, int64_t number) const {
  const std::vector<Rule>& cases = cases_.at(name);
  const auto choice =
      std::ranges::find_if(cases, [&](const Rule& rule) { return Allows(rule[0], number); });
  return choice == cases.end() ? nullptr : &*choice;
}

// "any", a number, a range with or without ends, a table, or several of these with '/' between
// them.
bool TableRules::Allows(const std::string& word, int64_t number) const {
  if (const size_t slash = word.find('/'); slash != std::string::npos) {
    return Allows(word.substr(0, slash), number) || Allows(word.substr(slash + 1), number);
  }
  if (word == "any") return true;
  if (!IsNumber(word)) return number >= 0 && number < std::ssize(GetRowNames(word));
  const size_t dots = word.find("..");
  if (dots == std::string::npos) return number == std::stoll(word);
  return number >= std::stoll(word.substr(0, dots)) &&
         (dots + 2 == word.size() || number <= std::stoll(word.substr(dots + 2)));
}

const std::vector<std::string>& TableRules::GetRowNames(const std::string& table) const {
  const auto [known, isNew] = rowNames_.try_emplace(table);
  if (isNew) {
    std::ifstream text(tables_ / (table + ".table"));
    known->second = ReadRowNames(text);
  }
  return known->second;
}

}  // namespace brothwick::pack
