#include "game/player/Player.h"

#include "tests/TestHost.h"
#include "tests/fuzz/Reader.h"
#include "tests/game/TestGame.h"

namespace brothwick {
namespace {

// The company and the people on its maps as a saved game keeps them, and their first moment back in
// play.
class PlayerReader : public Reader {
 public:
  PlayerReader() { LoadGameData(); }

 private:
  std::vector<ByteArray> MakeExamples() override {
    game_.NewGame({});
    ByteArrayOutputStream out;
    game_.player_->Save(out);
    game_.people_.Save(out);
    return {out.ToByteArray()};
  }
  void Read(const ByteArray& bytes) override {
    ByteArrayInputStream in(bytes.Span());
    game_.people_ = {};
    game_.player_ = std::make_unique<Player>();
    game_.player_->Load(in);
    game_.people_.Load(in);
    game_.player_->LoadFinal();
    game_.player_->MapFrame();
    game_.people_.Tick();
  }

  const TestHost host_;
  const TestGame application_;
  AppData& game_ = AppData::GetInstance();
};

const Registered<PlayerReader> kRegistered("Player");

}  // namespace
}  // namespace brothwick
