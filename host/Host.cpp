#include "host/Host.h"

#include <stdexcept>

namespace brothwick::host {
namespace {

Host* current = nullptr;

}  // namespace

Host::Host() { current = this; }

Host& Host::Get() {
  if (!current) throw std::logic_error("The host was asked for before it was made");
  return *current;
}

}  // namespace brothwick::host
