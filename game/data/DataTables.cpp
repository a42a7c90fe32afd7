#include "game/data/DataTables.h"

#include "framework/io/JarInflater.h"
#include "game/data/News.h"
#include "game/data/StringArrayStream.h"
#include "runtime/compat/Numbers.h"
#include "runtime/util/StringUtil.h"

namespace brothwick {
namespace {

using data::StringArrayStream;
using data::Table;

// The files of the tables, in the order that "scr.inf" gives them.
class TableFiles {
 public:
  explicit TableFiles(const JarInflater& pack) : pack_(pack), files_(ReadLines(u"scr.inf")) {}

  template <class Row>
  void Load(int number, Table<Row>& table) const {
    table.RemoveAllElements();
    ReadRows(number, [&](StringArrayStream& columns) {
      table.AddElement(std::make_unique<Row>());
      table.LastElement()->DataLoad(columns);
    });
  }

 private:
  template <class ReadRow>
  void ReadRows(int number, ReadRow readRow) const {
    if (number >= files_.Size()) throw IOException(u"scr.inf names too few tables");
    const String& file = files_[number];
    int line = 0;
    for (const String& text : ReadLines(file)) {
      line++;
      StringArrayStream columns{StringView(text)};
      try {
        readRow(columns);
      } catch (const Exception& error) {
        throw FormatException(file + u", row " + JInteger::ToString(line) + u", column " +
                                  JInteger::ToString(columns.GetPos()) + u": " + error.Message(),
                              std::current_exception());
      }
    }
  }

  Vector<String> ReadLines(const String& file) const {
    const std::optional<ByteArray> text = pack_.GetData(file);
    if (!text) throw IOException(u"The table " + file + u" is missing");
    ByteArrayInputStream in(text->Span());
    return StringUtil::LoadStringArray(in, StringUtil::EmptyLines::Skip);
  }

  const JarInflater& pack_;
  const Vector<String> files_;
};

template <class Row>
DataTables::SavedTable Saved(SaveBlock block, const Table<Row>& table) {
  DataTables::SavedTable saved{block, {}};
  for (const std::unique_ptr<Row>& row : table) saved.rows.AddElement(row.get());
  return saved;
}

}  // namespace

DataTables::DataTables() = default;
DataTables::~DataTables() = default;

void DataTables::LoadTables(const JarInflater& pack) {
  const TableFiles files(pack);
  files.Load(2, newsList_);
}

Vector<DataTables::SavedTable> DataTables::GetDataList() const {
  return {
      Saved(SAVEB_NEWS, newsList_),
  };
}

}  // namespace brothwick
