#pragma once

#include "runtime/math/Rect.h"

namespace brothwick {

class Clerk;
class Graphics;
class SubForm;

// A clerk in a list, with his picture at the left. The chosen one shows that he is proud of it.
inline constexpr int kClerkPictureEnd = 40;  // from there on the row is free
void DrawClerkRow(const SubForm& form, Graphics& g, const Rect& row, const Clerk& clerk,
                  bool isChosen);

}  // namespace brothwick
