#include "tools/texts/Literals.h"

#include <algorithm>
#include <regex>

namespace brothwick::texts {
namespace {

std::string Unescape(const std::string& quoted) {
  std::string text;
  for (size_t i = 0; i < quoted.size(); i++) {
    if (quoted[i] != '\\' || ++i == quoted.size()) {
      text += quoted[i];
    } else {
      text += quoted[i] == 'n' ? '\n' : quoted[i] == 't' ? '\t' : quoted[i];
    }
  }
  return text;
}

}  // namespace

std::vector<Literal> FindLiterals(const std::string& source) {
  static const std::regex kPieces(R"(//[^\n]*|Log::[^;]*;|u"((?:[^"\\\n]|\\.)*)\")");
  std::vector<Literal> literals;
  size_t end = 0;  // of the last piece
  for (std::sregex_iterator piece(source.begin(), source.end(), kPieces), none; piece != none;
       ++piece) {
    if (!(*piece)[1].matched) continue;
    const auto start = static_cast<size_t>(piece->position());
    const String text = FromUtf8(Unescape((*piece)[1]));
    const std::string between = source.substr(end, start - end);
    if (!literals.empty() && between.find_first_not_of(" \n") == std::string::npos) {
      literals.back().text += text;
    } else {
      const auto line = std::count(source.begin(), source.begin() + piece->position(), '\n') + 1;
      literals.push_back({static_cast<int>(line), text});
    }
    end = start + static_cast<size_t>(piece->length());
  }
  return literals;
}

}  // namespace brothwick::texts
