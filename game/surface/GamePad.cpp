/*
 * Draws the keypad and lays out its touch areas in the same pass, then turns the touches into key
 * events for the Canvas. Draw finds the band below the game view, paints its background in window
 * pixels and then scales to keypad units for the layout of the current mode. Soft keys pass
 * through AddSoftKey, which follows their captions, and on to AddTouch, which draws a key and
 * registers its area. OnTouchEvent relies on what that pass left behind: the key value, the place
 * of the picture and the age of the caption.
 */
#include "game/surface/GamePad.h"

#include "framework/app/Canvas.h"
#include "framework/app/FormManagerBase.h"
#include "framework/render/Graphics.h"
#include "framework/text/Language.h"
#include "framework/text/TextLayout.h"
#include "game/surface/GameLook.h"
#include "game/surface/GameView.h"
#include "game/surface/SurfaceManager.h"
#include "platform/MivraPlugin.h"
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
  // DrawWatch adds a digit to this number, so the ten digits must stay together and in order.
  TEX_0,  // and the other digits
};

constexpr SurfacePictures::File kFiles[] = {{u"keypad.png", 240}};

// In pixels as large as those of the game, which is 240 wide where the keypad counts 320.
constexpr float kPixel = 4 / 3.0f;

// The rows stand in the order of Piece, whose enumerators serve as indexes here.
constexpr SurfacePictures::Piece kPieces[] = {
    {0, 0, 0, {0, 0, 240, 120}},   {0, 0, 0, {0, 120, 240, 68}},  {0, 0, 0, {0, 188, 54, 27}},
    {0, 0, 0, {54, 188, 54, 27}},  {0, 0, 0, {108, 188, 54, 27}}, {0, 0, 0, {162, 188, 54, 15}},
    {0, 0, 0, {162, 203, 54, 15}}, {0, 0, 0, {0, 251, 82, 43}},   {0, 0, 0, {0, 294, 82, 43}},
    {0, 0, 0, {82, 251, 42, 82}},  {0, 0, 0, {124, 251, 42, 82}}, {0, 0, 0, {166, 251, 59, 59}},
    {0, 0, 0, {188, 218, 18, 9}},  {0, 0, 0, {206, 218, 18, 9}},  {0, 0, 0, {0, 218, 62, 33}},
    {0, 0, 0, {62, 218, 62, 33}},  {0, 0, 0, {186, 218, 2, 8}},   {0, 0, 0, {126, 218, 6, 8}},
    {0, 0, 0, {132, 218, 6, 8}},   {0, 0, 0, {138, 218, 6, 8}},   {0, 0, 0, {144, 218, 6, 8}},
    {0, 0, 0, {150, 218, 6, 8}},   {0, 0, 0, {156, 218, 6, 8}},   {0, 0, 0, {162, 218, 6, 8}},
    {0, 0, 0, {168, 218, 6, 8}},   {0, 0, 0, {174, 218, 6, 8}},   {0, 0, 0, {180, 218, 6, 8}},
};

// 17 pieces before the digits and 10 digits make 27. This catches a missing row, but not two that
// have changed places.
static_assert(std::size(kPieces) == TEX_0 + 10);

}  // namespace

// Touches count beyond the picture: the keys are small and thumbs are wide.
struct GamePad::Button {
  // A negative margin draws the area in, so that it ends inside the picture; this keeps neighbours
  // such as the select key and the arrows around it apart.
  TouchOption::Margins margins;
  int normal;  // none: the background shows it
  // Needed in every row, even where the background shows the key at rest: AddTouch measures the
  // key by it, and OnTouchEvent makes the effect of a click from it.
  int pressed;
  int disabled;

