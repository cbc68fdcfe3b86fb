#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/presentation/movement/BezierPath.h"
#include "engine/Easing.h"
#include "engine/animation/Tween.h"

#include <optional>

namespace Morvane::Core {

class MovementSequence;

/// One stage of a flight: moves its object towards an end along a path that the derived class knows.
class MovementController : public BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<MovementController>& type);

    Engine::Event<> Finished;
    /// With the part of the stage's time that has passed.
    Engine::Event<float> Updated;

    /// For the sequence only.
    virtual void Move(Engine::Vector3 end, MovementSequence& sequence);
    void Stop();

    /// The one that has started this stage last.
    const Engine::Ref<MovementSequence>& GetSequence() const { return _sequence; }
    const Engine::Easing& GetEasing() const { return _easing; }
    float GetDuration() const { return _time; }
    float GetSpeed() const { return _speed; }
    void SetSpeed(float speed) { _speed = speed; }
    bool IsOrientedByPath() const { return _isOrientedByPath; }

protected:
    /// Also of an earlier flight.
    bool HasMoved() const { return bool(_path); }

private:
    virtual BezierPath CreatePath(Engine::Vector3 start, Engine::Vector3 end) = 0;

    void OnMoved(float part);
    void OnUpdated(float part) { Updated.Raise(part); }
    void OnFinished() { Finished.Raise(); }

    float _time = 0;
    float _speed = 0; ///< world units in a second; 0: the time counts
    Engine::Easing _easing;
    bool _isOrientedByPath = false; ///< turns its right side to where it flies

    Engine::Ref<MovementSequence> _sequence;
    std::optional<BezierPath> _path;
};

}
