#include "runtime/compat/JCharacter.h"

#include <unicode/uchar.h>

namespace brothwick {

bool JCharacter::IsLowerCase(char16_t unit) { return u_charType(unit) == U_LOWERCASE_LETTER; }

}  // namespace brothwick
