#pragma once

#include "tools/compose/Sound.h"

namespace brothwick::compose {

// How loud something is for our ears, which hardly notice low notes: in LUFS, as broadcasters
// measure it. One channel counts as heard from both speakers.

double MeasureLoudness(const Sound& sound);       // of the whole, without its pauses
double MeasureLoudestMoment(const Sound& sound);  // of its loudest tenth of a second
double MeasurePlaying(const Samples& part);       // of a part while it is well heard
double MeasurePeak(const Sound& sound);           // in dB

}  // namespace brothwick::compose
