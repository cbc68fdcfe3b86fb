/*
 * Shows a firework's launch and gives its missile view the logic it belongs to. Listen hands over
 * the logic while the missile is still waiting; OnLaunching spawns the launch effect and holds the
 * chip's impact until a timer ends.
 */
#include "match3/specials/FireworkChipPresenter.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "engine/animation/Tween.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/specials/FireworkChipComponent.h"
#include "match3/specials/FireworkMissilePresenter.h"
#include "match3/specials/FireworkSettings.h"

namespace Morvane::Match3 {

REGISTER_TYPE(FireworkChipPresenter);

void FireworkChipPresenter::Describe(Engine::TypeBuilder<FireworkChipPresenter>& type)
{
    type.Field("_fireworkSettings", &FireworkChipPresenter::_fireworkSettings)
        .Field("_missilePresenter", &FireworkChipPresenter::_missilePresenter);
}

void FireworkChipPresenter::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_instantiator);
}

void FireworkChipPresenter::Listen(ChipComponent& chip)
{
    const auto firework = chip.GetObject().Get<FireworkChipComponent>();
    if (!firework)
        return;
    firework->Launching.Add(WhileFollowing(this), &FireworkChipPresenter::OnLaunching);
    // A launched missile keeps the logic it flies with, for the chip gets a new one at the launch.
    if (_missilePresenter && !_missilePresenter->IsLaunched())
        _missilePresenter->SetMissile(firework->GetMissileLogic());
}

void FireworkChipPresenter::OnLaunching(Core::Hold& impactEnd)
{
    // Without a prefab the impact is still held, but no effect appears.
    if (_fireworkSettings->LaunchExplosionEffectPrefab)
        _instantiator->Instantiate(*_fireworkSettings->LaunchExplosionEffectPrefab, GetTransform().GetPosition());
    _impactEnd = ViewHold(*this, impactEnd);
    // The hold ends after ImpactUnlockDelay, whether or not the missile has landed.
    Engine::Tweens::After(*this, _fireworkSettings->ImpactUnlockDelay, { this, &FireworkChipPresenter::ReleaseImpact });
}

void FireworkChipPresenter::ReleaseImpact() { _impactEnd.Release(); }

}
