/*
 * Draws a searchable row per item in the developer panel, with a field for the count and two
 * buttons for fixed steps. Changes go through TryReceive and TrySpend, so the item's bounds and
 * reservations hold here as well.
 */
#include "core/state/items/CountedItemsCheatPanel.h"

#include "core/state/items/InstanceContainers.h"
#include "core/util/CheatPanel.h"
#include "engine/DebugPage.h"
#include "engine/TypeBuilder.h"

#include <algorithm>
#include <cctype>
#include <charconv>
#include <fmt/format.h>

namespace Morvane::Core {

REGISTER_TYPE(CountedItemsCheatPanel);

void CountedItemsCheatPanel::Describe(Engine::TypeBuilder<CountedItemsCheatPanel>& type)
{
    type.Field("_category", &CountedItemsCheatPanel::_category)
        .Field("_cheatIncrement", &CountedItemsCheatPanel::_cheatIncrement);
}

void CountedItemsCheatPanel::InjectDependencies(DependencyContainer& container)
{
    container.Resolve(_cheatPanel, _countedItemInstanceContainer);
    _countedItems = container.ResolveList<CountedItem>();
}

void CountedItemsCheatPanel::Init()
{
    _cheatPanel->AddDrawer(_category, { this, &CountedItemsCheatPanel::Draw });
    // Gathered once; Draw goes through this list each time.
    for (const auto& item : _countedItems)
        _countedItemsInstance.push_back(_countedItemInstanceContainer->GetInstance(item));
}

static std::string ToLowerCase(std::string text)
{
    // Taken as unsigned char because std::tolower is undefined for negative values other than EOF.
    std::ranges::transform(text, text.begin(), [](unsigned char letter) { return char(std::tolower(letter)); });
    return text;
}

void CountedItemsCheatPanel::Draw(Engine::DebugPage& page)
{
    page.Row([&] {
        page.Label("Search: ");
        page.Edit("Search", _cheatPanelSearch);
    });
    // The search looks in the item's id, while the row shows the asset's name. With nothing typed,
    // every item matches.
    for (const auto& instance : _countedItemsInstance)
        if (ToLowerCase(instance->GetItem().GetId()).find(ToLowerCase(_cheatPanelSearch)) != std::string::npos)
            page.Row([&] { DrawItem(page, *instance); });
}

void CountedItemsCheatPanel::DrawItem(Engine::DebugPage& page, CountedItemInstance& instance)
{
    page.Label(instance.GetItem().GetName());
    bool isChanged = EditCount(page, instance);
    // The plus in the format prints the sign: a step of 5 gives "+5" and "-5".
    if (page.Button(fmt::format("{:+}", _cheatIncrement))) {
        instance.TryReceive(_cheatIncrement);
        isChanged = true;
    }
    if (page.Button(fmt::format("{:+}", -_cheatIncrement))) {
        instance.TrySpend(_cheatIncrement);
        isChanged = true;
    }
    // Set by a press or an edit even when the change was refused; ShowCount then just repeats the
    // present count.
    if (isChanged)
        instance.ShowCount();
}

bool CountedItemsCheatPanel::EditCount(Engine::DebugPage& page, CountedItemInstance& instance)
{
    const int present = instance.GetCount();
    std::string text = std::to_string(present);
    page.Edit(instance.GetItem().GetName(), text);
    int wanted = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), wanted);
    // The whole text must be a number: "12a" is ignored, and so is a cleared field.
    if (error != std::errc() || end != text.data() + text.size() || wanted == present)
        return false;
    // All or nothing: with 3 owned and a maximum of 5, asking for 8 leaves 3. A negative number
    // changes nothing.
    if (wanted > present)
        instance.TryReceive(wanted - present);
    else if (wanted >= 0)
        instance.TrySpend(present - wanted);
    return true;
}

}
