#pragma once

#include "game/care/food/FoodStep.h"
#include "game/care/food/PrepareFoodIngredientController.h"
#include "game/care/food/PrepareFoodKnifeController.h"

#include <vector>

namespace Morvane::Game {

class FeedController;

/// Puts the things of the kitchen into their places, where most of them sleep.
class ActivityActionPrepareFoodSpawnControllers final : public FoodStep {
public:
    struct Thing {
        static void Describe(Engine::TypeBuilder<Thing>& type);

        std::string InstanceName; ///< the machine's variable
        Engine::Ref<Engine::SceneObject> Template;
        Engine::Vector3 Position; ///< from the machine's object
        bool IsAwake = false;
    };

    static void Describe(Engine::TypeBuilder<ActivityActionPrepareFoodSpawnControllers>& type);

private:
    Engine::Routine ActionRoutine() override;

    std::vector<Thing> _things;
};

/// The player cuts one ingredient, tap by tap.
class ActivityActionPrepareFoodSliceIngredient final : public FoodStep {
public:
    static void Describe(Engine::TypeBuilder<ActivityActionPrepareFoodSliceIngredient>& type);

private:
    Engine::Routine ActionRoutine() override;

    std::string _ingredientInstanceName;
    std::string _knifeInstanceName = "KnifeInstance";
    std::string _blenderInstanceName = "BlenderInstance";
};

/// A swipe sends the pieces into the blender.
class ActivityActionPrepareFoodSwipeToBlender final : public FoodStep {
public:
    static void Describe(Engine::TypeBuilder<ActivityActionPrepareFoodSwipeToBlender>& type);

private:
    Engine::Routine ActionRoutine() override;

    std::string _ingredientInstanceName;
    std::string _blenderInstanceName = "BlenderInstance";
    SwipeSide _swipeSide = SwipeSide::Right;
    float _minDistanceForSwipe = 10;
};

/// The kitchen comes nearer, and the player holds the blender's button.
class ActivityActionPrepareFoodBlendIngredients final : public FoodStep {
public:
    static void Describe(Engine::TypeBuilder<ActivityActionPrepareFoodBlendIngredients>& type);

private:
    Engine::Routine ActionRoutine() override;
    Engine::Routine MoveKitchen(Engine::Vector3 position, float scale);

    Engine::Vector3 _kitchenPosition;
    float _kitchenScale = 1;
    float _kitchenMoveTime = 1;
    std::string _blenderInstanceName = "BlenderInstance";
};

/// The player carries the blender to the mould, waits for the cookie, and lifts it out with a swipe.
class ActivityActionFoodMold final : public FoodStep {
public:
    static void Describe(Engine::TypeBuilder<ActivityActionFoodMold>& type);

private:
    Engine::Routine ActionRoutine() override;
    Engine::Routine ServeCookie(FeedController& cookie);
    void OnDispose() override { _swipeHint.Remove(); }

    CareHint _swipeHint; ///< for the cookie; the other one is for the blender
    Engine::Ref<Engine::SceneObject> _zone;
    std::string _blenderInstanceName = "BlenderInstance";
    std::string _foodMoldInstanceName = "FoodMoldInstance";
    std::string _cookieInstanceName = "CookieInstance";
    float _minDistanceForSwipe = 10;
    Engine::Vector3 _cookieFlightTargetPos;
    float _cookieFlightTime = 1;
};

/// Mould and table make room for the pet.
class ActivityActionPrepareMoveObjectsOutOfScreen final : public FoodStep {
public:
    static void Describe(Engine::TypeBuilder<ActivityActionPrepareMoveObjectsOutOfScreen>& type);

private:
    Engine::Routine ActionRoutine() override;

    Engine::Vector3 _offscreenOffset;
    float _offscreenAnimationTime = 0.6f;
    std::vector<std::string> _instanceNames;
};

/// The pet eats the cookie.
class ActivityActionPrepareFoodFeed final : public FoodStep {
public:
    static void Describe(Engine::TypeBuilder<ActivityActionPrepareFoodFeed>& type);

private:
    Engine::Routine ActionRoutine() override;

    std::string _petFeedAnimTrigger;
    std::string _cookieInstanceName = "CookieInstance";
};

class ActivityActionPrepareFoodHideKnife final : public FoodStep {
public:
    static void Describe(Engine::TypeBuilder<ActivityActionPrepareFoodHideKnife>& type);

private:
    Engine::Routine ActionRoutine() override;

    std::string _knifeInstanceName = "KnifeInstance";
};

}