  static const Button& Of(Id id) {
    static constexpr int kNone = -1;
    // One row for each Id, in the same order.
    static constexpr Button kButtons[] = {
        {{10, -7, 10, 10}, TEX_BUTTON, TEX_BUTTON_L, TEX_BUTTON_H},
        {{-6, 10, 10, 10}, TEX_BUTTON, TEX_BUTTON_L, TEX_BUTTON_H},
        {{10, -7, 10, 10}, TEX_BUTTON, TEX_BUTTON_L, kNone},
        {{-6, 10, 10, 10}, TEX_BUTTON, TEX_BUTTON_L, kNone},
        {{10, 10, 10, 10}, TEX_BUTTON, TEX_BUTTON_L, kNone},
        {{25, 29, 0, -9}, kNone, TEX_UP_L, kNone},
        {{25, 29, -12, 27}, kNone, TEX_DOWN_L, kNone},
        {{31, -9, 28, 26}, kNone, TEX_LEFT_L, kNone},
        {{-9, 32, 28, 23}, kNone, TEX_RIGHT_L, kNone},
        {{-17, -15, -17, -15}, kNone, TEX_SELECT_L, kNone},
        {{1, 1, 0, 0}, TEX_SBUTTON, TEX_SBUTTON_L, kNone},
        {{1, 1, 0, 0}, TEX_SBUTTON, TEX_SBUTTON_L, kNone},
    };
    return kButtons[id];
  }
};

GamePad::GamePad() : pictures_(kFiles, kPieces, kPixel) {}

GamePad& GamePad::GetInstance() {
  static GamePad& instance = *new GamePad;
  return instance;
}

GamePad::Mode GamePad::GetWantedMode() {
  return GameLook::GetInstance().IsFullPadWanted() ? MODE_FULL : MODE_PLAIN;
}

void GamePad::Draw(Graphics& g) {
  // The strip between the lower edge of the game view and that of the keypad, in window pixels. If
  // the game ends at 760 and the keypad at 1000, it is 240.
  const int band =
      GetY() + GetHeight() - GameView::GetInstance().GetY() - GameView::GetInstance().GetHeight();
  g.SetRenderRect(GetX(), GetY(), GetWidth(), GetHeight());
  if (mode_ == MODE_FULL) {
    pictures_.DrawScaled(g, 0, GetHeight() - band - 0.5f, GetWidth(), band, TEX_BG_SHOW);
  } else if (mode_ == MODE_PLAIN) {
    // In a band lower than 90 the picture keeps that height and runs out past the lower edge
    // instead of being squeezed.
    pictures_.DrawScaled(g, 0, GetHeight() - band - 1, GetWidth(), std::max(90, band) + 1,
                         TEX_BG_HIDE2_BOTTOM);
  }
  // From here on positions are in keypad units; the backgrounds above had to be drawn before this.
  g.Scale(GetScaleRatio());
  g.PushFont(Truncate(12 * kPixel));  // as large as the game's letters
  // The ratio is in per cent: a band of 240 pixels at 150 is 160 units high, which is SIZE_FULL.
  const int bottom = Truncate(band * 100 / GetScaleRatio());
  switch (mode_) {
    case MODE_FULL: DrawFull(g, GetGameHeight() - bottom, bottom); break;
    case MODE_PLAIN: DrawPlain(g, GetGameHeight() - bottom, bottom); break;
    case MODE_OVERLAP: DrawOverlap(g); break;
  }
  g.PopFont();
  // Back to window pixels for whoever draws next.
  g.Scale(100);
  g.ClearRenderRect();
}

void GamePad::DrawFull(Graphics& g, int top, int height) {
  AddTouch(g, ID_UP, 104, top, KEY_UP);
  AddTouch(g, ID_DOWN, 104, top + 100, KEY_DOWN);
  AddTouch(g, ID_LEFT, 80, top + 28, KEY_LEFT);
  AddTouch(g, ID_RIGHT, 184, top + 28, KEY_RIGHT);
  AddTouch(g, ID_SELECT, 120, top + 40, KEY_SELECT);
  AddSoftKey(g, ID_SOFT1, 4, top + 8, SOFT_KEY_1);
  AddSoftKey(g, ID_SOFT2, 244, top + 8, SOFT_KEY_2);
  // Needs no key value, since OnTouchEvent knows the two pad switches by their ids.
  AddTouch(g, ID_PAD_OFF, 4, top + height - 28, 0);
  DrawWatch(g, 320, top + 136);
  DrawBattery(g, 246, top + 135);
  DrawVersion(g, top + 118);
}

