#pragma once

#include "online/server/MivraBase.h"
#include "online/server/NotifyManager.h"
#include "online/server/ServerPart.h"
#include "runtime/compat/JThread.h"

namespace brothwick {

class SubForm;

// Ties the client of the servers to the game. It starts by itself once the system record was read,
// and nobody waits for it.
class MivraService : public MivraBase {
 public:
  explicit MivraService(Caller caller);

  // As the settings say: "game_server", and "payment_server" when that is another one. None without
  // a server, unless a store needs its purchases to be kept.
  static std::unique_ptr<MivraService> Open();

  void Update() override;
  void Suspended() override;
  void Resumed() override { reminders_.DoCancel(); }
  void Finish() override { thread_.Interrupt(); }
  void Save() override;
  void SaveAll() override;

 private:
  void OnLoad(InputStream& stream) override;
  void OnWrite(OutputStream& stream) override;
  void OnNewGame() override;
  void OnLoadGame(InputStream& stream) override;
  void OnWriteGame(OutputStream& stream) override;
  void Start();     // on a thread of its own
  bool TryStart();  // false if the servers are out of reach
  void TellOfNewVersion();

  // In the order of their blocks. Each game has room for the first two.
  std::unique_ptr<ServerPart> goods_, friends_, adverts_;
  const std::array<ServerPart*, 3> parts_{goods_.get(), friends_.get(), adverts_.get()};
  const std::span<ServerPart* const> gameParts_ = std::span(parts_).first(2);
  NotifyManager reminders_{*this};
  JThread thread_;
  Ref<SubForm> newVersion_;  // while the player reads of it
  bool isVersionTold_ = false;
};

}  // namespace brothwick
