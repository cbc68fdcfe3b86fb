#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "match3/board/impact/HapticType.h"

namespace Morvane::Game {

class HapticSystem;

/// Lets the player feel a preset effect whenever a button or an animation asks for it.
class HapticComponentActivator final : public Core::BaseBehaviour, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<HapticComponentActivator>& type);

    void CallHaptic();

private:
    void InjectDependencies(Core::DependencyContainer& container) override;

    Engine::AssetRef<Match3::HapticType> _hapticType;

    Engine::Ref<HapticSystem> _hapticSystem;
};

}
