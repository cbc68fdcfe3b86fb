#include "match3/board/BoardOrders.h"

#include "engine/Log.h"
#include "engine/TypeBuilder.h"
#include "engine/content/AssetStore.h"

#include <algorithm>

namespace Morvane::Match3 {

REGISTER_TYPE(BoardOrders);

void NamedOrder::Describe(Engine::TypeBuilder<NamedOrder>& type)
{
    type.Field("name", &NamedOrder::Name).Field("value", &NamedOrder::Value);
}

void BoardOrders::Describe(Engine::TypeBuilder<BoardOrders>& type)
{
    type.Field("impactPriorities", &BoardOrders::_impactPriorities)
        .Field("stabilizationOrders", &BoardOrders::_stabilizationOrders);
}

ImpactPriority BoardOrders::GetImpactPriority(const std::string& name)
{
    return { Find(&BoardOrders::_impactPriorities, name) };
}

FieldStabilizationOrder BoardOrders::GetStabilizationOrder(const std::string& name)
{
    return { Find(&BoardOrders::_stabilizationOrders, name) };
}

NamedOrder BoardOrders::Find(const std::vector<NamedOrder> BoardOrders::* table, const std::string& name)
{
    if (const auto orders = Engine::AssetStore::Current().Load<BoardOrders>("match3/orders")) {
        const auto found = std::ranges::find((*orders).*table, name, &NamedOrder::Name);
        if (found != ((*orders).*table).end())
            return *found;
    }
    Engine::Log::Error("The table match3/orders has no place for \"" + name + "\"");
    return { name, 0 };
}

}
