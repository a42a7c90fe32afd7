/*
 * Plays outside bytes to the publisher's session as if its server had said them. Read stores them
 * in the server, each new connection copies them and deals them out from the start, and the
 * session then logs in and runs one frame and four fixed steps. Web requests get no answer object
 * at all.
 */
#include "host/WebRequest.h"
#include "publisher/net/OssManager.h"
#include "runtime/config/Config.h"
#include "runtime/util/Hex.h"
#include "tests/TestHost.h"
#include "tests/fuzz/Reader.h"
#include "tests/publisher/net/Talk.h"

namespace brothwick {
namespace {

// Every line brings the same bytes.
struct Server : host::WebClient {
  std::vector<uint8_t> bytes;

  std::unique_ptr<host::WebRequest> Start(std::string_view,
                                          std::optional<std::vector<uint8_t>>) override {
    return nullptr;
  }
  std::unique_ptr<host::Connection> Connect(const std::string&, int) override {
    struct Line : host::Connection {
      std::vector<uint8_t> bytes;
      size_t place = 0;

      State GetState() override { return State::Open; }
      size_t Send(std::span<const uint8_t> sent) override { return sent.size(); }
      size_t Receive(std::span<uint8_t> room) override {
        // Gives what fits and what is left: with 10 bytes and room for 4, the calls return 4, 4, 2
        // and then 0. The line still reports itself open after that, so the end of the bytes looks
        // like a silent server, not a closed one.
        const size_t count = std::min(room.size(), bytes.size() - place);
        std::copy_n(bytes.begin() + static_cast<long>(place), count, room.begin());
        place += count;
        return count;
      }
    };
    auto line = std::make_unique<Line>();
    line->bytes = bytes;
    return line;
  }
};

// What the publisher's server says while the player logs in, and afterwards.
class PublisherTalkReader : public Reader {
 public:
  PublisherTalkReader() { Config::PRINT = false; }

 private:
  std::vector<ByteArray> MakeExamples() override {
    std::vector<uint8_t> said;
    for (const std::string& frame : GetTalk()) {
      const std::vector<uint8_t> bytes = *Hex::Decode(frame.substr(2));
      // Only frames marked with < go into the example. Each has two characters before its hex
      // digits, so digits 0A0B add the bytes 10 and 11.
      if (frame[0] == '<') said.insert(said.end(), bytes.begin(), bytes.end());
    }
    return {ByteArray(std::move(said))};
  }
  void Read(const ByteArray& bytes) override {
    // This must come before Login, since a line copies the bytes when it is opened.
    host_.server.bytes.assign(bytes.begin(), bytes.end());
    Globals globals{.login = MakeLogin()};
    TestSession session(globals);
    OssManager cloud(globals, session);
    session.Login();
    session.Frame();
    for (int step = 0; step < 4; ++step) session.FixedStep();
  }

  struct Host : TestHost {
    Server server;
    host::WebClient& GetWeb() override { return server; }
  } host_;
};

const Registered<PublisherTalkReader> kRegistered("PublisherTalk");

}  // namespace
}  // namespace brothwick
