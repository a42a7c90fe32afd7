#include "tools/pack/Translations.h"

#include <algorithm>
#include <set>

#include "runtime/compat/Text.h"
#include "tools/draw/Line.h"

namespace brothwick::pack {
namespace {

// What a backslash and this sign stand for; empty when it is nothing. The game's file has no line
// feeds and tabs in its texts, but these in their place.
std::string Unescape(char sign) {
  switch (sign) {
    case 'n': return "\\n";
    case 't': return "¥t";
    case '"':
    case '\\': return {sign};
    default: return "";
  }
}

class PoReader {
 public:
  explicit PoReader(const std::string& file) : file_(file) {}

  std::string Read(std::istream& text) {
    for (std::string line; std::getline(text, line);) {
      number_++;
      if (line.ends_with('\r')) line.pop_back();
      if (!line.empty() && !line.starts_with('#')) {
        ReadLine(line);
        continue;
      }
      EndEntry();
      if (line.starts_with("#,") && line.find("fuzzy") != std::string::npos) isDoubtful_ = true;
    }
    EndEntry();
    return table_;
  }

 private:
  void ReadLine(const std::string& line) {
    const size_t quote = std::min(line.find('"'), line.size());
    const std::string keyword = line.substr(0, quote);
    if (keyword == "msgid ") {
      EndEntry();
      field_ = &source_;
    } else if (keyword == "msgstr ") {
      if (!source_.empty() && !known_.insert(source_).second) Fail(1, "it is translated above");
      field_ = &translation_;
    } else if (!keyword.empty() || !field_) {
      Fail(1, "msgid, msgstr or a text in quotes is expected");
    }
    *field_ += ReadQuoted(line, quote + 1);
  }

  std::string ReadQuoted(const std::string& line, size_t start) const {
    std::string text;
    for (size_t i = start; i < line.size(); i++) {
      if (line[i] == '"') {
        if (i + 1 < line.size()) Fail(i + 2, "the end of the line is expected");
        return text;
      }
      if (line[i] != '\\') {
        text += line[i];
        continue;
      }
      const std::string sign = ++i < line.size() ? Unescape(line[i]) : "";
      if (sign.empty()) Fail(i + 1, "n, t, a quote or a backslash is expected");
      text += sign;
    }
    Fail(line.size() + 1, "a closing quote is expected");
  }

  void EndEntry() {
    if (source_.empty() && translation_.empty()) return;
    // An entry without a source is the file's description of itself.
    if (!source_.empty() && !translation_.empty() && !isDoubtful_) {
      table_ += source_ + '\t' + translation_ + '\n';
    }
    source_.clear();
    translation_.clear();
    field_ = nullptr;
    isDoubtful_ = false;
  }

  [[noreturn]] void Fail(size_t column, const std::string& mistake) const {
    throw draw::SourceError(file_ + ":" + std::to_string(number_) + ":" + std::to_string(column) +
                            ": " + mistake);
  }

  const std::string file_;
  int number_ = 0;               // of the line
  std::set<std::string> known_;  // sources so far
  std::string source_, translation_;
  std::string* field_ = nullptr;  // the one that is being read
  bool isDoubtful_ = false;       // the translator's program only guessed
  std::string table_;
};

}  // namespace

ByteArray MakeTranslations(const std::string& file, std::istream& text) {
  return ByteArray(AsBytes(PoReader(file).Read(text)));
}

}  // namespace brothwick::pack
