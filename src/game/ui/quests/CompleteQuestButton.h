#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "core/app/general/Token.h"
#include "core/presentation/EventId.h"
#include "core/presentation/presenters/IPresenter.h"
#include "core/state/items/TransformLookupId.h"
#include "game/progression/quests/Quest.h"

namespace Morvane::Core {
class DataVariablesManager;
class GroupMotionAnimator;
class InputLockSystem;
class Popup;
class PopupSystem;
class PriceInstanceContainer;
class TransformLookupSystem;
}

namespace Morvane::Game {

class ExecutionFSMController;

/// Starts the quest beside it: the price flies to the button, the list closes, and the episode plays the activity. Only
/// when that is done has the player really paid. Who can't pay is offered what he lacks.
class CompleteQuestButton final : public Core::BaseBehaviour, public Core::IPresenter<Quest>, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<CompleteQuestButton>& type);

    void Initialize(Quest& quest) override { _quest = quest; }
    void OnButtonPressed();

private:
    void InjectDependencies(Core::DependencyContainer& container) override;

    Engine::Routine StartQuest();
    Engine::Routine SendPrice();
    void HidePopupAndPlay(Core::Token reservation);

    Engine::AssetRef<DataVariableQuestAsset> _questDataVariable;
    Engine::AssetRef<Core::EventId> _startQuestActivityFSMEvent;
    Engine::Ref<Core::GroupMotionAnimator> _motionAnimator;
    Engine::AssetRef<Core::TransformLookupId> _flyFromTransformId; ///< the counter of what the price takes

    Engine::Ref<ExecutionFSMController> _execution;
    Engine::Ref<Core::Popup> _popup;
    Engine::Ref<Core::PopupSystem> _popupSystem;
    Engine::Ref<Core::PriceInstanceContainer> _prices;
    Engine::Ref<Core::DataVariablesManager> _dataVariablesManager;
    Engine::Ref<Core::TransformLookupSystem> _transformLookupSystem;
    Engine::Ref<Core::InputLockSystem> _inputLockSystem;

    Engine::Ref<Quest> _quest;
    Engine::RoutineHandle _starting;
};

}
