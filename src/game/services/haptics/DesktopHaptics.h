#pragma once

#include "core/app/BaseBehaviour.h"
#include "engine/platform/Vibration.h"
#include "game/services/haptics/IHaptics.h"

#include <functional>
#include <vector>

namespace Morvane::Game {

/// Lets a game controller tremble. Who plays with a mouse feels nothing.
class DesktopHaptics final : public Core::BaseBehaviour, public IHaptics {
public:
    /// How strong both motors are, and for how long.
    struct Effect {
        float Deep = 0;
        float Light = 0;
        float Seconds = 0;
    };

    /// Gets the effects in the place of a controller.
    using Script = std::function<void(const Effect&)>;
    void Follow(Script script) { _script = std::move(script); }

    bool IsSupported() const override { return _script || _vibration.IsAvailable(); }
    void Play(Match3::HapticType::Preset preset) override;
    void PlayPattern(const std::string& pattern) override;
    void StopAll() override;

private:
    struct Beat {
        float Time = 0;
        Effect Felt;
    };

    static std::vector<Beat> ReadPattern(const std::string& pattern);
    Engine::Routine PlayBeats(std::vector<Beat> beats);
    void Play(const Effect& effect);

    Engine::Vibration _vibration;
    Script _script;
    Engine::RoutineHandle _pattern;
};

}
