/*
 * Keeps a tuft of fur on one vertex of the pet's skin and hides it when that place is out of
 * sight. Initialize sets the vertex, length and container, then Follow repeats the placing in each
 * late update. Remove stops the following, plays the fall and disposes of the object, and only its
 * destruction takes it off the container's list.
 */
#include "game/pet/FluffController.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "core/presentation/animation/SimpleAnimation.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/ui/Canvas.h"
#include "game/pet/PetBody.h"
#include "game/pet/PetFluffContainer.h"

#include <utility>

namespace Morvane::Game {

REGISTER_TYPE(FluffController);

void FluffController::Describe(Engine::TypeBuilder<FluffController>& type)
{
    type.Field("_simpleAnimation", &FluffController::_simpleAnimation)
        .Field("_burst", &FluffController::_burst)
        .Field("_hair", &FluffController::_hair)
        .Field("_orderBehindPet", &FluffController::_orderBehindPet);
}

void FluffController::InjectDependencies(Core::DependencyContainer& container) { container.Resolve(_instantiator); }

void FluffController::Initialize(
    size_t vertex, PetBody& body, PetFluffContainer& container, const Engine::Curve& scaleCurve, float leaning)
{
    _vertex = vertex;
    _body = body;
    _container = container;
    _leaning = leaning;
    // Has to be read before the first Follow, which may overwrite it.
    _order = _hair->GetSortingOrder();
    _isOnCanvas = bool(GetObject().GetInParents<Engine::Canvas>());
    container.AddFluff(*this);

    auto scale = GetTransform().GetLocalScale();
    scale.Y = scaleCurve.Evaluate(body.GetSkinnedMeshHelper().GetPlace(vertex).Normal.Y);
    GetTransform().SetLocalScale(scale);
    Follow();
}

void FluffController::Follow()
{
    if (_isRemoved || !_body || !_body->GetSkinnedMeshHelper().GetBakedMesh())
        return;
    const auto& skin = _body->GetSkinnedMeshHelper();
    skin.Attach(GetTransform(), _vertex);
    // Turns on from the rotation that Attach has just set; without that call the leaning would add
    // up frame by frame.
    GetTransform().SetLocalRotation(GetTransform().GetLocalRotation() * Engine::Quaternion::AroundView(_leaning));

    // What grows on the far cheek, or below an ear, would else lie over that.
    constexpr float Aside = 0.1f;
    // A normal with Z of 0.05 is below 0.1 and counts as unseen, and then IsCovered is not even
    // called, so its frame counter rests.
    const bool isSeen = skin.GetPlace(_vertex).Normal.Z >= Aside && !IsCovered();
    _hair->SetSortingOrder(isSeen ? _order : _orderBehindPet);
    _hair->SetEnabled(isSeen || !_isOnCanvas); // where nothing is sorted
}

/// It takes a while to find out, so the many tufts take turns.
bool FluffController::IsCovered()
{
    constexpr size_t Turns = 12;
    const auto& skin = _body->GetSkinnedMeshHelper();
    // Vertex 30 has its turn when the counter leaves 6 after division by 12, so at 6, 18, 30 and
    // so on. Even then it looks only if the pose has changed since its last look; in between the
    // old answer stands.
    if (++_frames % Turns == _vertex % Turns &&
        std::exchange(_seenPose, skin.GetPoseVersion()) != skin.GetPoseVersion())
        _isCovered = skin.IsCovered(_vertex);
    return _isCovered;
}

void FluffController::Remove()
{
    // Set at once, so a second call does not start another fall and Follow leaves the tuft where
    // it was cut.
    if (!std::exchange(_isRemoved, true))
        Start(FallOff());
}

Engine::Routine FluffController::FallOff()
{
    _instantiator->Instantiate(*_burst, GetTransform().GetPosition());
    co_await _simpleAnimation->PlayToEnd(Core::SimpleAnimationType::Hide);
    _instantiator->DisposeGameObject(GetObject());
}

void FluffController::OnDestroyed()
{
    if (_container)
        _container->RemoveFluff(*this);
}

}
