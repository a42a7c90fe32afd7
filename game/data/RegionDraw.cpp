#include "framework/render/Graphics.h"
#include "game/data/Region.h"
#include "game/drawing/LibMath.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/SebIds.h"

namespace brothwick::data {
namespace {

constexpr int kFaces = 5;
constexpr int kFaceShare = 100 / kFaces;  // per cent that each face stands for
constexpr int kFaceStep = 13;
enum FaceFrame : int { kFull, kEmpty };

}  // namespace

void Region::Draw(Graphics& g, int x, int y, Back back) const {
  const ResourceManager& pack = Lib::GetWindowPack();
  const Sprite picture = Lib::GetCell(pack.GetSeb(RESWINDOW_SEB_REGION), iconU_, iconV_);
  if (back == Back::Filled) {
    Lib::Fill(g, Graphics::GetColorOfRGB(81, 169, 247),
              {x, y, picture.width + 4, picture.height + 4});
    x += 2;
    y += 2;
  }
  Seb::Draw(g, x, y, pack.img, picture);
}

// A piece of the picture, in a frame.
void Region::DrawIconMini(Graphics& g, int x, int y) const {
  const ResourceManager& pack = Lib::GetWindowPack();
  const Sprite picture = Lib::GetCell(pack.GetSeb(RESWINDOW_SEB_REGION), iconU_, iconV_);
  Sprite piece = Lib::GetSprite(pack.GetSeb(RESWINDOW_SEB_REGION_SMALL), 0);
  piece.texId = picture.texId;
  piece.u = picture.u;
  piece.v = picture.v;
  Seb::Draw(g, x, y, pack.img, piece);
  Lib::Outline(g, Graphics::GetColorOfRGB(241, 93, 0),
               {x + piece.x, y + piece.y, piece.width, piece.height});
}

// Of the last face only the part is filled that belongs to the rest.
void Region::DrawSmileGraph(Graphics& g, int x, int y, int ratio) {
  const ResourceManager& pack = Lib::GetWindowPack();
  const Seb& face = pack.GetSeb(RESWINDOW_SEB_REGION_FACE);
  for (int i = 0; i < kFaces; i++) {
    pack.DrawSeb(g, x + i * kFaceStep, y, RESWINDOW_SEB_REGION_FACE, kEmpty);
    Sprite filled = Lib::GetSprite(face, kFull);
    filled.width = filled.width * Lib::GetRatio(ratio - i * kFaceShare, kFaceShare) / 100;
    if (filled.width > 0) Seb::Draw(g, x + i * kFaceStep, y, pack.img, filled);
  }
}

}  // namespace brothwick::data
