#pragma once

#include "game/forms/SubForm.h"

namespace brothwick {

namespace data {
class EvMessage;
}

// A scene with two figures that jump for joy, or hang their heads, above a message. The arguments,
// with tabs between them, fill its gaps.
Ref<SubForm> MakeEvent(const data::EvMessage& message, StringView arguments = u"");

// For other windows that show a scene: the window with its background, and the message, which
// unrolls with the frames. Once it can be read, a touch anywhere goes on.
void DrawEventScene(SubForm& form, Graphics& g);
void DrawEventText(Graphics& g, StringView text, int frame);
// How much lower than at rest a figure stands: it jumps up, and later gives a nod.
int GetJump(int frame);

}  // namespace brothwick
