/*
 * Runs the care step in which pincers pull pieces of mud off the pet. The pieces are collected
 * once, after the pincers are shown, and then handled one by one: grip, wait for a press, pull,
 * carry away, remove. The pincers are put away when the list is done, and at once if it is empty.
 */
#include "game/care/mud/ActivityActionCleanMud.h"

#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "engine/animation/Animator.h"
#include "game/care/mud/PincersController.h"
#include "game/pet/PetController.h"
#include "game/pet/PetDummyPointsProvider.h"

#include <algorithm>

namespace Morvane::Game {

REGISTER_TYPE(ActivityActionCleanMud);

void ActivityActionCleanMud::Describe(Engine::TypeBuilder<ActivityActionCleanMud>& type)
{
    type.Base<CareStep>()
        .Field("mudTags", &ActivityActionCleanMud::_mudTags)
        .Field("pincersTemplate", &ActivityActionCleanMud::_pincersTemplate)
        .Field("reactTriggerName", &ActivityActionCleanMud::_reactTriggerName);
}

Engine::Routine ActivityActionCleanMud::ActionRoutine()
{
    const auto pincers = Spawn(*_pincersTemplate).Get<PincersController>();
    co_await Begin();
    co_await pincers->Show();
    for (const auto& mud : FindMud())
        co_await Clean(pincers, mud);
    co_await PutAway(pincers);
    co_await Complete();
}

std::vector<Engine::Ref<Engine::SceneObject>> ActivityActionCleanMud::FindMud() const
{
    const auto& points = GetPet().GetObject().Get<PetDummyPointsProvider>()->GetDummies();
    std::vector<Engine::Ref<Engine::SceneObject>> found;
    // Pieces are listed tag by tag, so the order of the tags is also the order of cleaning. An
    // object with a matching tag is left out if it has no parent or its parent is not named like
    // one of the pet's points.
    for (const auto& tag : _mudTags)
        std::ranges::copy_if(FindOnPet(tag), std::back_inserter(found),
            [&](const auto& mud) { return mud->GetParent() && points.contains(mud->GetParent()->GetName()); });
    return found;
}

Engine::Routine ActivityActionCleanMud::Clean(
    Engine::Ref<PincersController> pincers, Engine::Ref<Engine::SceneObject> mud)
{
    co_await pincers->Magnet(mud->GetTransform());
    co_await WaitForPress(mud->GetTransform());
    // Set before the pull, so that the pet reacts while it happens.
    GetPetAnimator().SetTrigger(_reactTriggerName);
    co_await pincers->RemoveMud();
    co_await pincers->FlightToDisposal();
    // The piece hangs on the pincers since `Magnet`, so it has to go before they fetch the next
    // one.
    Remove(mud);
}

}
