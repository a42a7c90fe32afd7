#pragma once

#include <cstdint>
#include <filesystem>
#include <map>
#include <optional>
#include <span>
#include <string>
#include <vector>

namespace brothwick::pack {

// What the numbers of a table may be (see content/README.md): a word for each place of a list, such
// as "0..4", "adult=1" for a number with a name, "customer" for a row of that table, or "prize" for
// cases: there the number decides what the next ones are.
class TableRules {
 public:
  using Rule = std::vector<std::string>;

  explicit TableRules(std::filesystem::path tables) : tables_(std::move(tables)) {}

  // One of the cases called `name`: for the first number of the rule.
  void AddCase(const std::string& name, Rule rule) { cases_[name].push_back(std::move(rule)); }

  struct Mistake {
    size_t place;  // in the list; its length if something is missing
    std::string text;
  };
  std::optional<Mistake> Check(const Rule& rule, std::span<const int64_t> numbers) const;

  // The rows called `name` that may follow the first numbers of a list.
  std::vector<int64_t> FindRows(const Rule& rule, std::span<const int64_t> first,
                                const std::string& name) const;
  // The number called `name` that may follow them.
  std::optional<int64_t> FindNumber(const Rule& rule, std::span<const int64_t> first,
                                    const std::string& name) const;

 private:
  Rule ChooseCases(Rule rule, std::span<const int64_t> numbers) const;
  const Rule* FindCase(const std::string& name, int64_t number) const;
  std::optional<int64_t> FindNumber(const std::string& word, const std::string& name) const;
  bool Allows(const std::string& word, int64_t number) const;
  const std::vector<std::string>& GetRowNames(const std::string& table) const;

  const std::filesystem::path tables_;  // the folder
  std::map<std::string, std::vector<Rule>> cases_;
  mutable std::map<std::string, std::vector<std::string>> rowNames_;
};

}  // namespace brothwick::pack
