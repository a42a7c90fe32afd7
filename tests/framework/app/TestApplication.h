/*
 * Gives the tests a program that writes each step of its life into a log and can be made to fail
 * or act in four of them. Update drives the forms and removes them in the chosen frame, which ends
 * the program.
 */
#pragma once

#include <functional>
#include <string>

#include "framework/app/FormManagerBase.h"
#include "framework/app/IApplication.h"

namespace brothwick {

// A program of one form, which leaves in the last frame. Each test hangs its own trouble into a
// step.
class TestApplication : public IApplication {
 public:
  using Step = std::function<void()>;
  Step create, update, draw, destroy;
  std::string log;
  int lastFrame = 3;
  FormManagerBase forms;

 protected:
  void OnCreate() override {
    // The form is set before the test's own step, so a create that throws still leaves a form
    // behind.
    forms.ChangeCurrentForm(MakeRef<FormBase>(1));
    Do("create", create);
  }
  void OnStart() override { Do("start", nullptr); }
  void OnRestart() override { Do("restart", nullptr); }
  void OnStop() override { Do("stop", nullptr); }
  void OnSuspend() override { Do("suspend", nullptr); }
  void OnResume() override { Do("resume", nullptr); }
  void OnUpdate() override {
    Do("update", update);
    if (GetTotalFrames() == lastFrame) forms.RemoveAllForms();
    forms.Execute();
  }
  void OnDraw() override {
    Do("draw", draw);
    forms.OnDraw();
  }
  void OnDestroy() override { Do("destroy", destroy); }

 private:
  void Do(const char* name, const Step& step) {
    // The name is written before the step runs, so the log keeps it even when the step throws. In
    // update and draw such an exception also skips the work on the forms.
    log += log.empty() ? "" : " ";
    log += name;
    if (step) step();
  }
};

}  // namespace brothwick
