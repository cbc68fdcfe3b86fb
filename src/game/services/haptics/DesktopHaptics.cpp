/*
 * Plays haptics as vibration with two strengths and a length. A preset is one effect from a table,
 * while a pattern is text that is parsed into beats, sorted by time and played by a routine. Both
 * end in the same Play, which hands the effect to a script if there is one and otherwise to the
 * motors. One pattern runs at a time, as starting another stops the first.
 */
#include "game/services/haptics/DesktopHaptics.h"

#include "engine/Log.h"
#include "engine/TypeBuilder.h"
#include "engine/content/ContentParser.h"

#include <algorithm>
#include <array>

namespace Morvane::Game {

REGISTER_TYPE(DesktopHaptics);

namespace {

    constexpr float ShortestBeat = 0.04f; ///< a motor needs that long to be felt

    /// In the order of the presets.
    constexpr std::array<DesktopHaptics::Effect, 10> Presets { {
        { 0, 0.2f, 0.04f }, // Selection
        { 0.3f, 0.5f, 0.12f }, // Success
        { 0.4f, 0.4f, 0.16f }, // Warning
        { 0.6f, 0.3f, 0.25f }, // Failure
        { 0, 0.35f, 0.05f }, // LightImpact
        { 0.25f, 0.4f, 0.06f }, // MediumImpact
        { 0.7f, 0.5f, 0.09f }, // HeavyImpact
        { 0.5f, 0.8f, 0.04f }, // RigidImpact
        { 0.3f, 0.1f, 0.1f }, // SoftImpact
        {}, // None
    } };

    // The first parameter with this id wins. The fallback is for an absent one, not for one with a
    // value of 0.
    float ReadParameter(const Engine::ContentValue& event, std::string_view id, float otherwise)
    {
        for (const auto& parameter : event.Get("EventParameters").AsList())
            if (parameter.Get("ParameterID").AsText() == id)
                return parameter.Get("ParameterValue").AsFloat();
        return otherwise;
    }

}

void DesktopHaptics::Play(Match3::HapticType::Preset preset)
{
    // None does nothing and leaves a running effect alone. The other presets index the table, so
    // its order must match the enum; a value beyond its end makes at() throw.
    if (preset != Match3::HapticType::Preset::None)
        Play(Presets.at(size_t(preset)));
}

void DesktopHaptics::PlayPattern(const std::string& pattern)
{
    Stop(_pattern);
    try {
        // The text is read in full before the routine starts, so a malformed pattern plays no
        // beats at all. The old pattern has been stopped by then either way.
        _pattern = Start(PlayBeats(ReadPattern(pattern)));
    } catch (const Engine::Error& error) {
        Engine::Log::Warning(std::string("This is no haptic pattern: ") + error.what(), this);
    }
}

void DesktopHaptics::StopAll()
{
    // The routine goes first, or it could play its next beat after the motors were silenced.
    Stop(_pattern);
    Play(Effect());
}

std::vector<DesktopHaptics::Beat> DesktopHaptics::ReadPattern(const std::string& pattern)
{
    std::vector<Beat> beats;
    const auto description = Engine::ContentParser::Parse(pattern);
    for (const auto& element : description.Get("Pattern").AsList()) {
        const auto* event = element.Find("Event");
        if (!event)
            continue; // a curve, which motors can't follow
        const float intensity = ReadParameter(*event, "HapticIntensity", 1);
        const auto* duration = event->Find("EventDuration");
        // Sharpness scales the second strength: intensity 0.8 and sharpness 0.5 give 0.8 and 0.4.
        // An event without a duration lasts 0.04 seconds, as does a shorter one.
        beats.push_back({ event->Get("Time").AsFloat(),
            { intensity, intensity * ReadParameter(*event, "HapticSharpness", 0.5f),
                std::max(duration ? duration->AsFloat() : 0, ShortestBeat) } });
    }
    // PlayBeats can't go back in time, so the beats must be in order. Those with equal times keep
    // their order from the text.
    std::ranges::stable_sort(beats, {}, &Beat::Time);
    return beats;
}

// Takes the beats by value, since the routine goes on after the caller's list is gone.
Engine::Routine DesktopHaptics::PlayBeats(std::vector<Beat> beats)
{
    float time = 0;
    for (const auto& beat : beats) {
        // Times count from the pattern's start, so the wait is the difference: beats at 0, 0.1 and
        // 0.3 wait 0, 0.1 and 0.2 seconds. Beats at the same time follow without a wait.
        if (beat.Time > time)
            co_await Engine::Seconds(beat.Time - time);
        time = beat.Time;
        Play(beat.Felt);
    }
}

void DesktopHaptics::Play(const Effect& effect)
{
    if (_script)
        _script(effect);
    else
        _vibration.Play(effect.Deep, effect.Light, effect.Seconds);
}

}
