/*
 * Registers the notifier and describes its event to content, which can then react when the
 * object's children change.
 */
#include "core/blocks/TransformChildrenChangeNotifier.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Core {

REGISTER_TYPE(TransformChildrenChangeNotifier);

void TransformChildrenChangeNotifier::Describe(Engine::TypeBuilder<TransformChildrenChangeNotifier>& type)
{
    type.Field("_transformChildrenChanged", &TransformChildrenChangeNotifier::TransformChildrenChanged);
}

}
