#pragma once

#include "framework/io/Property.h"
#include "framework/io/SaveRecorder.h"

namespace brothwick {

// The records of RS_SYSTEM: this one, and two games, each as the player saved it last and as it has
// saved itself.
enum SystemStoreRecord : int {
  RSSYS_SYSSAVE,
  RSSYS_SAVE1,
  RSSYS_SAVE2,
  RSSYS_AUTO1,
  RSSYS_AUTO2,
  RSSYS_END
};

// What the numbers of the system record mean. Stored records know them by their places.
enum SystemNumber : int {
  SYSSAVEI_VER = 0,
  SYSSAVEI_BGM_LEVEL = 3,  // volumes from 0 to 5
  SYSSAVEI_SE_LEVEL = 4,
  SYSSAVEI_SAVE1_DATE = 6,  // dates of the four saved games, in the order of their records
  SYSSAVEI_SAVE2_DATE = 7,
  SYSSAVEI_AUTO1_DATE = 8,
  SYSSAVEI_AUTO2_DATE = 9,
  SYSSAVEI_CURRENT_SAVE = 10,
  SYSSAVEI_PADMODE = 12,
  SYSSAVEI_VIEW_MODE = 14,
  SYSSAVEI_FIRST_VERSION = 17,
  SYSSAVEI_ADD_TAKE_SAVE_DATA = 20,  // a Lib::Flag
  SYSSAVEI_NEW_GAME_COUNT = 24,
  SYSSAVEI_GAME_MODE = 25,
  SYSSAVEI_END
};

enum SystemLong : int {
  SYSSAVEL_HIGHSCORE,
  SYSSAVEL_NET_HIGHSCORE,
  SYSSAVEL_MONEY_HIGHSCORE,
  SYSSAVEL_MONEY_NET_HIGHSCORE,
  SYSSAVEL_END
};

enum SystemText : int {
  SYSSAVES_HIGHSCORE_NAME = 0,
  SYSSAVES_MONEY_HIGHSCORE_NAME = 1,
  SYSSAVES_SAVE1_NAME = 2,
  SYSSAVES_SAVE1_MONEY = 4,
  SYSSAVES_AUTO1_NAME = 6,
  SYSSAVES_AUTO1_MONEY = 8,
  SYSSAVES_ERROR = 10,
  SYSSAVES_TIME_ZONE = 11,
  SYSSAVES_END
};

enum SystemBlock : int { SYSSAVEB_MIVRA_SERVICE, SYSSAVEB_END = 9 };

// What outlives a single game: the player's settings, the high scores, a line about each saved game
// and what a finished one hands on. A part of AppData, stored beside the games.
class SystemRecord : public SaveRecorder {
 public:
  // Reads the record when the program starts. Where there is none yet, or none that can be read, it
  // begins anew, and a damaged file is kept under another name.
  enum class Found { Stored, Nothing, Damaged };
  Found LoadSystem();

  Property sysSave_;

 protected:
  void OnSaveSystem() override;
};

}  // namespace brothwick
