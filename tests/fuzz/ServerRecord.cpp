#include "online/server/MivraBase.h"
#include "runtime/config/Config.h"
#include "tests/TestHost.h"
#include "tests/framework/app/TestApplication.h"
#include "tests/fuzz/Reader.h"

namespace brothwick {
namespace {

// What the client of the servers keeps in the system record and in each game.
class ServerRecordReader : public Reader {
 public:
  ServerRecordReader() { Config::PRINT = false; }

 private:
  std::vector<ByteArray> MakeExamples() override {
    MivraBase client{Caller{}};
    client.CountVisit(u"shop");
    client.ConnectLater(u"a.php", {1, 2}, 3);
    client.On(0x10001);
    return {client.WriteSystem(), client.WriteGame()};
  }
  void Read(const ByteArray& bytes) override {
    MivraBase client{Caller{}};
    client.LoadSystem(bytes);
    client.LoadGame(bytes);
  }

  TestHost host_;
  TestApplication app_;
};

const Registered<ServerRecordReader> kRegistered("ServerRecord");

}  // namespace
}  // namespace brothwick
