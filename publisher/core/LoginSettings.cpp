/*
 * Builds the login's settings from the host's text settings. Find gives nothing when no server is
 * named, and logs an error when the salt or a seed key is unfit. Only after these checks does it
 * fetch the device id, or draw one.
 */
#include "publisher/core/LoginSettings.h"

#include "host/Host.h"
#include "host/Settings.h"
#include "publisher/core/HashUtilities.h"
#include "runtime/compat/Numbers.h"
#include "runtime/util/Hex.h"
#include "runtime/util/Log.h"

namespace brothwick {
namespace {

std::string Get(std::string_view key) {
  return host::Host::Get().GetSettings().GetText(key).value_or("");
}

// Text that isn't hex becomes an empty key, which the length check in Find then refuses.
std::vector<uint8_t> GetSeedKey(std::string_view key) {
  return Hex::Decode(Get(key)).value_or(std::vector<uint8_t>());
}

// It is the player's account, so it must outlive a first run that ends hard.
std::string GetDeviceId() {
  std::string id = Get("device_id");
  if (id.size() < 4) {  // the least that the login can work with
    id = Hex::Encode(HashUtilities::DrawRandom(16));
    host::Host::Get().GetSettings().SetText("device_id", id);
    host::Host::Get().GetSettings().Save();
  }
  return id;
}

}  // namespace

std::optional<LoginSettings> LoginSettings::Find() {
  const std::string address = Get("login_server");
  if (address.empty()) return {};
  const size_t colon = address.find(':');
  // "lobby:7000" gives the server "lobby" and the port 7000. Without a colon the length is npos,
  // so the whole text is the server and the port keeps its default 10007.
  LoginSettings login{.server = address.substr(0, colon),
                      .passwordSalt = Get("login_salt"),
                      .seedKeyOut = GetSeedKey("seed_key_out"),
                      .seedKeyIn = GetSeedKey("seed_key_in")};
  if (colon != address.npos) login.port = JInteger::ParseInt(FromUtf8(address.substr(colon + 1)));
  if (login.passwordSalt.empty() || login.seedKeyOut.size() != 16 || login.seedKeyIn.size() != 16) {
    Log::Error(u"A login needs the settings login_salt, seed_key_out and seed_key_in");
    return {};
  }
  login.deviceId = GetDeviceId();
  return login;
}

}  // namespace brothwick
