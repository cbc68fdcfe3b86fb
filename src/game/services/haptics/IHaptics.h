#pragma once

#include "match3/board/impact/HapticType.h"

#include <string>

namespace Morvane::Game {

/// What the player can feel of the game, if his device has something for it.
class IHaptics {
public:
    virtual ~IHaptics() = default;

    virtual bool IsSupported() const = 0;
    virtual void Play(Match3::HapticType::Preset preset) = 0;
    /// The pattern is JSON: { "Pattern": [ { "Event": { "Time": 0, "EventDuration": 0.4, "EventParameters": [
    /// { "ParameterID": "HapticIntensity", "ParameterValue": 0.6 }, … ] } }, … ] }, with times in seconds.
    virtual void PlayPattern(const std::string& pattern) = 0;
    virtual void StopAll() = 0;
};

}
