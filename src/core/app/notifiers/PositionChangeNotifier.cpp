/*
 * Compares the position on update with the one last told and raises the events once it has moved
 * far enough; the subclasses choose between world and local position.
 */
#include "core/app/notifiers/PositionChangeNotifier.h"

#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "engine/content/FieldValue.h"

namespace Morvane::Core {

REGISTER_TYPE(PositionChangeNotifier);
REGISTER_TYPE(UIPositionChangeNotifier);

void BasePositionChangeNotifier::Describe(Engine::TypeBuilder<BasePositionChangeNotifier>& type)
{
    type.Field("_epsilon", &BasePositionChangeNotifier::_epsilon)
        .Field("_positionChanged", &BasePositionChangeNotifier::_positionChanged);
}

void BasePositionChangeNotifier::OnUpdate()
{
    auto& transform = GetTransform();
    if (std::exchange(_seenVersion, transform.GetVersion()) == transform.GetVersion())
        return;
    const auto position = ReadPosition();
    // Both sides are squared: an epsilon of 0.01 lets through moves longer than 0.1.
    if ((position - _oldPosition).SquaredLength() <= _epsilon)
        return;
    // Kept only when the move is told, so small steps add up until they count.
    _oldPosition = position;
    PositionChanged.Raise(transform);
    _positionChanged.Raise();
}

Engine::Vector3 PositionChangeNotifier::ReadPosition() const { return GetTransform().GetPosition(); }

Engine::Vector3 UIPositionChangeNotifier::ReadPosition() const { return GetTransform().GetLocalPosition(); }

}
