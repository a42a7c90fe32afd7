#pragma once

#include <array>
#include <optional>

#include "runtime/compat/Text.h"

namespace brothwick {

enum SoftKey { SOFT_KEY_1, SOFT_KEY_2, SOFT_KEY_3, SOFT_KEY_4 };

// What the soft keys say. The first two are always there, if need be with an empty text; the others
// exist only while they have a label.
using SoftLabels = std::array<std::optional<String>, 4>;

inline const SoftLabels kNoSoftLabels{u"", u"", std::nullopt, std::nullopt};

}  // namespace brothwick
