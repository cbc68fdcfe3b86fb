/*
 * Declares a persistent flag and the component that consumes it. The first class holds the flag
 * and syncs it with the save, and the second shows its target according to it when it wakes, and
 * marks it as known.
 */
#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/state/ISynchronizable.h"
#include "engine/Ref.h"

#include <string>

namespace Morvane::Core {
class SaveGroup;
}

namespace Morvane::Game {

/// Remembers whether the player has been told that boosters can be taken into a level.
class BriefingBonusesTutorial final : public Core::BaseBehaviour,
                                      public Core::IInjectable,
                                      public Core::IInitable,
                                      public Core::ISynchronizable {
public:
    static void Describe(Engine::TypeBuilder<BriefingBonusesTutorial>& type);

    bool IsKnown() const { return _isKnown; }
    // Changes only the flag in memory. It is passed to the state when Sync next runs. Repeated
    // calls do no harm.
    void StartTutorial() { _isKnown = true; }

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    void Sync(Core::State& state) override;

    // The key under which the save group knows this object. A changed id no longer matches what
    // was stored under the old one.
    std::string _id = "BriefingBonusesTutorial";

    Engine::Ref<Core::SaveGroup> _saveGroup;
    bool _isKnown = false;
};

/// Shows its target in the first briefing only.
class BriefingBonusesTutorialPresenter final : public Core::BaseBehaviour, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<BriefingBonusesTutorialPresenter>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnWake() override;

    // Switched on or off once, in OnWake, so it stays visible for the rest of that first briefing
    // though the flag is already set.
    Engine::Ref<Engine::SceneObject> _target;

    Engine::Ref<BriefingBonusesTutorial> _tutorial;
};

}
