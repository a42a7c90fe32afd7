#include "game/forms/Outside.h"

namespace brothwick {

Outside& Outside::Get() {
  static Outside outside;
  return outside;
}

}  // namespace brothwick
