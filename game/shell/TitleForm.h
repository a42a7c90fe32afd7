#pragma once

#include <functional>

#include "game/forms/MyFormBase.h"
#include "game/records/SaveSummary.h"
#include "game/shell/TitlePicture.h"

namespace brothwick {

class SubForm;

// The title. Its picture comes together, then the player begins a game or goes on with one, looks
// at the high scores, chooses a language or leaves.
class TitleForm : public MyFormBase {
 public:
  TitleForm() : MyFormBase(FORMID_TITLE) {}

  bool Init() override;
  bool Update() override;
  void Draw(Graphics& g) override;
  bool Finish() override;
  int GetTouchValue(int type, int index) override;
  void SetTouchValue(int type, int value) override;
  bool IsAtRest() const override { return picture_.IsFinished() && state_ == STATE_MENU; }

 private:
  enum State { STATE_MENU, STATE_SAVESLOT };
  enum Menu { MENU_START, MENU_RANKING, MENU_END };

  void ChangeState(State state);

  // Asks a question. Where there is nothing to do after "no", that is the answer unless the player
  // thinks twice.
  void Ask(StringView question, std::function<void()> onYes, std::function<void()> onNo = {});
  bool ObeyAnswer();

  void UpdateMenu();
  void WaitForSupport();
  void DrawMenu(Graphics& g);

  // The saved games: two slots, each with what was interrupted above what the player saved.
  enum Page { kNoButton, kFromStart = 2, kDelete };
  void UpdateSlots();
  void MoveInSlots();
  void ChooseInSlots();
  void DrawSlots(Graphics& g);
  void DrawSlot(Graphics& g, SaveKind kind);
  void DrawSavedGame(Graphics& g, const SaveSummary& game, int y) const;
  void DrawSlotButton(Graphics& g, StringView text, Point top, Page page);
  bool IsSaved(const SaveSlot& slot) const;
  bool IsInUse(int slot) const;  // saved or interrupted

  void AskForTakeData();
  enum class Legacy { Left, Taken };  // of the last finished game
  void OpenStartGame(Legacy legacy = Legacy::Left);
  void StartGame(SubForm& prepared);
  void Play(const std::function<void()>& start, StringView failure);
  void Delete();

  TitlePicture picture_;
  State state_ = STATE_MENU;
  int selMenu_ = MENU_START;
  int supportFrames_ = 0;  // for which its key is held
  SaveSlot slot_;
  int page_ = kNoButton;  // the focused button below the slots

  std::function<void()> onYes_, onNo_;
  Ref<SubForm> startGame_;  // while the player prepares a new game
};

}  // namespace brothwick
