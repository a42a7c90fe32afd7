/*
 * Checks the copying of a shipped save into the player's records. CopyPresetSave may fill an empty
 * store once, and must leave it alone if there is a game or if the shipped data isn't whole.
 * GlobalScripts calls it while the game starts.
 */
#include <gtest/gtest.h>

#include "framework/io/Encrypter.h"
#include "framework/io/RecordStore.h"
#include "framework/io/SaveBlob.h"
#include "publisher/GlobalScripts.h"
#include "publisher/PresetSave.h"
#include "runtime/util/Exception.h"
#include "tests/AssetHost.h"

namespace brothwick {
namespace {

class PresetSaveTest : public testing::Test {
 protected:
  void Ship(const SaveBlob& blob) {
    const ByteArray bytes = blob.ToByteArray();
    host_.assets.files["HighLevelPlayer"] = {bytes.begin(), bytes.end()};
  }

  AssetHost host_;
  RecordStore store_{RS_SYSTEM};
  SaveBlob blob_ = [] {
    SaveBlob blob;
    // The middle record is empty. It must come out as no record, while the one after it keeps its
    // number 2.
    for (const ByteArray& record : {ByteArray{1}, ByteArray{}, ByteArray{3, 4}}) {
      blob.records.AddElement(record);
    }
    return blob;
  }();
};

TEST_F(PresetSaveTest, ComesOnceAndReplacesNothing) {
  // Nothing is shipped yet, and this call doesn't use up the one time. After a real copy the store
  // stays empty even when the player clears it.
  CopyPresetSave();
  EXPECT_EQ(store_.GetNumRecords(), 0);
  Ship(blob_);
  CopyPresetSave();
  EXPECT_EQ(store_.ReadRecord(0), ByteArray{1});
  EXPECT_FALSE(store_.ExistRecord(1));
  EXPECT_EQ(store_.ReadRecord(2), (ByteArray{3, 4}));
  store_.RemoveAllRecord();
  CopyPresetSave();
  EXPECT_EQ(store_.GetNumRecords(), 0);
}

// Those of the game have a cipher of their own, which comes with the game.
TEST_F(PresetSaveTest, ComesAsTheGameWritesItsRecords) {
  Ship(blob_);
  GlobalScripts scripts;
  host::Hooks& hooks = scripts;
  hooks.Created();
  // The key is set between the two hooks. The copy has to wait for Started, or the records would
  // be written before the game's own key is known.
  Encrypter::SetEncryptionKey(std::array<uint8_t, 2>{7, 9});
  hooks.Started();
  EXPECT_EQ(store_.ReadRecord(2), (ByteArray{3, 4}));
}

TEST_F(PresetSaveTest, LeavesAPlayerHisGames) {
  store_.WriteRecord(0, {9});
  Ship(blob_);
  CopyPresetSave();
  EXPECT_EQ(store_.GetNumRecords(), 1);
}

TEST_F(PresetSaveTest, CopiesAllOrNothing) {
  Ship(blob_);
  // One byte is missing at the end, so the first records could still be read. None of them may be
  // stored.
  host_.assets.files["HighLevelPlayer"].pop_back();
  EXPECT_THROW(CopyPresetSave(), Exception);
  blob_.kind = 0;
  Ship(blob_);
  EXPECT_THROW(CopyPresetSave(), IOException);
  EXPECT_EQ(store_.GetNumRecords(), 0);
}

}  // namespace
}  // namespace brothwick
