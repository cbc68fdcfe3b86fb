#pragma once

#include "engine/Color.h"
#include "engine/Easing.h"
#include "engine/Ref.h"
#include "engine/Routine.h"
#include "engine/Vector.h"
#include "engine/World.h"

#include <functional>
#include <memory>
#include <vector>

namespace Morvane::Engine {

/// Names a change that runs by itself; harmless once that is over. Its settings are made where it is started:
/// `_flight = Tweens::Move(view, place, 0.2f).SetEasing(_easing).WhenCompleted({ this, &Missile::OnArrived });`
class Tween {
public:
    Tween() = default;

    bool IsRunning() const;
    /// Leaves everything as it is now and tells nobody.
    void Cancel();

    /// Linear without one.
    Tween SetEasing(const Easing& easing);
    /// The change begins, from how things are then, after so many seconds.
    Tween SetDelay(float seconds, Handler<> started = {});
    /// With the part of the time that has passed; the last one is 1.
    Tween WhenStepped(Handler<float> stepped);
    Tween WhenCompleted(Handler<> completed);

private:
    friend class Tweens;

    struct Run;

    explicit Tween(Ref<Run> run)
        : _run(run)
    {
    }

    Ref<Run> _run;
};

/// Ends when the tween is over, also by its cancelling or its object's death.
Detail::WaitAwaiter Finished(Tween tween);

/// Moves, turns and scales objects over a time. A tween goes silently with its object. It takes its first step in the
/// next motion phase, also when it lasts no time.
class Tweens final : public FrameSystem {
public:
    Tweens();
    ~Tweens() override;

    static Tween Move(Transform& moved, Vector3 position, float seconds);
    static Tween MoveLocally(Transform& moved, Vector3 position, float seconds);
    /// To wherever the target is meanwhile; when that dies, to its last place.
    static Tween MoveTo(Transform& moved, Ref<Transform> target, float seconds);
    static Tween Scale(Transform& scaled, Vector3 scale, float seconds);
    /// The shortest way round.
    static Tween Rotate(Transform& turned, Quaternion rotation, float seconds);
    static Tween RotateLocally(Transform& turned, Quaternion rotation, float seconds);

    /// Gives each value on the way to the step handler; a float, a vector or a colour.
    template <class Value>
    static Tween Change(const Object& owner, Value from, Value to, float seconds, Handler<Value> step)
    {
        return Start(owner, seconds, [=](float weight) { step(Blend(from, to, weight)); });
    }
    /// One call after a time, as long as the owner lives.
    static Tween After(const Object& owner, float seconds, Handler<> call);

    /// All that move, turn or scale this object.
    static void CancelAll(const SceneObject& object);
    /// All changes anywhere. A call after a time still comes: somebody may wait for it.
    static void CancelAll();

private:
    using Step = std::function<void(float weight)>;

    static Tween Start(const Object& owner, float seconds, Step step);
    /// Beyond 0 and 1 it goes on in the same direction.
    template <class Value>
    static Value Blend(Value from, Value to, float weight)
    {
        return weight == 1 ? to : from + (to - from) * weight;
    }
    /// From what the object has when it begins to the given value.
    template <class Value, class Target>
    static Tween StartFromNow(const SceneObject& owner, Ref<Target> target, Value (Target::*get)() const,
        void (Target::*set)(Value), Value to, float seconds);

    void OnMotion() override;
    static void Advance(Tween::Run& run, float delta);

    std::vector<std::unique_ptr<Tween::Run>> _runs;
};

}
