#include "game/shell/StartForm.h"

#include "framework/app/FormManagerBase.h"
#include "framework/io/Storage.h"
#include "framework/render/Graphics.h"
#include "game/main/GameView.h"

namespace brothwick {
namespace {

enum Sheet : int { RESTITLE_BACK, RESTITLE_LOGO, RESTITLE_NOREN = 3, RESTITLE_SKY, RESTITLE_WOOD };

}  // namespace

bool StartForm::Init() {
  if (const auto pack = Storage::Read(MEDIA_RESOURCE, u"title.dat")) pictures_.Load(*pack);
  SetSoftLabel(SOFT_NONE, SOFT_SYURYOU);
  return MyFormBase::Init();
}

bool StartForm::Update() {
  if (IsPushSoftLabel(SOFT_SYURYOU)) GetFormManager()->ShowTerminationDialog();
  return true;
}

// The street goes on to both sides of a wide window, and keeps to the bottom of a high one.
void StartForm::Draw(Graphics& g) {
  MyFormBase::Draw(g);
  constexpr int kSize = GameView::kWidth;
  const GameView& view = GameView::GetInstance();
  const int middle = (view.GetGameWidth() - kSize) / 2;
  const int ground = view.GetGameHeight() - kSize;
  for (int x = middle % kSize - kSize; x < view.GetGameWidth(); x += kSize) {
    pictures_.DrawSeb(g, x, 0, RESTITLE_SKY, 0, 0);
    pictures_.DrawSeb(g, x, ground, RESTITLE_BACK);
    pictures_.DrawSeb(g, x, ground, RESTITLE_WOOD);
    pictures_.DrawSeb(g, x, 0, RESTITLE_NOREN);
  }
  DrawLogo(g, middle);
}

// Drawn at half its size, so that it stays sharp in a large window.
void StartForm::DrawLogo(Graphics& g, float x) const {
  float y = 0;
  g.PushMatrix(Matrix::Scale(0.5f, 0.5f));
  g.BeginLocalCoordination(x, y);
  pictures_.DrawSeb(g, x, y, RESTITLE_LOGO);
  g.EndLocalCoordination();
  g.PopMatrix();
}

}  // namespace brothwick
