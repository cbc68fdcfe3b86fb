/*
 * Chooses vertices of a resting model by fur length, two coat ranges and boxes, then thins them
 * out so that no two are nearer than `_distance`. Without boxes nothing is found.
 */
#include "game/pet/VerticesGroup.h"

#include "engine/TypeBuilder.h"

#include <algorithm>

namespace Morvane::Game {

REGISTER_TYPE(VerticesGroup);

void VerticesGroup::Box::Describe(Engine::TypeBuilder<Box>& type)
{
    type.Field("from", &Box::From).Field("to", &Box::To);
}

bool VerticesGroup::Box::Contains(Engine::Vector3 point) const
{
    const auto isBetween = [](float value, float from, float to) { return value >= from && value <= to; };
    return isBetween(point.X, From.X, To.X) && isBetween(point.Y, From.Y, To.Y) && isBetween(point.Z, From.Z, To.Z);
}

void VerticesGroup::Describe(Engine::TypeBuilder<VerticesGroup>& type)
{
    type.Field("_boxes", &VerticesGroup::_boxes)
        .Field("_distance", &VerticesGroup::_distance)
        .Field("_minFurLength", &VerticesGroup::_minFurLength)
        .Field("_lightness", &VerticesGroup::_lightness)
        .Field("_darkness", &VerticesGroup::_darkness);
}

std::vector<size_t> VerticesGroup::Find(const Engine::Model& model) const
{
    std::vector<size_t> found;
    for (size_t i = 0; i < model.Vertices.size(); ++i) {
        // Only vertices already chosen are compared, so the first in the model's order wins. With
        // a distance of 0.1 and vertices at 0, 0.06 and 0.12 in a row, the second is dropped and
        // the third kept.
        const auto isNear = [&](size_t other) {
            return (model.Vertices[other].Position - model.Vertices[i].Position).Length() < _distance;
        };
        if (Contains(model.Vertices[i]) && std::ranges::none_of(found, isNear))
            found.push_back(i);
    }
    // Sorting waits until the choice is made, since `found` would otherwise change the order of
    // the choosing; equal heights keep the model's order.
    std::ranges::stable_sort(found, {}, [&](size_t vertex) { return model.Vertices[vertex].Position.Y; });
    return found;
}

bool VerticesGroup::Contains(const Engine::Model::Vertex& vertex) const
{
    const auto isWithin = [](float value, Engine::Vector2 range) { return value >= range.X && value <= range.Y; };
    // Both ends of each range belong to it, as do the faces of a box.
    return vertex.Coat.W >= _minFurLength && isWithin(vertex.Coat.X, _lightness) && isWithin(vertex.Coat.Y, _darkness) &&
        std::ranges::any_of(_boxes, [&](const Box& box) { return box.Contains(vertex.Position); });
}

}
