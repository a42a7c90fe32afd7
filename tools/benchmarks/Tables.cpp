/*
 * Measures how long DataTables takes to load an archive of lengthened tables. The archive is built
 * once and stays in memory, so neither reading the content folder nor packing is in the figure.
 */
#include <algorithm>

#include "framework/io/JarInflater.h"
#include "game/data/DataTables.h"
#include "tests/TestHost.h"
#include "tools/benchmarks/Benchmark.h"
#include "tools/pack/Pack.h"

namespace brothwick {
namespace {

// The game's tables, each with as many rows as those of a finished game.
ByteArray MakeFullTables() {
  constexpr int kRows = 300;
  pack::Pack pack;
  pack.AddFolder(std::string(CONTENT_FOLDER) + "/tables");
  pack::Entries files = pack.GetEntries();
  for (auto& [name, file] : files) {
    const std::string text(file.begin(), file.end());
    const auto rows = std::ranges::count(text, '\n');
    // A file without a line break must be skipped: with 0 rows the loop below would never end.
    if (name == u"scr.inf" || rows == 0) continue;
    std::string full;
    // Only whole copies are added, so a table of 70 rows is taken five times and gets 350.
    for (int i = 0; i < kRows; i += static_cast<int>(rows)) full += text;
    file = ByteArray(AsBytes(full));
  }
  return pack::MakeArchive(files);
}

Seconds LoadTables() {
  static const TestHost host;
  static const ByteArray archive = MakeFullTables();
  return Time([] { DataTables().LoadTables(JarInflater(archive)); });
}

const Benchmark kTables(Benchmark::Unit::Milliseconds, {{"tables_load", LoadTables}});

}  // namespace
}  // namespace brothwick
