#include "engine/Object.h"

#include "engine/Error.h"
#include "engine/Ref.h"
#include "engine/TypeName.h"

#include <typeinfo>
#include <utility>
#include <vector>

namespace Morvane::Engine {

static uint32_t nobodysGeneration = 1; // not 0, so that an empty identity is never alive
constinit uint32_t* Identity::Generations = &nobodysGeneration;

/// The free slots are a chain: the one freed last leads to the one freed before it, and so on to slot 0.
static constinit uint32_t firstFreeSlot = 0;
static constinit uint32_t* nextFreeSlots = nullptr;
static constinit size_t aliveCount = 0;

static void AddSlots()
{
    // Objects with static lifetime may die after any destructor here, so the tables never go.
    static auto& generations = *new std::vector<uint32_t> { nobodysGeneration };
    static auto& nextFree = *new std::vector<uint32_t> { 0 };

    firstFreeSlot = uint32_t(generations.size());
    generations.resize(2 * generations.size() + 1000, 1);
    for (uint32_t slot = firstFreeSlot + 1; slot < generations.size(); ++slot)
        nextFree.push_back(slot);
    nextFree.push_back(0);
    Identity::Generations = generations.data();
    nextFreeSlots = nextFree.data();
}

Identity Identity::Begin()
{
    if (firstFreeSlot == 0)
        AddSlots();
    const Identity begun { firstFreeSlot, Generations[firstFreeSlot] };
    firstFreeSlot = nextFreeSlots[firstFreeSlot];
    return begun;
}

void Identity::End() const
{
    if (!IsAlive())
        return;
    ++Generations[Slot];
    nextFreeSlots[Slot] = std::exchange(firstFreeSlot, Slot);
}

Identity Phase::GetIdentity()
{
    if (!_identity.IsAlive())
        _identity = Identity::Begin();
    return _identity;
}

Object::Object()
    : _identity(Identity::Begin())
{
    ++aliveCount;
}

Object::~Object() { Die(); }

void Object::Die()
{
    if (!IsAlive())
        return;
    _identity.End();
    _listening.End();
    --aliveCount;
}

std::string Object::GetDisplayText() const { return GetTypeName(typeid(*this)); }

size_t Object::CountAlive() { return aliveCount; }

void ThrowNullReference(std::source_location caller)
{
    const std::string function = caller.function_name(); // "T& Ref<T>::operator*() const [with T = Engine::Transform]"
    const auto type = function.substr(function.rfind("T = ") + 4);
    throw NullReferenceError("There is no " + ShortenTypeName(type.substr(0, type.find_first_of(";]"))) +
        ": nothing has set it, or it is gone");
}

}
