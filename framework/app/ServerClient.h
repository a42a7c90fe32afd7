#pragma once

#include <optional>

#include "runtime/compat/Ref.h"
#include "runtime/compat/Text.h"
#include "runtime/compat/Vector.h"

namespace brothwick {

enum class ReservedSave { None, System, All };

// What framework and game ask of the client of the maker's server. As it stands it does nothing,
// which is how the program runs without a server; with one, the real client takes its place.
class ServerClient {
 public:
  virtual ~ServerClient() = default;

  static ServerClient& GetInstance();
  static void SetInstance(Ptr<ServerClient> client);  // must outlive the application

  virtual void Update() {}     // once a frame
  virtual void Suspended() {}  // the player has left for a while, or for good
  virtual void Resumed() {}
  virtual void Finish() {}  // the application ends

  // Saves are put off to the end of the frame, so that any thread may ask for one. The larger one
  // holds, and one that fails is tried again.
  virtual void SetReserveSave(ReservedSave /*save*/) {}
  virtual ReservedSave TakeReservedSave() { return ReservedSave::None; }
  // At once, on the main thread. These throw when it can't be stored.
  virtual void Save() {}     // the system record, which holds the client's own state
  virtual void SaveAll() {}  // the game as well

  // Requests that may wait until the player is logged in and a thread has time for them.
  virtual bool HasAsyncConnects() { return false; }
  virtual void ExecuteAsyncConnects() {}

  // Reminders are sent only about a game that is being played.
  virtual bool IsGamePlaying() { return false; }
  virtual void SetGameState(bool /*playing*/) {}

  // The server knows the player: there are friends, rankings and codes.
  virtual bool HasUser() const { return false; }
  virtual String GetFriendId() const { return {}; }  // by which other players find him
  // Asks a script of the game's server: "gift.php?pw=…". As with Http the calling thread waits, and
  // a failure throws.
  virtual ByteArray Connect(StringView request, const std::optional<ByteArray>& send = {});
  // The same, some time and at most so often, for what needs no answer. It outlives the program.
  virtual void ConnectLater(StringView /*request*/, const ByteArray& /*send*/, int /*attempts*/) {}
  virtual void CountVisit(StringView /*name*/) {}  // of a shop, say

  // What the client keeps in the system record and in each game. Without one it stays as it was
  // found.
  virtual void LoadSystem(const ByteArray& block) { system_ = block; }
  virtual ByteArray WriteSystem() { return system_; }
  virtual void NewGame() { game_ = {}; }
  virtual void LoadGame(const ByteArray& block) { game_ = block; }
  virtual ByteArray WriteGame() { return game_; }

  // The language library of the device's language: source texts, then their translations. Empty
  // when the server has none.
  virtual Vector<ByteArray> ConnectLangPackLib() { return {}; }

 private:
  ByteArray system_, game_;
};

}  // namespace brothwick
