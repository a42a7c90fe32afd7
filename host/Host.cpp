#include "host/Host.h"

#include <stdexcept>

#include "host/desktop/DesktopHost.h"
#include "host/silent/SilentHost.h"

namespace brothwick::host {
namespace {

Host* current = nullptr;

}  // namespace

Host::Host(Options options) : options_(std::move(options)) { current = this; }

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
