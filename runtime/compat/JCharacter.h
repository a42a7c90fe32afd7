#pragma once

// Single characters of any script.
namespace brothwick::JCharacter {

bool IsLowerCase(char16_t unit);

}  // namespace brothwick::JCharacter
