/*
 * Draws surfaces, textures that are painted into and then shown as images, at each call of
 * RenderSurfaces. A list holds them weakly, sorted by order. For each, Resize follows the layout
 * and Render records the dynamic part anew, then submits the static parts below it; static parts
 * are recorded again only after a resize or on request. Texts and balloons are handed on through
 * the image's RenderTasks. Disposing the image ends a surface, and the next RenderSurfaces drops
 * it from the list.
 */
#include "framework/render/Offscreen.h"

#include <algorithm>
#include <bit>
#include <cstring>

#include "framework/app/FormManagerBase.h"
#include "framework/app/IApplication.h"
#include "framework/render/Color.h"
#include "host/Host.h"
#include "runtime/compat/Numbers.h"
#include "runtime/util/Log.h"

namespace brothwick {
namespace {

bool isRendering = false;

// In drawing order. Whoever holds a surface owns it. Main thread only.
std::vector<std::weak_ptr<Offscreen>>& GetSurfaces() {
  static auto& surfaces = *new std::vector<std::weak_ptr<Offscreen>>;
  return surfaces;
}

host::Device& GetDevice() { return host::Host::Get().GetDevice(); }

// Rounds up to a power of two of at least 32: 0 gives 32, 100 gives 128, 128 stays.
int GetTargetSize(int size) {
  constexpr unsigned kSmallest = 32;
  return static_cast<int>(std::bit_ceil(std::max<unsigned>(std::max(size, 0), kSmallest)));
}

}  // namespace

Offscreen::Offscreen(RenderMethod dynamicRender, RenderMethod staticRender, GetLayoutMethod layout,
                     int order)
    : dynamicRender_(std::move(dynamicRender)),
      staticRender_(std::move(staticRender)),
      getLayout_(std::move(layout)),
      order_(order),
      dynamics_(this) {
  Resize(getLayout_());
}

Offscreen::~Offscreen() = default;

Ref<Offscreen> Offscreen::CreateOffscreen(RenderMethod dynamicRender, RenderMethod staticRender,
                                          GetLayoutMethod layout, int order) {
  return IApplication::GetCurrentApp()->RunOnUiThread([&] {
    const Ref<Offscreen> surface = std::shared_ptr<Offscreen>(
        new Offscreen(std::move(dynamicRender), std::move(staticRender), std::move(layout), order));
    auto& surfaces = GetSurfaces();
    const auto next = std::find_if(surfaces.begin(), surfaces.end(), [order](const auto& other) {
      const auto held = other.lock();
      // Only a greater order stops the search, so surfaces of equal order are drawn as they were
      // made: a new 2 among 1, 2, 5 goes before the 5.
      return held && held->order_ > order;
    });
    surfaces.insert(next, surface);
    return surface;
  });
}

void Offscreen::RenderSurfaces() {
  auto& surfaces = GetSurfaces();
  std::erase_if(surfaces, [](const auto& surface) {
    const auto held = surface.lock();
    return !held || held->IsDisposed();
  });
  const Ptr<FormManagerBase> forms = IApplication::GetCurrentApp()->GetFormManager();
  const bool isChanging = forms && forms->IsFormChanging();
  for (size_t i = 0; i < surfaces.size(); i++) {  // drawing may make further ones
    // The Ref keeps the surface alive while its methods run, even if its owner lets go of it
    // meanwhile.
    const Ref<Offscreen> surface = surfaces[i].lock();
    if (!surface || surface->IsDisposed()) continue;
    isRendering = true;
    try {
      surface->Resize(surface->getLayout_());
      // While forms change, the size is still followed but the content is not drawn.
      if (!isChanging) surface->Render();
    } catch (const std::exception& error) {
      Log::Error(u"A surface could not be drawn", error);
    }
    isRendering = false;
  }
  GetDevice().SetTarget(0);
}

bool Offscreen::IsRendering() { return isRendering; }

void Offscreen::DisposeAll() {
  for (const auto& surface : GetSurfaces()) {
    if (const auto held = surface.lock()) held->Dispose();
  }
}

void Offscreen::Render(Image& image, const RenderMethod& render) {
  const int width = image.GetWidth(), height = image.GetHeight();
  Offscreen surface(
      render, nullptr,
      [=] {
        return Layout{width, height};
      },
      0);
  surface.Render();
  GetDevice().SetTarget(0);
  // The surface was rounded up, so only the picture's part is read: 100 x 50 out of 128 x 64.
  const std::vector<uint8_t> rgba =
      GetDevice().ReadTexture(surface.image_->CheckUse().texture, {0, 0, width, height});
  Array<uint32_t> pixels(width * height);
  std::memcpy(pixels.begin(), rgba.data(), rgba.size());
  for (uint32_t& pixel : pixels) pixel = SwapRedAndBlue(pixel);
  image.SetARGBPixels(0, 0, width, height, pixels);
}

void Offscreen::Resize(const Layout& layout) {
  if (image_ && layout == layout_) return;
  layout_ = layout;
  const int width = GetTargetSize(layout.width), height = GetTargetSize(layout.height);
  const bool hasAlpha = layout.format == Image::Format::ARGB32;
  const host::TextureId texture = GetDevice().CreateTexture(
      width, height, hasAlpha ? host::Channels::Rgba : host::Channels::Rgb, layout.filter);
  if (!texture) {
    Log::Error(u"A surface of " + JInteger::ToString(width) + u" by " + JInteger::ToString(height) +
               u" pixels is too much for the graphics card");
  }
  // Made even without a texture: Render and Clear then do nothing, and as layout_ is already set,
  // the failure is not repeated each frame.
  image_ = MakeRef<Image>(texture, width, height, MakeRef<RenderTasks>());
  hasStatics_ = false;
}

void Offscreen::Render() {
  const host::TextureId target = image_->CheckUse().texture;
  if (!target) return;
  const Ref<RenderTasks> tasks = image_->GetRenderTasks();  // even if the method ends the surface
  if (!hasStatics_) RenderStatics();

  // Keeps the previous tasks aside, so that a method returning false leaves texts and balloons as
  // they were.
  std::swap(*tasks, lastTasks_);
  tasks->Clear();
  GetDevice().SetTarget(target);
  dynamics_.BeginPaint();
  const bool hasDrawn = !dynamicRender_ || dynamicRender_(dynamics_, *this);
  dynamics_.EndPaint();
  if (!hasDrawn) {
    std::swap(*tasks, lastTasks_);
    return;
  }
  // The method may have moved the target, as the static Render and another surface's Clear do.
  GetDevice().SetTarget(target);
  for (const StaticPart& part : statics_.Span()) {
    part.graphics->GetList().Submit(GetDevice(), part.placement);
  }
  dynamics_.GetList().Submit(GetDevice(), dynamicPlacement_);

  // Tasks were recorded in the method's coordinates and need the placement that Submit is given
  // for the list: x 10 at scale 2 and offset 5 becomes 25.
  const auto move = [this](auto& task) {
    task.x = task.x * dynamicPlacement_.scaleX + dynamicPlacement_.x;
    task.y = task.y * dynamicPlacement_.scaleY + dynamicPlacement_.y;
  };
  std::for_each(tasks->texts.begin(), tasks->texts.end(), move);
  std::for_each(tasks->balloons.begin(), tasks->balloons.end(), move);
}

void Offscreen::SetStaticsTransform(float x, float y, float scaleX, float scaleY) {
  staticPlacement_ = {x, y, scaleX, scaleY};
  // This overrides what SetMultiStaticsTransform set, so call that one afterwards. Parts made
  // later start with staticPlacement_.
  for (StaticPart& part : statics_) part.placement = staticPlacement_;
}

void Offscreen::SetMultiStaticsTransform(int id, float x, float y, float scaleX, float scaleY) {
  GetStaticPart(id).placement = {x, y, scaleX, scaleY};
}

void Offscreen::SetDynamicsTransform(float x, float y, float scaleX, float scaleY) {
  dynamicPlacement_ = {x, y, scaleX, scaleY};
}

Offscreen::StaticPart& Offscreen::GetStaticPart(int id) {
  // Fills up to id: asking for 3 when only 0 exists makes 1, 2 and 3. Each Graphics lives on the
  // heap, so references to it stay good when the list grows.
  while (statics_.Size() <= id) {
    statics_.AddElement({std::make_unique<Graphics>(this), staticPlacement_});
  }
  return statics_[id];
}

void Offscreen::RenderStatics() {
  if (IsDisposed()) return;
  for (StaticPart& part : statics_) part.graphics->BeginPaint();
  if (staticRender_) {
    Graphics& g = *GetStaticPart(0).graphics;
    g.BeginPaint();
    staticRender_(g, *this);
    g.EndPaint();
  }
  // Set last, so a static method that throws is tried again at the next Render.
  hasStatics_ = true;
}

void Offscreen::RenderAlterStatics(const RenderMethod& method) {
  Graphics& g = *GetStaticPart(0).graphics;
  g.ContinuePaint();
  method(g, *this);
  g.EndPaint();
}

void Offscreen::RenderMultiStatics(int id, const MultiRenderMethod& method) {
  Graphics& g = *GetStaticPart(id).graphics;
  g.BeginPaint();
  method(g, *this, id);
  g.EndPaint();
}

void Offscreen::Clear(int argb) {
  const host::TextureId target = image_->CheckUse().texture;
  if (!target) return;
  GetDevice().SetTarget(target);
  // Acts on the texture at once, ahead of the lists that Render submits later.
  GetDevice().Clear(SwapRedAndBlue(argb));
}

void Offscreen::Dispose() {
  IApplication::GetCurrentApp()->RunOnUiThread([this] { image_->Dispose(); });
}

}  // namespace brothwick
