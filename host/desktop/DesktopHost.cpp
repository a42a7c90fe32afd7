/*
 * Ties an SDL window, its OpenGL device and the facts of the desktop to the shared host.
 * Construction opens the display and window first, then the drawing device, then gathers the facts
 * for the plugin. A frame has two halves: TakeInput drains SDL's events into Receive and the
 * session calls, and EndFrame draws, swaps and sleeps until the next frame is due. SDL's positions
 * are in points and the host's in pixels, so both the pointer and the text field depend on the
 * ratio that MeasureWindow keeps.
 */
#include "host/desktop/DesktopHost.h"

#include <SDL.h>
#include <algorithm>
#include <clocale>
#include <csignal>
#include <cstring>
#include <fstream>
#include <sstream>
#include <stdexcept>
#include <sys/utsname.h>
#include <unistd.h>

#include "host/desktop/Notices.h"
#include "host/desktop/TimeZone.h"

namespace brothwick::host {
namespace {

// SDL would rather draw into nothing than fail. Only those who ask for that shall have it.
void FindDisplay() {
  if (SDL_Init(SDL_INIT_VIDEO) != 0) {
    throw std::runtime_error(std::string("There is no display: ") + SDL_GetError());
  }
  // SDL_Init can succeed with the offscreen driver when no display was found, so the driver's name
  // is looked at as well.
  const bool isHidden = std::strcmp(SDL_GetCurrentVideoDriver(), "offscreen") == 0;
  if (isHidden && !SDL_getenv("SDL_VIDEODRIVER")) throw std::runtime_error("There is no display");
}

// SDL leaves pages to xdg-open, and reports success when there is none.
bool HasPageOpener() {
  // An unset PATH gives null, from which no stream could be built.
  const char* const path = SDL_getenv("PATH");
  std::istringstream folders(path ? path : "");
  std::string folder;
  while (std::getline(folders, folder, ':')) {
    if (access((folder + "/xdg-open").c_str(), X_OK) == 0) return true;
  }
  return false;
}

// A closed terminal ends the game as a logout does. `nohup` has told it to go on.
void EndWithTerminal() {
  // SDL reports SIGTERM as SDL_QUIT, so a hang-up ends in EndSession like other ways to quit. This
  // runs after FindDisplay, when SDL has its own handler in place.
  const auto before = std::signal(SIGHUP, [](int) { std::raise(SIGTERM); });
  // signal() tells the earlier handler only by replacing it, so an ignored SIGHUP has to be put
  // back.
  if (before == SIG_IGN) std::signal(SIGHUP, SIG_IGN);
}

// The whole layout with its soft keys, at three pixels a unit, or two where the desktop is small.
std::shared_ptr<GlWindow> OpenWindow() {
  SDL_SetHint(SDL_HINT_QUIT_ON_LAST_WINDOW_CLOSE, "0");  // the program may want to go on
  SDL_SetHint(SDL_HINT_IME_SHOW_UI, "1");
  SDL_SetHint(SDL_HINT_IME_SUPPORT_EXTENDED_TEXT, "1");
  FindDisplay();
  EndWithTerminal();
  SDL_Rect desktop{};
  SDL_GetDisplayUsableBounds(0, &desktop);
  // Scale 3 needs 720 by 840 units of usable desktop. One of 1366 by 768 fails on its height and
  // gets a window of 480 by 560. If the bounds can't be read, the zeroed rectangle leads to 2 as
  // well.
  const int scale = desktop.w >= 720 && desktop.h >= 840 ? 3 : 2;
  auto window = std::make_shared<GlWindow>("Brothwick", 240 * scale, 280 * scale,
                                           SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
  SDL_SetWindowMinimumSize(window->Get(), 240, 280);
  SDL_GL_SetSwapInterval(0);  // the clock paces the frames
  SDL_StopTextInput();        // letters are keys until somebody writes
  return window;
}

Battery ReadBattery() {
  Battery battery;
  int percent = -1;
  battery.isCharging = SDL_GetPowerInfo(nullptr, &percent) == SDL_POWERSTATE_CHARGING;
  // SDL gives -1 for a charge it doesn't know; the field then keeps its default.
  if (percent >= 0) battery.percent = percent;
  return battery;
}

// "fr_CA.UTF-8" is French as it is spoken in Canada; "C" is nobody's language.
void ReadLocale(DeviceFacts& facts, const std::string& name) {
  // Cuts off character set and variant: "de_DE@euro" and "de_DE.UTF-8" both leave "de_DE". With
  // neither sign the whole name stays.
  std::string locale = name.substr(0, name.find_first_of(".@"));
  if (locale.empty() || locale == "C" || locale == "POSIX") locale = "en_US";
  const size_t gap = locale.find('_');
  facts.language = locale.substr(0, gap);
  facts.country = gap == locale.npos ? "" : locale.substr(gap + 1);
}

// What the first line that begins so says, without quotes.
std::string FindLine(const char* file, const std::string& begin, char sign) {
  std::ifstream lines(file);
  for (std::string line; std::getline(lines, line);) {
    if (!line.starts_with(begin)) continue;
    // Where the sign is missing, npos + 1 wraps to 0 and nothing is cut.
    line.erase(0, line.find(sign) + 1);
    std::erase(line, '"');
    // substr throws beyond the end of the line, so npos, found when nothing but spaces is left, is
    // brought down to the size.
    return line.substr(std::min(line.find_first_not_of(' '), line.size()));
  }
  return {};
}

int64_t ReadFreeMemory() { return int64_t{sysconf(_SC_AVPHYS_PAGES)} * sysconf(_SC_PAGESIZE); }

// What the desktop says of the player's language and whereabouts.
DeviceFacts ReadFacts() {
  utsname system{};
  uname(&system);
  DeviceFacts facts{.model = std::string(system.sysname) + " " + system.machine,
                    .system = FindLine("/etc/os-release", "PRETTY_NAME=", '='),
                    .processor = FindLine("/proc/cpuinfo", "model name", ':'),
                    .timeZone = FindTimeZone(),
                    .readBattery = ReadBattery,
                    .readFreeMemory = ReadFreeMemory};
  const char* name = std::setlocale(LC_MESSAGES, "");
  ReadLocale(facts, name ? name : "");
  // The text behind name belongs to the C library and may be overwritten by this call, so
  // ReadLocale has to be done with it before.
  std::setlocale(LC_MESSAGES, "C");
  return facts;
}

// SDL numbers the keys that type no character in its own way.
int ToKeyCode(SDL_Keycode key) {
  // SDL counts the pad's 1 to 9 in a row but puts 0 after 9. So 3 becomes Pad0 + 1 + 2, and 0
  // needs a case of its own.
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
    default: return key;
  }
}

// Side buttons count as the middle one too.
MouseButton ToButton(int button) {
  return button == SDL_BUTTON_LEFT    ? MouseButton::Left
         : button == SDL_BUTTON_RIGHT ? MouseButton::Right
                                      : MouseButton::Middle;
}

}  // namespace

// The members are built in the order of the class, so the window is there before the device that
// draws into it. A missing display leaves here as an exception.
DesktopHost::DesktopHost(const Options& options)
    : HostBase(options),
      window_(OpenWindow()),
      device_(MakeGlDevice(window_)),
      plugin_(*this, ReadFacts()) {
  ShowIcon();
  MeasureWindow();
}

void DesktopHost::ShowIcon() {
  const std::optional<Bytes> file = GetFiles().ReadAsset("icon.png");
  std::optional<Picture> picture = file ? DecodePicture(*file) : std::nullopt;
  if (!picture) return;
  // The surface only borrows the pixels of picture, four bytes each: a row of 64 takes 256 bytes.
  // SDL makes its own copy for the window, so both may go afterwards.
  SDL_Surface* icon =
      SDL_CreateRGBSurfaceWithFormatFrom(picture->rgba.data(), picture->width, picture->height, 32,
                                         picture->width * 4, SDL_PIXELFORMAT_RGBA32);
  SDL_SetWindowIcon(window_->Get(), icon);
  SDL_FreeSurface(icon);
}

void DesktopHost::TakeInput() {
  // Comes before the events, so that letters typed since a field was opened are polled with text
  // input already on.
  SwitchTextInput();
  SDL_Event event;
  while (SDL_PollEvent(&event)) Take(event);
  MeasureWindow();
}

void DesktopHost::EndFrame() {
  constexpr int kTypingPace = 60;  // letters should appear at once, however slow the program is
  device_->Show(LayPicture());
  SDL_GL_SwapWindow(window_->Get());
  // A program that asks for 10 frames a second gets one each 100 ms, but about each 17 ms while a
  // panel is open.
  clock_.WaitForNextFrame(GetOpenPanel() ? kTypingPace : clock_.GetTargetFrameRate());
}

void DesktopHost::OpenPage(const std::string& url) {
  if (!HasPageOpener()) throw std::runtime_error("xdg-open is missing");
  if (SDL_OpenURL(url.c_str()) != 0) throw std::runtime_error(SDL_GetError());
}

bool DesktopHost::Notify(const std::string& text) { return ShowDesktopNotice("Brothwick", text); }

void DesktopHost::Take(const SDL_Event& event) {
  using Type = InputEvent::Type;
  switch (event.type) {
    case SDL_QUIT: return EndSession();  // also for the signals that end a program
    case SDL_WINDOWEVENT: return TakeWindowEvent(event.window.event);
    case SDL_KEYDOWN:
    case SDL_KEYUP: return TakeKey(event.key);
    case SDL_TEXTINPUT: return Receive({.type = Type::Text, .text = event.text.text});
    case SDL_TEXTEDITING: return Receive({.type = Type::Composition, .text = event.edit.text});
    // SDL sends this for compositions too long for the fixed buffer of the plain event. The text
    // is on the heap and ours to free, after Receive has had it.
    case SDL_TEXTEDITING_EXT:
      Receive({.type = Type::Composition, .text = event.editExt.text});
      return SDL_free(event.editExt.text);
    case SDL_MOUSEMOTION:
      return TakePointer({.type = Type::PointerMove}, event.motion.x, event.motion.y);
    case SDL_MOUSEBUTTONDOWN:
    case SDL_MOUSEBUTTONUP:
      return TakePointer(
          {.type = event.button.state == SDL_PRESSED ? Type::PointerDown : Type::PointerUp,
           .button = ToButton(event.button.button)},
          event.button.x, event.button.y);
    case SDL_MOUSEWHEEL:
      return TakePointer({.type = Type::Wheel, .steps = event.wheel.preciseY}, event.wheel.mouseX,
                         event.wheel.mouseY);
  }
}

void DesktopHost::TakeKey(const SDL_KeyboardEvent& event) {
  using Type = InputEvent::Type;
  const int key = event.keysym.sym;
  // Releases pass before the shortcuts are looked at, so Receive also gets those of F11 and of a
  // pasting V, whose presses stop below.
  if (event.type == SDL_KEYUP) return Receive({.type = Type::KeyUp, .key = ToKeyCode(key)});
  if (key == SDLK_F11) {
    // A held key repeats, and would flip the window back and forth.
    if (!event.repeat) ToggleFullscreen();
    return;
  }
  // Without an open panel Ctrl+V is an ordinary key for the program.
  if (key == SDLK_v && (event.keysym.mod & KMOD_CTRL) && GetOpenPanel()) {
    char* pasted = SDL_GetClipboardText();
    Receive({.type = Type::Text, .text = pasted});
    return SDL_free(pasted);
  }
  Receive({.type = Type::KeyDown, .key = ToKeyCode(key), .isRepeat = event.repeat != 0});
}

void DesktopHost::TakeWindowEvent(int event) {
  switch (event) {
    case SDL_WINDOWEVENT_CLOSE: return CloseWindow();
    case SDL_WINDOWEVENT_FOCUS_GAINED: return SetFocused(true);
    case SDL_WINDOWEVENT_FOCUS_LOST: return SetFocused(false);
    case SDL_WINDOWEVENT_MINIMIZED: return SetPaused(true);
    case SDL_WINDOWEVENT_RESTORED: return SetPaused(false);
  }
}

// Turns points into pixels: at two pixels a point, (100, 40) arrives as (200, 80).
void DesktopHost::TakePointer(InputEvent event, int x, int y) {
  event.x = static_cast<float>(x) * pixelsPerPoint_;
  event.y = static_cast<float>(y) * pixelsPerPoint_;
  Receive(std::move(event));
}

void DesktopHost::MeasureWindow() {
  const auto [width, height] = window_->GetSize();
  int points = 0;
  SDL_GetWindowSize(window_->Get(), &points, nullptr);
  // The last size and ratio stay in force, and the division below never meets a zero.
  if (width <= 0 || height <= 0 || points <= 0) return;  // put away for now
  FitScreen(width, height);
  pixelsPerPoint_ = static_cast<float>(screen_.GetWindowWidth()) / static_cast<float>(points);
}

// The input method is awake only while there is a field to write in, and opens beside it.
void DesktopHost::SwitchTextInput() {
  const Panel* panel = GetOpenPanel();
  const bool writing = panel && panel->GetField();
  // Acts only on a change, so the field's place is told to SDL once, when writing starts.
  if (writing == (SDL_IsTextInputActive() == SDL_TRUE)) return;
  if (!writing) return SDL_StopTextInput();
  const PixelRect place = panel->GetFieldPlace();
  // The way back from TakePointer: 300 pixels at a ratio of 2 are 150 points.
  const auto toPoints = [&](int pixels) { return static_cast<int>(pixels / pixelsPerPoint_); };
  const SDL_Rect field{toPoints(place.x), toPoints(place.y), toPoints(place.width),
                       toPoints(place.height)};
  SDL_SetTextInputRect(&field);
  SDL_StartTextInput();
}

void DesktopHost::ToggleFullscreen() {
  // This mode keeps the desktop's resolution and stretches the window over it; the next
  // MeasureWindow takes in the new size.
  const bool isFull = SDL_GetWindowFlags(window_->Get()) & SDL_WINDOW_FULLSCREEN_DESKTOP;
  SDL_SetWindowFullscreen(window_->Get(), isFull ? 0 : SDL_WINDOW_FULLSCREEN_DESKTOP);
}

}  // namespace brothwick::host
