#include "game/care/mud/ActivityActionCleanMud.h"

#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "engine/animation/Animator.h"
#include "engine/input/Pointers.h"
#include "game/care/mud/PincersController.h"
#include "game/pet/PetController.h"
#include "game/pet/PetDummyPointsProvider.h"

namespace Morvane::Game {

REGISTER_TYPE(ActivityActionCleanMud);

void ActivityActionCleanMud::Describe(Engine::TypeBuilder<ActivityActionCleanMud>& type)
{
    type.Base<CareStep>()
        .Field("mudTag", &ActivityActionCleanMud::_mudTag)
        .Field("pincersTemplate", &ActivityActionCleanMud::_pincersTemplate)
        .Field("reactTriggerName", &ActivityActionCleanMud::_reactTriggerName);
}

Engine::Routine ActivityActionCleanMud::ActionRoutine()
{
    const auto pincers = Spawn(*_pincersTemplate).Get<PincersController>();
    SpawnHint();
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
    auto found = Engine::World::Current().FindTagged(_mudTag);
    std::erase_if(found, [&](const auto& object) {
        return !object->GetParent() || !points.contains(object->GetParent()->GetName());
    });
    return found;
}

Engine::Routine ActivityActionCleanMud::Clean(
    Engine::Ref<PincersController> pincers, Engine::Ref<Engine::SceneObject> mud)
{
    co_await pincers->Magnet(mud->GetTransform());
    Hint.PointAt(mud->GetTransform());
    co_await Engine::Raised(Engine::World::Current().GetSystem<Engine::Pointers>().Pressed);

    HideHint();
    GetPetAnimator().SetTrigger(_reactTriggerName);
    co_await pincers->RemoveMud();
    co_await pincers->FlightToDisposal();
    Remove(mud);
}

}
