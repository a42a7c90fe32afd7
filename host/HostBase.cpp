/*
 * Drives the program through its hooks: Start once, RunFrame until the run is over, then Stop,
 * whose result is the exit code. Each frame takes input and script steps first, so the hooks after
 * them see both. The picture behind the screen is kept at the screen's size.
 */
#include "host/HostBase.h"

#include <iostream>

#include "host/Clock.h"

namespace brothwick::host {

HostBase::HostBase(const Options& options)
    : Host(options), files_(options.dataFolder), settings_(files_) {
  AddVerbs();
  if (!options.script.empty()) script_.Load(options.script);
}

int HostBase::Run(Hooks& program) {
  Start(program);
  while (!IsOver()) RunFrame();
  return Stop();
}

void HostBase::Start(Hooks& program) {
  program_ = &program;
  FitPicture();
  program.Created();
  program.Started();
  program.Focused(true);
}

void HostBase::RunFrame() {
  TakeInput();
  AdvanceScript();
  FitPicture();
  const std::vector<GuiEvent> pointer = input_.NextFrame(GetScreen().GetHeight());
  // The next step counts from now, not from when this one was due. If it was due at 6000 and the
  // frame comes at 9500, one step runs and the next is due at 10500; missed ones aren't made up.
  if (GetClock().Elapsed() >= nextStep_) {
    nextStep_ = GetClock().Elapsed() + 1000;
    program_->FixedStep();
  }
  program_->Frame();
  program_->Late();
  program_->BeforeRender();
  // Pointer events come before the repaint, so that it shows what they changed.
  for (const GuiEvent event : pointer) program_->Gui(event);
  GetDevice().SetTarget(0);
  GetDevice().Clear(0xFF000000);
  program_->Gui(GuiEvent::Repaint);
  EndFrame(picture_);
}

int HostBase::Stop() {
  program_->Quitting();
  // After Quitting, so that settings changed there are saved too, even when a script has failed.
  settings_.Save();
  if (!failure_) return 0;
  std::cerr << failure_->what() << std::endl;
  return 1;
}

void HostBase::Receive(InputEvent event) {
  // The pointer moves over the window, but the program measures its screen.
  PictureScreen& screen = GetScreen();
  // With a window 1280 wide and a screen of 640, an x of 300 becomes 150.
  event.x *= static_cast<float>(screen.GetWidth()) / static_cast<float>(screen.GetWindowWidth());
  event.y *= static_cast<float>(screen.GetHeight()) / static_cast<float>(screen.GetWindowHeight());
  input_.Receive(std::move(event));
}

void HostBase::ReportFocus(bool focused) {
  if (program_) program_->Focused(focused);
}

void HostBase::ReportPause(bool paused) {
  if (program_) program_->Paused(paused);
}

void HostBase::AdvanceScript() {
  try {
    script_.Advance(std::nullopt);
  } catch (const ScriptError& error) {
    // The first error is kept for Stop to report. The rest of this frame still runs.
    if (!failure_) failure_ = error;
    Quit();
  }
}

// Gives the screen a picture of its size.
void HostBase::FitPicture() {
  const int width = GetScreen().GetWidth(), height = GetScreen().GetHeight();
  if (picture_ && width == pictureWidth_ && height == pictureHeight_) return;
  if (picture_) GetDevice().DestroyTexture(picture_);
  picture_ = GetDevice().CreateTexture(width, height, Channels::Rgb, Filter::Linear, Wrap::Clamp);
  GetDevice().SetScreen(picture_);
  pictureWidth_ = width, pictureHeight_ = height;
}

}  // namespace brothwick::host
