/*
 * Lends out the pet's skin helper through holds and keeps track of the things put on the body. The
 * first hold enables the helper, and the deferred invocation in the header disables it again.
 */
#include "game/pet/PetBody.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "engine/TypeBuilder.h"

#include <utility>

namespace Morvane::Game {

REGISTER_TYPE(PetBody);

void PetBody::Describe(Engine::TypeBuilder<PetBody>& type)
{
    type.Field("_petId", &PetBody::_petId)
        .Field("_renderers", &PetBody::_renderers)
        .Field("_skinnedMeshHelper", &PetBody::_skinnedMeshHelper);
}

void PetBody::InjectDependencies(Core::DependencyContainer& container) { container.Resolve(_instantiator); }

Core::Hold PetBody::EnablePrecisedCollisions()
{
    // Somebody holds it already, so the helper is on and only another hold is needed.
    if (_precisedCollisions.IsLocked())
        return _precisedCollisions.Lock();
    _skinnedMeshHelper->SetEnabled(true);
    return _precisedCollisions.Start();
}

Engine::SceneObject& PetBody::PutOn(const Engine::SceneObject& thing, Engine::SceneObject& place)
{
    return *_worn.emplace_back(_instantiator->Instantiate(thing, &place, Engine::Placement::KeepLocal));
}

void PetBody::TakeOff()
{
    // The list is emptied before the disposal, so a second call finds nothing to dispose of twice.
    for (const auto& thing : std::exchange(_worn, {}))
        _instantiator->DisposeGameObject(thing);
}

}
