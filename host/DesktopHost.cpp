/*
 * Runs the game in a desktop window through SDL and OpenGL. In each frame TakeInput empties SDL's
 * queue, turning events into InputEvents for Receive or into changes of focus, pause and window,
 * and EndFrame shows the picture and then sleeps until the next frame is due. The rest gathers
 * facts about the machine: keys, battery, language and time zone.
 */
#include "host/DesktopHost.h"

#include <SDL.h>
#include <chrono>
#include <clocale>
#include <filesystem>
#include <iostream>
#include <stdexcept>
#include <sys/utsname.h>
#include <thread>

namespace brothwick::host {
namespace {

using std::chrono::duration_cast;
using std::chrono::microseconds;
using std::chrono::milliseconds;

// Reads SDL's last error, so call it right after the SDL call that failed.
[[noreturn]] void Fail(const std::string& what) {
  throw std::runtime_error(what + ": " + SDL_GetError());
}

// The whole layout with its soft keys, at three pixels a unit, or two where the desktop is small.
SDL_Window* OpenWindow() {
  SDL_Rect desktop{};
  SDL_GetDisplayUsableBounds(0, &desktop);
  // Three pixels a unit need 720 by 840. A usable desktop of 1280 by 800 is too low and gets a
  // window of 480 by 560, as does one whose size SDL cannot tell.
  const int scale = desktop.w >= 720 && desktop.h >= 840 ? 3 : 2;
  return SDL_CreateWindow("Brothwick", SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, 240 * scale,
                          280 * scale,
                          SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
}

// SDL numbers the keys that type no character in its own way.
int ToKeyCode(SDL_Keycode key) {
  // SDL numbers 1 to 9 in a row but puts 0 after them, hence its own case below. SDLK_KP_4 gives
  // Pad0 + 4.
  if (key >= SDLK_KP_1 && key <= SDLK_KP_9) return Key::Pad0 + 1 + key - SDLK_KP_1;
  switch (key) {
    case SDLK_KP_0: return Key::Pad0;
    case SDLK_KP_DIVIDE: return Key::PadDivide;
    case SDLK_KP_MULTIPLY: return Key::PadMultiply;
    case SDLK_KP_ENTER: return Key::PadEnter;
    case SDLK_UP: return Key::Up;
    case SDLK_DOWN: return Key::Down;
    case SDLK_RIGHT: return Key::Right;
    case SDLK_LEFT: return Key::Left;
    case SDLK_HOME: return Key::Home;
    case SDLK_END: return Key::End;
    case SDLK_RSHIFT: return Key::RightShift;
    case SDLK_LSHIFT: return Key::LeftShift;
    case SDLK_RCTRL: return Key::RightControl;
    case SDLK_LCTRL: return Key::LeftControl;
    // For keys that type a character, SDL's code is that character's code, so it passes unchanged.
    default: return key;
  }
}

MouseButton ToButton(int button) {
  return button == SDL_BUTTON_LEFT    ? MouseButton::Left
         : button == SDL_BUTTON_RIGHT ? MouseButton::Right
                                      : MouseButton::Middle;
}

microseconds SinceStart() {
  // Time counts from the first call, not from the start of the program.
  static const auto start = std::chrono::steady_clock::now();
  return duration_cast<microseconds>(std::chrono::steady_clock::now() - start);
}

}  // namespace

int64_t DesktopClock::Now() {
  return duration_cast<milliseconds>(std::chrono::system_clock::now().time_since_epoch()).count();
}

int64_t DesktopClock::Elapsed() { return duration_cast<milliseconds>(SinceStart()).count(); }

void DesktopClock::EndFrame() {
  const int64_t now = SinceStart().count();
  // No pacing, and no division by zero below.
  if (framesPerSecond_ <= 0) return;
  // A frame that came late is not made up for.
  nextFrame_ = std::max(nextFrame_ + 1'000'000 / framesPerSecond_, now);
  // At 60 frames a second a frame lasts 16,666 microseconds. If the last was due at 100,000 and it
  // is now 110,000, the next is due at 116,666 and this sleeps 6,666. At 130,000 it does not
  // sleep, and later frames count from there. The maximum keeps the difference from going
  // negative.
  std::this_thread::sleep_for(microseconds(nextFrame_ - now));
}

Battery ReadBattery() {
  Battery battery;
  int percent = 0;
  battery.isCharging = SDL_GetPowerInfo(nullptr, &percent) == SDL_POWERSTATE_CHARGING;
  // SDL gives -1 when it does not know; then the default stays.
  if (percent >= 0) battery.percent = percent;
  return battery;
}

// What the desktop says of the player's language and whereabouts.
DeviceFacts ReadFacts() {
  utsname system{};
  uname(&system);
  DeviceFacts facts{.model = std::string(system.sysname) + " " + system.machine,
                    .readBattery = ReadBattery};
  const char* name = std::setlocale(LC_MESSAGES, "");
  const std::string locale = name ? name : "";
  facts.language = locale.starts_with("ja") ? "ja" : "en";
  // "ja_JP.UTF-8" gives the country JP, while a bare "C" gives none. The length is tested before
  // the third character is read.
  if (locale.size() >= 5 && locale[2] == '_') facts.country = locale.substr(3, 2);
  // With an error code, a path that is no symbolic link yields an empty zone instead of an
  // exception.
  std::error_code missing;
  const std::string zone = std::filesystem::read_symlink("/etc/localtime", missing);
  const size_t folder = zone.find("zoneinfo/");
  // "zoneinfo/" has nine characters, so ".../zoneinfo/Europe/Berlin" leaves "Europe/Berlin".
  if (folder != zone.npos) facts.timeZone = zone.substr(folder + 9);
  return facts;
}

DesktopHost::DesktopHost(const Options& options) : HostBase(options), plugin_(*this, ReadFacts()) {
  if (SDL_Init(SDL_INIT_VIDEO) != 0) Fail("There is no display to open a window on");
  // The OpenGL attributes must be set before the window is created, and the device needs the
  // context that comes after it.
  RequestOpenGl();
  window_ = OpenWindow();
  if (!window_) Fail("The window could not be opened");
  context_ = SDL_GL_CreateContext(window_);
  if (!context_) Fail("The graphics card offers no OpenGL");
  SDL_GL_SetSwapInterval(0);  // the clock paces the frames
  device_ = MakeGlDevice();
  audio_ = OpenSoundCard();
  web_ = OpenWebClient();
}

DesktopHost::~DesktopHost() {
  // The device goes first, while the context that holds its textures still exists; left to the
  // members, it would go after this body.
  device_.reset();
  if (context_) SDL_GL_DeleteContext(context_);
  if (window_) SDL_DestroyWindow(window_);
  SDL_Quit();
}

void DesktopHost::TakeInput() {
  SDL_Event event;
  while (SDL_PollEvent(&event)) Take(event);
  int width = 0, height = 0;
  // Asks for pixels, which on a dense display outnumber the window's own units. The minimum of 1
  // keeps a size of zero away from the layout.
  SDL_GL_GetDrawableSize(window_, &width, &height);
  screen_.SetWindowSize(std::max(width, 1), std::max(height, 1));
}

void DesktopHost::EndFrame() {
  device_->Show(LayPicture(), screen_.GetWindowWidth(), screen_.GetWindowHeight());
  SDL_GL_SwapWindow(window_);
  clock_.EndFrame();
}

void DesktopHost::OpenPage(const std::string& url) {
  if (SDL_OpenURL(url.c_str()) != 0) std::cerr << SDL_GetError() << std::endl;
}

void DesktopHost::Take(const SDL_Event& event) {
  using Type = InputEvent::Type;
  switch (event.type) {
    case SDL_QUIT: return Quit();
    case SDL_WINDOWEVENT: return TakeWindowEvent(event.window.event);
    case SDL_KEYDOWN:
      // Repeats are left out, or holding the key would flip the window back and forth.
      if (event.key.keysym.sym == SDLK_F11 && !event.key.repeat) return ToggleFullscreen();
      return Receive({.type = Type::KeyDown, .key = ToKeyCode(event.key.keysym.sym)});
    case SDL_KEYUP: return Receive({.type = Type::KeyUp, .key = ToKeyCode(event.key.keysym.sym)});
    case SDL_TEXTINPUT: return Receive({.type = Type::Text, .text = event.text.text});
    case SDL_TEXTEDITING: return Receive({.type = Type::Composition, .text = event.edit.text});
    case SDL_MOUSEMOTION:
      return Receive({.type = Type::PointerMove,
                      .x = static_cast<float>(event.motion.x),
                      .y = static_cast<float>(event.motion.y)});
    case SDL_MOUSEBUTTONDOWN:
    case SDL_MOUSEBUTTONUP:
      return Receive(
          {.type = event.button.state == SDL_PRESSED ? Type::PointerDown : Type::PointerUp,
           .button = ToButton(event.button.button),
           .x = static_cast<float>(event.button.x),
           .y = static_cast<float>(event.button.y)});
    case SDL_MOUSEWHEEL:
      return Receive({.type = Type::Wheel,
                      .x = static_cast<float>(event.wheel.mouseX),
                      .y = static_cast<float>(event.wheel.mouseY),
                      .steps = event.wheel.preciseY});
  }
}

void DesktopHost::TakeWindowEvent(int event) {
  switch (event) {
    case SDL_WINDOWEVENT_FOCUS_GAINED: return SetFocused(true);
    case SDL_WINDOWEVENT_FOCUS_LOST: return SetFocused(false);
    // Only minimizing pauses; a window that merely loses the focus is not paused here.
    case SDL_WINDOWEVENT_MINIMIZED: return SetPaused(true);
    case SDL_WINDOWEVENT_RESTORED: return SetPaused(false);
  }
}

void DesktopHost::ToggleFullscreen() {
  // Asks SDL instead of keeping a flag that could fall out of step with the window.
  const bool isFull = SDL_GetWindowFlags(window_) & SDL_WINDOW_FULLSCREEN_DESKTOP;
  SDL_SetWindowFullscreen(window_, isFull ? 0 : SDL_WINDOW_FULLSCREEN_DESKTOP);
}

}  // namespace brothwick::host
