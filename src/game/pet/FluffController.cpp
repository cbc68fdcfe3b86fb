#include "game/pet/FluffController.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "core/presentation/animation/SimpleAnimation.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "engine/graphics/SpriteRenderer.h"
#include "game/pet/PetController.h"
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
    size_t vertex, PetController& pet, PetFluffContainer& container, const Engine::Curve& scaleCurve, float leaning)
{
    _vertex = vertex;
    _pet = pet;
    _container = container;
    _leaning = leaning;
    _order = _hair->GetSortingOrder();
    container.AddFluff(*this);

    auto scale = GetTransform().GetLocalScale();
    scale.Y = scaleCurve.Evaluate(pet.GetSkinnedMeshHelper().GetPlace(vertex).Normal.Y);
    GetTransform().SetLocalScale(scale);
    Follow();
}

void FluffController::Follow()
{
    if (_isRemoved || !_pet || !_pet->GetSkinnedMeshHelper().GetBakedMesh())
        return;
    _pet->GetSkinnedMeshHelper().Attach(GetTransform(), _vertex);
    GetTransform().SetLocalRotation(GetTransform().GetLocalRotation() * Engine::Quaternion::AroundView(_leaning));
    // What grows on the far cheek would else lie over the face.
    constexpr float Aside = 0.1f;
    const bool isTurnedAway = _pet->GetSkinnedMeshHelper().GetPlace(_vertex).Normal.Z < Aside;
    _hair->SetSortingOrder(isTurnedAway ? _orderBehindPet : _order);
}

void FluffController::Remove()
{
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
