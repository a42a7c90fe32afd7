/*
 * Drives the publisher's session, cloud and receiver from the host's hooks. Created opens the log
 * and announces the start, Started reads the settings and begins one of two logins, and Frame and
 * FixedStep then keep the parts going. The hooks do their work inside Guard, so an exception ends
 * up in the log instead of the host.
 */
#include "publisher/GlobalScripts.h"

#include "host/Clock.h"
#include "host/Input.h"
#include "host/Script.h"
#include "publisher/PresetSave.h"
#include "publisher/core/GameSystemInfo.h"

namespace brothwick {
namespace {

// In the host an exception would end the game.
template <class Step>
void Guard(Step step) {
  // A throw skips the rest of its step: if the receiver fails in Frame, the session misses that
  // frame, and the next one tries both again.
  try {
    step();
  } catch (const std::exception& error) {
    Log::Error(u"On the publisher's side", error);
  }
}

int64_t Now() { return host::Host::Get().GetClock().Now(); }

std::string Describe(const GSNetManager& session) {
  // Being in the game outranks the state of the connection.
  if (session.IsInGame()) return "ingame";
  const bool isOffline = session.GetState() == NetManager::ConnectionState::NotConnect;
  return isOffline ? "offline" : "login";
}

}  // namespace

GlobalScripts::GlobalScripts(Ptr<SdkHost> sdk) { globals_.sdk = sdk; }

void GlobalScripts::Created() {
  Guard([&] {
    log_.emplace();
    // The closure looks at the session whenever it is called, so the words follow its present
    // state.
    host::Host::Get().GetScript().AddFact("publisher",
                                          [&] { return host::Script::Words{Describe(session_)}; });
    publisher.kestAwake.Notify();
    const host::Options& options = host::Host::Get().GetOptions();
    if (options.debug && !options.silent) GameSystemInfo::CollectSystemInfo();
  });
}

// The game has been created by now, and with it the key of its records. With an SDK its own login
// comes first.
void GlobalScripts::Started() {
  // It has a Guard of its own, so that a bad preset doesn't keep the player from being logged in.
  Guard(CopyPresetSave);
  Guard([&] {
    publisher.kestStart.Notify();
    // The file is read before ChooseServer writes the settings back, or values not yet read would
    // replace the stored ones.
    globals_.settings.ReadConfigFile();
    ChooseServer();
    globals_.login = LoginSettings::Find();
    globals_.platform.useSDKLogin = globals_.sdk != nullptr;
    globals_.sdk ? receiver_.Start() : session_.Login();
  });
}

// There is but one.
void GlobalScripts::ChooseServer() {
  globals_.player.presentServerId = globals_.settings.gameServerId = 1;
  globals_.settings.WriteConfigFile();
}

void GlobalScripts::Frame() {
  Guard([&] {
    const bool isBack = host::Host::Get().GetInput().IsKeyHeld(host::Key::Escape);
    if (isBack) SdkCalls::QV_OnBackButton(globals_);
    receiver_.Frame();
    session_.Frame();
  });
}

void GlobalScripts::FixedStep() {
  Guard([&] {
    session_.FixedStep();
    cloud_.FixedStep();
    receiver_.FixedStep();
  });
}

void GlobalScripts::Paused(bool paused) {
  Guard([&] { publisher.kestPause.Notify(paused); });
}

void GlobalScripts::Focused(bool focused) {
  Guard([&] {
    // Focus lost at 5000 and regained at 8200 gives 3200. Losing it, or gaining it with no loss
    // before, gives 0, and so does a clock that was set back.
    const int64_t away = focused && focusLost_ ? std::max<int64_t>(Now() - focusLost_, 0) : 0;
    focusLost_ = focused ? 0 : Now();
    publisher.kestFocus.Notify(focused, away);
  });
}

void GlobalScripts::Quitting() {
  Guard([&] {
    // The handlers come first, so that what they change in the settings is still written.
    publisher.kestQuit.Notify();
    globals_.settings.WriteConfigFile();
  });
}

}  // namespace brothwick
