#pragma once

#include "framework/app/IApplication.h"
#include "game/shell/FormManager.h"

namespace brothwick {

// The game as an application: opens the first form, keeps the forms going, and is the last line of
// defence when one of them fails.
class Main : public IApplication {
 public:
  static constexpr int kNumber = 115;  // by which servers and language packs know the game

  Ptr<FormManagerBase> GetFormManager() override { return &forms_; }

 private:
  void Configure() override;
  void OnCreate() override;
  void OnUpdate() override;
  void OnDraw() override;
  void OnStop() override;
  void OnResume() override;
  bool MayClose() override;
  void OnDestroy() override;

  void ReportFailure(const std::exception& error);
  String ListForms() const;
  int GetFrameRate() const;

  FormManager forms_;
  bool isClosing_ = false;  // after a failure
};

}  // namespace brothwick
