/*
 * On each enabling it switches on the precise skin of the PetBody on the same object, then has the
 * likeness put on, and keeps the hold as a member so the skin stays on.
 */
#include "game/pet/LooksAsAtHome.h"

#include "core/app/di/DependencyContainer.h"
#include "game/pet/PetBody.h"
#include "game/pet/PetLikenesses.h"

namespace Morvane::Game {

REGISTER_TYPE(LooksAsAtHome);

void LooksAsAtHome::InjectDependencies(Core::DependencyContainer& container) { container.Resolve(_likenesses); }

void LooksAsAtHome::OnEnabled()
{
    auto& body = *GetObject().Get<PetBody>();
    _skin = body.EnablePrecisedCollisions();
    _likenesses->PutOn(body);
}

}
