#pragma once

#include "game/forms/SubForm.h"
#include "online/adverts/LineupData.h"

namespace brothwick {

class Image;

// Tells of another game, and leads to its page if the player likes.
Ref<SubForm> MakeLineupForm(const LineupData& advert, const Ref<Image>& banner);

// A game's picture, as large as its frame lets it be.
void DrawBanner(Graphics& g, const Ref<Image>& banner, const Rect& frame);

}  // namespace brothwick
