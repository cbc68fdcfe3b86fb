/*
 * Splits the need tutorial into one owner of the flag and two components that reach it by
 * injection. The condition reads the flag afresh whenever it is asked and keeps no copy, while the
 * other component can only turn it off. Both use the helper without a check, so their dependencies
 * have to be resolved first.
 */
#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/presentation/activity/IActivityCondition.h"
#include "core/state/ISynchronizable.h"

namespace Morvane::Core {
class SaveGroup;
}

namespace Morvane::Game {

/// Remembers whether the player still has to be told about the pet's needs.
class TimedNeedTutorialSyncHelper final : public Core::BaseBehaviour,
                                          public Core::IInjectable,
                                          public Core::IInitable,
                                          public Core::ISynchronizable {
public:
    // SetNeedTutorial raises it after the value is stored, so a listener that calls
    // GetNeedTutorial gets the new one.
    Engine::Event<> Changed;

    bool GetNeedTutorial() const { return _needTutorial; }
    void SetNeedTutorial(bool needTutorial);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    void Sync(Core::State& state) override;

    Engine::Ref<Core::SaveGroup> _saveGroup;
    // True until it is set or synchronized, the same value that Sync passes as its last argument.
    bool _needTutorial = true;
};

class TimedNeedTutorialActivityCondition final : public Core::BaseBehaviour,
                                                 public Core::IInjectable,
                                                 public Core::IInitable,
                                                 public Core::IActivityCondition {
public:
    bool ShouldBeActive() const override { return _tutorial->GetNeedTutorial(); }

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;

    Engine::Ref<TimedNeedTutorialSyncHelper> _tutorial;
};

class TimedNeedTutorialCompleteSetter final : public Core::BaseBehaviour, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<TimedNeedTutorialCompleteSetter>& type);

    // A second call finds the flag false already and raises nothing.
    void MarkTutorialComplete() { _tutorial->SetNeedTutorial(false); }

private:
    void InjectDependencies(Core::DependencyContainer& container) override;

    Engine::Ref<TimedNeedTutorialSyncHelper> _tutorial;
};

}
