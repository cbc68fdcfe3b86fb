/*
 * Starts the preview of the zones and keeps the step open until the zone system reports its end.
 */
#include "match3/board/start/GridZonePreviewInvoker.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/TypeBuilder.h"
#include "match3/board/GridZoneSystem.h"

namespace Morvane::Match3 {

REGISTER_TYPE(GridZonePreviewInvoker);

void GridZonePreviewInvoker::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_gridZoneSystem);
}

Engine::Routine GridZonePreviewInvoker::Preview()
{
    // Must precede the wait, whose condition also holds before a preview has begun.
    _gridZoneSystem->StartPreview();
    co_await Engine::Until([this] { return !_gridZoneSystem->IsInPreview(); });
}

}
