#pragma once

// Single characters of any script.
namespace brothwick::JCharacter {

bool IsDigit(char16_t unit);  // a full-width "１" is one too
bool IsLowerCase(char16_t unit);
char16_t ToLowerCase(char16_t unit);

}  // namespace brothwick::JCharacter
