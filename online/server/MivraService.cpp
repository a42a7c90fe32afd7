#include "online/server/MivraService.h"

#include "framework/io/Http.h"
#include "framework/io/StreamUtil.h"
#include "game/records/AppData.h"
#include "host/Host.h"
#include "host/NativePlugin.h"
#include "host/Script.h"
#include "host/Settings.h"
#include "runtime/util/Log.h"

namespace brothwick {
namespace {

constexpr int kVersion = 100;  // of the program, as the servers count

String FindServer(const char* setting) {
  return Http::MakeAddress(FromUtf8(host::Host::Get().GetSettings().GetText(setting).value_or("")));
}

}  // namespace

std::unique_ptr<MivraService> MivraService::Open() {
  const String game = FindServer("game_server");
  if (game.empty()) return nullptr;
  const auto findOther = [&](const char* setting) {
    const String server = FindServer(setting);
    return server.empty() ? game : server;
  };
  Caller caller{.gameServer = game,
                .commonServer = findOther("common_server"),
                .paymentServer = findOther("payment_server"),
                .backupServer = findOther("backup_server"),
                .version = kVersion,
                .package = FromUtf8(host::Host::Get().GetPlugin().GetPackageName())};
  auto service = std::make_unique<MivraService>(std::move(caller));
  host::Host::Get().GetScript().AddFact(
      "user", [&service = *service] { return host::Script::Words{ToUtf8(service.GetUserId())}; });
  return service;
}

void MivraService::Update() {
  if (!IsLoaded() || thread_) return;
  thread_ = JThread([this] { Start(); });
  thread_.Start();
}

void MivraService::Start() {
  try {
    StartConnectBatching();
  } catch (const IOException& error) {
    Log::Info(u"Each request goes alone", error);
  }
  ConnectLogin();
  Connected();
  EndConnectBatching();
}

void MivraService::Save() { AppData::GetInstance().TrySaveSystem(); }

void MivraService::SaveAll() {
  AppData& game = AppData::GetInstance();
  if (game.IsPlaying()) game.SaveGame(SaveKind::Auto);
  Save();
}

void MivraService::OnLoad(InputStream& stream) {
  for (std::optional<ByteArray>& block : blocks_) block = StreamUtil::ReadBlock(stream);
}

void MivraService::OnWrite(OutputStream& stream) {
  for (const std::optional<ByteArray>& block : blocks_) {
    StreamUtil::WriteBlock(stream, block ? std::optional(block->Span()) : std::nullopt);
  }
}

}  // namespace brothwick
