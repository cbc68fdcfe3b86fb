/*
 * Describes the order number as a field, so that it can be set in an asset.
 */
#include "match3/board/stabilization/FieldStabilizationOrder.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Match3 {

REGISTER_TYPE(FieldStabilizationOrder);

void FieldStabilizationOrder::Describe(Engine::TypeBuilder<FieldStabilizationOrder>& type)
{
    type.Field("_order", &FieldStabilizationOrder::_order);
}

}
