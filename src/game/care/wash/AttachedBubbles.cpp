/*
 * Keeps a cluster of foam on one vertex of the pet's skin, moving it there again in each late
 * update. When told to hide, it plays its sound and animation and then disposes of its own object.
 */
#include "game/care/wash/AttachedBubbles.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "game/pet/SkinnedMeshHelper.h"

namespace Morvane::Game {

REGISTER_TYPE(AttachedBubbles);

void AttachedBubbles::Describe(Engine::TypeBuilder<AttachedBubbles>& type)
{
    type.Field("_simpleAnimation", &AttachedBubbles::_simpleAnimation)
        .Field("_audioSystemPlayer", &AttachedBubbles::_audioSystemPlayer)
        .Field("_bubbles", &AttachedBubbles::_bubbles);
}

void AttachedBubbles::InjectDependencies(Core::DependencyContainer& container) { container.Resolve(_instantiator); }

void AttachedBubbles::Initialize(SkinnedMeshHelper& skin, size_t vertex)
{
    _skin = skin;
    _vertexIndex = vertex;
    // Needs the skin and vertex set above; it puts the cluster in place now instead of at the next
    // late update.
    Follow();
    _bubbles.Randomize();
}

void AttachedBubbles::Follow()
{
    // Without a skin or a baked mesh the cluster stays where it is.
    if (_skin && _skin->GetBakedMesh())
        GetTransform().SetPosition(_skin->GetPlace(_vertexIndex).Position);
}

Engine::Routine AttachedBubbles::RunOff()
{
    _audioSystemPlayer->Play();
    co_await _simpleAnimation->PlayToEnd(Core::SimpleAnimationType::Hide);
    _instantiator->DisposeGameObject(GetObject());
}

}
