#include "game/shell/TitlePicture.h"

#include "framework/io/RecordStore.h"
#include "framework/render/Graph.h"
#include "framework/render/Graphics.h"
#include "game/drawing/LibShapes.h"
#include "game/drawing/LibSprites.h"
#include "game/drawing/ResourcePacks.h"
#include "game/surface/GameView.h"

namespace brothwick {
namespace {

enum Sheet : int {
  RESTITLE_BACK,
  RESTITLE_LOGO,
  RESTITLE_MENU_FRAME,
  RESTITLE_NOREN,
  RESTITLE_SKY,  // the sky, then a bird on each layer: where it comes from and where it stays
  RESTITLE_WOOD,
  RESTITLE_BIRD,
  RESTITLE_MOUNTAIN,
  RESTITLE_HILL
};

constexpr int kMoveFrames = 70;

}  // namespace

void TitlePicture::Load() { pictures_.Load(RecordStore(RS_RESOURCE).ReadRecord(RSRES_TITLE)); }

void TitlePicture::Frame() {
  flaps_++;
  if (!IsFinished()) frame_++;
}

int TitlePicture::Move(int from, int to) const {
  return IsFinished() ? to : Graph::Easing(from, to, kMoveFrames, frame_, kMoveFrames);
}

int TitlePicture::GetHeightOf(int seb) const { return Lib::GetSprite({pictures_, seb}, 0).height; }

// The street goes on to both sides of a wide window, and keeps to the bottom of a high one. There
// the hill and the mountain behind it rise into view, the farther the slower.
void TitlePicture::Draw(Graphics& g, int buttonLift) const {
  const GameView& view = GameView::GetInstance();
  const int middle = (view.GetGameWidth() - GameView::kWidth) / 2;
  const int room = view.GetGameHeight() - GameView::kWidth;
  const int rise = Move(GetHeightOf(RESTITLE_BACK) / 8, 0);
  DrawAcross(g, middle, 0, RESTITLE_SKY);
  DrawBirds(g, middle, room / 5);
  pictures_.DrawSeb(g, middle, room / 4 + rise, RESTITLE_MOUNTAIN);
  pictures_.DrawSeb(g, middle, room / 2 + rise, RESTITLE_HILL);
  DrawAcross(g, middle, room - buttonLift / 3 + rise, RESTITLE_BACK);
  DrawAcross(g, middle, room - buttonLift + Move(GetHeightOf(RESTITLE_WOOD), 0), RESTITLE_WOOD);
  DrawAcross(g, middle, Move(-GetHeightOf(RESTITLE_NOREN), 0), RESTITLE_NOREN);
  DrawLogo(g, middle, room / 5);
  DrawVeil(g);
}

// Repeats a picture to both edges of the window.
void TitlePicture::DrawAcross(Graphics& g, int middle, int y, int seb) const {
  const int width = Lib::GetSprite({pictures_, seb}, 0).width;
  for (int x = middle % width - width; x < GameView::GetInstance().GetGameWidth(); x += width) {
    pictures_.DrawSeb(g, x, y, seb);
  }
}

void TitlePicture::DrawBirds(Graphics& g, int x, int y) const {
  const Seb& sky = pictures_.GetSeb(RESTITLE_SKY);
  const int frames = pictures_.GetSeb(RESTITLE_BIRD).GetMaxFrame();
  for (int bird = 1; bird < sky.GetLayersNum(); bird++) {
    const auto from = sky.GetSprite(0, bird), to = sky.GetSprite(1, bird);
    if (!from || !to) continue;
    const int flaps = flaps_ + (bird % 2 == 1 ? frames / 2 : 0);  // not all at once
    pictures_.DrawSeb(g, x + Move(from->x, to->x), y + Move(from->y, to->y), RESTITLE_BIRD,
                      flaps / 2);
  }
}

// Drawn at half its size, so that it stays sharp in a large window.
void TitlePicture::DrawLogo(Graphics& g, int x, int y) const {
  if (frame_ < kMoveFrames) return;
  if (!IsFinished()) Lib::SetAlpha(g, 255 * (frame_ - kMoveFrames) / (kFrames - kMoveFrames));
  Lib::DrawScaleSeb(g, x, y, {pictures_, RESTITLE_LOGO}, 0, 0.5f, 0.5f);
  Lib::ClearAlpha(g);
}

void TitlePicture::DrawVeil(Graphics& g) const {
  constexpr int kVeilFrames = 20;
  if (frame_ >= kVeilFrames) return;
  const GameView& view = GameView::GetInstance();
  Lib::FillAlpha(g, 0xFFFFFF, {0, 0, view.GetGameWidth(), view.GetGameHeight()},
                 255 - 255 * frame_ / kVeilFrames);
}

void TitlePicture::DrawMenuFrame(Graphics& g, int x, int y, bool isChosen) const {
  pictures_.DrawSeb(g, x, y, RESTITLE_MENU_FRAME, isChosen ? 1 : 0);
}

}  // namespace brothwick
