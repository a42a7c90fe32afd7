/*
 * Ties a fixed row of service parts to the game loop and to the save streams. Once the base is
 * loaded, Update launches a background thread; where there is a game server, that thread logs in,
 * retrying until it succeeds, and starts the parts. Meanwhile further calls of Update tell the
 * parts where the player rests. The stream methods walk the parts in one order, so a block is
 * known by its position alone, and adding or moving a part changes the format of stored data.
 */
#include "online/service/MivraService.h"

#include "framework/app/Canvas.h"
#include "framework/app/FormManagerBase.h"
#include "framework/app/IApplication.h"
#include "framework/io/Http.h"
#include "framework/io/StreamUtil.h"
#include "game/forms/MessageBox.h"
#include "game/player/goods/Store.h"
#include "game/records/AppData.h"
#include "host/Host.h"
#include "host/NativePlugin.h"
#include "host/Script.h"
#include "host/Settings.h"
#include "online/adverts/Lineup.h"
#include "online/friends/FriendPart.h"
#include "online/service/GoodsPart.h"
#include "platform/services/AnalyticsTracker.h"

namespace brothwick {
namespace {

String GetSetting(const char* name) {
  return FromUtf8(host::Host::Get().GetSettings().GetText(name).value_or(""));
}

// A top form that isn't a MyFormBase, or isn't at rest, gives None. A resting form other than the
// title counts as Map.
RestPlace FindRestPlace() {
  const Ref<FormBase> top = FormManagerBase::GetInstance()->GetTopForm();
  const auto* const form = dynamic_cast<const MyFormBase*>(top.get());
  if (!form || !form->IsAtRest()) return RestPlace::None;
  return form->GetId() == FORMID_TITLE ? RestPlace::Title : RestPlace::Map;
}

// A part with nothing to keep still writes an empty entry; without it the blocks behind would slip
// to the wrong parts when read.
void WriteBlock(OutputStream& stream, const ServerPart::Block& block) {
  StreamUtil::WriteBlock(stream, block ? std::optional(block->Span()) : std::nullopt);
}

}  // namespace

MivraService::MivraService(Caller caller)
    : MivraBase(std::move(caller)),
      goods_(std::make_unique<GoodsPart>()),
      friends_(std::make_unique<FriendPart>()),
      adverts_(std::make_unique<Lineup>(*this)) {}

std::unique_ptr<MivraService> MivraService::Open() {
  const String game = Http::FindServer("game_server");
  if (game.empty() && !Store::GetInstance()) return nullptr;
  // A server without a setting of its own falls back to the game server, which is itself empty
  // where there is just a store.
  const auto findOther = [&](const char* setting) {
    const String server = Http::FindServer(setting);
    return server.empty() ? game : server;
  };
  Caller caller{.gameServer = game,
                .commonServer = findOther("common_server"),
                .paymentServer = findOther("payment_server"),
                .backupServer = findOther("backup_server"),
                .storePage = GetSetting("store_page"),
                .version = AppData::kProgramVersion,
                .package = FromUtf8(host::Host::Get().GetPlugin().GetPackageName()),
                .isDeveloper = Http::HasDevelopersServer()};
  auto service = std::make_unique<MivraService>(std::move(caller));
  // The fact refers to the object on the heap, which stays where it is when the unique_ptr is
  // handed to the caller.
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
  TellOfNewVersion();
  for (ServerPart* part : parts_) part->Update(FindRestPlace());  // one may open what the next sees
}

void MivraService::Suspended() {
  if (IsGamePlaying()) reminders_.DoNotify();
}

// Once a run, and only where there is a way to get it. Who doesn't want to now plays on, and so
// does whoever presses on in haste: "yes" ends the game.
void MivraService::TellOfNewVersion() {
  if (FindRestPlace() != RestPlace::Title) return;
  const Caller& caller = GetCaller();
  // The title is on top again, so the dialog is gone. The exchange empties newVersion_, and its
  // answer is acted on a single time.
  if (const Ref<SubForm> told = std::exchange(newVersion_, nullptr)) {
    const bool isWanted = told->GetResult() == kYes;
    if (isWanted && Canvas::OpenBrowser(caller.storePage + caller.package)) {
      FormManagerBase::GetInstance()->RemoveAllForms();
    }
  } else if (!isVersionTold_ && GetLatestVersion() > caller.version && !caller.storePage.empty()) {
    isVersionTold_ = true;
    newVersion_ = MakeDialog(u"ｱﾌﾟﾘのﾊﾞｰｼﾞｮﾝｱｯﾌﾟを行います", BUTTONSTR_HAI_IIE, kNo);
    FormManagerBase::GetInstance()->Push(newVersion_);
  }
}

// Without a first login there are neither codes nor friends, so it is tried for as long as it
// takes.
void MivraService::Start() {
  if (GetCaller().gameServer.empty()) return goods_->Start();  // there is a store, and nobody else
  // After the first failure it waits 1 second, then 5, then 15; from the fourth on the index stays
  // at 3, and it waits a minute each time.
  constexpr std::array kPauses{1'000, 5'000, 15'000, 60'000};
  for (size_t tries = 0; !TryStart(); tries++) {
    JThread::Sleep(kPauses[std::min(tries, kPauses.size() - 1)]);
  }
}

bool MivraService::TryStart() {
  TryStep(u"Each request goes alone", [this] { StartConnectBatching(); });
  TryStep(u"The servers are out of reach", [this] {
    ConnectLogin();
    Connected();
    for (ServerPart* part : parts_) {
      // A step for each part, so that one which fails doesn't keep the others from starting.
      TryStep(u"One of the services is missing", [part] { part->Start(); });
    }
    // There is a network, so what could not be sent before may go now.
    IApplication::GetCurrentApp()->PostToUiThread(
        [] { AnalyticsTracker::GetInstance().DispatchPageView(); });
  });
  EndConnectBatching();  // what comes later wants fresh answers
  // The login alone decides about another try; a part that failed to start is no reason for one.
  return IsLogin();
}

void MivraService::Save() { AppData::GetInstance().SaveSystem(); }

void MivraService::SaveAll() {
  AppData& game = AppData::GetInstance();
  if (game.IsPlaying()) game.SaveGame(SaveKind::Auto);
  Save();
}

void MivraService::OnLoad(InputStream& stream) {
  for (ServerPart* part : parts_) {
    // Read outside the guarded step: whatever the part makes of its block, the stream already
    // stands at the next one.
    const ServerPart::Block block = StreamUtil::ReadBlock(stream);
    TryStep(u"A service has lost what it knew", [&] { part->Load(block); });
  }
}

void MivraService::OnWrite(OutputStream& stream) {
  for (ServerPart* part : parts_) WriteBlock(stream, part->Write());
}

void MivraService::OnNewGame() {
  for (ServerPart* part : gameParts_) part->NewGame();
}

void MivraService::OnLoadGame(InputStream& stream) {
  for (ServerPart* part : gameParts_) {
    ServerPart::Block block;
    // A save may end before the blocks of all these parts. LoadGame is called even so, with an
    // empty block, so that the part learns of the change of game.
    if (stream.Available() > 0) block = StreamUtil::ReadBlock(stream);
    TryStep(u"A service has lost what it knew of this game", [&] { part->LoadGame(block); });
  }
}

void MivraService::OnWriteGame(OutputStream& stream) {
  for (ServerPart* part : gameParts_) WriteBlock(stream, part->WriteGame());
}

}  // namespace brothwick
