/*
 * On start, makes an instance of the configured object at its own position and inserts that chip
 * into the cell of the chip it sits on.
 */
#include "match3/blocks/InsertChipOnStart.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "engine/SceneObject.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/ChipComponent.h"

namespace Morvane::Match3 {

REGISTER_TYPE(InsertChipOnStart);

void InsertChipOnStart::Describe(Engine::TypeBuilder<InsertChipOnStart>& type)
{
    type.Field("_chip", &InsertChipOnStart::_chip);
}

void InsertChipOnStart::InjectDependencies(Core::DependencyContainer& container) { container.Resolve(_instantiator); }

void InsertChipOnStart::OnStart()
{
    // This chip must lie in a cell by now, for the new one goes into the same cell.
    const auto cell = GetObject().Get<ChipComponent>()->GetCell();
    auto& inserted = _instantiator->Instantiate(*_chip, GetTransform().GetPosition());
    cell->InsertChip(*inserted.Get<ChipComponent>(), GenerationSource::Instantiation);
}

}
