/*
 * Drives a chip's view from its chip: impacts, moves, health and parent changes become animator
 * triggers, parameters, effects and sorting. SetChip moves the subscriptions from one chip to the
 * next, and enabling or disabling adds or removes them for the same chip. An impact's end is held
 * until the animator leaves the impact state or the consumption clip releases the cell. A consumed
 * chip is then detached while its view plays on, and the view is disposed of once the clip is over
 * and the chip's impacts have ended.
 */
#include "match3/presentation/ChipPresenter.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "engine/SceneObject.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "engine/animation/Tween.h"
#include "engine/graphics/Renderer.h"
#include "match3/board/Direction.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/chip/HealthController.h"
#include "match3/board/moving/SwapSystem.h"
#include "match3/presentation/CellPresenter.h"
#include "match3/presentation/ChipAnimatorController.h"
#include "match3/presentation/ChipMaterial.h"

namespace Morvane::Match3 {

REGISTER_TYPE(ChipPresenter);

void ChipPresenter::Describe(Engine::TypeBuilder<ChipPresenter>& type)
{
    type.Field("_impactTrigger", &ChipPresenter::_impactTrigger)
        .Field("_impactAnimatorState", &ChipPresenter::_impactAnimatorState)
        .Field("_isImpactAnimEnabledTrigger", &ChipPresenter::_isImpactAnimEnabledTrigger)
        .Field("_movingFinishedTrigger", &ChipPresenter::_movingFinishedTrigger)
        .Field("_pingTrigger", &ChipPresenter::_pingTrigger)
        .Field("_consumptionAnimatorState", &ChipPresenter::_consumptionAnimatorState)
        .Field("_lockedParameter", &ChipPresenter::_lockedParameter)
        .Field("_healthParameter", &ChipPresenter::_healthParameter)
        .Field("_consumptionEffectEvent", &ChipPresenter::_consumptionEffectEvent)
        .Field("_consumptionReleaseCellEvent", &ChipPresenter::_consumptionReleaseCellEvent)
        .Field("_animationDirectionXParameter", &ChipPresenter::_animationDirectionXParameter)
        .Field("_animationDirectionYParameter", &ChipPresenter::_animationDirectionYParameter)
        .Field("_normalizedTimeParameter", &ChipPresenter::_normalizedTimeParameter)
        .Field("_appearingTrigger", &ChipPresenter::_appearingTrigger)
        .Field("_containerImpactTrigger", &ChipPresenter::_containerImpactTrigger)
        .Field("_containerImpactAnimatorState", &ChipPresenter::_containerImpactAnimatorState)
        .Field("_animatorController", &ChipPresenter::_animatorController)
        .Field("_installedConsumptionEffect", &ChipPresenter::_installedConsumptionEffect)
        .Field("_consumptionEffect", &ChipPresenter::_consumptionEffect)
        .Field("_installedImpactEffect", &ChipPresenter::_installedImpactEffect)
        .Field("_impactEffect", &ChipPresenter::_impactEffect)
        .Field("_isAnimatedInHint", &ChipPresenter::_isAnimatedInHint)
        .Field("_consumeSortingLayer", &ChipPresenter::_consumeSortingLayer)
        .Field("_impactPriority", &ChipPresenter::_impactPriority);
}

void ChipPresenter::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_instantiator, _swapSystem);
}

// Puts the view exactly on its parent, whatever offset it was created with.
void ChipPresenter::Init() { GetTransform().SetLocalPosition({}); }

void ChipPresenter::Dispose()
{
    _consumeSorting.clear();
    // Holds are released before the chip is dropped, so no impact goes on waiting for a view that
    // is being disposed of.
    FinishAllImpacts();
    SetChip(nullptr);
}

void ChipPresenter::OnEnabled()
{
    Subscribe();
    // These handlers last only while the view is enabled, which is why each enabling adds them
    // again.
    AddAnimationEventHandler(_consumptionEffectEvent, { WhileEnabled(this), &ChipPresenter::CreateConsumptionEffect });
    AddAnimationEventHandler(_consumptionReleaseCellEvent, { WhileEnabled(this), &ChipPresenter::ReleaseCell });
    AddAnimationStateExitHandler(_impactAnimatorState, { WhileEnabled(this), &ChipPresenter::FinishImpact });
    AddAnimationStateExitHandler(_consumptionAnimatorState, { WhileEnabled(this), &ChipPresenter::OnConsumptionShown });
    AddAnimationStateExitHandler(
        _containerImpactAnimatorState, { WhileEnabled(this), &ChipPresenter::FinishContainerImpact });
    // Does nothing before OnStart, which calls it again; on later enablings it catches up with
    // changes missed meanwhile.
    ShowState();
}

