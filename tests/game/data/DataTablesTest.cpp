/*
 * Fills DataTables from packed table files and checks two things: that the rows can be saved and
 * loaded without losing a byte, and that a malformed table is reported with its file, row and
 * column. The first test changes the shared instance, so its snapshots depend on the order of
 * NewGame, SaveLog and LoadRow.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "framework/io/JarInflater.h"
#include "game/data/DataTables.h"
#include "game/data/News.h"
#include "tests/TestFolder.h"
#include "tests/TestHost.h"
#include "tests/game/data/TestRow.h"
#include "tools/pack/Pack.h"

namespace brothwick {
namespace {

// The tables that the game is played with.
JarInflater PackTables() {
  pack::Pack pack;
  pack.AddFolder(std::string(kTestFolder) + "/../content/tables");
  return JarInflater(pack.ToArchive());
}

// Rows are saved table by table, without the empty places. Loading must walk the same way, since
// nothing in the result says which row an element belongs to.
Vector<ByteArray> SaveAll(const DataTables& tables) {
  Vector<ByteArray> saved;
  for (const auto& table : tables.GetDataList()) {
    for (const Ptr<data::BaseData> row : table.rows) {
      if (row) saved.AddElement(data::SaveRow(*row));
    }
  }
  return saved;
}

TEST(DataTablesTest, ASavedGameComesBackToTheLastByte) {
  TestHost host;
  DataTables& tables = DataTables::GetInstance();
  tables.LoadTables(PackTables());
  const auto forEachRow = [&](auto&& change) {
    for (const auto& table : tables.GetDataList()) {
      for (const Ptr<data::BaseData> row : table.rows) {
        if (row) change(*row);
      }
    }
  };
  forEachRow([](data::BaseData& row) { row.NewGame(); });
  const Vector<ByteArray> fresh = SaveAll(tables);
  EXPECT_FALSE(fresh.IsEmpty());
  tables.newsList_[0]->SaveLog(u"ねぎ", {2, 12, 23});
  const Vector<ByteArray> played = SaveAll(tables);
  EXPECT_NE(played, fresh);

  forEachRow([](data::BaseData& row) { row.NewGame(); });
  EXPECT_EQ(SaveAll(tables), fresh);  // nothing is left of the game before
  // The counter moves on only for rows that exist, just as SaveAll adds them, so played[next] fits
  // the row at hand.
  int next = 0;
  forEachRow([&](data::BaseData& row) { data::LoadRow(row, played[next++]); });
  EXPECT_EQ(SaveAll(tables), played);
}

TEST(DataTablesTest, SaysWhichLineIsWrong) {
  TestHost host;
  pack::Entries files;
  // scr.inf lists the tables to read. The x stands where a number belongs, after an empty line,
  // and is expected as row 2, column 1.
  for (const auto& [name, text] :
       {std::pair(u"scr.inf", "talk.txt\nevents.txt\nnews.txt\n"), std::pair(u"talk.txt", ""),
        std::pair(u"events.txt", ""), std::pair(u"news.txt", "0\tほん\tじつ\n\nx\tは\tれ\n")}) {
    files[name] = ByteArray(AsBytes(text));
  }
  DataTables tables;
  try {
    tables.LoadTables(JarInflater(pack::MakeArchive(files)));
    ADD_FAILURE();
  } catch (const FormatException& error) {
    EXPECT_THAT(ToUtf8(error.Message()), testing::StartsWith("news.txt, row 2, column 1: "));
  }
}

}  // namespace
}  // namespace brothwick
