/*
 * Reads outside bytes as a list of games or, failing that, as adverts. The examples give one of
 * each: the list as a number and a string in a stream, the adverts as compressed text.
 */
#include "framework/io/Compressor.h"
#include "framework/io/StreamUtil.h"
#include "online/adverts/AppList.h"
#include "online/adverts/LineupData.h"
#include "runtime/config/Config.h"
#include "tests/TestHost.h"
#include "tests/fuzz/Reader.h"

namespace brothwick {
namespace {

// What servers send of other games: the list of all, and the adverts.
class LineupReader : public Reader {
 public:
  LineupReader() { Config::PRINT = false; }

 private:
  std::vector<ByteArray> MakeExamples() override {
    ByteArrayOutputStream games;
    StreamUtil::WriteInt(games, 5);
    StreamUtil::WriteString(games, u"0,1,12\n7,ja,3\n8,,-1");
    const std::string adverts = "7\tSoup@https://a.example/@_a@1@0,10&115,3\tSoup@b.c@@0@0,1";
    return {games.ToByteArray(), Compressor::Compress(AsBytes(adverts))};
  }
  void Read(const ByteArray& bytes) override {
    // Bytes that AppList takes go no further. Only its exception leads to the adverts, and an
    // exception from those leaves Read as the refusal.
    try {
      AppList games(bytes);
    } catch (const std::exception&) {
      LoadLineupList(bytes, {}, u"https://s.example/");
    }
  }

  TestHost host_;
};

const Registered<LineupReader> kRegistered("Lineup");

}  // namespace
}  // namespace brothwick