void ChipPresenter::OnStart()
{
    _isStarted = true;
    ShowState();
}

void ChipPresenter::OnDisabled()
{
    for (const auto& effect : { _installedConsumptionEffect, _installedImpactEffect })
        if (effect)
            effect->SetActive(false);
    // The chip itself is kept, so that OnEnabled can subscribe to it again.
    Unsubscribe();
}

void ChipPresenter::SetChip(Engine::Ref<ChipComponent> chip)
{
    if (chip == _chip)
        return;
    // Has to run while _chip is still the old chip, or its handlers would stay behind.
    Unsubscribe();
    const auto previous = std::exchange(_chip, chip);
    Subscribe();
    // Raised last, so handlers that ask GetChip already get the new chip.
    PresentingChipChanged.Raise(chip, previous);
}

void ChipPresenter::Subscribe()
{
    // Both SetChip and OnEnabled come here, and the flag keeps the handlers from being added
    // twice.
    if (_isSubscribed || !_chip)
        return;
    _isSubscribed = true;
    _chip->Impacts.AddController(*this);
    _chip->Movement.Moving.Add(this, &ChipPresenter::OnMoving);
    _chip->Movement.Moved.Add(this, &ChipPresenter::OnMoved);
    _chip->ViewDetached.Add(this, &ChipPresenter::OnViewDetached);
    _chip->TransformParentChanged.Add(this, &ChipPresenter::ShowState);
    _chip->GetHealthController().ValueChanged.Add(this, &ChipPresenter::ShowState);
}

void ChipPresenter::Unsubscribe()
{
    // The flag is cleared first, even if the chip is already gone; otherwise the next chip would
    // never be subscribed to.
    if (!std::exchange(_isSubscribed, false) || !_chip)
        return;
    _chip->GetHealthController().ValueChanged.Remove(this, &ChipPresenter::ShowState);
    _chip->TransformParentChanged.Remove(this, &ChipPresenter::ShowState);
    _chip->ViewDetached.Remove(this, &ChipPresenter::OnViewDetached);
    _chip->Movement.Moved.Remove(this, &ChipPresenter::OnMoved);
    _chip->Movement.Moving.Remove(this, &ChipPresenter::OnMoving);
    _chip->Impacts.RemoveController(*this);
}

void ChipPresenter::OnMoving(const ChipMove& move)
{
    // An immediate move has no way to show, so the view jumps to where the chip is.
    if (move.Type == ChipMovementType::Immediate)
        GetTransform().SetPosition(_chip->GetTransform().GetPosition());
    if (move.IsSwapped)
        _swappingSorting = PushSorting(_swapSystem->GetSwappedSortingLayer(), 0);
}

/// Whether the chip lies inside another one, and how much it still takes.
void ChipPresenter::ShowState()
{
    if (!_isStarted || !IsEnabled() || !_chip)
        return;
    // Locked means that the chip has a cell but no container cell. A chip in no cell at all counts
    // as unlocked.
    SetBool(_lockedParameter, _chip->GetCell() && !_chip->GetContainerCell());
    SetInteger(_healthParameter, _chip->Impacts.GetHealth());
}

IImpactController::Answer ChipPresenter::OnImpact(ChipComponent& chip, const ImpactTypeRef&, Core::Hold& impactEnd)
{
    if (!_impactTrigger.empty()) {
        // A second hit during the first one's animation ends the first hold, so there is at most
        // one for each kind of impact.
        FinishAllImpacts();
        _impactEnd = ViewHold(*this, impactEnd);
        // A view that cannot show the impact must not hold it up.
        if (!SetTrigger(_impactTrigger))
            Engine::Tweens::After(*this, 0, { this, &ChipPresenter::FinishImpact });
    }
    // Only a chip that survives the hit shows the impact effect; a consumed one gets its own
    // effect from an event in the consumption clip.
    if (!chip.Impacts.IsConsumed())
        ShowEffect(_installedImpactEffect, _impactEffect);
    return Answer::Continue;
}

