#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "match3/board/impact/ImpactTypeHashSet.h"

namespace Morvane::Match3 {

class ChipComponent;
class HapticType;
class IHapticSystem;

/// Lets the player feel when the chip that it sits on is hit by certain kinds of impact, each by itself.
class HapticImpactController final : public Core::BaseBehaviour, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<HapticImpactController>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnEnabled() override;

    void OnImpacting(ChipComponent& chip, const ImpactTypeRef& type);

    ImpactTypeHashSet _triggerImpactTypes;
    Engine::AssetRef<HapticType> _chipActivatedHapticType;

    Engine::Ref<IHapticSystem> _hapticSystem;
};

}
