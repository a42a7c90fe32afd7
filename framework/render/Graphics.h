#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <optional>
#include <span>

#include "framework/render/DrawList.h"
#include "framework/render/Matrix.h"
#include "framework/render/Rectangle.h"
#include "framework/text/Font.h"
#include "runtime/compat/Ref.h"
#include "runtime/compat/Text.h"
#include "runtime/compat/Vector.h"

namespace brothwick {

class GlyphAtlas;
class Image;
class Offscreen;
class TextFormat;
class Texture;
struct RenderTasks;

// Draws everything that the player sees: on the screen, or into a surface. Every draw method gets
// one. Units are the layout's; the scale, the origin and the matrices take them to the pixels of
// the target, y downwards. Colours are ARGB, so one without alpha draws nothing.
//
// State is set for what follows. A Push saves it first and the Pop restores it; a Pop too many does
// nothing. A SavedState takes back, at its end, all that was pushed since. A paint begins afresh.
class Graphics {
 public:
  static constexpr int AQUA = 0xFF00FFFF, BLACK = 0xFF000000, BLUE = 0xFF0000FF,
                       FUCHSIA = 0xFFFF00FF, GRAY = 0xFF808080, GREEN = 0xFF008000,
                       LIME = 0xFF00FF00, MAROON = 0xFF800000, NAVY = 0xFF000080,
                       OLIVE = 0xFF808000, PURPLE = 0xFF800080, RED = 0xFFFF0000,
                       SILVER = 0xFFC0C0C0, TEAL = 0xFF008080, WHITE = 0xFFFFFFFF,
                       YELLOW = 0xFFFFFF00;

  enum Anchor : int {  // one of each three
    ANCHOR_LEFT = 1,
    ANCHOR_CENTER = 2,
    ANCHOR_RIGHT = 4,
    ANCHOR_TOP = 16,
    ANCHOR_MIDDLE = 32,
    ANCHOR_BOTTOM = 64,
  };
  static constexpr int kTopLeft = ANCHOR_LEFT | ANCHOR_TOP, kTopCenter = ANCHOR_CENTER | ANCHOR_TOP,
                       kCenter = ANCHOR_CENTER | ANCHOR_MIDDLE;

  enum Flip : int {
    FLIP_NONE,
    FLIP_HORIZONTAL,
    FLIP_VERTICAL,
    FLIP_ROTATE,  // half a turn
    FLIP_ROTATE_LEFT,
    FLIP_ROTATE_RIGHT,  // turns left as well: pictures are made for it
  };

  enum Operator : int { OP_REPL, OP_ADD, OP_SUB };
  enum BlendMode : int { BLEND_NONE, BLEND_COLOR, BLEND_LIGHT, BLEND_GRAYSCALE };

  Graphics();                                 // for the screen
  explicit Graphics(Ptr<Offscreen> surface);  // its figures wait until the surface is drawn
  ~Graphics();
  Graphics(const Graphics&) = delete;
  Graphics& operator=(const Graphics&) = delete;

  // A paint. EndPaint sends the screen's figures to the graphics card.
  void BeginPaint();
  void ContinuePaint();  // keeps the figures of the last one
  void EndPaint();
  void ResetRender();                       // to the state in which a paint begins
  bool IsGUI() const { return !surface_; }  // draws on the screen

  // Colours.
  void SetColor(int argb) { color_ = argb; }
  void SetColor(int r, int g, int b, int a = 255) { color_ = GetColorOfRGB(r, g, b, a); }
  int GetColor() const { return color_; }
  static int GetColorOfRGB(int r, int g, int b, int a = 255);  // each held within 0 to 255

  // How figures mix with what is there, in parts of 255. OP_ADD with parts that make 255 is
  // translucency, OP_ADD 255, 255 is light, OP_SUB takes light away, OP_REPL below 255 darkens.
  void SetRenderMode() { SetRenderMode(OP_REPL, 255, 0); }
  void SetRenderMode(Operator op, int srcRatio);
  void SetRenderMode(Operator op, int srcRatio, int dstRatio);
  Operator GetRenderModeOperator() const { return renderMode_.op; }
  int GetRenderModeSrcRatio() const { return renderMode_.src; }
  void PushRenderMode() { renderModes_.AddElement(renderMode_); }
  void PushRenderMode(Operator op, int srcRatio, int dstRatio);
  void PopRenderMode();

  // BLEND_LIGHT lights figures with the colour, BLEND_COLOR paints them over by its alpha.
  void SetBlendMode(BlendMode mode, int argb);

