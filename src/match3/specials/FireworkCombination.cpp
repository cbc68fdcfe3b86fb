/*
 * Runs the part that firework pairs share: planning schedules a launch explosion and one impact
 * per missile, performing starts them, and cancelling takes them back. The source's missile leads
 * the list, and its landing is passed on to OnLanded, where derived classes add waves through
 * WaitFor. The effect lasts while a missile is flying or a wave is pending.
 */
#include "match3/specials/FireworkCombination.h"

#include "core/app/di/DependencyContainer.h"
#include "core/util/ICustomRandom.h"
#include "engine/SceneObject.h"
#include "match3/board/GridSystem.h"
#include "match3/board/Match3Ids.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/chip/IChipPresenter.h"
#include "match3/board/impact/ImpactType.h"
#include "match3/levels/requirements/IGoalsSystem.h"
#include "match3/levels/requirements/TargetCellInfo.h"
#include "match3/specials/ExplosiveSettings.h"
#include "match3/specials/FireworkChipComponent.h"
#include "match3/specials/FireworkChipPresenter.h"
#include "match3/specials/FireworkMissilePresenter.h"
#include "match3/specials/FireworkSettings.h"

#include <algorithm>

namespace Morvane::Match3 {

FireworkCombination::FireworkCombination(
    ChipComponent& source, Engine::Ref<ChipComponent> target, FireworkCombinationProvider& provider)
    : SpecialPairCombination(source, target, provider)
    , _provider(provider)
{
}

void FireworkCombination::InjectDependencies(Core::DependencyContainer& container)
{
    SpecialPairCombination::InjectDependencies(container);
    _random = container.Resolve<Core::ICustomRandom>(Match3Ids::Random);
    container.Resolve(_goalsSystem, _gridSystem);
    _launchExplosionLogic = Create<ExplosionLogic>(_provider.ExplosiveSettings);
}

FireworkCombination::Missile FireworkCombination::TakeMissile(const Engine::Ref<ChipComponent>& firework)
{
    return firework->GetObject().Get<FireworkChipComponent>()->TakeMissileLogic();
}

void FireworkCombination::PlanEffect(Engine::Vector2Int center)
{
    const auto& settings = *_provider.FireworkSettings;
    // One list serves every missile. Each takes its target off the front, so with two targets and
    // three missiles the third falls back to a random cell.
    auto targets =
        FireworkMissileLogic::CalculateTargetCells(*_goalsSystem, *_gridSystem, *_random, *settings.MissileImpactType);
    _launchExplosionLogic->ScheduleRadiusImpact(
        center, _provider.GetLaunchExplosionRadius(), settings.LaunchExplosionImpactType);
    _missiles = CreateMoreMissiles();
    // OnCompleting and OnLaunching rely on front() being the source's missile, whatever
    // CreateMoreMissiles returns.
    _missiles.insert(_missiles.begin(), TakeMissile(GetSource()));
    _missiles.front()->Completing.Add(this, &FireworkCombination::OnCompleting);
    for (const auto& missile : _missiles)
        missile->ScheduleImpact(targets);
}

void FireworkCombination::CancelEffect()
{
    _launchExplosionLogic->CancelImpact();
    for (const auto& missile : _missiles)
        missile->CancelImpact();
}

IImpactController::Answer FireworkCombination::PerformEffect(Core::Hold&)
{
    ShowEffect(_provider.GetLaunchEffect());
    // Registered while still scheduled, so IsEffectOver counts it from the start.
    WaitFor(_launchExplosionLogic);
    _launchExplosionLogic->PerformImpacts(0);
    // Comes before the missiles start, so that new views have their missile by the time Launched
    // is raised.
    OnLaunching();
    for (const auto& missile : _missiles)
        if (missile->GetCurrentState() == FireworkMissileLogic::State::Scheduled)
            missile->PerformImpacts();
    return Answer::Continue;
}

void FireworkCombination::OnLaunching()
{
    const auto chipView = GetSource()->GetPresenter();
    const auto firework = chipView ? chipView->GetViewObject().Get<FireworkChipPresenter>() : nullptr;
    const auto view = firework ? ShowEffect(_provider.MissilePresenterPrefab) : nullptr;
    // With no new view, the chip's own presenter keeps the missile.
    if (!view)
        return;
    firework->GetMissilePresenter()->SetMissile(nullptr);
    firework->GetMissilePresenter()->GetObject().SetActive(false);
    view->Get<FireworkMissilePresenter>()->SetMissile(_missiles.front());
}

// A landing missile stays Started until the holds on Completing are released. Waves added in
// OnLanded are therefore listed before it counts as completed, and the effect does not end in
// between.
bool FireworkCombination::IsEffectOver() const
{
    return std::ranges::none_of(_missiles,
               [](const auto& each) { return each->GetCurrentState() == FireworkMissileLogic::State::Started; }) &&
        std::ranges::none_of(_waves, [](const auto& wave) {
            return wave->GetCurrentState() == ImpactWave::State::Scheduled ||
                wave->GetCurrentState() == ImpactWave::State::Started;
        });
}

}
