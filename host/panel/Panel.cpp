#include "host/panel/Panel.h"

#include <algorithm>

#include "host/panel/PanelPainter.h"
#include "host/panel/Utf32.h"

namespace brothwick::host {
namespace {

constexpr int kWidth = 216, kBorder = 5, kPadding = 10;
constexpr int kInner = kWidth - 2 * kBorder - 2 * kPadding;
constexpr int kCurtain = 20;
constexpr int kButton = 20, kGap = 8;
constexpr int kTitleSize = 11, kButtonSize = 11;

bool Contains(const PixelRect& area, float x, float y) {
  return x >= area.x && x < area.x + area.width && y >= area.y && y < area.y + area.height;
}

int LineHeight(int size) { return size + size / 3; }

}  // namespace

Panel::Panel(Typeface& typeface, Content content)
    : typeface_(typeface), content_(std::move(content)) {
  SetWindowSize(720, 840);
}

void Panel::SetWindowSize(int width, int height) {
  Layout layout;
  layout.scale = std::max(1, std::min(width / 240, height / 240));
  // Long reports get smaller letters, and in the end lose their last lines.
  const int mostHeight = height / layout.scale - 120;
  for (const int size : {11, 8}) {
    layout.textSize = size;
    layout.lines = PanelPainter::Wrap(typeface_, ToUtf32(content_.text), size, kInner);
    if (static_cast<int>(layout.lines.size()) * LineHeight(size) <= mostHeight) break;
  }
  const auto mostLines = static_cast<size_t>(std::max(1, mostHeight / LineHeight(layout.textSize)));
  if (layout.lines.size() > mostLines) layout.lines.resize(mostLines);

  int y = kBorder + kCurtain + kPadding;
  y += static_cast<int>(layout.lines.size()) * LineHeight(layout.textSize);
  if (content_.field) {
    layout.field = {kBorder + kPadding, y + 2, kInner, 19};
    y += layout.field.height + 2;
  }
  y += kPadding;

  const int count = static_cast<int>(content_.buttons.size());
  const int buttonWidth = std::min(64, (kInner - kGap * (count - 1)) / count);
  int x = (kWidth - buttonWidth * count - kGap * (count - 1)) / 2;
  for (int i = 0; i < count; ++i, x += buttonWidth + kGap) {
    layout.buttons.push_back({x, y, buttonWidth, kButton});
  }
  y += kButton + kPadding + kBorder;
  layout.panel = {(width - kWidth * layout.scale) / 2, (height - y * layout.scale) / 2, kWidth, y};
  layout_ = std::move(layout);
}

void Panel::Receive(const InputEvent& event) {
  using Type = InputEvent::Type;
  if (IsLeftOver(event)) return;
  if (content_.field) content_.field->Receive(event);
  switch (event.type) {
    case Type::KeyDown: return ReceiveKey(event.key);
    case Type::PointerDown: held_ = FindButton(event); return;
    case Type::PointerUp:
      if (held_ >= 0 && held_ == FindButton(event)) answer_ = content_.buttons[held_].answer;
      held_ = -1;
      return;
    default: return;
  }
}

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

bool Panel::Press(int answer) {
  const bool offered = std::any_of(content_.buttons.begin(), content_.buttons.end(),
                                   [=](const Button& button) { return button.answer == answer; });
  if (offered) answer_ = answer;
  return offered;
}

bool Panel::Fill(const std::string& text) {
  if (!content_.field) return false;
  content_.field->SetText(text);
  answer_ = content_.buttons.front().answer;
  return true;
}

int Panel::FindButton(const InputEvent& event) const {
  const auto scale = static_cast<float>(layout_.scale);
  const float x = (event.x - static_cast<float>(layout_.panel.x)) / scale;
  const float y = (event.y - static_cast<float>(layout_.panel.y)) / scale;
  const auto found = std::find_if(layout_.buttons.begin(), layout_.buttons.end(),
                                  [=](const PixelRect& place) { return Contains(place, x, y); });
  return found == layout_.buttons.end() ? -1 : static_cast<int>(found - layout_.buttons.begin());
}

void Panel::MoveChoice(int steps) {
  const int count = static_cast<int>(content_.buttons.size());
  content_.chosen = (content_.chosen + steps + count) % count;
}

PixelRect Panel::GetPlace() const {
  return {layout_.panel.x, layout_.panel.y, layout_.panel.width * layout_.scale,
          layout_.panel.height * layout_.scale};
}

PixelRect Panel::GetFieldPlace() const {
  const PixelRect& field = layout_.field;
  return {layout_.panel.x + field.x * layout_.scale, layout_.panel.y + field.y * layout_.scale,
          field.width * layout_.scale, field.height * layout_.scale};
}

Picture Panel::Paint() const {
  PanelPainter painter(typeface_, kWidth, layout_.panel.height, layout_.scale);
  painter.Frame(
      {0, 0, kWidth, layout_.panel.height},
      {PanelPainter::kInk, 0xf5cf90, 0xb97440, 0x87492f, PanelPainter::kInk, PanelPainter::kPaper});

  // The title hangs as a curtain from a rod.
  const PixelRect curtain{kBorder, kBorder, kWidth - 2 * kBorder, kCurtain};
  painter.Fill(curtain, content_.colour);
  painter.Fill({curtain.x, curtain.y, curtain.width, 2}, 0xfac746);
  painter.Fill({curtain.x, curtain.y + 2, curtain.width, 1}, PanelPainter::kInk);
  painter.Fill({curtain.x, curtain.y + curtain.height, curtain.width, 1}, PanelPainter::kInk);
  const std::u32string title = ToUtf32(content_.title);
  painter.Write((kWidth - painter.Measure(title, kTitleSize)) / 2, kBorder + 6, title, kTitleSize,
                PanelPainter::kWhite);

  float y = kBorder + kCurtain + kPadding;
  for (const std::u32string& line : layout_.lines) {
    painter.Write(kBorder + kPadding, y, line, layout_.textSize, PanelPainter::kInk);
    y += static_cast<float>(LineHeight(layout_.textSize));
  }
  if (content_.field) PaintField(painter);
  for (int i = 0; i < static_cast<int>(layout_.buttons.size()); ++i) PaintButton(painter, i);
  return painter.GetPicture();
}

void Panel::PaintField(PanelPainter& painter) const {
  constexpr int kSize = 11;
  const PixelRect& place = layout_.field;
  painter.Frame(place, {PanelPainter::kInk, 0xd9b184, PanelPainter::kWhite});
  const TextField& field = *content_.field;
  // Long texts slide to the left, so that the caret is always seen.
  const float room = static_cast<float>(place.width - 10);
  std::u32string_view before = field.BeforeCaret();
  const float composition = painter.Measure(field.Composition(), kSize);
  while (!before.empty() && painter.Measure(before, kSize) + composition > room) {
    before.remove_prefix(1);
  }
  if (field.IsSelected()) {
    const int width = static_cast<int>(painter.Measure(before, kSize));
    painter.Fill({place.x + 4, place.y + 4, width, place.height - 8}, 0xfac746);
  }
  const float y = static_cast<float>(place.y + 4);
  float x = painter.Write(static_cast<float>(place.x + 4), y, before, kSize, PanelPainter::kInk);
  const int begin = static_cast<int>(x);
  x = painter.Write(x, y, field.Composition(), kSize, 0x37539c);
  const int caret = static_cast<int>(x);
  painter.Fill({begin, place.y + place.height - 4, caret - begin, 1}, 0x37539c);
  painter.Fill({caret, place.y + 4, 1, place.height - 8}, 0xe4523f);
  std::u32string_view after = field.AfterCaret();
  while (!after.empty() && x + painter.Measure(after, kSize) > static_cast<float>(place.x) + room) {
    after.remove_suffix(1);
  }
  painter.Write(x + 1, y, after, kSize, PanelPainter::kInk);
}

void Panel::PaintButton(PanelPainter& painter, int index) const {
  PixelRect place = layout_.buttons[index];
  const bool pressed = held_ == index;
  const bool chosen = content_.chosen == index;
  if (pressed) place.y += 2, place.height -= 2;
  const uint32_t face = chosen ? 0xfac746 : 0xf3dcae;
  const uint32_t light = chosen ? 0xfff09a : PanelPainter::kPaper;
  const uint32_t edge = chosen ? 0xb8621f : 0xd9b184;
  painter.Frame(place, {PanelPainter::kInk, light, face});
  if (!pressed) painter.Fill({place.x + 1, place.y + place.height - 3, place.width - 2, 2}, edge);
  const std::u32string label = ToUtf32(content_.buttons[index].label);
  painter.Write(place.x + (place.width - painter.Measure(label, kButtonSize)) / 2,
                static_cast<float>(place.y + 4), label, kButtonSize, PanelPainter::kInk);
}

}  // namespace brothwick::host
