/*
 * Passes outside bytes to QVReceiver as one message from the SDK. The reader is itself the
 * SdkHost: Read splits the bytes into message_, sets itself as the SDK in the globals, and runs
 * one frame, in which the receiver can fetch the message through TakeMessages.
 */
#include "publisher/sdk/QVReceiver.h"
#include "runtime/config/Config.h"
#include "tests/TestHost.h"
#include "tests/fuzz/Reader.h"

namespace brothwick {
namespace {

// What the publisher's SDK says: a message's name, a line feed, and its text.
class SdkMessageReader : public Reader, private SdkHost {
 public:
  SdkMessageReader() { Config::PRINT = false; }

 private:
  std::vector<ByteArray> MakeExamples() override {
    std::vector<ByteArray> examples;
    // In the raw string the line break itself parts the name from the text.
    for (const std::string text :
         {R"(QV_Login
{"state_code":300,"data":{"validateInfo":"s","channel_id":7,"opcode":[{}],"verifyId":"v","platformname":"p"}})",
          "QV_SetServerListURLStr\nstatus=1|host=a",
          "QVGoodsListSuccessed\ntype:appstore\ngoods_id:1&&&goods_number:60",
          "GetPayOrderIDSucess\no1\tr1", "TQAndroidPaySucess\n1\tr1\tp\tt\ts",
          "TQIOSPaySucess\nr1[[receipt", "IOS_setGameSetting\ndevice_0_2_1.5",
          "SetGameServersRange\n1-9", "QV_SaveScordCallBack\n1|7|digest"}) {
      examples.emplace_back(AsBytes(text));
    }
    return examples;
  }
  void Read(const ByteArray& bytes) override {
    const std::string text(bytes.begin(), bytes.end());
    // Without a line feed, find gives npos and the whole is the name. So "ab\ncd" gives "ab" and
    // "cd", while "ab" gives "ab" and an empty text; the second min keeps substr from starting
    // past the end, where it would throw.
    const size_t end = std::min(text.find('\n'), text.size());
    message_ = {text.substr(0, end), text.substr(std::min(end + 1, text.size()))};
    Globals globals{.sdk = this};
    GSNetManager session(globals);
    QVReceiver(globals, session).Frame();
  }

  void Call(std::string_view, const std::vector<std::string>&) override {}
  // The message is not used up: a second call would give it again.
  std::vector<Message> TakeMessages() override { return {message_}; }

  TestHost host_;
  Message message_;
};

const Registered<SdkMessageReader> kRegistered("SdkMessage");

}  // namespace
}  // namespace brothwick
