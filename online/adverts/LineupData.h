#pragma once

#include "runtime/compat/Text.h"
#include "runtime/compat/Vector.h"

namespace brothwick {

class AppList;

// An advert for another game of the maker's.
struct LineupData {
  int gameId = 0;
  String explain;
  String url;        // of a page about it
  String banner;     // the name of its picture
  int priority = 0;  // above 0: it comes first until the player has seen it
  int ratio = 0;     // else how often it comes, compared with the others
};

// Reads a packed list, and gives the adverts that are for this game and this player. Throws unless
// the whole list makes sense. Behind the store's page comes the name of a game.
Vector<LineupData> LoadLineupList(const ByteArray& list, const AppList& games,
                                  StringView storePage);

}  // namespace brothwick
