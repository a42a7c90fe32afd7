#pragma once

#include <cstdint>
#include <string>
#include <utility>

struct SDL_Window;

namespace brothwick::host {

// A window with an OpenGL context, which is current as soon as it is open.
class GlWindow {
 public:
  // The flags are those of SDL. Throws with SDL's reason when there is no display or no OpenGL.
  GlWindow(const char* title, int width, int height, uint32_t flags);
  ~GlWindow();
  GlWindow(const GlWindow&) = delete;
  GlWindow& operator=(const GlWindow&) = delete;

  SDL_Window* Get() const { return window_; }
  std::pair<int, int> GetSize() const;  // in pixels
  void RenewContext();                  // the old one is of no use any more

 private:
  bool OpenContext();
  [[noreturn]] void Fail(const std::string& what);
  void Close();

  SDL_Window* window_ = nullptr;
  void* context_ = nullptr;
};

}  // namespace brothwick::host
