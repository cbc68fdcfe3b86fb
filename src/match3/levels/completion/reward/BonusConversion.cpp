/*
 * Turns rewards into bonus chips on the board and sets those chips off. For a reward a free cell
 * is drawn and a projectile sent there; on landing, a chip of a kind drawn by weight replaces the
 * one in the cell. When no projectile is flying any more, bonus chips are hit one after another
 * until the stable field has none left to activate. The conversion is a routine of its own that
 * can be stopped early; afterwards leftover projectiles are removed and chip generation is
 * switched off.
 */
#include "match3/levels/completion/reward/BonusConversion.h"

#include "core/app/di/Instantiator.h"
#include "core/presentation/movement/MovementSequence.h"
#include "core/util/RandomUtils.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "match3/board/GridSystem.h"
#include "match3/board/Match3Ids.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/chip/ChipStatusController.h"
#include "match3/board/chip/ChipTagsComponent.h"
#include "match3/board/chip/HealthController.h"
#include "match3/board/impact/Impact.h"
#include "match3/board/impact/ImpactSystem.h"
#include "match3/board/impact/ImpactType.h"
#include "match3/board/stabilization/FieldStabilizationSystem.h"
#include "match3/levels/requirements/IBonusCounter.h"
#include "match3/rules/generation/GenerationSystem.h"

#include <algorithm>
#include <utility>

namespace Morvane::Match3 {

REGISTER_TYPE(BonusConversion);

void BonusConversion::Describe(Engine::TypeBuilder<BonusConversion>& type)
{
    type.Field("_bonusTag", &BonusConversion::_bonusTag)
        .Field("_limitationConversionDelay", &BonusConversion::_limitationConversionDelay)
        .Field("_bonusConsumptionDelay", &BonusConversion::_bonusConsumptionDelay)
        .Field("_limitationProjectilePrefab", &BonusConversion::_limitationProjectilePrefab)
        .Field("_weightedBonusPrefabs", &BonusConversion::_weightedBonusPrefabs)
        .Field("_bonusActivationImpact", &BonusConversion::_bonusActivationImpact);
}

void BonusConversion::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_instantiator, _gridSystem, _generationSystem, _fieldStabilizationSystem, _impactSystem);
    _random = container.Resolve<Core::ICustomRandom>(Match3Ids::Random);
    _bonusReplaceImpact = container.Resolve<ImpactType>(Match3Ids::ChipBonusReplace);
}

Engine::Routine BonusConversion::Run(std::vector<BonusReward>& rewards)
{
    // The flights keep pointers to the elements of this vector, so it must neither grow nor go
    // away before the run has finished.
    _converting = Start(Convert(rewards));
    Core::DeferredInvocation skip([this] { Stop(_converting); });
    Core::Hold hold = skip.Start();
    BonusConversionSequenceStarted.Raise(hold);
    hold.Release();
    co_await Engine::Finished(_converting);
    // A stopped conversion can leave projectiles in the air; a complete one has already waited for
    // them in PlaceBonusChips.
    StopFlights();
    _generationSystem->SetEnabled(false);
    BonusConversionSequenceFinished.Raise();
}

Engine::Routine BonusConversion::Convert(std::vector<BonusReward>& rewards)
{
    co_await PlaceBonusChips(rewards);
    // Bonus chips that were moving or stood in an unstable cell were passed over, and may be ready
    // once the field has settled, hence another look after the wait.
    do {
        co_await ActivateBonusChips();
        co_await Engine::Until([this] { return _fieldStabilizationSystem->IsFieldStable(); });
    } while (FindActivatableChip());
}

Engine::Routine BonusConversion::PlaceBonusChips(std::vector<BonusReward>& rewards)
{
    _drawnCells.clear();
    for (BonusReward& reward : rewards) {
        const auto cell = DrawFreeCell();
        // The remaining rewards are then not launched, and their counters not consumed.
        if (!cell)
            break;
        Launch(reward, *cell);
        co_await Engine::Seconds(_limitationConversionDelay);
    }
    co_await Engine::Until([this] { return !IsAnyFlying(); });
}

Engine::Routine BonusConversion::ActivateBonusChips()
{
    while (const auto cell = FindActivatableChip()) {
        const auto chip = cell->GetChip();
        // The impact is the negative health, so a chip with 3 health gets -3, all of it in one
        // hit.
        _impactSystem->ScheduleImpact(*cell, -chip->GetHealthController().GetValue(), _bonusActivationImpact)
            ->Perform();
        co_await Engine::Seconds(_bonusConsumptionDelay);
        if (!chip)
            break;
    }
}

