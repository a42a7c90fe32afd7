/*
 * Lets Http::ConnectParts read outside bytes as the body of a web answer, without a network. Read
 * puts the bytes into the server that the test host hands out, and each request started there
 * answers at its first Poll with status 200 and a copy of them.
 */
#include "framework/io/Http.h"
#include "host/WebRequest.h"
#include "runtime/config/Config.h"
#include "tests/TestHost.h"
#include "tests/fuzz/Reader.h"

namespace brothwick {
namespace {

// Gives every request the same answer.
class Server : public host::WebClient {
 public:
  std::vector<uint8_t> answer;

  std::unique_ptr<host::WebRequest> Start(std::string_view,
                                          std::optional<std::vector<uint8_t>>) override {
    struct Request : host::WebRequest {
      std::vector<uint8_t> answer;
      std::optional<host::WebAnswer> Poll() override { return host::WebAnswer{200, "", answer}; }
    };
    auto request = std::make_unique<Request>();
    // The request keeps its own copy, so it stays whole if the server's answer is replaced or
    // gone.
    request->answer = answer;
    return request;
  }
  std::unique_ptr<host::Connection> Connect(const std::string&, int) override { return nullptr; }
};

class HttpAnswerReader : public Reader {
 public:
  HttpAnswerReader() { Config::PRINT = false; }

 private:
  std::vector<ByteArray> MakeExamples() override {
    using namespace std::string_literals;
    // The suffix s keeps the zeros: the string has 13 bytes, where a C string would end after the
    // line feed.
    return {ByteArray(AsBytes("OK\n\0\0\0\2AB\0\0\0\0"s))};
  }
  void Read(const ByteArray& bytes) override {
    host_.server.answer.assign(bytes.begin(), bytes.end());
    Http::ConnectParts(u"http://localhost/");
  }

  struct Host : TestHost {
    Server server;
    host::WebClient& GetWeb() override { return server; }
  } host_;
};

const Registered<HttpAnswerReader> kRegistered("HttpAnswer");

}  // namespace
}  // namespace brothwick
