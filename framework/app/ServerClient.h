#pragma once

#include "runtime/compat/Ref.h"
#include "runtime/compat/Vector.h"

namespace brothwick {

enum class ReservedSave { None, System, All };

// What the framework asks of the client of the maker's server. As it stands it does nothing, which
// is also how the program runs until the game has put the real client in its place.
class ServerClient {
 public:
  virtual ~ServerClient() = default;

  static ServerClient& GetInstance();
  static void SetInstance(Ptr<ServerClient> client);  // must outlive the application

  virtual void Update() {}     // once a frame
  virtual void Suspended() {}  // the player has left for a while, or for good
  virtual void Resumed() {}
  virtual void Finish() {}  // the application ends

  // The save that somebody asked for during this update. Asking takes it.
  virtual ReservedSave TakeReservedSave() { return ReservedSave::None; }
  virtual void Save() {}     // the system record, which holds the client's own state
  virtual void SaveAll() {}  // the game as well

  // Requests that may wait until the player is logged in and a thread has time for them.
  virtual bool HasAsyncConnects() { return false; }
  virtual void ExecuteAsyncConnects() {}

  // Reminders are sent only about a game that is being played.
  virtual bool IsGamePlaying() { return false; }
  virtual void SetGameState(bool /*playing*/) {}

  // The language library of the device's language: source texts, then their translations. Empty
  // when the server has none.
  virtual Vector<ByteArray> ConnectLangPackLib() { return {}; }
};

}  // namespace brothwick
