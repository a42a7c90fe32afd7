/*
 * Runs a program's hooks frame by frame until it is to quit or until there is neither a player nor
 * any script left. What the player or the script does comes in through Receive, which gives it to
 * the top panel if there is one and otherwise to the queue that RunFrame empties. Ask runs a
 * smaller loop of its own, without hooks, until its panel has an answer. The first script error is
 * kept in failure_, and Stop makes the exit code of it. Start must come before RunFrame, which
 * uses program_ unchecked.
 */
#include "host/base/HostBase.h"

#include <algorithm>
#include <iostream>
#include <malloc.h>
#include <system_error>

#include "host/Clock.h"
#include "host/NativePlugin.h"

namespace brothwick::host {

// Members are set up in the order of the class: files_ opens the folder, isAlone_ takes the lock,
// and only then does settings_ read its file.
HostBase::HostBase(const Options& options)
    : Host(options), files_(options.dataFolder), settings_(files_, options) {
  AddVerbs();
  if (!options.script.empty()) script_.Load(options.script);
}

int HostBase::Run(Hooks& program) {
  if (!isAlone_) return TurnAway();
  Start(program);
  while (!quitting_ && !IsDeserted()) RunFrame();
  return Stop();
}

// Two programs would overwrite each other's saves.
int HostBase::TurnAway() {
  std::cerr << "The game is already open, with the saves in " << files_.GetDataFolder()
            << std::endl;
  if (HasPlayer()) {
    const bool japanese = GetPlugin().GetLanguage() == "ja";
    GetPlugin().ShowDialog(DialogKind::Warning, "Brothwick",
                           japanese ? "ゲームは別のウィンドウで\nすでに開いています。"
                                    : "The game is already open in another window.");
  }
  return 1;
}

void HostBase::Start(Hooks& program) {
  program_ = &program;
  FitPicture();
  program.Created();
  program.Started();
}

void HostBase::RunFrame() {
  TakeInput();
  AdvanceScript(nullptr);
  // The request is cleared as it is read, so a program that refuses is not asked again until the
  // next CloseWindow.
  if (std::exchange(isClosing_, false) && program_->MayClose()) Quit();
  FitPicture();
  ReportChanges();
  const std::vector<GuiEvent> pointer = input_.NextFrame(GetScreen().GetHeight());
  const int64_t now = GetClock().Elapsed();
  if (now >= nextStep_) {
    // A frame makes at most one step. With a step due at 1000, a frame at 1300 sets the next for
    // 2000. A frame at 3500 sets it for 3500, so a long delay is not made up step by step.
    nextStep_ = std::max(nextStep_ + 1000, now);
    program_->FixedStep();
  }
  program_->Frame();
  program_->Late();
  program_->BeforeRender();
  for (const GuiEvent event : pointer) program_->Gui(event);
  GetDevice().SetTarget(0);
  GetDevice().Clear(0xFF000000);
  program_->Gui(GuiEvent::Repaint);
  EndFrame();
}

int HostBase::Stop() {
  Quit();  // nobody is left to answer a panel
  program_->Quitting();
  try {
    // Comes after Quitting, so that what the hook still sets is saved too. A failed write is
    // reported but leaves the exit code alone.
    settings_.Save();
  } catch (const std::system_error& error) {
    std::cerr << error.what() << std::endl;
  }
  if (!failure_) return 0;
  std::cerr << failure_->what() << std::endl;
  return 1;
}

void HostBase::Open(const std::shared_ptr<Panel>& panel) {
  input_.Forget();  // the panel will hear of the keys' release
  overlay_.Add(panel);
  if (replies_.empty()) return;
  const Reply reply = std::move(replies_.front());
  replies_.pop_front();
  try {
    Answer(*panel, reply);
  } catch (const ScriptError& error) {
    // The error stops here, because Open may have been called from a hook and would otherwise
    // throw through the program.
    Abandon(error);
  }
}

int HostBase::Ask(const std::shared_ptr<Panel>& panel) {
  Open(panel);
  while (!panel->GetAnswer() && !quitting_) {
    TakeInput();
    AdvanceScript(panel.get());
    EndFrame();
  }
  // Without an answer the loop ends only on a quit. Close then has to supply one, as the next line
  // reads it unchecked.
  if (!panel->GetAnswer()) panel->Close();
  return *panel->GetAnswer();
}

void HostBase::ShowNotice(std::string text) {
  constexpr int64_t kTime = 2500;
  overlay_.ShowNotice(std::move(text), GetClock().Elapsed() + kTime);
}

Picture HostBase::TakePicture() {
  const TextureId shown = LayPicture();
  const int width = GetScreen().GetWindowWidth(), height = GetScreen().GetWindowHeight();
  return {width, height, GetDevice().ReadTexture(shown, {0, 0, width, height})};
}

TextureId HostBase::LayPicture() {
  if (!picture_) FitPicture();  // a panel comes even before the start
  const int width = GetScreen().GetWindowWidth(), height = GetScreen().GetWindowHeight();
  const int64_t now = GetClock().Elapsed();
  const bool fits = width == pictureWidth_ && height == pictureHeight_;
  if (fits && overlay_.IsEmpty(now)) return picture_;
  return overlay_.Lay(GetDevice(), picture_, width, height, now);
}

void HostBase::Receive(InputEvent event) {
  input_.Watch(event);
  if (Panel* panel = overlay_.GetTop()) return panel->Receive(event);
  // The pointer moves over the window, but the program measures its screen.
  PictureScreen& screen = GetScreen();
  // With a window 720 wide and a screen of 360, an x of 300 becomes 150. Panels got the event
  // above, still in window units.
  event.x *= static_cast<float>(screen.GetWidth()) / static_cast<float>(screen.GetWindowWidth());
  event.y *= static_cast<float>(screen.GetHeight()) / static_cast<float>(screen.GetWindowHeight());
  input_.Receive(std::move(event));
}

// A panel would hold up the question whether he may, so it goes first.
void HostBase::CloseWindow() {
  if (Panel* panel = overlay_.GetTop()) return panel->Close();
  isClosing_ = true;
}

void HostBase::EndSession() {
  isSessionOver_ = true;
  Quit();
}

void HostBase::FitScreen(int windowWidth, int windowHeight) {
  const double largest = GetDevice().GetMaxTextureSize();
  // Never enlarges. If the device can draw 4096, a window of 8192 by 4096 gives 0.5 and a screen
  // of 4096 by 2048.
  const double share = std::min(1.0, largest / std::max(windowWidth, windowHeight));
  GetScreen().SetWindowSize(static_cast<int>(windowWidth * share),
                            static_cast<int>(windowHeight * share));
}

void HostBase::AdvanceScript(const Panel* waiting) {
  try {
    script_.Advance(waiting ? std::optional(waiting->Describe()) : std::nullopt);
    // Looked at after the script has moved on, since that may have answered the panel or used up
    // the last line. Without this, Ask would wait forever.
    const bool isStuck = waiting && !waiting->GetAnswer() && !quitting_ && IsDeserted();
    if (isStuck) throw ScriptError("Nobody answers " + waiting->Describe());
  } catch (const ScriptError& error) {
    Abandon(error);
  }
}

void HostBase::Abandon(const ScriptError& error) {
  if (!failure_) failure_ = error;
  Quit();
}

void HostBase::GiveReply(Reply reply) {
  if (Panel* panel = overlay_.GetTop()) return Answer(*panel, reply);
  replies_.push_back(std::move(reply));
}

void HostBase::Answer(Panel& panel, const Reply& reply) {
  const auto* text = std::get_if<std::string>(&reply);
  if (text ? panel.Fill(*text) : panel.Press(std::get<int>(reply))) return;
  throw ScriptError("That is no answer to " + panel.Describe());
}

void HostBase::ReportChanges() {
  // Focus starts as true but reported as false, so the first frame tells of it, while a pause is
  // told only once there is one. A change that is undone between two frames goes unnoticed.
  if (paused_ != reportedPause_) program_->Paused(reportedPause_ = paused_);
  if (focused_ != reportedFocus_) program_->Focused(reportedFocus_ = focused_);
}

// Gives the screen a picture of its size.
void HostBase::FitPicture() {
  const int width = GetScreen().GetWidth(), height = GetScreen().GetHeight();
  if (picture_ && width == pictureWidth_ && height == pictureHeight_) return;
  if (picture_) GetDevice().DestroyTexture(picture_);
  picture_ = GetDevice().CreateTexture(width, height, Channels::Rgb, Filter::Linear);
  GetDevice().SetScreen(picture_);
  pictureWidth_ = width, pictureHeight_ = height;
  malloc_trim(0);  // pictures of many sizes leave gaps that no later one fits into
}

}  // namespace brothwick::host
