#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IDisposable.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/state/ISynchronizable.h"
#include "core/state/items/Price.h"
#include "engine/DateTime.h"
#include "engine/Event.h"
#include "match3/levels/LevelPriceSettings.h"

#include <memory>

namespace Morvane::Core {
class CountedItemInstanceContainer;
class GameStatesAgent;
class GameStatesSystem;
class Instantiator;
class LivesInstance;
class SaveGroup;
}

namespace Morvane::Match3 {

class LevelFailureAgent;

/// Takes the price of playing, and counts a level that the player left by closing the game as lost.
class LevelFailureSystem final : public Core::BaseBehaviour,
                                 public Core::ISynchronizable,
                                 public Core::IInjectable,
                                 public Core::IInitable,
                                 public Core::IDisposable {
public:
    using PriceRef = Engine::AssetRef<Core::Price>;

    static void Describe(Engine::TypeBuilder<LevelFailureSystem>& type);

    const PriceRef& GetFailurePrice() const { return _failurePrice; }
    /// For the levels to come.
    void SetFailurePrice(const PriceRef& price);
    /// The first moment of all while no level is started.
    Engine::DateTime GetStartLevelTime() const { return _startLevelTime; }
    bool IsLevelStarted() const { return _startLevelTime != Engine::DateTime(); }

    /// Without waiting for the first move.
    void LevelStartedImmediately();
    void OnBotFinishedLevel() { _startLevelTime = {}; }
    /// Takes the price if it is due there.
    void TryPayLevelPrice(LevelPriceSettings::PaymentPlace place);

    Engine::Event<> LevelStarted;
    Engine::Event<> LevelPayed;
    Engine::Event<> LevelFailed;
    Engine::Event<> LevelSucceeded;

private:
    friend class LevelFailureAgent;

    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    void Dispose() override;
    void Sync(Core::State& state) override;

    void OnSaveGroupLoaded();
    void OnMatch3Loaded(Core::GameStatesAgent& agent);
    void OnLevelStarted();
    void OnLevelFailed();
    void OnLevelSucceeded();

    PriceRef _defaultFailurePrice;

    Engine::Ref<Core::SaveGroup> _saveGroup;
    Engine::Ref<Core::Instantiator> _instantiator;
    Engine::Ref<Core::GameStatesSystem> _gameStatesSystem;
    Engine::AssetRef<LevelPriceSettings> _levelPriceSettings;
    Engine::Ref<Core::CountedItemInstanceContainer> _countedItemInstanceContainer;

    PriceRef _failurePrice;
    Engine::Ref<Core::LivesInstance> _lives; ///< when they are the price
    std::shared_ptr<LevelFailureAgent> _agent; ///< of the level in play
    Engine::DateTime _startLevelTime;
};

}
