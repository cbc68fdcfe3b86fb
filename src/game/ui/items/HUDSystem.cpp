/*
 * Keeps a map from the address of an item to its counter, so an item must be asked for by the same
 * object that was registered.
 */
#include "game/ui/items/HUDSystem.h"

#include "core/state/items/CountedItem.h"
#include "engine/Log.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Game {

REGISTER_TYPE(HUDSystem);

void HUDSystem::RegisterItemUI(const Core::CountedItem& item, Engine::Ref<Core::ICountedItemUI> ui)
{
    // emplace leaves an existing entry untouched and gives false as second.
    if (!_items.emplace(&item, std::move(ui)).second)
        Engine::Log::Error("Cannot register additional ui item for counted item: " + item.GetName());
}

Engine::Ref<Core::ICountedItemUI> HUDSystem::GetItemUI(const Core::CountedItem& item) const
{
    const auto found = _items.find(&item);
    return found == _items.end() ? nullptr : found->second;
}

}
