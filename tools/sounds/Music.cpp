/*
 * Reads a small language of parts, sections and play orders, and renders it to a stereo tape. The
 * constructor of Music takes in all lines, where parts and sections must come before a "play" line
 * that uses them; Record then adds up the length, plays each part through all sections onto a tape
 * of its own and mixes these by loudness. Time is counted in steps, and the "chords" row of a
 * section says how many bars it has. Sections are held by pointer in the play order, which works
 * because a std::map never moves its elements.
 */
#include "Music.h"

#include "Scale.h"

#include <random>
#include <tuple>

namespace Morvane::Tools {

namespace {

    /// What one part plays in a section. Fewer bars than the section has are repeated.
    struct Row {
        using Bar = std::vector<std::string>;

        // There is always at least one bar, which At needs for its division. "1 - | 5 ." becomes
        // the bars "1 -" and "5 .", and a "|" at the end adds an empty one.
        explicit Row(Line line)
            : Place(line)
            , Bars(1)
        {
            while (!line.IsEmpty())
                if (const std::string word = line.Take(); word == "|")
                    Bars.emplace_back();
                else
                    Bars.back().push_back(word);
        }

        const Bar& At(size_t bar) const { return Bars[bar % Bars.size()]; }

        Line Place;
        std::vector<Bar> Bars;
    };

    /// The rows of all parts, and one named "chords" that sets the length.
    using Section = std::map<std::string, Row>;

    struct Part {
        const Voice* Instrument = nullptr;
        int Lowest = 0; ///< chord tones are taken from the octave that begins here
        double Level = 0; ///< loudness beside the other parts, in LU
        double Pan = 0;
        double Strum = 0; ///< seconds between notes that sound together
    };

    class Music {
    public:
        Music(std::vector<Line> lines, const std::map<std::string, Voice>& voices, const Scale& scale)
            : _scale(scale)
        {
            // Rows go to the section opened last. A row given twice replaces the former one, so a
            // section made with "like" can change single parts.
            Section* section = nullptr;
            for (Line& line : lines) {
                const std::string word = line.Take();
                if (word == "time")
                    line.TakeValues(
                        { { "tempo", &_tempo }, { "beats", &_beats }, { "steps", &_steps }, { "swing", &_swing },
                            { "loose", &_loose } });
                else if (word == "part")
                    ReadPart(line, voices);
                else if (word == "section")
                    section = &ReadSection(line);
                else if (word == "play")
                    ReadOrder(line);
                else if (section)
                    section->insert_or_assign(word, Row(line));
                else
                    line.Fail("notes belong into a section");
            }
        }

        /// Each part is brought to its loudness before they are joined.
        Tape Record()
        {
            size_t steps = 0;
            for (const Section* section : _order)
                steps += StepsIn(*section);
            // SampleAt throws from 600 seconds on, which limits the length of the music.
            const size_t length = SampleAt(steps * SecondsInStep());
            Tape music(length);
            // The parts come in the order of their names, and all draw from the same random
            // numbers. Adding or renaming a part can therefore shift the small variations of
            // others.
            for (const auto& [name, part] : _parts) {
                Tape tape(length);
                size_t first = 0;
                for (const Section* section : _order) {
                    // A part without a row rests for this section, but its place in time still
                    // moves on below.
                    if (auto row = section->find(name); row != section->end())
                        PlayRow(tape, part, row->second, section->at(chordRow), first);
                    first += StepsIn(*section);
                }
                // Measured over the whole part: one at -20 with a level of -3 gets Gain(17).
                const double gain = Gain(part.Level - Loudness(tape, phraseSeconds));
                for (size_t side = 0; side < 2; ++side)
                    music.AddTo(side, tape.Sides[side], 0, gain);
            }
            return music;
        }

    private:
        static constexpr const char* chordRow = "chords";

        size_t StepsInBar() const { return size_t(_beats * _steps); }
        size_t StepsIn(const Section& section) const { return section.at(chordRow).Bars.size() * StepsInBar(); }
        double SecondsInStep() const { return 60 / (_tempo * _steps); }

        void ReadPart(Line& line, const std::map<std::string, Voice>& voices)
        {
            Part& part = _parts[line.Take()];
            part.Instrument = &line.Find(voices, line.Take());
            // With several notes the last one counts.
            for (const std::string& lowest : line.TakeNotes())
                part.Lowest = _scale.Pitch(line, lowest);
            line.TakeValues({ { "level", &part.Level }, { "pan", &part.Pan }, { "strum", &part.Strum } });
        }

        /// "section end like theme" begins as a copy of the theme.
        Section& ReadSection(Line& line)
        {
            // Naming a section again goes on with its rows, unless "like" replaces them all. The
            // copy is separate, so later changes to the theme don't reach it.
            Section& section = _sections[line.Take()];
            if (!line.IsEmpty() && line.Take() == "like")
                section = line.Find(_sections, line.Take());
            return section;
        }

