#pragma once

#include <optional>

#include "game/forms/SubForm.h"

namespace brothwick {

// A panel over a window needs its soft keys, and gives them back as they were. The left one can
// stay with the window.
class PanelKeys {
 public:
  void Take(SubForm& host, SoftLabel left = SOFT_NONE) {
    if (!hosts_) hosts_ = host.GetSoftLabels();
    host.SetSoftLabel(left, SOFT_MODORU);
  }
  void GiveBack(SubForm& host) {
    const SoftLabels keys = std::exchange(hosts_, {}).value_or(kNoSoftLabels);
    host.FormBase::SetSoftLabel(*keys[SOFT_KEY_1], *keys[SOFT_KEY_2]);
  }

 private:
  std::optional<SoftLabels> hosts_;
};

}  // namespace brothwick
