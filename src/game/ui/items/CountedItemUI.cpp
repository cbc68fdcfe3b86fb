/*
 * Brings a counter onto the screen by holding a controls mode, and tells callers when the
 * animation has ended. Show takes a token for the mode and Hide gives it back; ShouldBeActive
 * follows that token. Callbacks wait in one list for showing and one for hiding until
 * AnimationFinished runs them. A turn to the other direction first answers the callbacks of the
 * motion it cuts short.
 */
#include "game/ui/items/CountedItemUI.h"

#include "core/app/controls/GameControlsSystem.h"
#include "core/app/di/DependencyContainer.h"
#include "core/presentation/TransformLookupContextRegistrator.h"
#include "engine/TypeBuilder.h"

#include <algorithm>

namespace Morvane::Game {

REGISTER_TYPE(CountedItemUI);

void CountedItemUI::Describe(Engine::TypeBuilder<CountedItemUI>& type)
{
    type.Field("_countedItems", &CountedItemUI::_countedItems)
        .Field("_transformLookupIds", &CountedItemUI::_transformLookupIds)
        .Field("_gameMode", &CountedItemUI::_gameMode)
        .Field("_simpleAnimationComponent", &CountedItemUI::_simpleAnimationComponent)
        .Field("_isStaticUi", &CountedItemUI::_isStaticUi);
}

void CountedItemUI::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_gameControlsSystem, _container, _transformLookup);
}

void CountedItemUI::Init()
{
    for (const auto& item : _countedItems)
        _container->RegisterItemUI(*item, *this);
    for (const auto& id : _transformLookupIds)
        _transformLookup->RegisterItemUI(id, *this);
}

void CountedItemUI::Dispose()
{
    if (_container)
        for (const auto& item : _countedItems)
            if (_container->GetItemUI(*item) == Engine::Ref<Core::ICountedItemUI>(*this))
                _container->UnRegisterItemUI(*item);
    if (_transformLookup)
        for (const auto& id : _transformLookupIds)
            _transformLookup->UnRegisterItemUI(id);
    StopWaiting();
    _hideRequiredHandler = {};
}

bool CountedItemUI::AreControlsInState(Core::GameControl::State state) const
{
    // A mode without votes counts as being in whatever state is asked for, since all_of over
    // nothing is true.
    return std::ranges::all_of(_gameMode->GetVotes(),
        [&](const auto& vote) { return _gameControlsSystem->IsControlInState(vote.first, state); });
}

void CountedItemUI::Show(Engine::Handler<> shownCallback)
{
    const bool isThere = _isStaticUi || AreControlsInState(Core::GameControl::State::Unlocked);
    // Unlocked controls alone are not enough: while the show animation still runs, the callback
    // joins the list and waits for its end.
    if (isThere && !_isShowInProgress) {
        shownCallback();
        return;
    }
    if (!isThere) {
        if (_isHideInProgress) {
            StopWaiting();
            Finish(_isHideInProgress, _hiddenCallbacks);
        }
        WaitForAnimation(_isShowInProgress);
    }
    _shownCallbacks.push_back(std::move(shownCallback));
    // The callback and the animation handler are in place before the mode goes on, so an animation
    // that ends at once is still noticed. A repeated Show keeps the token it has.
    if (!isThere && !_hideRequiredHandler) {
        _hideRequiredHandler = _gameControlsSystem->GetActiveContext().EnableMode(_gameMode);
        ShouldBeActiveChanged.Raise();
    }
}

void CountedItemUI::Hide(Engine::Handler<> hiddenCallback)
{
    if (_isStaticUi) {
        hiddenCallback();
        return;
    }
    // The state is read before the token is given back below, because giving it back can change
    // the state of the controls.
    if (_hideRequiredHandler && !AreControlsInState(Core::GameControl::State::Locked)) {
        if (_isShowInProgress) {
            StopWaiting();
            Finish(_isShowInProgress, _shownCallbacks);
        }
        _hiddenCallbacks.push_back(std::move(hiddenCallback));
        WaitForAnimation(_isHideInProgress);
    } else if (_isHideInProgress) {
        _hiddenCallbacks.push_back(std::move(hiddenCallback));
    } else {
        hiddenCallback();
    }
    _hideRequiredHandler = {};
    ShouldBeActiveChanged.Raise();
}

void CountedItemUI::WaitForAnimation(bool& isInProgress)
{
    // Removing the handler first keeps it from being added twice when Show is called again during
    // the animation.
    StopWaiting();
    _simpleAnimationComponent->AnimationFinished.Add(this, &CountedItemUI::OnAnimationFinished);
    isInProgress = true;
}

void CountedItemUI::StopWaiting()
{
    if (_simpleAnimationComponent)
        _simpleAnimationComponent->AnimationFinished.Remove(this, &CountedItemUI::OnAnimationFinished);
}

void CountedItemUI::OnAnimationFinished(Core::ISimpleAnimationPlayer&, Core::SimpleAnimationType type)
{
    StopWaiting();
    if (type == Core::SimpleAnimationType::Hide)
        Finish(_isHideInProgress, _hiddenCallbacks);
    else if (type == Core::SimpleAnimationType::Show)
        Finish(_isShowInProgress, _shownCallbacks);
}

void CountedItemUI::Finish(bool& isInProgress, Callbacks& callbacks)
{
    isInProgress = false;
    // The list is emptied before the first call, so a callback that calls Show or Hide adds to a
    // new list and does not disturb this loop.
    for (const auto& callback : std::exchange(callbacks, {}))
        callback.Notify();
}

}
