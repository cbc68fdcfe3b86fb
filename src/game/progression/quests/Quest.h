#pragma once

#include "core/app/di/IInjectable.h"
#include "core/state/ISynchronizable.h"
#include "game/progression/quests/QuestAsset.h"

namespace Morvane::Game {

/// How far the player is with one quest.
class Quest final : public Engine::Object, public Core::IInjectable, public Core::ISynchronizable {
public:
    enum class QuestState {
        NotActive = 0,
        Available = 1, ///< to be shown as new
        Active = 2,
        Completed = 3, ///< to be shown as done
        Finished = 4
    };
    using StateChangedEvent = Core::DataEvent<Engine::Ref<Quest>, QuestState>;

    explicit Quest(Engine::AssetRef<QuestAsset> asset)
        : _questAsset(std::move(asset))
    {
    }

    const Engine::AssetRef<QuestAsset>& GetAsset() const { return _questAsset; }
    QuestState GetState() const { return _state; }
    /// Only upwards; anything else is ignored.
    void SetState(QuestState state);

    /// Whether the player can do it now.
    bool IsOpen() const { return _state == QuestState::Available || _state == QuestState::Active; }
    bool IsFinished() const { return _state == QuestState::Finished; }

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Sync(Core::State& state) override;

    const Engine::AssetRef<QuestAsset> _questAsset;
    QuestState _state = QuestState::NotActive;

    Engine::Ref<StateChangedEvent> _stateChangedEvent;
};

}
