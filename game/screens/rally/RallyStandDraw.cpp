/*
 * Puts a rally's stand together from the layers of one sheet and finds the clerks who stand behind
 * its counter. A frame of the sheet is a state of the stand, and GetPart shifts the layers that
 * differ from place to place. Drawing and taking apart both go through it, so they show the same
 * look.
 */
#include "game/screens/rally/RallyStandDraw.h"

#include "game/data/ClerkModel.h"
#include "game/data/DataTables.h"
#include "game/data/EnemyStoreModel.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/SebIds.h"
#include "game/map/StoreInfo.h"
#include "game/map/people/HumanClerk.h"
#include "game/player/Player.h"
#include "game/rally/RallyStand.h"

namespace brothwick {
namespace {

enum Frame : int { FRAME_PARTS, FRAME_STOOLS, FRAME_CLOSED };
enum Part : int { PART_ROOF = 2, PART_SIGN = 4 };  // layers with a look for each place

const Seb& GetSheet() { return Lib::GetSeb(RESRALLY_STORE); }

std::optional<Sprite> GetPart(Frame frame, int place, int layer) {
  std::optional<Sprite> part = GetSheet().GetSprite(frame, layer);
  // The roofs lie below each other in the sheet and the signs side by side: place 2 of a roof 20
  // high is read 40 further down. The sprite is a copy, so the sheet itself stays as it was.
  if (part && layer == PART_ROOF) part->v += place * part->height;
  if (part && layer == PART_SIGN) part->u += place * part->width;
  return part;
}

}  // namespace

int CountRallyStandParts() { return GetSheet().GetLayersNum(); }

std::optional<Sprite> GetRallyStandPart(int place, int layer) {
  return GetPart(FRAME_PARTS, place, layer);
}

void DrawRallyStand(Graphics& g, Point corner, int place, bool isTaken) {
  for (int layer = 0; layer < CountRallyStandParts(); layer++) {
    const std::optional<Sprite> part = GetPart(isTaken ? FRAME_PARTS : FRAME_CLOSED, place, layer);
    if (part) Lib::DrawSprite(g, corner.X, corner.Y, RESRALLY_STORE, *part);
  }
}

void DrawRallyStools(Graphics& g, Point corner) {
  for (int layer = 0; layer < CountRallyStandParts(); layer++) {
    const std::optional<Sprite> stool = GetSheet().GetSprite(FRAME_STOOLS, layer);
    // The layer's picture is not drawn. Its box just says where a chair stands, with the foot in
    // the middle of the lower edge.
    if (!stool || stool->texId < 0) continue;
    const Point foot = corner + Point{stool->x + stool->width / 2, stool->y + stool->height};
    Lib::DrawSeb(g, foot.X, foot.Y, RESRALLY_CHAIR);
  }
}

Ptr<const data::ClerkModel> GetRallyCook(const RallyStand& stand, int number) {
  if (stand.rival_) {
    const Array<int>& clerks = stand.rival_->clerk_;
    if (!clerks.HasIndex(number)) return nullptr;
    return DataTables::GetInstance().clerkList_[clerks[number]].get();
  }
  const auto& clerks = Player::GetInstance().GetMainShopInfo().clerk_;
  // Clerks of friends are left out, which gives null just as a missing number does.
  if (!clerks.HasIndex(number) || clerks[number]->clerk_->IsFriendData()) return nullptr;
  return &clerks[number]->clerk_->GetModel();
}

Point GetRallyCookPlace(int number) { return {20 + 20 * number, -6}; }

void DrawRallyCook(Graphics& g, Point feet, const data::ClerkModel& cook, int number, int frame) {
  constexpr int kBusy = 6;  // and the second one's sheet follows
  cook.Draw(g, feet.X, feet.Y, kBusy + number, frame);
}

}  // namespace brothwick
