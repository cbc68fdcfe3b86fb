// Makes the game's sounds and music from text:
//
//   sounds <folder of the texts> <folder for the sounds>
//
// voices.txt is read first: the voices in it serve all other files. `struct Layer` explains the values of a voice.

#include "Music.h"
#include "Scale.h"
#include "Workshop.h"

#include <future>
#include <iostream>
#include <iterator>
#include <set>

using namespace Morvane::Tools;

namespace {

/// What a recording becomes in the end.
struct Target {
    // In LUFS, so that its difference from the measured loudness is the gain in dB.
    double Loudness = -24;
    // Factor for the echoes; the direct sound keeps its full level.
    double Room = 0.1;
    // Applies only to tapes that do not loop.
    double Longest = 60; ///< seconds
    double Loop = 0; ///< seconds; 0 plays once
    double Window = strikeSeconds; ///< over which the loudness is measured
    bool IsMusic = false;

    void Read(Line& line)
    {
        line.TakeValues({ { "loudness", &Loudness }, { "room", &Room }, { "longest", &Longest }, { "loop", &Loop } });
    }
};

/// Reads descriptions and writes the sounds that they describe.
class Studio {
public:
    // Empties the target folder, so sounds whose text is gone vanish, along with anything else
    // kept there. Copies of a studio do not run this constructor, which is why the jobs in main
    // can copy one without deleting each other's results.
    explicit Studio(std::filesystem::path folder)
        : _folder(std::move(folder))
    {
        std::filesystem::remove_all(_folder);
        std::filesystem::create_directories(_folder);
    }

    /// Each file has a scale of its own.
    void Read(const std::filesystem::path& path)
    {
        // Until the file's own `scale` line comes, no pitch passes the scale's check, so that line
        // must stand before the first note.
        _scale = {};
        for (Block& block : ReadBlocks(path))
            try {
                Read(block);
            } catch (const std::out_of_range& error) {
                // Names the block in which a lookup or number went out of range. Other exceptions
                // pass through to main.
                block.Head.Fail(error.what());
            }
    }

private:
    // Blocks take effect in order: a scale or voice serves only the blocks after it. The head goes
    // on by reference, so the handlers find it with kind and name already taken, in whatever order
    // the arguments are evaluated.
    void Read(Block& block)
    {
        Line& head = block.Head;
        const std::string kind = head.Take();
        if (kind == "scale")
            _scale = Scale(head);
        else if (kind == "voice")
            ReadVoice(head.Take(), block.Body);
        else if (kind == "sound")
            MakeSound(head.Take(), head, block.Body);
        else if (kind == "series")
            MakeSeries(head.Take(), head, block.Body);
        else if (kind == "music")
            MakeMusic(head.Take(), head, block.Body);
        else
            head.Fail("'" + kind + "' is unknown; there are scale voice sound series music");
    }

    void ReadVoice(const std::string& name, const std::vector<Line>& layers)
    {
        Voice voice;
        std::transform(layers.begin(), layers.end(), std::back_inserter(voice), ReadLayer);
        // A later voice of the same name replaces the earlier one.
        _voices[name] = voice;
    }

    void MakeSound(const std::string& name, Line& head, const std::vector<Line>& lines)
    {
        Target target;
        target.Read(head);
        Save(name, Record(lines, target, 0), target, head);
    }

    /// The same sound on each of the notes: match-1, match-2, …
    void MakeSeries(const std::string& name, Line& head, const std::vector<Line>& lines)
    {
        const std::vector<std::string> notes = head.TakeNotes();
        Target target;
        target.Read(head);
        // Each note is recorded and saved on its own, so all of a series reach the same loudness.
        // The note becomes the step that "*" stands for in the lines.
        for (size_t i = 0; i < notes.size(); ++i)
            Save(name + "-" + std::to_string(i + 1), Record(lines, target, _scale.Pitch(head, notes[i])), target, head);
    }

