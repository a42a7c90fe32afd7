/*
 * Checks the order, the naming and the deletion of files that are kept in memory.
 */
#include <gtest/gtest.h>

#include "kit/framework/HeapStorage.h"

namespace brothwick {
namespace {

TEST(HeapStorage, KeepsFilesInTheOrderOfTheirFirstWriting) {
  HeapStorage storage;
  storage.Write(u"b.gif", {1});
  storage.Write(u"a", {2});
  storage.Write(u"b.png", {3});  // the same file: both names mean the picture
  // The file keeps the place of its first writing but goes by the name of its last.
  EXPECT_EQ(storage.GetFiles(), (Vector<String>{u"b.png", u"a"}));
  EXPECT_EQ(storage.Read(u"b.gif"), ByteArray{3});

  storage.Delete(u"b.gif");
  // Deleting what is already gone must do no harm.
  storage.Delete(u"b.gif");
  EXPECT_FALSE(storage.Exists(u"b.png"));
  EXPECT_EQ(storage.Read(u"b.png"), std::nullopt);
  EXPECT_TRUE(storage.Exists(u"a"));
}

}  // namespace
}  // namespace brothwick
