#pragma once

#include <optional>
#include <string>
#include <vector>

#include "host/Device.h"
#include "host/Picture.h"
#include "host/Typeface.h"
#include "host/panel/TextField.h"

namespace brothwick::host {

class PanelPainter;

// A small window that the host draws itself, over whatever picture there is: a title, a text,
// perhaps a field to write in, and buttons. Dialogs and text entry are made of it, so they work
// before the first frame and after a failed one.
class Panel {
 public:
  struct Button {
    int answer;
    std::string label;
  };
  struct Content {
    std::string title, text;
    std::vector<Button> buttons;  // Return presses the chosen one, and Escape the last
    int chosen = 0;
    std::optional<TextField> field;
  };

  Panel(Typeface& typeface, Content content);

  // Pixels for a unit of the game, which shows at least 240 of them either way.
  static float GetScale(int windowWidth, int windowHeight);
  void SetWindowSize(int width, int height);

  // A key that was down before the panel was there means nothing to it until it is released.
  void Receive(const InputEvent& event);
  // These close the panel, if it has such a button or a field to fill.
  bool Press(int answer);
  bool Fill(const std::string& text);
  void Close() { answer_ = content_.buttons.back().answer; }

  std::optional<int> GetAnswer() const { return answer_; }  // none while the panel is open
  const std::optional<TextField>& GetField() const { return content_.field; }
  std::string Describe() const { return content_.title + ": " + content_.text; }

  Picture Paint() const;
  int GetX() const { return layout_.x; }  // in the window, as the next two
  int GetY() const { return layout_.y; }
  PixelRect GetFieldPlace() const;  // for the input method's own window

 private:
  // In units of the game, from the panel's top left.
  struct Layout {
    float scale = 1;   // pixels for a unit
    int x = 0, y = 0;  // the panel's place in the window, in pixels
    int height = 0;
    PixelRect box{};  // for text and field
    int textTop = 0, textSize = 0;
    std::vector<std::u32string> lines;
    PixelRect field{};
    std::vector<PixelRect> buttons;
  };

  bool IsLeftOver(const InputEvent& event);
  void ReceiveKey(int key);
  int FindButton(const InputEvent& event) const;  // under the pointer; -1: none
  void MoveChoice(int steps);
  std::vector<PixelRect> PlaceButtons(int y) const;
  void PaintTitle(PanelPainter& painter) const;
  void PaintField(PanelPainter& painter) const;
  void PaintButton(PanelPainter& painter, int index) const;

  Typeface& typeface_;
  Content content_;
  Layout layout_;
  int held_ = -1;        // the button that the pointer went down on
  int pressedKey_ = 0;   // the last one that went down here
  bool isDeaf_ = false;  // while an older key repeats, with the letters that it types
  std::optional<int> answer_;
};

}  // namespace brothwick::host
