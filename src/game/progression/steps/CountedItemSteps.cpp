#include "game/progression/steps/CountedItemSteps.h"

#include "core/app/di/DependencyContainer.h"
#include "core/state/items/InstanceContainers.h"
#include "engine/TypeBuilder.h"

#include <algorithm>
#include <limits>

namespace Morvane::Game {

REGISTER_TYPE(GiveCountedItemStateAction);
REGISTER_TYPE(MaximizeCountedItemStateAction);

namespace {

    void GiveAtMost(Core::CountedItemInstance& instance, int count)
    {
        instance.TryReceive(std::min(count, instance.GetItem().GetMaxCount() - instance.GetCount()));
    }

}

void GiveCountedItemStateAction::Describe(Engine::TypeBuilder<GiveCountedItemStateAction>& type)
{
    type.Field("item", &GiveCountedItemStateAction::_item).Field("count", &GiveCountedItemStateAction::_count);
}

void GiveCountedItemStateAction::InjectDependencies(Core::DependencyContainer& container)
{
    _countedItems = container.Resolve<Core::CountedItemInstanceContainer>();
}

void GiveCountedItemStateAction::OnEnter()
{
    Finish();
    GiveAtMost(*_countedItems->GetInstance(_item), _count);
}

void MaximizeCountedItemStateAction::Describe(Engine::TypeBuilder<MaximizeCountedItemStateAction>& type)
{
    type.Field("item", &MaximizeCountedItemStateAction::_item);
}

void MaximizeCountedItemStateAction::InjectDependencies(Core::DependencyContainer& container)
{
    _countedItems = container.Resolve<Core::CountedItemInstanceContainer>();
}

void MaximizeCountedItemStateAction::OnEnter()
{
    Finish();
    GiveAtMost(*_countedItems->GetInstance(_item), std::numeric_limits<int>::max());
}

}
