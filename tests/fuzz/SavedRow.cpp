/*
 * Loads outside bytes into a row of the game's own tables. The first byte chooses the table and
 * the rest is the row, so there is one example for each table, written from its last row.
 */
#include "framework/io/SaveVersion.h"
#include "tests/TestHost.h"
#include "tests/fuzz/Reader.h"
#include "tests/game/TestGame.h"

namespace brothwick {
namespace {

// What a saved game remembers of the tables: the number of a table, and one of its rows.
class SavedRowReader : public Reader {
  std::vector<ByteArray> MakeExamples() override {
    std::vector<ByteArray> examples;
    for (int table = 0; table < tables_.Size(); table++) {
      ByteArrayOutputStream out;
      out.Write(table);
      SaveArchive archive(out);
      GetRow(table).Save(archive);
      examples.push_back(out.ToByteArray());
    }
    return examples;
  }
  void Read(const ByteArray& bytes) override {
    ByteArrayInputStream in(bytes.Span());
    const int table = in.ReadNumber<uint8_t>();
    LoadArchive archive(in, kSaveVersion);
    // The row is the same object at each call, so what one read leaves in it is there for the
    // next.
    GetRow(table).Load(archive);
  }

  static Vector<DataTables::SavedTable> LoadTables() {
    LoadGameData();
    return AppData::GetInstance().GetDataList();
  }
  data::BaseData& GetRow(int table) const { return *tables_[table].rows.LastElement(); }

  const TestHost host_;
  const TestGame game_;
  // Members are built in the order of their declaration, so this must stay below the host and the
  // game, which then stand before the tables are loaded.
  const Vector<DataTables::SavedTable> tables_ = LoadTables();
};

const Registered<SavedRowReader> kRegistered("SavedRow");

}  // namespace
}  // namespace brothwick
