#pragma once

namespace brothwick {

class LanguagePack;

// The size of a pack's letters in percent: as the pack says, or small enough for its texts to fit
// where English does.
int GetFontScale(const LanguagePack& pack);

}  // namespace brothwick
