#pragma once

#include "core/app/di/IInjectable.h"
#include "match3/tutorial/PetLine.h"

namespace Morvane::Core {
class LocalizationSystem;
class TransformLookupSystem;
}

namespace Morvane::Match3 {

class BoosterTipSystem;

/// Shows a player who keeps losing the level which booster could help, at its button.
class BoosterTip final : public PetLine, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<BoosterTip>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnEnabled() override;

    Engine::Ref<Engine::SceneObject> _hand;
    std::string _textId;

    Engine::Ref<BoosterTipSystem> _tips;
    Engine::Ref<Core::LocalizationSystem> _localization;
    Engine::Ref<Core::TransformLookupSystem> _places;
};

}
