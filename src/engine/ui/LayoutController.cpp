/*
 * Keeps a controller on the LayoutSystem's list while it is enabled, and has the order checked
 * again when its parent changes.
 */
#include "engine/ui/LayoutController.h"

#include "engine/ui/LayoutSystem.h"

namespace Morvane::Engine {

void LayoutController::OnEnabled() { World::Current().GetSystem<LayoutSystem>().Add(*this); }

void LayoutController::OnDisabled() { World::Current().GetSystem<LayoutSystem>().Remove(*this); }

void LayoutController::OnParentChanged() { World::Current().GetSystem<LayoutSystem>().MarkOrderChanged(); }

}
