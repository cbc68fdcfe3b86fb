#include "match3/levels/sketch/LayersSketch.h"

#include "engine/TypeBuilder.h"
#include "match3/levels/sketch/LayoutText.h"
#include "match3/levels/sketch/SketchMarks.h"

#include <fmt/format.h>

#include <functional>

namespace Morvane::Match3 {

namespace {

    constexpr int GrassOrigin = 200;
    constexpr int IceOrigin = 201;
    constexpr int BlanketOrigin = 208;
    constexpr int ToyAreaOrigin = 209;
    constexpr int FirstToyOrigin = 210;

    std::string DescribeLayer(int origin, const char* part, const std::string& fields)
    {
        return LayoutText::DescribeObject(origin, fmt::format(R"("{}_0": {{ {} }})", part, fields));
    }

    template <class Items, class Projection>
    std::string DescribePlaces(const Items& items, const Projection& projection)
    {
        std::vector<std::string> places;
        for (const auto& item : items)
            places.push_back(LayoutText::DescribePlace(projection(item)));
        return fmt::format("[ {} ]", fmt::join(places, ", "));
    }

    std::string DescribeBlanket(const LayersSketch::Blanket& blanket, size_t priority)
    {
        std::vector<Engine::Vector2Int> cells;
        for (int y = blanket.Area.Y; y < blanket.Area.GetYMax(); ++y)
            for (int x = blanket.Area.X; x < blanket.Area.GetXMax(); ++x)
                cells.push_back({ x, y });
        return DescribeLayer(BlanketOrigin, "Veil",
            fmt::format(
                R"("chipTagToConsume": "{}", "amountToConsume": {}, "consumePriority": {}, "cellsPosition": {})",
                blanket.Chips, blanket.Count, priority, DescribePlaces(cells, std::identity())));
    }

}

void LayersSketch::Blanket::Describe(Engine::TypeBuilder<Blanket>& type)
{
    type.Field("chips", &Blanket::Chips).Field("count", &Blanket::Count).Field("area", &Blanket::Area);
}

void LayersSketch::Describe(Engine::TypeBuilder<LayersSketch>& type)
{
    type.Field("grass", &LayersSketch::Grass)
        .Field("ice", &LayersSketch::Ice)
        .Field("toys", &LayersSketch::Toys)
        .Field("moveToys", &LayersSketch::AreToysMoved)
        .Field("blankets", &LayersSketch::Blankets);
}

std::vector<std::string> LayersSketch::DescribeObjects(int height) const
{
    std::vector<std::string> objects;
    const auto grass = FindMarks(Grass, height, "12");
    for (const auto& mark : grass)
        objects.push_back(DescribeLayer(GrassOrigin, "UnderlayComponent",
            fmt::format(
                R"("cellGridPosition": {}, "health": {})", LayoutText::DescribePlace(mark.Place), mark.Letter - '0')));
    for (const auto& mark : FindMarks(Ice, height, "*"))
        objects.push_back(
            DescribeLayer(IceOrigin, "Overlay", R"("cellGridPosition": )" + LayoutText::DescribePlace(mark.Place)));
    for (const auto& [toy, place] : Toys)
        objects.push_back(DescribeLayer(
            FirstToyOrigin + int(toy), "HiddenObject", R"("gridPos": )" + LayoutText::DescribePlace(place)));
    if (AreToysMoved)
        objects.push_back(DescribeLayer(ToyAreaOrigin, "HiddenObjectsPlacingArea",
            fmt::format(R"("cells": {}, "hiddenObjectsPositions": {})",
                DescribePlaces(grass, [](const auto& mark) { return mark.Place; }),
                DescribePlaces(Toys, [](const auto& toy) { return toy.second; }))));
    for (size_t i = 0; i < Blankets.size(); ++i)
        objects.push_back(DescribeBlanket(Blankets[i], i));
    return objects;
}

}
