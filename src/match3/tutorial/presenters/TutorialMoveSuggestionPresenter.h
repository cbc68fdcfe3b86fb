/*
 * Declares a presenter that gets its action and pointer style when it is built, and its two
 * collaborators by injection. Starting sets both animations going; finishing the step and
 * completing its action both lead to Stop.
 */
#pragma once

#include "core/app/di/IInjectable.h"
#include "match3/presentation/TutorialMovePointerPresenter.h"
#include "match3/tutorial/ITutorialPresenter.h"

#include <memory>

namespace Morvane::Match3 {

class AutoHintSystem;
class PlayerAction;

/// Shows what to do: by the hand, and by the chips themselves.
class TutorialMoveSuggestionPresenter final : public Engine::Object,
                                              public ITutorialPresenter,
                                              public Core::IInjectable {
public:
    using AnimationType = TutorialMovePointerPresenter::AnimationType;
    using Travel = TutorialMovePointerPresenter::Travel;

    TutorialMoveSuggestionPresenter(
        std::shared_ptr<PlayerAction> playerAction, AnimationType animationType, Travel travel = Travel::ToTarget)
        : _playerAction(std::move(playerAction))
        , _animationType(animationType)
        , _travel(travel)
    {
    }

    // The hold is left untouched, so the start doesn't wait for the demonstration.
    void OnStarting(Core::Hold&) override;
    void OnFinishing(Core::Hold&) override { Stop(); }
    void OnActionCompleted() override { Stop(); }

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Stop() const;

    // Dereferenced in OnStarting without a check, so it must not be null. Shared ownership keeps
    // the action alive as long as this presenter.
    std::shared_ptr<PlayerAction> _playerAction;
    AnimationType _animationType;
    Travel _travel;

    Engine::Ref<TutorialMovePointerPresenter> _pointer;
    Engine::Ref<AutoHintSystem> _autoHints;
};

}
