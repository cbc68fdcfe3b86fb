#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"

#include <string>

namespace Morvane::Game {

class HapticSystem;

/// Lets the player feel a longer effect, such as a tool at work, until it ends or is stopped.
class PatternHapticComponentActivator final : public Core::BaseBehaviour, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<PatternHapticComponentActivator>& type);

    void CallHaptic();
    void StopAllHaptics();

private:
    void InjectDependencies(Core::DependencyContainer& container) override;

    std::string _hapticPattern;

    Engine::Ref<HapticSystem> _hapticSystem;
};

}
