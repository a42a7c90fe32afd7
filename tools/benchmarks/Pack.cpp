#include <filesystem>

#include "tests/TestHost.h"
#include "tools/benchmarks/Benchmark.h"
#include "tools/pack/PackAll.h"

namespace brothwick {
namespace {

namespace fs = std::filesystem;

fs::path GetOutput() {
  static const TestHost host;  // takes its folder away at the end
  return fs::path(host.GetOptions().dataFolder) / "Data";
}

Seconds Pack() {
  return Time([] { pack::PackAll(CONTENT_FOLDER, DRAWN_FOLDER, GetOutput()); });
}

Seconds PackAgain() {
  Pack();
  fs::remove(GetOutput() / "com.dat");  // as if one of its sources had changed
  return Pack();
}

Seconds PackAll() {
  fs::remove_all(GetOutput());
  return Pack();
}

const Benchmark kPack(Benchmark::Unit::Milliseconds,
                      {{"pack_again", PackAgain}, {"pack_all", PackAll}});

}  // namespace
}  // namespace brothwick