bool BonusConversion::IsAnyFlying() const
{
    // Landing erases a flight, and one whose projectile reference has become empty does not count
    // either, so the wait does not hang on it.
    return std::ranges::any_of(_flights, [](const Flight& flight) { return bool(flight.Projectile); });
}

void BonusConversion::StopFlights()
{
    // The list is emptied before the first Stop, so that an OnLanded call made meanwhile finds no
    // flight and places no chip.
    for (const Flight& flight : std::exchange(_flights, {}))
        if (flight.Projectile) {
            flight.Projectile->Stop();
            _instantiator->DisposeGameObject(flight.Projectile->GetObject());
        }
}

bool BonusConversion::CanReplaceChip(const Cell& cell) const
{
    // A cell without a chip does not qualify: there must be one to replace, and its status must
    // allow the replacing impact.
    const auto chip = cell ? cell->GetChip() : nullptr;
    return chip && chip->GetStatus().CanBeImpacted(*_bonusReplaceImpact);
}

BonusConversion::Cell BonusConversion::DrawFreeCell()
{
    Cells free;
    // Cells drawn earlier in this run are left out even while their projectile is under way, so
    // two rewards do not aim at the same one. With 5 replaceable cells of which 2 are drawn, the
    // choice is among 3.
    for (const auto& cell : _gridSystem->GetCells(GridArea::CurrentZone))
        if (CanReplaceChip(cell) && std::ranges::find(_drawnCells, cell) == _drawnCells.end())
            free.push_back(cell);
    if (free.empty())
        return {};
    return _drawnCells.emplace_back(free[size_t(_random->Next(int(free.size())))]);
}

void BonusConversion::Launch(BonusReward& reward, CellComponent& cell)
{
    if (reward.Counter)
        reward.Counter->Consume();
    const auto kind = Core::RandomUtils::RandomElement(_weightedBonusPrefabs, _random);
    const auto target = cell.GetTransform().GetPosition();
    // A reward without an origin starts at its target, and so takes the same way through OnLanded
    // as the others.
    const auto origin = reward.Origin ? reward.Origin->GetPosition() : target;
    const auto projectile = _instantiator->Instantiate(_limitationProjectilePrefab, origin);
    // Recorded before the movement starts, since OnLanded looks the projectile up here.
    _flights.push_back({ projectile, cell, kind, &reward });
    projectile->Finished.Add(this, &BonusConversion::OnLanded);
    projectile->Move(target, Core::AfterMovement::Destroy);
}

void BonusConversion::OnLanded(Core::MovementSequence& projectile)
{
    const auto found =
        std::ranges::find_if(_flights, [&](const Flight& flight) { return flight.Projectile == &projectile; });
    if (found == _flights.end())
        return;
    // Copied, because erasing the entry invalidates the iterator.
    const Flight flight = *found;
    _flights.erase(found);
    // The chip there may have become part of a match meanwhile.
    const auto target = CanReplaceChip(flight.Target) ? flight.Target : DrawFreeCell();
    // Neither the target nor another cell can take a chip, so this reward ends without one.
    if (!target)
        return;
    auto& chip = _generationSystem->InstantiateChip(*flight.Kind, target->GetTransform().GetPosition());
    flight.Reward->Chip = chip;
    target->Replacement.ForceReplace(chip, _bonusReplaceImpact);
}

BonusConversion::Cell BonusConversion::FindActivatableChip() const
{
    const auto isActivatable = [this](const Cell& cell) {
        const auto chip = cell->GetChip();
        // Chips already consumed or about to be are passed over, so that one is not hit again
        // while its impact is pending. The tag limits the search to bonus chips.
        return chip && !chip->Movement.IsMoving() && !chip->Impacts.IsConsumed() && !chip->Impacts.WillBeConsumed() &&
            cell->IsStable() && chip->GetTags().Has(*_bonusTag) &&
            chip->GetStatus().CanBeImpacted(*_bonusActivationImpact);
    };
    const auto& cells = _gridSystem->GetCells(GridArea::CurrentZone);
    const auto found = std::ranges::find_if(cells, isActivatable);
    return found == cells.end() ? Cell() : *found;
}

}
