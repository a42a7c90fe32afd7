#pragma once

#include <list>

#include "game/forms/MyFormBase.h"
#include "tools/debug/DebugRow.h"

namespace brothwick {

// The developers' window into the running game: reads it, changes it, and shows what is in its
// packs. It begins with the menu, or on the title with the choice of
// packs; each page that a row opens lies on top of the last.
class DebugForm : public MyFormBase {
 public:
  DebugForm();

  void Open(DebugPage page);
  bool Select(
      StringView label);  // the first row of the open page that begins so; false without one

  bool Init() override;
  bool Update() override;
  void Draw(Graphics& g) override;

 private:
  static constexpr int kRows = 11;  // in view

  struct OpenPage {
    DebugPage rows;
    int select = 0;  // the chosen one
    int first = 0;   // in view
  };
  static void DrawRow(Graphics& g, const DebugRow& row, int y, bool isChosen);
  void DrawKeys(Graphics& g);

  std::list<OpenPage> pages_;  // rows look at what their page remembers: it stays in its place
};

}  // namespace brothwick
