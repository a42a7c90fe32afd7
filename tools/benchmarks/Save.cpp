#include <cstdio>
#include <fcntl.h>
#include <stdexcept>
#include <unistd.h>

#include "framework/io/RecordStore.h"
#include "tools/benchmarks/Benchmark.h"
#include "tools/benchmarks/Town.h"

namespace brothwick {
namespace {

// A real game at noon, with 200 guests on their way.
Town& GetBusyTown() {
  Town& town = GetTown();
  if (town.GetGuests().IsEmpty()) town.game.date_.second = 12 * TIME_HOUR;
  town.FillUp(200);
  return town;
}

Seconds SaveFull() {
  Town& town = GetBusyTown();
  return Time([&] { town.game.SaveGame(); });
}

void Flush(const std::string& path, int flags, const std::vector<char>& bytes) {
  const int file = open(path.c_str(), flags, 0666);
  const bool written = bytes.empty() || write(file, bytes.data(), bytes.size()) > 0;
  if (!written || fsync(file) != 0 || close(file) != 0) {
    throw std::runtime_error("The disk refuses to be measured");
  }
}

// What a safe save cannot do without: the bytes must reach the disk before their name, and the name
// before anybody relies on it.
Seconds SaveRaw() {
  const std::string folder = GetTown().host.GetFiles().GetDataFolder();
  GetBusyTown().game.SaveGame();
  const std::vector<char> bytes(RecordStore(RS_SYSTEM).ReadRecord(RSSYS_SAVE1).Length());
  return Time([&] {
    Flush(folder + "/fresh", O_WRONLY | O_CREAT | O_TRUNC, bytes);
    std::rename((folder + "/fresh").c_str(), (folder + "/save").c_str());
    Flush(folder, O_RDONLY | O_DIRECTORY, {});
  });
}

const Benchmark kSave(Benchmark::Unit::Milliseconds,
                      {{"save_full", SaveFull}, {"save_raw", SaveRaw}});

}  // namespace
}  // namespace brothwick
