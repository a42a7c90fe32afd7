#include "framework/text/Balloon.h"

#include <algorithm>
#include <cmath>

#include "framework/app/IApplication.h"
#include "framework/io/ResourceManager.h"
#include "framework/render/Graphics.h"
#include "framework/render/RenderTasks.h"
#include "framework/text/Language.h"
#include "framework/text/Markup.h"
#include "framework/text/Pictograph.h"
#include "framework/text/TextLayout.h"

namespace brothwick {
namespace {

constexpr int kFontSize = 9;

// The framework's sheet of the frame, and the frames that its parts are.
constexpr int kSheet = 3;
enum Part { TopLeft, Top, TopRight, Left, Middle, Right, BottomLeft, Bottom, BottomRight, Tail };

// The sprite that a part consists of.
Sprite GetPart(const ResourceManager& pack, Part part) {
  return pack.GetSeb(kSheet).GetSprite(part, 0).value_or(Sprite());
}

// Fills an area with a part of the frame, again and again.
void Tile(Graphics& g, const ResourceManager& pack, Part part, const Rect& area) {
  const Sprite sprite = GetPart(pack, part);
  if (sprite.texId < 0 || sprite.width <= 0 || sprite.height <= 0) return;
  for (int y = 0; y < area.Height; y += sprite.height) {
    for (int x = 0; x < area.Width; x += sprite.width) {
      g.DrawImage(pack.img[sprite.texId], static_cast<float>(area.X + x),
                  static_cast<float>(area.Y + y), sprite.u, sprite.v,
                  std::min(sprite.width, area.Width - x), std::min(sprite.height, area.Height - y));
    }
  }
}

bool HasMarkup(StringView text) { return text.find(u'<') != StringView::npos; }

int MeasureText(const Font& font, StringView text) {
  if (!HasMarkup(text)) return font.StringWidth(text);
  return static_cast<int>(TextLayout::StringWidthF({}, font, text) + 0.01f);
}

void DrawText(Graphics& g, StringView text, float x, float y, int color) {
  if (HasMarkup(text)) {
    g.DrawString2(text, x, y, Graphics::kTopLeft, color);
  } else {
    g.DrawString(text, x, y, Graphics::kTopLeft, color);
  }
}

void DrawShadow(Graphics& g, StringView text, float x, float y) {
  const Pictograph::Hidden once;
  for (const float below : {0.5f, 0.25f}) DrawText(g, text, x, y + below, Balloon::COLOR_SHADOW);
}

// The corners, the edges and the middle between them, and the tail with its tip at the origin.
void DrawFrame(Graphics& g, const ResourceManager& pack, const Rect& frame) {
  const Sprite topLeft = GetPart(pack, TopLeft), bottomRight = GetPart(pack, BottomRight);
  const int x[] = {frame.X, frame.X + topLeft.width, frame.Right() - bottomRight.width,
                   frame.Right()};
  const int y[] = {frame.Y, frame.Y + topLeft.height, frame.Bottom() - bottomRight.height,
                   frame.Bottom()};
  for (int part = TopLeft; part <= BottomRight; part++) {
    const int column = part % 3, row = part / 3;
    Tile(g, pack, static_cast<Part>(part),
         {x[column], y[row], x[column + 1] - x[column], y[row + 1] - y[row]});
  }
  pack.DrawSeb(g, -5, -6, kSheet, Tail);
}

}  // namespace

void Balloon::Draw(Graphics& g, float x, float y, float scale, std::optional<Edges> edges) const {
  scale *= scale_;
  if (const auto tasks = g.GetRenderTasks()) {
    const RectangleF unit = g.GetTransRect(0, 0, 1, 1);
    const Position place = g.GetTransPoint(x, y);
    Balloon later = *this;
    later.scale_ = scale * std::min(unit.Width(), unit.Height());
    tasks->balloons.AddElement({std::move(later), place.x, place.y});
    return;
  }
  std::optional<Edges> room;  // as seen from the tip
  if (edges) room = {(edges->left - x) / scale, (edges->right - x) / scale};
  const Graphics::SavedState state(g);
  g.PushMatrix(Matrix::Scale(scale, scale));
  g.BeginLocalCoordination(x, y);
  g.PushFont(kFontSize);
  DrawAtOrigin(g, room);
  g.EndLocalCoordination();
}

void Balloon::DrawAtOrigin(Graphics& g, std::optional<Edges> room) const {
  const String text = Language::LT(text_);
  const int textWidth = MeasureText(g.GetFont(), text);
  // The corners cover the ends of the text. An even width keeps the tail in the middle.
  const int innerWidth = std::max(textWidth - 3, 0) & ~1;
  const auto app = IApplication::GetCurrentApp();
  const auto pack = app ? app->GetResource() : nullptr;
  const Sprite topLeft = pack ? GetPart(*pack, TopLeft) : Sprite();
  const Sprite bottomRight = pack ? GetPart(*pack, BottomRight) : Sprite();

  Rect frame{.Width = topLeft.width + innerWidth + bottomRight.width,
             .Height = topLeft.height + bottomRight.height};
  frame.X = -frame.Width / 2 - 1;
  frame.Y = -frame.Height - 2;
  if (room) {
    frame.X = std::min(frame.X, static_cast<int>(std::floor(room->right)) - frame.Width);
    frame.X = std::max(frame.X, static_cast<int>(std::ceil(room->left)));
  }
  if (pack) DrawFrame(g, *pack, frame);

  const float x =
      static_cast<float>(frame.X + topLeft.width) - static_cast<float>(textWidth - innerWidth) / 2;
  const float y = static_cast<float>(frame.Y + 4);
  DrawShadow(g, RemoveTags(text, Tag::Color), x, y);
  DrawText(g, text, x, y, textColor_);
}

}  // namespace brothwick
