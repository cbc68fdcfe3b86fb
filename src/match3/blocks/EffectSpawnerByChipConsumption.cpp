/*
 * Answers an impact on the followed chip: if the chip is consumed by then, the presenter on the
 * same object creates the consumption effect, and a copy of the sound template is played where one
 * is set.
 */
#include "match3/blocks/EffectSpawnerByChipConsumption.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "core/presentation/sound/AudioSystemPlayer.h"
#include "engine/TypeBuilder.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/presentation/ChipPresenter.h"

namespace Morvane::Match3 {

REGISTER_TYPE(EffectSpawnerByChipConsumption);

void EffectSpawnerByChipConsumption::Describe(Engine::TypeBuilder<EffectSpawnerByChipConsumption>& type)
{
    type.Field("_deactivationSound", &EffectSpawnerByChipConsumption::_deactivationSound);
}

void EffectSpawnerByChipConsumption::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_instantiator);
}

void EffectSpawnerByChipConsumption::Listen(ChipComponent& chip)
{
    chip.Impacts.Impacting.Add(WhileFollowing(this), &EffectSpawnerByChipConsumption::OnImpacting);
}

void EffectSpawnerByChipConsumption::OnImpacting(ChipComponent& chip)
{
    // An impact need not consume the chip; without this check, one it survives would show its end
    // too.
    if (!chip.Impacts.IsConsumed())
        return;
    GetObject().Get<ChipPresenter>()->CreateConsumptionEffect();
    if (!_deactivationSound)
        return;
    const auto sound = _instantiator->Instantiate(_deactivationSound, Engine::Vector3());
    // No field keeps the copy, so it has to destroy itself once it stops.
    sound->SetDestroyOnStop(true);
    sound->Play();
}

}
