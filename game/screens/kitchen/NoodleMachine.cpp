#include "game/screens/kitchen/NoodleMachine.h"

#include "game/data/NoodlesMaterial.h"

namespace brothwick {

void NoodleMachine::DrawResting(Graphics&, Ptr<const data::NoodlesMaterial>,
                                std::optional<Part>) const {}
void NoodleMachine::Start(const Kneading& kneading, Ptr<const data::NoodlesMaterial> brine) {
  kneading_ = kneading;
  brine_ = brine;
}
void NoodleMachine::Step() { kneading_.reset(); }
void NoodleMachine::Draw(Graphics&, int) const {}
int NoodleMachine::GetShownChange() const { return 0; }

}  // namespace brothwick
