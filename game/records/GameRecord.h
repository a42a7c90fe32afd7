#pragma once

#include <map>
#include <memory>

#include "game/data/PlayerIds.h"
#include "game/map/people/People.h"
#include "game/records/SystemRecord.h"
#include "game/surface/GameLook.h"

namespace brothwick {

class Player;

// What the player decides before a new game.
struct GameStart {
  int slot = 0;
  String saveName;   // of the company, empty for the usual one
  String humanName;  // of its owner, the same
  GameMode mode = GameMode::Normal;
  bool takeData = false;  // goes on with what the last finished game has left
};

// How finely the player wants the game drawn. Some games hold a 0, which looks like FULL.
enum RenderQuality : int { QUALITY_FULL = 1, QUALITY_LOW };

// How one game is played, whatever its company does.
struct GameSettings {
  int quality = QUALITY_FULL;  // a RenderQuality
  int speed = 0;               // 1 for a tick more in every frame
  int showSteps = 1;           // 0 where the kitchen's shows run at twice the speed
  int playTime = 0;            // in seconds
  int forgivenDays = 3;        // on which the player may stay away, see PlayerBase

  friend bool operator==(const GameSettings&, const GameSettings&) = default;
};

// The game in play: its date and settings, the player's company, and what it has changed in the
// data tables. A part of AppData, which stores it with all of them.
class GameRecord : public SystemRecord {
 public:
  GameRecord();
  ~GameRecord() override;

  bool IsPlaying() const { return player_ != nullptr; }

  // Each replaces the game in play. One that cannot be loaded leaves no game, and a damaged one is
  // kept under another name.
  void NewGame(const GameStart& start);
  void LoadGame(const SaveSlot& slot);
  void CloseGame();
  // Takes a game off the list, unless that cannot be stored. Its record stays until another one
  // needs the place.
  void DeleteGame(const SaveSlot& slot);

  // Takes in records of another device, by their numbers. Each game is loaded first, as proof that
  // it is whole; a failure changes nothing, and what they replace is kept under other names. With
  // that device's system record the program must end: it stores nothing any more.
  void TakeOver(const std::map<int, ByteArray>& records);

  // The years that count are over. The result may be a record, which an event tells, and the next
  // game can take over what this one has come to, or still what an earlier one has left. It goes on
  // itself, but for no record any more. All of that is stored when the game is saved: whoever
  // leaves earlier comes to the same result again.
  enum class Legacy { Ours, Earlier };
  void FinishGame(Legacy legacy = Legacy::Ours);
  // Saves the game, and what the company has now for the next one. When that can't be stored, what
  // an earlier company has left is still there.
  void SaveWithLegacy();

  // For a program that is ended from outside, whatever the player is doing: keeps in mind how the
  // game stands now, while nothing is half done, and stores what was kept in mind or saved last.
  void Remember();
  void SaveRemembered();

  void RealTimeProcess();  // in every frame

  GameDate date_;
  GameSettings settings_;
  std::unique_ptr<Player> player_;
  People people_;  // on both maps

 protected:
  void OnSaveGame(SaveKind kind) override;

 private:
  void SaveNextGame();
  void LoadNextGame();
  template <class Step>
  void Replace(Step step);
  template <class Step>
  void Begin(int slot, Step step);
  static Property ParseGame(const ByteArray& stored);
  Property ReadGame(const SaveSlot& slot);
  Property PackGame();
  void Unpack(const Property& game);
  void Store(const Property& game, SaveKind kind);
  SaveSummary TryOut(const ByteArray& stored);

  std::optional<Property> remembered_;
};

}  // namespace brothwick
