#pragma once

#include "runtime/compat/Text.h"

// Texts without the tags that Markup.h lists.
namespace brothwick {

String RemoveTag(StringView text);  // without any, and in one line
String RemovePositionTag(StringView text);

}  // namespace brothwick
