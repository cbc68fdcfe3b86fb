/*
 * Shows for a moment how long a need still has to wait, or raises `_available` if it can be cared
 * for now. The container looks up the need of the current pet and starts a routine that loads the
 * presenter, creates it under a parent found by id, waits until it has hidden again and disposes
 * of it. The presenter keeps the need it was given and works out the remaining time from that. The
 * running routine and the created object are kept as members, so that disabling can end both
 * halfway.
 */
#include "game/needs/TimedNeedUnavailable.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "core/app/services/TimeSystem.h"
#include "core/presentation/TransformLookupSystem.h"
#include "core/presentation/widgets/UIUtils.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "engine/animation/Animator.h"
#include "engine/graphics/TextLabel.h"
#include "game/pet/PetController.h"
#include "game/pet/PetManager.h"

namespace Morvane::Game {

REGISTER_TYPE(TimedNeedUnavailablePresenter);
REGISTER_TYPE(TimedNeedUnavailableContainer);

void TimedNeedUnavailablePresenter::Describe(Engine::TypeBuilder<TimedNeedUnavailablePresenter>& type)
{
    type.Base<SimpleTimerPresenter>()
        .Field("_animator", &TimedNeedUnavailablePresenter::_animator)
        .Field("_activeParameterName", &TimedNeedUnavailablePresenter::_activeParameterName)
        .Field("_shownStateName", &TimedNeedUnavailablePresenter::_shownStateName)
        .Field("_hiddenStateName", &TimedNeedUnavailablePresenter::_hiddenStateName)
        .Field("_shownTime", &TimedNeedUnavailablePresenter::_shownTime)
        .Field("_text", &TimedNeedUnavailablePresenter::_text);
}

Engine::Routine TimedNeedUnavailablePresenter::Present(
    Engine::Ref<Engine::Transform> target, Engine::Ref<PetModifierTimedNeedInstance> timedNeed)
{
    _timedNeed = timedNeed;
    // Comes after the need is stored, because GetDisplayTime reads it from there.
    UpdateText();
    // Without a target it stays where the container's parent puts it.
    if (target)
        Core::UIUtils::PlaceOver(GetTransform(), target->GetPosition());
    _animator->SetBool(_activeParameterName, true);
    // The shown time counts from when the animator has reached the shown state, so the way in and
    // the way out come on top of it.
    co_await Engine::Reached(_animator, _shownStateName);
    co_await Engine::Seconds(_shownTime);
    _animator->SetBool(_activeParameterName, false);
    co_await Engine::Reached(_animator, _hiddenStateName);
}

Engine::TimeSpan TimedNeedUnavailablePresenter::GetDisplayTime()
{
    // A date of 12:30 at 12:10 gives twenty minutes. The difference is not clamped, and without a
    // need the time is empty.
    return _timedNeed ? _timedNeed->GetLowBorderRatioDate() - Core::TimeSystem::GetUtcNow() : Engine::TimeSpan();
}

void TimedNeedUnavailablePresenter::OnTimerTextUpdated(const std::string& text)
{
    if (_text)
        _text->SetText(text);
}

void TimedNeedUnavailableContainer::Describe(Engine::TypeBuilder<TimedNeedUnavailableContainer>& type)
{
    type.Field("_presenter", &TimedNeedUnavailableContainer::_presenter)
        .Field("_parentId", &TimedNeedUnavailableContainer::_parentId)
        .Field("_followTarget", &TimedNeedUnavailableContainer::_followTarget)
        .Field("_timedNeedAsset", &TimedNeedUnavailableContainer::_timedNeedAsset)
        .Field("_decorationAnimator", &TimedNeedUnavailableContainer::_decorationAnimator)
        .Field("_animatorParam", &TimedNeedUnavailableContainer::_animatorParam)
        .Field("_available", &TimedNeedUnavailableContainer::_available)
        .Operation("Present", &TimedNeedUnavailableContainer::Present);
}

void TimedNeedUnavailableContainer::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_transformLookupSystem, _instantiator, _petManager);
}

void TimedNeedUnavailableContainer::Present()
{
    const auto need = FindNeed();
    // A second request during a run is dropped, not queued, and this also holds back `_available`
    // until the run is over.
    if (_showing.IsRunning() || !need)
        return;
    if (need->IsActivityAvailable())
        _available.Raise();
    else
        _showing = Start(Show());
}

Engine::Ref<PetModifierTimedNeedInstance> TimedNeedUnavailableContainer::FindNeed() const
{
    return _petManager->GetCurrentPet()->GetModifierController<PetModifierTimedNeedInstance>(_timedNeedAsset);
}

Engine::Routine TimedNeedUnavailableContainer::Show()
{
    // The run counts as showing from here on, so requests during the loading are dropped too.
    const auto load = _presenter.LoadAsync();
    co_await Engine::Finished(load);
    auto& parent = _transformLookupSystem->FindTransform(_parentId)->GetObject();
    _presenterObject = _instantiator->Instantiate(load->GetAsset()->GetRoot(), &parent, Engine::Placement::KeepLocal);
    if (_animatorParam)
        _animatorParam->SetTo(*_decorationAnimator);
    // The need is looked up again because loading took time. The object must live until this ends,
    // as the presenter's own routine animates it.
    co_await _presenterObject->Get<TimedNeedUnavailablePresenter>()->Present(_followTarget, FindNeed());
    _instantiator->DisposeGameObject(std::exchange(_presenterObject, nullptr));
}

void TimedNeedUnavailableContainer::OnDisabled()
{
    // A stopped routine does not get to its last line, so the object is disposed of here. Stopping
    // comes first, or the routine could go on with an object that is gone.
    Stop(_showing);
    _instantiator->DisposeGameObject(std::exchange(_presenterObject, nullptr));
}

}
