#include "engine/Object.h"

#include "engine/Error.h"
#include "engine/Ref.h"
#include "engine/TypeName.h"

#include <typeinfo>
#include <vector>

namespace Morvane::Engine {

namespace {

    /// Slot 0 has generation 1, so that an empty identity is never alive.
    struct SlotTable {
        std::vector<uint32_t> Generations { 1 };
        std::vector<uint32_t> Free;

        static SlotTable& Get()
        {
            static auto* table = new SlotTable; // objects with static lifetime may die after any destructor here
            return *table;
        }
    };

}

static uint32_t nobodysGeneration = 1;
constinit uint32_t* Identity::Generations = &nobodysGeneration;

Object::Object()
{
    auto& table = SlotTable::Get();
    if (table.Free.empty()) {
        table.Free.push_back(uint32_t(table.Generations.size()));
        table.Generations.push_back(1);
        Identity::Generations = table.Generations.data();
    }
    const uint32_t slot = table.Free.back();
    table.Free.pop_back();
    _identity = { slot, table.Generations[slot] };
}

Object::~Object() { Die(); }

void Object::Die()
{
    if (!IsAlive())
        return;
    auto& table = SlotTable::Get();
    ++table.Generations[_identity.Slot];
    table.Free.push_back(_identity.Slot);
}

std::string Object::GetDisplayText() const { return GetTypeName(typeid(*this)); }

size_t Object::CountAlive()
{
    const auto& table = SlotTable::Get();
    return table.Generations.size() - 1 - table.Free.size();
}

void ThrowNullReference() { throw NullReferenceError(); }

}
