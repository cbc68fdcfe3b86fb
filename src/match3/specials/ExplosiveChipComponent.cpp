/*
 * Blows up a bomb chip by planning hits on the cells within its radius and performing them later.
 * One ExplosionLogic, made in Init, carries the plan from PlanImpacts to PerformImpacts or
 * CancelImpacts, so Init must come before all of them.
 */
#include "match3/specials/ExplosiveChipComponent.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "engine/TypeBuilder.h"
#include "engine/animation/Animator.h"
#include "match3/board/Match3Ids.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/impact/ImpactType.h"
#include "match3/specials/ExplosiveSettings.h"

namespace Morvane::Match3 {

REGISTER_TYPE(ExplosiveChipComponent);

void ExplosiveChipComponent::Describe(Engine::TypeBuilder<ExplosiveChipComponent>& type)
{
    type.Base<SpecialChipComponent>()
        .Field("_impactType", &ExplosiveChipComponent::_impactType)
        .Field("_radius", &ExplosiveChipComponent::_radius)
        .Field("_settings", &ExplosiveChipComponent::_settings)
        .Field("_gridShakeAnimName", &ExplosiveChipComponent::_gridShakeAnimName);
}

void ExplosiveChipComponent::InjectDependencies(Core::DependencyContainer& container)
{
    SpecialChipComponent::InjectDependencies(container);
    // There may be no level animator; the bomb then explodes without the shake.
    _levelAnimator = container.ResolveOptional<Engine::Animator>(Match3Ids::LevelAnimator);
}

void ExplosiveChipComponent::Init()
{
    SpecialChipComponent::Init();
    _explosionLogic = std::make_shared<ExplosionLogic>(_settings);
    GetInstantiator().Inject(*_explosionLogic);
}

void ExplosiveChipComponent::PlanImpacts()
{
    _explosionLogic->ScheduleRadiusImpact(GetChip().GetCell()->GetGridPosition(), _radius, _impactType);
}

IImpactController::Answer ExplosiveChipComponent::PerformImpacts(Core::Hold& impactEnd)
{
    // Raised first, so that a view can take its own hold on the impact before the wave starts.
    Exploding.Raise(impactEnd, *_explosionLogic);
    ExplosionEffectActivated.Raise();
    if (_levelAnimator)
        _levelAnimator->SetTrigger(_gridShakeAnimName);
    _explosionLogic->PerformImpacts(0);
    return Answer::Continue;
}

}
