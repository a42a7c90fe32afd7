/*
 * Brings the client of the servers to life within the game's frames. Open builds it from the
 * settings, or gives none without a game server. Update waits for the system record, then starts
 * one thread that connects, logs in and starts the parts, while the frames go on updating them.
 * What the parts store in the system record and in saved games is matched to them by position
 * alone.
 */
#include "online/server/MivraService.h"

#include "framework/app/FormManagerBase.h"
#include "framework/io/Http.h"
#include "framework/io/StreamUtil.h"
#include "game/forms/MyFormBase.h"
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

// A top form that is missing, of another type or not at rest gives None: a dynamic_cast of null is
// null again, so one test covers the first two. A resting form other than the title counts as the
// map.
RestPlace FindRestPlace() {
  const Ref<FormBase> top = FormManagerBase::GetInstance()->GetTopForm();
  const auto* const form = dynamic_cast<const MyFormBase*>(top.get());
  if (!form || !form->IsAtRest()) return RestPlace::None;
  return form->GetId() == FORMID_TITLE ? RestPlace::Title : RestPlace::Map;
}

void WriteBlock(OutputStream& stream, const ServerPart::Block& block) {
  StreamUtil::WriteBlock(stream, block ? std::optional(block->Span()) : std::nullopt);
}

}  // namespace

MivraService::MivraService(Caller caller)
    : MivraBase(std::move(caller)),
      goods_(std::make_unique<ServerPart>()),
      friends_(std::make_unique<ServerPart>()),
      adverts_(std::make_unique<ServerPart>()) {}

std::unique_ptr<MivraService> MivraService::Open() {
  const String game = FindServer("game_server");
  if (game.empty()) return nullptr;
  // Without an address of its own, such a server is taken to be the game server.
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
  // The fact refers to the service itself, not to the pointer, so returning the unique_ptr doesn't
  // disturb it. The service has to live as long as the fact can be asked for.
  host::Host::Get().GetScript().AddFact(
      "user", [&service = *service] { return host::Script::Words{ToUtf8(service.GetUserId())}; });
  return service;
}

void MivraService::Update() {
  if (!IsLoaded()) return;
  if (!thread_) {
    thread_ = JThread([this] { Start(); });
    thread_.Start();
  }
  // Parts are updated while Start may still run on its thread, so what a part shares between the
  // two needs a guard of its own.
  const RestPlace place = FindRestPlace();
  for (ServerPart* part : parts_) part->Update(place);
}

void MivraService::Start() {
  try {
    StartConnectBatching();
  } catch (const IOException& error) {
    // Not fatal: the login and the parts go on without a batch.
    Log::Info(u"Each request goes alone", error);
  }
  ConnectLogin();
  Connected();
  for (ServerPart* part : parts_) part->Start();
  // Comes last, so that what the parts ask in their Start still falls within the batch.
  EndConnectBatching();
}

void MivraService::Save() { AppData::GetInstance().TrySaveSystem(); }

void MivraService::SaveAll() {
  AppData& game = AppData::GetInstance();
  if (game.IsPlaying()) game.SaveGame(SaveKind::Auto);
  Save();
}

void MivraService::OnLoad(InputStream& stream) {
  // Blocks carry no name. Another order or number of parts would hand the blocks of existing
  // records to the wrong ones; the same holds for gameParts_ and saved games.
  for (ServerPart* part : parts_) part->Load(StreamUtil::ReadBlock(stream));
}

void MivraService::OnWrite(OutputStream& stream) {
  for (ServerPart* part : parts_) WriteBlock(stream, part->Write());
}

void MivraService::OnNewGame() {
  for (ServerPart* part : gameParts_) part->NewGame();
}

void MivraService::OnLoadGame(InputStream& stream) {
  for (ServerPart* part : gameParts_) part->LoadGame(StreamUtil::ReadBlock(stream));
}

void MivraService::OnWriteGame(OutputStream& stream) {
  for (ServerPart* part : gameParts_) WriteBlock(stream, part->WriteGame());
}

}  // namespace brothwick
