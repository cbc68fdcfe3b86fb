/*
 * Records the local transform once on waking, and writes it back at each enabling and on disposal.
 */
#include "match3/blocks/InitialPositionSaver.h"

#include "engine/Transform.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Match3 {

REGISTER_TYPE(InitialPositionSaver);

void InitialPositionSaver::OnWake()
{
    _initialPosition = GetTransform().GetLocalPosition();
    _initialScale = GetTransform().GetLocalScale();
    _initialRotation = GetTransform().GetLocalRotation();
}

void InitialPositionSaver::Restore()
{
    // Before waking nothing has been recorded, and the unset fields would overwrite the transform.
    if (!HasWoken())
        return;
    GetTransform().SetLocalPosition(_initialPosition);
    GetTransform().SetLocalScale(_initialScale);
    GetTransform().SetLocalRotation(_initialRotation);
}

}
