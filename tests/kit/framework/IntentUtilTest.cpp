/*
 * Checks that packed data comes back unchanged and that damaged or foreign text is refused with an
 * IOException.
 */
#include <gtest/gtest.h>

#include "kit/framework/IntentUtil.h"
#include "runtime/util/Exception.h"

namespace brothwick {
namespace {

TEST(IntentUtil, GivesBackWhatWasSent) {
  // Empty data is allowed and must survive too, although an empty text is refused below; its
  // packed form can't be empty.
  for (const std::string_view data : {"", "a", "two bowls, please"}) {
    const String text = IntentUtil::PackSendData(AsBytes(data));
    EXPECT_EQ(IntentUtil::UnpackReceivedData(text), ByteArray(AsBytes(data)));
  }
}

TEST(IntentUtil, RefusesAnythingElse) {
  String changed = IntentUtil::PackSendData(AsBytes("two bowls, please"));
  // Picks whichever of A and B isn't there yet, so the text differs for certain while its length
  // stays the same.
  changed[14] = changed[14] == u'A' ? u'B' : u'A';
  for (const String& text : {changed, String(u"*"), String(u""), String(u"AAAA")}) {
    EXPECT_THROW(IntentUtil::UnpackReceivedData(text), IOException) << ToUtf8(text);
  }
}

}  // namespace
}  // namespace brothwick
