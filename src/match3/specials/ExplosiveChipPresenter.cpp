/*
 * Plays a bomb's explosion effect and delays the end of the chip's impact. Listen subscribes to
 * the bomb's event; OnExploding stores a hold and starts a timer, and ReleaseImpact lets the hold
 * go.
 */
#include "match3/specials/ExplosiveChipPresenter.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "engine/animation/Tween.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/specials/ExplosiveChipComponent.h"
#include "match3/specials/ExplosiveSettings.h"

namespace Morvane::Match3 {

REGISTER_TYPE(ExplosiveChipPresenter);

void ExplosiveChipPresenter::Describe(Engine::TypeBuilder<ExplosiveChipPresenter>& type)
{
    type.Field("_settings", &ExplosiveChipPresenter::_settings)
        .Field("_explosionEffectPrefab", &ExplosiveChipPresenter::_explosionEffectPrefab);
}

void ExplosiveChipPresenter::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_instantiator);
}

void ExplosiveChipPresenter::Listen(ChipComponent& chip)
{
    // A chip without the bomb component leaves this view silent.
    if (const auto bomb = chip.GetObject().Get<ExplosiveChipComponent>())
        bomb->Exploding.Add(WhileFollowing(this), &ExplosiveChipPresenter::OnExploding);
}

void ExplosiveChipPresenter::OnExploding(Core::Hold& impactEnd)
{
    _impactEnd = ViewHold(*this, impactEnd);
    if (_explosionEffectPrefab)
        _instantiator->Instantiate(*_explosionEffectPrefab, GetTransform().GetPosition());
    // This is the same setting that the wave passes on for its cells.
    Engine::Tweens::After(
        *this, _settings->GetAdditionalCellLockDuration(), { this, &ExplosiveChipPresenter::ReleaseImpact });
}

// Both the timer and Dispose end here, so the hold may already have been released.
void ExplosiveChipPresenter::ReleaseImpact() { _impactEnd.Release(); }

}
