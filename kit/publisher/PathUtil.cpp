/*
 * All spellings go through UnifyPathNoLower, which turns backslashes and trims the ends, so
 * results can be compared as text. Slashes inside a path are left as they are.
 */
#include "kit/publisher/PathUtil.h"

#include "runtime/util/StringUtil.h"

namespace brothwick::PathUtil {

String UnifyPathNoLower(StringView path) {
  const String slashed = StringUtil::Replace(path, u"\\", u"/");
  const size_t begin = slashed.find_first_not_of(u'/');
  if (begin == String::npos) return {};
  // For "/a/b/" the first other character is at 1 and the last at 3, which gives three characters:
  // "a/b".
  return slashed.substr(begin, slashed.find_last_not_of(u'/') + 1 - begin);
}

String UnifyPath(StringView path) { return StringUtil::ToLowerCase(UnifyPathNoLower(path)); }

String CombinePath(const std::vector<String>& pathes) {
  String all;
  for (const String& path : pathes) all += path + u"/";
  return UnifyPath(all);
}

bool IsFileInPath(StringView fileName, StringView pathName) {
  return UnifyPath(fileName).starts_with(UnifyPath(pathName));
}

String GetPathInFolder(StringView path, StringView rootPath, Extension extension) {
  String inside = UnifyPath(path);
  // Cutting off the root leaves a "/" in front, which the second UnifyPath removes.
  // "Res/UI/Icon.png" in "res" becomes "ui/icon.png".
  if (IsFileInPath(path, rootPath)) inside = UnifyPath(inside.substr(UnifyPath(rootPath).size()));
  const size_t dot = inside.rfind(u'.'), folder = inside.rfind(u'/');
  // The dot must come after the last "/": "v1.2/readme" has no extension.
  const bool hasExtension = dot != String::npos && (folder == String::npos || dot > folder);
  if (extension == Extension::Drop && hasExtension) inside.resize(dot);
  return inside;
}

String RemoveLocalFlag(StringView path) {
  // Slashes and case are settled first, so that "Resources\" is found, too.
  return StringUtil::Replace(StringUtil::ToLowerCase(StringUtil::Replace(path, u"\\", u"/")),
                             u"resources/", u"");
}

}  // namespace brothwick::PathUtil
