/*
 * Measures how long a fresh process takes to show its first picture, once with the game and once
 * with an empty OpenGL window as the yardstick. The time includes the fork and the wait for the
 * child's end.
 */
#include <SDL.h>
#include <epoxy/gl.h>
#include <filesystem>
#include <sys/wait.h>
#include <unistd.h>

#include "game/shell/Main.h"
#include "host/desktop/DesktopHost.h"
#include "tools/benchmarks/Benchmark.h"

namespace brothwick {
namespace {

// In a process of its own, which nothing has warmed up.
Seconds TimeAlone(void (*work)()) {
  return Time([=] {
    const pid_t child = fork();
    if (child == 0) {
      try {
        work();
        // _exit skips the exit handlers and buffered output that the child has inherited from its
        // parent.
        _exit(0);
      } catch (const std::exception&) {
        _exit(1);
      }
    }
    int status = 0;
    waitpid(child, &status, 0);
    if (status != 0) throw Benchmark::NotHere("No window could be opened");
  });
}

void ShowGame() {
  host::DesktopHost host(
      {.dataFolder = std::filesystem::temp_directory_path() / "brothwick-bench"});
  Main game;
  host.Start(game);
  host.RunFrame();
  // Leaves before the destructors of game and host run, so that closing down isn't timed.
  _exit(0);
}

void ShowBareWindow() {
  SDL_Init(SDL_INIT_VIDEO);
  SDL_Window* window = SDL_CreateWindow("", 0, 0, 720, 840, SDL_WINDOW_OPENGL);
  if (!window || !SDL_GL_CreateContext(window)) _exit(1);
  // The swap must not wait for the screen's refresh.
  SDL_GL_SetSwapInterval(0);
  glClear(GL_COLOR_BUFFER_BIT);
  SDL_GL_SwapWindow(window);
}

const Benchmark kFirstFrame(Benchmark::Unit::Milliseconds,
                            {{"first_frame", [] { return TimeAlone(ShowGame); }},
                             {"first_frame_bare_window",
                              [] { return TimeAlone(ShowBareWindow); }}});

}  // namespace
}  // namespace brothwick
