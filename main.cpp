/*
 * Starts the program from its command line and joins the publisher's side with the game. Play
 * opens the host, builds the game and its online parts, then runs the host with a Program, whose
 * hooks pass events on to both sides. It ends in JSystem::Exit with the result of that run, so
 * main returns 0 only after printing the help or the version.
 */
#include "game/shell/Main.h"

#include <exception>
#include <iostream>
#include <span>

#include "game/forms/Outside.h"
#include "game/surface/GamePad.h"
#include "host/Host.h"
#include "online/friends/FriendPart.h"
#include "online/server/LanguagePacks.h"
#include "online/server/Terms.h"
#include "online/service/MivraService.h"
#include "online/support/SupportForm.h"
#include "publisher/GlobalScripts.h"
#include "publisher/sdk/SdkVerbs.h"
#include "runtime/compat/JRandom.h"
#include "runtime/compat/JSystem.h"
#include "tools/debug/DebugTools.h"

namespace {

using namespace brothwick;

// The publisher's side and the game, in one program. Neither knows the other.
class Program : public host::Hooks {
 public:
  explicit Program(host::Hooks& game) : game_(game) {
    // The closure reaches publisher_ through `this`, so it must not be called once this Program is
    // gone.
    Outside::Get().askToQuit = [this] { return publisher_.GetReceiver().DoSDKCallQuit(); };
  }

  void Created() override { Tell(&Hooks::Created); }
  void Started() override { Tell(&Hooks::Started); }
  void Frame() override { Tell(&Hooks::Frame); }
  void Late() override { Tell(&Hooks::Late); }
  void BeforeRender() override { Tell(&Hooks::BeforeRender); }
  void Gui(host::GuiEvent event) override { Tell(&Hooks::Gui, event); }
  void FixedStep() override { Tell(&Hooks::FixedStep); }
  void Paused(bool paused) override { Tell(&Hooks::Paused, paused); }
  void Focused(bool focused) override { Tell(&Hooks::Focused, focused); }
  // Only the game is asked; the answer is not put together from both sides.
  bool MayClose() override { return game_.MayClose(); }
  void Quitting() override { Tell(&Hooks::Quitting); }

 private:
  // The publisher gets an event first. The hooks are virtual, so each side runs its own override;
  // an exception from the first keeps the event from the second.
  template <class... Values>
  void Tell(void (Hooks::*hook)(Values...), Values... values) {
    (publisher_.*hook)(values...);
    (game_.*hook)(values...);
  }

  static void ChangeSite(const String& name, const String& page) {
    // The closure holds its own copy of the page, since it is called after the reference has
    // ended.
    Outside::Get().site = {name, [page] { Outside::OpenPage(page); }};
  }

  // The order of these members matters: publisher_ is built from sdk_, and site_ subscribes at
  // publisher_. They are destroyed in reverse, so the subscription ends while its event still
  // exists.
  const std::unique_ptr<SdkHost> sdk_ = SdkVerbs::Open();
  GlobalScripts publisher_{sdk_};
  const Event<String, String>::Subscription site_ =
      publisher_.GetReceiver().siteChanged.Subscribe(ChangeSite);
  host::Hooks& game_;
};

[[noreturn]] void Play(const host::Options& options) {
  const auto host = host::Host::Open(options);
  // Comes before Main is built, so that a draw made there would fall under the fixed seed as well.
  if (options.seed) JRandom::FixSeed(*options.seed);
  GamePad::GetInstance().SetVersion(BROTHWICK_VERSION);
  Main game;
  if (options.debug) AddDebugTools();
  const std::unique_ptr<MivraService> servers = MivraService::Open();
  ServerClient::SetInstance(servers.get());
  AddTerms();
  // Without servers the friends are left out, while the two parts below are added all the same and
  // get a null pointer.
  if (servers) AddFriends();
  AddSupport(servers.get());
  AddTranslation(servers.get());
  Program program(game);
  JSystem::Exit(host->Run(program));
}

}  // namespace

int main(int count, char** arguments) {
  try {
    const auto options = host::ParseOptions({arguments + 1, arguments + count});
    if (options.help) {
      std::cout << "Usage: brothwick [OPTION…]\n\n" << host::DescribeOptions();
    } else if (options.version) {
      std::cout << "Brothwick " BROTHWICK_VERSION "\n";
    } else {
      Play(options);
    }
    return 0;
  } catch (const host::OptionError& error) {
    // A mistake in the options ends with 2 and a hint. This handler stands ahead of the general
    // one, which leaves 1 for other failures.
    std::cerr << "brothwick: " << error.what() << "\nTry brothwick --help\n";
    return 2;
  } catch (const std::exception& error) {
    std::cerr << "brothwick: " << error.what() << "\n";
    return 1;
  }
}
