#include "game/shell/StartForm.h"

#include "framework/app/FormManagerBase.h"
#include "framework/render/Graphics.h"
#include "game/main/GameView.h"

namespace brothwick {
namespace {

constexpr uint32_t kEvening = 0xFF2A2E62, kGlow = 0xFFE9962C, kLight = 0xFFFAC746;
constexpr uint32_t kWood = 0xFF56302F, kWoodLight = 0xFF87492F;
constexpr uint32_t kCloth = 0xFFB92E3B, kFold = 0xFF7A1F3B, kPaper = 0xFFFFF6DD;

constexpr int kDoorWidth = 176, kDoorHeight = 132;
constexpr int kPanels = 4, kPanelWidth = 40, kPanelHeight = 58;

void Fill(Graphics& g, uint32_t color, int x, int y, int width, int height) {
  g.SetColor(color);
  g.FillRect(x, y, width, height);
}

// The lit doorway between its posts.
void DrawDoor(Graphics& g) {
  Fill(g, kWood, -8, -8, kDoorWidth + 16, kDoorHeight + 8);
  Fill(g, kGlow, 0, 0, kDoorWidth, kDoorHeight);
  Fill(g, kLight, 8, kPanelHeight, kDoorWidth - 16, kDoorHeight - kPanelHeight);
  Fill(g, kWoodLight, -14, -14, kDoorWidth + 28, 8);
}

// Four panels of cloth that stir in the draught, one after the other.
void DrawCurtain(Graphics& g, int frame) {
  constexpr StringView kLetters[kPanels] = {u"ら", u"ー", u"め", u"ん"};
  constexpr int kGap = (kDoorWidth - kPanels * kPanelWidth) / (kPanels + 1);
  g.PushFont(28);
  for (int i = 0; i < kPanels; i++) {
    const int x = kGap + i * (kPanelWidth + kGap);
    const int stir = (frame / 10 + i) % 8 == 0 ? 1 : 0;
    Fill(g, kCloth, x, 0, kPanelWidth, kPanelHeight - stir);
    Fill(g, kFold, x + kPanelWidth - 4, 4, 2, kPanelHeight - 4 - stir);
    g.DrawString(kLetters[i], x + kPanelWidth / 2, kPanelHeight / 2 - stir,
                 Graphics::ANCHOR_CENTER | Graphics::ANCHOR_MIDDLE, kPaper);
  }
  g.PopFont();
}

}  // namespace

bool StartForm::Init() {
  SetSoftLabel(SOFT_NONE, SOFT_SYURYOU);
  return MyFormBase::Init();
}

bool StartForm::Update() {
  if (IsPushSoftLabel(SOFT_SYURYOU)) GetFormManager()->ShowTerminationDialog();
  return true;
}

void StartForm::Draw(Graphics& g) {
  MyFormBase::Draw(g);
  const GameView& view = GameView::GetInstance();
  const int width = view.GetGameWidth(), height = view.GetGameHeight();
  Fill(g, kEvening, 0, 0, width, height);
  Fill(g, kWood, 0, height - 24, width, 24);

  g.PushFont(36);
  g.DrawStringBold(u"Brothwick", width / 2, (height - kDoorHeight) / 3, kFold,
                   Graphics::ANCHOR_CENTER | Graphics::ANCHOR_MIDDLE);
  g.PopFont();

  g.PushOrigin((width - kDoorWidth) / 2, height - 24 - kDoorHeight);
  DrawDoor(g);
  DrawCurtain(g, draw_);
  g.PopOrigin();
}

}  // namespace brothwick
