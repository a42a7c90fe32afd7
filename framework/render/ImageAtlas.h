#pragma once

#include <vector>

#include "framework/render/Texture.h"
#include "runtime/compat/Ref.h"

namespace brothwick {

// Finds room for small pictures side by side in large textures, so that the sprites of a crowded
// street leave in a few draws. Room is not given out twice: a texture goes when the last of its
// pictures does.
class ImageAtlas {
 public:
  struct Place {
    Ref<Texture> texture;
    int x = 0, y = 0;
  };

  static bool IsSmall(int width, int height);
  Place Add(int width, int height);

 private:
  // Pictures of about the same height stand in one row.
  struct Row {
    int y, height;
    int used;  // width
  };
  Row* FindRow(int width, int height);

  Ref<Texture> page_;
  std::vector<Row> rows_;
};

}  // namespace brothwick
