#pragma once

#include <string>

#include "tools/draw/Line.h"
#include "tools/draw/Picture.h"
#include "tools/draw/Scope.h"

namespace brothwick::draw {

// What the tool draws by itself because it is the same everywhere: outlines, snow, boxes, roofs,
// tree crowns, ground. A shape takes its measures from the rest of the step.
using Shape = void (*)(Line& step, const Scope& scope, Picture& canvas);

Shape FindShape(const std::string& name);  // null if it is none

}  // namespace brothwick::draw
