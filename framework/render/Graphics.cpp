/*
 * Keeps the drawing state of a paint: colours, modes, clips, matrices and order, each with a stack
 * for saving where one is needed. BeginPaint empties the figure list and resets the state, figures
 * then collect in the list, and EndPaint submits them for the screen, while those of a surface
 * stay in the list. Changes to scale, origin or drawing area rebuild the world matrix, and from it
 * and the pushed matrices comes the screen matrix that takes units to pixels. Clips are kept in
 * pixels of the target, so they do not move when a matrix changes later.
 */
#include "framework/render/Graphics.h"

#include <algorithm>
#include <cmath>
#include <limits>

#include "framework/render/Image.h"
#include "framework/render/Offscreen.h"
#include "framework/render/Texture.h"
#include "framework/text/GlyphAtlas.h"
#include "host/Host.h"
#include "host/Screen.h"
#include "runtime/math/Arithmetic.h"
#include "runtime/util/Log.h"

namespace brothwick {
namespace {

// Set by ContinuePaint and cleared by the destructor, so that it does not outlive its object.
// EndPaint leaves it in place.
Ptr<Graphics> current;

constexpr float kNone = std::numeric_limits<float>::quiet_NaN();

// Whether there was something to take.
template <class T>
bool Pop(Vector<T>& stack, T& value) {
  // An empty stack leaves the value untouched, which makes a Pop too many harmless to the state in
  // force.
  if (stack.IsEmpty()) return false;
  value = stack.LastElement();
  stack.RemoveElementAt(stack.Size() - 1);
  return true;
}

int Clamp(int channel) { return std::clamp(channel, 0, 255); }

// A size in the wrong direction comes from a mirrored figure.
host::PixelRect ToPixels(const RectangleF& rect) {
  // The small addition saves edges that rounding left just short of a pixel: 9.995 becomes 10,
  // while 9.5 stays 9.
  const auto whole = [](float edge) { return Truncate(edge + 0.01f); };
  // With the braces minmax returns values; without them it would return references to temporaries
  // that are gone after this line.
  const auto [left, right] = std::minmax({whole(rect.left), whole(rect.right)});
  const auto [top, bottom] = std::minmax({whole(rect.top), whole(rect.bottom)});
  return {left, top, right - left, bottom - top};
}

// Two corners are enough for what is not turned.
RectangleF MapRect(const Matrix& matrix, float x, float y, float width, float height) {
  const Position topLeft = matrix.Map(x, y);
  const Position bottomRight = matrix.Map(x + width, y + height);
  return {topLeft.x, topLeft.y, bottomRight.x, bottomRight.y};
}

}  // namespace

Graphics::Graphics() : Graphics(nullptr) {}
Graphics::Graphics(Ptr<Offscreen> surface) : surface_(surface) {}

Graphics::~Graphics() {
  if (current.get() == this) current = nullptr;
}

Ptr<Graphics> Graphics::GetCurrent() { return current; }

void Graphics::BeginPaint() {
  // A new number makes mesh records of earlier paints void, since their index ranges refer to a
  // list that is cleared here.
  paints_++;
  list_.Clear();
  textures_.RemoveAllElements();
  if (glyphs_) glyphs_->Trim();
  ContinuePaint();
}

void Graphics::ContinuePaint() {
  host::Screen& screen = host::Host::Get().GetScreen();
  // The size has to be known before ResetRender, which makes the drawing area and the clip from
  // it.
  width_ = surface_ ? surface_->GetWidth() : screen.GetWidth();
  height_ = surface_ ? surface_->GetHeight() : screen.GetHeight();
  ResetRender();
  current = this;
}

void Graphics::EndPaint() {
  // The figures of a surface remain in the list, where GetList offers them.
  if (surface_) return;
  host::Device& device = host::Host::Get().GetDevice();
  device.SetTarget(0);
  list_.Submit(device);
  list_.Clear();
  // Comes after the draw because the submitted runs name their textures by id alone.
  Texture::DestroyUnused();
}

void Graphics::ResetRender() {
  for (auto* stack : {&clips_, &imageClips_}) stack->RemoveAllElements();
  renderModes_.RemoveAllElements();
  blends_.RemoveAllElements();
  clipEnables_.RemoveAllElements();
  origins_.RemoveAllElements();
  matrices_.RemoveAllElements();
  renderQueues_.RemoveAllElements();
  fonts_.RemoveAllElements();

  color_ = BLACK;
  renderMode_ = {};
  blend_ = {};
  flip_ = FLIP_NONE;
  font_ = {};
  scale_ = 100;
  coordinations_ = 0;
  clipEnable_ = IsGUI();
  figureClip_ = FigureClip::Off;
  ClearImageClip();
  // Stays last: it rebuilds the matrices from the scale, the coordination count and the matrix
  // stack, which must all be reset by then.
  ClearRenderRect();
}

int Graphics::GetColorOfRGB(int r, int g, int b, int a) {
  // Clamping keeps a channel from spilling into its neighbours: 300, -5, 16 with alpha 255 gives
  // 0xFFFF0010.
  return Clamp(a) << 24 | Clamp(r) << 16 | Clamp(g) << 8 | Clamp(b);
}

void Graphics::SetRenderMode(Operator op, int srcRatio) {
  // With OP_ADD a single ratio means translucency: 100 leaves 155 parts to what is there.
  SetRenderMode(op, srcRatio, op == OP_ADD ? 255 - srcRatio : 255);
}

void Graphics::SetRenderMode(Operator op, int srcRatio, int dstRatio) {
  // Halves make a whole.
  if (op == OP_ADD && srcRatio + dstRatio == 256) dstRatio--;
  // OP_ADD with 128 and 128 is kept as 128 and 127, so that the parts make 255; the getters return
  // the changed number.
  renderMode_ = {op, srcRatio, dstRatio};
}

void Graphics::PushRenderMode(Operator op, int srcRatio, int dstRatio) {
  PushRenderMode();
  SetRenderMode(op, srcRatio, dstRatio);
}

void Graphics::PopRenderMode() { Pop(renderModes_, renderMode_); }

void Graphics::SetBlendMode(BlendMode mode, int argb) { blend_ = {mode, argb}; }

void Graphics::PushBlendMode(BlendMode mode, int argb) {
  PushBlendMode();
  SetBlendMode(mode, argb);
}

void Graphics::PopBlendMode() { Pop(blends_, blend_); }

// Sets the exact clip and its whole pixels together. The clip methods here go through it, as a
// change to one alone would let GetClip and GetScissor disagree.
void Graphics::SetTargetClip(const RectangleF& clip) {
  clip_ = clip;
  clipRegion_ = ToPixels(clip);
}

void Graphics::SetClip(float x, float y, float width, float height) {
  SetTargetClip(MapRect(GetFigureMatrix(x, y), x, y, width, height));
}

void Graphics::ClipRect(float x, float y, float width, float height) {
  const RectangleF area = MapRect(GetFigureMatrix(x, y), x, y, width, height);
  const float left = std::max(area.left, clip_.left);
  const float top = std::max(area.top, clip_.top);
  // Where the areas do not meet, the right edge is held at the left one: a clip of 0 to 100 and an
  // area of 150 to 200 give 150 to 150. Otherwise ToPixels would swap the edges and open a clip of
  // 50 pixels.
  SetTargetClip({left, top, std::max(left, std::min(area.right, clip_.right)),
                 std::max(top, std::min(area.bottom, clip_.bottom))});
}

void Graphics::PushClip(float x, float y, float width, float height) {
  PushClip();
  SetClip(x, y, width, height);
}

void Graphics::PushClipRect(float x, float y, float width, float height) {
  PushClip();
  ClipRect(x, y, width, height);
}

void Graphics::PopClip() {
  if (RectangleF clip; Pop(clips_, clip)) SetTargetClip(clip);
}

void Graphics::ClearClip() {
  SetTargetClip({static_cast<float>(renderRect_.left), static_cast<float>(renderRect_.top),
                 static_cast<float>(renderRect_.right), static_cast<float>(renderRect_.bottom)});
}

Rectangle Graphics::GetClip() const {
  const int left = Truncate(clip_.left), top = Truncate(clip_.top);
  // Position and size are cut separately: edges of 0.6 and 10.4 give 0 and 9, not 0 and 10.
  return {left, top, left + Truncate(clip_.Width()), top + Truncate(clip_.Height())};
}

void Graphics::PushClipEnable(bool enable) {
  clipEnables_.AddElement(clipEnable_);
  clipEnable_ = enable;
}

void Graphics::PopClipEnable() {
  if (char enable; Pop(clipEnables_, enable)) clipEnable_ = enable;
}

void Graphics::SetFigureClipBegin() {
  constexpr float kFar = std::numeric_limits<float>::max();
  figureClip_ = FigureClip::Defining;
  // Starts inside out, so that the first vertex sets all four sides.
  figureClipArea_ = {kFar, kFar, -kFar, -kFar};
}

void Graphics::SetFigureClipEnd() {
  figureClip_ = FigureClip::InForce;
  // Still inside out when no vertex came. ToPixels would sort such edges into a huge area, so a
  // default rectangle takes its place.
  if (figureClipArea_.right < figureClipArea_.left) figureClipArea_ = {};
}

void Graphics::ClearFigureClip() { figureClip_ = FigureClip::Off; }

// Returns true only while the area is being defined, after widening it to hold the vertices.
bool Graphics::AddToFigureClip(std::span<const host::Vertex> vertices) {
  if (figureClip_ != FigureClip::Defining) return false;
  auto& [left, top, right, bottom] = figureClipArea_;
  for (const host::Vertex& vertex : vertices) {
    left = std::min(left, vertex.x);
    top = std::min(top, vertex.y);
    right = std::max(right, vertex.x);
    bottom = std::max(bottom, vertex.y);
  }
  return true;
}

host::PixelRect Graphics::GetScissor() const {
  // A figure clip in force goes before the ordinary one and holds even where clipping is off.
  if (figureClip_ == FigureClip::InForce) return ToPixels(figureClipArea_);
  return clipEnable_ ? clipRegion_ : host::PixelRect{0, 0, width_, height_};
}

void Graphics::SetImageClip(float x, float y, float width, float height) {
  imageClip_ = {x, y, x + width, y + height};
}

void Graphics::PushImageClip(float x, float y, float width, float height) {
  PushImageClip();
  SetImageClip(x, y, width, height);
}

void Graphics::PopImageClip() { Pop(imageClips_, imageClip_); }

void Graphics::ClearImageClip() { imageClip_ = {kNone, kNone, kNone, kNone}; }

std::optional<RectangleF> Graphics::GetImageClip() const {
  return std::isnan(imageClip_.left) ? std::nullopt : std::optional(imageClip_);
}

void Graphics::SetRenderRect(int x, int y, int width, int height) {
  const auto scaled = [this](int units) {
    return Truncate(static_cast<float>(units) * scale_ / 100 + 0.01f);
  };
  // Start and size are scaled separately, so the size does not depend on the place: at 150
  // percent, an x of 1 and a width of 1 give 1 to 2, though 2 units alone would be 3 pixels.
  renderRect_ = {scaled(x), scaled(y), scaled(x) + scaled(width), scaled(y) + scaled(height)};
  SetOrigin(0, 0);
  ClearClip();
}

void Graphics::ClearRenderRect() {
  renderRect_ = {0, 0, width_, height_};
  SetOrigin(0, 0);
  ClearClip();
}

void Graphics::Screen(int width, int height) {
  const Matrix before = worldMatrix_;
  // Without scale, origin and offset the fill below is measured in pixels of the target; pushed
  // matrices still act on it.
  worldMatrix_ = {};
  UpdateScreenMatrix();
  SetRenderMode(OP_ADD, 128, 127);
  SetColor(BLACK);
  FillRect(0, 0, static_cast<float>(width_), static_cast<float>(height_));
  SetRenderMode();
  worldMatrix_ = before;
  // Follows the fill because it narrows the clip to the middle. The colour remains BLACK for the
  // caller, and the render mode is the default.
  SetRenderRect((width_ - width) / 2, (height_ - height) / 2, width, height);
}

void Graphics::Scale(float percent) {
  scale_ = percent;
  UpdateWorldMatrix();
}

void Graphics::SetOrigin(int x, int y) {
  origin_ = {x, y};
  UpdateWorldMatrix();
}

void Graphics::PushOrigin(int x, int y) {
  PushOrigin();
  SetOrigin(x, y);
}

void Graphics::PushOriginBy(int dx, int dy) { PushOrigin(origin_.x + dx, origin_.y + dy); }

void Graphics::PopOrigin() {
  if (Pop(origins_, origin_)) UpdateWorldMatrix();
}

void Graphics::UpdateWorldMatrix() {
  worldMatrix_ =
      Matrix::Translate(static_cast<float>(renderRect_.left), static_cast<float>(renderRect_.top));
  worldMatrix_.PreScale(scale_ / 100, scale_ / 100);
  // Each Pre step acts before those already there. With an area at 100, a scale of 200 and an
  // origin of 10, an x of 5 becomes (5 + 10) * 2 + 100 = 130.
  worldMatrix_.PreTranslate(static_cast<float>(origin_.x), static_cast<float>(origin_.y));
  UpdateScreenMatrix();
}

// Has to run after each change to the matrix stack, the pivot, the coordination count or the world
// matrix, because the result is stored and not worked out on reading.
void Graphics::UpdateScreenMatrix() {
  screenMatrix_ = GetLocalMatrix();
  if (coordinations_ > 0) screenMatrix_.PostTranslate(pivot_.x, pivot_.y);
  screenMatrix_.PostConcat(worldMatrix_);
}

void Graphics::PushMatrix(const Matrix& matrix) {
  matrices_.AddElement(matrix);
  UpdateScreenMatrix();
}

void Graphics::PopMatrix() {
  if (Matrix matrix; !Pop(matrices_, matrix)) {
    // Unlike the other pops here, one too many is logged.
    Log::Info(u"PopMatrix の呼び出し回数が PushMatrix を超えています");
  }
  UpdateScreenMatrix();
}

// With nothing pushed this replaces the world matrix itself, which lasts only until the scale, the
// origin or the drawing area is set again.
void Graphics::SetMatrix(const Matrix& matrix) {
  (matrices_.IsEmpty() ? worldMatrix_ : matrices_.LastElement()) = matrix;
  UpdateScreenMatrix();
}

Matrix Graphics::GetMatrix() const {
  return matrices_.IsEmpty() ? worldMatrix_ : matrices_.LastElement();
}

Matrix Graphics::GetLocalMatrix() const {
  Matrix all;
  // Goes from the oldest to the newest, each placed in front: after pushing A and then B, a point
  // passes through B first.
  for (const Matrix& matrix : matrices_.Span()) all.PreConcat(matrix);
  return all;
}

void Graphics::ClearLocalMatrix() {
  matrices_.RemoveAllElements();
  UpdateScreenMatrix();
}

bool Graphics::BeginCoordination(float x, float y) {
  if (!CheckLocalMatrix()) return false;
  // The outermost coordination becomes the pivot, and a nested one is a pushed translation.
  // Without a matrix nothing is counted, and the caller keeps its position.
  if (coordinations_++ == 0) {
    pivot_ = {x, y};
    UpdateScreenMatrix();
  } else {
    PushMatrix(Matrix::Translate(x, y));
  }
  return true;
}

void Graphics::EndLocalCoordination() {
  // Reached when the matching begin had no matrix to work with and counted nothing, so callers may
  // pair the two without asking.
  if (coordinations_ == 0) return;
  if (--coordinations_ > 0) {
    // Takes off the translation of the nested begin, so matrices pushed since then must be popped
    // before.
    PopMatrix();
  } else {
    UpdateScreenMatrix();
  }
}

Matrix Graphics::GetFigureMatrix(float& x, float& y) const {
  if (matrices_.IsEmpty() || coordinations_ > 0) return screenMatrix_;
  Matrix matrix = GetLocalMatrix();
  // The position is added after the local matrices, so the figure turns about itself: doubled at x
  // = 10, a corner 5 to the right lands at 20, not at 30.
  matrix.PostTranslate(x, y).PostConcat(worldMatrix_);
  x = y = 0;
  return matrix;
}

RectangleF Graphics::GetTransRect(float x, float y, float width, float height) const {
  return MapRect(screenMatrix_, x, y, width, height);
}

Position Graphics::GetAnchorPosition(float x, float y, int width, int height, int anchor) {
  const auto shift = [anchor](int size, int center, int end) {
    // The centre wins over the end, and half an odd size is rounded down: a width of 15 centred at
    // 100 begins at 93. Without a flag nothing is shifted.
    return static_cast<float>(anchor & center ? size / 2 : anchor & end ? size : 0);
  };
  return {x - shift(width, ANCHOR_CENTER, ANCHOR_RIGHT),
          y - shift(height, ANCHOR_MIDDLE, ANCHOR_BOTTOM)};
}

void Graphics::SetDepth(int depth) {
  DrawList::Order order = list_.GetOrder();
  order.depth = depth;
  list_.SetOrder(order);
}

void Graphics::SetDepthFront() {
  DrawList::Order order = list_.GetOrder();
  // An equal depth is enough, since the newer of two equal figures lies on top.
  order.depth = std::max(order.depth, list_.GetFront().depth);
  list_.SetOrder(order);
}

void Graphics::SetDepthLayer(int layer) {
  DrawList::Order order = list_.GetOrder();
  order.layer = layer;
  list_.SetOrder(order);
}

void Graphics::SetRenderQueue(int queue) {
  DrawList::Order order = list_.GetOrder();
  order.queue = queue;
  list_.SetOrder(order);
}

void Graphics::PushRenderQueue(int queue) {
  renderQueues_.AddElement(GetRenderQueue());
  SetRenderQueue(queue);
}

void Graphics::PopRenderQueue() {
  if (int queue; Pop(renderQueues_, queue)) SetRenderQueue(queue);
}

void Graphics::DeleteMeshes(const MeshRecord& record) {
  // A record of another paint is ignored; its range would blank unrelated figures.
  if (record.paint == paints_) list_.Erase(record.begin, record.end);
}

// Notes only how deep each stack is, not the values. What is set without a push before it
// therefore stays changed.
Graphics::SavedState::SavedState(Graphics& g)
    : g_(g),
      clips_(g.clips_.Size()),
      clipEnables_(g.clipEnables_.Size()),
      imageClips_(g.imageClips_.Size()),
      renderModes_(g.renderModes_.Size()),
      blends_(g.blends_.Size()),
      origins_(g.origins_.Size()),
      matrices_(g.matrices_.Size()),
      renderQueues_(g.renderQueues_.Size()),
      fonts_(g.fonts_.Size()) {}

// Uses the Pop methods instead of cutting the stacks, because they also renew the pixel clip and
// the matrices. Each must shorten its stack, or its loop would not end.
Graphics::SavedState::~SavedState() {
  while (g_.clips_.Size() > clips_) g_.PopClip();
  while (g_.fonts_.Size() > fonts_) g_.PopFont();
  while (g_.renderModes_.Size() > renderModes_) g_.PopRenderMode();
  while (g_.matrices_.Size() > matrices_) g_.PopMatrix();
  while (g_.blends_.Size() > blends_) g_.PopBlendMode();
  while (g_.clipEnables_.Size() > clipEnables_) g_.PopClipEnable();
  while (g_.origins_.Size() > origins_) g_.PopOrigin();
  while (g_.renderQueues_.Size() > renderQueues_) g_.PopRenderQueue();
  while (g_.imageClips_.Size() > imageClips_) g_.PopImageClip();
}

}  // namespace brothwick
