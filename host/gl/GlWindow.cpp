/*
 * Opens an SDL window with an OpenGL 3.3 core context, and can replace the context while the
 * window stays. The constructor's checks end in Fail, which releases what already exists before it
 * throws. RenewContext goes through the same OpenContext, and SDL still holds the attributes set
 * at the start.
 */
#include "host/gl/GlWindow.h"

#include <SDL.h>
#include <stdexcept>

namespace brothwick::host {

GlWindow::GlWindow(const char* title, int width, int height, uint32_t flags) {
  if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) Fail("There is no display to open a window on");
  SDL_GL_LoadLibrary(nullptr);  // held for good: drivers lose memory when they are unloaded
  // SDL reads these attributes when it creates the window and the context, so they have to be set
  // before both.
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_CORE);
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 3);
  SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 0);
  SDL_GL_SetAttribute(SDL_GL_STENCIL_SIZE, 0);
  window_ = SDL_CreateWindow(title, SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, width, height,
                             flags | SDL_WINDOW_OPENGL);
  if (!window_) Fail("No window could be opened");
  if (!OpenContext()) Fail("The window offers no OpenGL");
}

bool GlWindow::OpenContext() {
  // Some drivers cannot tell when they lose a context.
  for (const int notification :
       {SDL_GL_CONTEXT_RESET_LOSE_CONTEXT, SDL_GL_CONTEXT_RESET_NO_NOTIFICATION}) {
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_RESET_NOTIFICATION, notification);
    context_ = SDL_GL_CreateContext(window_);
    if (context_) return true;
  }
  return false;
}

std::pair<int, int> GlWindow::GetSize() const {
  int width = 0, height = 0;
  SDL_GL_GetDrawableSize(window_, &width, &height);
  return {width, height};
}

void GlWindow::RenewContext() {
  SDL_GL_DeleteContext(context_);
  // A failed attempt leaves context_ null, so Close does not delete the old context again.
  if (!OpenContext()) throw std::runtime_error("The graphics card has lost OpenGL for good");
}

GlWindow::~GlWindow() { Close(); }

void GlWindow::Fail(const std::string& what) {
  // Read first, because the SDL calls in Close may replace the message. Close is needed since a
  // constructor that throws never runs the destructor.
  const std::string reason = SDL_GetError();
  Close();
  throw std::runtime_error(what + ": " + reason);
}

void GlWindow::Close() {
  if (context_) SDL_GL_DeleteContext(context_);
  if (window_) SDL_DestroyWindow(window_);
}

}  // namespace brothwick::host
