#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "core/presentation/EventId.h"
#include "core/presentation/presenters/IPresenter.h"
#include "core/state/variables/DataVariable.h"
#include "game/needs/PetModifierTimedNeedBase.h"

namespace Morvane::Game {

class ExecutionFSMController;
class PetManager;

/// Leads into the activity of a need, when it is time for that: it is chosen, and the episode's machine is told.
class EnterTimedNeedAction : public Core::BaseBehaviour, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<EnterTimedNeedAction>& type);

    void EnterTimedNeed();

protected:
    void SetNeed(Engine::AssetRef<PetModifierTimedNeedBase> need) { _petModifierTimedNeedBase = std::move(need); }

private:
    void InjectDependencies(Core::DependencyContainer& container) override;

    Engine::AssetRef<DataVariablePetModifierTimedNeed> _selectedTimedNeedDataVariable;
    Engine::AssetRef<Core::EventId> _startTimedNeedActivityFSMEvent;
    Engine::AssetRef<PetModifierTimedNeedBase> _petModifierTimedNeedBase;

    Engine::Ref<Core::DataVariable<DataVariablePetModifierTimedNeed::Value>> _chosenNeed;
    Engine::Ref<ExecutionFSMController> _execution;
    Engine::Ref<PetManager> _petManager;
};

/// The same for the need that a bubble shows, when the button beside it is pressed.
class EnterTimedNeedActivityButton final : public EnterTimedNeedAction,
                                           public Core::IPresenter<PetModifierTimedNeedBase> {
private:
    void Initialize(PetModifierTimedNeedBase& need) override;
    void OnEnabled() override;
};

}