void GamePad::DrawVersion(Graphics& g, int y) {
  if (version_.empty() || !isVersionShown_) return;
  g.PushFont(10);
  g.DrawString(u"ver " + version_, 314, y, Graphics::ANCHOR_RIGHT, Graphics::WHITE);
  g.PopFont();
}

void GamePad::DrawPlain(Graphics& g, int top, int height) {
  // A soft key is 27 pixels high, 36 units. In a band of 40 it starts 4 units down and just fits;
  // from 44 on it keeps a distance of 8.
  const int y = top + std::min(8, height - 36);
  AddSoftKey(g, ID_SOFT1, 4, y, SOFT_KEY_1);
  AddSoftKey(g, ID_SOFT2, 244, y, SOFT_KEY_2);
  const Canvas& canvas = Canvas::GetInstance();
  // Two captions get a key each. A single one goes to the middle, and if there is none, the middle
  // key gets SOFT_KEY_4 without a caption, for which AddSoftKey draws nothing.
  if (canvas.GetSoftLabel(SOFT_KEY_3) && canvas.GetSoftLabel(SOFT_KEY_4)) {
    AddSoftKey(g, ID_SOFT3, 84, y, SOFT_KEY_3);
    AddSoftKey(g, ID_SOFT4, 164, y, SOFT_KEY_4);
  } else {
    AddSoftKey(g, ID_SOFTM, 124, y, canvas.GetSoftLabel(SOFT_KEY_3) ? SOFT_KEY_3 : SOFT_KEY_4);
  }
  if (hasRoomForFull_) AddTouch(g, ID_PAD_ON, 124, top + height - 28, 0);
  constexpr int kKeys = 43, kLetters = 10;
  // Takes 53 units: there is room at SIZE_PLAIN, but not at SIZE_PLAIN_MIN.
  if (height >= kKeys + kLetters) DrawVersion(g, top + kKeys);
}

void GamePad::DrawOverlap(Graphics& g) {
  const int width = GetGameWidth(), height = GetGameHeight();
  pictures_.Draw(g, 0, height - 44, TEX_SOFT1_FRAME);
  // The frame is 62 pixels wide in the picture, so it ends at the right edge.
  pictures_.Draw(g, width - 62 * kPixel, height - 44, TEX_SOFT2_FRAME);
  AddSoftKey(g, ID_SOFT1, 4, height - 40, SOFT_KEY_1);
  AddSoftKey(g, ID_SOFT2, width - 76, height - 40, SOFT_KEY_2);
  const Ref<FormBase> top = FormManagerBase::GetInstance()->GetTopForm();
  if (top && top->GetInner()) DrawTimePlate(g, width, height - 44);
}

// Over the right soft key, while the player looks at the main menu.
void GamePad::DrawTimePlate(Graphics& g, int right, int bottom) {
  constexpr int kWidth = 83, kHeight = 18;
  const Rect plate{right - kWidth, bottom - kHeight, kWidth, kHeight};
  g.SetColor(0xFF2B1A2B);
  g.FillRect(plate.X, plate.Y, plate.Width, plate.Height);
  g.SetColor(0xFFB8703C);
  // Starts one game pixel in but reaches the right and lower edges, so the dark colour remains as
  // a line on the left and at the top.
  g.FillRect(plate.X + kPixel, plate.Y + kPixel, plate.Width - kPixel, plate.Height - kPixel);
  DrawWatch(g, right, plate.Y + 5);
  DrawBattery(g, right - 74, plate.Y + 4);
}