  // Clipping. On surfaces it is off.
  void SetClip(float x, float y, float width, float height);
  void ClipRect(float x, float y, float width, float height);  // narrows the clip
  void PushClip() { clips_.AddElement(clip_); }
  void PushClipRect(float x, float y, float width, float height);
  void PopClip();
  void ClearClip();
  Rectangle GetClip() const;  // in pixels of the target

  // Cuts pictures alone, before they are turned or flipped. NaN leaves an axis free.
  void SetImageClip(float x, float y, float width, float height);
  void PushImageClip() { imageClips_.AddElement(imageClip_); }
  void PushImageClip(float x, float y, float width, float height);
  void PopImageClip();
  void ClearImageClip();

  // The drawing area within the target, at the scale in force; it takes the origin and the clip
  // back.
  void SetRenderRect(int x, int y, int width, int height);
  void ClearRenderRect();
  void Scale(float percent);  // 100 draws a unit as a pixel
  float GetScale() const { return scale_; }

  void SetOrigin(int x, int y);
  int GetOriginX() const { return origin_.x; }
  int GetOriginY() const { return origin_.y; }
  void PushOrigin() { origins_.AddElement(origin_); }
  void PushOrigin(int x, int y);
  void PushOriginBy(int dx, int dy);
  void PopOrigin();

  // Matrices turn and scale each figure about its own position, or all of them about a common one
  // between BeginLocalCoordination and its end; that takes the position over and sets it to 0. The
  // newest matrix acts first.
  void PushMatrix(const Matrix& matrix = {});
  void PopMatrix();
  Matrix GetLocalMatrix() const;
  bool CheckLocalMatrix() const { return !matrices_.IsEmpty() || coordinations_ > 0; }
  template <class T>
  void BeginLocalCoordination(T& x, T& y) {
    if (BeginCoordination(static_cast<float>(x), static_cast<float>(y))) x = y = 0;
  }
  void EndLocalCoordination();

  Position GetTransPoint(float x, float y) const { return screenMatrix_.Map(x, y); }
  RectangleF GetTransRect(float x, float y, float width, float height) const;  // unless turned

  // Where an object of that size begins when it is anchored at (x, y).
  static Position GetAnchorPosition(float x, float y, int width, int height, int anchor);

  // Order on a surface: what is deeper lies beneath whatever is less deep, and newer figures on top
  // of older ones. The screen knows only the latter.
  void SetDepth(int depth);  // larger is nearer

  class SavedState {
   public:
    explicit SavedState(Graphics& g);
    ~SavedState();
    SavedState(const SavedState&) = delete;
    SavedState& operator=(const SavedState&) = delete;

   private:
    Graphics& g_;
    int clips_, clipEnables_, imageClips_, renderModes_, blends_, origins_, matrices_,
        renderQueues_, fonts_;
  };

  // Shapes, in the current colour.
  void FillRect(float x, float y, float width, float height);
  void DrawRect(float x, float y, float width, float height);  // covers width + 1 by height + 1
  void DrawRect2(float x, float y, float width, float height);
  // Includes both ends, but a straight line of width 1 that runs left or up loses both.
  void DrawLine(float x1, float y1, float x2, float y2, float lineWidth);

  // Pictures. An absent one is logged and draws nothing.
  void SetFlipMode(Flip flip) { flip_ = flip; }
  void DrawImage(Ptr<Image> image, float x, float y);
  void DrawImage(Ptr<Image> image, float x, float y, int sx, int sy, int width, int height);
  void DrawScaledImage(Ptr<Image> image, float x, float y, float width, float height, int sx,
                       int sy, int sourceWidth, int sourceHeight);

  // The current font.
  void SetFont(const Font& font);
  const Font& GetFont() const { return font_; }
  void PushFont() { fonts_.AddElement(font_); }
  void PushFont(const Font& font);
  void PushFont(int size);
  void PopFont();
  int StringWidth(StringView text) { return font_.StringWidth(text); }
  int StringWidth(const TextFormat& format, StringView text);
  float StringWidthF(StringView text) { return font_.StringWidthF(text); }

