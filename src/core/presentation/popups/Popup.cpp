/*
 * Takes a popup through showing, shown, hiding and hidden, along with its animation, input locks,
 * callbacks and events. Show plays the animation, whose end comes to Finish and on to OnShown.
 * Hide runs a routine that waits until the destabilizers are stable, then plays the hiding, which
 * ends in OnHidden. _state decides which of these ends still count, so it has to change before the
 * step that relies on it.
 */
#include "core/presentation/popups/Popup.h"

#include "core/app/controls/InputLockSystem.h"
#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "core/presentation/animation/SimpleAnimation.h"
#include "core/presentation/canvas/CanvasSorter.h"
#include "core/presentation/popups/IPopupDestabilizer.h"
#include "core/presentation/popups/PopupSystem.h"
#include "core/state/variables/DataVariablesManager.h"
#include "engine/Scene.h"
#include "engine/TypeBuilder.h"
#include "engine/ui/CanvasGroup.h"

#include <algorithm>

namespace Morvane::Core {

REGISTER_TYPE(Popup);

namespace {

    /// Forgets the call before it is made, so that it is made once.
    void CallOnce(Engine::Handler<>& callback) { std::exchange(callback, {}).Notify(); }

    void CallAll(std::vector<Engine::Handler<>>& callbacks)
    {
        // The list is emptied before the calls, so a callback may add another without disturbing
        // the loop; that one waits for the next round.
        for (const auto& call : std::exchange(callbacks, {}))
            call.Notify();
    }

}

void Popup::Describe(Engine::TypeBuilder<Popup>& type)
{
    type.Field("_canvasSorter", &Popup::_canvasSorter)
        .Field("_animation", &Popup::_animation)
        .Field("_canvasGroup", &Popup::_canvasGroup)
        .Field("_disableLockInput", &Popup::_disableLockInput)
        .Field("_inputLockIgnore", &Popup::_inputLockIgnore)
        .Field("_shownEventAsset", &Popup::_shownEventAsset)
        .Field("_hiddenEventAsset", &Popup::_hiddenEventAsset);
}

void Popup::InjectDependencies(DependencyContainer& container)
{
    container.Resolve(_instantiator, _popupSystem, _dataVariablesManager, _inputLockSystem);
}

void Popup::Init()
{
    const auto takeOwn = [this](auto& part) {
        // A part that content has set is kept; only an empty one is looked for on the popup's own
        // object.
        if (!part)
            part = GetObject().Get<std::remove_reference_t<decltype(*part)>>();
    };
    takeOwn(_canvasSorter);
    takeOwn(_animation);
    takeOwn(_canvasGroup);
    if (!_animation)
        Engine::Log::Warning("Missed Animation on " + GetObject().GetName(), this);
    // The arguments are found by the path of the popup's scene.
    Initialize(_popupSystem->GetPopupArgs(GetObject().GetScene()->GetPath()));
    _shownEvent = _dataVariablesManager->GetEventShared(_shownEventAsset);
    _hiddenEvent = _dataVariablesManager->GetEventShared(_hiddenEventAsset);
}

void Popup::Dispose()
{
    // Set before OnHidden can run, so that a derived class can tell a closing scene from an
    // ordinary hiding.
    _isDisposing = true;
    Stop(_hiding);
    if (_animation)
        _animation->Stop();
    // A popup that goes while still up passes through OnHidden too, so those who wait for its end
    // are called before the lists are cleared.
    if (!IsHidden())
        OnHidden();
    _shownCallbacks.clear();
    _hiddenCallbacks.clear();
    _stabilized = {};
    _args.reset();
}

void Popup::OnEnabled()
{
    if (_animation)
        _animation->AnimationStopped.Add(WhileEnabled(this), &Popup::Finish);
}

void Popup::OnDisabled() { UnlockInput(); }

void Popup::OnDestroyed() { Destroying.Raise(*this); }

void Popup::Show(Engine::Handler<> shownCallback)
{
    // Already shown, the caller is answered at once; during the showing, its callback just joins
    // the others.
    if (IsShown())
        return shownCallback();
    _shownCallbacks.push_back(std::move(shownCallback));
    if (IsShowing())
        return;

    // One that is being hidden turns back.
    Stop(_hiding);
    // Drops a hiding that still waits for stability, or it would play later on a popup that is
    // showing again.
    _stabilized = {};
    // Changed before the animation is stopped: should the stop report the end of a hiding, Finish
    // no longer accepts it.
    _state = State::Showing;
    if (_animation)
        _animation->Stop();
    OnShowing();
    Play(SimpleAnimationType::Show);
}

void Popup::Hide(Engine::Handler<> hiddenCallback)
{
    if (IsHidden())
        return hiddenCallback();
    _hiddenCallbacks.push_back(std::move(hiddenCallback));
    // The routine is over while the hiding still waits or plays, so the state is asked as well. A
    // second Hide then only adds its callback.
    if (_state != State::Hiding && !_hiding.IsRunning())
        _hiding = Start(HideStepByStep());
}

Engine::Routine Popup::HideStepByStep()
{
    if (_animation)
        _animation->Stop(); // which ends the showing
    // Sets the state to Hiding, without which Finish would ignore the end of the hiding animation.
    co_await OnHidingRoutine();
    ExecuteAfterStabilization({ this, &Popup::PlayHiding });
}

void Popup::Play(SimpleAnimationType type)
{
    // With no animation, one that does not start, or one that is over at once, the end is reported
    // here, so the popup does not stay halfway. If the end was reported already, Finish finds the
    // state changed and does nothing.
    if (!_animation || !_animation->Play(type) || !_animation->IsPlaying())
        Finish(type);
}

void Popup::PlayHiding() { Play(SimpleAnimationType::Hide); }

void Popup::Finish(SimpleAnimationType type)
{
    if (type == SimpleAnimationType::Show && IsShowing() && GetObject().IsActive()) // else its scene goes
        OnShown();
    else if (type == SimpleAnimationType::Hide && _state == State::Hiding)
        OnHidden();
}

void Popup::OnShowing()
{
    _state = State::Showing;
    // Held until OnHidden, while the input lock is given up as soon as the popup is shown.
    _cover = _inputLockSystem->CoverTargets();
    Showing.Raise(*this);
    if (!_disableLockInput)
        LockInput();
}

void Popup::OnShown()
{
    auto lock = std::move(_inputLock); // whoever hides it from here takes a new one
    _state = State::Shown;
    Shown.Raise(*this);
    if (_shownEvent)
        _shownEvent->Raise();
    CallAll(_shownCallbacks);
    // The copy keeps the arguments alive if the callback leads to Dispose, which resets _args.
    if (const auto args = _args)
        CallOnce(args->ShowedCallback);
    // Comes last, so a lock taken for the showing holds while the listeners and callbacks run.
    lock.Release();
}

Engine::Routine Popup::OnHidingRoutine()
{
    _state = State::Hiding;
    Hiding.Raise(*this);
    if (const auto args = _args)
        CallOnce(args->ClosingCallback);
    if (!_disableLockInput)
        LockInput();
    co_return;
}

void Popup::OnHidden()
{
    // Set first: a callback that leads to Dispose then finds the popup hidden, and this method
    // does not run twice.
    _state = State::Hidden;
    _cover = {};
    CallAll(_hiddenCallbacks);
    if (const auto args = _args)
        CallOnce(args->ClosedCallback);
    UnlockInput();
    Hidden.Raise(*this);
    if (_hiddenEvent)
        _hiddenEvent->Raise();
}

void Popup::LockInput() { _inputLock = _inputLockSystem->LockTargets(_inputLockIgnore); }

void Popup::SetPopupInteractable(bool isInteractable)
{
    if (_canvasGroup)
        _canvasGroup->SetInteractable(isInteractable);
}

void Popup::AddDestabilizer(IPopupDestabilizer& destabilizer)
{
    const Engine::Ref added(destabilizer);
    // Adding one twice would also subscribe to its events twice.
    if (std::ranges::find(_destabilizers, added) != _destabilizers.end())
        return;
    _destabilizers.push_back(added);
    destabilizer.Stabilized.Add(this, &Popup::OnStabilized);
    destabilizer.Destabilized.Add(this, &Popup::OnDestabilized);
}

void Popup::RemoveDestabilizer(IPopupDestabilizer& destabilizer)
{
    // Noted before the removal. If the one removed was all that a hiding waited for, its
    // Stabilized no longer arrives here, so OnStabilized is called by hand and looks at those that
    // remain.
    const bool wasStable = IsPopupStable();
    std::erase(_destabilizers, Engine::Ref(destabilizer));
    destabilizer.Stabilized.Remove(this, &Popup::OnStabilized);
    destabilizer.Destabilized.Remove(this, &Popup::OnDestabilized);
    if (!wasStable)
        OnStabilized();
}

bool Popup::IsPopupStable() const
{
    // An empty list is stable, and an entry whose object has gone holds nothing up.
    return std::ranges::all_of(_destabilizers, [](const auto& each) { return !each || each->IsStable(); });
}

// There is room for one waiting action; a later one takes its place.
void Popup::ExecuteAfterStabilization(Engine::Handler<> action)
{
    if (IsPopupStable())
        action();
    else
        _stabilized = std::move(action);
}

void Popup::OnStabilized()
{
    // One destabilizer has come to rest, but others may still be busy.
    if (!IsPopupStable())
        return;
    SetPopupInteractable(true);
    // Taken out before it runs, so the next Stabilized does not start the same hiding again.
    std::exchange(_stabilized, {})();
}

}
