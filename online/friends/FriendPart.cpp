/*
 * Ties the friends to the rest of the game: their record passes to and from FriendStore, the
 * server is asked at the start, and windows are pushed where the player rests. Start speaks with
 * the server on its own calling thread and enters the store only through RunOnUiThread, copying
 * values in and out. Update works on the store directly.
 */
#include "online/friends/FriendPart.h"

#include "framework/app/FormManagerBase.h"
#include "framework/app/IApplication.h"
#include "framework/app/ServerClient.h"
#include "framework/io/Http.h"
#include "game/forms/Outside.h"
#include "game/records/AppData.h"
#include "online/friends/FriendList.h"
#include "online/friends/FriendNames.h"
#include "online/friends/FriendRequests.h"
#include "online/friends/FriendRewards.h"
#include "online/friends/FriendStore.h"
#include "online/friends/Ranking.h"
#include "runtime/compat/JSystem.h"

namespace brothwick {

void AddFriends() {
  Outside& outside = Outside::Get();
  outside.makeFriends = MakeFriends;
  if (!Http::FindServer("portal_server").empty()) outside.makeRanking = MakeRanking;
}

void FriendPart::Load(const Block& block) {
  if (block) FriendStore::GetInstance().Load(*block);
}
ServerPart::Block FriendPart::Write() { return FriendStore::GetInstance().Write(); }

// Clears only the marks of rewards left for later, so that they are offered again. Name, friends
// and minutes outlast a change of game.
void FriendPart::NewGame() { FriendStore::GetInstance().isLater_ = {}; }
void FriendPart::LoadGame(const Block&) { NewGame(); }

// The store belongs to the main thread, which waits for nobody.
void FriendPart::Start() {
  IApplication& app = *IApplication::GetCurrentApp();
  FriendStore& store = FriendStore::GetInstance();
  const auto [name, minutes] =
      app.RunOnUiThread([&] { return std::pair(store.GetName(), store.GetMinutes()); });
  if (name.empty()) return;
  FriendRequests::Regist(name, minutes);
  const Vector<Friend> players = FriendRequests::GetList();
  // Refresh comes before HasRoom, so that room is judged by the list just fetched. With ten
  // friends in it, no suggestion is asked for.
  const bool hasRoom = app.RunOnUiThread([&, minutes = minutes] {
    store.reportedMinutes_ = minutes;
    store.Refresh(players);
    return store.HasRoom();
  });
  if (!hasRoom) return;
  const std::optional<Friend> suggestion = FriendRequests::GetRandom();
  app.RunOnUiThread([&] { store.suggestion_ = suggestion; });
}

// Whoever comes back from his first game has time for a question. He is asked once: friends have
// their place in the menu.
void FriendPart::Update(RestPlace place) {
  FriendStore& store = FriendStore::GetInstance();
  FormManagerBase& forms = *FormManagerBase::GetInstance();
  if (AppData::GetInstance().IsPlaying()) store.CountPlayTime(JSystem::CurrentTimeMillis());
  if (place == RestPlace::Map) {
    hasPlayed_ = true;
    if (const auto reward = store.FindReward()) forms.Push(MakeRewardOffer(*reward));
  } else if (place == RestPlace::Title && hasPlayed_ && !store.IsRegistered()) {
    const bool isKnown = ServerClient::GetInstance().HasUser();
    // IsFirst uses up the one chance by being called, so it stands last: while HasUser is false,
    // the question stays open.
    if (!isKnown || !store.IsFirst(FriendStore::NAME_ENTRY)) return;
    forms.Push(MakeNameEntry(AfterName::Close));
    // The mark that IsFirst sets is part of the record. Unsaved, it would be lost and the question
    // would come again.
    ServerClient::GetInstance().SetReserveSave(ReservedSave::System);
  }
}

}  // namespace brothwick
