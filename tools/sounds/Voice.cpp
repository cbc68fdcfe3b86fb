/*
 * Builds the sound of a note from layers, each either a sum of decaying sines or filtered noise. A
 * layer's text line picks a source from a fixed table and sets its values. To play, each layer
 * makes its raw sound at full length, passes it through a low and a high filter and shapes its
 * volume; the voice then adds the layers up. Pitch is followed in short steps of samples, so bends
 * and vibrato stay cheap.
 */
#include "Voice.h"

#include <complex>
#include <functional>
#include <random>

namespace Morvane::Tools {

namespace {

    // A step of 2 keeps only odd multiples. With a haste of 0.35 the third harmonic dies 1 + 0.35
    // * 2 = 1.7 times as fast as the first.
    std::vector<Partial> Harmonics(int count, int step, double slope, double haste)
    {
        std::vector<Partial> partials;
        for (int i = 1; i <= count; i += step)
            partials.push_back({ double(i), std::pow(i, -slope), 1 + haste * (i - 1) });
        return partials;
    }

    // Layers keep pointers into this table, so it must stay unchanged while voices are in use. An
    // empty list is what makes Play turn to noise.
    const std::map<std::string, std::vector<Partial>> sources {
        { "sine", { { 1, 1, 1 } } },
        { "reed", Harmonics(15, 2, 1.3, 0) },
        { "throat", Harmonics(40, 1, 1, 0) },
        { "string", Harmonics(24, 1, 1.2, 0.35) },
        { "wood", { { 1, 1, 1 }, { 3.95, 0.3, 3.5 }, { 9.3, 0.1, 9 } } },
        { "bell", { { 1, 1, 1 }, { 1.004, 0.4, 1.1 }, { 2, 0.4, 1.6 }, { 3.01, 0.2, 2.4 }, { 4.2, 0.12, 3.5 } } },
        { "noise", {} },
    };

    constexpr size_t steadySamples = 32; ///< the pitch is looked up once for so many samples

    /// What remains after one sample of a sound that falls by 60 dB in `seconds`.
    double Fading(double seconds) { return seconds > 0 ? std::pow(10, -3 / (seconds * rate)) : 1; }

    /// A partial is an arrow that turns and shrinks; its height is the sound.
    void AddPartial(Samples& sound, const Layer& layer, const Partial& partial, double pitch)
    {
        // Partials below the note count as 0 octaves and are not dulled. At ratio 4 and a Dull of
        // 6, 12 dB are lost.
        const double octaves = std::log2(std::max(1.0, partial.Ratio));
        const double fading = Fading(layer.Decay / partial.Haste);
        // The arrow starts flat, at height 0, so the partial begins without a click.
        std::complex<double> arrow = partial.Level * Gain(-layer.Dull * octaves), turn;
        for (size_t i = 0; i < sound.size(); ++i, arrow *= turn) {
            if (i % steadySamples == 0) {
                const double hertz = layer.HertzAt(pitch, i / rate) * partial.Ratio;
                // Past 19200 Hz a partial would near half the sample rate and fold back as a false
                // tone, so it ends for good. The norm is a square: 1e-12 means a millionth of full
                // height.
                if (hertz > 0.4 * rate || std::norm(arrow) < 1e-12)
                    return;
                // Only the speed of turning changes, never the angle reached, so a gliding pitch
                // leaves no jumps.
                turn = std::polar(fading, 2 * pi * hertz / rate);
            }
            sound[i] += arrow.imag();
        }
    }

    void AddNoise(Samples& sound, const Layer& layer, double pitch)
    {
        // Seeded from length and pitch, so a note sounds the same in each run while other notes
        // mostly get other noise.
        std::minstd_rand random(unsigned(sound.size() + size_t(pitch) * 7919));
        const double middle = double(random.max()) / 2;
        // Turns a width in octaves into a filter's sharpness: one octave gives about 1.41.
        const double sharpness = 1 / (2 * std::sinh(std::numbers::ln2 / 2 * layer.Width));
        const double fading = Fading(layer.Decay);
        Filter band {};
        double volume = 1;
        for (size_t i = 0; i < sound.size(); ++i, volume *= fading) {
            if (i % steadySamples == 0) {
                const Filter next = MakeFilter(Pass::Band, layer.HertzAt(pitch, i / rate), sharpness);
                // Only the coefficients are replaced; First and Second live on, or the noise would
                // crackle every 32 samples.
                band.In = next.In;
                band.Back = next.Back;
            }
            sound[i] += volume * band(random() / middle - 1);
        }
    }

    Samples Play(const Layer& layer, double pitch, double length)
    {
        // Without a release of its own a layer rings for its decay: a note of 0.05 s with a decay
        // of 0.4 s lasts 0.45 s. The 0.03 s closes held layers without a click.
        const double release = layer.Release > 0 ? layer.Release : std::max(layer.Decay, 0.03);
        Samples sound(SampleAt(length + release));
        for (const Partial& partial : *layer.Source)
            AddPartial(sound, layer, partial, pitch);
        if (layer.Source->empty())
            AddNoise(sound, layer, pitch);

        Filter low = MakeFilter(Pass::Low, layer.Below), high = MakeFilter(Pass::High, layer.Above);
        const double gain = Gain(layer.Level);
        // Volume comes after the filters, so that their ringing is faded out too.
        for (size_t i = 0; i < sound.size(); ++i)
            sound[i] = gain * high(low(sound[i])) * layer.VolumeAt(i / rate, length, release);
        return sound;
    }

}

Layer ReadLayer(Line line)
{
    Layer layer;
    layer.Source = &line.Find(sources, line.Take());
    line.TakeValues({ { "level", &layer.Level }, { "tune", &layer.Tune }, { "dull", &layer.Dull },
        { "width", &layer.Width }, { "attack", &layer.Attack }, { "decay", &layer.Decay },
        { "release", &layer.Release }, { "bend", &layer.Bend }, { "over", &layer.Over }, { "shake", &layer.Shake },
        { "pulse", &layer.Pulse }, { "rate", &layer.Rate }, { "below", &layer.Below }, { "above", &layer.Above } });
    return layer;
}

Samples Play(const Voice& voice, double pitch, double length)
{
    Samples sound;
    for (const Layer& layer : voice) {
        const Samples added = Play(layer, pitch, length);
        // Grows to the longest layer so far; the new samples are zero, so shorter layers simply
        // end earlier.
        sound.resize(std::max(sound.size(), added.size()));
        std::transform(added.begin(), added.end(), sound.begin(), sound.begin(), std::plus());
    }
    return sound;
}

}
