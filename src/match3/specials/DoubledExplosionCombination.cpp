/*
 * Replaces two chips by one doubled chip and sets off their common explosion when its animation is
 * over. The hits on the source and the target each hand over an impact end, which is kept while
 * the chip's view is hidden. The source's hit also starts the routine that shows the doubled chip
 * and finishes with Detonate, where the planned impacts are performed and everything held is
 * released.
 */
#include "match3/specials/DoubledExplosionCombination.h"

#include "core/app/controls/GameControlsSystem.h"
#include "core/app/di/DependencyContainer.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "engine/animation/Animator.h"
#include "engine/animation/ClipPlayer.h"
#include "match3/board/Match3Ids.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/chip/IChipPresenter.h"
#include "match3/board/impact/IHapticSystem.h"
#include "match3/board/impact/ImpactType.h"
#include "match3/specials/ExplosiveSettings.h"

#include <utility>

namespace Morvane::Match3 {

REGISTER_TYPE(BombDoubledCombination);
REGISTER_TYPE(RainbowDoubledCombination);

DoubledExplosionCombination::DoubledExplosionCombination(
    ChipComponent& source, Engine::Ref<ChipComponent> target, DoubledExplosionCombinationProvider& provider)
    : SpecialPairCombination(source, target, provider)
    , _provider(provider)
{
}

void DoubledExplosionCombination::InjectDependencies(Core::DependencyContainer& container)
{
    SpecialPairCombination::InjectDependencies(container);
    container.Resolve(_gameControlsSystem);
    // The animator and the haptics are optional, and Detonate does without either of them.
    _levelAnimator = container.ResolveOptional<Engine::Animator>(Match3Ids::LevelAnimator);
    _hapticSystem = container.ResolveOptional<IHapticSystem>();
    _explosionLogic = Create<ExplosionLogic>(_provider.Settings);
}

IImpactController::Answer DoubledExplosionCombination::PerformEffect(Core::Hold& impactEnd)
{
    HoldChip(GetSource(), impactEnd);
    // Only a provider that names a mode restricts the controls; the token is kept until the
    // explosion.
    if (_provider.ActivationMode)
        _activationMode = _gameControlsSystem->EnableMode(_provider.ActivationMode);
    // The routine runs on the provider, and this call returns before the explosion.
    _provider.Start(ShowDoubledChip());
    return Answer::Exclusive;
}

IImpactController::Answer DoubledExplosionCombination::OnTargetHit(Core::Hold& impactEnd)
{
    HoldChip(GetTarget(), impactEnd);
    return Answer::Exclusive;
}

/// Its view gives way to that of the doubled chip.
void DoubledExplosionCombination::HoldChip(const Engine::Ref<ChipComponent>& chip, Core::Hold& impactEnd)
{
    // Kept until Detonate, so the chip's impact does not end while the doubled chip is on show.
    _impactEnds.emplace_back(*this, impactEnd);
    if (const auto view = chip->GetPresenter())
        view->GetViewObject().SetActive(false);
}

Engine::Routine DoubledExplosionCombination::ShowDoubledChip()
{
    ShowEffect(_provider.TintEffectPrefab);
    const auto view = ShowEffect(_provider.DoubledChipPrefab);
    const auto player = view ? view->Get<Engine::ClipPlayer>() : nullptr;
    co_await Engine::NextFrame(); // the other chip is hit in this one
    // Without a view or a clip player there is nothing to wait for, and the explosion follows
    // straight away.
    co_await Engine::Until([player] { return !player || !player->IsPlaying(); });
    _provider.GetInstantiator().DisposeGameObject(view);
    ShowEffect(_provider.ExplosionEffectPrefab);
    Detonate();
}

void DoubledExplosionCombination::Detonate()
{
    if (_levelAnimator)
        _levelAnimator->SetTrigger(_provider.GridShakeAnimName);
    if (_hapticSystem)
        _hapticSystem->CallHaptic(_provider.HapticType);
    // The impacts come first, while both chips are still held; only then are the controls and the
    // impact ends given back.
    _explosionLogic->PerformImpacts(GetImmediateRadius());
    _activationMode.Release();
    // The list is emptied before the first release, so the member holds no ends while they are
    // being given back.
    for (auto& end : std::exchange(_impactEnds, {}))
        end.Release();
}

}
