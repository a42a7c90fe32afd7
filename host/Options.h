#pragma once

#include <cstdint>
#include <map>
#include <optional>
#include <span>
#include <stdexcept>
#include <string>

namespace brothwick::host {

// What the command line says about this run.
struct Options {
  std::string dataFolder;               // empty: the desktop's usual place
  std::optional<std::string> language;  // "ja", "fr-CA"; none: the player's choice
  bool silent = false;
  std::optional<int64_t> seed;  // what generators start from that are given no seed of their own
  std::string script;           // a file; empty: none
  bool debug = false;           // with the tools for developers
  std::map<std::string, std::string> settings;  // for this run alone, over the stored ones
  bool help = false;
  bool version = false;
};

// A command line that makes no sense. The message is for the person who typed it.
struct OptionError : std::runtime_error {
  using std::runtime_error::runtime_error;
};

Options ParseOptions(std::span<const char* const> arguments);  // without the program's name
std::string DescribeOptions();                                 // a line for each, for --help

}  // namespace brothwick::host
