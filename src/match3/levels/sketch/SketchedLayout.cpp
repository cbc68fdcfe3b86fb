/*
 * Builds a layout in two parts: sections for the level builder's stages, and a list of the objects
 * on the board. The objects are gathered apart and join the "GridSystem" section only in Take,
 * which ends the work. Templates are written as the numbers that the origins factory gives for
 * them.
 */
#include "match3/levels/sketch/SketchedLayout.h"

#include "match3/levels/LevelBuilderOriginsFactory.h"

namespace Morvane::Match3 {

// Both are held by reference, so the factory must outlive the layout.
SketchedLayout::SketchedLayout(LevelBuilderOriginsFactory& origins)
    : _pieces(BoardPieces::Get())
    , _origins(origins)
{
}

int SketchedLayout::GetId(const BoardPieces::Template& origin) const { return _origins.GetId(origin); }

Core::DictionaryNode& SketchedLayout::SetObject(Core::DictionaryNode& place, const BoardPieces::Template& origin) const
{
    place.SetValue("Factory", GetId(origin));
    return place.SetDictionary("Object");
}

// The list keeps the order of the calls, so it is up to the callers which object comes first.
Core::DictionaryNode& SketchedLayout::AddObject(const BoardPieces::Template& origin)
{
    return SetObject(_objects->AddDictionary(), origin).SetDictionary("children");
}

void SketchedLayout::SetWeights(Core::DictionaryNode& section, std::string_view field,
    const Core::KeyValueList<BoardPieces::Template, int>& weights) const
{
    auto& items = section.SetDictionary(field).SetList("Items");
    // A weight of 0 is written like any other, so such a chip still stands in the list.
    for (const auto& [chip, weight] : weights) {
        auto& item = items.AddDictionary();
        item.SetValue("OriginId", GetId(chip));
        item.SetValue("Value", weight);
    }
}

void SketchedLayout::SetPlace(Core::DictionaryNode& section, std::string_view field, Engine::Vector2Int cell)
{
    auto& place = section.SetDictionary(field);
    place.SetValue("x", cell.X);
    place.SetValue("y", cell.Y);
}

void SketchedLayout::SetPlaces(
    Core::DictionaryNode& section, std::string_view field, const std::vector<Engine::Vector2Int>& cells)
{
    auto& places = section.SetList(field);
    for (const auto cell : cells) {
        auto& place = places.AddDictionary();
        place.SetValue("x", cell.X);
        place.SetValue("y", cell.Y);
    }
}

// Works only once, after everything has been added: it moves the objects into the grid and then
// gives the sections away, which leaves both pointers null.
std::unique_ptr<Core::DictionaryNode> SketchedLayout::Take(Engine::Vector2Int size)
{
    auto& grid = GetSection("GridSystem");
    grid.SetValue("width", size.X);
    grid.SetValue("height", size.Y);
    grid.SetNode("SynchronizableRoots", std::move(_objects));
    return std::move(_sections);
}

}
