/*
 * Lets the base lay out the hidden objects that the level assigns to this area, then checks the
 * result. The level names them by position, so FindElements turns positions into objects before
 * the search moves them. ValidatePlacement only logs what doesn't fit and changes nothing.
 */
#include "match3/mechanics/layers/HiddenObjectsPlacingArea.h"

#include "core/app/di/DependencyContainer.h"
#include "core/state/State.h"
#include "engine/Log.h"
#include "engine/TypeBuilder.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/mechanics/layers/HiddenObject.h"
#include "match3/mechanics/layers/HiddenObjectProvider.h"

#include <fmt/ranges.h>

#include <algorithm>

namespace Morvane::Match3 {

REGISTER_TYPE(HiddenObjectsPlacingArea);

namespace {

    std::string Join(const std::vector<Engine::Vector2Int>& positions, const char* between)
    {
        // Two positions with ", " between give "(1, 2), (3, 4)", none give an empty text.
        std::vector<std::string> texts;
        for (const auto position : positions)
            texts.push_back(fmt::format("({}, {})", position.X, position.Y));
        return fmt::format("{}", fmt::join(texts, between));
    }

}

void HiddenObjectsPlacingArea::InjectDependencies(Core::DependencyContainer& container)
{
    GenericPlacingArea::InjectDependencies(container);
    container.Resolve(_hiddenObjects);
}

void HiddenObjectsPlacingArea::Sync(Core::State& state)
{
    state.Sync("cells", _cellPositions);
    state.Sync("hiddenObjectsPositions", _hiddenObjectsPositions);
}

void HiddenObjectsPlacingArea::OnLevelBuilt()
{
    // Has to come before the placing, which changes the corners that are compared here.
    FindElements();
    // A failed search passes too, so the editor's setup is checked in the same way.
    if (PlaceAllElements())
        ValidatePlacement();
}

void HiddenObjectsPlacingArea::FindElements()
{
    const auto& objects = _hiddenObjects->GetHiddenObjects();
    for (const auto position : _hiddenObjectsPositions) {
        // Only the minimum corner matches. A position elsewhere inside an object finds nothing and
        // throws, before anything is placed.
        const auto found =
            std::ranges::find(objects, position, [](const auto& object) { return object->GetBounds().GetMin(); });
        if (found == objects.end())
            throw Engine::InvalidOperationError("There is no hidden object at " + Join({ position }, ""));
        _elements.push_back(*found);
    }
}

void HiddenObjectsPlacingArea::ValidatePlacement() const
{
    Positions uncovered;
    Positions notPlaced;
    const auto isInArea = [this](Engine::Vector2Int position) {
        return std::ranges::find(_cellPositions, position) != _cellPositions.end();
    };
    for (const auto& object : _hiddenObjects->GetHiddenObjects()) {
        const bool isElement = std::ranges::find(_elements, Engine::Ref<IPlaceable>(object)) != _elements.end();
        Positions cells;
        // Looks only at cells that still have an underlay, others aren't judged.
        for (const auto& cell : object->GetCellsToRelease())
            if (isInArea(cell->GetGridPosition()) != isElement)
                cells.push_back(cell->GetGridPosition());
        // An element reports each such cell, another object is listed once by its corner, however
        // many cells it has in the area.
        if (isElement)
            uncovered.insert(uncovered.end(), cells.begin(), cells.end());
        else if (!cells.empty())
            notPlaced.push_back(object->GetBounds().GetMin());
    }
    const auto area = fmt::format("Placing area ({}) with hidden objects ", _cellPositions.size());
    if (!uncovered.empty())
        Engine::Log::Error(area + "has uncovered cells: " + Join(uncovered, ", "), this);
    if (!notPlaced.empty())
        Engine::Log::Error(
            area + fmt::format("has {} not placed hidden objects: ", notPlaced.size()) + Join(notPlaced, " | "), this);
}

}
