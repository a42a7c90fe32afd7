/*
 * Puts a customer together out of layers. A sheet of the body pack gives a sprite for each frame
 * and layer, but its texId is a part number, which DrawPart exchanges for the picture that the
 * Look names, or hands to the drawing of tickets and bowls. The head, the ticket and the boxes
 * about the favourite ramen can also be drawn alone. Nothing here changes the customer, and the
 * packs come from ResourcePacks, which has to hold them before the first call.
 */
#include "framework/render/Graphics.h"
#include "game/data/Bowl.h"
#include "game/data/Customer.h"
#include "game/data/ParamGraph.h"
#include "game/drawing/LibDigits.h"
#include "game/drawing/LibGauges.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/LibTexts.h"
#include "game/drawing/LibWindows.h"
#include "game/drawing/ResourcePacks.h"
#include "game/drawing/SebIds.h"

namespace brothwick::data {
namespace {

// What a sheet of the body pack shows, by the numbers that stand there for pictures.
enum Part : int { PART_BODY, PART_HEAD, PART_ARM, PART_TICKET, PART_BOWL, PART_FIXED };
// Part numbers from PART_FIXED on count through the pictures from here, the same for everybody:
// part 7 is picture 202.
constexpr int kFixedPicture = 200;

Sprite GetMealTicket(int direction) { return Lib::GetSprite(RESGAME_SEB_MEAL_TICKET, direction); }

// Place and size come from the part, the texture from the ticket's own sheet. The colours lie side
// by side, each as wide as the part, and wrap around: colour 5 looks like colour 1. A negative
// colour would move u to the left, so it must be filtered out before.
void DrawTicket(Graphics& g, int x, int y, Sprite part, int color) {
  constexpr int kColors = 4;
  part.texId = GetMealTicket(0).texId;
  part.u += color % kColors * part.width;
  Lib::DrawSprite(g, x, y, RESGAME_SEB_MEAL_TICKET, part);
}

// The left half of a small bowl's picture is empty, the right one full.
void DrawBowl(Graphics& g, int x, int y, const Sprite& part, const Customer::Pose& pose) {
  const bool isEmpty = part.u == 0;
  pose.bowl->DrawServed(g, x, y, isEmpty ? Bowl::Meal() : pose.meal);
}

// Takes the sprite by value, because texId and u are overwritten on the way while the sheet has to
// keep its own.
void DrawPart(Graphics& g, int x, int y, Sprite part, const Customer::Look& look,
              const Customer::Pose& pose) {
  const ResourcePacks& packs = ResourcePacks::GetInstance();
  const auto draw = [&](const ResourceManager& pack, int picture) {
    part.texId = picture;
    Seb::Draw(g, x, y, pack.img, part);
  };
  switch (part.texId) {
    case PART_BODY: return draw(*packs.resBody_, look.body);
    case PART_HEAD:
      // Replaces the face of the sheet instead of adding to it: HEAD_WOW is 2, so u becomes two
      // widths, whatever the animation had there.
      if (pose.head) part.u = *pose.head * part.width;
      return draw(*packs.resHead_, look.head);
    case PART_ARM: return draw(*packs.resArm_, look.arm);
    case PART_TICKET:
      if (pose.ticketColor >= 0) DrawTicket(g, x, y, part, pose.ticketColor);
      return;
    case PART_BOWL:
      // DrawServed gets a bare position, so the offset of the sprite is added here.
      if (pose.bowl) DrawBowl(g, x + part.x, y + part.y, part, pose);
      return;
    default: return draw(*packs.resBody_, kFixedPicture + part.texId - PART_FIXED);
  }
}

struct BoxColors {
  int outer, inner, top, bottom;
};
constexpr BoxColors kOrange = {0xB14B18, 0xFFDC61, 0xFFB800, 0xFFFE98};
constexpr BoxColors kBlue = {0x07639A, 0x69CFFA, 0x03C7FF, 0xB7FFFF};

// Three rectangles inside each other, each a pixel further in on all sides: 83 by 17, 81 by 15, 79
// by 13. A new size has to change all three.
void DrawFeatureBox(Graphics& g, int x, int y, const BoxColors& colors) {
  Lib::Outline(g, colors.outer, {x, y, 83, 17});
  Lib::Outline(g, colors.inner, {x + 1, y + 1, 81, 15});
  Lib::FillGradationRectV(g, {x + 2, y + 2, 79, 13}, colors.top, colors.bottom, 1);
}

}  // namespace

void Customer::Draw(Graphics& g, int x, int y, const Look& look, const Pose& pose) {
  const Seb& sheet = ResourcePacks::GetInstance().resBody_->GetSeb(pose.seb);
  for (int layer = 0; layer < sheet.GetLayersNum(); layer++) {
    const std::optional<Sprite> part = sheet.GetSprite(pose.frame, layer);
    // A layer may have nothing in this frame, or a negative number for no part.
    if (!part || part->texId < 0) continue;
    // The clip cuts body, head and arm only; ticket, bowl and fixed pictures have higher numbers
    // and stay whole. It is set for each layer anew, so that the layers keep their order.
    const bool isClipped = pose.bodyClip && part->texId <= PART_ARM;
    if (isClipped) {
      g.PushClipRect(pose.bodyClip->X, pose.bodyClip->Y, pose.bodyClip->Width,
                     pose.bodyClip->Height);
    }
    DrawPart(g, x, y, *part, look, pose);
    if (isClipped) g.PopClip();
  }
}

void Customer::DrawMealTicket(Graphics& g, int x, int y, int color, int direction) {
  DrawTicket(g, x, y, GetMealTicket(direction), color);
}

void Customer::DrawHead(Graphics& g, int x, int y, Head head, int direction) const {
  constexpr int kHeads = 0;
  const ResourceManager& pack = *ResourcePacks::GetInstance().resHead_;
  // Sheet 0 of the head pack lends only the placing for this direction. The texture is then that
  // of the look, and the face is counted from the sprite's own u, unlike in DrawPart.
  Sprite sprite = Lib::GetSprite({pack, kHeads}, direction);
  sprite.texId = look_.head;
  sprite.u += head * sprite.width;
  Seb::Draw(g, x, y, pack.img, sprite);
}

void Customer::DrawRamenFeature(Graphics& g, int x, int y) const {
  Lib::DrawSeb(g, x + 2, y, RESGAME_SEB_FAVOURITE_FONT);
  DrawSoupBox(g, x + 54, y - 2, likeSoup_);
  DrawNoodlesBox(g, x + 148, y - 2, GetLikeNoodlesStr());
  // The soup box ends at x + 137 (54 + 83) and the noodles box begins at x + 148, so the plus
  // stands in the gap.
  Lib::DrawSeb(g, x + 137, y + 1, RESWINDOW_SEB_FEATURE_PLUS);
}

void Customer::DrawLikeSearch(Graphics& g, int x, int y) const {
  Lib::DrawSeb(g, x, y, RESGAME_SEB_LISTENING_ICON);
  Lib::DrawSeb(g, x + 18, y + 3, RESGAME_SEB_C_LIKE_FOUND_FONT);
  Lib::DrawMater(g, x + 101, y + 5, RESGAME_SEB_C_REGULAR_GAUGE, GetLikeFoundRatio());
}

void Customer::DrawRamenParamGraph(Graphics& g, int x, int y) const {
  std::array<int, PARAM_END> values{};
  // The graph gets the shown values, like the box below: a stored 350 counts as 3.
  for (int i = 0; i < PARAM_END; i++) values[i] = GetShowRamenParam(i);
  DrawParamGraph(g, {x, y, 117, 116}, values);
}

void Customer::DrawRamenParamBox(Graphics& g, int x, int y, int width) const {
  constexpr int kHeight = 116, kFirstLine = 9, kLineHeight = 27;
  Lib::DrawBox(g, {x, y, width, kHeight});
  for (int i = 0; i < PARAM_END; i++) {
    const int line = y + kFirstLine + i * kLineHeight;
    Lib::DrawSeb(g, x + 8, line + 2, RESWINDOW_SEB_RA_MEN_STATE_ICON, i);
    Lib::DrawSeb(g, x + 50, line - 1, RESWINDOW_SEB_RA_MEN_STATE_FONT, i);
    // Without a wish the icon and the name stay, but no number follows. A stored 99 also divides
    // down to 0.
    if (GetShowRamenParam(i) == 0) continue;
    Lib::DrawNumImage(g, RESCOM_SEB_NUM_YELLOW_2, GetShowRamenParam(i), x + 68, line + 12,
                      {.anchor = Graphics::ANCHOR_RIGHT});
  }
}

// Negative types are ways to sort, whose icons stand at the end of the sheet.
void Customer::DrawSoupBox(Graphics& g, int x, int y, int soupType) {
  DrawFeatureBox(g, x, y, kOrange);
  // Type -1 takes picture 99 and -2 takes 98. They have no name, so the text is left out.
  Lib::DrawSeb(g, x + 2, y + 2, RESWINDOW_SEB_SOUP_STATE_ICON,
               soupType < 0 ? soupType + 100 : soupType);
  if (soupType >= 0) Lib::DrawSeb(g, x + 32, y + 2, RESWINDOW_SEB_SOUP_STATE_FONT, soupType);
}

void Customer::DrawNoodlesBox(Graphics& g, int x, int y, StringView name) {
  DrawFeatureBox(g, x, y, kBlue);
  Lib::DrawSeb(g, x + 1, y + 1, RESWINDOW_SEB_GENRE_ICON, 0);
  // Has to leave before PushFont, or the font would never be popped.
  if (name.empty()) return;
  g.PushFont(g.GetFont().ForLabel());
  Lib::DrawStringBold(g, name, x + 50, y + 3, Graphics::kTopCenter,
                      std::array{kBlue.outer, 0xFFFFFF}, Lib::LF(g, name, 64));
  g.PopFont();
}

}  // namespace brothwick::data
