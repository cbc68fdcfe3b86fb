#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "core/state/ISynchronizable.h"
#include "engine/Ref.h"

#include <string>

namespace Morvane::Engine {
template <class T>
class TypeBuilder;
}

namespace Morvane::Game {

/// Remembers whether the player has been told that boosters can be taken into a level.
class BriefingBonusesTutorial final : public Core::BaseBehaviour,
                                      public Core::IInjectable,
                                      public Core::ISynchronizable {
public:
    static void Describe(Engine::TypeBuilder<BriefingBonusesTutorial>& type);

    bool IsKnown() const { return _isKnown; }
    void StartTutorial() { _isKnown = true; }

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Sync(Core::State& state) override;

    std::string _id = "BriefingBonusesTutorial";

    bool _isKnown = false;
};

/// Shows its target in the first briefing only.
class BriefingBonusesTutorialPresenter final : public Core::BaseBehaviour, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<BriefingBonusesTutorialPresenter>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnWake() override;

    Engine::Ref<Engine::SceneObject> _target;

    Engine::Ref<BriefingBonusesTutorial> _tutorial;
};

}
