/*
 * Plays a chip view's appearing and disappearing for the grid animator and keeps it registered
 * there under the chip's current cell. A change of chip or of cell leads to UpdateRegistration,
 * which moves the registration. PlayGridAnimation sets an animator trigger and holds the caller's
 * end until the matching state is left, the behaviour is disabled or disposed of, or the
 * animations are stopped. Dependencies must be injected before OnWake, which already uses the
 * presenter.
 */
#include "match3/presentation/ChipGridPresenter.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/Log.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/presentation/ChipPresenter.h"
#include "match3/presentation/GridAnimator.h"

#include <utility>

namespace Morvane::Match3 {

REGISTER_TYPE(ChipGridPresenter);

void ChipGridPresenter::AnimationInfo::Describe(Engine::TypeBuilder<AnimationInfo>& type)
{
    // The described names differ from the member names, so renaming one does not rename the other.
    type.Field("ChipPresenterStateName", &AnimationInfo::StateName)
        .Field("ChipPresenterTriggerParamName", &AnimationInfo::TriggerName);
}

void ChipGridPresenter::Describe(Engine::TypeBuilder<ChipGridPresenter>& type)
{
    type.Field("_appearAnimation", &ChipGridPresenter::_appearAnimation)
        .Field("_disappearAnimation", &ChipGridPresenter::_disappearAnimation);
}

void ChipGridPresenter::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_gridAnimator);
    _presenter = GetObject().Get<ChipPresenter>();
    _presenter->PresentingChipChanged.Add(this, &ChipGridPresenter::OnPresentingChipChanged);
}

void ChipGridPresenter::OnWake()
{
    for (const auto* info : { &_appearAnimation, &_disappearAnimation })
        _presenter->AddAnimationStateExitHandler(info->StateName, { this, &ChipGridPresenter::FinishAnimation });
}

void ChipGridPresenter::Dispose()
{
    // The end is let go first, so nobody goes on waiting for a view that leaves the grid.
    FinishAnimation();
    UpdateRegistration(nullptr);
}

// Following the chip

void ChipGridPresenter::OnPresentingChipChanged(Engine::Ref<ChipComponent> now, Engine::Ref<ChipComponent> previous)
{
    if (previous)
        previous->CellChanged.Remove(this, &ChipGridPresenter::OnCellChanged);
    if (now)
        now->CellChanged.Add(this, &ChipGridPresenter::OnCellChanged);
    // A chip without a cell, like no chip at all, only removes the old registration.
    UpdateRegistration(now ? now->GetCell() : nullptr);
}

void ChipGridPresenter::OnCellChanged(ChipComponent& chip) { UpdateRegistration(chip.GetCell()); }

void ChipGridPresenter::UpdateRegistration(Engine::Ref<CellComponent> cell)
{
    // The remembered position is used because the chip's cell has already changed by now. Emptying
    // it at once keeps a second call from unregistering twice.
    if (const auto position = std::exchange(_registeredGridPosition, std::nullopt); position && _gridAnimator)
        _gridAnimator->Unregister(*position, *this);
    if (!cell)
        return;
    _registeredGridPosition = cell->GetGridPosition();
    _gridAnimator->Register(*_registeredGridPosition, *this);
}

// Appearing and going

void ChipGridPresenter::PlayGridAnimation(Core::SimpleAnimationType type, const Core::Hold& end)
{
    const auto chip = _presenter->GetChip();
    const bool isShown = type == Core::SimpleAnimationType::Show;
    // A view that is off can only be asked to show; a request to hide it ends here without holding
    // the end.
    if (!chip || (!IsActiveAndEnabled() && !isShown))
        return;
    if (!IsActiveAndEnabled()) {
        SetEnabled(true);
        GetObject().SetActive(chip->IsVisible());
    }
    if (_animationEnd) {
        // The running animation keeps its hold, and the new request is dropped without delaying
        // its caller.
        Engine::Log::Warning(
            Engine::FormatText("Starting '{0}' animation while previous animation is not finished", type), this);
        return;
    }
    if (!chip->IsVisible())
        return;
    const auto& trigger = (isShown ? _appearAnimation : _disappearAnimation).TriggerName;
    // The end is held only if the animator took the trigger; otherwise no state would be left and
    // nothing would release it.
    if (_presenter->SetTrigger(trigger))
        _animationEnd = ViewHold(*this, end);
    else
        Engine::Log::Warning(
            Engine::FormatText("Couldn't set '{0}' trigger to play '{1}' animation", trigger, type), this);
}

void ChipGridPresenter::FinishAnimation() { _animationEnd.Release(); }

}
