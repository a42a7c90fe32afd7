/*
 * Puts the finished texts in place of the formula lines in the records' translations. The records
 * are visited in turn, and a formula that names another record has that one evaluated first, so it
 * may point to a higher number as well as to a lower one. Sum adds up the terms of a line, which
 * TakeTerm takes off the front of the view one by one and looks up with FirstLine or Middle. A
 * missing translation is passed back through hasGap_ and empties the whole record.
 */
#include "framework/text/LangPackFormula.h"

#include <algorithm>
#include <set>
#include <utility>

#include "runtime/compat/Numbers.h"
#include "runtime/util/StringUtil.h"

namespace brothwick {
namespace {

class Evaluator {
 public:
  explicit Evaluator(LangPackRecords& records) : records_(records) {}

  void Evaluate(int number) {
    // A record that refers to itself, however far round, keeps its formula.
    if (!records_.contains(number) || !begun_.insert(number).second) return;
    // Only numbers that the map holds get here, so [] adds no record, and the reference stays good
    // while nested calls change other records.
    Vector<String>& lines = records_[number].to;
    for (int i = 0; i < lines.Size(); i++) {
      const String line = StringUtil::Trim(lines[i]);
      if (!line.starts_with(u'=')) continue;
      StringView formula = StringView(line).substr(1);
      const auto whole = GetRecordNumber(formula);
      if (whole && records_.contains(*whole)) {
        Evaluate(*whole);
        // A bare "=#12" takes over all lines of record 12 and drops the rest of this one, while a
        // reference inside a longer formula yields just the first line.
        lines = Vector<String>(records_[*whole].to);
        return;
      }
      const bool outer = std::exchange(hasGap_, false);  // this one may be a part of another
      const auto text = Sum(formula);
      const bool hasGap = std::exchange(hasGap_, outer);
      // When a part is untranslated, the lines that were already done go too. A line that fails to
      // parse stays as written, even if it met such a part.
      if (text && hasGap) return lines.RemoveAllElements();
      if (text) lines[i] = *text;
    }
  }

 private:
  // Terms joined by "&". None when the text is no formula after all.
  std::optional<String> Sum(StringView formula) {
    String result;
    for (;;) {
      const auto term = TakeTerm(formula);
      if (!term) return std::nullopt;
      // The sum is cut at kLongestLine, so the room left never falls below zero, and records that
      // double each other can't grow without end.
      result.append(*term, 0, LangPackRecord::kLongestLine - result.size());
      SkipBlanks(formula);
      if (formula.empty()) return result;
      if (!formula.starts_with(u'&')) return std::nullopt;
      formula.remove_prefix(1);
    }
  }

  std::optional<String> TakeTerm(StringView& formula) {
    SkipBlanks(formula);
    if (formula.starts_with(u'\'')) {
      formula.remove_prefix(1);
      return TakeUntil(formula, u'\'');
    }
    if (formula.starts_with(u"MID(") || formula.starts_with(u"mid(")) {
      formula.remove_prefix(4);
      const auto arguments = TakeUntil(formula, u')');
      return arguments ? Middle(StringUtil::Split(*arguments, u",")) : std::nullopt;
    }
    const size_t end = std::min(formula.find_first_of(u"& \u3000"), formula.size());
    const auto text = FirstLine(formula.substr(0, end));
    formula.remove_prefix(end);
    return text;
  }

  // A part of a text: where it starts, counted from 1, and how long it is. Negative numbers count
  // from the end.
  std::optional<String> Middle(const Vector<String>& arguments) {
    if (arguments.Size() < 2) return std::nullopt;
    const auto text = FirstLine(arguments[0]);
    const auto first = JInteger::TryParseInt(arguments[1]);
    const auto count = arguments.Size() > 2 ? JInteger::TryParseInt(arguments[2]) : kAll;
    if (!text || !first || !count) return std::nullopt;

    const int64_t length = static_cast<int64_t>(text->size());
    // With 10 characters, MID(#12,1,-3) starts at 0 and ends at 7, and MID(#12,-3) starts at 7 and
    // runs to the end. The 64 bits keep start + kAll from overflowing.
    const int64_t start = std::clamp<int64_t>(*first < 0 ? length + *first : *first - 1, 0, length);
    const int64_t end = *count < 0 ? length + *count : start + *count;
    return text->substr(static_cast<size_t>(start),
                        static_cast<size_t>(std::max<int64_t>(end - start, 0)));
  }

  std::optional<String> FirstLine(StringView reference) {
    const auto number = GetRecordNumber(reference);
    if (!number || !records_.contains(*number)) return std::nullopt;
    Evaluate(*number);
    const Vector<String>& lines = records_[*number].to;
    if (!lines.IsEmpty()) return lines[0];
    hasGap_ = true;
    return String();
  }

  static std::optional<String> TakeUntil(StringView& formula, char16_t end) {
    const size_t length = formula.find(end);
    if (length == StringView::npos) return std::nullopt;
    const String text(formula.substr(0, length));
    formula.remove_prefix(length + 1);
    return text;
  }

  static void SkipBlanks(StringView& formula) {
    formula.remove_prefix(std::min(formula.find_first_not_of(u" \u3000"), formula.size()));
  }

  static constexpr std::optional<int> kAll = JInteger::MAX_VALUE;

  LangPackRecords& records_;
  std::set<int> begun_;
  bool hasGap_ = false;  // the formula needs a text that nobody has translated
};

}  // namespace

void EvaluateFormulas(LangPackRecords& records) {
  Evaluator evaluator(records);
  for (const auto& [number, record] : records) evaluator.Evaluate(number);
}

}  // namespace brothwick
