/*
 * Carries a tap through to the blow. OnCellTapped offers the cell to the hammer system and, if it
 * is accepted, enables the animator above it. OnStriking keeps the system's hold, and OnStruck
 * releases it at the clip's event so that the hit can go on. FinishWithAnimation waits for the end
 * of the clip and puts the hammer away.
 */
#include "match3/specials/boosters/HammerPresenter.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "core/presentation/sound/AudioSystemPlayer.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/specials/boosters/HammerAnimator.h"

namespace Morvane::Match3 {

REGISTER_TYPE(HammerPresenter);

void HammerPresenter::Describe(Engine::TypeBuilder<HammerPresenter>& type)
{
    type.Base<BoosterPresenter>()
        .Field("_animator", &HammerPresenter::_animator)
        .Field("_strikeSoundDelay", &HammerPresenter::_strikeSoundDelay)
        .Field("_strikeEffectPrefab", &HammerPresenter::_strikeEffectPrefab);
}

void HammerPresenter::InjectDependencies(Core::DependencyContainer& container)
{
    BoosterPresenter::InjectDependencies(container);
    container.Resolve(_hammerSystem);
}

void HammerPresenter::Init()
{
    BoosterPresenter::Init();
    _hammerSystem->Striking.Add(this, &HammerPresenter::OnStriking);
    _animator->Struck.Add(this, &HammerPresenter::OnStruck);
}

// The animator is enabled from the tap until FinishWithAnimation disables it, so this covers the
// whole strike.
bool HammerPresenter::IsAnimationPlaying() const { return _animator->IsEnabled(); }

void HammerPresenter::OnCellTapped(CellComponent& cell)
{
    // Readiness is tested first, so a tap that comes too early never sets a target.
    if (!IsReadyToUse() || !_hammerSystem->SetTarget(cell))
        return;
    _animator->GetTransform().SetPosition(cell.GetTransform().GetPosition());
    GetObject().Get<Core::AudioSystemPlayer>()->Play(_strikeSoundDelay);
    _animator->SetEnabled(true);
    // Started after the animator is enabled: with no clip playing, the routine's wait would be
    // over at once.
    Start(FinishWithAnimation());
}

// Kept in a field because the hit has to wait beyond this event, until OnStruck.
void HammerPresenter::OnStriking(CellComponent&, Core::Hold& strike) { _strike = ViewHold(*this, strike); }

void HammerPresenter::OnStruck()
{
    _strike.Release();
    GetInstantiator()->Instantiate(*_strikeEffectPrefab, _animator->GetTransform().GetPosition());
}

Engine::Routine HammerPresenter::FinishWithAnimation()
{
    co_await Engine::Until([this] { return !_animator->IsPlaying(); });
    // A hold that is still held means that the clip ended without its strike event. The blow is
    // then made here, or the hit would go on waiting.
    if (_strike) {
        ViewHold::ReportMissingEvent(*_animator, "OnStruck");
        OnStruck();
    }
    _animator->SetEnabled(false);
    FinishAnimation();
}

}
