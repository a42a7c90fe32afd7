#pragma once

#include <vector>

#include "runtime/compat/Text.h"

// Names of files and addresses in one spelling: "/" between their parts, and none at the ends.
namespace brothwick::PathUtil {

String UnifyPathNoLower(StringView path);
String UnifyPath(StringView path);  // in lower case, too
String CombinePath(const std::vector<String>& pathes);

bool IsFileInPath(StringView fileName, StringView pathName);  // a plain prefix
enum class Extension { Keep, Drop };
String GetPathInFolder(StringView path, StringView rootPath, Extension extension);
String RemoveLocalFlag(StringView path);  // without "resources/"

}  // namespace brothwick::PathUtil
