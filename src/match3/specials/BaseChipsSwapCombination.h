/*
 * A base for combinations that begin with an exchange of chips. ScheduleImpact is left to the
 * derived class and runs after Prepare, so by then a consumed match may already have taken the
 * source.
 */
#pragma once

#include "engine/Asset.h"
#include "match3/specials/Combination.h"

namespace Morvane::Match3 {

class CellProcessType;
class ISwapJudge;

/// The chips change places first, and what matches there then is consumed.
class BaseChipsSwapCombination : public Combination {
public:
    BaseChipsSwapCombination(ChipComponent& source, Engine::Ref<ChipComponent> target,
        Engine::AssetRef<CellProcessType> movingCellProcessType);

protected:
    void InjectDependencies(Core::DependencyContainer& container) override;
    Engine::Routine Prepare() override;

private:
    Engine::AssetRef<CellProcessType> _movingCellProcessType;
    Engine::Ref<ISwapJudge> _judge;
};

}
