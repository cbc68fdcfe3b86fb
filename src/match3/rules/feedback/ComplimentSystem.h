#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "core/state/serialized/TypeReference.h"
#include "core/util/KeyValueList.h"
#include "engine/Event.h"
#include "engine/Routine.h"

#include <optional>
#include <vector>

namespace Morvane::Core {
class Instantiator;
}

namespace Morvane::Match3 {

class Combination;
class CombinationSystem;
class GridSystem;
class Match;
class MatchSystem;
class MovesSystem;

/// Praises the player for a move that takes many chips away, at once or in the cascade right after it.
class ComplimentSystem final : public Core::BaseBehaviour, public Core::IInjectable {
public:
    /// Templates for a score, one of which is chosen at random.
    struct PresenterItem {
        static void Describe(Engine::TypeBuilder<PresenterItem>& type);

        int ScoreToShow = 0;
        std::vector<Engine::Ref<Engine::SceneObject>> Presenters;
    };

    static void Describe(Engine::TypeBuilder<ComplimentSystem>& type);

    /// A compliment begins.
    Engine::Event<> OnPlay;

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnEnabled() override;

    void OnCombinationStarted(Combination& combination);
    void OnMatchPerformed(Match& match);
    void OnMoveSucceed();
    int CountChipsToBeConsumed() const;
    /// The highest one that the score reaches; none below the first.
    const PresenterItem* FindItem() const;
    Engine::Routine CountCascade();
    Engine::Routine Praise();

    float _complimentDelay = 1; ///< how long a cascade counts
    float _nextComplimentDelay = 1;
    float _defaultDelay = 0.7f;
    Core::KeyValueList<Core::TypeReference<Combination>, float> _combinationSettings; ///< other delays
    std::vector<PresenterItem> _presentersMap; ///< by ascending score

    Engine::Ref<Core::Instantiator> _instantiator;
    Engine::Ref<MovesSystem> _movesSystem;
    Engine::Ref<GridSystem> _gridSystem;
    Engine::Ref<MatchSystem> _matchSystem;
    Engine::Ref<CombinationSystem> _combinationSystem;

    std::optional<float> _combinationDelay; ///< when the move that is under way is a combination
    float _delay = 0;
    int _score = 0;
    bool _countsMatches = false;
    bool _isPresenting = false;
    Engine::RoutineHandle _counting;
};

}
