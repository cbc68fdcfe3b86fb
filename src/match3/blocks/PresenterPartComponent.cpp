#include "match3/blocks/PresenterPartComponent.h"

#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Match3 {

REGISTER_TYPE(PresenterPartComponent);

void PresenterPartComponent::OnWake() { _parent = GetObject().GetParent(); }

void PresenterPartComponent::Dispose()
{
    if (_parent && GetObject().GetParent() != _parent)
        GetObject().SetParent(_parent.Get());
}

}
