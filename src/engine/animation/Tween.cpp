/*
 * Runs changes over time: each start puts a Run with a step function into the world's Tweens
 * system, and the Tween handed back is a reference through which the caller sets or cancels it. In
 * each motion phase the delay counts down, then the step gets the eased weight and the handlers
 * are called. Runs that are over, or whose owner has died, are erased only after all have had
 * their turn.
 */
#include "engine/animation/Tween.h"

#include "engine/Log.h"
#include "engine/SceneObject.h"
#include "engine/Transform.h"

#include <algorithm>
#include <cmath>
#include <optional>

namespace Morvane::Engine {

struct Tween::Run final : Object {
    Identity Owner;
    float Seconds = 0;
    std::function<void(float)> Step;
    Engine::Easing Easing;
    float Delay = 0;
    Handler<> Started;
    Handler<float> Stepped;
    Handler<> Completed;

    float Elapsed = 0;
    bool HasBegun = false;
    bool IsOver = false;
};

bool Tween::IsRunning() const { return _run && !_run->IsOver && _run->Owner.IsAlive(); }

void Tween::Cancel()
{
    // Only a mark: OnMotion erases the run later, so a handler can cancel the very run that is
    // calling it.
    if (_run)
        _run->IsOver = true;
}

Tween Tween::SetEasing(const Easing& easing)
{
    _run->Easing = easing;
    return *this;
}

Tween Tween::SetDelay(float seconds, Handler<> started)
{
    _run->Delay = seconds;
    _run->Started = std::move(started);
    return *this;
}

Tween Tween::WhenStepped(Handler<float> stepped)
{
    _run->Stepped = std::move(stepped);
    return *this;
}

Tween Tween::WhenCompleted(Handler<> completed)
{
    _run->Completed = std::move(completed);
    return *this;
}

Detail::WaitAwaiter Finished(Tween tween)
{
    return { { Wait::Phase::Routines, [tween] { return !tween.IsRunning(); } } };
}

Tweens::Tweens() = default;

Tweens::~Tweens() = default;

Tween Tweens::Start(const Object& owner, float seconds, Step step)
{
    auto run = std::make_unique<Tween::Run>();
    run->Owner = owner.GetIdentity();
    run->Seconds = seconds;
    run->Step = std::move(step);
    const Tween tween(*run);
    World::Current().GetSystem<Tweens>()._runs.push_back(std::move(run));
    return tween;
}

template <class Value, class Target>
Tween Tweens::StartFromNow(const SceneObject& owner, Ref<Target> target, Value (Target::*get)() const,
    void (Target::*set)(Value), Value to, float seconds)
{
    // The start value stays empty until the first step, so whatever moves the object during a
    // delay still counts.
    return Start(owner, seconds, [=, from = std::optional<Value>()](float weight) mutable {
        if (!from)
            from = ((*target).*get)();
        ((*target).*set)(Blend(*from, to, weight));
    });
}

Tween Tweens::Move(Transform& moved, Vector3 position, float seconds)
{
    return StartFromNow<Vector3, Transform>(
        moved.GetObject(), moved, &Transform::GetPosition, &Transform::SetPosition, position, seconds);
}

Tween Tweens::MoveLocally(Transform& moved, Vector3 position, float seconds)
{
    return StartFromNow<Vector3, Transform>(
        moved.GetObject(), moved, &Transform::GetLocalPosition, &Transform::SetLocalPosition, position, seconds);
}

Tween Tweens::MoveTo(Transform& moved, Ref<Transform> target, float seconds)
{
    // Without a target this is the object's own place at the call; a target that dies leaves its
    // place from the step before.
    Vector3 last = target ? target->GetPosition() : moved.GetPosition();
    return Start(moved.GetObject(), seconds,
        [target, last, moved = Ref(moved), from = std::optional<Vector3>()](float weight) mutable {
            if (!from)
                from = moved->GetPosition();
            if (target)
                last = target->GetPosition();
            moved->SetPosition(Blend(*from, last, weight));
        });
}

Tween Tweens::Scale(Transform& scaled, Vector3 scale, float seconds)
{
    return StartFromNow<Vector3, Transform>(
        scaled.GetObject(), scaled, &Transform::GetLocalScale, &Transform::SetLocalScale, scale, seconds);
}

template <>
Quaternion Tweens::Blend(Quaternion from, Quaternion to, float weight)
{
    // Gives the end rotation itself, free of rounding, as the general Blend does for other values.
    return weight == 1 ? to : Slerp(from, to, weight);
}

Tween Tweens::Rotate(Transform& turned, Quaternion rotation, float seconds)
{
    return StartFromNow<Quaternion, Transform>(
        turned.GetObject(), turned, &Transform::GetRotation, &Transform::SetRotation, rotation, seconds);
}

Tween Tweens::RotateLocally(Transform& turned, Quaternion rotation, float seconds)
{
    return StartFromNow<Quaternion, Transform>(
        turned.GetObject(), turned, &Transform::GetLocalRotation, &Transform::SetLocalRotation, rotation, seconds);
}

Tween Tweens::After(const Object& owner, float seconds, Handler<> call)
{
    return Start(owner, seconds, {}).WhenCompleted(std::move(call));
}

void Tweens::CancelAll(const SceneObject& object)
{
    for (const auto& run : World::Current().GetSystem<Tweens>()._runs)
        if (run->Owner == object.GetIdentity())
            run->IsOver = true;
}

void Tweens::CancelAll()
{
    // A run from After has an empty step and is spared; the |= keeps those cancelled earlier over.
    for (const auto& run : World::Current().GetSystem<Tweens>()._runs)
        run->IsOver |= bool(run->Step);
}

void Tweens::OnMotion()
{
    const size_t count = _runs.size(); // what is started meanwhile begins in the next frame
    // By index, because a handler may start a tween and the vector may then move its pointers; the
    // Run being advanced stays where it is.
    for (size_t i = 0; i < count; ++i)
        Advance(*_runs[i], Clock::GetDelta());
    std::erase_if(_runs, [](const auto& run) { return run->IsOver || !run->Owner.IsAlive(); });
}

void Tweens::Advance(Tween::Run& run, float delta)
{
    const auto mayGoOn = [&run] { return !run.IsOver && run.Owner.IsAlive(); };
    const auto call = [](const auto& handler, auto... values) {
        try {
            if (handler)
                handler(values...);
            return true;
        } catch (...) {
            Log::CurrentException();
            return false;
        }
    };
    if (!mayGoOn())
        return;
    if (!run.HasBegun) {
        run.Delay -= delta;
        if (run.Delay > 0)
            return;
        run.HasBegun = true;
        // Only the time beyond the delay counts. A delay of 0.05 with frames of 0.02 goes 0.03,
        // 0.01, -0.01, so the first step gets 0.01; without a delay it gets the whole frame.
        delta = std::min(delta, -run.Delay);
        call(run.Started);
        if (!mayGoOn())
            return;
    }
    run.Elapsed += delta;
    // A length of 0 gives 1 at once and is never divided by.
    float part = run.Elapsed < run.Seconds ? run.Elapsed / run.Seconds : 1;
    // A step that fails ends the change, and whoever waits for its completion is told.
    if (!call(run.Step, run.Easing.Evaluate(part)))
        part = 1;
    // This handler gets the plain part of the time, while the step got the eased one.
    if (mayGoOn())
        call(run.Stepped, part);
    if (part < 1 || !mayGoOn())
        return;
    // Set before the call, so that the completion handler already finds IsRunning false.
    run.IsOver = true;
    call(run.Completed);
}

}
