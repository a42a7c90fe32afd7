#include <algorithm>
#include <cstdlib>
#include <iostream>
#include <string>
#include <sys/wait.h>
#include <unistd.h>

#include "tools/benchmarks/Benchmark.h"

using brothwick::Benchmark;

namespace {

// In a process of its own, because a program has only one host. False when it fails.
bool RunAlone(const Benchmark& benchmark) {
  const pid_t child = fork();
  if (child == 0) {
    try {
      benchmark.Run();
    } catch (const Benchmark::NotHere& reason) {
      std::cerr << benchmark.GetNames() << ": left out. " << reason.what() << "\n";
    }
    std::exit(0);
  }
  int status = 0;
  return child > 0 && waitpid(child, &status, 0) == child && status == 0;
}

}  // namespace

// Prints the figures that are named, or all.
int main(int count, char** arguments) {
  const std::vector<std::string> names(arguments + 1, arguments + count);
  const auto& all = Benchmark::GetAll();
  for (const std::string& name : names) {
    if (std::ranges::none_of(all, [&](auto* benchmark) { return benchmark->Has(name); })) {
      std::cerr << "bench: there is no figure named " << name << "\n";
      return 2;
    }
  }
  bool isDone = true;
  for (const Benchmark* benchmark : all) {
    const auto isNamed = [&](const std::string& name) { return benchmark->Has(name); };
    if (!names.empty() && std::ranges::none_of(names, isNamed)) continue;
    if (!RunAlone(*benchmark)) isDone = false;
  }
  return isDone ? 0 : 1;
}
