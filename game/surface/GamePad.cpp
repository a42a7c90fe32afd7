#include "game/surface/GamePad.h"

#include "framework/app/Canvas.h"
#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "game/surface/GameLook.h"
#include "game/surface/GameView.h"
#include "game/surface/SurfaceManager.h"
#include "runtime/compat/JCalendar.h"

namespace brothwick {
namespace {

enum Piece : int {
  TEX_BG_SHOW,
  TEX_BG_HIDE2_BOTTOM,
  TEX_BUTTON,
  TEX_BUTTON_L,
  TEX_BUTTON_H,
  TEX_SBUTTON,
  TEX_SBUTTON_L,
  TEX_UP_L,
  TEX_DOWN_L,
  TEX_LEFT_L,
  TEX_RIGHT_L,
  TEX_SELECT_L,
  TEX_PAD_ON,
  TEX_PAD_OFF,
  TEX_SOFT1_FRAME,
  TEX_SOFT2_FRAME,
  TEX_COLON,
  TEX_0,  // and the other digits
};

constexpr SurfacePictures::File kFiles[] = {
    {u"keypad01.png", 512}, {u"keypad02.png", 512}, {u"battery.png", 128}};

constexpr SurfacePictures::Piece kPieces[] = {
    {0, 0, 0, {0, 0, 320, 160}},     {1, 0, 0, {0, 118, 320, 90}},   {0, 0, 0, {1, 161, 73, 37}},
    {0, -5, -7, {75, 161, 81, 47}},  {0, -1, 1, {237, 161, 73, 34}}, {0, 0, 0, {0, 198, 75, 20}},
    {0, -5, -2, {320, 230, 82, 22}}, {0, 0, 0, {322, 1, 109, 57}},   {0, 0, 0, {322, 59, 109, 57}},
    {0, 0, 0, {322, 117, 56, 109}},  {0, 0, 0, {379, 117, 56, 109}}, {0, 0, 0, {157, 161, 78, 78}},
    {0, 0, 0, {432, 65, 22, 12}},    {0, 0, 0, {453, 65, 22, 12}},   {1, -1, 0, {320, 0, 85, 46}},
    {1, 1, 0, {320, 46, 85, 46}},    {2, 0, 0, {102, 1, 3, 10}},     {2, 0, 0, {2, 1, 8, 10}},
    {2, 0, 0, {12, 1, 8, 10}},       {2, 0, 0, {22, 1, 8, 10}},      {2, 0, 0, {32, 1, 8, 10}},
    {2, 0, 0, {42, 1, 8, 10}},       {2, 0, 0, {52, 1, 8, 10}},      {2, 0, 0, {62, 1, 8, 10}},
    {2, 0, 0, {72, 1, 8, 10}},       {2, 0, 0, {82, 1, 8, 10}},      {2, 0, 0, {92, 1, 8, 10}},
};

static_assert(std::size(kPieces) == TEX_0 + 10);

}  // namespace

// Touches count beyond the picture: the keys are small and thumbs are wide.
struct GamePad::Button {
  TouchOption::Margins margins;
  int normal;  // none: the background shows it
  int pressed;
  int disabled;

