/*
 * Loads packs of resources and keeps them in the members that the screens draw from. LoadPack
 * fills one member named by a row of kStartPacks, while seasons, events, the rally and friends are
 * loaded at the first request and then handed out again. A record is loaded completely before it
 * is assigned, so a load that throws leaves the old pack in place.
 */
#include "game/drawing/ResourcePacks.h"

#include "framework/io/RecordStore.h"
#include "framework/io/SoundPlayer.h"
#include "framework/io/Storage.h"
#include "game/sound/SoundRequests.h"
#include "runtime/compat/JString.h"

namespace brothwick {
namespace {

Ref<ResourceManager> LoadRecord(ResourcePack record, ResourceManager::ListNames lists = {}) {
  Ref<ResourceManager> pack = MakeRef<ResourceManager>(std::move(lists));
  // The enum value is the record's number, so the order of ResourcePack must match the stored
  // records.
  pack->Load(RecordStore(RS_RESOURCE).ReadRecord(record));
  return pack;
}

}  // namespace

// Sounds have no row here, since LoadSounds hands them to SoundRequests and not to a member.
const std::array<ResourcePacks::Pack, 17> ResourcePacks::kStartPacks = {{
    {RSRES_COM, &ResourcePacks::resCom_},
    {RSRES_GAME, &ResourcePacks::resGame_},
    {RSRES_WINDOW, &ResourcePacks::resWindow_},
    {RSRES_EFFECT, &ResourcePacks::resEffect_},
    {RSRES_SOUP_MATERIAL, &ResourcePacks::resSoupMaterial_},
    {RSRES_BOWL, &ResourcePacks::resBowl_},
    {RSRES_NOODLES, &ResourcePacks::resNoodles_},
    {RSRES_TOPPING, &ResourcePacks::resTopping_},
    {RSRES_CHIP, &ResourcePacks::resChip_},
    {RSRES_STORE_PARTS, &ResourcePacks::resStoreParts_},
    {RSRES_BODY, &ResourcePacks::resBody_},
    {RSRES_HEAD, &ResourcePacks::resHead_},
    {RSRES_STORE_EQUIP, &ResourcePacks::resStoreEquip_},
    {RSRES_CLERK, &ResourcePacks::resClerk_},
    {RSRES_ARM, &ResourcePacks::resArm_},
    {RSRES_CLERK_ARM, &ResourcePacks::resClerkArm_},
    {RSRES_BALLOON, &ResourcePacks::resBalloon_},
}};

void ResourcePacks::LoadPack(const Pack& pack) { this->*pack.place = LoadRecord(pack.record); }

void ResourcePacks::LoadSounds() {
  SoundRequests::GetInstance().SetSounds(LoadRecord(RSRES_SOUND));
}

void ResourcePacks::LoadSeason(Season season) {
  // Throws for a season outside 0 to 3. Season 2 reads its images from the list img_2.inf.
  Ref<ResourceManager>& pack = seasons_.at(season);
  if (!pack) {
    const String number = JString::ValueOf(static_cast<int>(season));
    pack = LoadRecord(RSRES_SEASON, {.images = u"img_" + number + u".inf"});
  }
  resSeason_ = pack;
}

Ref<ResourceManager> ResourcePacks::LoadEvent(int scene) {
  // This makes an empty entry first; if loading throws it stays empty, and the next call tries
  // again. Scene 3 uses img_03.inf and seb_03.inf.
  Ref<ResourceManager>& pack = events_[scene];
  if (!pack) {
    const String end = u"_0" + JString::ValueOf(scene) + u".inf";
    pack = LoadRecord(RSRES_EVENT, {.images = u"img" + end, .sheets = u"seb" + end});
  }
  return pack;
}

void ResourcePacks::LoadRally() {
  if (!resRally_) resRally_ = LoadRecord(RSRES_RALLY);
}

// The only pack without a record.
const ResourceManager& ResourcePacks::GetFriends() {
  if (!friends_) {
    const std::optional<ByteArray> pack = Storage::Read(MEDIA_RESOURCE, u"friend.dat");
    // Without the file an empty manager is kept, so the reference returned is never to null.
    friends_ = MakeRef<ResourceManager>();
    if (pack) friends_->Load(*pack);
  }
  return *friends_;
}

}  // namespace brothwick
