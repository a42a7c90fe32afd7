/*
 * Collects the u"..." texts of a C++ source in a single pass, without parsing the language.
 * FindLiterals decides by what starts at the current position whether to skip, read or step on,
 * and ReadQuoted advances that same position.
 */
#include "tools/texts/Literals.h"

#include <algorithm>

namespace brothwick::texts {
namespace {

// Reads up to the closing quote and leaves `at` behind it.
std::string ReadQuoted(std::string_view source, size_t& at) {
  std::string text;
  for (; at < source.size() && source[at] != '"'; at++) {
    char sign = source[at];
    // A backslash takes the next sign with it, so an escaped quote joins the text instead of
    // ending it.
    if (sign == '\\' && at + 1 < source.size()) {
      sign = source[++at];
      if (sign == 'n') sign = '\n';
      if (sign == 't') sign = '\t';
    }
    text += sign;
  }
  at++;
  return text;
}

}  // namespace

std::vector<Literal> FindLiterals(const std::string& source) {
  std::vector<Literal> literals;
  const std::string_view code = source;
  size_t end = 0;  // of the last piece
  for (size_t at = 0; at < code.size();) {
    const std::string_view rest = code.substr(at);
    if (rest.starts_with("//")) {
      // Without a further newline, find gives npos, which min turns into the end of the source.
      at = std::min(code.find('\n', at), code.size());
    } else if (rest.starts_with("Log::") || rest.starts_with("Exception(")) {  // for developers
      at = std::min(code.find(';', at), code.size());
    } else if (rest.starts_with("u\"")) {
      // Only spaces and newlines may lie between two pieces: u"ab" above u"cd" becomes "abcd"
      // under the first one's line, while a comma starts a new literal.
      const bool goesOn =
          !literals.empty() && code.substr(end, at - end).find_first_not_of(" \n") == code.npos;
      const auto line = std::ranges::count(code.substr(0, at), '\n') + 1;
      if (!goesOn) literals.push_back({static_cast<int>(line), u""});
      at += 2;
      literals.back().text += FromUtf8(ReadQuoted(code, at));
      end = at;
    } else {
      at++;
    }
  }
  return literals;
}

}  // namespace brothwick::texts
