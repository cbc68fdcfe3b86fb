#include "match3/presentation/ChipPresenter.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "engine/SceneObject.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "engine/graphics/Renderer.h"
#include "match3/board/Direction.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/chip/HealthController.h"
#include "match3/board/moving/SwapSystem.h"
#include "match3/presentation/ChipAnimatorController.h"

namespace Morvane::Match3 {

REGISTER_TYPE(ChipPresenter);

void ChipPresenter::Describe(Engine::TypeBuilder<ChipPresenter>& type)
{
    type.Field("_impactTrigger", &ChipPresenter::_impactTrigger)
        .Field("_impactAnimatorState", &ChipPresenter::_impactAnimatorState)
        .Field("_pingTrigger", &ChipPresenter::_pingTrigger)
        .Field("_consumptionAnimatorState", &ChipPresenter::_consumptionAnimatorState)
        .Field("_lockedParameter", &ChipPresenter::_lockedParameter)
        .Field("_healthParameter", &ChipPresenter::_healthParameter)
        .Field("_consumptionEffectEvent", &ChipPresenter::_consumptionEffectEvent)
        .Field("_consumptionReleaseCellEvent", &ChipPresenter::_consumptionReleaseCellEvent)
        .Field("_animationDirectionXParameter", &ChipPresenter::_animationDirectionXParameter)
        .Field("_animationDirectionYParameter", &ChipPresenter::_animationDirectionYParameter)
        .Field("_animatorController", &ChipPresenter::_animatorController)
        .Field("_consumptionEffect", &ChipPresenter::_consumptionEffect)
        .Field("_isAnimatedInHint", &ChipPresenter::_isAnimatedInHint)
        .Field("_consumeSortingLayer", &ChipPresenter::_consumeSortingLayer)
        .Field("_impactPriority", &ChipPresenter::_impactPriority);
}

void ChipPresenter::InjectDependencies(Core::DependencyContainer& container)
{
    _instantiator = container.Resolve<Core::Instantiator>();
    _swapSystem = container.Resolve<SwapSystem>();
}

void ChipPresenter::Init() { GetTransform().SetLocalPosition({}); }

void ChipPresenter::Dispose()
{
    _consumeSorting.clear();
    FinishImpact();
    SetChip(nullptr);
}

void ChipPresenter::OnEnabled()
{
    Subscribe();
    if (_animatorController) {
        _animatorController->AnimationEvent.Add(_consumptionEffectEvent, this, &ChipPresenter::ShowConsumptionEffect);
        _animatorController->AnimationEvent.Add(_consumptionReleaseCellEvent, this, &ChipPresenter::ReleaseCell);
        _animatorController->StateExited.Add(_impactAnimatorState, this, &ChipPresenter::FinishImpact);
        _animatorController->StateExited.Add(_consumptionAnimatorState, this, &ChipPresenter::OnConsumptionShown);
    }
    ShowState();
}

void ChipPresenter::OnStart()
{
    _isStarted = true;
    ShowState();
}

void ChipPresenter::OnDisabled()
{
    if (_animatorController) {
        _animatorController->AnimationEvent.Remove(
            _consumptionEffectEvent, this, &ChipPresenter::ShowConsumptionEffect);
        _animatorController->AnimationEvent.Remove(_consumptionReleaseCellEvent, this, &ChipPresenter::ReleaseCell);
        _animatorController->StateExited.Remove(_impactAnimatorState, this, &ChipPresenter::FinishImpact);
        _animatorController->StateExited.Remove(_consumptionAnimatorState, this, &ChipPresenter::OnConsumptionShown);
    }
    Unsubscribe();
}

void ChipPresenter::SetChip(Engine::Ref<ChipComponent> chip)
{
    if (chip == _chip)
        return;
    Unsubscribe();
    const auto previous = std::exchange(_chip, chip);
    Subscribe();
    PresentingChipChanged.Raise(chip, previous);
}

void ChipPresenter::Subscribe()
{
    if (_isSubscribed || !_chip)
        return;
    _isSubscribed = true;
    _chip->Impacts.AddController(*this);
    _chip->Movement.Moving.Add(this, &ChipPresenter::OnMoving);
    _chip->Movement.Moved.Add(this, &ChipPresenter::OnMoved);
    _chip->ContainerCellChanged.Add(this, &ChipPresenter::OnPlaceChanged);
}

void ChipPresenter::Unsubscribe()
{
    if (!std::exchange(_isSubscribed, false) || !_chip)
        return;
    _chip->ContainerCellChanged.Remove(this, &ChipPresenter::OnPlaceChanged);
    _chip->Movement.Moved.Remove(this, &ChipPresenter::OnMoved);
    _chip->Movement.Moving.Remove(this, &ChipPresenter::OnMoving);
    _chip->Impacts.RemoveController(*this);
}

void ChipPresenter::OnMoving(const ChipMove& move, Core::Hold&)
{
    if (move.Type == ChipMovementType::Immediate)
        GetTransform().SetPosition(_chip->GetTransform().GetPosition());
    if (move.IsSwapped)
        _swappingSorting = PushSorting({ _swapSystem->GetSwappedSortingLayer() }, 0);
}

/// Whether the chip lies inside another one, and how much it still takes.
void ChipPresenter::ShowState()
{
    if (!_isStarted || !IsEnabled() || !_chip)
        return;
    SetBool(_lockedParameter, _chip->GetCell() && !_chip->GetContainerCell());
    SetInteger(_healthParameter, _chip->Impacts.GetHealth());
}

IImpactController::Answer ChipPresenter::OnImpact(ChipComponent&, const ImpactTypeRef&, Core::Hold& impactEnd)
{
    ShowState();
    // A view that cannot show the impact must not hold it up.
    if (!_impactTrigger.empty() && SetTrigger(_impactTrigger))
        _impactEnd = impactEnd.Lock();
    return Answer::Continue;
}

void ChipPresenter::FinishImpact()
{
    if (auto end = std::exchange(_impactEnd, {}))
        end.Release();
}

void ChipPresenter::ShowConsumptionEffect()
{
    if (_consumptionEffect)
        _instantiator->Instantiate(*_consumptionEffect, GetTransform().GetPosition());
}

void ChipPresenter::ReleaseCell()
{
    _isCellReleased = false;
    auto released = Core::Defer([this] { _isCellReleased = true; });
    if (_chip && _chip->Impacts.IsConsumed()) {
        _consumeSorting = PushSorting(_consumeSortingLayer, 0);
        if (_impactEnd) // the cell is free only when the chip's own end has run
            _impactEnd.Invoking().Add(Engine::Handler<>(*this, [held = std::make_shared<Core::Hold>(released.Lock())] {
                if (*held)
                    held->Release();
            }));
        const auto chip = _chip;
        chip->DetachView();
        SetChip(nullptr);
    }
    FinishImpact();
    released.Release();
}

void ChipPresenter::OnConsumptionShown()
{
    if (_isCellReleased)
        DisposeOfView();
    else
        Start(DisposeWhenCellIsReleased());
}

Engine::Routine ChipPresenter::DisposeWhenCellIsReleased()
{
    co_await Engine::Until([this] { return _isCellReleased; });
    DisposeOfView();
}

void ChipPresenter::DisposeOfView() { _instantiator->DisposeGameObject(GetObject()); }

void ChipPresenter::DestroyView()
{
    auto end = Core::Defer(this, &ChipPresenter::DisposeOfView);
    ViewDestroying.Raise(end);
    end.Release();
}

void ChipPresenter::OnTapped()
{
    if (!_pingTrigger.empty())
        SetTrigger(_pingTrigger);
    Tapped.Raise(_chip);
}

std::vector<Engine::SortingPush> ChipPresenter::PushSorting(Engine::SortingLayer layer, int order)
{
    std::vector<Engine::SortingPush> pushes;
    for (const auto& renderer : GetObject().GetAllInChildren<Engine::Renderer>())
        pushes.push_back(renderer->PushSorting(layer, order));
    return pushes;
}

bool ChipPresenter::SetTrigger(std::string_view name)
{
    const auto animator = _animatorController ? _animatorController->GetAnimator() : nullptr;
    return animator && animator->SetTrigger(name);
}

bool ChipPresenter::SetBool(std::string_view name, bool value)
{
    const auto animator = _animatorController ? _animatorController->GetAnimator() : nullptr;
    return animator && animator->SetBool(name, value);
}

bool ChipPresenter::SetInteger(std::string_view name, int value)
{
    const auto animator = _animatorController ? _animatorController->GetAnimator() : nullptr;
    return animator && animator->SetInteger(name, value);
}

bool ChipPresenter::SetAnimationDirection(Direction direction)
{
    const auto animator = _animatorController ? _animatorController->GetAnimator() : nullptr;
    if (!animator)
        return false;
    const auto offset = GetOffset(direction);
    const bool isXSet = animator->SetFloat(_animationDirectionXParameter, float(offset.X));
    return animator->SetFloat(_animationDirectionYParameter, float(offset.Y)) && isXSet;
}

void ChipPresenter::AddAnimationStateEnterHandler(std::string_view state, Engine::Handler<> handler)
{
    if (_animatorController)
        _animatorController->StateEntered.Add(std::string(state), std::move(handler));
}

void ChipPresenter::RemoveAnimationStateEnterHandler(std::string_view state, const Engine::Handler<>& handler)
{
    if (_animatorController)
        _animatorController->StateEntered.Remove(std::string(state), handler);
}

}
