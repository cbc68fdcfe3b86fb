/*
 * Holds the steps that cook a cookie and feed it to the pet. They share no pointers: the spawning
 * step stores each thing in a variable of the machine, and the others look it up there by name, so
 * spawning has to come first and the names have to agree. The mould step adds the cookie as one
 * more variable, which the feeding step reads. Things that were spawned asleep are switched on by
 * the step that needs them, and each routine ends only when its movement or the player's action is
 * over.
 */
#include "game/care/food/FoodSteps.h"

#include "core/app/di/Instantiator.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "engine/animation/Tween.h"
#include "game/care/food/FeedController.h"
#include "game/care/food/PrepareFoodBlenderCollisionZoneHelper.h"
#include "game/care/food/PrepareFoodBlenderController.h"
#include "game/care/food/PrepareFoodMoldController.h"

namespace Morvane::Game {

REGISTER_TYPE(ActivityActionPrepareFoodSpawnControllers);
REGISTER_TYPE(ActivityActionPrepareFoodSliceIngredient);
REGISTER_TYPE(ActivityActionPrepareFoodSwipeToBlender);
REGISTER_TYPE(ActivityActionPrepareFoodBlendIngredients);
REGISTER_TYPE(ActivityActionFoodMold);
REGISTER_TYPE(ActivityActionPrepareMoveObjectsOutOfScreen);
REGISTER_TYPE(ActivityActionPrepareFoodFeed);
REGISTER_TYPE(ActivityActionPrepareFoodHideKnife);

// Things in their places

void ActivityActionPrepareFoodSpawnControllers::Thing::Describe(Engine::TypeBuilder<Thing>& type)
{
    type.Field("instanceName", &Thing::InstanceName)
        .Field("template", &Thing::Template)
        .Field("position", &Thing::Position)
        .Field("awake", &Thing::IsAwake);
}

void ActivityActionPrepareFoodSpawnControllers::Describe(
    Engine::TypeBuilder<ActivityActionPrepareFoodSpawnControllers>& type)
{
    type.Base<CareStep>().Field("things", &ActivityActionPrepareFoodSpawnControllers::_things);
}

Engine::Routine ActivityActionPrepareFoodSpawnControllers::ActionRoutine()
{
    // The names are bound by position, so they follow the order of the members in Thing;
    // reordering those would mix up the values here.
    for (const auto& [name, source, position, isAwake] : _things) {
        auto& thing = GetInstantiator().Instantiate(*source, position, &GetOwner(), Engine::Placement::KeepLocal);
        // Set for both cases, so the template's own active state does not matter. Wake later reads
        // this state to decide whether a thing still has to appear.
        thing.SetActive(isAwake);
        GetMachine().SetVariable(name, thing);
    }
    co_return;
}

// Cutting

void ActivityActionPrepareFoodSliceIngredient::Describe(
    Engine::TypeBuilder<ActivityActionPrepareFoodSliceIngredient>& type)
{
    type.Base<CareStep>()
        .Field("ingredientInstanceName", &ActivityActionPrepareFoodSliceIngredient::_ingredientInstanceName)
        .Field("knifeInstanceName", &ActivityActionPrepareFoodSliceIngredient::_knifeInstanceName)
        .Field("blenderInstanceName", &ActivityActionPrepareFoodSliceIngredient::_blenderInstanceName);
}

Engine::Routine ActivityActionPrepareFoodSliceIngredient::ActionRoutine()
{
    // The blender is only switched on here; the cutting does not wait for it to appear.
    Find<PrepareFoodBlenderController>(_blenderInstanceName)->GetObject().SetActive(true);
    const auto ingredient = Find<PrepareFoodIngredientController>(_ingredientInstanceName);
    co_await Wake(ingredient->GetObject(), ingredient->GetShownState());

    const auto knife = Find<PrepareFoodKnifeController>(_knifeInstanceName);
    const auto& places = ingredient->GetSlicingStartLocators();
    // A knife left over from an earlier ingredient glides to the new start. A sleeping one is put
    // there first, so that it appears in the right place, and the Wake below then concerns only
    // this case.
    if (knife->GetObject().IsActiveSelf())
        co_await knife->MoveKnifeToSlicingStartPoint(places.front());
    else
        knife->GetTransform().SetPosition(places.front()->GetPosition());
    co_await Wake(knife->GetObject(), knife->GetShownState());

    // This press comes before piece 0. Further presses are asked for by the knife through the
    // callback, which lends it this step's WaitForPress. The ingredient needs at least one
    // locator, and with three of them the pieces are 0, 1 and 2.
    co_await WaitForPress(*places.front());
    for (int i = 0; i < int(places.size()); ++i)
        co_await knife->StartSlicePiece(
            ingredient, i, [this](Engine::Transform& place) { return WaitForPress(place); });
}

void ActivityActionPrepareFoodSwipeToBlender::Describe(
    Engine::TypeBuilder<ActivityActionPrepareFoodSwipeToBlender>& type)
{
    type.Base<CareStep>()
        .Field("ingredientInstanceName", &ActivityActionPrepareFoodSwipeToBlender::_ingredientInstanceName)
        .Field("blenderInstanceName", &ActivityActionPrepareFoodSwipeToBlender::_blenderInstanceName)
        .Field("swipeSide", &ActivityActionPrepareFoodSwipeToBlender::_swipeSide)
        .Field("minDistanceForSwipe", &ActivityActionPrepareFoodSwipeToBlender::_minDistanceForSwipe);
}

Engine::Routine ActivityActionPrepareFoodSwipeToBlender::ActionRoutine()
{
    const auto blender = Find<PrepareFoodBlenderController>(_blenderInstanceName);
    // Switched on before the swipe, so that the blender is there when the pieces are sent to it.
    blender->GetObject().SetActive(true);
    const auto ingredient = Find<PrepareFoodIngredientController>(_ingredientInstanceName);
    co_await Wake(ingredient->GetObject(), ingredient->GetShownState());
    co_await WaitForSwipe(Hint, ingredient->GetTransform(), _swipeSide, _minDistanceForSwipe);
    co_await ingredient->MoveToBlender(blender);
    // MoveToBlender is a routine of the ingredient itself, so its object may go only when that has
    // ended.
    Remove(ingredient->GetObject());
}

// Blending

void ActivityActionPrepareFoodBlendIngredients::Describe(
    Engine::TypeBuilder<ActivityActionPrepareFoodBlendIngredients>& type)
{
    type.Base<CareStep>()
        .Field("kitchenPosition", &ActivityActionPrepareFoodBlendIngredients::_kitchenPosition)
        .Field("kitchenScale", &ActivityActionPrepareFoodBlendIngredients::_kitchenScale)
        .Field("kitchenMoveTime", &ActivityActionPrepareFoodBlendIngredients::_kitchenMoveTime)
        .Field("blenderInstanceName", &ActivityActionPrepareFoodBlendIngredients::_blenderInstanceName);
}

Engine::Routine ActivityActionPrepareFoodBlendIngredients::ActionRoutine()
{
    const auto blender = Find<PrepareFoodBlenderController>(_blenderInstanceName);
    blender->GetObject().SetActive(true);
    // The hint is spawned only after this move, when the button has reached the place where it
    // will be pressed.
    co_await MoveKitchen(_kitchenPosition, _kitchenScale);
    SpawnHint();
    // The blender reports on each frame of the wait: the hint points at the button while nobody
    // holds it and hides while somebody does.
    co_await blender->BlendIngredients(
        [&](bool isWanted) { isWanted ? Hint.PointAt(blender->GetButton()) : Hint.Hide(); });
    Hint.Remove();
    // Goes back to local position zero and scale 1, not to values remembered from before, so the
    // machine's object is expected to rest there.
    co_await MoveKitchen({}, 1);
}

Engine::Routine ActivityActionPrepareFoodBlendIngredients::MoveKitchen(Engine::Vector3 position, float scale)
{
    const Engine::Easing smooth = Engine::Easing::Kind::InOutQuad;
    // The spawned things are children of the machine's object, so moving and scaling it takes the
    // whole kitchen along.
    auto& kitchen = GetOwner().GetTransform();
    // Depth keeps its scale: 1.5 becomes { 1.5, 1.5, 1 }. Both tweens take the same time, so
    // waiting for the move alone covers the two.
    Engine::Tweens::Scale(kitchen, { scale, scale, 1 }, _kitchenMoveTime).SetEasing(smooth);
    co_await Engine::Finished(Engine::Tweens::MoveLocally(kitchen, position, _kitchenMoveTime).SetEasing(smooth));
}

// The cookie

void ActivityActionFoodMold::Describe(Engine::TypeBuilder<ActivityActionFoodMold>& type)
{
    // The data calls the zone "collider", while the code only measures a distance to it.
    type.Base<CareStep>()
        .Field("swipeHint", &ActivityActionFoodMold::_swipeHint)
        .Field("collider", &ActivityActionFoodMold::_zone)
        .Field("blenderInstanceName", &ActivityActionFoodMold::_blenderInstanceName)
        .Field("foodMoldInstanceName", &ActivityActionFoodMold::_foodMoldInstanceName)
        .Field("cookieInstanceName", &ActivityActionFoodMold::_cookieInstanceName)
        .Field("minDistanceForSwipe", &ActivityActionFoodMold::_minDistanceForSwipe)
        .Field("cookieFlightTargetPos", &ActivityActionFoodMold::_cookieFlightTargetPos)
        .Field("cookieFlightTime", &ActivityActionFoodMold::_cookieFlightTime);
}

Engine::Routine ActivityActionFoodMold::ActionRoutine()
{
    const auto blender = Find<PrepareFoodBlenderController>(_blenderInstanceName);
    blender->GetObject().SetActive(true);
    const auto mould = Find<PrepareFoodMoldController>(_foodMoldInstanceName);
    co_await Wake(mould->GetObject(), mould->GetShownState());

    // The zone lives only as long as the drag. DragBlender arms it with the blender's holder and
    // returns once that has come within its radius.
    auto& zone = Spawn(*_zone);
    SpawnHint();
    co_await blender->DragBlender(*zone.Get<PrepareFoodBlenderCollisionZoneHelper>(), [&](bool isWanted) {
        // While the blender is not held, the hint gets both ends of the way: the container to take
        // and the mould to bring it to.
        isWanted ? Hint.PointAt(blender->GetContainer(), mould->GetTransform().GetPosition().Flat()) : Hint.Hide();
    });
    Hint.Remove();
    Remove(zone);

    // Nothing below uses the blender, because after pouring it disposes of its own object.
    co_await mould->FillUpMold(blender);
    auto& cookie = mould->GetCookie();
    // Stored under the name by which the feeding step finds it; both default to "CookieInstance".
    GetMachine().SetVariable(_cookieInstanceName, cookie.GetObject());
    // This wait has its own hint, since the one for the blender is already removed. OnDispose
    // removes it too, in case the step ends during the swipe.
    co_await WaitForSwipe(_swipeHint, cookie.GetTransform(), SwipeSide::Up, _minDistanceForSwipe);
    co_await ServeCookie(cookie);
}

Engine::Routine ActivityActionFoodMold::ServeCookie(FeedController& cookie)
{
    // Under the machine's object the cookie no longer follows the mould when that is moved off the
    // screen. KeepWorld leaves it where the player sees it, and the flight starts from there.
    cookie.GetObject().SetParent(&GetOwner(), Engine::Placement::KeepWorld);
    co_await Engine::Finished(Engine::Tweens::Move(cookie.GetTransform(), _cookieFlightTargetPos, _cookieFlightTime)
            .SetEasing(Engine::Easing::Kind::OutBack));
}

void ActivityActionPrepareMoveObjectsOutOfScreen::Describe(
    Engine::TypeBuilder<ActivityActionPrepareMoveObjectsOutOfScreen>& type)
{
    type.Base<CareStep>()
        .Field("offscreenOffset", &ActivityActionPrepareMoveObjectsOutOfScreen::_offscreenOffset)
        .Field("offscreenAnimationTime", &ActivityActionPrepareMoveObjectsOutOfScreen::_offscreenAnimationTime)
        .Field("instanceNames", &ActivityActionPrepareMoveObjectsOutOfScreen::_instanceNames);
}

Engine::Routine ActivityActionPrepareMoveObjectsOutOfScreen::ActionRoutine()
{
    Engine::Tween last;
    // A name without a thing is passed over. The offset is added to each thing's own position, so
    // they keep their distances: with an offset of -10, things at 2 and 5 go to -8 and -5.
    for (const auto& name : _instanceNames)
        if (const auto thing = GetMachine().GetVariable(name)) {
            auto& place = thing->GetTransform();
            last = Engine::Tweens::Move(place, place.GetPosition() + _offscreenOffset, _offscreenAnimationTime)
                       .SetEasing(Engine::Easing::Kind::InBack);
        }
    // All tweens start in the same frame and take the same time, so the last one stands for all.
    co_await Engine::Finished(last);
}

void ActivityActionPrepareFoodFeed::Describe(Engine::TypeBuilder<ActivityActionPrepareFoodFeed>& type)
{
    type.Base<CareStep>()
        .Field("petFeedAnimTrigger", &ActivityActionPrepareFoodFeed::_petFeedAnimTrigger)
        .Field("cookieInstanceName", &ActivityActionPrepareFoodFeed::_cookieInstanceName);
}

Engine::Routine ActivityActionPrepareFoodFeed::ActionRoutine()
{
    const auto cookie = Find<FeedController>(_cookieInstanceName);
    cookie->GetObject().SetActive(true);
    // Nothing is awaited between this trigger and Feed, so pet and cookie start together.
    GetPetAnimator().SetTrigger(_petFeedAnimTrigger);
    co_await cookie->Feed();
    co_await Complete();
    // The cookie goes last, after Feed has run to its end on it and the step is complete.
    Remove(cookie->GetObject());
}

void ActivityActionPrepareFoodHideKnife::Describe(Engine::TypeBuilder<ActivityActionPrepareFoodHideKnife>& type)
{
    type.Base<CareStep>().Field("knifeInstanceName", &ActivityActionPrepareFoodHideKnife::_knifeInstanceName);
}

Engine::Routine ActivityActionPrepareFoodHideKnife::ActionRoutine()
{
    // Reads the knife from the machine's variable, so it has to run after the spawning step and
    // after the last cut.
    co_await Find<PrepareFoodKnifeController>(_knifeInstanceName)->DisposeKnife();
}

}
