#include <algorithm>
#include <iostream>
#include <string>

#include "tools/benchmarks/Benchmark.h"

using brothwick::Benchmark;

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
  for (const Benchmark* benchmark : all) {
    const auto isNamed = [&](const std::string& name) { return benchmark->Has(name); };
    if (names.empty() || std::ranges::any_of(names, isNamed)) benchmark->Run();
  }
}
