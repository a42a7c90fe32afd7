#pragma once

#include <optional>

#include "framework/app/ServerClient.h"
#include "runtime/compat/Text.h"

namespace brothwick {

// Where the player rests: at the title's menu, or over his own map. Nothing from outside opens
// anywhere else.
enum class RestPlace { None, Title, Map };

// What else lives by the game's servers: paid goods, friends, adverts. Each keeps a block beside
// the client's own state in the system record, and one in every game. As long as nothing replaces a
// part, its blocks stay as they were found.
class ServerPart {
 public:
  using Block = std::optional<ByteArray>;

  virtual ~ServerPart() = default;

  virtual void Load(const Block& block) { system_ = block; }  // once a run, perhaps without a block
  virtual Block Write() { return system_; }
  virtual void NewGame() { game_ = {}; }
  virtual void LoadGame(const Block& block) { game_ = block; }
  virtual Block WriteGame() { return game_; }

  virtual void Start() {}  // once a run, on the client's thread, when it has asked for a login
  virtual void Update(RestPlace /*place*/) {}  // once a frame, when the system record was read

 private:
  Block system_, game_;
};

}  // namespace brothwick
