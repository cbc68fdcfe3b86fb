/*
 * Lays elements out by a random search that can step back. PlaceAllElements sorts them by size,
 * TryPlaceAnywhere shuffles the cells and walks them, and TryPlace fits the first element and
 * hands the rest the cells that are left. A dead end returns false, and the level above goes on to
 * its next cell. Elements are turned during the search, but moved only when all that follow them
 * fit. _triesLeft is shared by all levels of the recursion.
 */
#include "match3/mechanics/layers/GenericPlacingArea.h"

#include "core/app/di/DependencyContainer.h"
#include "core/util/ICustomRandom.h"
#include "engine/Log.h"
#include "match3/board/GridSystem.h"
#include "match3/board/Match3Ids.h"
#include "match3/mechanics/layers/IPlaceable.h"

#include <algorithm>
#include <utility>

namespace Morvane::Match3 {

namespace {

    /// A narrow area with many things in it could be searched for hours.
    constexpr int MostTries = 200'000;

    int CountCells(const Engine::Ref<IPlaceable>& element)
    {
        const auto bounds = element->GetBounds();
        return bounds.Width * bounds.Height;
    }

    Engine::RectInt GetBoundsAt(const IPlaceable& element, Engine::Vector2Int position)
    {
        const auto bounds = element.GetBounds();
        return { position.X, position.Y, bounds.Width, bounds.Height };
    }

}

void GenericPlacingArea::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_gridSystem);
    _random = container.Resolve<Core::ICustomRandom>(Match3Ids::Random);
}

bool GenericPlacingArea::PlaceAllElements()
{
    if (_elements.empty()) {
        Engine::Log::Warning("Placing area has no objects to place", this);
        return false;
    }
    auto elements = _elements;
    // The largest goes first, while there is most room: 2 by 3 (6 cells) before 1 by 4 (4 cells).
    // Equal sizes keep their order, so the seed alone decides the arrangement.
    std::ranges::stable_sort(elements, std::greater(), CountCells);
    _triesLeft = MostTries;
    if (!TryPlaceAnywhere(_cellPositions, elements))
        Engine::Log::Warning("Placing area didn't find any variation to place. Using editor setup.", this);
    // True after a failed search as well: every turn was undone and nothing was moved.
    return true;
}

bool GenericPlacingArea::TryPlaceAnywhere(Positions cells, Elements elements)
{
    const int count = int(cells.size());
    for (int i = 0; i < count; ++i)
        std::swap(cells[size_t(i)], cells[size_t(_random->Next(i, count))]);
    return std::ranges::any_of(cells, [&](auto position) { return TryPlace(position, cells, elements); });
}

bool GenericPlacingArea::TryPlace(Engine::Vector2Int position, const Positions& cells, Elements elements)
{
    // Once this is used up, each further call fails at once and the whole search unwinds.
    if (--_triesLeft < 0)
        return false;
    auto& element = *elements.front();
    // isRotated is relative to how the element stood on entry, so one more turn restores it.
    const auto turnBack = [&element](bool isRotated) {
        if (isRotated)
            element.Rotate();
        return false;
    };
    bool isRotated = _random->Next(2) == 1;
    if (isRotated)
        element.Rotate();
    // The other orientation is tried only if the first doesn't fit here.
    if (!CanBePlaced(element, position, cells)) {
        element.Rotate();
        isRotated = !isRotated;
        if (!CanBePlaced(element, position, cells))
            return turnBack(isRotated);
    }
    if (const auto others = elements.subspan(1); !others.empty()) {
        auto free = cells;
        const auto taken = GetBoundsAt(element, position);
        std::erase_if(free, [&](auto cell) { return taken.Contains(cell); });
        if (!TryPlaceAnywhere(std::move(free), others))
            return turnBack(isRotated);
    }
    // Comes after the recursion, so the last element is moved first, and only when the arrangement
    // is complete.
    element.Place(position);
    return true;
}

bool GenericPlacingArea::CanBePlaced(
    const IPlaceable& element, Engine::Vector2Int position, const Positions& cells) const
{
    const auto bounds = GetBoundsAt(element, position);
    for (int x = bounds.X; x < bounds.GetXMax(); ++x)
        for (int y = bounds.Y; y < bounds.GetYMax(); ++y)
            if (std::ranges::find(cells, Engine::Vector2Int { x, y }) == cells.end() || !_gridSystem->GetCell({ x, y }))
                return false;
    return true;
}

}