    void MakeMusic(const std::string& name, Line& head, const std::vector<Line>& lines)
    {
        Target target;
        // Set before the head is read, and not open to the text: music is judged over a phrase,
        // effects over a strike.
        target.Window = phraseSeconds;
        target.IsMusic = true;
        target.Read(head);
        Save(name, RecordMusic(lines, _voices, _scale), target, head);
    }

    Tape Record(const std::vector<Line>& lines, const Target& target, int step) const
    {
        // With a loop the tape has its final length now, and later notes wrap round to its
        // beginning. With 0 it grows as notes are added.
        Tape tape(SampleAt(target.Loop));
        // A copy, since reading uses a line up and a series goes through the same lines for each
        // note.
        for (Line line : lines) {
            const Voice& voice = line.Find(_voices, line.Take());
            const std::vector<std::string> words = line.TakeNotes();
            double at = 0, every = 0, length = 0.05, level = 0, pan = 0;
            line.TakeValues(
                { { "at", &at }, { "every", &every }, { "for", &length }, { "level", &level }, { "pan", &pan } });
            for (const std::string& word : words) {
                // Notes joined by "+" start together; only the next word moves on. With at 0.1 and
                // every 0.2, "D4+A4 F4" starts D4 and A4 at 0.1 and F4 at 0.3.
                for (const std::string& note : Together(word))
                    tape.Add(Play(voice, _scale.Pitch(line, note, step), length), SampleAt(at), Gain(level), pan);
                at += every;
            }
        }
        return tape;
    }

    // The order matters: echoes must be there before the end is cut, and loudness is measured on
    // what remains. Saturating comes last, because its effect depends on the final level.
    void Save(const std::string& name, Tape tape, const Target& target, const Line& head) const
    {
        AddRoom(tape, target.Room);
        if (!tape.Loop)
            Trim(tape, target.Longest);
        // Also catches a tape trimmed to nothing. Without this, silence would be raised by nearly
        // 100 dB to reach its loudness.
        if (Peak(tape) == 0)
            head.Fail(name + " is silent");
        // A tape measured at -30 with a target of -24 gets 6 dB, about twice the height.
        tape.Amplify(Gain(target.Loudness - Loudness(tape, target.Window)));
        if (Peak(tape) > sharpestPeak)
            head.Fail(name + " is too sharp for its loudness: it peaks at " + std::to_string(Peak(tape)));
        Saturate(tape);
        target.IsMusic ? WriteMusic(_folder / (name + ".opus"), tape) : WriteWave(_folder / (name + ".wav"), tape);
    }

    static constexpr double sharpestPeak = 1.5; ///< beyond that, pressing it together would be heard

    std::filesystem::path _folder;
    // Copied with the studio, so a voice defined in one text is unknown to the others.
    std::map<std::string, Voice> _voices;
    Scale _scale;
};

}

// Returns 2 for wrong use and 1 for any failure, so that a build stops.
int main(int count, char** arguments)
try {
    if (count != 3) {
        std::cerr << "sounds <folder of the texts> <folder for the sounds>\n";
        return 2;
    }
    const std::filesystem::path folder = arguments[1], voices = folder / "voices.txt";
    // Sorted, because a folder is listed in no certain order; jobs start and errors surface in the
    // same order each time.
    std::set<std::filesystem::path> texts;
    for (const auto& file : std::filesystem::directory_iterator(folder))
        if (file.path().extension() == ".txt" && file != voices)
            texts.insert(file);

    Studio studio(arguments[2]);
    // Must be done before the jobs below copy the studio, or they would lack the voices.
    studio.Read(voices);
    // A studio for each text: the build waits for them.
    Workshop workshop(3);
    std::vector<std::future<void>> recordings;
    // Each job changes the scale of its own copy, so no lock is needed. All write into one folder,
    // so names of sounds must differ between texts.
    for (const std::filesystem::path& text : texts)
        recordings.push_back(workshop.Start([studio, text]() mutable { studio.Read(text); }));
    for (auto& recording : recordings)
        recording.get();
    return 0;
} catch (const std::exception& error) {
    std::cerr << error.what() << '\n';
    return 1;
}
