#include "kit/game/PopupMenu.h"

#include <algorithm>

#include "framework/app/FormManagerBase.h"
#include "framework/render/Graphics.h"
#include "game/drawing/LibShapes.h"
#include "game/forms/Buttons.h"

namespace brothwick {
namespace {

struct PopupWork : ScreenWork {
  Vector<String> lines;
};

bool IsOverMainMenu(const SubForm& form) {
  const FormManagerBase& forms = *FormManagerBase::GetInstance();
  const int below = forms.GetFormIndex(&form) - 1;
  if (below < 0) return false;
  const auto* const window = dynamic_cast<const SubForm*>(forms.GetForm(below).get());
  return window && window->GetType() == TYPE_MAIN_MENU;
}

void Pro(SubForm& form) {
  const bool isBeside = IsOverMainMenu(form);
  const int count = form.GetWork<PopupWork>().lines.Size();
  if (SubForm::MoveByKeys(form.select_, count, KEY_UP, KEY_DOWN)) return;
  if (IsPushKey(isBeside ? KEY_SELECT | KEY_RIGHT : KEY_SELECT)) {
    form.Pop(form.select_);
  } else if (IsPushSoftLabel(SOFT_MODORU, isBeside ? KEY_LEFT : 0)) {
    form.Pop(-1);
  }
}

// It unfolds from its corner.
void Draw(SubForm& form, Graphics& g) {
  constexpr int kCorner = 3, kFrames = 3;
  constexpr Size kLine{84, 20};
  const Vector<String>& lines = form.GetWork<PopupWork>().lines;
  const int height = kLine.Height * lines.Size() + 6, frame = std::min(form.loopCounter_, kFrames);
  Lib::DrawBox(g, {kCorner, kCorner, (kLine.Width + 6) * frame / kFrames, height * frame / kFrames},
               std::array{0x936843, 0x462B13, 0xE9AA64, 0x84451D});
  if (frame < kFrames) return;
  for (int i = 0; i < lines.Size(); i++) {
    const Rect line{kCorner + 3, kCorner + 3 + kLine.Height * i, kLine.Width, kLine.Height};
    FillCommandArea(form, g, i == form.select_, Lib::Inset(line, 2),
                    TouchCommand::Drug(GameView::Join(GameView::VALUE_SELECT, i)));
    DrawCommandString(g, i == form.select_, lines[i], line.X + line.Width / 2,
                      line.Y + line.Height / 2, Graphics::kCenter);
  }
}

constexpr ScreenOps kPopupMenu{
    .type = TYPE_POPUP_MENU, .rightKey = SOFT_MODORU, .isMenu = true, .pro = Pro, .draw = Draw};

}  // namespace

Ref<SubForm> MakePopupMenu(const Vector<String>& lines) {
  Ref<SubForm> form = MakeRef<SubForm>(kPopupMenu);
  form->GetWork<PopupWork>().lines = lines;
  return form;
}

}  // namespace brothwick
