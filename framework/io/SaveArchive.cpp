/*
 * Refuses to save a field marked with a version above kSaveVersion, since LoadArchive skips fields
 * newer than the version it is given.
 */
#include "framework/io/SaveArchive.h"

#include "framework/io/SaveVersion.h"
#include "runtime/util/Exception.h"

namespace brothwick {

void SaveArchive::CheckVersion(int since) {
  if (since <= kSaveVersion) return;
  throw InvalidOperationException(
      u"A saved field came later than kSaveVersion, which has to rise to it");
}

}  // namespace brothwick