// Also reached with nothing held, for example through FinishAllImpacts on the first hit.
void ChipPresenter::FinishImpact() { _impactEnd.Release(); }

void ChipPresenter::OnContainerImpacting(Core::Hold& impactEnd)
{
    // The trigger comes before the hold: if the animator does not take it, the outer chip's impact
    // is not delayed and an earlier hold stays as it was.
    if (_containerImpactTrigger.empty() || !SetTrigger(_containerImpactTrigger))
        return;
    FinishContainerImpact();
    _containerImpactEnd = ViewHold(*this, impactEnd);
}

void ChipPresenter::FinishContainerImpact() { _containerImpactEnd.Release(); }

void ChipPresenter::FinishAllImpacts()
{
    FinishImpact();
    FinishContainerImpact();
}

void ChipPresenter::CreateConsumptionEffect() { ShowEffect(_installedConsumptionEffect, _consumptionEffect); }

// An installed object wins over the template. The template is created at the view's position, and
// with neither nothing is shown.
void ChipPresenter::ShowEffect(Engine::Ref<Engine::SceneObject> installed, Engine::Ref<Engine::SceneObject> effect)
{
    if (installed) {
        installed->SetActive(false); // it may still be on from the last hit
        installed->SetActive(true);
    } else if (effect) {
        _instantiator->Instantiate(*effect, GetTransform().GetPosition());
    }
}

void ChipPresenter::Appear(bool isForced)
{
    // The nested chip is told before this view sets its own trigger, and it is told even if this
    // animator has no such trigger.
    Appearing.Raise(isForced);
    SetTrigger(_appearingTrigger);
}

// Called by an event of the consumption clip, or by OnConsumptionShown when that event did not
// come.
void ChipPresenter::ReleaseCell()
{
    _hasLeftCell = true;
    if (_chip && _chip->Impacts.IsConsumed()) {
        // Kept before detaching, because OnViewDetached clears _chip and IsCellFree still has to
        // ask this chip about its impacts.
        _consumedChip = _chip;
        _chip->DetachView();
        // Comes after detaching: with _chip cleared, PushSorting raises the view's own renderers
        // and not the whole cell.
        _consumeSorting = PushSorting(_consumeSortingLayer, 0);
    }
    // Comes last, so that whoever waited for the impact finds the view already detached.
    FinishAllImpacts();
}

void ChipPresenter::OnConsumptionShown()
{
    // A hold that is still there after the consumption state means the clip never released the
    // cell. It is reported and made up for here, as the impact would otherwise wait on.
    if (_impactEnd && _chip && _chip->Impacts.IsConsumed()) {
        ViewHold::ReportMissingEvent(*this, _consumptionReleaseCellEvent);
        ReleaseCell();
    }
    if (IsCellFree())
        DisposeOfView();
    else
        Start(DisposeWhenCellIsFree());
}

bool ChipPresenter::IsCellFree() const
{
    // Leaving the cell is not enough: others may still hold the consumed chip's impact. With no
    // chip remembered, leaving alone decides.
    return _hasLeftCell && !(_consumedChip && _consumedChip->Impacts.IsInProgress());
}

Engine::Routine ChipPresenter::DisposeWhenCellIsFree()
{
    // Looks again until the condition holds, so the view stays alive as long as another holder
    // keeps the impact open.
    co_await Engine::Until([this] { return IsCellFree(); });
    DisposeOfView();
}

void ChipPresenter::DisposeOfView() { _instantiator->DisposeGameObject(GetObject()); }

void ChipPresenter::DestroyView()
{
    // DisposeOfView runs when the last hold on this is released. Handlers of ViewDestroying may
    // take one; if none does, the release below disposes of the view.
    auto end = Core::Defer(this, &ChipPresenter::DisposeOfView);
    ViewDestroying.Raise(end);
    end.Release();
}

void ChipPresenter::OnTapped()
{
    if (!_pingTrigger.empty())
        SetTrigger(_pingTrigger);
    // Raised with or without a ping animation.
    Tapped.Raise(_chip);
}

