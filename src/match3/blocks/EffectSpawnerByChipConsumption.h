#pragma once

#include "core/app/di/IInjectable.h"
#include "match3/board/impact/ImpactTypeRef.h"
#include "match3/board/views/ChipViewPart.h"

namespace Morvane::Core {
class AudioSystemPlayer;
class Instantiator;
}

namespace Morvane::Match3 {

/// Shows and sounds a chip's end in the moment of the hit, and not only when its animation gets there.
class EffectSpawnerByChipConsumption final : public ChipViewPart, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<EffectSpawnerByChipConsumption>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Listen(ChipComponent& chip) override;
    void OnImpacting(ChipComponent& chip);

    Engine::Ref<Core::AudioSystemPlayer> _deactivationSound; ///< template

    Engine::Ref<Core::Instantiator> _instantiator;
};

}
