/*
 * Writes a step as one line of text and reads it back, so that a recorded session can be played
 * again. Both methods must keep to the same order: kind, value, places, quoted text, "then" and
 * the frames.
 */
#include "player/PlayerStep.h"

#include "engine/Error.h"
#include "engine/content/EnumNames.h"

#include <sstream>

namespace Morvane {

std::string PlayerStep::ToText() const
{
    std::ostringstream text;
    text << Engine::GetEnumName(Done) << ' ' << Value;
    for (const Place& place : Way)
        text << ' ' << place.Frames << ' ' << place.Point.X << ' ' << place.Point.Y;
    if (!Text.empty())
        text << " \"" << Text << '"';
    text << " then " << Frames;
    return text.str();
}

PlayerStep PlayerStep::Parse(std::string_view line)
{
    const auto fail = [line] { throw Engine::FormatError("this is no step: " + std::string(line)); };
    std::istringstream words { std::string(line) };
    PlayerStep step;
    std::string word;
    words >> word >> step.Value;
    const auto& kinds = Engine::GetEnumNames<Kind>();
    const auto kind = std::ranges::find(kinds, word, [](const auto& named) { return named.first; });
    if (kind == kinds.end())
        fail();
    step.Done = Kind(kind->second);
    // "Touch 0 12 288 512 then 5" gives one place, reached after 12 frames, and 5 frames
    // afterwards.
    while (words >> word && word != "then") {
        if (word.front() == '"') {
            step.Text = word.substr(1, word.rfind('"') - 1);
            continue;
        }
        Place& place = step.Way.emplace_back();
        place.Frames = std::atoi(word.c_str());
        words >> place.Point.X >> place.Point.Y;
    }
    // Also fails without a "then". What follows the number stays unread, such as the aim that a
    // session adds.
    if (!(words >> step.Frames))
        fail();
    return step;
}

}
