/*
 * Finds the pack for a sheet: the enum's type selects the constructor, which passes that pack on
 * to the general one. The pack is held by reference, so it must be loaded before and outlive the
 * AnySeb.
 */
#include "game/drawing/AnySeb.h"

#include "game/drawing/ResourcePacks.h"

namespace brothwick {

AnySeb::AnySeb(SebBowl seb) : AnySeb(*ResourcePacks::GetInstance().resBowl_, seb) {}
AnySeb::AnySeb(SebCommon seb) : AnySeb(*ResourcePacks::GetInstance().resCom_, seb) {}
AnySeb::AnySeb(SebEffect seb) : AnySeb(*ResourcePacks::GetInstance().resEffect_, seb) {}
AnySeb::AnySeb(SebFriend seb) : AnySeb(ResourcePacks::GetInstance().GetFriends(), seb) {}
AnySeb::AnySeb(SebGame seb) : AnySeb(*ResourcePacks::GetInstance().resGame_, seb) {}
AnySeb::AnySeb(SebRally seb) : AnySeb(*ResourcePacks::GetInstance().resRally_, seb) {}
AnySeb::AnySeb(SebWindow seb) : AnySeb(*ResourcePacks::GetInstance().resWindow_, seb) {}

}  // namespace brothwick
