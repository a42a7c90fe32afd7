/*
 * Replaces the program's global new and delete to count requests per thread; new[] is counted too,
 * as its standard form calls this one.
 */
#include "tools/benchmarks/Allocations.h"

#include <cstdlib>
#include <new>

namespace {

thread_local int allocations = 0;

}  // namespace

void* operator new(size_t size) {
  allocations++;
  void* const memory = std::malloc(size);
  return memory ? memory : throw std::bad_alloc();
}
void operator delete(void* memory) noexcept { std::free(memory); }
void operator delete(void* memory, size_t) noexcept { std::free(memory); }

int brothwick::GetAllocations() { return allocations; }
