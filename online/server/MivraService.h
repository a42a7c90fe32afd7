#pragma once

#include "online/server/MivraBase.h"
#include "runtime/compat/JThread.h"

namespace brothwick {

// Ties the client of the servers to the game. It starts by itself once the system record was read,
// and nobody waits for it.
class MivraService : public MivraBase {
 public:
  explicit MivraService(Caller caller) : MivraBase(std::move(caller)) {}

  // As the settings say: "game_server", and "payment_server" when that is another one. None without
  // a server.
  static std::unique_ptr<MivraService> Open();

  void Update() override;
  void Finish() override { thread_.Interrupt(); }
  void Save() override;
  void SaveAll() override;

 private:
  void OnLoad(InputStream& stream) override;
  void OnWrite(OutputStream& stream) override;
  void Start();  // on a thread of its own

  JThread thread_;
  // Of paid goods, friends and adverts. As long as nobody asks for one, it stays as it was found.
  std::array<std::optional<ByteArray>, 3> blocks_;
};

}  // namespace brothwick
