#pragma once

#include "core/state/items/CountedItem.h"
#include "engine/DateTime.h"

namespace Morvane::Core {

/// The item that a level costs. Lives that are missing come back by themselves, some after each interval.
class Lives final : public CountedItem {
public:
    static void Describe(Engine::TypeBuilder<Lives>& type);

    Engine::TimeSpan GetRestoreInterval() const { return _restoreInterval; }
    int GetRestoreCount() const { return _restoreCount; }

    std::shared_ptr<CountedItemInstance> CreateInstance(Instantiator& instantiator) override;

private:
    Engine::TimeSpan _restoreInterval { 30 * Engine::TimeSpan::TicksPerMinute };
    int _restoreCount = 1;
};

}
