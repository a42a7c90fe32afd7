#pragma once

#include "host/Host.h"
#include "publisher/core/LogFile.h"
#include "publisher/sdk/QVReceiver.h"

namespace brothwick {

// The publisher's side of the program, which lives beside the game: neither knows the other. It
// logs the player in where the settings name a login server, and keeps the session until the end.
// The player notices nothing, whatever goes wrong here.
class GlobalScripts : public host::Hooks {
 public:
  explicit GlobalScripts(Ptr<SdkHost> sdk = nullptr);

  // The moments of the program, for whoever lives on this side of it.
  struct KestEventPublisher {
    Event<> kestAwake, kestStart, kestQuit;
    Event<bool> kestPause;
    Event<bool, int64_t> kestFocus;  // and the milliseconds without it
  } publisher;

  QVReceiver& GetReceiver() { return receiver_; }

 private:
  void Created() override;
  void Started() override;
  void Frame() override;
  void Late() override {}
  void BeforeRender() override {}
  void Gui(host::GuiEvent) override {}
  void FixedStep() override;
  void Paused(bool paused) override;
  void Focused(bool focused) override;
  bool MayClose() override { return true; }
  void Quitting() override;

  void ChooseServer();

  std::optional<LogFile> log_;
  Globals globals_;
  GSNetManager session_{globals_};
  OssManager cloud_{globals_, session_};
  QVReceiver receiver_{globals_, session_};
  int64_t focusLost_ = 0;  // when
};

}  // namespace brothwick
