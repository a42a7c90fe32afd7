#pragma once

#include "game/forms/SubForm.h"

namespace brothwick {

// How fast the shows of the kitchen run: all that boils, flies and strikes there. They go in steps,
// one or two a frame, so that a slow machine takes no longer; the player can have them run at twice
// the speed, and hurry a single one on. None of it changes what comes of it.
class ShowPace {
 public:
  // What the select key means where choices and shows take turns. The tap that begins a show is
  // often a double one, whose second half hurries nothing; and whoever taps on and on to hurry it
  // chooses nothing before he has paused.
  class Hurry {
   public:
    void Listen();    // in every frame of a show
    bool IsChosen();  // in every frame of a choice
    void Touch();     // that may only have marked something
    bool IsHurried() const { return isHurried_; }

   private:
    static constexpr int kDoubleTap = 7;

    bool isShow_ = false, isHurried_ = false;
    int frames_ = kDoubleTap;  // since they took turns, or since he tapped on
  };

  static void Start();  // when a window opens

  // Runs the steps of a frame, until another window lies above. Only the first of them may read
  // keys or open windows.
  template <class Step>
  static void Run(const SubForm& form, Step step) {
    Run(form, step, Hurry());
  }
  template <class Step>
  static void Run(const SubForm& form, Step step, const Hurry& hurry) {
    const int steps = (hurry.IsHurried() ? 6 : 1) * CountSteps();
    for (int i = 0; i < steps && form.Active(); i++) step(i == 0);
  }

  // The key 2, and the button that presses it, with its corner there.
  static bool IsDoubled();
  static void CheckKey();
  static void DrawButton(SubForm& form, Graphics& g, int x, int y);

 private:
  static int CountSteps();
};

}  // namespace brothwick
