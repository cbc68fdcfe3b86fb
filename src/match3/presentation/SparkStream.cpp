/*
 * Keeps a fixed set of sparks and reuses each as soon as its life is over. OnEnabled staggers
 * their ages, OnMotion advances them and replaces those that are due through CreateSpark, and Fill
 * works out place and size from the age.
 */
#include "match3/presentation/SparkStream.h"

#include "engine/Clock.h"
#include "engine/Random.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "engine/graphics/PictureShape.h"

#include <cmath>
#include <numbers>

namespace Morvane::Match3 {

REGISTER_TYPE(SparkStream);

void SparkStream::Describe(Engine::TypeBuilder<SparkStream>& type)
{
    type.Base<Renderer>()
        .Field("_picture", &SparkStream::_picture)
        .Field("_count", &SparkStream::_count)
        .Field("_size", &SparkStream::_size)
        .Field("_distance", &SparkStream::_distance)
        .Field("_fall", &SparkStream::_fall)
        .Field("_seconds", &SparkStream::_seconds);
}

void SparkStream::OnEnabled()
{
    _sparks.assign(size_t(_count), {});
    // With 4 sparks the ages are -0.25, -0.5, -0.75 and -1, so they start a quarter of a life
    // apart.
    for (int i = 0; i < _count; ++i)
        _sparks[size_t(i)].Age = -float(i + 1) / float(_count);
}

void SparkStream::OnMotion()
{
    for (auto& spark : _sparks) {
        // A waiting spark is due at 0, a flying one at 1.
        const float end = spark.Age < 0 ? 0.f : 1.f;
        spark.Age += Engine::Clock::GetDelta() / _seconds;
        // What goes beyond the end carries over, 1.1 becoming 0.1, so the spacing between sparks
        // holds.
        if (spark.Age >= end)
            spark = CreateSpark(spark.Age - std::floor(spark.Age));
    }
    MarkChanged();
}

SparkStream::Spark SparkStream::CreateSpark(float age) const
{
    const float angle = Engine::Random::Range(0.f, 2 * std::numbers::pi_v<float>);
    const float distance = _distance * Engine::Random::Range(0.3f, 1.f);
    return { age, GetTransform().GetPosition(), Engine::Vector3(std::cos(angle), std::sin(angle)) * distance,
        _size * Engine::Random::Range(0.6f, 1.2f) };
}

void SparkStream::Fill(Engine::Mesh& mesh, const Engine::Matrix&, const Engine::Color& tint)
{
    constexpr Engine::Rect Whole { -0.5f, -0.5f, 1, 1 };
    for (const auto& spark : _sparks) {
        if (spark.Age < 0)
            continue;
        const float size = spark.Size * (1 - spark.Age);
        // The fall grows with the square of the age while the way grows evenly, which curves the
        // path: with _fall at 0.1, half a life brings 0.025.
        const auto fall = Engine::Vector3(0, _fall * spark.Age * spark.Age);
        const auto place = Engine::Matrix::Of(spark.Start + spark.Way * spark.Age - fall, {}, { size, size, 1 });
        Engine::FillPicture(mesh, place, _picture.Get(), Whole, tint, 1, Whole);
    }
}

}
