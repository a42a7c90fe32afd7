/*
 * Checks how saves are copied to the cloud, to a developer's machine and to local files. An upload
 * takes two steps: the game server is asked for a place, and its answer makes the SDK upload the
 * bytes that were waiting for it. The list of copies received from the server is later used to
 * tell whether a save has changed. Other tests read the stored results back or count what a local
 * server received.
 */
#include <gmock/gmock.h>

#include "framework/io/JarInflater.h"
#include "framework/io/RecordStore.h"
#include "framework/io/Storage.h"
#include "kit/publisher/CloudSaves.h"
#include "runtime/util/Exception.h"
#include "runtime/util/Hex.h"
#include "tests/publisher/net/SessionTest.h"
#include "tools/pack/Archive.h"
#include "tools/server/LocalServer.h"

namespace brothwick {
namespace {

using testing::ContainsRegex;
using testing::ElementsAre;

class CloudSavesTest : public SessionTest {
 protected:
  void SetUp() override {
    // The SDK is set before the base class starts the session that uses it.
    globals_.sdk = &sdk_;
    SessionTest::SetUp();
    ASSERT_TRUE(EnterGame());
    // Lets the exchanges that follow the entry finish, so that they don't mix with a test's own
    // packets.
    Step(3);
  }

  TestSdk sdk_;
  CloudSaves saves_{globals_, session_, cloud_};
};

TEST_F(CloudSavesTest, EachCopyGoesToItsOwnPlace) {
  std::vector<std::string> objects;
  server_.answerInstead = [&](const Packet& request) {
    if (request.opcode != PacketOpcode::C2GS_OSS_PUT_BUCKET_REQ) return false;
    // The requests are held back here, so that the answers can be sent later and in another order.
    objects.push_back("a/" + request.Read<sg::C2GS_OSS_Put_Bucket_Req>().objKey);
    return true;
  };
  saves_.SaveData({'x'}, 0, 500, "1-4", "my\b shop");
  saves_.SaveData({'y'}, 8, 500, "1-4", "my shop");
  // Slots 0 to 8 become slotNum1 to slotNum9, and 9 is out of range.
  EXPECT_THROW(saves_.SaveData({'z'}, 9, 500, "1-4", "my shop"), IOException);
  Step();
  EXPECT_THAT(objects, ElementsAre("a/25_1001_slotNum1", "a/25_1001_slotNum9"));
  int operation = 7;
  // The later save is answered first, and twice. The answers carry the operations 8, 9 and 10: 8
  // uploads y, 9 finds nothing waiting any more, and 10 uploads x. So bytes are matched by object
  // name and not by order.
  for (const std::string& object : {objects[1], objects[1], objects[0]}) {
    sg::GS2C_OSS_Put_Bucket_Res answer;
    answer.errorCode = sg::kSuccess;
    answer.operateId = ++operation;
    answer.bucket = "bk";
    answer.objKey = object;
    server_.Send({PacketOpcode::C2GS_OSS_PUT_BUCKET_REQ, answer});
  }
  Step();
  EXPECT_THAT(sdk_.calls, ElementsAre("UploadScord id secret token bk a/25_1001_slotNum9 8 y",
                                      "UploadScord id secret token bk a/25_1001_slotNum1 10 x"));
}

TEST_F(CloudSavesTest, DevelopersGetAllSavesInPieces) {
  // 21 MiB is enough to need a second piece.
  RecordStore(RS_SYSTEM).WriteRecord(0, ByteArray(21 << 20));
  std::vector<std::string> asked;
  size_t size = 0;
  host::LocalServer server([&](const host::LocalServer::Request& request) {
    asked.push_back(request.target);
    size += request.body.size();
    return "";
  });
  CloudSaves::SaveBinByteToLocalServer(FromUtf8("127.0.0.1:" + std::to_string(server.GetPort())));
  ASSERT_EQ(asked.size(), 2u);
  // Pieces count from 0, and %31 is the digit 1. Digits and brackets are sent percent-encoded.
  EXPECT_THAT(asked[1], ContainsRegex("&index=%31&date=%28[^&]*%29&"));
  // Both marks together make the 8 extra bytes.
  EXPECT_EQ(size, CloudSaves::GetPlayerNetData().Length() + 8u) << "each ends in a mark";
}

TEST_F(CloudSavesTest, DevelopersReadTheTablesThatThePackLists) {
  // Packs a small archive whose scr.inf names the tables to be written out.
  const auto save = [](const char* list) {
    const auto bytes = [](const char* text) { return ByteArray(AsBytes(std::string(text))); };
    CloudSaves::SaveListedTableTexts(JarInflater(pack::MakeArchive(
        {{u"scr.inf", bytes(list)}, {u"soup.txt", bytes("salt")}, {u"map.bin", bytes("x")}})));
  };
  save("soup.txt\n");
  EXPECT_EQ(Storage::Read(MEDIA_DATAFOLDER, u"soup.txt"), ByteArray(AsBytes(std::string("salt"))));
  // The file is in the pack but not in its list, so it is left alone.
  EXPECT_FALSE(Storage::Exists(MEDIA_DATAFOLDER, u"map.bin"));
  // A listed file that the pack lacks is an error and not skipped.
  EXPECT_THROW(save("noodles.txt\n"), IOException);
}

TEST_F(CloudSavesTest, KnowsWhetherACopyIsTheSame) {
  sg::GS2C_OSS_Get_Bucket_Res list;
  list.errorCode = sg::kSuccess;
  // The md5 belongs to empty data: {} is the same and gives 0, {1} differs and gives the operation
  // 5, and a name not in the list gives -1. Names are compared without the folder in front.
  list.userBuckets.push_back(
      {.operateId = 5, .objKey = "a/25_1_slotNum1", .md5 = "1B2M2Y8AsgTpgAmY7PhCfg=="});
  server_.Send({PacketOpcode::C2GS_OSS_GET_BUCKET_REQ, list});
  Step();
  EXPECT_EQ(saves_.CheckMD5("25_1_slotNum1", {}), 0);
  EXPECT_EQ(saves_.CheckMD5("25_1_slotNum1", {1}), 5);
  EXPECT_EQ(saves_.CheckMD5("25_1_slotNum2", {}), -1);
}

TEST_F(CloudSavesTest, KeepsCopiesBesideTheSaves) {
  RecordStore(RS_SYSTEM).WriteRecord(0, {1, 2, 3});
  // Record 1 is left out, so the blob must cover a gap as well.
  RecordStore(RS_SYSTEM).WriteRecord(2, {0xFF});
  const ByteArray blob = CloudSaves::GetPlayerNetData();
  EXPECT_EQ(Hex::Encode(blob.Span()), "736176653002ff000000030102030000000000000001ff");
  CloudSaves::SaveDataToLocal("25_1_slotNum1", blob);
  EXPECT_EQ(CloudSaves::LoadDataFromLocal("25_1_slotNum1"), blob);
  EXPECT_FALSE(CloudSaves::LoadDataFromLocal("25_1_slotNum2"));
  // Only names of slots are accepted, so a copy can't overwrite another file such as the settings.
  EXPECT_THROW(CloudSaves::SaveDataToLocal("settings", blob), IOException);
  // Nothing saved yet reads as an empty text, not as an error.
  EXPECT_EQ(CloudSaves::ReadData(), "");
  CloudSaves::SaveData("a\nb");
  EXPECT_EQ(CloudSaves::ReadData(), "a\nb");
}

}  // namespace
}  // namespace brothwick
