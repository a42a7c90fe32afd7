#include "game/shell/Main.h"

#include <exception>
#include <iostream>
#include <span>

#include "game/surface/GamePad.h"
#include "host/Host.h"
#include "online/server/MivraService.h"
#include "runtime/compat/JRandom.h"
#include "runtime/compat/JSystem.h"
#include "tools/debug/DebugTools.h"

namespace {

using namespace brothwick;

[[noreturn]] void Play(const host::Options& options) {
  const auto host = host::Host::Open(options);
  if (options.seed) JRandom::FixSeed(*options.seed);
  GamePad::GetInstance().SetVersion(BROTHWICK_VERSION);
  Main game;
  if (options.debug) AddDebugTools();
  const std::unique_ptr<MivraService> servers = MivraService::Open();
  ServerClient::SetInstance(servers.get());
  JSystem::Exit(host->Run(game));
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
    std::cerr << "brothwick: " << error.what() << "\nTry brothwick --help\n";
    return 2;
  } catch (const std::exception& error) {
    std::cerr << "brothwick: " << error.what() << "\n";
    return 1;
  }
}
