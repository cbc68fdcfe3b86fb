/*
 * Finishes a stereo tape and writes it to disk. Echoes are mixed in first, since they lengthen a
 * tape that does not loop; trimming, measuring and saturating then work on the samples in place.
 * The writers take the tape as it is, so level and peaks must be settled before. Loops keep their
 * length throughout, and what runs over their end is added at their beginning.
 */
#include "Tape.h"

#include <opusenc.h>

#include <algorithm>
#include <cstdint>
#include <fstream>
#include <memory>
#include <random>
#include <stdexcept>

namespace Morvane::Tools {

void AddRoom(Tape& tape, double amount)
{
    constexpr int places = 8;
    // The fixed default seed gives the same room on each run. Both sides draw from one sequence,
    // so their echoes differ and the room sounds wide.
    std::minstd_rand random;
    Tape echoes = tape;
    // Each round echoes the result of the round before, so 8 * 8 * 8 = 512 paths arise from 24
    // delays a side. The last can come 0.376 seconds late.
    for (double seconds : { 0.013, 0.053, 0.31 }) {
        Tape next(tape.Loop);
        for (size_t side = 0; side < 2; ++side)
            for (int i = 0; i < places; ++i) {
                // One echo falls at random into each eighth of the time, so they neither bunch nor
                // keep a beat. With i = 2 and a draw of one half, distance is 2.5 / 8 = 0.31 and
                // gain about 0.21.
                const double distance = (i + double(random()) / double(random.max())) / places;
                const double gain = std::exp(-5 * distance) * (i % 2 ? -1 : 1);
                next.AddTo(side, echoes.Sides[side], SampleAt(seconds * distance), gain);
            }
        echoes = std::move(next);
    }
    for (size_t side = 0; side < 2; ++side) {
        Filter low = MakeFilter(Pass::Low, 3500), high = MakeFilter(Pass::High, 200);
        // The first pass only fills the filters' memory and drops its output.
        for (double sample : echoes.Sides[side])
            high(low(sample)); // so that a loop's end leads into its beginning
        for (double& sample : echoes.Sides[side])
            sample = high(low(sample));
        tape.AddTo(side, echoes.Sides[side], 0, amount);
    }
}

double Loudness(const Tape& tape, double seconds)
{
    // The sum is always divided by the whole window, so a sound half as long as the window
    // measures about 3 dB lower than one that fills it.
    const size_t window = SampleAt(seconds);
    Samples power(tape.Size());
    for (const Samples& side : tape.Sides) {
        // These coefficients belong to 48000 samples a second; another rate needs others.
        Filter head { { 1.53512485958697, -2.69169618940638, 1.19839281085285 },
            { -1.69065929318241, 0.73248077421585 } };
        Filter bass { { 1, -2, 1 }, { -1.99004745483398, 0.99007225036621 } };
        for (size_t i = 0; i < side.size(); ++i)
            power[i] += std::pow(bass(head(side[i])), 2);
    }
    double sum = 0, loudest = 0;
    for (size_t i = 0; i < power.size(); ++i) {
        // A running sum: the newest sample comes in and the one that leaves the window goes out,
        // which spares adding up the window anew at each step.
        sum += power[i] - (i < window ? 0 : power[i - window]);
        loudest = std::max(loudest, sum);
    }
    // The floor keeps the logarithm finite for silence, which yields about -120.7.
    return -0.691 + 10 * std::log10(std::max(loudest / window, 1e-12));
}

double Peak(const Tape& tape)
{
    double peak = 0;
    for (const Samples& side : tape.Sides)
        for (double sample : side)
            peak = std::max(peak, std::abs(sample));
    return peak;
}

void Saturate(Tape& tape)
{
    // Up to 0.4 nothing changes. Above it tanh starts with slope 1, so the curve has no kink, and
    // nears 0.8: a sample of 1.0 becomes about 0.76.
    constexpr double straight = 0.4, rest = highestPeak - straight;
    for (Samples& side : tape.Sides)
        for (double& sample : side)
            if (const double size = std::abs(sample); size > straight)
                sample = std::copysign(straight + rest * std::tanh((size - straight) / rest), sample);
}

void Trim(Tape& tape, double longest)
{
    // 60 dB below the peak. A silent tape has no sample above it and ends up empty.
    const double inaudible = 0.001 * Peak(tape);
    size_t end = 0;
    for (const Samples& side : tape.Sides)
        for (size_t i = 0; i < side.size(); ++i)
            if (std::abs(side[i]) > inaudible)
                end = std::max(end, i + 1);
    end = std::min(end, SampleAt(longest));
    // A quarter of the sound fades, but at least 10 ms and at most all of it: 1 s fades over 0.25
    // s, 0.02 s over 0.01 s.
    const size_t fade = std::min(end, std::max(SampleAt(0.01), end / 4));
    for (Samples& side : tape.Sides) {
        side.resize(end);
        for (size_t i = 0; i < fade; ++i)
            side[end - 1 - i] *= std::sin(pi / 2 * i / fade);
    }
}

void WriteWave(const std::filesystem::path& path, const Tape& tape)
{
    std::filesystem::remove(path); // a game that is running goes on with the old sound
    std::ofstream file(path, std::ios::binary);
    // Lowest byte first, as WAVE demands, whatever the machine's own order.
    const auto put = [&](uint32_t number, int bytes) {
        for (int i = 0; i < bytes; ++i)
            file.put(char(number >> (8 * i)));
    };
    const uint32_t channels = 2, bytesInSample = 2, bytes = uint32_t(tape.Size()) * channels * bytesInSample;
    file << "RIFF";
    // Counts what follows this field: 4 bytes for "WAVE", 24 for the format block, 8 for the head
    // of the data, then the samples.
    put(36 + bytes, 4);
    file << "WAVEfmt ";
    put(16, 4);
    put(1, 2); // plain samples
    put(channels, 2);
    put(uint32_t(rate), 4);
    put(uint32_t(rate) * channels * bytesInSample, 4);
    put(channels * bytesInSample, 2);
    put(8 * bytesInSample, 2);
    file << "data";
    put(bytes, 4);
    for (size_t i = 0; i < tape.Size(); ++i)
        for (const Samples& side : tape.Sides)
            put(uint32_t(std::lround(side[i] * 32767)), 2);
    // A stream that failed once stays failed, so this one test covers opening and all writes.
    if (!file.flush())
        throw std::runtime_error(path.string() + ": cannot be written");
}

void WriteMusic(const std::filesystem::path& path, const Tape& tape)
{
    constexpr int bitsPerSecond = 160000, leadIn = 4800; // which Engine::Sound knows
    const auto size = std::ptrdiff_t(tape.Size());
    std::vector<float> samples;
    // Signed, since i begins below zero. In a loop of 96000 samples, -4800 reads sample 91200 and
    // 96010 reads sample 10. A loop must have at least leadIn samples for the index to stay valid.
    for (std::ptrdiff_t i = -leadIn; i < size + leadIn; ++i)
        for (const Samples& side : tape.Sides)
            samples.push_back(tape.Loop || (i >= 0 && i < size) ? float(side[size_t((i + size) % size)]) : 0);

    std::filesystem::remove(path);
    const std::unique_ptr<OggOpusComments, decltype(&ope_comments_destroy)> comments(
        ope_comments_create(), ope_comments_destroy);
    const std::unique_ptr<OggOpusEnc, decltype(&ope_encoder_destroy)> encoder(
        ope_encoder_create_file(path.c_str(), comments.get(), int(rate), 2, 0, nullptr), ope_encoder_destroy);
    // The bitrate must be set before samples go in, and draining writes out what the encoder still
    // holds. It counts samples per channel, hence the half.
    if (!encoder || ope_encoder_ctl(encoder.get(), OPUS_SET_BITRATE(bitsPerSecond)) != OPE_OK ||
        ope_encoder_write_float(encoder.get(), samples.data(), int(samples.size() / 2)) != OPE_OK ||
        ope_encoder_drain(encoder.get()) != OPE_OK)
        throw std::runtime_error(path.string() + ": cannot be written");
}

}
