#pragma once

#include <optional>

#include "framework/app/FormBase.h"
#include "framework/app/Keys.h"
#include "game/drawing/SoftKeys.h"
#include "game/forms/FormToolbox.h"

namespace brothwick {

enum FormId : int {
  FORMID_BOOT,
  FORMID_TITLE,
  FORMID_GAME,
  FORMID_RANK,
  FORMID_SUB,
  FORMID_DEBUG,
  FORMID_PRINT,
  FORMID_CONNECT = 902,
  FORMID_LANGUAGE = 908,
  FORMID_HTTP = 909,
  FORMID_KEYBOARD = 910
};

// What every screen of the game shares: soft keys by name, the common ways to draw, and the answer
// with which a form closes.
class MyFormBase : public FormBase, public FormToolbox {
 public:
  using FormBase::FormBase;

  bool Init() override;
  void Draw(Graphics& g) override;

  void SetSoftLabel(SoftLabel left, SoftLabel right);
  // Moves a choice among so many with two keys. Tells whether one was pressed.
  enum class Ends { Round, Stop };
  static bool MoveByKeys(int& choice, int count, int backKey, int nextKey, Ends ends = Ends::Round);
  // The player has read on, or chosen. Developers hurry through messages while they hold a key.
  static bool IsConfirmed();
  static constexpr int kReadOnKey = KEY_USER1;  // does the same, but never chooses
  static bool IsHurrying();

  // Of something new that has been there for so many frames. Before that nobody can have read it.
  static constexpr bool CanBeRead(int frames) { return frames > 17; }

  // Closes the form. Whoever opened it may read the result afterwards.
  void Pop(int result = 0);
  int GetResult() const { return result_; }  // -1 until then

  using FormBase::Push;
  // Opens a message above this form: with an "OK", or with buttons that are given with tabs between
  // them.
  void Push(StringView message);
  void Push(StringView question, StringView buttons, int defaultSelect = 0);
  // The number of the button that was chosen, or -1 when the player went back; only once.
  std::optional<int> TakeAnswer();

  bool Active() const override;
  // The player rests here, and what has waited for him may open.
  virtual bool IsAtRest() const { return false; }

 private:
  int result_ = -1;
  Ref<MyFormBase> dialog_;  // the question
};

}  // namespace brothwick
