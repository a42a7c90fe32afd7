/*
 * Reads the source of a data table line by line and writes it out as tab-separated cells. Header
 * lines declare columns, cases and the least number of rows; a line at the left edge begins a row,
 * and indented lines add cells to it. Cells stay raw text until the whole source is read; only
 * then are numbers made of them and checked with TableRules, which holds the cases and finds rows
 * of tables in the same folder. Each piece carries its line and column along, so that a mistake is
 * reported where it stands.
 */
#include "tools/pack/Table.h"

#include <algorithm>
#include <charconv>
#include <filesystem>
#include <map>
#include <optional>
#include <set>
#include <string_view>
#include <vector>

#include "runtime/compat/Text.h"
#include "tools/draw/Line.h"
#include "tools/pack/TableRules.h"

namespace brothwick::pack {
namespace {

// A piece of the source and where it stands.
struct Piece {
  std::string text;
  int line;
  size_t column;  // from 1
};

struct Column {
  std::string name;
  std::string type;
  size_t length = 0;                     // how many texts or lists it has; 0 for any number
  std::vector<std::string> rule;         // of its numbers
  std::optional<std::string> otherwise;  // what rows have that say nothing
};

// The carriage return is here because std::getline leaves it at the end of lines that end in CRLF.
constexpr std::string_view kBlank = " \t\r";

// The column moves along with the blanks that are dropped: "  ab " at column 5 becomes "ab" at
// column 7.
Piece Trim(const Piece& piece) {
  const size_t start = piece.text.find_first_not_of(kBlank);
  if (start == std::string::npos) return {"", piece.line, piece.column};
  const size_t end = piece.text.find_last_not_of(kBlank) + 1;
  return {piece.text.substr(start, end - start), piece.line, piece.column + start};
}

// The next separator that stands outside of quotes, or the end.
size_t FindSeparator(std::string_view text, std::string_view separator, size_t start) {
  bool isQuoted = false;
  for (size_t i = start; i < text.size(); i++) {
    if (text[i] == '"') isQuoted = !isQuoted;
    if (!isQuoted && text.substr(i).starts_with(separator)) return i;
  }
  return text.size();
}

// Empty parts are dropped, so several separators in a row count as one and a blank piece gives no
// parts. Each part keeps its place in the line: "1 2, 3 4" at column 5, split at the comma, gives
// "1 2" at column 5 and "3 4" at column 10.
std::vector<Piece> Split(const Piece& piece, std::string_view separator) {
  std::vector<Piece> parts;
  for (size_t start = 0; start <= piece.text.size();) {
    const size_t end = FindSeparator(piece.text, separator, start);
    const Piece part =
        Trim({piece.text.substr(start, end - start), piece.line, piece.column + start});
    if (!part.text.empty()) parts.push_back(part);
    start = end + separator.size();
  }
  return parts;
}

bool IsLetter(char sign) { return std::isalpha(static_cast<unsigned char>(sign)) != 0; }

bool IsList(std::string_view type) { return type == "ints" || type == "table" || type == "bars"; }

// Comments begin with a semicolon, alone or after a blank.
std::string WithoutComment(const std::string& line) {
  if (line.starts_with(';')) return "";
  return line.substr(0, line.find(" ;"));
}

// Expects a trimmed line: then a word must follow the blank, so ReadHeader can count on words[1].
// Read and ReadRowNames both ask here, which keeps their row counts the same.
bool IsHeader(std::string_view line) {
  return line.starts_with("column ") || line.starts_with("case ") || line.starts_with("rows ");
}

// The columns, the cases and the least number of rows gather here as headers are read and are not
// reset, so each table needs a reader of its own.
class TableReader {
 public:
  explicit TableReader(const std::string& file)
      : file_(file), rules_(std::filesystem::path(file).parent_path()) {}

  std::string Read(std::istream& text);

 private:
  struct Row {
    Piece start;
    std::map<std::string, std::vector<Piece>> cells;
  };

