#include <algorithm>

#include "game/data/ClerkModel.h"
#include "game/data/MasterModel.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/ResourcePacks.h"

namespace brothwick::data {
namespace {

// What a sheet of the clerk pack shows, by the numbers that stand there for pictures. Tools have a
// picture of their own for each number.
enum Part : int {
  IMG_BODY,
  IMG_HEAD,
  IMG_ARM,
  IMG_CAP,
  IMG_DIPPER,
  IMG_BOWL,
  IMG_SETOUT_FINISH = 9,
  IMG_TRAY
};
constexpr int kCapPicture = 200, kFirstTool = 201;
constexpr int kCappedHeads = 0;
constexpr int kTrays = 55;  // a sheet for each direction, a frame for each size

void DrawPicture(Graphics& g, int x, int y, const ResourceManager& pack, Sprite part, int picture) {
  part.texId = picture;
  Seb::Draw(g, x, y, pack.img, part);
}

void DrawTool(Graphics& g, int x, int y, const Sprite& part) {
  DrawPicture(g, x, y, *ResourcePacks::GetInstance().resClerk_, part,
              kFirstTool + part.texId - IMG_DIPPER);
}

// What he holds or the next guest's ramen, or else an empty or a finished bowl. Those of a shop are
// cut like the plain ones.
void DrawBowl(Graphics& g, int x, int y, const Sprite& part, const ClerkModel::Service& service) {
  if (!service.bowl) return DrawTool(g, x, y, part);
  if (!service.ramen.empty()) {
    return service.bowl->DrawServed(g, x + part.x, y + part.y, service.ramen.front().meal);
  }
  DrawPicture(g, x, y, *ResourcePacks::GetInstance().resBowl_, part, service.bowl->miniImgID_);
}

// The sheet of capped heads has four frames for each expression: from behind, from the front, and
// both mirrored.
int GetCapFrame(const Sprite& head) {
  const int column = head.width > 0 ? head.u / head.width : 0;
  const int row = head.height > 0 ? head.v / head.height : 0;
  if (row == 0) return column * 4 + (head.mirroredX ? 3 : 0);
  return row == 1 ? column * 4 + (head.mirroredX ? 2 : 1) : column * 4;
}

void DrawCapHead(Graphics& g, int x, int y, const Sprite& head, const ClerkModel::Look& look) {
  const ResourcePacks& packs = ResourcePacks::GetInstance();
  const Seb& sheet = packs.resClerk_->GetSeb(kCappedHeads);
  const int frame = GetCapFrame(head);
  for (int layer = 0; layer < sheet.GetLayersNum(); layer++) {
    std::optional<Sprite> part = sheet.GetSprite(frame, layer);
    if (!part) continue;
    if (part->texId == IMG_HEAD) {
      DrawPicture(g, x + head.x, y + head.y, *packs.resHead_, *part, look.head);
    } else if (part->texId == IMG_CAP) {
      part->u += look.workerRank * part->width;
      part->v += look.workerType * 2 * part->height;
      DrawPicture(g, x + head.x, y + head.y + 2, *packs.resClerk_, *part, kCapPicture);
    }
  }
}

void DrawHeadPart(Graphics& g, int x, int y, const Sprite& head, const ClerkModel::Look& look) {
  const bool hasCap = look.workerType != -1 && look.workerRank != -1;
  if (hasCap) return DrawCapHead(g, x, y, head, look);
  DrawPicture(g, x, y, *ResourcePacks::GetInstance().resHead_, head, look.head);
}

// The part's mirroring tells the direction. A tray at the left hangs from its right end.
void DrawTray(Graphics& g, int x, int y, const Sprite& tray, const ClerkModel::Service& service) {
  const int direction = tray.mirroredX ? (tray.mirroredY ? 3 : 2) : (tray.mirroredY ? 0 : 1);
  const Seb& sheet = ResourcePacks::GetInstance().resClerk_->GetSeb(kTrays + direction);
  x += tray.x + (tray.mirroredX ? tray.width : 0);
  y += tray.y;
  auto ramen = service.ramen.begin();
  for (int layer = 0; layer < sheet.GetLayersNum(); layer++) {
    const std::optional<Sprite> part = sheet.GetSprite(service.trayRoom - 1, layer);
    if (!part) continue;
    if (part->texId == IMG_TRAY) DrawTool(g, x, y, *part);
    if (part->texId != IMG_BOWL || !service.bowl) continue;
    ramen = std::ranges::find(ramen, service.ramen.end(), true, &ClerkModel::Ramen::isOnTray);
    if (ramen == service.ramen.end()) return;
    service.bowl->DrawServed(g, x + part->x, y + part->y, ramen++->meal);
  }
}

}  // namespace

void ClerkModel::Draw(Graphics& g, int x, int y, int seb, int frame, const Look& look,
                      const Service& service) {
  const ResourcePacks& packs = ResourcePacks::GetInstance();
  const Seb& sheet = packs.resClerk_->GetSeb(seb);
  for (int layer = 0; layer < sheet.GetLayersNum(); layer++) {
    const std::optional<Sprite> part = sheet.GetSprite(frame, layer);
    if (!part || part->texId < 0 || part->texId == IMG_CAP) continue;
    switch (part->texId) {
      case IMG_BODY: DrawPicture(g, x, y, *packs.resClerk_, *part, look.body); break;
      case IMG_HEAD: DrawHeadPart(g, x, y, *part, look); break;
      case IMG_ARM: DrawPicture(g, x, y, *packs.resClerkArm_, *part, look.arm); break;
      case IMG_BOWL:
      case IMG_SETOUT_FINISH: DrawBowl(g, x, y, *part, service); break;
      case IMG_TRAY: DrawTray(g, x, y, *part, service); break;
      default: DrawTool(g, x, y, *part);
    }
  }
}

void ClerkModel::Draw(Graphics& g, int x, int y, int seb, int frame) const {
  const int frames = ResourcePacks::GetInstance().resClerk_->GetSeb(seb).GetMaxFrame();
  Draw(g, x, y, seb, frame % frames, GetLook(), {});
}

void ClerkModel::DrawHead(Graphics& g, int x, int y, int expression, int direction) const {
  constexpr int kHeads = 0;
  Sprite head = Lib::GetSprite({*ResourcePacks::GetInstance().resHead_, kHeads}, direction);
  if (!IsWorker()) head.u += expression * head.width;
  DrawHeadPart(g, x, y, head, GetLook());
}

void MasterModel::Draw(Graphics& g, int x, int y, int seb, int frame) const {
  ClerkModel::Draw(g, x, y, seb, frame, {imgHead_, imgBody_, imgArm_}, {});
}

}  // namespace brothwick::data
