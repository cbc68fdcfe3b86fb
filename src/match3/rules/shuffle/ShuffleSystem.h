#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/controls/GameControlsMode.h"
#include "core/app/di/IDisposable.h"
#include "core/app/di/IInjectable.h"
#include "core/app/general/Token.h"
#include "core/util/MinMaxRange.h"
#include "engine/Event.h"
#include "engine/Routine.h"
#include "engine/content/WiredEvent.h"
#include "match3/board/BoardOrders.h"
#include "match3/board/stabilization/IFieldDestabilizer.h"
#include "match3/rules/shuffle/ShuffleMatch3Rules.h"

#include <memory>
#include <vector>

namespace Morvane::Core {
class GameControlsSystem;
class Instantiator;
}

namespace Morvane::Match3 {

class CellProcessType;
class FieldStabilizationSystem;
class ShuffleFlightPresenter;

/// Rearranges the chips when the player has no move left, or when the board holds matches that he did not make.
class ShuffleSystem final : public Core::BaseBehaviour,
                            public IFieldDestabilizer,
                            public Core::IInjectable,
                            public Core::IDisposable {
public:
    static void Describe(Engine::TypeBuilder<ShuffleSystem>& type);

    /// Shuffles the current zone if it needs that; gives false when it failed. A silent shuffle is done on return.
    bool TryShuffle(ShuffleMode mode);
    /// Also when the board does not need it.
    bool Shuffle(ShuffleMode mode);

    /// The board cannot be played any further.
    Engine::Event<> ShuffleFailed;

    bool IsStable() const override { return !_isShuffling; }

private:
    using Flight = Engine::Ref<ShuffleFlightPresenter>;
    using Flights = std::vector<Flight>;

    /// A chip and where its view is seen.
    struct Place {
        Engine::Ref<ChipComponent> Chip;
        Engine::Vector3 Position;
    };

    void InjectDependencies(Core::DependencyContainer& container) override;
    void Dispose() override { SetShuffling(false); }
    void OnEnabled() override;
    void OnDisabled() override;
    void OnLateUpdate() override;

    void RequestCheck() { _isCheckRequested = true; }
    bool IsAllowed() const;
    Engine::Routine AnimateShuffle(std::shared_ptr<ShuffleAttempt> attempt, bool isSuccessful);
    /// Nothing is matched, and nothing falls, before all chips have landed.
    std::vector<Core::Token> HoldCells() const;
    std::vector<Place> FindPlaces() const;
    Flights FlyToNewCells(ShuffleAttempt& attempt) const;
    Flights FlyInVain() const;
    void AddFlight(Flights& flights, const Place& from, const Place& to) const;
    void SetShuffling(bool isShuffling);
    ShuffleAttempt::Services GetServices() const;

    Core::MinMaxRange _movesToCreate { 2, 4 }; ///< how many there should be after a shuffle
    int _nestingIterationsCount = 3; ///< how deep the search for them goes
    Engine::AssetRef<ShuffleBaseRules> _currentShuffleRules { std::make_shared<ShuffleMatch3Rules>() };
    int _shuffleFailedAnimationsCount = 1;
    Engine::WiredEvent<> _startingShuffleEvent;
    float _delayBeforeShuffleAnimation = 0.5f;
    Flight _flightPrefab; ///< without one, the chips change places at once
    Engine::AssetRef<CellProcessType> _flyingCellProcessType;
    Core::GameControlsModeRef _controlsMode;
    Core::GameControlRef _controlItem; ///< must be unlocked for a shuffle during the level, if there is one
    FieldStabilizationOrder _stabilizationOrder;

    Engine::Ref<MatchSystem> _matchSystem;
    Engine::Ref<PlayerActionCollector> _playerActionCollector;
    Engine::Ref<GridSystem> _gridSystem;
    Engine::Ref<FieldStabilizationSystem> _fieldStabilizationSystem;
    Engine::Ref<Core::GameControlsSystem> _gameControlsSystem;
    Engine::Ref<Core::Instantiator> _instantiator;
    Engine::Ref<Core::ICustomRandom> _random;

    bool _isShuffling = false;
    bool _isCheckRequested = false;
};

}
