#pragma once

#include <memory>

#include "host/Options.h"

namespace brothwick::host {

class Audio;
class Clock;
class Device;
class Files;
class Input;
class NativePlugin;
class Screen;
class Script;
class Settings;
class Threads;
class TypefaceLibrary;
class WebClient;

// What the pass over the user interface is told, once per event and then once to repaint.
enum class GuiEvent { PointerDown, PointerDrag, PointerUp, Repaint };

// The program as its host sees it. Every hook is called on the main thread. A frame runs Frame,
// Late, BeforeRender and Gui, in this order.
class Hooks {
 public:
  virtual ~Hooks() = default;

  virtual void Created() = 0;  // once, before everything else
  virtual void Started() = 0;  // once, before the first frame
  virtual void Frame() = 0;
  virtual void Late() = 0;
  virtual void BeforeRender() = 0;
  virtual void Gui(GuiEvent event) = 0;
  virtual void FixedStep() = 0;  // every second, whatever the frame rate
  virtual void Paused(bool paused) = 0;
  virtual void Focused(bool focused) = 0;
  virtual bool MayClose() = 0;  // the player closes the window; false to go on
  virtual void Quitting() = 0;  // once, last
};

// The world outside the program. One implementation opens a window and plays sounds; the silent one
// has neither, takes its input from a script and keeps a clock of its own, so that the same run
// gives the same game, byte for byte. Speaks in standard types; text is UTF-8.
class Host {
 public:
  virtual ~Host();

  // The host that the options ask for, and the host of this run: there is exactly one, made before
  // anything that asks for it.
  static std::unique_ptr<Host> Open(const Options& options);
  static Host& Get();

  // Runs the program until somebody calls Quit. Returns the exit code of the process.
  virtual int Run(Hooks& program) = 0;
  virtual void Quit() = 0;
  // The system ends the run, because the player logs out or by a signal. Nobody was asked, so
  // nothing may be lost.
  virtual bool IsSessionOver() const = 0;

  const Options& GetOptions() const { return options_; }

  virtual Audio& GetAudio() = 0;
  virtual Clock& GetClock() = 0;
  virtual Device& GetDevice() = 0;
  virtual Files& GetFiles() = 0;
  virtual Input& GetInput() = 0;
  virtual NativePlugin& GetPlugin() = 0;
  virtual Screen& GetScreen() = 0;
  virtual Script& GetScript() = 0;
  virtual Settings& GetSettings() = 0;
  virtual Threads& GetThreads() = 0;
  virtual TypefaceLibrary& GetTypefaces() = 0;
  virtual WebClient& GetWeb() = 0;

 protected:
  explicit Host(Options options);

 private:
  const Options options_;
};

}  // namespace brothwick::host
