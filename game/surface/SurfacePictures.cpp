/*
 * Cuts button pictures into pieces and draws them, or turns them into touch effects. Load fills
 * one image slot for each file, GetRect gives a piece's place and size on the surface, and
 * FindSource gives its place in the loaded picture.
 */
#include "game/surface/SurfacePictures.h"

#include "framework/io/JarInflater.h"
#include "framework/render/Graphics.h"
#include "framework/render/Image.h"

namespace brothwick {

// Only the spans are kept, so the tables behind them must outlive this object.
SurfacePictures::SurfacePictures(std::span<const File> files, std::span<const Piece> pieces,
                                 float scale)
    : files_(files), pieces_(pieces), scale_(scale), images_(files.size()) {}

void SurfacePictures::Load(const JarInflater& archive) {
  for (size_t i = 0; i < files_.size(); i++) {
    if (const auto file = archive.GetData(files_[i].name)) images_[i] = Image::Load(*file);
  }
}

RectF SurfacePictures::GetRect(int piece) const {
  const Piece& row = pieces_[piece];
  return {row.x * scale_, row.y * scale_, row.source.Width * scale_, row.source.Height * scale_};
}

void SurfacePictures::Draw(Graphics& g, float x, float y, int piece) const {
  const RectF rect = GetRect(piece);
  DrawScaled(g, x, y, rect.Width, rect.Height, piece);
}

// The given width and height replace the piece's own size, while its offset still comes from
// GetRect.
void SurfacePictures::DrawScaled(Graphics& g, float x, float y, float width, float height,
                                 int piece) const {
  const Ref<Image>& image = images_[pieces_[piece].file];
  if (!image) return;
  const RectF rect = GetRect(piece);
  const Rect source = FindSource(piece);
  g.DrawScaledImage(image, x + rect.X, y + rect.Y, width, height, source.X, source.Y, source.Width,
                    source.Height);
}

// Without a picture the effect has an empty source, and DrawEffect skips it.
// TouchEffectManager::Add sets the times.
TouchEffect SurfacePictures::MakeEffect(Ptr<SurfaceBase> surface, float x, float y,
                                        int piece) const {
  RectF area = GetRect(piece);
  area.X += x;
  area.Y += y;
  return {.surface = surface,
          .picture = images_[pieces_[piece].file],
          .source = FindSource(piece),
          .area = area};
}

Rect SurfacePictures::FindSource(int piece) const {
  const Piece& row = pieces_[piece];
  const Ref<Image>& image = images_[row.file];
  if (!image) return {};
  // A picture 480 wide, measured for 240, has ratio 2, so a source x of 15 becomes 30. The width's
  // ratio serves for heights too, so a finer picture must keep its proportions.
  const float ratio = static_cast<float>(image->GetWidth()) / files_[row.file].width;
  const auto scale = [ratio](int length) { return Truncate(ratio * length + 0.5f); };
  return {scale(row.source.X), scale(row.source.Y), scale(row.source.Width),
          scale(row.source.Height)};
}

}  // namespace brothwick
