#include "tools/pack/Table.h"

#include <algorithm>
#include <charconv>
#include <map>
#include <optional>
#include <set>
#include <string_view>
#include <vector>

#include "runtime/compat/Text.h"
#include "tools/draw/Line.h"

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
  std::optional<std::string> otherwise;  // what rows have that say nothing
};

constexpr std::string_view kBlank = " \t\r";

Piece Trim(const Piece& piece) {
  const size_t start = piece.text.find_first_not_of(kBlank);
  if (start == std::string::npos) return {"", piece.line, piece.column};
  const size_t end = piece.text.find_last_not_of(kBlank) + 1;
  return {piece.text.substr(start, end - start), piece.line, piece.column + start};
}

std::vector<Piece> Split(const Piece& piece, std::string_view separator) {
  std::vector<Piece> parts;
  for (size_t start = 0; start <= piece.text.size();) {
    const size_t end = std::min(piece.text.find(separator, start), piece.text.size());
    const Piece part =
        Trim({piece.text.substr(start, end - start), piece.line, piece.column + start});
    if (!part.text.empty()) parts.push_back(part);
    start = end + separator.size();
  }
  return parts;
}

bool IsList(std::string_view type) { return type == "ints" || type == "table" || type == "bars"; }

// Comments begin with a semicolon, alone or after a blank.
std::string WithoutComment(const std::string& line) {
  if (line.starts_with(';')) return "";
  return line.substr(0, line.find(" ;"));
}

class TableReader {
 public:
  explicit TableReader(const std::string& file) : file_(file) {}

  std::string Read(std::istream& text);

 private:
  struct Row {
    Piece start;
    std::map<std::string, std::vector<Piece>> cells;
  };

  void ReadColumn(const Piece& line);
  Row StartRow(const Piece& line) const;
  void ReadCells(const Piece& line, Row& row) const;

  std::string Write(const Row& row, size_t position) const;
  std::string WriteCell(const Column& column, const std::vector<Piece>& pieces) const;
  std::string WriteNumbers(const Piece& piece) const;
  std::string CheckNumber(const Piece& piece, std::string_view type) const;

  [[noreturn]] void Fail(const Piece& place, const std::string& mistake) const {
    throw draw::SourceError(file_ + ":" + std::to_string(place.line) + ":" +
                            std::to_string(place.column) + ": " + mistake);
  }

  const std::string file_;
  std::vector<Column> columns_;
};

std::string TableReader::Read(std::istream& text) {
  std::vector<Row> rows;
  int number = 0;
  for (std::string line; std::getline(text, line);) {
    const Piece whole{WithoutComment(line), ++number, 1};
    const Piece content = Trim(whole);
    if (content.text.empty()) continue;
    if (content.text.starts_with("column ")) {
      ReadColumn(content);
    } else if (content.column == 1) {
      rows.push_back(StartRow(content));
    } else if (rows.empty()) {
      Fail(content, "a row begins at the start of its line");
    } else {
      ReadCells(content, rows.back());
    }
  }
  std::string table;
  for (size_t i = 0; i < rows.size(); i++) table += Write(rows[i], i) + '\n';
  return table;
}

void TableReader::ReadColumn(const Piece& line) {
  const std::vector<Piece> words = Split(line, " ");
  static const std::set<std::string> kTypes = {"position", "label", "int",   "byte", "long",
                                               "text",     "ints",  "table", "bars"};
  if (words.size() < 3 || !kTypes.contains(words[2].text)) {
    Fail(words.back(),
         "a name and its kind are expected: position, label, int, byte, long, text, ints, table "
         "or bars");
  }
  Column column{words[1].text, words[2].text, {}};
  if (words.size() > 3) column.otherwise = line.text.substr(words[3].column - line.column);
  columns_.push_back(column);
}

// The first line of a row is the value of its first column, unless that counts by itself.
TableReader::Row TableReader::StartRow(const Piece& line) const {
  Row row{line, {}};
  const auto first =
      std::ranges::find_if(columns_, [](const Column& c) { return c.type != "position"; });
  if (first == columns_.end()) Fail(line, "a column is expected");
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
      line += WriteCell(column, {{*column.otherwise, row.start.line, row.start.column}});
    } else if (IsList(column.type)) {
      line += '0';
    } else {
      Fail(row.start, column.name + " is missing");
    }
  }
  return line;
}

std::string TableReader::WriteCell(const Column& column, const std::vector<Piece>& pieces) const {
  if (column.type == "text") return pieces[0].text;
  if (!IsList(column.type)) return CheckNumber(pieces[0], column.type);
  if (pieces[0].text == "none") return "-1";
  if (column.type == "bars") {
    std::string cell = std::to_string(pieces.size());
    for (const Piece& piece : pieces) cell += '|' + piece.text;
    return cell;
  }
  // A list of lists has commas between them.
  std::vector<std::string> rows;
  for (const Piece& piece : pieces) {
    for (const Piece& row : Split(piece, ",")) rows.push_back(WriteNumbers(row));
  }
  if (column.type == "ints") {
    if (rows.size() > 1) Fail(pieces[0], "only one list of numbers is expected");
    return rows.empty() ? "0" : rows[0];
  }
  std::string cell = std::to_string(rows.size());
  for (const std::string& row : rows) cell += '\t' + row;
  return cell;
}

std::string TableReader::WriteNumbers(const Piece& piece) const {
  const std::vector<Piece> numbers = Split(piece, " ");
  std::string cell = std::to_string(numbers.size());
  for (const Piece& number : numbers) cell += '\t' + CheckNumber(number, "int");
  return cell;
}

std::string TableReader::CheckNumber(const Piece& piece, std::string_view type) const {
  const int64_t most = type == "byte" ? INT8_MAX : type == "int" ? INT32_MAX : INT64_MAX;
  int64_t value = 0;
  const char* const end = piece.text.data() + piece.text.size();
  const auto [stop, error] = std::from_chars(piece.text.data(), end, value);
  if (error != std::errc() || stop != end || value > most || value < -most - 1) {
    Fail(piece, "a number of the kind " + std::string(type) + " is expected");
  }
  return piece.text;
}

}  // namespace

ByteArray MakeTable(const std::string& file, std::istream& text) {
  return ByteArray(AsBytes(TableReader(file).Read(text)));
}

}  // namespace brothwick::pack
