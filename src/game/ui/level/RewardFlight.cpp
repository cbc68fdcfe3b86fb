#include "game/ui/level/RewardFlight.h"

#include "engine/Easing.h"
#include "engine/SceneObject.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"

#include <algorithm>
#include <cmath>

namespace Morvane::Game {

REGISTER_TYPE(RewardFlight);

void RewardFlight::Describe(Engine::TypeBuilder<RewardFlight>& type)
{
    type.Field("_element", &RewardFlight::_element)
        .Field("_target", &RewardFlight::_target)
        .Field("_elementsAmount", &RewardFlight::_elementsAmount)
        .Field("_launchInterval", &RewardFlight::_launchInterval)
        .Field("_seconds", &RewardFlight::_seconds)
        .Field("_endScale", &RewardFlight::_endScale)
        .Field("_bend", &RewardFlight::_bend)
        .Field("_arrived", &RewardFlight::_arrived);
}

Engine::Routine RewardFlight::Fly(int amount, Engine::Handler<int> arrived)
{
    const int elements = std::min(_elementsAmount, amount);
    for (int i = 0; i < elements; ++i) {
        const int rest = i == elements - 1 ? amount % elements : 0;
        Start(FlyElement(amount / elements + rest, arrived));
        co_await Engine::Seconds(_launchInterval);
    }
    co_await Engine::Until([this] { return _flying == 0; });
}

Engine::Routine RewardFlight::FlyElement(int share, Engine::Handler<int> arrived)
{
    ++_flying;
    const Engine::Ref copy(Engine::SceneObject::Place(_element->Clone(), &GetObject()));
    const auto arc = MakeArc(_element->GetTransform().GetPosition(), _target->GetPosition());
    const Engine::Easing easing(Engine::Easing::Kind::InOutQuad);
    for (float time = 0; time < _seconds && copy; time += co_await Engine::NextFrame()) {
        const float part = easing.Evaluate(time / _seconds);
        copy->GetTransform().SetPosition(arc.GetPoint(part));
        copy->GetTransform().SetLocalScale(Engine::Vector3::One() * std::lerp(1.f, _endScale, part));
    }
    --_flying;
    if (copy)
        copy->Destroy();
    arrived(share);
    _arrived.Raise();
}

Core::BezierPath RewardFlight::MakeArc(Engine::Vector3 start, Engine::Vector3 end) const
{
    const Engine::Vector3 way = end - start;
    const Engine::Vector3 aside { -way.Y * _bend, way.X * _bend, 0 };
    return Core::BezierPath({ start, start + way * 0.3f + aside, start + way * 0.7f + aside, end });
}

}
