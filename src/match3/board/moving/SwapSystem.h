#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "engine/Asset.h"
#include "engine/Event.h"
#include "engine/Ref.h"
#include "engine/Routine.h"
#include "match3/board/cell/CellComponent.h"

#include <vector>

namespace Morvane::Core {
class GameControlsMode;
class GameControlsSystem;
class Instantiator;
}

namespace Morvane::Match3 {

class CellComponent;
class CellProcessType;
class ISwapJudge;

/// Exchanges the chips of two neighbours, and exchanges them back once when that makes no match. Several swaps may run
/// at a time as long as they share no cell.
class SwapSystem final : public Core::BaseBehaviour, public Core::IInjectable {
public:
    /// Appears between the two cells of a new swap, and ends by itself.
    struct SwapEffect {
        static void Describe(Engine::TypeBuilder<SwapEffect>& type);

        Engine::Ref<Engine::SceneObject> Template;
        bool AlignToMovement = false; ///< the template points to the right
    };

    static void Describe(Engine::TypeBuilder<SwapSystem>& type);

    /// Does nothing when a running swap has one of the cells. The first cell's chip is the one that the player moves.
    void SwapChips(CellComponent& from, CellComponent& to);

    int GetRunningSwapsCount() const { return int(_swaps.size()); }
    /// Where the player's chip is drawn while it moves.
    int GetSwappedSortingLayer() const { return _chipSwappedSortingLayer; }

    /// The chips are on their way.
    Engine::Event<> SwappingIn;
    Engine::Event<> SwappingBack;
    /// Before and after the matches of a swap are consumed.
    Engine::Event<> SwapSucceeding;
    Engine::Event<> SwapSucceed;
    /// No swap runs any more.
    Engine::Event<> SwapsFinished;

private:
    struct SwapData {
        Engine::Ref<CellComponent> From;
        Engine::Ref<CellComponent> To;

        bool Shares(const CellComponent& cell) const { return From == &cell || To == &cell; }
    };

    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnDisabled() override;

    Engine::Routine Swap(SwapData swap);
    Engine::Routine Exchange(SwapData swap);
    /// Gives whether the swap made a match.
    bool ConsumeMatches(const SwapData& swap);
    void CreateSwapEffects(const CellComponent& from, const CellComponent& to);

    int _chipSwappedSortingLayer = 0;
    std::vector<SwapEffect> _swapEffects;
    Engine::AssetRef<CellProcessType> _movingCellProcessType;

    Engine::Ref<Core::Instantiator> _instantiator;
    Engine::Ref<Core::GameControlsSystem> _gameControlsSystem;
    Engine::AssetRef<Core::GameControlsMode> _controlsMode;
    Engine::Ref<ISwapJudge> _judge;

    std::vector<SwapData> _swaps;
};

}
