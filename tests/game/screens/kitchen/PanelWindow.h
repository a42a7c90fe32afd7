/*
 * Gives a panel a bare window of its own, so that a test can drive it without the screen it
 * normally belongs to. The panel lives in the work of the form, where the functions in kOps find
 * it again, and while it is closed it is neither stepped nor drawn.
 */
#pragma once

#include "game/forms/SubForm.h"

namespace brothwick {

// A window that has nothing but a panel.
template <class Panel>
struct PanelWindow {
  struct Work : ScreenWork {
    Panel panel;
  };
  static Panel& Get(SubForm& form) { return form.GetWork<Work>().panel; }
  static void Pro(SubForm& form) {
    if (Get(form).IsOpen()) Get(form).Step(form);
  }
  static void Draw(SubForm& form, Graphics& g) {
    if (Get(form).IsOpen()) Get(form).Draw(form, g);
  }
  static Ptr<int> GetField(SubForm& form, GameView::Value value) {
    return Get(form).GetField(value);
  }
  static constexpr ScreenOps kOps{.type = TYPE_COOK_SOUP,
                                  .leftKey = SOFT_SKILL,
                                  .rightKey = SOFT_INFO,
                                  .pro = Pro,
                                  .draw = Draw,
                                  .getField = GetField};

  // Must stay before panel, which is fetched from it: members are initialised in the order of
  // declaration.
  const Ref<SubForm> form = MakeRef<SubForm>(kOps);
  Panel& panel = Get(*form);
};

}  // namespace brothwick
