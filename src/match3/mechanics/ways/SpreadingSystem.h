#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "match3/board/chip/ChipTagSet.h"

#include <algorithm>
#include <limits>
#include <vector>

namespace Morvane::Core {
class ICustomRandom;
}

namespace Morvane::Match3 {

class CellComponent;
class ChipComponent;
class GenerationSystem;
class GridSystem;
class MovesSystem;
class Spreader;

/// Lets the spreading kind grow: after a counted move that hit none of it, it covers one chip beside it.
class SpreadingSystem final : public Core::BaseBehaviour, public Core::IInjectable, public Core::IInitable {
public:
    struct Target {
        Engine::Ref<CellComponent> Cell; ///< none when there is nothing to cover
        Engine::Ref<Spreader> Source;
    };

    static void Describe(Engine::TypeBuilder<SpreadingSystem>& type);

    /// Who comes or goes may begin the countdown to the next growth anew.
    void Register(Spreader& spreader);
    void Unregister(const Spreader& spreader);
    /// While the move that hits a spreader is under way.
    void Lock() { ++_locks; }
    void Unlock() { _locks = std::max(_locks - 1, 0); }

    bool IsSpreadingAllowed() const { return !_spreaders.empty() && _movesLeft == 0 && _locks == 0; }
    Target SelectTarget() const;

    /// Before the new chip covers the old one.
    Engine::Event<ChipComponent& /*spreading*/, ChipComponent& /*spreader*/, ChipComponent& /*covered*/> Spreading;

private:
    static constexpr int NoCountdown = std::numeric_limits<int>::max();

    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;

    void OnMoveSucceeding();
    void OnMoveSucceed();
    void UpdateCountdown();
    bool CanBeCovered(const CellComponent& cell) const;

    Engine::Ref<ChipComponent> _spreadComponent;
    ChipTagSet _targetTags;
    ChipTagSet _prioritizedTargetTags;
    float _spreadingRadius = 1;

    Engine::Ref<GridSystem> _grid;
    Engine::Ref<GenerationSystem> _generationSystem;
    Engine::Ref<MovesSystem> _movesSystem;
    Engine::Ref<Core::ICustomRandom> _random;

    std::vector<Engine::Ref<Spreader>> _spreaders;
    int _locks = 0;
    int _movesLeft = 0;
};

}
