/*
 * Launches copies of a prefab at intervals and counts them down as they arrive. Play sets the
 * count and starts the routine, which launches the elements; each reports back through its events,
 * and the last one to arrive ends the flight. The list of elements decides who belongs to the
 * present flight, so only those in it are counted or taken away by Stop.
 */
#include "core/presentation/movement/GroupMotionAnimator.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "core/presentation/movement/MovementSequence.h"
#include "engine/SceneObject.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "engine/ui/Canvas.h"

#include <algorithm>
#include <utility>

namespace Morvane::Core {

REGISTER_TYPE(GroupMotionAnimator);

void GroupMotionAnimator::Describe(Engine::TypeBuilder<GroupMotionAnimator>& type)
{
    type.Field("_elementPrefab", &GroupMotionAnimator::_elementPrefab)
        .Field("_elementsAmount", &GroupMotionAnimator::_elementsAmount)
        .Field("_elementLaunchInterval", &GroupMotionAnimator::_elementLaunchInterval)
        .Field("_startPoint", &GroupMotionAnimator::_startPoint)
        .Field("_finishPoint", &GroupMotionAnimator::_finishPoint)
        .Field("_isScaleApplied", &GroupMotionAnimator::_isScaleApplied)
        .Field("_elementsParent", &GroupMotionAnimator::_elementsParent)
        .Field("_setElementsSiblingIndex", &GroupMotionAnimator::_setElementsSiblingIndex)
        .Field("_startLaunch", &GroupMotionAnimator::_startLaunch)
        .Operation("Play", &GroupMotionAnimator::Play)
        .Operation("Stop", &GroupMotionAnimator::Stop);
}

void GroupMotionAnimator::InjectDependencies(DependencyContainer& container)
{
    container.Resolve(_instantiator);
    SetElementsAmount(_elementsAmount); // whatever its maker has written
}

void GroupMotionAnimator::SetElementsAmount(int amount)
{
    // At least one, so that a flight has an arrival that can bring the count to zero: 0 becomes 1,
    // and 500 becomes 200.
    constexpr int MostElements = 200;
    _elementsAmount = std::clamp(amount, 1, MostElements);
}

Engine::Transform& GroupMotionAnimator::GetStartPoint() const { return _startPoint ? *_startPoint : GetTransform(); }

Engine::Transform& GroupMotionAnimator::GetFinishPoint() const { return _finishPoint ? *_finishPoint : GetTransform(); }

Engine::SceneObject& GroupMotionAnimator::GetElementsParent() const
{
    return _elementsParent ? *_elementsParent : GetObject();
}

void GroupMotionAnimator::Play()
{
    // Named in full because this class has a Stop of its own. An old routine that ran on would
    // launch its elements into the new flight.
    Component::Stop(_launching);
    // Only forgotten, not disposed of: they fly on, and OnElementFinished no longer finds them.
    _elements.clear();
    // Set before the event, so that listeners already find IsPlaying true.
    _movingElementsCount = _elementsAmount;
    MotionStarted.Raise();
    // No routine is started on an inactive object. Stop then brings the count back to zero and
    // raises MotionFinished, so who heard the start hears the end as well.
    if (IsActiveAndEnabled())
        _launching = Start(LaunchElements());
    else
        Stop();
}

void GroupMotionAnimator::Stop()
{
    Component::Stop(_launching);
    // The list is emptied first, so an element that reports while it is disposed of isn't counted.
    for (const auto& element : std::exchange(_elements, {}))
        if (element)
            _instantiator->DisposeGameObject(element->GetObject());
    // Zero before the event: a second Stop, or one from a listener, raises nothing more.
    if (std::exchange(_movingElementsCount, 0) > 0)
        MotionFinished.Raise();
}

Engine::Routine GroupMotionAnimator::LaunchElements()
{
    for (int i = 0; i < _elementsAmount; ++i) {
        LaunchElement();
        // Waits after the last element too. Three elements at 0.1 seconds leave at about 0, 0.1
        // and 0.2, and AllMotionStarted follows at 0.3; a short flight may be finished before
        // that.
        co_await Engine::Seconds(_elementLaunchInterval);
    }
    AllMotionStarted.Raise();
}

void GroupMotionAnimator::LaunchElement()
{
    auto& parent = GetElementsParent();
    const auto element = _instantiator->Instantiate(_elementPrefab, &parent, Engine::Placement::KeepLocal);
    element->GetObject().SetActive(true);
    if (_setElementsSiblingIndex == ElementsSiblingIndex::First)
        element->GetObject().SetSiblingIndex(0);
    // Listed and listened to before it moves, or an element that finishes at once would go
    // uncounted.
    _elements.push_back(element);
    element->Updated.Add(this, &GroupMotionAnimator::OnElementUpdated);
    element->Finished.Add(this, &GroupMotionAnimator::OnElementFinished);
    _startLaunch.Raise();
    element->Move(GetPlaceForElements(GetStartPoint()), GetPlaceForElements(GetFinishPoint()), AfterMovement::Destroy);
    ElementLaunched.Raise();
}

Engine::Vector3 GroupMotionAnimator::GetPlaceForElements(const Engine::Transform& point) const
{
    const auto place = point.GetPosition();
    const auto from = point.GetObject().GetInParents<Engine::Canvas>();
    const auto to = GetElementsParent().GetInParents<Engine::Canvas>();
    // Seen by the same camera, or with no canvas on one side, the place needs no conversion.
    // Otherwise it goes through the screen, with the depth of the elements' parent.
    if (!from || !to || from->GetWorldCamera() == to->GetWorldCamera())
        return place;
    return { to->ScreenToWorld(from->WorldToScreen(place)), GetElementsParent().GetTransform().GetPosition().Z };
}

void GroupMotionAnimator::OnElementUpdated(MovementSequence& element, float part)
{
    // From the prefab's own scale to the finish point's: from 1 to 0.5, half of the way gives
    // 0.75.
    if (_isScaleApplied)
        element.GetTransform().SetLocalScale(
            Lerp(_elementPrefab->GetTransform().GetLocalScale(), GetFinishPoint().GetLocalScale(), part));
}

void GroupMotionAnimator::OnElementFinished(MovementSequence& element)
{
    if (std::erase(_elements, &element) == 0)
        return; // of an earlier flight
    // Counted before the event, so that GetReachedElementsCount includes this one for its
    // listeners.
    --_movingElementsCount;
    AnElementReached.Raise();
    if (_movingElementsCount == 0)
        MotionFinished.Raise();
}

}
