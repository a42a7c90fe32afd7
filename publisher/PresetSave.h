#pragma once

namespace brothwick {

// A publisher may ship saves with the game, as support sends them, in the packaged file
// "HighLevelPlayer". They are copied once, before the game looks for any, and only where nobody has
// played yet.
void CopyPresetSave();

}  // namespace brothwick
