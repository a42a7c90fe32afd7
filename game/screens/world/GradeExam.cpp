#include "game/screens/world/GradeExam.h"

#include "game/screens/MessageBox.h"

namespace brothwick {

Ref<SubForm> MakeGradeExam() { return MakeDialog(u"-"); }

}  // namespace brothwick
