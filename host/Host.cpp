#include "host/Host.h"

#include <malloc.h>
#include <stdexcept>

#include "host/desktop/DesktopHost.h"
#include "host/silent/SilentHost.h"

namespace brothwick::host {
namespace {

Host* current = nullptr;

// Packs, pictures and saves take large pieces of memory and soon give them back. Left to itself,
// the C library returns each to the system, which then hands it out anew page by page.
void KeepFreedMemory() {
  mallopt(M_MMAP_THRESHOLD, 32 << 20);
  mallopt(M_TRIM_THRESHOLD, 256 << 20);
}

}  // namespace

Host::Host(Options options) : options_(std::move(options)) {
  KeepFreedMemory();
  current = this;
}

Host::~Host() { current = nullptr; }

std::unique_ptr<Host> Host::Open(const Options& options) {
  if (options.silent) return std::make_unique<SilentHost>(options);
  return std::make_unique<DesktopHost>(options);
}

Host& Host::Get() {
  if (!current) throw std::logic_error("The host was asked for before it was made");
  return *current;
}

}  // namespace brothwick::host