        void ReadOrder(Line& line)
        {
            while (!line.IsEmpty()) {
                const Section& section = line.Find(_sections, line.Take());
                // Only the lookup matters here and for the parts below, not its result: StepsIn
                // and PlayRow rely on the chords being there.
                line.Find(section, chordRow);
                for (const auto& [name, row] : section)
                    if (name != chordRow)
                        row.Place.Find(_parts, name);
                _order.push_back(&section);
            }
        }

        void PlayRow(Tape& tape, const Part& part, const Row& row, const Row& chords, size_t first)
        {
            const Row::Bar steps = Steps(row, chords.Bars.size());
            for (size_t step = 0; step < steps.size(); ++step) {
                // "." is a rest. A "-" that gets here follows no note, since the steps that hold
                // one are counted below, and stays silent.
                if (steps[step] == "-" || steps[step] == ".")
                    continue;
                // "1 - - ." gives a length of 3 steps. A note can't be held into the next section,
                // as the steps end with this one.
                size_t length = 1;
                while (step + length < steps.size() && steps[step + length] == "-")
                    ++length;
                double time = TimeOf(first + step) + _loose * Chance();
                const double gain = Accent(step) * Gain(-Chance());
                for (const std::string& note : Together(steps[step])) {
                    // A word that begins with a digit counts within the chord of this step, others
                    // name a pitch. A held note keeps the chord on which it began.
                    const int pitch = note[0] > '9'
                        ? _scale.Pitch(row.Place, note)
                        : _scale.ChordTone(row.Place, ChordAt(chords, step), int(row.Place.Number(note)), part.Lowest);
                    tape.Add(Played(*part.Instrument, pitch, length), SampleAt(time), gain, part.Pan);
                    time += part.Strum;
                }
            }
        }

        /// All bars in one, so that a note can be held into the next.
        Row::Bar Steps(const Row& row, size_t bars) const
        {
            Row::Bar steps;
            // Shorter rows start over: 2 bars under 4 bars of chords play as 1 2 1 2. Bars beyond
            // the chords are neither played nor checked.
            for (size_t i = 0; i < bars; ++i) {
                const Row::Bar& bar = row.At(i);
                if (bar.size() != StepsInBar())
                    row.Place.Fail("bar " + std::to_string(i + 1) + " has " + std::to_string(bar.size()) + " steps");
                steps.insert(steps.end(), bar.begin(), bar.end());
            }
            return steps;
        }

        /// Chords of one bar share it evenly.
        const std::string& ChordAt(const Row& chords, size_t step) const
        {
            const Row::Bar& bar = chords.At(step / StepsInBar());
            if (bar.empty())
                chords.Place.Fail("a bar has no chord");
            // Multiplies before it divides, as these are whole numbers. With 8 steps and 2 chords,
            // step 3 gives 3 * 2 / 8 = 0 and step 4 gives 1.
            return bar[step % StepsInBar() * bar.size() / StepsInBar()];
        }

        /// A note that comes again is not made again.
        const Samples& Played(const Voice& instrument, int pitch, size_t steps)
        {
            // An empty entry means not made yet. Steps can stand for the length because the tempo
            // no longer changes once Record runs.
            Samples& sound = _played[{ &instrument, pitch, steps }];
            if (sound.empty())
                sound = Play(instrument, pitch, steps * SecondsInStep());
            return sound;
        }

        /// Swing delays what falls between the beats.
        double TimeOf(size_t step) const { return SecondsInStep() * (step + (step % size_t(_steps) ? _swing : 0)); }

        double Accent(size_t step) const
        {
            if (step % StepsInBar() == 0)
                return 1;
            return Gain(step % size_t(_steps) ? -3 : -1.5);
        }

        /// No hand strikes twice alike. The same each time that the music is made.
        double Chance() { return double(_random() - _random.min()) / double(_random.max()); }

        const Scale& _scale;
        // Beats and steps are cut to whole numbers for divisions, so steps and their product must
        // be at least 1. At tempo 100 with 2 steps, a step lasts 60 / 200 = 0.3 seconds; a swing
        // of 0.5 then delays the steps between beats by 0.15.
        double _tempo = 100, _beats = 4, _steps = 2, _swing = 0;
        double _loose = 0; ///< seconds that a note may come late
        // Must keep its fixed default seed, or each run would sound different.
        std::minstd_rand _random;
        std::map<std::string, Part> _parts;
        std::map<std::string, Section> _sections;
        std::vector<const Section*> _order;
        std::map<std::tuple<const Voice*, int, size_t>, Samples> _played;
    };

}

Tape RecordMusic(const std::vector<Line>& lines, const std::map<std::string, Voice>& voices, const Scale& scale)
{
    return Music(lines, voices, scale).Record();
}

}
