/*
 * Tests two chips against the pair of kinds set in the fields and creates their combination with
 * the chip of the first kind as its source. IsFit accepts both orders, and Create repeats the test
 * to learn which one holds, so Create is meant for pairs that IsFit has accepted.
 */
#include "match3/specials/CombinationProvider.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "engine/Log.h"
#include "engine/TypeBuilder.h"
#include "match3/board/cell/CellProcessType.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/chip/ChipTagsComponent.h"
#include "match3/specials/Combination.h"

#include <algorithm>

namespace Morvane::Match3 {

void CombinationProvider::Describe(Engine::TypeBuilder<CombinationProvider>& type)
{
    type.Field("_combinationWeight", &CombinationProvider::_combinationWeight)
        .Field("_first", &CombinationProvider::_first)
        .Field("_second", &CombinationProvider::_second)
        .Field("_cellProcessType", &CombinationProvider::_cellProcessType);
}

void CombinationProvider::InjectDependencies(Core::DependencyContainer& container) { container.Resolve(_instantiator); }

bool CombinationProvider::IsFirst(const ChipComponent& chip) const { return chip.GetTags().Has(*_first); }

bool CombinationProvider::IsSecond(Engine::Ref<ChipComponent> chip) const
{
    // An empty cell needs an entry without a tag, and a chip needs an entry whose tag it has. An
    // empty list fits nothing.
    return std::ranges::any_of(
        _second, [&](const auto& tag) { return chip ? tag && chip->GetTags().Has(*tag) : !tag; });
}

bool CombinationProvider::IsFit(const ChipComponent& source, Engine::Ref<ChipComponent> target) const
{
    return (IsFirst(source) && IsSecond(target)) ||
        (target && IsFirst(*target) && IsSecond(const_cast<ChipComponent&>(source)));
}

std::shared_ptr<Combination> CombinationProvider::Create(ChipComponent& source, Engine::Ref<ChipComponent> target)
{
    if (!target || (IsFirst(source) && IsSecond(target)))
        return CreateInternal(source, target);
    // The chips trade roles here, so the combination's source can be the chip that the player did
    // not move.
    if (IsFirst(*target) && IsSecond(source))
        return CreateInternal(*target, source);
    Engine::Log::Error("CombinationProvider - bad behaviour!", this);
    return nullptr;
}

}
