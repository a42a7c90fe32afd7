#pragma once

#include <functional>
#include <memory>

#include "framework/render/Graphics.h"
#include "framework/render/Image.h"
#include "framework/render/RenderTasks.h"
#include "runtime/compat/Ref.h"
#include "runtime/compat/Vector.h"

namespace brothwick {

// A surface that screens draw into and then show as a picture: the shop's map, the title, the views
// of the cooking screens. Its dynamic part is drawn anew in every frame; the static part beneath it
// is drawn once, kept, and only moved. What no figure covers keeps its colour from the frame
// before.
class Offscreen {
 public:
  // True when it drew; false keeps the picture of the last frame.
  using RenderMethod = std::function<bool(Graphics&, Offscreen&)>;

  struct Layout {
    int width = 0, height = 0;
    Image::Format format = Image::Format::ARGB32;
    Image::Filter filter = Image::Filter::Point;
    friend bool operator==(const Layout&, const Layout&) = default;
  };
  using GetLayoutMethod = std::function<Layout()>;  // asked once a frame

  // Surfaces of a lower order are drawn earlier in the frame. Either render method may be absent.
  // Any thread may make a surface.
  static Ref<Offscreen> CreateOffscreen(RenderMethod dynamicRender, RenderMethod staticRender,
                                        GetLayoutMethod layout, int order = 0);
  ~Offscreen();
  Offscreen(const Offscreen&) = delete;
  Offscreen& operator=(const Offscreen&) = delete;

  // Draws all surfaces: once a frame, after the updates and before the screen.
  static void RenderSurfaces();

  const Ref<Image>& GetImage() const { return image_; }
  int GetWidth() const { return image_->GetWidth(); }  // a power of two, at least 32
  int GetHeight() const { return image_->GetHeight(); }

  void RenderStatics();  // draws the static part anew
  // Moves and scales everything in it, without that.
  void SetStaticsTransform(float x, float y, float scaleX = 1, float scaleY = 1);

  bool IsDisposed() const { return image_->IsDisposed(); }

  // For other editions: nothing in the program calls these.
  static bool IsRendering();
  // Draws once, into the pixels of a picture.
  static void Render(Image& image, const RenderMethod& render);
  void Clear(int argb);
  void Dispose();  // ends the surface, whoever still holds it
  static void DisposeAll();
  void SetDynamicsTransform(float x, float y, float scaleX = 1, float scaleY = 1);
  void RenderAlterStatics(const RenderMethod& method);  // adds to the static part
  // There may be several static parts. The one that is always there has the number 0.
  using MultiRenderMethod = std::function<void(Graphics&, Offscreen&, int id)>;
  void RenderMultiStatics(int id, const MultiRenderMethod& method);
  void SetMultiStaticsTransform(int id, float x, float y, float scaleX = 1, float scaleY = 1);

 private:
  struct StaticPart {
    std::unique_ptr<Graphics> graphics;
    host::Placement placement;
  };

  Offscreen(RenderMethod dynamicRender, RenderMethod staticRender, GetLayoutMethod layout,
            int order);

  void Resize(const Layout& layout);
  StaticPart& GetStaticPart(int id);
  void Render();

  RenderMethod dynamicRender_, staticRender_;
  GetLayoutMethod getLayout_;
  int order_;

  Layout layout_;
  Ref<Image> image_;
  RenderTasks lastTasks_;  // of the frame before
  Graphics dynamics_;
  host::Placement dynamicPlacement_;
  host::Placement staticPlacement_;  // of further static parts
  Vector<StaticPart> statics_;
  bool hasStatics_ = false;  // as its method draws them
};

}  // namespace brothwick