  void ReadHeader(const Piece& line);
  void ReadColumn(const std::vector<Piece>& words);
  Row StartRow(const Piece& line) const;
  void ReadCells(const Piece& line, Row& row) const;

  std::string Write(const Row& row, size_t position) const;
  std::string WriteCell(const Column& column, const std::vector<Piece>& pieces) const;
  std::vector<int64_t> ReadNumbers(const Column& column, const Piece& list) const;
  int64_t ReadNext(const Column& column, const std::vector<int64_t>& first,
                   const Piece& piece) const;
  int64_t ReadNumber(const Piece& piece, std::string_view type) const;
  int64_t ReadRowName(const Column& column, const std::vector<int64_t>& first,
                      const Piece& piece) const;
  void CheckLength(const Column& column, const Piece& piece, size_t length) const;

  [[noreturn]] void Fail(const Piece& place, const std::string& mistake) const {
    throw draw::SourceError(file_ + ":" + std::to_string(place.line) + ":" +
                            std::to_string(place.column) + ": " + mistake);
  }

  const std::string file_;
  TableRules rules_;
  std::vector<Column> columns_;
  size_t leastRows_ = 0;
};

std::string TableReader::Read(std::istream& text) {
  std::vector<Row> rows;
  int number = 0;
  for (std::string line; std::getline(text, line);) {
    // Every line counts, blank ones and comments too, so that messages name the line of the
    // source.
    const Piece whole{WithoutComment(line), ++number, 1};
    const Piece content = Trim(whole);
    if (content.text.empty()) continue;
    if (IsHeader(content.text)) {
      ReadHeader(content);
    } else if (content.column == 1) {
      rows.push_back(StartRow(content));
    } else if (rows.empty()) {
      Fail(content, "a row begins at the start of its line");
    } else {
      ReadCells(content, rows.back());
    }
  }
  // A table may still be empty: the game is being written.
  if (!rows.empty() && rows.size() < leastRows_) {
    Fail(rows.back().start, "the game needs " + std::to_string(leastRows_) + " rows");
  }
  // Rows are written only now, so that cases may stand below the rows that use them. Columns must
  // stand above, because StartRow and ReadCells look them up at once.
  std::string table;
  for (size_t i = 0; i < rows.size(); i++) table += Write(rows[i], i) + '\n';
  return table;
}

void TableReader::ReadHeader(const Piece& line) {
  const std::vector<Piece> words = Split(line, " ");
  if (words[0].text == "column") return ReadColumn(words);
  if (words[0].text == "rows") {
    leastRows_ = ReadNumber(words[1], "int");
    return;
  }
  if (words.size() < 3) Fail(words.back(), "a name and a number are expected");
  std::vector<std::string> rule;
  // The first word of the rule is the number that chooses the case: "case prize 2 0..9" adds the
  // rule {"2", "0..9"} to "prize".
  for (size_t i = 2; i < words.size(); i++) rule.push_back(words[i].text);
  rules_.AddCase(words[1].text, std::move(rule));
}

// "column name kind length of rule = otherwise"
void TableReader::ReadColumn(const std::vector<Piece>& words) {
  static const std::set<std::string> kTypes = {"position", "label", "int",   "byte", "long",
                                               "text",     "ints",  "table", "bars"};
  if (words.size() < 3 || !kTypes.contains(words[2].text)) {
    Fail(words.back(),
         "a name and its kind are expected: position, label, int, byte, long, text, ints, table "
         "or bars");
  }
  // Length, rule and default may each be left out but keep this order. "column pair table 2 of
  // 0..4 0..9 = 1 2, 3 4" has the length 2, the rule {"0..4", "0..9"} and the default "1 2, 3 4".
  Column column{words[1].text, words[2].text, 0, {}, {}};
  auto word = words.begin() + 3;
  if (word != words.end() && std::isdigit(word->text[0])) {
    column.length = ReadNumber(*word++, "int");
  }
  if (word != words.end() && word->text == "of") {
    while (++word != words.end() && word->text != "=") column.rule.push_back(word->text);
  }
  if (word != words.end()) {
    if (word->text != "=") Fail(*word, "'of' or '=' is expected");
    // Nothing after the '=' gives an empty default, not a missing one: such a text column may be
    // left out of a row.
    column.otherwise.emplace();
    while (++word != words.end()) {
      *column.otherwise += (column.otherwise->empty() ? "" : " ") + word->text;
    }
  }
  columns_.push_back(column);
}

// The first line of a row is the value of its first column, unless that counts by itself.
TableReader::Row TableReader::StartRow(const Piece& line) const {
  Row row{line, {}};
  const auto first =
      std::ranges::find_if(columns_, [](const Column& c) { return c.type != "position"; });
  if (first == columns_.end()) Fail(line, "a column is expected");
  // The whole line is kept as one piece, blanks and all. A label is stored too, though Write skips
  // it.
  row.cells[first->name] = {line};
  return row;
}

// "name value | name value". A list may be given in several pieces.
void TableReader::ReadCells(const Piece& line, Row& row) const {
  for (const Piece& cell : Split(line, " | ")) {
    const size_t end = std::min(cell.text.find(' '), cell.text.size());
    const std::string name = cell.text.substr(0, end);
    const auto column = std::ranges::find(columns_, name, &Column::name);
    if (column == columns_.end()) Fail(cell, "there is no column " + name);
    std::vector<Piece>& pieces = row.cells[name];
    // The first line of the row has filled its column already, so naming that one again fails too,
    // unless it is a list.
    if (!pieces.empty() && !IsList(column->type)) Fail(cell, name + " is there already");
    pieces.push_back(Trim({cell.text.substr(end), cell.line, cell.column + end}));
  }
}

std::string TableReader::Write(const Row& row, size_t position) const {
  std::string line;
  for (const Column& column : columns_) {
    if (column.type == "label") continue;
    if (!line.empty()) line += '\t';
    const auto cell = row.cells.find(column.name);
    if (column.type == "position") {
      line += std::to_string(position);
    } else if (cell != row.cells.end()) {
      line += WriteCell(column, cell->second);
    } else if (column.otherwise) {
      // A default goes through the same checks as a written cell; its mistakes point at the start
      // of the row.
      line += WriteCell(column, {{*column.otherwise, row.start.line, row.start.column}});
    } else if (IsList(column.type)) {
      // A list that is left out is written as an empty one; its length is not checked.
      line += '0';
    } else {
      Fail(row.start, column.name + " is missing");
    }
  }
  return line;
}

std::string TableReader::WriteCell(const Column& column, const std::vector<Piece>& pieces) const {
  if (column.type == "text") return pieces[0].text;
  // A single value is not split, so ReadNumbers gives exactly one number or fails.
  if (!IsList(column.type)) return std::to_string(ReadNumbers(column, pieces[0])[0]);
  // The -1 stands where the count would, which tells "none" from an empty list with its 0.
  if (pieces[0].text == "none") return "-1";
  if (column.type == "bars") {
    CheckLength(column, pieces[0], pieces.size());
    std::string cell = std::to_string(pieces.size());
    for (const Piece& piece : pieces) cell += '|' + piece.text;
    return cell;
  }
  // A list of lists has commas between them.
  std::vector<std::string> rows;
  for (const Piece& piece : pieces) {
    for (const Piece& row : Split(piece, ",")) {
      const std::vector<int64_t> numbers = ReadNumbers(column, row);
      rows.push_back(std::to_string(numbers.size()));
      for (const int64_t number : numbers) rows.back() += '\t' + std::to_string(number);
    }
  }
  if (column.type == "ints") {
    if (rows.size() > 1) Fail(pieces[0], "only one list of numbers is expected");
    return rows.empty() ? "0" : rows[0];
  }
  CheckLength(column, pieces[0], rows.size());
  // "1 2, 3 4" becomes 2, 2, 1, 2, 2, 3, 4 with tabs between: the count of lists, then each list
  // behind its own count.
  std::string cell = std::to_string(rows.size());
  for (const std::string& row : rows) cell += '\t' + row;
  return cell;
}

std::vector<int64_t> TableReader::ReadNumbers(const Column& column, const Piece& list) const {
  const std::vector<Piece> pieces = IsList(column.type) ? Split(list, " ") : std::vector{list};
  std::vector<int64_t> numbers;
  for (const Piece& piece : pieces) {
    // The numbers read so far go along, because they choose the cases that decide which names fit
    // the next place.
    numbers.push_back(ReadNext(column, numbers, piece));
  }
  if (column.rule.empty()) return numbers;
  if (const auto mistake = rules_.Check(column.rule, numbers)) {
    // Check gives the place behind the last number when one is missing; no piece stands there, so
    // the message points at the whole list.
    const bool isMissing = mistake->place == numbers.size();
    Fail(isMissing ? list : pieces[mistake->place], column.name + ": " + mistake->text);
  }
  return numbers;
}

// The number that follows the first ones: a row by its name, a number by its name, or plain.
int64_t TableReader::ReadNext(const Column& column, const std::vector<int64_t>& first,
                              const Piece& piece) const {
  if (piece.text.starts_with('"')) return ReadRowName(column, first, piece);
  // An empty piece has '\0' here and goes on to ReadNumber, which refuses it.
  if (!IsLetter(piece.text[0])) {
    return ReadNumber(piece, IsList(column.type) ? "int" : column.type);
  }
  const auto number = rules_.FindNumber(column.rule, first, piece.text);
  if (!number) Fail(piece, column.name + ": no number is called " + piece.text);
  return *number;
}

int64_t TableReader::ReadNumber(const Piece& piece, std::string_view type) const {
  // The least value is -most - 1, so a byte goes from -128 to 127. For a long this is INT64_MIN,
  // still without overflow, and from_chars itself reports what does not fit.
  const int64_t most = type == "byte" ? INT8_MAX : type == "int" ? INT32_MAX : INT64_MAX;
  int64_t value = 0;
  const char* const end = piece.text.data() + piece.text.size();
  const auto [stop, error] = std::from_chars(piece.text.data(), end, value);
  if (error != std::errc() || stop != end || value > most || value < -most - 1) {
    Fail(piece, "a number of the kind " + std::string(type) + " is expected");
  }
  return value;
}

// A row of another table may be called by its first line, in quotes.
int64_t TableReader::ReadRowName(const Column& column, const std::vector<int64_t>& first,
                                 const Piece& piece) const {
  const std::string name = piece.text.substr(1, piece.text.find('"', 1) - 1);
  const std::vector<int64_t> rows = rules_.FindRows(column.rule, first, name);
  // A table may have several rows of the same name, so a shared name is refused here instead of
  // taking the first.
  if (rows.size() != 1) {
    Fail(piece, column.name + ": " + (rows.empty() ? "no row is" : "several rows are") +
                    " called \"" + name + '"');
  }
  return rows[0];
}

void TableReader::CheckLength(const Column& column, const Piece& piece, size_t length) const {
  if (column.length == 0 || column.length == length) return;
  Fail(piece, column.name + " has " + std::to_string(length) + " parts instead of " +
                  std::to_string(column.length));
}

}  // namespace

ByteArray MakeTable(const std::string& file, std::istream& text) {
  return ByteArray(AsBytes(TableReader(file).Read(text)));
}

// The index of a name must be the position that Read gives the row, so both must pick the same
// lines: those at the left edge that are neither blank nor headers. Cells and rules are not looked
// at, so tables can refer to each other or to themselves without a loop.
std::vector<std::string> ReadRowNames(std::istream& text) {
  std::vector<std::string> names;
  for (std::string line; std::getline(text, line);) {
    const Piece content = Trim({WithoutComment(line), 0, 1});
    if (content.column == 1 && !content.text.empty() && !IsHeader(content.text)) {
      names.push_back(content.text);
    }
  }
  return names;
}

}  // namespace brothwick::pack
