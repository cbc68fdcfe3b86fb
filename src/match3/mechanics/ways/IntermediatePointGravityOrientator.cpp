/*
 * Turns the intermediate point of a flight so that it lies in the direction of gravity at the
 * chip's cell. This happens when the flight is activated.
 */
#include "match3/mechanics/ways/IntermediatePointGravityOrientator.h"

#include "core/presentation/movement/FixedIntermediatePointMovementController.h"
#include "engine/Quaternion.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/presentation/hud/flights/GoalFlightPresenter.h"

namespace Morvane::Match3 {

REGISTER_TYPE(IntermediatePointGravityOrientator);

void IntermediatePointGravityOrientator::Describe(Engine::TypeBuilder<IntermediatePointGravityOrientator>& type)
{
    type.Field("_controller", &IntermediatePointGravityOrientator::_controller);
}

void IntermediatePointGravityOrientator::OnWake()
{
    GetObject().Get<GoalFlightPresenter>()->Activating.Add(this, &IntermediatePointGravityOrientator::OrientByGravity);
}

void IntermediatePointGravityOrientator::OrientByGravity(ChipComponent& chip)
{
    const auto cell = chip.GetCell();
    // A chip that is no longer in a cell uses the default gravity.
    const auto down = GetOffset(cell ? cell->GetGravity() : CellComponent::DefaultGravity);
    // For gravity to the right, (1, 0), this is a quarter turn, and an offset of (0, -2) becomes
    // (2, 0). For gravity downwards nothing changes.
    const auto turn = Engine::Quaternion::Between({ 0, -1, 0 }, Engine::Vector3(Engine::Vector2(down)));
    // Expects the offset still to be as it was set up for a downward fall.
    _controller->SetIntermediatePointOffset(turn * _controller->GetIntermediatePointOffset());
}

}
