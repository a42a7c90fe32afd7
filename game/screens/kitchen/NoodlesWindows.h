#pragma once

#include "game/forms/SubForm.h"
#include "game/player/cooking/Dough.h"

namespace brothwick {

// What slides in over the noodle machine when the player opens one of his choices. The window's
// select_ is the material, or the setting, that he looks at.

// Flour or brine, side by side in the list; above them what the chosen one is like.
using NoodlesMaterials = Vector<Ptr<data::NoodlesMaterial>>;
void OpenMaterialList(SubForm& form, const NoodlesMaterials& materials, int chosen);
void DrawMaterialWindow(SubForm& form, Graphics& g, data::NoodlesMaterial::Type type,
                        const NoodlesMaterials& materials);
// One of its values, 15 high. Flavour and firmness go into the noodles; the others make the machine
// better or worse.
void DrawMaterialParam(Graphics& g, const Rect& cell, int param,
                       Ptr<const data::NoodlesMaterial> material);

// Sliders for thickness, shape and water, and how noodles like these go with each soup.
inline constexpr std::array<GameView::Value, Dough::SETTING_END> kSettingValues = {
    GameView::VALUE_THICK_TYPE, GameView::VALUE_SHAPE_TYPE, GameView::VALUE_WATER_RATIO};
void DrawSettingsWindow(SubForm& form, Graphics& g, const Dough& dough);

}  // namespace brothwick
