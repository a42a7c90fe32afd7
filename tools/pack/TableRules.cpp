/*
 * Judges the numbers of a list by the words of a rule and finds the numbers that names stand for.
 * Check, FindRows and FindNumber work alike: ChooseCases first replaces words that name cases by
 * the words of the case that the numbers so far select, then the word at the wanted place is used.
 * Row names of other tables are read when first needed and kept in rowNames_, which is why that is
 * mutable. The rule handed to Check must not be empty.
 */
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

// Needs a rule with at least one word. "..." is no place of its own but repeats the word before
// it: {"0..4", "..."} has one place, so Check wants at least one number.
size_t CountPlaces(const TableRules::Rule& rule) { return rule.size() - GoesOn(rule); }

const std::string& GetWord(const TableRules::Rule& rule, size_t place) {
  return rule[std::min(place, CountPlaces(rule) - 1)];
}

}  // namespace

std::optional<TableRules::Mistake> TableRules::Check(const Rule& rule,
                                                     std::span<const int64_t> numbers) const {
  const Rule words = ChooseCases(rule, numbers);
  const size_t places = CountPlaces(words);
  for (size_t i = 0; i < numbers.size(); i++) {
    if (i >= places && !GoesOn(words)) return Mistake{i, "only " + Join(words) + " is expected"};
    const std::string& word = GetWord(words, i);
    if (Allows(word, numbers[i])) continue;
    const std::string number = std::to_string(numbers[i]);
    return Mistake{i, cases_.contains(word) ? "there is no " + word + " " + number
                                            : number + " is not in " + word};
  }
  if (numbers.size() < places) return Mistake{numbers.size(), Join(words) + " is expected"};
  return {};
}

std::vector<int64_t> TableRules::FindRows(const Rule& rule, std::span<const int64_t> first,
                                          const std::string& name) const {
  if (rule.empty()) return {};
  // Copied, because GetWord returns a reference into the temporary rule, which is gone after this
  // statement.
  const std::string word = GetWord(ChooseCases(rule, first), first.size());
  const std::string table = word.substr(0, word.find('/'));
  std::vector<int64_t> found;
  if (table == "any" || IsNumber(table)) return found;
  const std::vector<std::string>& names = GetRowNames(table);
  for (size_t row = 0; row < names.size(); row++) {
    if (names[row] == name) found.push_back(static_cast<int64_t>(row));
  }
  return found;
}

std::optional<int64_t> TableRules::FindNumber(const Rule& rule, std::span<const int64_t> first,
                                              const std::string& name) const {
  if (rule.empty()) return {};
  return FindNumber(GetWord(ChooseCases(rule, first), first.size()), name);
}

std::optional<int64_t> TableRules::FindNumber(const std::string& word,
                                              const std::string& name) const {
  if (const size_t slash = word.find('/'); slash != std::string::npos) {
    const auto number = FindNumber(word.substr(0, slash), name);
    return number ? number : FindNumber(word.substr(slash + 1), name);
  }
  // The name may belong to the number that chooses a case: with "case prize coin=1 0..9", "coin"
  // at the place of "prize" is 1.
  if (const auto cases = cases_.find(word); cases != cases_.end()) {
    for (const Rule& choice : cases->second) {
      if (const auto number = FindNumber(choice[0], name)) return number;
    }
  }
  if (!word.starts_with(name + "=")) return {};
  return std::stoll(word.substr(name.size() + 1));
}

// The rule with the words of the cases that these numbers choose.
TableRules::Rule TableRules::ChooseCases(Rule rule, std::span<const int64_t> numbers) const {
  // Take the rule {"prize"}, its case {"2", "0..9"} and the numbers 2 and 5: the 2 turns the rule
  // into {"2", "0..9"}, then the 5 meets "0..9". The bound is worked out anew each time, as the
  // rule grows, so an inserted word may name cases too.
  for (size_t i = 0; i < std::min(rule.size(), numbers.size()); i++) {
    const Rule* const choice = FindCase(rule[i], numbers[i]);
    if (!choice) continue;
    rule[i] = choice->front();
    rule.insert(rule.begin() + i + 1, choice->begin() + 1, choice->end());
  }
  return rule;
}

const TableRules::Rule* TableRules::FindCase(const std::string& name, int64_t number) const {
  const auto cases = cases_.find(name);
  if (cases == cases_.end()) return nullptr;
  // The first case that fits wins, in the order in which they were added.
  const auto choice = std::ranges::find_if(
      cases->second, [&](const Rule& rule) { return Allows(rule[0], number); });
  return choice == cases->second.end() ? nullptr : &*choice;
}

// "any", a number with or without a name, a range with or without ends, cases, a table, or several
// of these with '/' between them.
bool TableRules::Allows(const std::string& word, int64_t number) const {
  if (const size_t slash = word.find('/'); slash != std::string::npos) {
    return Allows(word.substr(0, slash), number) || Allows(word.substr(slash + 1), number);
  }
  if (const size_t equals = word.find('='); equals != std::string::npos) {
    return Allows(word.substr(equals + 1), number);
  }
  if (word == "any") return true;
  // Cases come before tables, so a case hides a table of the same name.
  if (cases_.contains(word)) return FindCase(word, number) != nullptr;
  if (!IsNumber(word)) return number >= 0 && number < std::ssize(GetRowNames(word));
  const size_t dots = word.find("..");
  if (dots == std::string::npos) return number == std::stoll(word);
  return number >= std::stoll(word.substr(0, dots)) &&
         (dots + 2 == word.size() || number <= std::stoll(word.substr(dots + 2)));
}

const std::vector<std::string>& TableRules::GetRowNames(const std::string& table) const {
  // A table that cannot be opened is kept with no rows, and so allows no number.
  const auto [known, isNew] = rowNames_.try_emplace(table);
  if (isNew) {
    std::ifstream text(tables_ / (table + ".table"));
    known->second = ReadRowNames(text);
  }
  return known->second;
}

}  // namespace brothwick::pack