// Counts drawings, not time: it has to be called once for each drawing of a key, or IsNew would
// judge the caption's age wrongly.
void GamePad::Watch(SoftKey key, StringView text) {
  Caption& caption = captions_[key];
  if (caption.text == text) {
    caption.frames++;
  } else {
    // Leaves frames at its default of 0, so a changed caption starts to age anew.
    caption = {String(text)};
  }
}

// Back, menu and finish share one place, so a tap too many would open or finish something. The way
// back is always free.
bool GamePad::IsNew(int key) const {
  constexpr int kGlance = 10;
  for (int i = 0; i < std::ssize(captions_); i++) {
    const auto& [text, frames] = captions_[i];
    const bool leadsBack = text == u"戻る" || text == u"閉じる";
    // Soft keys are single bits, KEY_SOFT1 shifted by their index. A caption at 9 frames still
    // holds a tap back, one at 10 lets it through. Select matches none of these bits and is never
    // held back here.
    if (key == KEY_SOFT1 << i) return frames < kGlance && !leadsBack;
  }
  return false;
}

void GamePad::AddSoftKey(Graphics& g, Id id, float x, float y, SoftKey key) {
  const std::optional<String>& label = Canvas::GetInstance().GetSoftLabel(key);
  // Comes before the early return, so that a caption that goes away and comes back counts as new.
  Watch(key, label.value_or(u""));
  if (!label || label->empty()) {
    // The outer two soft keys leave an empty button behind, the others vanish. Neither kind gets a
    // touch area, so a key without a caption can't be clicked.
    const int disabled = Button::Of(id).disabled;
    if (disabled >= 0) pictures_.Draw(g, x, y, disabled);
    return;
  }
  const float sunk = AddTouch(g, id, x, y, KEY_SOFT1 << key);
  const RectF face = pictures_.GetRect(TEX_BUTTON);
  constexpr float kEdge = 5 * kPixel;
  g.PushFont(g.GetFont().Bold());
  // The caption sinks together with the pressed key.
  TextLayout::Draw(g, Language::TranslateSoftLabel(*label), x + kEdge, y - 2 + sunk,
                   face.Width - 2 * kEdge, face.Height, Graphics::BLACK, 0, Graphics::kCenter);
  g.PopFont();
}

// Has to run in each drawing in which the key should react, as it both shows the key and registers
// its area.
float GamePad::AddTouch(Graphics& g, Id id, float x, float y, int key) {
  const Button& button = Button::Of(id);
  const bool isPressed = CheckFirstTouch(id, key);
  const int look = isPressed ? button.pressed : button.normal;
  const float sunk = isPressed ? 2 * kPixel : 0;
  if (look >= 0) pictures_.Draw(g, x, y, look);
  if (id == ID_PAD_ON) pictures_.Draw(g, x + 24, y + 4 + sunk, TEX_PAD_ON);
  if (id == ID_PAD_OFF) pictures_.Draw(g, x + 24, y + 4 + sunk, TEX_PAD_OFF);

  // Measured by the pressed picture because the direction keys and select have no other.
  const RectF face = pictures_.GetRect(button.pressed);
  const TouchOption::Margins& margins = button.margins;
  const RectF area{x + face.X - margins.left, y + face.Y - margins.top,
                   face.Width - face.X + margins.left + margins.right,
                   face.Height - face.Y + margins.top + margins.bottom};
  // Relies on the four directions standing side by side in Id; OnTouchEvent tests the same range.
  const bool isDirection = id >= ID_UP && id <= ID_RIGHT;
  // Only in overlap mode do the keys lie on the game itself, and there they go without the lowest
  // priority.
  const int priority = mode_ == MODE_OVERLAP ? 0 : TouchOption::FLAG_MIN_PRIORITY;
  const auto component = AddTouchComponent(
      id, Rect(area), key, TouchOption(priority | (isDirection ? TouchOption::FLAG_THROUGH : 0)));
  // Remembers where the key was drawn, for the effect that OnTouchEvent puts there after a click.
  if (component) component->SetPaint(Truncate(x), Truncate(y));
  return sunk;
}

