/*
 * Loads files kept with the tests, one record and one resource archive, and compares the contents
 * value by value. Both are encoded, so the key has to be set before either is read. A failure here
 * means that the reading code no longer understands data written earlier, and the code has to give
 * way, not the expected values.
 */
#include <gtest/gtest.h>

#include "framework/io/Encrypter.h"
#include "framework/io/Property.h"
#include "framework/io/RecordStore.h"
#include "framework/io/ResourceManager.h"
#include "framework/io/SoundPlayer.h"
#include "framework/io/Storage.h"
#include "framework/render/Image.h"
#include "game/records/RecordKey.h"
#include "tests/TestFile.h"
#include "tests/TestHost.h"

namespace brothwick {
namespace {

// Players keep their games, so the files of the first version must load for ever.
class StoredFilesTest : public testing::Test {
 protected:
  StoredFilesTest() { Encrypter::SetEncryptionKey(kRecordKey); }

  TestHost host_;
};

TEST_F(StoredFilesTest, Record) {
  // Record 1 of the store is the file named 0001.
  Storage::Write(MEDIA_RECORDSTORE, u"0001", ReadTestFile("framework/io/data/0001"));
  Property record;
  record.Load(RecordStore(RS_SYSTEM).ReadRecord(1));
  // The long does not fit into 32 bits, and the absent block must stay apart from an empty one.
  EXPECT_EQ(record, (Property{.pros = {Property{.ints = {7}}},
                              .ints = {1, -2},
                              .lngs = {5'000'000'000},
                              .strs = {u"らーめん"},
                              .bins = {ByteArray{10}, std::nullopt}}));
}

TEST_F(StoredFilesTest, Pack) {
  ByteArray archive = ReadTestFile("framework/io/data/com.dat");
  // Decodes the bytes in place, so Load sees the plain archive.
  Encrypter::Decode(archive.Span());
  ResourceManager pack;
  pack.Load(archive);
  EXPECT_EQ(pack.GetProgLevel(), 100);
  EXPECT_EQ(pack.GetProgNow(), pack.GetProgTotal());

  ASSERT_EQ(pack.img.Size(), 2);
  // An index without a picture keeps its slot, and later pictures keep their numbers.
  EXPECT_FALSE(pack.img[0]);
  EXPECT_EQ(pack.img[1]->GetARGBPixels(0, 0, 2, 1), (Array<uint32_t>{0xFFFF0000, 0}));

  EXPECT_EQ(pack.GetSeb(0).GetMaxFrame(), 2);
  EXPECT_EQ(pack.GetSeb(0).GetSprite(1, 0)->x, 3);
  EXPECT_EQ(pack.GetSeb(1).GetMaxFrame(), 1);
  EXPECT_EQ(pack.GetSeb(2).GetSprite(1, 0)->x, -5);

  EXPECT_EQ(pack.sound[3]->GetState(), SoundOGG::PAUSED);
  EXPECT_EQ(pack.sound[4]->GetState(), SoundOGG::NO_DATA);
}

}  // namespace
}  // namespace brothwick
