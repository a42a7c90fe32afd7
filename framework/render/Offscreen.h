#pragma once

#include <functional>
#include <memory>

#include "framework/render/Graphics.h"
#include "framework/render/Image.h"
#include "runtime/compat/Ref.h"

namespace brothwick {

// A surface that screens draw into and then show as a picture: the shop's map, the title, the views
// of the cooking screens. Its dynamic part is drawn anew in every frame; the static part is drawn
// once, kept, and only moved. What no figure covers keeps its colour from the frame before.
class Offscreen {
 public:
  // True when it drew; false keeps the picture of the last frame.
  using RenderMethod = std::function<bool(Graphics&, Offscreen&)>;
  using MultiRenderMethod = std::function<void(Graphics&, Offscreen&, int id)>;

  struct Layout {
    int width = 0, height = 0;
    Image::Format format = Image::Format::ARGB32;
    Image::Filter filter = Image::Filter::Point;
  };
  using GetLayoutMethod = std::function<Layout()>;

  // Surfaces of a lower order are drawn earlier in the frame. Either method may be absent. Any
  // thread may ask for one and let it go.
  static Ref<Offscreen> CreateOffscreen(RenderMethod dynamicRender, RenderMethod staticRender,
                                        GetLayoutMethod layout, int order = 0);
  ~Offscreen();
  Offscreen(const Offscreen&) = delete;
  Offscreen& operator=(const Offscreen&) = delete;

  // Draws all surfaces: once a frame, after the updates and before the screen.
  static void RenderSurfaces();
  static bool IsRendering();
  static void DisposeAll();
  // Draws once into a picture.
  static void Render(Image& image, const RenderMethod& render);

  const Ref<Image>& GetImage() const { return image_; }
  int GetWidth() const;  // a power of two, at least 32
  int GetHeight() const;

  // Moves and scales everything in one part, without drawing it anew.
  void SetStaticsTransform(float x, float y, float scaleX = 1, float scaleY = 1);
  void SetMultiStaticsTransform(int id, float x, float y, float scaleX = 1, float scaleY = 1);
  void SetDynamicsTransform(float x, float y, float scaleX = 1, float scaleY = 1);

  void RenderStatics();                                              // draws the static part anew
  void RenderAlterStatics(const RenderMethod& method);               // adds to it
  void RenderMultiStatics(int id, const MultiRenderMethod& method);  // one of several static parts

  void Clear(int argb);
  void Dispose();
  bool IsDisposed() const { return !image_; }

 private:
  Offscreen();

  Ref<Image> image_;
};

}  // namespace brothwick
