#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"

namespace Morvane::Core {
class Instantiator;
}

namespace Morvane::Match3 {

class ChipComponent;

/// Stands in a level's layout for a chip whose colour is drawn anew for each play.
class PredefinedVariativeChip final : public Core::BaseBehaviour, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<PredefinedVariativeChip>& type);

    /// All placeholders with the same number become the same chip.
    int GetVariationId() const { return _variationId; }
    void ReplaceByChip(ChipComponent& chip);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;

    int _variationId = 0;
    Engine::Ref<Core::Instantiator> _instantiator;
};

}
