/*
 * Ties the animation and rays of a rainbow chip to the progress of its logic. The rainbow raises
 * an event for each stage and passes a hold with it; as long as the presenter or a ray keeps that
 * hold, the rainbow waits. The opening hold ends with an animation event, the closing one when the
 * end state is left, and Dispose ends both.
 */
#include "match3/specials/RainbowActivationPresenter.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/presentation/ChipPresenter.h"
#include "match3/specials/RainbowComponent.h"
#include "match3/specials/RainbowSettings.h"

namespace Morvane::Match3 {

REGISTER_TYPE(RainbowActivationPresenter);

void RainbowActivationPresenter::Describe(Engine::TypeBuilder<RainbowActivationPresenter>& type)
{
    type.Field("_activationTrigger", &RainbowActivationPresenter::_activationTrigger)
        .Field("_activationState", &RainbowActivationPresenter::_activationState)
        .Field("_spawnProjectileEventName", &RainbowActivationPresenter::_spawnProjectileEventName)
        .Field("_activationEndTrigger", &RainbowActivationPresenter::_activationEndTrigger)
        .Field("_activationEndState", &RainbowActivationPresenter::_activationEndState);
}

void RainbowActivationPresenter::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_instantiator);
}

void RainbowActivationPresenter::Init()
{
    _rays = std::make_shared<RainbowRaysPresentation>();
    _instantiator->Inject(*_rays);
}

// Needs Init before it, for the rays. Both holds are given up as well, so a rainbow that still
// waits for its view can go on; either may be empty by then.
void RainbowActivationPresenter::Dispose()
{
    _sorting.clear();
    _rays->Clear();
    OnRaysReady();
    OnEndShown();
}

// The exit of the activation state is a second way to OnRaysReady, for an animation that lacks the
// event.
void RainbowActivationPresenter::OnWake()
{
    const auto view = GetObject().Get<ChipPresenter>();
    view->AddAnimationEventHandler(_spawnProjectileEventName, { this, &RainbowActivationPresenter::OnRaysReady });
    view->AddAnimationStateExitHandler(_activationState, { this, &RainbowActivationPresenter::OnActivationShown });
    view->AddAnimationStateExitHandler(_activationEndState, { this, &RainbowActivationPresenter::OnEndShown });
}

void RainbowActivationPresenter::Listen(ChipComponent& chip)
{
    // Chips of other kinds have no such component, and nothing is followed on them.
    if (const auto rainbow = chip.GetObject().Get<RainbowComponent>()) {
        rainbow->OnImpacting.Add(WhileFollowing(this), &RainbowActivationPresenter::OnImpacting);
        rainbow->OnSingleCellImpacting.Add(WhileFollowing(this), &RainbowActivationPresenter::OnSingleCellImpacting);
        rainbow->OnImpactCompleted.Add(WhileFollowing(this), &RainbowActivationPresenter::OnImpactCompleted);
    }
}

void RainbowActivationPresenter::OnImpacting(Core::Hold& begun)
{
    const auto rainbow = GetChip()->GetObject().Get<RainbowComponent>();
    using Sound = RainbowRaysPresentation::ContactSound;
    _rays->SetContactSound(rainbow->HasContactAction() ? Sound::On : Sound::Off);
    const auto& settings = rainbow->GetSettings();
    // Stays in force after this method, as the member keeps it until Dispose clears it.
    _sorting = GetObject().Get<ChipPresenter>()->PushSorting(settings.ActivationSortingLayer, 0);
    if (settings.ActivationEffectPrefab)
        _instantiator->Instantiate(*settings.ActivationEffectPrefab, GetTransform().GetPosition());
    // Without a trigger that takes, no animation would ever end the hold, so it is not kept and
    // the rainbow goes on by itself.
    if (GetPresenter().SetTrigger(_activationTrigger))
        _begun = ViewHold(*this, begun);
}

void RainbowActivationPresenter::OnRaysReady() { _begun.Release(); }

void RainbowActivationPresenter::OnActivationShown()
{
    // An empty hold means that the event came in time. If it is still held here, the animation has
    // passed without the event; that is reported and the rays are let go, or the rainbow would
    // wait on.
    if (!_begun)
        return;
    ViewHold::ReportMissingEvent(*this, _spawnProjectileEventName);
    OnRaysReady();
}

void RainbowActivationPresenter::OnSingleCellImpacting(CellComponent& target, Core::Hold& contact)
{
    const auto& settings = GetChip()->GetObject().Get<RainbowComponent>()->GetSettings();
    // With an empty cell or no prefab nobody here takes the contact, so it happens as soon as the
    // caller releases its own hold.
    if (!target.IsEmpty() && settings.RayPrefab)
        _rays->SpawnRay(
            GetTransform().GetPosition(), target.GetTransform().GetPosition(), *settings.RayPrefab, contact);
}

void RainbowActivationPresenter::OnImpactCompleted(Core::Hold& finish)
{
    _rays->Clear();
    const auto& settings = GetChip()->GetObject().Get<RainbowComponent>()->GetSettings();
    if (settings.DeactivationEffectPrefab)
        _instantiator->Instantiate(*settings.DeactivationEffectPrefab, GetTransform().GetPosition());
    // The end works like the beginning: the hold is kept only if the animation starts, and
    // OnEndShown releases it.
    if (GetPresenter().SetTrigger(_activationEndTrigger))
        _finish = ViewHold(*this, finish);
}

void RainbowActivationPresenter::OnEndShown() { _finish.Release(); }

}
