/*
 * Writes, reads, lists and deletes files in the storage of a test host. Each medium is a folder of
 * its own, and a name that could lead out of it is refused with an IOException before anything is
 * touched.
 */
#include <gtest/gtest.h>

#include "framework/io/Storage.h"
#include "runtime/util/Exception.h"
#include "tests/TestHost.h"

namespace brothwick {
namespace {

class StorageTest : public testing::Test {
  TestHost host_;
};

TEST_F(StorageTest, KeepsFilesInFoldersOfTheirMedium) {
  Storage::Write(MEDIA_DATAFOLDER, u"packs/a.gif", {1, 2});
  Storage::Write(MEDIA_DATAFOLDER, u"b", {});
  // A name ending in .gif is kept as .png, so the file is found and listed under the new ending.
  EXPECT_EQ(Storage::Read(MEDIA_DATAFOLDER, u"packs/a.png"), (ByteArray{1, 2}));
  EXPECT_EQ(Storage::Read(MEDIA_DATAFOLDER, u"b"), ByteArray());
  // A missing file gives nullopt, unlike the empty file b.
  EXPECT_EQ(Storage::Read(MEDIA_DATAFOLDER, u"c"), std::nullopt);
  EXPECT_EQ(Storage::GetFiles(MEDIA_DATAFOLDER), (Vector<String>{u"b", u"packs/a.png"}));
  EXPECT_EQ(Storage::GetFiles(MEDIA_RECORDSTORE), Vector<String>());
  Storage::Delete(MEDIA_DATAFOLDER, u"packs");
  EXPECT_FALSE(Storage::Exists(MEDIA_DATAFOLDER, u"packs/a.png"));
}

TEST_F(StorageTest, NoNameLeavesItsFolder) {
  // Gives a name that did get out something to reach; the last check shows its byte unchanged.
  Storage::Write(MEDIA_RECORDSTORE, u"0001", {1});
  for (const StringView name :
       {u"", u"..", u"../rs/0001", u"a/../../rs/0001", u"/etc/hostname", u"a//b", u"./a", u"a/"}) {
    const std::string shown = ToUtf8(name);
    EXPECT_THROW(Storage::Read(MEDIA_DATAFOLDER, name), IOException) << shown;
    EXPECT_THROW(Storage::Write(MEDIA_DATAFOLDER, name, {2}), IOException) << shown;
    EXPECT_THROW(Storage::Delete(MEDIA_DATAFOLDER, name), IOException) << shown;
  }
  EXPECT_THROW(Storage::Read(MEDIA_RESOURCE, u"../brothwick"), IOException);
  EXPECT_EQ(Storage::Read(MEDIA_RECORDSTORE, u"0001"), ByteArray{1});
}

}  // namespace
}  // namespace brothwick
