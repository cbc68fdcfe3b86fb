#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "engine/Routine.h"
#include "match3/board/impact/ImpactTypeRef.h"

namespace Morvane::Core {
class Instantiator;
}

namespace Morvane::Match3 {

class ChipComponent;
class GridSystem;

/// The view of something that rides on a chip. It is a part of the chip's own view until the chip is consumed; then it
/// ends by itself.
class ChipCollectablePresenter final : public Core::BaseBehaviour, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<ChipCollectablePresenter>& type);

    /// Without a chip it waits where it is.
    void Ride(Engine::Ref<ChipComponent> chip);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;

    void OnChipImpacting(ChipComponent& chip, const ImpactTypeRef& type);
    Engine::Routine ShowEnd();

    std::string _consumptionAnimation = "collected";
    Engine::Ref<Engine::SceneObject> _consumptionEffect;

    Engine::Ref<Core::Instantiator> _instantiator;
    Engine::Ref<GridSystem> _gridSystem;
    ImpactTypeRef _replaceImpactType;
};

}
