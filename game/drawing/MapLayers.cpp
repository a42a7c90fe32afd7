/*
 * Reads from a sheet how its layers are to be sorted on the map. Marks are layers with a negative
 * texId that follow the picture they describe, so each question is answered by looking one or more
 * layers ahead. Nothing is stored.
 */
#include "game/drawing/MapLayers.h"

#include "game/drawing/MapBase.h"

namespace brothwick {
namespace {

// What a sheet says about a layer stands behind it, as a layer of its own.
enum Mark : int { kIsFlat = -99, kSortLine = -100, kLights = -101 };

// Looks at the layer after the given one; past the last layer there is no mark.
std::optional<Sprite> FindMark(const Seb& sheet, int frame, int layer, Mark mark) {
  if (layer + 1 >= sheet.GetLayersNum()) return std::nullopt;
  const auto next = sheet.GetSprite(frame, layer + 1);
  return next && next->texId == mark ? next : std::nullopt;
}

bool IsFlat(const Seb& sheet, int frame, int layer, const Sprite& sprite) {
  return (sprite.width == MapBase::CHIP_W && sprite.height == MapBase::CHIP_H) ||
         FindMark(sheet, frame, layer, kIsFlat);
}

}  // namespace

bool MapLayers::IsFlat(const Seb& sheet, int frame, int layer) {
  const auto sprite = sheet.GetSprite(frame, layer);
  return sprite && sprite->texId >= 0 && !FindMark(sheet, frame, layer, kLights) &&
         brothwick::IsFlat(sheet, frame, layer, *sprite);
}

bool MapLayers::HasLights(const Seb& sheet, int frame, int layer) {
  return FindMark(sheet, frame, layer + 1, kLights).has_value();
}

std::optional<int> MapLayers::GetSortLine(const Seb& sheet, int frame, int layer) {
  const auto sprite = sheet.GetSprite(frame, layer);
  if (!sprite || sprite->texId < 0) return std::nullopt;
  if (FindMark(sheet, frame, layer, kLights)) return std::nullopt;
  if (brothwick::IsFlat(sheet, frame, layer, *sprite)) return std::nullopt;
  // Lights take up two more layers, their picture and their mark. For layer 4 the sort line is
  // then sought in layer 7, otherwise in layer 5.
  const int last = HasLights(sheet, frame, layer) ? layer + 2 : layer;
  if (const auto mark = FindMark(sheet, frame, last, kSortLine)) return mark->y;
  // Without a mark, the picture's lower edge is the line.
  return sprite->y + sprite->height;
}

int MapLayers::GetFlipShift(const Seb& sheet) {
  return sheet.IsFlipHorizontal() ? MapBase::CHIP_W : 0;
}

}  // namespace brothwick
