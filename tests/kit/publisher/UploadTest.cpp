#include <gmock/gmock.h>
#include <sys/socket.h>
#include <thread>
#include <unistd.h>

#include "host/Settings.h"
#include "kit/publisher/SendMailHelper.h"
#include "runtime/config/Config.h"
#include "tests/TestHost.h"
#include "tools/server/Listener.h"

namespace brothwick {
namespace {

using testing::HasSubstr;

// Takes files and letters from one client, who is called "cook" or "cook@home" and says "ramen".
class Taker {
 public:
  Taker() : thread_([this] { Talk(); }) {}
  ~Taker() {
    if (thread_.joinable()) End();
  }
  void End() {
    shutdown(listener_.socket, SHUT_RDWR);
    thread_.join();
  }

  std::string GetAddress() const { return "127.0.0.1:" + std::to_string(listener_.port); }

  std::string said, taken;  // when the talk is over

 private:
  static std::string ReadUntil(int client, std::string_view end) {
    std::string text;
    for (char c; !text.ends_with(end) && read(client, &c, 1) == 1;) text += c;
    return text;
  }

  std::string Answer(int client, const std::string& line) {
    const std::string verb = line.substr(0, 4);
    if (verb == "EHLO") return "250-home\r\n250 AUTH PLAIN";
    if (verb == "AUTH") return "334 ";
    if (line == "AGNvb2tAaG9tZQByYW1lbg==\r\n") return "235 Welcome";
    if (verb == "USER") return "331 Who are you?";
    if (verb == "PASS") return line == "PASS ramen\r\n" ? "230 Welcome" : "530 No";
    if (verb == "PWD\r") return "257 \"/\"";
    if (verb == "EPSV") return "229 (|||" + std::to_string(data_.port) + "|)";
    if (verb == "DATA" || verb == "STOR") {
      const std::string go = verb == "DATA" ? "354 Go\r\n" : "150 Go\r\n";
      if (send(client, go.data(), go.size(), MSG_NOSIGNAL) < 0) return "500";
      if (verb == "DATA") {
        taken = ReadUntil(client, "\r\n.\r\n");
        return "250 Taken";
      }
      const int file = accept(data_.socket, nullptr, nullptr);
      taken = ReadUntil(file, std::string(1 << 20, ' '));
      close(file);
      return "226 Taken";
    }
    return "250 Yes";
  }

  void Talk() {
    const int client = accept(listener_.socket, nullptr, nullptr);
    std::string answer = "220 Hello";
    while (client >= 0) {
      answer += "\r\n";
      if (send(client, answer.data(), answer.size(), MSG_NOSIGNAL) < 0) break;
      const std::string line = ReadUntil(client, "\n");
      if (line.empty()) break;
      said += line;
      answer = Answer(client, line);
    }
    close(client);
  }

  Listener listener_, data_;
  std::thread thread_;
};

class UploadTest : public testing::Test {
 protected:
  UploadTest() { Config::PRINT = false; }

  FtpState Wait(const Errand<FtpState>& errand) {
    while (!errand.IsOver()) host_.GetThreads().Sleep(10);
    return errand.GetResult().value();
  }

  TestHost host_;
  const std::string file_ = host_.GetFiles().GetDataFolder() + "/soup#1.bin";
};

TEST_F(UploadTest, AFileGoesInSteps) {
  host_.GetFiles().Write(file_, std::vector<uint8_t>(5000, 'x'));
  std::vector<int64_t> steps;
  Taker server;
  const FtpState state = Wait(UploadFile(file_, "ftp://" + server.GetAddress() + "/saves", "cook",
                                         "ramen", [&](int64_t bytes) { steps.push_back(bytes); }));
  server.End();
  EXPECT_EQ(state.StatusDescription, "226 Taken\r\n");
  EXPECT_EQ(server.taken, std::string(5000, 'x'));
  EXPECT_THAT(server.said, HasSubstr("CWD saves\r\n"));
  EXPECT_THAT(server.said, HasSubstr("STOR soup#1.bin\r\n"));
  EXPECT_EQ(std::vector(steps.begin(), steps.begin() + 3),
            (std::vector<int64_t>{2048, 4096, 5000}));
}

TEST_F(UploadTest, AFailureSaysWhy) {
  host_.GetFiles().Write(file_, std::vector<uint8_t>(5));
  Taker server;
  const struct {
    std::string file, address, reason;
  } cases[] = {{file_, "ftp://" + server.GetAddress(), "denied"},
               {file_ + "2", "ftp://127.0.0.1:1", "no file"},
               {file_, "file:///tmp", "Protocol"},
               {file_, "ftp://127.0.0.1:1", "connect"}};
  for (const auto& [file, address, reason] : cases) {
    const FtpState state = Wait(UploadFile(file, address, "cook", "soba"));
    EXPECT_EQ(state.StatusDescription, "") << address;
    EXPECT_THAT(ToUtf8(state.OperationException), HasSubstr(reason)) << address;
  }
}

TEST_F(UploadTest, ALetterReachesAllWhoHaveAnAddress) {
  host_.GetFiles().Write(file_, AsBytes("salt"));
  Taker server;
  host_.GetSettings().SetText("smtp@home", server.GetAddress());
  const FtpState state =
      Wait(SendMailHelper::SendMail({.subject = u"拉麺\r\nBcc: thief@home",
                                     .text = u"<b>slurp</b>",
                                     .from = "cook@home",
                                     .to = {"a@home", "nobody", "b@home\r\nDATA"},
                                     .cc = {"c@home"},
                                     .attachments = {" " + file_ + "\t"}},
                                    "ramen"));
  server.End();
  EXPECT_EQ(state.StatusDescription, "250 Taken\r\n") << ToUtf8(state.OperationException);
  EXPECT_THAT(server.said, HasSubstr("MAIL FROM:<cook@home>"));
  EXPECT_THAT(server.said, HasSubstr("RCPT TO:<a@home>\r\nRCPT TO:<c@home>\r\nDATA"));
  EXPECT_THAT(server.taken, HasSubstr("To: a@home\r\nCc: c@home\r\nSubject: =?UTF-8?B?5ouJ6bq6"));
  EXPECT_THAT(server.taken, HasSubstr("\r\n\r\nPGI+c2x1cnA8L2I+\r\n"));
  EXPECT_THAT(server.taken,
              HasSubstr("=?UTF-8?B?c291cCMxLmJpbg==?=\"\r\n\r\nc2FsdA==\r\n----part--"));
}

TEST_F(UploadTest, WithoutAServerOrAReaderThereIsNoLetter) {
  EXPECT_THROW(SendMailHelper::TestCode(), InvalidOperationException);
  EXPECT_THROW(SendMailHelper::ComposeMailMsg({.from = "cook@home", .to = {"nobody"}}),
               ArgumentException);
}

TEST_F(UploadTest, FilesThatAreTooLargeStayHere) {
  const SendMailHelper::Letter letter{
      .from = "cook@home", .to = {"a@home"}, .attachments = {file_}};
  const struct {
    size_t size;
    bool goes;
  } cases[] = {{(11 << 20) - 1, true}, {11 << 20, false}};
  for (const auto& [size, goes] : cases) {
    host_.GetFiles().Write(file_, std::vector<uint8_t>(size));
    EXPECT_EQ(SendMailHelper::ComposeMailMsg(letter).size() > size, goes) << size;
  }
}

}  // namespace
}  // namespace brothwick
