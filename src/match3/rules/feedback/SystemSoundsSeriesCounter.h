#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "match3/board/BoardOrders.h"

namespace Morvane::Core {
class AudioSourceProvider;
}

namespace Morvane::Match3 {

class FieldStabilizationSystem;
class Match;

/// Sounds the matches that follow each other before the board settles, each one higher than the last. Sits beside the
/// match system.
class SystemSoundsSeriesCounter final : public Core::BaseBehaviour, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<SystemSoundsSeriesCounter>& type);

    /// How many matches the series has had.
    int GetCountIndexAudioTrack() const { return _countIndexAudioTrack; }

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnEnabled() override;

    void OnDestabilized() { _isStable = false; }
    void OnStabilized();
    void OnMatchPerformed(Match& match);

    Engine::Ref<Core::AudioSourceProvider> _audioSourceProvider;
    FieldStabilizationOrder _stabilizationOrder;

    Engine::Ref<FieldStabilizationSystem> _stabilizationSystem;
    bool _isStable = false;
    int _countIndexAudioTrack = 0;
};

}
