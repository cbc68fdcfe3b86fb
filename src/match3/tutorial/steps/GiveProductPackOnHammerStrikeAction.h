/*
 * Declares a waiting step that ties one event of the hammer system to one gift. Entry and exit add
 * and remove the same handler.
 */
#pragma once

#include "match3/tutorial/BaseWaitingTutorialAction.h"

namespace Morvane::Core {
class ProductPackInstanceContainer;
}

namespace Morvane::Match3 {

class CellComponent;
class HammerSystem;

/// Makes good for the hammer that the player has just tried out.
class GiveProductPackOnHammerStrikeAction final : public WaitingTutorialAction<GiveProductPackOnHammerStrikeAsset> {
private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnEnterInternal() override;
    void OnExitInternal() override;

    // Which cell was struck doesn't matter, so the argument is unnamed.
    void OnStrikeCompleted(CellComponent&);

    Engine::Ref<Core::ProductPackInstanceContainer> _packs;
    Engine::Ref<HammerSystem> _hammerSystem;
};

}
