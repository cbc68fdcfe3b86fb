/*
 * Turns names into numbered orders through the three tables of the asset at `match3/orders`. The
 * getters differ only in the table they pass and the type they return; Find does the work for them
 * all.
 */
#include "match3/board/BoardOrders.h"

#include "engine/Log.h"
#include "engine/TypeBuilder.h"
#include "engine/content/AssetStore.h"

namespace Morvane::Match3 {

REGISTER_TYPE(BoardOrders);

void BoardOrders::Describe(Engine::TypeBuilder<BoardOrders>& type)
{
    type.Field("impactPriorities", &BoardOrders::_impactPriorities)
        .Field("stabilizationOrders", &BoardOrders::_stabilizationOrders)
        .Field("generationOrders", &BoardOrders::_generationOrders);
}

ImpactPriority BoardOrders::GetImpactPriority(const std::string& name)
{
    return { Find(&BoardOrders::_impactPriorities, name) };
}

FieldStabilizationOrder BoardOrders::GetStabilizationOrder(const std::string& name)
{
    return { Find(&BoardOrders::_stabilizationOrders, name) };
}

ChipGenerationHandlerOrder BoardOrders::GetGenerationOrder(const std::string& name)
{
    return { Find(&BoardOrders::_generationOrders, name) };
}

// The pointer to member picks the table, since the static callers have no instance until the asset
// is loaded here.
NamedOrder BoardOrders::Find(Table BoardOrders::* table, const std::string& name)
{
    if (const auto orders = Engine::AssetStore::Current().Load<BoardOrders>("match3/orders"))
        if (const int* value = ((*orders).*table).Find(name))
            return { name, *value };
    // Reached also when the asset itself cannot be loaded.
    Engine::Log::Error("The table match3/orders has no place for \"" + name + "\"");
    return { name, 0 };
}

}
