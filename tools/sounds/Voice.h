#pragma once

#include "Line.h"
#include "Samples.h"

#include <algorithm>

namespace Morvane::Tools {

/// Part of a tone: a sine at a multiple of the note, that dies so many times faster than the note.
struct Partial {
    double Ratio, Level, Haste;
};

/// One source of a voice and what is done to it.
struct Layer {
    const std::vector<Partial>* Source = nullptr;
    double Level = 0; ///< dB
    double Tune = 0; ///< semitones above the note
    double Dull = 0; ///< dB lost in each octave above the note
    double Width = 1; ///< octaves that noise covers around the note
    double Attack = 0.002;
    double Decay = 0; ///< seconds until it has died away by itself; 0 holds
    double Release = 0; ///< seconds until it is silent after the note; 0 lets it ring out
    double Bend = 0; ///< semitones beside the note at the beginning …
    double Over = 0.05; ///< … and the seconds until the note is reached
    double Shake = 0; ///< vibrato in semitones
    double Pulse = 0; ///< tremolo, 1 down to silence
    double Rate = 5; ///< of both, in Hz
    double Below = 16000; ///< Hz that pass
    double Above = 30;

    double HertzAt(double pitch, double time) const
    {
        const double bend = Bend * std::pow(std::max(0.0, 1 - time / Over), 2);
        return Hertz(pitch + Tune + bend + Shake * std::sin(2 * pi * Rate * time));
    }

    double VolumeAt(double time, double length, double release) const
    {
        const double in = time < Attack ? std::sin(pi / 2 * time / Attack) : 1;
        const double out = time > length ? std::cos(pi / 2 * std::min(1.0, (time - length) / release)) : 1;
        const double pulse = Pulse > 0 ? 1 - Pulse * (0.5 + 0.5 * std::cos(2 * pi * Rate * time)) : 1;
        return in * out * pulse;
    }
};

Layer ReadLayer(Line line);

/// All that sounds together when one note is played.
using Voice = std::vector<Layer>;

Samples Play(const Voice& voice, double pitch, double length);

}
