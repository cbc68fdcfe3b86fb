/*
 * Puts the layers around a board's chips into its layout: grass and ice from drawings, toys and
 * blankets from places given in numbers. LayersSketch::AddTo collects the places of grass and toys
 * while it adds them, since the area for moving toys needs both lists. Only the drawings are
 * turned round by the board's height; the numbers must count y upwards already.
 */
#include "match3/levels/sketch/LayersSketch.h"

#include "engine/TypeBuilder.h"
#include "match3/levels/sketch/SketchMarks.h"
#include "match3/levels/sketch/SketchedLayout.h"

namespace Morvane::Match3 {

static void AddBlanket(SketchedLayout& layout, const LayersSketch::Blanket& blanket, int priority)
{
    std::vector<Engine::Vector2Int> cells;
    // The cells at GetXMax and GetYMax themselves are no longer covered.
    for (int y = blanket.Area.Y; y < blanket.Area.GetYMax(); ++y)
        for (int x = blanket.Area.X; x < blanket.Area.GetXMax(); ++x)
            cells.push_back({ x, y });
    auto& veil = layout.AddObject("blanket").SetDictionary("Veil_0");
    veil.SetValue("chipTagToConsume", blanket.Chips);
    veil.SetValue("amountToConsume", blanket.Count);
    veil.SetValue("consumePriority", priority);
    SketchedLayout::SetPlaces(veil, "cellsPosition", cells);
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

void LayersSketch::AddTo(SketchedLayout& layout, int height) const
{
    std::vector<Engine::Vector2Int> grown;
    for (const auto& mark : FindMarks(Grass, height, "12")) {
        auto& grass = layout.AddObject("grass").SetDictionary("UnderlayComponent_0");
        SketchedLayout::SetPlace(grass, "cellGridPosition", mark.Place);
        // FindMarks lets only '1' and '2' through, so the digit's distance from '0' is the health:
        // '2' gives 2.
        grass.SetValue("health", mark.Letter - '0');
        grown.push_back(mark.Place);
    }
    for (const auto& mark : FindMarks(Ice, height, "*"))
        SketchedLayout::SetPlace(layout.AddObject("ice").SetDictionary("Overlay_0"), "cellGridPosition", mark.Place);
    std::vector<Engine::Vector2Int> hidden;
    // The key names the toy's template; AddObject throws when there is none of that name.
    for (const auto& [toy, place] : Toys) {
        SketchedLayout::SetPlace(layout.AddObject(toy).SetDictionary("HiddenObject_0"), "gridPos", place);
        hidden.push_back(place);
    }
    if (AreToysMoved) {
        auto& area = layout.AddObject("toy-area").SetDictionary("HiddenObjectsPlacingArea_0");
        SketchedLayout::SetPlaces(area, "cells", grown);
        SketchedLayout::SetPlaces(area, "hiddenObjectsPositions", hidden);
    }
    // The blankets are numbered as they are listed, from 0 for the first.
    int priority = 0;
    for (const auto& blanket : Blankets)
        AddBlanket(layout, blanket, priority++);
}

}
