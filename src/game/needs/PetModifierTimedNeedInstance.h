#pragma once

#include "core/app/general/Token.h"
#include "core/state/variables/DataVariable.h"
#include "game/needs/PetModifierTimedNeedBase.h"
#include "game/pet/PetModifierController.h"

namespace Morvane::Core {
class GameControlsSystem;
class Instantiator;
}

namespace Morvane::Game {

class ILocalNotificationsSystem;
class PetModifierTimedNeedState;
class TimedNeedBubblePresenter;
class TimedNeedPresenterQueue;

/// A need of the pet that is at home. While the player cares for it, it stands still.
class PetModifierTimedNeedInstance : public PetModifierController {
public:
    PetModifierTimedNeedInstance(Engine::AssetRef<PetModifierTimedNeedBase> modifier, PetController& pet);

    /// From 0, just cared for, to 1.
    float GetRatio() const;
    /// As it was in the last frame, or when the player began to care for it.
    float GetSecuredRatio() const { return _securedRatio; }
    Engine::DateTime GetFullRatioDate() const;
    /// From then on the player is paid.
    Engine::DateTime GetLowBorderRatioDate() const;
    const Engine::AssetRef<PetModifierTimedNeedBase>& GetNeed() const { return _need; }
    bool IsActivityAvailable() const { return GetRatio() >= _need->GetLowBorderRatio(); }

    /// The need is full at once.
    void ActivateImmediately();
    /// The pet has been cared for.
    void SetNextActivityTime();

    /// It begins empty; one that was saved has grown while the game was closed.
    void OnNew() override { SetNextActivityTime(); }
    void DrawCheats(Engine::DebugPage& page) override;

    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    void Dispose() override;

protected:
    /// Each frame, except while the player cares for it.
    virtual void OnUpdate();

private:
    void OnApply() override;

    bool IsChosen() const { return _chosenNeed->GetValue() == _need; }
    void OnActivityStarted();
    void OnActivityCompleted();
    void UpdateRewardedMode();
    void UpdateBubble();

    const Engine::AssetRef<PetModifierTimedNeedBase> _need;

    Engine::Ref<Core::Instantiator> _instantiator;
    Engine::Ref<Core::GameControlsSystem> _gameControlsSystem;
    Engine::Ref<TimedNeedPresenterQueue> _timedNeedPresenterQueue;
    Engine::Ref<ILocalNotificationsSystem> _localNotificationsSystem;
    std::shared_ptr<PetModifierTimedNeedState> _state;
    Engine::Ref<Core::DataEvent<>> _activityStarted;
    Engine::Ref<Core::DataEvent<>> _activityCompleted;
    Engine::Ref<Core::DataVariable<Engine::AssetRef<PetModifierTimedNeedBase>>> _chosenNeed;
    std::shared_ptr<TimedNeedBubblePresenter> _bubblePresenter;
    Core::Token _rewardedMode;
    Core::Token _uiNotificationMode;
    float _securedRatio = 0;
};

}
