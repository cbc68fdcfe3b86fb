/*
 * Declares a presenter that keeps a fixed list of cells bright during one tutorial step. The holds
 * and the highlight carry its state from one tint event to the next.
 */
#pragma once

#include "core/app/di/IInjectable.h"
#include "core/app/general/Token.h"
#include "core/app/invocation/DeferredInvocation.h"
#include "engine/Ref.h"
#include "engine/Vector.h"
#include "match3/tutorial/ITutorialPresenter.h"

#include <vector>

namespace Morvane::Match3 {

class BezelTintController;
class TutorialTintController;

/// Dims the board except for some cells.
class TutorialHighlightCellsPresenter final : public Engine::Object,
                                              public ITutorialPresenter,
                                              public Core::IInjectable {
public:
    explicit TutorialHighlightCellsPresenter(std::vector<Engine::Vector2Int> cellCoordinates)
        : _cellCoordinates(std::move(cellCoordinates))
    {
    }

    void OnStarting(Core::Hold& start) override;
    void OnFinishing(Core::Hold& finish) override;

private:
    void InjectDependencies(Core::DependencyContainer& container) override;

    // Also called by OnFinishing, so it must do no harm when the tint was shown long ago.
    void OnTintShown();
    void OnTintHidden();

    std::vector<Engine::Vector2Int> _cellCoordinates;

    Engine::Ref<BezelTintController> _bezelTint;
    Engine::Ref<TutorialTintController> _tint;

    // Set from OnStarting until the tint is shown or the step finishes, whichever is first.
    Core::Hold _startHold;
    // Set from OnFinishing until the tint is hidden.
    Core::Hold _finishHold;
    Core::Token _highlight; ///< until nothing is dimmed any more
};

}
