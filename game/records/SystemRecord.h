#pragma once

#include "game/records/SaveSummary.h"
#include "game/sound/SoundRequests.h"

namespace brothwick {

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
  SYSSAVEI_OPEN_HIGHSPEED = 11,  // 1 once a game has been finished
  SYSSAVEI_PADMODE = 12,
  SYSSAVEI_VIEW_MODE = 14,
  SYSSAVEI_LATEST1 = 15,  // which SaveKind of each place was stored last
  SYSSAVEI_LATEST2 = 16,
  SYSSAVEI_FIRST_VERSION = 17,
  SYSSAVEI_ADD_TAKE_SAVE_DATA = 20,  // 0 when there is something
  SYSSAVEI_TAKE_VERSION = 21,        // of that, counted from the first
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
  SYSSAVES_TIME_ZONE = 11,  // in which the record began, for support
  SYSSAVES_END
};

// The first is the server client's; the others hold what a finished game hands on.
enum SystemBlock : int {
  SYSSAVEB_MIVRA_SERVICE,
  SYSSAVEB_PLAYER,
  SYSSAVEB_MAPCHIP,
  SYSSAVEB_STORE_EQUIP,
  SYSSAVEB_NOODLES_MATERIAL,
  SYSSAVEB_SOUP_MATERIAL,
  SYSSAVEB_TOPPING_MATERIAL,
  SYSSAVEB_ITEM,
  SYSSAVEB_CLERK,
  SYSSAVEB_END
};

// What outlives a single game: the player's settings, the high scores, a line about each saved game
// and what a finished one hands on. A part of AppData, stored beside the games.
class SystemRecord : public SaveRecorder {
 public:
  static constexpr int kProgramVersion = 100;  // as records and servers count

  SystemRecord();

  // Reads the record when the program starts. Where there is none, or none that can be read, it
  // begins anew with what the saved games tell, and damaged files are kept under other names.
  enum class Found { Stored, Nothing, Damaged };
  Found LoadSystem();

  // For changes that may as well be stored with the next save: a disk that is full or may only be
  // read is no reason not to play.
  void TrySaveSystem();

  // Keeps the latest failures, for whoever is asked why.
  void AddErrorLog(StringView text);
  const String& GetErrorLog() const { return sysSave_.strs[SYSSAVES_ERROR]; }
  void ClearErrorLog();

  int GetFirstVersion() const { return sysSave_.ints[SYSSAVEI_FIRST_VERSION]; }  // of the program
  int GetNewGameCount() const { return sysSave_.ints[SYSSAVEI_NEW_GAME_COUNT]; }

  // Whether a finished game hands something on to the next one.
  bool IsTakeData() const { return sysSave_.ints[SYSSAVEI_ADD_TAKE_SAVE_DATA] == 0; }

  int64_t GetHighScore() const { return sysSave_.lngs[SYSSAVEL_HIGHSCORE]; }  // clear points
  const String& GetHighScoreName() const { return sysSave_.strs[SYSSAVES_HIGHSCORE_NAME]; }
  void OfferHighScore(int64_t points, StringView name);
  // The most money that any company ever had.
  int64_t GetMoneyHighScore() const { return sysSave_.lngs[SYSSAVEL_MONEY_HIGHSCORE]; }
  const String& GetMoneyHighScoreName() const {
    return sysSave_.strs[SYSSAVES_MONEY_HIGHSCORE_NAME];
  }
  void OfferMoneyHighScore(int64_t money, StringView name);
  // What the ranking of all players knows of both.
  int64_t GetNetHighScore() const { return sysSave_.lngs[SYSSAVEL_NET_HIGHSCORE]; }
  void SetNetHighScore(int64_t points) { sysSave_.lngs[SYSSAVEL_NET_HIGHSCORE] = points; }
  int64_t GetMoneyNetHighScore() const { return sysSave_.lngs[SYSSAVEL_MONEY_NET_HIGHSCORE]; }
  void SetMoneyNetHighScore(int64_t money) { sysSave_.lngs[SYSSAVEL_MONEY_NET_HIGHSCORE] = money; }

  // Changes are heard at once.
  SoundRequests::Volumes GetVolumes() const;
  void SetVolumes(const SoundRequests::Volumes& volumes);

  // Where the player goes on: the game that was saved last, there or anywhere, if one exists.
  SaveSlot GetLatestSlot(int place) const;
  SaveSlot GetLatestSlot() const;
  std::optional<SaveSummary> FindGame(const SaveSlot& slot) const {
    return SaveSummary::Find(sysSave_, slot);
  }
  bool HasFinishedGame() const { return sysSave_.ints[SYSSAVEI_OPEN_HIGHSPEED] != 0; }

 protected:
  void OnSaveSystem() override;
  // Keeps a damaged record under another name, where that can be done.
  static void TrySetAside(int record);
  static Property ParseSystem(const ByteArray& stored);  // throws unless the game can start with it

  Property sysSave_;
  bool isReplaced_ = false;  // by another device's, for the next run

 private:
  bool FindSavedGames();
};

}  // namespace brothwick