  static const Button& Of(Id id) {
    static constexpr int kNone = -1;
    static constexpr Button kButtons[] = {
        {{10, -7, 10, 10}, TEX_BUTTON, TEX_BUTTON_L, TEX_BUTTON_H},
        {{-6, 10, 10, 10}, TEX_BUTTON, TEX_BUTTON_L, TEX_BUTTON_H},
        {{10, -7, 10, 10}, TEX_BUTTON, TEX_BUTTON_L, kNone},
        {{-6, 10, 10, 10}, TEX_BUTTON, TEX_BUTTON_L, kNone},
        {{10, 10, 10, 10}, TEX_BUTTON, TEX_BUTTON_L, kNone},
        {{25, 29, 0, -9}, kNone, TEX_UP_L, kNone},
        {{27, 27, -5, 20}, kNone, TEX_DOWN_L, kNone},
        {{30, -8, 27, 27}, kNone, TEX_LEFT_L, kNone},
        {{-7, 30, 25, 26}, kNone, TEX_RIGHT_L, kNone},
        {{-16, -15, -16, -15}, kNone, TEX_SELECT_L, kNone},
        {{1, 1, 0, 0}, TEX_SBUTTON, TEX_SBUTTON_L, kNone},
        {{1, 1, 0, 0}, TEX_SBUTTON, TEX_SBUTTON_L, kNone},
    };
    return kButtons[id];
  }
};

GamePad::GamePad() : pictures_(kFiles, kPieces, 1) {}

GamePad& GamePad::GetInstance() {
  static GamePad& instance = *new GamePad;
  return instance;
}

GamePad::Mode GamePad::GetWantedMode() {
  return GameLook::GetInstance().IsFullPadWanted() ? MODE_FULL : MODE_PLAIN;
}

void GamePad::Draw(Graphics& g) {
  const int band =
      GetY() + GetHeight() - GameView::GetInstance().GetY() - GameView::GetInstance().GetHeight();
  g.SetRenderRect(GetX(), GetY(), GetWidth(), GetHeight());
  if (mode_ == MODE_FULL) {
    pictures_.DrawScaled(g, 0, GetHeight() - band - 0.5f, GetWidth(), band, TEX_BG_SHOW);
  } else if (mode_ == MODE_PLAIN) {
    pictures_.DrawScaled(g, 0, GetHeight() - band - 1, GetWidth(), std::max(90, band) + 1,
                         TEX_BG_HIDE2_BOTTOM);
  }
  g.Scale(GetScaleRatio());
  g.PushFont(14);
  const int bottom = Truncate(band * 100 / GetScaleRatio());
  switch (mode_) {
    case MODE_FULL: DrawFull(g, GetGameHeight() - bottom, bottom); break;
    case MODE_PLAIN: DrawPlain(g, GetGameHeight() - bottom, bottom); break;
    case MODE_OVERLAP: DrawOverlap(g); break;
  }
  g.PopFont();
  g.Scale(100);
  g.ClearRenderRect();
}

void GamePad::DrawFull(Graphics& g, int top, int height) {
  AddTouch(g, ID_UP, 104, top, KEY_UP);
  AddTouch(g, ID_DOWN, 106, top + 107, KEY_DOWN);
  AddTouch(g, ID_LEFT, 79, top + 27, KEY_LEFT);
  AddTouch(g, ID_RIGHT, 186, top + 25, KEY_RIGHT);
  AddTouch(g, ID_SELECT, 121, top + 41, KEY_SELECT);
  AddSoftKey(g, ID_SOFT1, 5, top + 7, SOFT_KEY_1);
  AddSoftKey(g, ID_SOFT2, 243, top + 7, SOFT_KEY_2);
  AddTouch(g, ID_PAD_OFF, 5, top + height - 28, 0);
  DrawWatch(g, 320, top + 143);
}

void GamePad::DrawPlain(Graphics& g, int top, int height) {
  const int y = top + 7;
  AddSoftKey(g, ID_SOFT1, 5, y, SOFT_KEY_1);
  AddSoftKey(g, ID_SOFT2, 243, y, SOFT_KEY_2);
  const Canvas& canvas = Canvas::GetInstance();
  if (canvas.GetSoftLabel(SOFT_KEY_3) && canvas.GetSoftLabel(SOFT_KEY_4)) {
    AddSoftKey(g, ID_SOFT3, 84, y, SOFT_KEY_3);
    AddSoftKey(g, ID_SOFT4, 162, y, SOFT_KEY_4);
  } else {
    AddSoftKey(g, ID_SOFTM, 124, y, canvas.GetSoftLabel(SOFT_KEY_3) ? SOFT_KEY_3 : SOFT_KEY_4);
  }
  if (hasRoomForFull_) AddTouch(g, ID_PAD_ON, 122, top + height - 28, 0);
}

void GamePad::DrawOverlap(Graphics& g) {
  const int width = GetGameWidth(), height = GetGameHeight();
  pictures_.Draw(g, 0, height - 46, TEX_SOFT1_FRAME);
  pictures_.Draw(g, width - 85, height - 46, TEX_SOFT2_FRAME);
  AddSoftKey(g, ID_SOFT1, 3, height - 39, SOFT_KEY_1);
  AddSoftKey(g, ID_SOFT2, width - 76, height - 39, SOFT_KEY_2);
}

void GamePad::AddSoftKey(Graphics& g, Id id, float x, float y, SoftKey key) {
  const std::optional<String>& label = Canvas::GetInstance().GetSoftLabel(key);
  if (!label || label->empty()) {
    const int disabled = Button::Of(id).disabled;
    if (disabled >= 0) pictures_.Draw(g, x, y, disabled);
    return;
  }
  AddTouch(g, id, x, y, KEY_SOFT1 << key);
  const RectF face = pictures_.GetRect(TEX_BUTTON);
  g.DrawString(Language::TranslateSoftLabel(*label), x + face.Width / 2 - 1,
               y + face.Height / 2 - 1, Graphics::kCenter, Graphics::BLACK);
}

void GamePad::AddTouch(Graphics& g, Id id, float x, float y, int key) {
  const Button& button = Button::Of(id);
  if (button.normal >= 0) pictures_.Draw(g, x, y, button.normal);
  if (CheckFirstTouch(id, key)) pictures_.Draw(g, x, y, button.pressed);
  if (id == ID_PAD_ON) pictures_.Draw(g, x + 27, y + 4, TEX_PAD_ON);
  if (id == ID_PAD_OFF) pictures_.Draw(g, x + 27, y + 4, TEX_PAD_OFF);

  const RectF face = pictures_.GetRect(button.pressed);
  const TouchOption::Margins& margins = button.margins;
  const RectF area{x + face.X - margins.left, y + face.Y - margins.top,
                   face.Width - face.X + margins.left + margins.right,
                   face.Height - face.Y + margins.top + margins.bottom};
  const bool isDirection = id >= ID_UP && id <= ID_RIGHT;
  const int priority = mode_ == MODE_OVERLAP ? 0 : TouchOption::FLAG_MIN_PRIORITY;
  const auto component = AddTouchComponent(
      id, Rect(area), key, TouchOption(priority | (isDirection ? TouchOption::FLAG_THROUGH : 0)));
  if (component) component->SetPaint(Truncate(x), Truncate(y));
}

void GamePad::DrawWatch(Graphics& g, float right, float y) {
  const JCalendar now;
  const int hour = now.Get(JCalendar::HOUR_OF_DAY), minute = now.Get(JCalendar::MINUTE);
  const auto draw = [&](int fromRight, int piece) {
    pictures_.Draw(g, right - fromRight, y, piece);
  };
  if (hour > 9) draw(70, TEX_0 + hour / 10);
  draw(61, TEX_0 + hour % 10);
  draw(52, TEX_COLON);
  draw(47, TEX_0 + minute / 10);
  draw(38, TEX_0 + minute % 10);
}

void GamePad::OnTouchEvent(const TouchEvent& event) {
  Canvas& canvas = Canvas::GetInstance();
  const TouchComponent& touched = *event.component;
  if (touched.id >= ID_UP && touched.id <= ID_RIGHT) {
    if (event.type == TouchEvent::TYPE_DOWN) canvas.KeyDown(touched.value);
    if (event.type == TouchEvent::TYPE_LOST || event.type == TouchEvent::TYPE_CANCEL) {
      canvas.KeyUp(touched.value);
    }
    return;
  }
  if (event.type != TouchEvent::TYPE_CLICK) return;
  if (touched.id == ID_PAD_ON || touched.id == ID_PAD_OFF) {
    return GameLook::GetInstance().WantFullPad(touched.id == ID_PAD_ON);
  }
  canvas.KeyClick(touched.value);
  const int pressed = Button::Of(static_cast<Id>(touched.id)).pressed;
  SurfaceManager::GetEffects().Add(
      pictures_.MakeEffect(this, touched.paintX, touched.paintY, pressed));
}

}  // namespace brothwick
