/*
 * Gives the cooking steps two waits: one for a sleeping thing to appear, one for a swipe to the
 * wanted side.
 */
#include "game/care/food/FoodStep.h"

#include "engine/SceneObject.h"
#include "engine/World.h"
#include "engine/input/Pointers.h"

namespace Morvane::Game {

Engine::Routine FoodStep::Wake(Engine::SceneObject& thing, std::string shownState)
{
    // Being active is the whole test, so a thing that is still appearing is not waited for.
    if (thing.IsActiveSelf())
        co_return;
    thing.SetActive(true);
    co_await Engine::Reached(thing.Get<Engine::Animator>(), shownState);
}

Engine::Routine FoodStep::WaitForSwipe(CareHint& hint, Engine::Transform& target, SwipeSide side, float minDistance)
{
    hint.Spawn(GetInstantiator(), GetPlaces());
    hint.PointAt(target);
    bool isSwiped = false;
    const auto releases =
        Engine::World::Current().GetSystem<Engine::Pointers>().WorldReleased.Add([&](const Engine::Pointer& pointer) {
            const auto angle = SwipeSideUtils::GetAngle(pointer, minDistance);
            // An empty angle is no swipe. The |= keeps an earlier success when another release
            // follows before the wait looks again.
            isSwiped |= angle && SwipeSideUtils::IsRightAngle(*angle, side);
        });
    co_await Engine::Until([&] { return isSwiped; });
    co_await hint.PutAway();
}

}
