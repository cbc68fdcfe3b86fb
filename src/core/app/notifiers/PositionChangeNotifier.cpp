#include "core/app/notifiers/PositionChangeNotifier.h"

#include "core/app/notifiers/DisposeNotifier.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "engine/content/FieldValue.h"

namespace Morvane::Core {

REGISTER_TYPE(DisposeNotifier);
REGISTER_TYPE(DestroyNotifier);
REGISTER_TYPE(PositionChangeNotifier);

void PositionChangeNotifier::Describe(Engine::TypeBuilder<PositionChangeNotifier>& type)
{
    type.Field("_epsilon", &PositionChangeNotifier::_epsilon);
}

void PositionChangeNotifier::OnUpdate()
{
    auto& transform = GetTransform();
    if (std::exchange(_seenVersion, transform.GetVersion()) == transform.GetVersion())
        return;
    const auto position = transform.GetPosition();
    if ((position - _oldPosition).SquaredLength() <= _epsilon)
        return;
    _oldPosition = position;
    PositionChanged.Raise(transform);
}

}
