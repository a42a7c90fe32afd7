/*
 * Turns the command line into Options by means of one table, which also yields the help text.
 * ParseOptions looks up each argument by its exact name, fetches a value if the entry wants one,
 * and lets the entry's function check and store it. Whatever does not fit ends in an OptionError.
 */
#include "host/Options.h"

#include <algorithm>
#include <charconv>

namespace brothwick::host {
namespace {

void SetLanguage(Options& options, const std::string& value) {
  // Comparing with the letters themselves keeps the result independent of the locale. "fr-CA"
  // passes, "en_US" does not.
  const auto isPart = [](char c) {
    return (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z') || c == '-';
  };
  if (value.size() < 2 || !std::ranges::all_of(value, isPart)) {
    throw OptionError("--lang takes a language such as ja, en or fr-CA, not " + value);
  }
  options.language = value;
}

void SetSeed(Options& options, const std::string& value) {
  int64_t seed = 0;
  const char* end = value.data() + value.size();
  // Both parts must match: no error, and the whole text used up. So "12x", an empty text and a
  // number beyond 64 bits are refused, while "-5" is taken.
  if (std::from_chars(value.data(), end, seed) != std::from_chars_result{end, std::errc()}) {
    throw OptionError("--seed takes a whole number, not " + value);
  }
  options.seed = seed;
}

void AddSetting(Options& options, const std::string& value) {
  const size_t sign = value.find('=');
  if (sign == 0 || sign == value.npos) throw OptionError("--set takes KEY=VALUE, not " + value);
  // The first sign divides, so "a=b=c" sets a to "b=c", and "a=" sets it to an empty text. For a
  // repeated key the last value stays.
  options.settings[value.substr(0, sign)] = value.substr(sign + 1);
}

struct Option {
  std::string name;
  std::string value;  // empty: the option stands alone
  std::string help;
  void (*set)(Options& options, const std::string& value);
};

// The help lists the options in this order.
const Option kOptions[] = {
    {"--data", "DIR", "keep saves and settings there",
     [](Options& options, const std::string& value) { options.dataFolder = value; }},
    {"--lang", "CODE", "speak this language for this run", SetLanguage},
    {"--silent", "", "no window, no sound, and a clock that moves 50 ms with each frame",
     [](Options& options, const std::string&) { options.silent = true; }},
    {"--seed", "N", "let chance take the same course every time", SetSeed},
    {"--script", "FILE", "play by this script, a step a line",
     [](Options& options, const std::string& value) { options.script = value; }},
    {"--debug", "", "open the developers' menu with key 0, and show how fast the game is",
     [](Options& options, const std::string&) { options.debug = true; }},
    {"--set", "KEY=VALUE", "a setting for this run alone; may be given several times", AddSetting},
    {"--help", "", "show this list",
     [](Options& options, const std::string&) { options.help = true; }},
    {"--version", "", "show the version",
     [](Options& options, const std::string&) { options.version = true; }},
};

}  // namespace

Options ParseOptions(std::span<const char* const> arguments) {
  Options options;
  for (size_t i = 0; i < arguments.size(); ++i) {
    const std::string name = arguments[i];
    const auto* option = std::find_if(std::begin(kOptions), std::end(kOptions),
                                      [&](const Option& known) { return known.name == name; });
    if (option == std::end(kOptions)) throw OptionError("unknown option " + name);
    std::string value;
    if (!option->value.empty()) {
      // Stepping on here keeps the loop from reading the value as an option. The value may begin
      // with a dash, as in "--seed -5".
      if (++i == arguments.size()) throw OptionError(name + " needs a value: " + option->value);
      value = arguments[i];
    }
    option->set(options, value);
  }
  return options;
}

std::string DescribeOptions() {
  constexpr size_t kColumn = 18;
  std::string text;
  for (const Option& option : kOptions) {
    std::string line = "  " + option.name + " " + option.value;
    // Short lines are padded and longer ones are left whole. The longest at present, "  --set
    // KEY=VALUE", has 17 characters, which leaves one space before its help.
    line.resize(std::max(line.size(), kColumn), ' ');
    text += line + option.help + "\n";
  }
  return text;
}

}  // namespace brothwick::host
