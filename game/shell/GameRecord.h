#pragma once

#include <memory>

#include "game/shell/SystemRecord.h"

namespace brothwick {

class Player;

// The game in play: its date and settings, the player's company, and what it has changed in the
// data tables. A part of AppData, which stores it with all of them.
class GameRecord : public SystemRecord {
 public:
  GameRecord();
  ~GameRecord() override;

  bool IsPlaying() const { return player_ != nullptr; }

  // Each replaces the game in play. One that cannot be loaded leaves no game, and a damaged one is
  // kept under another name.
  void NewGame(int slot, StringView companyName);
  void LoadGame(const SaveSlot& slot);
  void CloseGame();
  // Takes a game off the list. Its record stays until another one needs the place.
  void DeleteGame(const SaveSlot& slot);

  Property save_;  // while there is a game
  std::unique_ptr<Player> player_;

 protected:
  void OnSaveGame(SaveKind kind) override;

 private:
  void ChooseSlot(int slot);
  Property ReadGame(const SaveSlot& slot);
};

}  // namespace brothwick
