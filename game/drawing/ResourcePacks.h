#pragma once

#include <array>
#include <map>

#include "framework/io/ResourceManager.h"
#include "runtime/compat/Ref.h"
#include "runtime/compat/Text.h"

namespace brothwick {

// The packs that the game is made of. Their order is that of the records of RS_RESOURCE.
enum ResourcePack : int {
  RSRES_XLS,  // tables and texts
  RSRES_COM,  // pictures that all screens share
  RSRES_SOUND,
  RSRES_EVENT,
  RSRES_GAME,
  RSRES_TITLE,
  RSRES_WINDOW,
  RSRES_EFFECT,
  RSRES_LINEUP,  // banners of other games
  RSRES_SOUP_MATERIAL,
  RSRES_BOWL,
  RSRES_NOODLES,
  RSRES_TOPPING,
  RSRES_CHIP,  // the ground and the buildings of the map
  RSRES_STORE_PARTS,
  RSRES_STORE_LAYOUT,
  RSRES_SHOP_MAP,
  RSRES_SEASON,
  RSRES_BODY,
  RSRES_HEAD,
  RSRES_STORE_EQUIP,
  RSRES_CLERK,
  RSRES_ARM,
  RSRES_CLERK_ARM,
  RSRES_RALLY,
  RSRES_D,  // never asked for
  RSRES_BALLOON,
  RSRES_END
};

inline constexpr std::array<StringView, RSRES_END> kResourcePacks = {
    u"xls",     u"com",    u"sound",       u"event",         u"game",     u"title",
    u"window",  u"effect", u"lineup",      u"soup_material", u"bowl",     u"noodles",
    u"topping", u"chip",   u"store_parts", u"store_layout",  u"shop_map", u"season",
    u"body",    u"head",   u"store_equip", u"clerk",         u"arm",      u"clerk_arm",
    u"rally",   u"t",      u"balloon",
};

enum Season : int;

// The packs of pictures and sounds that all screens use. The start loads them on a thread of its
// own, but for those of seasons, events and rallies, which are loaded when they are first seen. All
// of them stay: the atlas gives out no room twice, and would grow with every year of a long game.
class ResourcePacks {
 public:
  static ResourcePacks& GetInstance();  // the game's own, a part of AppData

  struct Pack {
    ResourcePack record;
    Ref<ResourceManager> ResourcePacks::*place;
  };
  static const std::array<Pack, 17> kStartPacks;

  // These throw when a pack is missing or damaged, and keep the one that they would have replaced.
  void LoadPack(const Pack& pack);
  void LoadSounds();
  void LoadSeason(Season season);
  Ref<ResourceManager> LoadEvent(int scene);  // for the window that shows it
  void LoadRally();
  const ResourceManager& GetFriends();  // for windows about other players

  Ref<ResourceManager> resCom_, resGame_, resArm_, resBody_, resHead_, resClerk_, resClerkArm_,
      resEffect_, resWindow_, resSoupMaterial_, resBowl_, resNoodles_, resTopping_, resChip_,
      resSeason_, resStoreParts_, resStoreEquip_, resBalloon_, resRally_;

 private:
  std::array<Ref<ResourceManager>, 4> seasons_;
  std::map<int, Ref<ResourceManager>> events_;
  Ref<ResourceManager> friends_;
};

}  // namespace brothwick
