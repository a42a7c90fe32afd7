#include "game/screens/kitchen/TargetPanel.h"

namespace brothwick {

void TargetPanel::Open(const Subject& subject) { subject_ = subject; }
void TargetPanel::Step(SubForm&) { subject_.reset(); }
void TargetPanel::Draw(SubForm&, Graphics&) {}
Ptr<int> TargetPanel::GetField(GameView::Value) { return nullptr; }

}  // namespace brothwick
