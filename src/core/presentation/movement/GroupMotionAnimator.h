#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IDisposable.h"
#include "core/app/di/IInjectable.h"
#include "engine/Routine.h"
#include "engine/Vector.h"
#include "engine/content/WiredEvent.h"

#include <vector>

namespace Morvane::Core {

class Instantiator;
class MovementSequence;

/// Flies copies of one picture from a start to a finish, one after the other: coins into a counter, say. A flight that
/// cannot begin is over at once.
class GroupMotionAnimator final : public BaseBehaviour, public IInjectable, public IDisposable {
public:
    enum class ElementsSiblingIndex { Last = 0, First = 1 };

    static void Describe(Engine::TypeBuilder<GroupMotionAnimator>& type);

    /// A group that is still flying is left to itself, but no longer counts.
    void Play();
    /// Takes the elements away; the flight is over then.
    void Stop();
    bool IsPlaying() const { return _movingElementsCount > 0; }

    int GetElementsAmount() const { return _elementsAmount; }
    /// At least one, and no more than can be told apart.
    void SetElementsAmount(int amount);
    int GetReachedElementsCount() const { return _elementsAmount - _movingElementsCount; }
    /// This object's own place where none was set.
    Engine::Transform& GetStartPoint() const;
    void SetStartPoint(Engine::Ref<Engine::Transform> point) { _startPoint = std::move(point); }
    Engine::Transform& GetFinishPoint() const;
    void SetFinishPoint(Engine::Ref<Engine::Transform> point) { _finishPoint = std::move(point); }
    void SetElementsParent(Engine::Ref<Engine::SceneObject> parent) { _elementsParent = std::move(parent); }

    Engine::Event<> MotionStarted;
    Engine::Event<> ElementLaunched;
    Engine::Event<> AnElementReached;
    Engine::Event<> AllMotionStarted;
    Engine::Event<> MotionFinished;

private:
    void InjectDependencies(DependencyContainer& container) override;
    void Dispose() override { Stop(); }
    void OnDisabled() override { Stop(); }

    Engine::Routine LaunchElements();
    void LaunchElement();
    /// Where a point of another canvas is seen, for the canvas on which the elements fly.
    Engine::Vector3 GetPlaceForElements(const Engine::Transform& point) const;
    Engine::SceneObject& GetElementsParent() const;
    void OnElementUpdated(MovementSequence& element, float part);
    void OnElementFinished(MovementSequence& element);

    Engine::Ref<MovementSequence> _elementPrefab;
    int _elementsAmount = 1;
    float _elementLaunchInterval = 0.1f;
    Engine::Ref<Engine::Transform> _startPoint;
    Engine::Ref<Engine::Transform> _finishPoint;
    bool _isScaleApplied = false; ///< elements grow or shrink towards the finish point's scale
    Engine::Ref<Engine::SceneObject> _elementsParent; ///< this object when none is named
    ElementsSiblingIndex _setElementsSiblingIndex = ElementsSiblingIndex::Last;
    Engine::WiredEvent<> _startLaunch; ///< with each element

    Engine::Ref<Instantiator> _instantiator;
    int _movingElementsCount = 0;
    Engine::RoutineHandle _launching;
    std::vector<Engine::Ref<MovementSequence>> _elements; ///< of the present flight
};

}
