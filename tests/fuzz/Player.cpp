#include "game/player/Player.h"

#include "tests/TestHost.h"
#include "tests/fuzz/Reader.h"
#include "tests/game/TestGame.h"

namespace brothwick {
namespace {

// The company as a saved game keeps it, and its first moment back in play.
class PlayerReader : public Reader {
 public:
  PlayerReader() { LoadGameData(); }

 private:
  std::vector<ByteArray> MakeExamples() override {
    Player player;
    player.NewGame();
    ByteArrayOutputStream out;
    player.Save(out);
    return {out.ToByteArray()};
  }
  void Read(const ByteArray& bytes) override {
    ByteArrayInputStream in(bytes.Span());
    Player player;
    player.Load(in);
    player.MapFrame();
  }

  const TestHost host_;
  const TestGame game_;
};

const Registered<PlayerReader> kRegistered("Player");

}  // namespace
}  // namespace brothwick
