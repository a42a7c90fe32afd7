/*
 * Paints a speech balloon at once or puts it off. Where the context has a task list, Draw adds a
 * copy with the current transform worked into its place and scale. Otherwise it shifts the origin
 * to the tip and lets DrawAtOrigin measure, place and paint.
 */
#include "framework/text/Balloon.h"

#include <algorithm>
#include <cmath>

#include "framework/render/Graphics.h"
#include "framework/render/RenderTasks.h"
#include "framework/text/BalloonParts.h"

namespace brothwick {

void Balloon::Draw(Graphics& g, float x, float y, float scale, std::optional<Edges> edges) const {
  scale *= scale_;
  if (const auto tasks = g.GetRenderTasks()) {
    const RectangleF unit = g.GetTransRect(0, 0, 1, 1);
    const Position place = g.GetTransPoint(x, y);
    Balloon later = *this;
    // The smaller side keeps the balloon undistorted: a transform that doubles x and triples y
    // doubles its scale.
    later.scale_ = scale * std::min(unit.Width(), unit.Height());
    tasks->balloons.AddElement({std::move(later), place.x, place.y});
    return;
  }
  std::optional<Edges> room;  // as seen from the tip
  // With the tip at 50 and a scale of 2, a left edge at 10 becomes -20.
  if (edges) room = {(edges->left - x) / scale, (edges->right - x) / scale};
  const Graphics::SavedState state(g);
  g.PushMatrix(Matrix::Scale(scale, scale));
  g.BeginLocalCoordination(x, y);
  g.PushFont(BalloonText::kSize);
  DrawAtOrigin(g, room);
  g.EndLocalCoordination();
}

void Balloon::DrawAtOrigin(Graphics& g, std::optional<Edges> room) const {
  const BalloonText text(g.GetFont(), text_);
  const BalloonFrame frame;
  Rect area = frame.PlaceAround({.Width = text.GetInnerWidth()});
  if (room) {
    // The left edge is applied last, so it wins where the balloon is wider than the room.
    area.X = std::min(area.X, static_cast<int>(std::floor(room->right)) - area.Width);
    area.X = std::max(area.X, static_cast<int>(std::ceil(room->left)));
  }
  frame.Draw(g, area);
  frame.DrawTail(g);

  const float x = static_cast<float>(frame.GetInside(area).X) - text.GetOverhang();
  const float y = static_cast<float>(area.Y + BalloonFrame::kTextTop);
  text.DrawShadow(g, x, y, COLOR_SHADOW);
  text.Draw(g, x, y, textColor_);
}

}  // namespace brothwick
