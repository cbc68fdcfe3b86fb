/*
 * Holds the tutorial until the board is stable. Entry asks the stabilization system for a wait at
 * the order given in the asset, and the step finishes after it.
 */
#include "match3/tutorial/steps/WaitForFieldStabilizationAction.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/TypeBuilder.h"
#include "match3/board/stabilization/FieldStabilizationSystem.h"

namespace Morvane::Match3 {

REGISTER_TYPE(WaitForFieldStabilizationAction);

void WaitForFieldStabilizationAction::Describe(Engine::TypeBuilder<WaitForFieldStabilizationAction>& type)
{
    type.Field("Asset", &WaitForFieldStabilizationAction::_asset);
}

void WaitForFieldStabilizationAction::InjectDependencies(Core::DependencyContainer& container)
{
    BaseTutorialAction::InjectDependencies(container);
    container.Resolve(_stabilizationSystem);
}

void WaitForFieldStabilizationAction::OnEnterInternal()
{
    // The asset is read without a check, so it has to be set before entry.
    FinishAfter(_stabilizationSystem->WaitForStability(_asset->GetOrder()));
}

}