void ChipPresenter::SetMaterial(const ChipMaterial& material)
{
    // The usual colours must be back before they are saved. Otherwise a second material would
    // store the first one's colour as usual, and the reset would bring that back.
    ResetMaterial();
    if (_animatorController)
        _animatorController->SetAnimatorEnabled(false);
    for (const auto& renderer : GetObject().GetAllInChildren<Engine::Renderer>()) {
        _usualColors.emplace_back(renderer, renderer->GetColor());
        renderer->SetColor(material.GetColor());
    }
}

void ChipPresenter::ResetMaterial()
{
    // No saved colours means no material is set, so the animator's state is left alone;
    // SetMaterial relies on this in its first call.
    if (_usualColors.empty())
        return;
    for (const auto& [renderer, color] : std::exchange(_usualColors, {}))
        if (renderer)
            renderer->SetColor(color);
    if (_animatorController)
        _animatorController->SetAnimatorEnabled(true);
}

std::vector<Engine::SortingPush> ChipPresenter::PushSorting(int layer, int order)
{
    std::vector<Engine::SortingPush> pushes;
    const auto cell = _chip ? _chip->GetCell() : nullptr;
    // A cell with a presenter gives one push for all it shows. Without a cell or its presenter
    // each renderer is pushed by itself, so a view with three renderers returns three pushes.
    if (const auto cellPresenter = cell ? cell->GetObject().Get<CellPresenter>() : nullptr)
        pushes.push_back(cellPresenter->PushSorting(layer, order));
    else
        for (const auto& renderer : GetObject().GetAllInChildren<Engine::Renderer>())
            pushes.push_back(renderer->PushSorting(layer, order));
    return pushes;
}

Engine::Ref<Engine::Animator> ChipPresenter::FindAnimator() const
{
    // Null without a controller; the setters below then return false, and OnImpact uses that to
    // let go of an impact it cannot show.
    return _animatorController ? _animatorController->GetAnimator() : nullptr;
}

bool ChipPresenter::SetTrigger(std::string_view name)
{
    const auto animator = FindAnimator();
    return animator && animator->SetTrigger(name);
}

void ChipPresenter::ResetTrigger(std::string_view name)
{
    if (const auto animator = FindAnimator())
        animator->ResetTrigger(name);
}

void ChipPresenter::SetEnabledImpactAnim(bool isEnabled)
{
    SetBool(_isImpactAnimEnabledTrigger, isEnabled);
    // A trigger set earlier but not yet used would otherwise remain and could play the hit later.
    if (!isEnabled)
        ResetTrigger(_impactTrigger);
}

bool ChipPresenter::SetBool(std::string_view name, bool value)
{
    const auto animator = FindAnimator();
    return animator && animator->SetBool(name, value);
}

bool ChipPresenter::SetInteger(std::string_view name, int value)
{
    const auto animator = FindAnimator();
    return animator && animator->SetInteger(name, value);
}

bool ChipPresenter::SetFloat(std::string_view name, float value)
{
    const auto animator = FindAnimator();
    return animator && animator->SetFloat(name, value);
}

bool ChipPresenter::SetAnimationDirection(Direction direction)
{
    const auto offset = GetOffset(direction);
    // Stored first so that Y is set even when X fails; the result is true only if both were taken.
    const bool isXSet = SetFloat(_animationDirectionXParameter, float(offset.X));
    return SetFloat(_animationDirectionYParameter, float(offset.Y)) && isXSet;
}

void ChipPresenter::AddAnimationStateEnterHandler(std::string_view state, Engine::Handler<> handler)
{
    // Without a controller the handler is dropped without notice and will never be called, so
    // nothing should wait for it alone.
    if (_animatorController)
        _animatorController->StateEntered.Add(std::string(state), std::move(handler));
}

void ChipPresenter::RemoveAnimationStateEnterHandler(std::string_view state, const Engine::Handler<>& handler)
{
    if (_animatorController)
        _animatorController->StateEntered.Remove(std::string(state), handler);
}

void ChipPresenter::AddAnimationStateExitHandler(std::string_view state, Engine::Handler<> handler)
{
    // The impact and consumption endings rely on these handlers, so a state name that does not
    // match the animator's leaves them uncalled.
    if (_animatorController)
        _animatorController->StateExited.Add(std::string(state), std::move(handler));
}

void ChipPresenter::AddAnimationEventHandler(std::string_view name, Engine::Handler<> handler)
{
    if (_animatorController)
        _animatorController->AnimationEvent.Add(std::string(name), std::move(handler));
}

}
