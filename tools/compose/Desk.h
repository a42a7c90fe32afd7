#pragma once

#include "tools/compose/Quality.h"
#include "tools/compose/Sound.h"

namespace brothwick::compose {

// The mixing desk: brings parts to their place and loudness, and the whole to that of its kind.

// What a part lies above its own loudness only for a moment, such as a stroke, is held down.
void SetLevel(Samples& part, double lufs);

// Adds a part to left and right. `place` is -1 at the left, 1 at the right.
void AddPart(Sound& mix, const Samples& part, double place);
void AddRoom(Sound& mix);

// Cuts the sound. Of a loop, what rings on after its end is heard at its beginning.
void Cut(Sound& sound, size_t length);

// Holds down what is louder. The sound doesn't distort: it gets softer for a few milliseconds.
void Limit(Sound& sound, double peak);

// Makes the whole as loud as it shall be.
void Master(Sound& sound, const Loudness& loudness);

}  // namespace brothwick::compose
