#include <cstdio>
#include <fcntl.h>
#include <stdexcept>
#include <unistd.h>

#include "framework/io/Property.h"
#include "framework/io/RecordStore.h"
#include "tests/TestHost.h"
#include "tools/benchmarks/Benchmark.h"

namespace brothwick {
namespace {

constexpr int kBlocks = 40;
constexpr int kBlockSize = 10'000;

// The record of a long game.
Property FullRecord() {
  Property record;
  for (int i = 0; i < kBlocks; i++) record.bins.AddElement(ByteArray(kBlockSize));
  return record;
}

TestHost& GetHost() {
  static TestHost host;
  return host;
}

Seconds SaveFull() {
  GetHost();
  const Property record = FullRecord();
  return Time([&] { RecordStore(RS_SYSTEM).WriteRecord(1, record.ToByteArray()); });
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
  const std::string folder = GetHost().GetFiles().GetDataFolder();
  const std::vector<char> bytes(kBlocks * kBlockSize);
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
