#pragma once

#include "engine/Easing.h"
#include "engine/animation/Tween.h"

namespace Morvane::Engine {
template <class T>
class TypeBuilder;
}

namespace Morvane::Core {

/// Lets a displayed number run from an old to a new value. Small changes jump.
class CounterTweener {
public:
    static void Describe(Engine::TypeBuilder<CounterTweener>& type);

    /// A count that still runs is given up without its completion. `owner` is whoever shows the number.
    void Start(const Engine::Object& owner, int from, int to, Engine::Handler<float> updated,
        Engine::Handler<> completed = {});
    void Stop() { _tween.Cancel(); }
    bool IsRunning() const { return _tween.IsRunning(); }

private:
    Engine::Easing _easing; ///< without one, every change jumps
    float _easingDuration = 1;
    int _deltaThreshold = 1; ///< the largest change that jumps

    Engine::Tween _tween;
};

}
