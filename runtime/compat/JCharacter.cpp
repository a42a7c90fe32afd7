#include "runtime/compat/JCharacter.h"

#include <unicode/uchar.h>

namespace brothwick {

bool JCharacter::IsDigit(char16_t unit) { return u_isdigit(unit); }
bool JCharacter::IsLowerCase(char16_t unit) { return u_charType(unit) == U_LOWERCASE_LETTER; }
char16_t JCharacter::ToLowerCase(char16_t unit) { return static_cast<char16_t>(u_tolower(unit)); }

}  // namespace brothwick
