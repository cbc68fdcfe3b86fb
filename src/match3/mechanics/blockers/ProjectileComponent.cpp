/*
 * Flies an object to a place and keeps the board unsettled until it is there. StartSequence stores
 * the landing hold and starts Fly, which may wait for a clip before it hands over to the movement
 * sequence. The sequence's Finished event then leads to OnLanded, which lets the landing go.
 */
#include "match3/mechanics/blockers/ProjectileComponent.h"

#include "core/app/di/DependencyContainer.h"
#include "core/presentation/movement/MovementSequence.h"
#include "engine/Log.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "engine/animation/ClipPlayer.h"
#include "match3/board/stabilization/FieldStabilizationSystem.h"

namespace Morvane::Match3 {

REGISTER_TYPE(ProjectileComponent);

void ProjectileComponent::Describe(Engine::TypeBuilder<ProjectileComponent>& type)
{
    type.Field("_movementSequence", &ProjectileComponent::_movementSequence)
        .Field("_waitForAnimationEnd", &ProjectileComponent::_waitForAnimationEnd);
}

void ProjectileComponent::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_fieldStabilizationSystem);
}

void ProjectileComponent::Init()
{
    _fieldStabilizationSystem->AddDestabilizer(*this);
    _movementSequence->Finished.Add(this, &ProjectileComponent::OnLanded);
}

void ProjectileComponent::Dispose()
{
    _landing = {};
    if (_fieldStabilizationSystem)
        _fieldStabilizationSystem->RemoveDestabilizer(*this);
}

std::string ProjectileComponent::GetDebugStateDescription() const { return "Projectile " + GetObject().GetName(); }

void ProjectileComponent::StartSequence(Engine::Vector3 target, const Core::Hold& landing)
{
    if (_flight.IsRunning()) {
        Engine::Log::Warning("Attempt to start sequence when there is ongoing one. Sequence will be restarted.", this);
        Stop(_flight);
    }
    // Read before the new landing is stored, since IsStable() looks at _landing. A restart in mid
    // flight thus does not tell of a second destabilization.
    const bool wasStable = IsStable();
    _landing = ViewHold(*this, landing);
    if (wasStable)
        TellDestabilized();
    _flight = Start(Fly(target));
}

Engine::Routine ProjectileComponent::Fly(Engine::Vector3 target)
{
    const auto player = GetObject().Get<Engine::ClipPlayer>();
    // Without a player, a clip that starts or the flag, the movement follows with no wait.
    if (player && player->Play() && _waitForAnimationEnd)
        co_await Engine::Until([player] { return !player->IsPlaying(); });
    _movementSequence->Move(target, Core::AfterMovement::Destroy);
}

void ProjectileComponent::OnLanded()
{
    // The sequence may finish when no landing is held, as after Dispose.
    if (!_landing)
        return;
    _landing.Release();
    TellStabilized();
}

}