  // A line of text, given in Japanese and translated here; the format fits its translation in. The
  // colour is this text's alone.
  void DrawString(StringView text, float x, float y, int anchor = kTopLeft,
                  std::optional<int> color = {});
  void DrawString(const TextFormat& format, StringView text, float x, float y,
                  int anchor = kTopLeft, std::optional<int> color = {});
  void DrawString(int64_t number, float x, float y, int anchor = kTopLeft);
  void DrawString(const TextFormat& format, int64_t number, float x, float y,
                  int anchor = kTopLeft);
  // With mark-up, see Markup.h.
  void DrawString2(StringView text, float x, float y, int anchor = kTopLeft,
                   std::optional<int> color = {});
  void DrawString2(const TextFormat& format, StringView text, float x, float y,
                   int anchor = kTopLeft, std::optional<int> color = {});
  // Outlined in a colour, the second one with mark-up.
  void DrawStringBold(StringView text, float x, float y, int color, int anchor = kTopLeft);
  void DrawStringBold(const TextFormat& format, StringView text, float x, float y, int color,
                      int anchor = kTopLeft);
  void DrawStringBold2(const TextFormat& format, StringView text, float x, float y, int color,
                       int anchor = kTopLeft);
  // Just as it is: translated already, without mark-up, in the current colour.
  void DrawLetters(const Font& font, StringView text, float x, float y, int anchor = kTopLeft);
  void DrawLettersBold(const Font& font, StringView text, float x, float y, int color,
                       int anchor = kTopLeft);

  // Whether DrawString and its measures obey mark-up too.
  static bool IsAutoTextLayout();
  static int GetLineSpace();  // between the lines of DrawString2; 0 keeps a text in one line
  static void SetOutlineWidth(float units);

  // Whoever looks for a text hears of each line on the screen, and where its middle is, in pixels.
  using LineReader = std::function<void(StringView line, Position middle)>;
  static void SetLineReader(LineReader reader);

  // For texts: one character, in pixels of the target, from its place in the texture of glyphs
  // (0 to 1). Texts obey the clip even where it is off, and of the modes only translucency and
  // darkening, which GetTextColor includes.
  void DrawGlyph(host::TextureId glyphs, const RectangleF& pixels, const RectangleF& source,
                 int color);
  int GetTextColor() const;
  // Where texts and balloons go on a surface; none on the screen.
  Ptr<RenderTasks> GetRenderTasks();

  // For surfaces: what was drawn since the paint began.
  DrawList& GetList() { return list_; }

  // For other editions: nothing in the program calls these.
  static Ptr<Graphics> GetCurrent();  // the one of the newest paint
  int GetRenderModeDstRatio() const { return renderMode_.dst; }
  BlendMode GetBlendMode() const { return blend_.mode; }
  int GetBlendColor() const { return blend_.argb; }
  void PushBlendMode() { blends_.AddElement(blend_); }
  void PushBlendMode(BlendMode mode, int argb);
  void PopBlendMode();
  float StringWidthF(const TextFormat& format, StringView text);
  static void SetAutoTextLayout(bool enable);
  static void SetLineSpace(int units);
  static float GetOutlineWidth();
  // Pictures grow by this much, half on each side, so that no gap shows between neighbours.
  static void SetImageExpand(float units) { imageExpand_ = units; }

  // Replaces whatever the modes make of a figure's way to mix, until it is set to none: the only
  // thing that outlives the paint.
  void SetMaterial(std::optional<host::Blend> material) { material_ = material; }

  void Screen(int width, int height);  // draws in the middle, the rest of the target darkened
  void PushClip(float x, float y, float width, float height);
  RectangleF GetRenderRect() const { return clip_; }  // the clip, to a part of a pixel
  std::optional<RectangleF> GetImageClip() const;
  void SetClipEnable(bool enable) { clipEnable_ = enable; }  // for surfaces, too
  bool IsClipEnable() const { return clipEnable_; }
  void PushClipEnable(bool enable);
  void PopClipEnable();
  // Clips to the rectangle around the figures drawn between the first two.
  void SetFigureClipBegin();
  void SetFigureClipEnd();
  void ClearFigureClip();

  void SetMatrix(const Matrix& matrix);  // in place of the newest
  Matrix GetMatrix() const;
  const Matrix& GetScreenMatrix() const { return screenMatrix_; }  // from units to pixels
  void ClearLocalMatrix();

  // Higher layers lie on top, then higher queues, and only then what is nearer.
  void SetDepthLayer(int layer);
  void SetRenderQueue(int queue);
  int GetRenderQueue() const { return list_.GetOrder().queue; }
  void PushRenderQueue(int queue);
  void PopRenderQueue();
  void SetDepthFront();  // before everything so far

