/*
 * Plays an ingredient's hide animation in the blender and then disposes of its object, in one
 * routine.
 */
#include "game/care/food/PrepareFoodBlenderIngredientController.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Game {

REGISTER_TYPE(PrepareFoodBlenderIngredientController);

void PrepareFoodBlenderIngredientController::Describe(Engine::TypeBuilder<PrepareFoodBlenderIngredientController>& type)
{
    type.Field("_animator", &PrepareFoodBlenderIngredientController::_animator)
        .Field("_ingredientHiddenAnimState", &PrepareFoodBlenderIngredientController::_ingredientHiddenAnimState)
        .Field("_ingredientHideAnimTrigger", &PrepareFoodBlenderIngredientController::_ingredientHideAnimTrigger);
}

void PrepareFoodBlenderIngredientController::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_instantiator);
}

Engine::Routine PrepareFoodBlenderIngredientController::Vanish()
{
    _animator->SetTrigger(_ingredientHideAnimTrigger);
    // The state must be reached before the next line, or the object would be gone in the middle of
    // its animation. As the object disposed of is this component's own, no step that uses its
    // members may follow.
    co_await Engine::Reached(_animator, _ingredientHiddenAnimState);
    _instantiator->DisposeGameObject(GetObject());
}

}
