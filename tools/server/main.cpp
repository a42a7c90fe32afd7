// Starts the game with a server beside it: server [OPTION…], with the options of the game. Whatever
// the game asks a server is answered here, on a free port of this machine. With --mute nothing is:
// the servers take each request, keep silent for a second and hang up. With --adverts they
// advertise a game. With --packs DIR they give developers the packs of another build.

#include <algorithm>
#include <chrono>
#include <filesystem>
#include <iostream>
#include <spawn.h>
#include <sys/wait.h>
#include <thread>

#include "runtime/util/Hex.h"
#include "tools/server/Adverts.h"
#include "tools/server/Friends.h"
#include "tools/server/LoginServer.h"
#include "tools/server/Packs.h"
#include "tools/server/Servers.h"
#include "tools/server/SupportDesk.h"

namespace {

using namespace brothwick;

constexpr const char* kServers[] = {"game_server", "portal_server", "options_server"};
constexpr int64_t kSilentNow = 1735689600000;  // when the clock of silent runs begins

int64_t GetTime(const std::vector<std::string>& options) {
  using namespace std::chrono;
  const bool isSilent = std::ranges::find(options, "--silent") != options.end();
  if (isSilent) return kSilentNow;
  return duration_cast<milliseconds>(system_clock::now().time_since_epoch()).count();
}

// The publisher's server, which breaks the first line after a while: so the way back is seen, too.
class Publisher {
 public:
  Publisher() {
    server_.answerInstead = [this, isCut = false](const Packet& request) mutable {
      if (isCut || request.opcode != PacketOpcode::C2GS_HEARTBEAT_REQ) return false;
      isCut = true;
      server_.HangUp();
      return true;
    };
  }

  // By which the game finds it.
  std::map<std::string, std::string> GetSettings() const {
    return {{"login_server", login_.server + ":" + std::to_string(login_.port)},
            {"login_salt", login_.passwordSalt},
            {"seed_key_out", Hex::Encode(login_.seedKeyOut)},
            {"seed_key_in", Hex::Encode(login_.seedKeyIn)},
            {"device_id", login_.deviceId}};
  }

 private:
  LoginSettings login_{.passwordSalt = "not-secret-on-one-desk",
                       .seedKeyOut = std::vector<uint8_t>(16, 1),
                       .seedKeyIn = std::vector<uint8_t>(16, 2),
                       .deviceId = "d351000000000000000000000000d351"};
  LoginServer server_{login_};
  std::jthread thread_{[this](const std::stop_token& end) {
    while (!end.stop_requested()) server_.Answer(50);
  }};
};

// An option of our own, which the game must not see.
std::optional<std::string> TakeValue(std::vector<std::string>& line, std::string_view option) {
  const auto found = std::ranges::find(line, option);
  if (found == line.end() || found + 1 == line.end()) return std::nullopt;
  std::string value = found[1];
  line.erase(found, found + 2);
  return value;
}

// Returns the game's exit code.
int Play(std::vector<std::string> line) {
  std::vector<char*> arguments;
  for (std::string& word : line) arguments.push_back(word.data());
  arguments.push_back(nullptr);
  pid_t game = 0;
  const int error =
      posix_spawn(&game, line[0].c_str(), nullptr, nullptr, arguments.data(), environ);
  if (error != 0) throw std::system_error(error, std::generic_category(), line[0]);
  int status = 0;
  waitpid(game, &status, 0);
  return WIFEXITED(status) ? WEXITSTATUS(status) : 1;
}

}  // namespace

int main(int count, char** arguments) {
  try {
    std::vector<std::string> line(arguments, arguments + count);
    const auto tools = std::filesystem::read_symlink("/proc/self/exe").parent_path();
    line[0] = tools.parent_path() / "brothwick";
    const bool isMute = std::erase(line, "--mute") > 0;
    Servers servers("requests", GetTime(line));
    AddFriends(servers, GetTime(line));
    SupportDesk support("support");
    servers.AddPlain("save.php", [&](const Servers::Call& call) { return support.Answer(call); });
    AddPacks(servers, TakeValue(line, "--packs").value_or(tools.parent_path() / "Data"));
    if (std::erase(line, "--adverts") > 0) {
      AddAdverts(servers, tools.parent_path() / "Data/icon.png");
    }
    const host::LocalServer server(
        [&](const host::LocalServer::Request& request) -> std::optional<std::string> {
          if (!isMute) return servers.Answer(request);
          std::this_thread::sleep_for(std::chrono::seconds(1));
          return std::nullopt;
        });
    // Whoever waits for the publisher's server shall keep nobody from the others.
    const host::LocalServer mutePublisher(
        [](const host::LocalServer::Request&) { return std::nullopt; });
    const Publisher publisher;
    std::map<std::string, std::string> settings = publisher.GetSettings();
    const std::string machine = "127.0.0.1:";
    for (const char* name : kServers) settings[name] = machine + std::to_string(server.GetPort());
    if (isMute) settings["login_server"] = machine + std::to_string(mutePublisher.GetPort());
    for (const auto& [name, value] : settings) {
      line.push_back("--set");
      line.push_back(name + "=" + value);
    }
    return Play(std::move(line));
  } catch (const std::exception& error) {
    std::cerr << "server: " << error.what() << std::endl;
    return 1;
  }
}
