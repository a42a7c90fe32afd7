#include "framework/io/SaveVersion.h"
#include "tests/fuzz/Reader.h"
#include "tests/game/BusyGame.h"

namespace brothwick {
namespace {

// The company and the people on its maps as a game saves them at noon, and their first minutes back
// in play.
class PlayerReader : public Reader {
  std::vector<ByteArray> MakeExamples() override {
    constexpr int kGuests = 5;
    busy_.RunUntil([] { return BusyGame::GetGuests().Size() >= kGuests; });
    ByteArrayOutputStream out;
    SaveArchive archive(out);
    busy_.game.player_->Save(archive);
    busy_.game.people_.Save(archive);
    return {out.ToByteArray()};
  }
  void Read(const ByteArray& bytes) override {
    ByteArrayInputStream in(bytes.Span());
    LoadArchive archive(in, kSaveVersion);
    AppData& game = busy_.game;
    game.people_ = {};
    game.player_ = std::make_unique<Player>();
    game.player_->Load(archive);
    game.people_.Load(archive);
    game.player_->LoadFinal();
    PlayOn();
  }
  // What was understood must not end the game later: here an exception ends the test.
  static void PlayOn() noexcept {
    constexpr int kTicks = 15;
    BusyGame::Run(kTicks);
  }

  BusyGame busy_;
};

const Registered<PlayerReader> kRegistered("Player");

}  // namespace
}  // namespace brothwick