  // Figures of a static part that can be taken back later. Once the part is drawn anew, there is
  // nothing left to take.
  struct MeshRecord {
    int paint = 0;
    uint32_t begin = 0, end = 0;
  };
  void BeginMeshRecord() { meshRecord_ = {paints_, list_.GetEnd()}; }
  MeshRecord EndMeshRecord() { return {meshRecord_.paint, meshRecord_.begin, list_.GetEnd()}; }
  void DeleteMeshes(const MeshRecord& record);

  // Any figure, with or without a picture. Matrices turn it about the pivot, or else about the top
  // left corner of all that it covers.
  struct Corner {
    float x = 0, y = 0;
    float sx = 0, sy = 0;      // in the picture
    std::optional<int> color;  // otherwise white with a picture, the current colour without
  };
  void DrawPolygons(Ptr<Image> image, std::span<const Corner> corners,
                    std::span<const uint32_t> triangles, std::optional<Position> pivot = {});

 private:
  struct RenderMode {
    Operator op = OP_REPL;
    int src = 255, dst = 0;
  };
  struct BlendSetting {
    BlendMode mode = BLEND_NONE;
    int argb = 0;
  };
  struct Origin {
    int x = 0, y = 0;
  };
  // One of the draws that a render mode takes: parts of 255 of the figure's colour and alpha.
  struct Pass {
    host::Blend blend = host::Blend::Alpha;
    int color = 255, alpha = 255;
    bool blends = true;  // obeys BLEND_COLOR
  };
  struct Passes {
    Pass passes[2];
    int count = 0;
    const Pass* begin() const { return passes; }
    const Pass* end() const { return passes + count; }
  };
  enum class FigureClip { Off, Defining, InForce };

  Passes GetPasses() const;
  uint32_t GetShapeColor(const Pass& pass, int argb) const;
  uint32_t GetPictureColor(const Pass& pass, int argb) const;
  int GetLight() const { return blend_.mode == BLEND_LIGHT ? blend_.argb : WHITE; }

  bool BeginCoordination(float x, float y);
  void UpdateWorldMatrix();
  void UpdateScreenMatrix();
  // Takes a figure at (x, y) to the target. The position is 0 afterwards where matrices turn the
  // figure about it.
  Matrix GetFigureMatrix(float& x, float& y) const;

  void SetTargetClip(const RectangleF& clip);
  host::PixelRect GetScissor() const;  // of shapes
  bool AddToFigureClip(std::span<const host::Vertex> vertices);

  static bool IsThere(Ptr<Image> image);  // otherwise logs it
  // The corners may give colours to the vertices.
  void AddShape(std::span<host::Vertex> vertices, std::span<const uint32_t> triangles,
                std::span<const Corner> colors = {});
  void AddShape(std::span<const Position> corners, std::span<const uint32_t> triangles);
  void AddPicture(Image& image, std::span<host::Vertex> vertices,
                  std::span<const uint32_t> triangles, std::span<const Corner> colors = {});
  host::PixelRect GetPictureScissor() const;
  void DrawPicture(Image& image, const RectangleF& place, const RectangleF& source);
  void DrawTasks(const RenderTasks& tasks, const RectangleF& place, const RectangleF& source);
  void Keep(const Ref<Texture>& texture);

  static inline float imageExpand_ = 0.2f;

  Ptr<Offscreen> surface_;
  int paints_ = 0;
  MeshRecord meshRecord_;
  int width_ = 0, height_ = 0;  // of the target
  DrawList list_;
  Vector<Ref<Texture>> textures_;  // that the figures of a surface show

  int color_ = BLACK;
  RenderMode renderMode_;
  Vector<RenderMode> renderModes_;
  BlendSetting blend_;
  Vector<BlendSetting> blends_;
  std::optional<host::Blend> material_;

  RectangleF clip_;
  host::PixelRect clipRegion_{};
  Vector<RectangleF> clips_;
  bool clipEnable_ = true;
  Vector<char> clipEnables_;
  FigureClip figureClip_ = FigureClip::Off;
  RectangleF figureClipArea_;
  RectangleF imageClip_;
  Vector<RectangleF> imageClips_;

  Rectangle renderRect_;
  float scale_ = 100;
  Origin origin_;
  Vector<Origin> origins_;
  Vector<Matrix> matrices_;
  Position pivot_;
  int coordinations_ = 0;
  Matrix worldMatrix_;
  Matrix screenMatrix_;
  Vector<int> renderQueues_;

  std::vector<host::Vertex> vertices_;  // of the figure that is being drawn

  Flip flip_ = FLIP_NONE;
  Font font_;
  std::unique_ptr<GlyphAtlas> glyphs_;
  Vector<Font> fonts_;
};

}  // namespace brothwick