// Set from the right edge, so the minutes stay in place when the hour gains a digit. A digit of 6
// pixels takes 8 units. At 9:05 the tens of the hour are left out, but those of the minute are
// drawn as 0.
void GamePad::DrawWatch(Graphics& g, float right, float y) {
  const JCalendar now;
  const int hour = now.Get(JCalendar::HOUR_OF_DAY), minute = now.Get(JCalendar::MINUTE);
  const auto draw = [&](int fromRight, int piece) {
    pictures_.Draw(g, right - fromRight, y, piece);
  };
  if (hour > 9) draw(44, TEX_0 + hour / 10);
  draw(36, TEX_0 + hour % 10);
  draw(28, TEX_COLON);
  draw(24, TEX_0 + minute / 10);
  draw(16, TEX_0 + minute % 10);
}

// As full as the device's own; green while that is being charged, red when it is nearly empty.
// Where there is none, a word says that the watch beside it isn't the game's.
void GamePad::DrawBattery(Graphics& g, float x, float y) {
  constexpr int kWidth = 13, kHeight = 8, kLow = 20;  // per cent
  constexpr uint32_t kInk = 0xFF2B1A2B, kBody = 0xFFFFF6DD, kRed = 0xFFE4523F, kGreen = 0xFF83B953;
  constexpr int kPause = 200;  // frames
  // Starts at 0, so the first drawing asks the device; after that 200 drawings pass before the
  // next question.
  if (batteryFrames_-- == 0) {
    battery_ = MivraPlugin::GetBatteryInfo();
    batteryFrames_ = kPause;
  }
  const auto& [percent, isCharging] = battery_;
  if (!percent) {
    constexpr int kRoom = 27, kLetters = 9;
    g.PushFont(Truncate(kLetters * kPixel));
    TextLayout::Draw(g, Language::LT(u"実時間"), x - 4, y - 4, kRoom + 8, kHeight * kPixel + 8,
                     kBody, 0, Graphics::kCenter);
    g.PopFont();
    return;
  }
  // Takes game pixels, counted from the battery's upper left corner.
  const auto fill = [&](uint32_t color, int left, int top, int width, int height) {
    g.SetColor(color);
    g.FillRect(x + kPixel * left, y + kPixel * top, kPixel * width, kPixel * height);
  };
  fill(kInk, 0, 0, kWidth + 2, kHeight + 2);
  fill(kInk, kWidth + 2, 3, 2, 4);
  fill(kBody, 1, 1, kWidth, kHeight);
  fill(kInk, 2, 2, kWidth - 2, kHeight - 2);
  // Charging goes before low, so 5 per cent on the charger is green. The bar is up to 9 pixels
  // long: 50 per cent gives 4, and 5 per cent would give 0 but is held at 1 so that the colour can
  // be seen.
  fill(isCharging        ? kGreen
       : *percent < kLow ? kRed
                         : kBody,
       3, 3, std::max((kWidth - 4) * *percent / 100, 1), kHeight - 4);
}

// The directions behave like held keys, with a press and a release of their own; everything else
// waits for a complete click.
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
  // Handled before IsNew and KeyClick, since these two carry no key.
  if (touched.id == ID_PAD_ON || touched.id == ID_PAD_OFF) {
    return GameLook::GetInstance().WantFullPad(touched.id == ID_PAD_ON);
  }
  // A tap held back this way shows no effect either.
  if (IsNew(touched.value)) return;
  canvas.KeyClick(touched.value);
  const int pressed = Button::Of(static_cast<Id>(touched.id)).pressed;
  SurfaceManager::GetEffects().Add(
      pictures_.MakeEffect(this, touched.paintX, touched.paintY, pressed));
}

}  // namespace brothwick
