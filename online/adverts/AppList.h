#pragma once

#include "runtime/compat/Text.h"
#include "runtime/compat/Vector.h"

namespace brothwick {

class MivraBase;

// The games of the maker, as his server lists them. Only these may be advertised.
class AppList {
 public:
  AppList() = default;
  explicit AppList(const ByteArray& file);  // throws unless the whole list makes sense

  // The list that ships with the game, that of an earlier start, or one that the server has: the
  // newest. Blocks as requests do.
  static AppList Fetch(MivraBase& client);

  // It is out, and speaks the player's language.
  bool IsForPlayer(int game) const;

 private:
  struct GameAppli {
    int game = 0;
    String language;  // "ja" or "en"; empty for a game that speaks all
    bool isReleased = false;
  };

  static AppList Load();

  int date_ = 0;  // of the list itself
  Vector<GameAppli> games_;
};

}  // namespace brothwick
