#pragma once

#include <utility>

#include "framework/app/FormManagerBase.h"

namespace brothwick {

class SubForm;

// The game's stack of forms, updated 20 times a second.
class FormManager : public FormManagerBase {
 public:
  static constexpr int kFramesPerSecond = 20;

  FormManager() { SetTargetFps(kFramesPerSecond); }

  bool DoTerminationDialog() override;

 protected:
  StringView GetTerminationQuestion() const override;
  void PreUpdate() override;
  void Updated() override;

 private:
  void OpenDebugMenu();
  void IgnoreHastyKeys(const SubForm& screen);
  void PartSpeakers(SubForm& screen);

  std::weak_ptr<const FormBase> top_;       // that ran last
  std::pair<int, int> screenStep_{-1, -1};  // the screen that ran last, and its step
  int deafUpdates_ = 0;
  String speaker_;  // who talked last, with nothing in between
};

}  // namespace brothwick
