/*
 * Lays out, runs and paints a box with a title, wrapped text, an optional field and a row of
 * buttons. SetWindowSize computes one Layout that both painting and pointer hits read, so what is
 * seen and what can be pressed agree. Receive filters out leftover keys, passes events to the
 * field and then turns keys and clicks into an answer, which marks the panel as finished. The
 * content needs at least one button, because layout, Close and the keys index the list unchecked.
 */
#include "host/panel/Panel.h"

#include <algorithm>

#include "host/panel/PanelPainter.h"
#include "host/panel/Utf32.h"

namespace brothwick::host {
namespace {

// As in the game's message boxes. The box for the text grows with it.
constexpr int kWidth = 210, kTitle = 18, kLetter = 12;
constexpr PixelRect kBox{13, 28, 184, 70};
constexpr int kPadding = 7, kField = 21;
constexpr int kButton = 19, kAboveButtons = 2, kBelowButtons = 3;

// The right and bottom edges lie outside, so areas that touch never both contain a point.
bool Contains(const PixelRect& area, float x, float y) {
  return x >= area.x && x < area.x + area.width && y >= area.y && y < area.y + area.height;
}

int LineHeight(int size) { return size * 3 / 2; }

}  // namespace

Panel::Panel(Typeface& typeface, Content content)
    : typeface_(typeface), content_(std::move(content)) {
  // Gives Paint and the getters a valid layout before the real window size is known.
  SetWindowSize(720, 840);
}

float Panel::GetScale(int windowWidth, int windowHeight) {
  // A window of 720 by 840 gives 720 / 240 = 3. Below 240 pixels the scale stays at 1, and the
  // panel may be larger than the window.
  return std::max(1.0f, static_cast<float>(std::min(windowWidth, windowHeight)) / 240);
}

void Panel::SetWindowSize(int width, int height) {
  // All the height that is neither text nor field: 28 + 14 + 2 + 19 + 3 = 66 units. A window of
  // 720 by 840 is 280 units high, which leaves 214 for text, or 11 lines of 18.
  constexpr int kAround = kBox.y + 2 * kPadding + kAboveButtons + kButton + kBelowButtons;
  Layout layout;
  layout.scale = GetScale(width, height);
  // Long reports get smaller letters, and in the end lose their last lines.
  const int field = content_.field ? kField : 0;
  const int mostHeight = static_cast<int>(height / layout.scale) - kAround - field;
  // Stops at the first size that fits. If neither does, the smaller one stays and the lines are
  // cut below.
  for (const int size : {kLetter, 8}) {
    layout.textSize = size;
    layout.lines =
        PanelPainter::Wrap(typeface_, ToUtf32(content_.text), size, kBox.width - 2 * kPadding);
    if (static_cast<int>(layout.lines.size()) * LineHeight(size) <= mostHeight) break;
  }
  // At least one line survives, even where the window is too low and mostHeight is negative.
  const auto mostLines = static_cast<size_t>(std::max(1, mostHeight / LineHeight(layout.textSize)));
  if (layout.lines.size() > mostLines) layout.lines.resize(mostLines);

  const int text = static_cast<int>(layout.lines.size()) * LineHeight(layout.textSize);
  layout.box = kBox;
  layout.box.height = std::max(kBox.height, text + field + 2 * kPadding);
  // Text and field are centred as one block. Two lines without a field are 36 high in a box of 70,
  // so they start at 28 + 17 = 45.
  layout.textTop = kBox.y + (layout.box.height - text - field) / 2;
  layout.field = {kBox.x + kPadding, layout.textTop + text, kBox.width - 2 * kPadding, field};
  layout.buttons = PlaceButtons(kBox.y + layout.box.height + kAboveButtons);
  layout.height = layout.buttons[0].y + kButton + kBelowButtons;
  // The scale is applied before centring, as the place is in window pixels: (720 - 210 * 3) / 2 =
  // 45.
  layout.x = static_cast<int>(width - kWidth * layout.scale) / 2;
  layout.y = static_cast<int>(height - layout.height * layout.scale) / 2;
  layout_ = std::move(layout);
}

// All buttons are as wide as the longest label needs, and the row is centred in the panel.
std::vector<PixelRect> Panel::PlaceButtons(int y) const {
  int label = 0;
  for (const Button& button : content_.buttons) {
    const float width = PanelPainter::Measure(typeface_, ToUtf32(button.label), kLetter);
    label = std::max(label, static_cast<int>(width));
  }
  const int count = static_cast<int>(content_.buttons.size());
  // One or two buttons stand at least 84 apart; more move together until 2 units separate them.
  // With two buttons and a label of 30, the step is 84 and the middles are (210 - 84) / 2 = 63 and
  // (210 + 84) / 2 = 147.
  const int step = std::max(count > 2 ? 0 : 84, label + 24);
  std::vector<PixelRect> places;
  for (int i = 0; i < count; ++i) {
    const int middle = (kWidth + (2 * i - count + 1) * step) / 2;
    places.push_back({middle - label / 2 - 11, y, label + 22, kButton});
  }
  return places;
}

void Panel::Receive(const InputEvent& event) {
  using Type = InputEvent::Type;
  // Must come before the field gets the event, or a key held since before the panel opened would
  // type into it.
  if (IsLeftOver(event)) return;
  if (content_.field) content_.field->Receive(event);
  switch (event.type) {
    case Type::KeyDown: return ReceiveKey(event.key);
    case Type::PointerDown: held_ = FindButton(event); return;
    case Type::PointerUp:
      // Only a release on the button that was pressed counts, so sliding off cancels. The first
      // test keeps a press and a release beside all buttons, both -1, from matching.
      if (held_ >= 0 && held_ == FindButton(event)) answer_ = content_.buttons[held_].answer;
      held_ = -1;
      return;
    default: return;
  }
}

// A repeat of a key whose first press was not seen here makes the panel deaf to it and to its
// text. With Return held from before, the repeats differ from pressedKey_ and are dropped. A
// release ends that, and a fresh press sets pressedKey_ and is heard.
bool Panel::IsLeftOver(const InputEvent& event) {
  using Type = InputEvent::Type;
  if (event.type == Type::KeyUp) isDeaf_ = false;
  if (event.type == Type::KeyDown) {
    if (!event.isRepeat) pressedKey_ = event.key;
    isDeaf_ = event.key != pressedKey_;
  }
  return isDeaf_ && (event.type == Type::KeyDown || event.type == Type::Text);
}

void Panel::ReceiveKey(int key) {
  // While the input method has unfinished text, Return, Escape and Tab belong to it and must not
  // close the panel or move the choice.
  if (content_.field && !content_.field->Composition().empty()) return;
  switch (key) {
    case Key::Return:
    case Key::PadEnter: answer_ = content_.buttons[content_.chosen].answer; return;
    case Key::Escape: return Close();
    case Key::Tab: return MoveChoice(1);
  }
  if (content_.field) return;  // which wants the other keys for itself
  switch (key) {
    case ' ':
    case 'z': answer_ = content_.buttons[content_.chosen].answer; return;
    case Key::Left:
    case 'a': return MoveChoice(-1);
    case Key::Right:
    case 'd': return MoveChoice(1);
  }
}

// An answer that no button offers changes nothing and gives false.
bool Panel::Press(int answer) {
  const bool offered = std::any_of(content_.buttons.begin(), content_.buttons.end(),
                                   [=](const Button& button) { return button.answer == answer; });
  if (offered) answer_ = answer;
  return offered;
}

bool Panel::Fill(const std::string& text) {
  if (!content_.field) return false;
  content_.field->SetText(text);
  // Answers with the first button, whichever is chosen, unlike Return.
  answer_ = content_.buttons.front().answer;
  return true;
}

int Panel::FindButton(const InputEvent& event) const {
  // Undoes the layout's shift and scale. With the panel at 45 and a scale of 3, a pointer at 156
  // is at unit 37.
  const float x = (event.x - static_cast<float>(layout_.x)) / layout_.scale;
  const float y = (event.y - static_cast<float>(layout_.y)) / layout_.scale;
  const auto found = std::find_if(layout_.buttons.begin(), layout_.buttons.end(),
                                  [=](const PixelRect& place) { return Contains(place, x, y); });
  return found == layout_.buttons.end() ? -1 : static_cast<int>(found - layout_.buttons.begin());
}

void Panel::MoveChoice(int steps) {
  const int count = static_cast<int>(content_.buttons.size());
  // Adding count keeps the remainder from going negative: from 0 one step back among three gives
  // (0 - 1 + 3) % 3 = 2.
  content_.chosen = (content_.chosen + steps + count) % count;
}

PixelRect Panel::GetFieldPlace() const {
  const auto toPixels = [this](int units) { return static_cast<int>(units * layout_.scale); };
  const PixelRect& field = layout_.field;
  return {layout_.x + toPixels(field.x), layout_.y + toPixels(field.y), toPixels(field.width),
          toPixels(field.height)};
}

Picture Panel::Paint() const {
  PanelPainter painter(typeface_, kWidth, layout_.height, layout_.scale);
  painter.Fill({0, 0, kWidth, layout_.height}, 0xa68932);
  painter.Fill({1, 1, kWidth - 2, layout_.height - 2}, PanelPainter::kPaper);
  PaintTitle(painter);

  const auto [x, y, width, height] = layout_.box;
  constexpr uint32_t kCream = 0xfdf7eb;
  // Reaches one unit further right and down than the box drawn next, so a line of this colour
  // stays visible along those two sides.
  painter.Fill({x + 1, y + 1, width - 1, height - 1}, 0xdaa269);
  painter.Draw({x, y, width - 1, height - 1}, {0xe5c7ae, kCream, kCream, kCream});
  const int size = layout_.textSize, lineHeight = LineHeight(size);
  // Centres the letters in their line: size 12 in a line of 18 starts 3 units down.
  int top = layout_.textTop + (lineHeight - size) / 2;
  for (const std::u32string& line : layout_.lines) {
    painter.WriteCentred(kWidth / 2, top, line, size, PanelPainter::kInk);
    top += lineHeight;
  }
  if (content_.field) PaintField(painter);
  for (int i = 0; i < static_cast<int>(layout_.buttons.size()); ++i) PaintButton(painter, i);
  return painter.GetPicture();
}

// A red curtain hangs from a golden rod.
void Panel::PaintTitle(PanelPainter& painter) const {
  constexpr uint32_t kRed = 0xe4523f, kDarkRed = 0xb92e3b;
  constexpr uint32_t kLight = 0xfff09a, kGold = 0xfac746, kDarkGold = 0xb8621f;
  constexpr int kFold = 16;
  painter.Fill({2, 4, kWidth - 4, kTitle - 4}, kDarkRed);
  for (int x = 3; x < kWidth - 3; x += kFold) {
    // Each fold leaves one column of the dark red showing. The last starts at 195 and is cut to 12
    // units, to end at 207 like the curtain.
    painter.Fill({x, 5, std::min(kFold - 1, kWidth - 3 - x), kTitle - 7}, kRed);
  }
  painter.Fill({0, 0, kWidth, 1}, PanelPainter::kInk);
  painter.Fill({0, 1, kWidth, 1}, kLight);
  painter.Fill({0, 2, kWidth, 1}, kGold);
  painter.Fill({0, 3, kWidth, 1}, kDarkGold);
  for (const int knob : {0, kWidth - 4}) {
    painter.Fill({knob, 1, 4, 4}, kDarkGold);
    painter.Fill({knob, 1, 3, 3}, kGold);
    painter.Fill({knob, 1, 2, 1}, kLight);
  }
  painter.WriteCentred(kWidth / 2, 4, ToUtf32(content_.title), kLetter, PanelPainter::kWhite);
}

void Panel::PaintField(PanelPainter& painter) const {
  const PixelRect& place = layout_.field;
  painter.Draw(place, {PanelPainter::kInk, 0xd9b184, 0xd9b184, PanelPainter::kWhite});
  const TextField& field = *content_.field;
  // Long texts slide to the left, so that the caret is always seen.
  const float room = static_cast<float>(place.width - 10);
  std::u32string_view before = field.BeforeCaret();
  const float composition = painter.Measure(field.Composition(), kLetter);
  // Characters go from the front until the rest fits in the 160 units along with the composition.
  // A composition that is too long by itself leaves nothing before it.
  while (!before.empty() && painter.Measure(before, kLetter) + composition > room) {
    before.remove_prefix(1);
  }
  if (field.IsSelected()) {
    const int width = static_cast<int>(painter.Measure(before, kLetter));
    painter.Fill({place.x + 4, place.y + 4, width, place.height - 7}, 0xfac746);
  }
  const float y = static_cast<float>(place.y + 5);
  float x = painter.Write(static_cast<float>(place.x + 4), y, before, kLetter, PanelPainter::kInk);
  // The text being composed runs from here to the caret and is underlined over just that stretch.
  const int begin = static_cast<int>(x);
  x = painter.Write(x, y, field.Composition(), kLetter, 0x37539c);
  const int caret = static_cast<int>(x);
  painter.Fill({begin, place.y + place.height - 4, caret - begin, 1}, 0x37539c);
  painter.Fill({caret, place.y + 4, 1, place.height - 7}, 0xe4523f);
  std::u32string_view after = field.AfterCaret();
  // What follows the caret is cut at its end instead, so the caret keeps its place.
  while (!after.empty() &&
         x + painter.Measure(after, kLetter) > static_cast<float>(place.x) + room) {
    after.remove_suffix(1);
  }
  painter.Write(x + 1, y, after, kLetter, PanelPainter::kInk);
}

void Panel::PaintButton(PanelPainter& painter, int index) const {
  constexpr PanelPainter::Box kGold{0x673b11, 0xfffd55, 0xffae00, 0xffe03f};
  constexpr PanelPainter::Box kWhite{0x393d4f, 0xced0db, 0x8f9199, 0xffffff};
  const PixelRect& place = layout_.buttons[index];
  PanelPainter::Box box = content_.chosen == index ? kGold : kWhite;
  // Swapping the lit and shaded edges makes the button look pushed in. It stays so until the
  // release, even when the pointer has left it.
  if (held_ == index) std::swap(box.light, box.dark);
  painter.Draw(place, box);
  painter.WriteCentred(place.x + place.width / 2, place.y + 4,
                       ToUtf32(content_.buttons[index].label), kLetter, PanelPainter::kInk);
}

}  // namespace brothwick::host
