/*
 * Checks how the client keeps copies of saved games in cloud storage: it fetches keys and renews
 * them in time, hands uploads and downloads to the SDK, and deletes local files when the server
 * says so. Every test starts in the game, and steps drive the session before the storage, so an
 * answer reaches both within a step. Key requests are counted in the server's record of the
 * traffic.
 */
#include <gmock/gmock.h>

#include "host/Files.h"
#include "publisher/net/NetSender.h"
#include "publisher/net/OssManager.h"
#include "tests/publisher/net/SessionTest.h"

namespace brothwick {
namespace {

using testing::ElementsAre;

class OssManagerTest : public SessionTest {
 protected:
  void SetUp() override {
    globals_.sdk = &sdk_;
    SessionTest::SetUp();
    ASSERT_TRUE(EnterGame());
  }
  // A '>' marks what the client sent. The bytes follow in hex, and the four digits from position
  // 10 are the opcode, behind the eight of the length.
  int CountKeyRequests() const {
    return static_cast<int>(std::ranges::count_if(server_.talk, [](const std::string& frame) {
      return frame[0] == '>' && frame.substr(10, 4) == "0420";
    }));
  }

  TestSdk sdk_;
};

TEST_F(OssManagerTest, KeepsTheKeysFresh) {
  Step(1201);
  EXPECT_EQ(CountKeyRequests(), 1);
  Step(2);
  EXPECT_EQ(CountKeyRequests(), 2);

  // Returning true without sending anything swallows the request.
  server_.answerInstead = [](const Packet& request) {
    return request.opcode == PacketOpcode::C2GS_OSS_GET_BUCKET_KEY_REQ;
  };
  // The next renewal falls due after about 1200 seconds and is repeated 60 and 120 seconds later.
  // That makes 2 + 3 = 5, and the remaining 30 seconds are too short for another.
  Step(1200 + 150);
  EXPECT_EQ(CountKeyRequests(), 5) << "once a minute while there is no answer";
}

TEST_F(OssManagerTest, WithoutARoleThereIsNothingToOpen) {
  server_.isFirstEntry = true;
  const int before = CountKeyRequests();
  session_.Login();
  ASSERT_TRUE(EnterGame());
  // Coming back over a reconnect must not start the key requests either, nor must the time for a
  // renewal passing.
  server_.HangUp();
  Step();
  ASSERT_TRUE(EnterGame());
  Step(1300);
  EXPECT_EQ(CountKeyRequests(), before);
}

TEST_F(OssManagerTest, TheSdkCarriesCopies) {
  Step(3);
  const auto uploads = cloud_.serverAllowPutToOss.Subscribe(
      [this](int operation, const std::string& bucket, const std::string& object) {
        cloud_.UpLoadToOss(operation, bucket, object, "bowls");
      });
  // The server gives the copy its own number and a longer name, and the upload below must use
  // those and not the name that was asked for.
  server_.answerInstead = [this](const Packet& request) {
    if (request.opcode != PacketOpcode::C2GS_OSS_PUT_BUCKET_REQ) return false;
    sg::GS2C_OSS_Put_Bucket_Res answer;
    answer.errorCode = sg::kSuccess;
    answer.operateId = 8;
    answer.bucket = "bk";
    answer.objKey = "a/" + request.Read<sg::C2GS_OSS_Put_Bucket_Req>().objKey;
    server_.Send({request.opcode, answer});
    return true;
  };
  session_.Send(NetSender::RequestSaveScord("my shop", "25_1001_slotNum1", 500, "1-4"));
  Step(2);
  cloud_.DownLoadFromOss(7);
  // The list has no copy 9, so the SDK must not be called for it.
  cloud_.DownLoadFromOss(9);
  const std::string folder = host_.GetFiles().GetDataFolder() + "/";
  EXPECT_THAT(sdk_.calls,
              ElementsAre("UploadScord id secret token bk a/25_1001_slotNum1 8 bowls",
                          "DownLoadScord id secret token bk a/b/25_1001_slotNum3 " + folder));
}

// What the server calls a copy becomes the name of a file here.
TEST_F(OssManagerTest, DeletesNoOtherFile) {
  host::Files& files = host_.GetFiles();
  const std::string folder = files.GetDataFolder() + "/";
  // A file is deleted if its name is two numbers and a slot of one digit other than 0.
  const std::pair<std::string, bool> names[] = {
      {"25_1001_slotNum3", true}, {"25_1001_slotNum0", false}, {"25_1001_slotNum12", false},
      {"settings", false},        {"x_1001_slotNum3", false},  {"25_slotNum3", false},
  };
  for (const auto& [name, isDeleted] : names) {
    files.Write(folder + name, {});
    sg::GS2C_OSS_Get_Bucket_Res list;
    list.errorCode = sg::kSuccess;
    list.userBuckets.push_back({.operateId = 1, .objKey = "a/b/" + name});
    // The list goes first, because the deletion names the copy by its number alone.
    server_.Send({PacketOpcode::C2GS_OSS_GET_BUCKET_REQ, list});
    sg::GS2C_OSS_Del_Bucket_Res deletion;
    deletion.errorCode = sg::kSuccess;
    deletion.operateId = 1;
    server_.Send({PacketOpcode::C2GS_OSS_DEL_BUCKET_REQ, deletion});
    Step();
    EXPECT_EQ(files.Exists(folder + name), !isDeleted) << name;
    // The copy leaves the list even where the file stays.
    EXPECT_FALSE(cloud_.GetScordList().contains(1));
  }
}

}  // namespace
}  // namespace brothwick
