#pragma once

#include "Samples.h"

#include <filesystem>

namespace Morvane::Tools {

/// A stereo recording. A loop takes in at its beginning what rings beyond its end.
struct Tape {
    explicit Tape(size_t loop = 0)
        : Loop(loop)
    {
        Sides.fill(Samples(loop));
    }

    size_t Size() const { return Sides[0].size(); }

    void Add(const Samples& sound, size_t start, double gain, double pan)
    {
        AddTo(0, sound, start, gain * std::cos(pi / 4 * (1 + pan)));
        AddTo(1, sound, start, gain * std::sin(pi / 4 * (1 + pan)));
    }

    void AddTo(size_t side, const Samples& sound, size_t start, double gain)
    {
        if (sound.empty())
            return;
        if (!Loop)
            for (Samples& samples : Sides)
                samples.resize(std::max(samples.size(), start + sound.size()));
        Samples& samples = Sides[side];
        size_t at = start % samples.size();
        for (double sample : sound) {
            samples[at] += gain * sample;
            if (++at == samples.size())
                at = 0;
        }
    }

    void Amplify(double gain)
    {
        for (Samples& side : Sides)
            for (double& sample : side)
                sample *= gain;
    }

    std::array<Samples, 2> Sides;
    size_t Loop; ///< samples; 0 grows and plays once
};

/// Adds a small furnished room: every sound comes back from eight places, and that three times over.
void AddRoom(Tape& tape, double amount);

/// Loudness of the loudest stretch of so many seconds, in LUFS, as broadcasters measure it (ITU-R BS.1770).
double Loudness(const Tape& tape, double seconds);
constexpr double strikeSeconds = 0.2, phraseSeconds = 3; ///< what an ear takes in at once, of effects and of music

double Peak(const Tape& tape);

/// Presses the highest peaks together as magnetic tape does, and keeps all below `highestPeak`.
void Saturate(Tape& tape);
constexpr double highestPeak = 0.8;

/// Cuts the inaudible end off and closes softly.
void Trim(Tape& tape, double longest);

void WriteWave(const std::filesystem::path& path, const Tape& tape);
/// As Opus, a tenth as large. Before a loop stands its end and after it its beginning, so that it has no seam.
void WriteMusic(const std::filesystem::path& path, const Tape& tape);

}
