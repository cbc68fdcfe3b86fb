/*
 * Runs the activity steps that let the player pick a skin and that later keep the choice. A
 * decorate step looks up the decoration in its target, publishes the decorating type and finishes
 * when the decorating routine does. Since it asks for saving later, a commit step has to follow
 * for the choice to be kept. A decoration that is not found does not hold up the activity: the
 * step still finishes.
 */
#include "game/rooms/decorations/DecorationSteps.h"

#include "core/app/di/DependencyContainer.h"
#include "core/state/variables/DataVariablesManager.h"
#include "engine/Log.h"
#include "engine/TypeBuilder.h"
#include "game/rooms/decorations/DecorationsManager.h"

namespace Morvane::Game {

REGISTER_TYPE(ActivityActionStartDecorateRoom);
REGISTER_TYPE(ActivityActionStartDecoratePet);
REGISTER_TYPE(ActivityActionDecorateRoom);
REGISTER_TYPE(ActivityActionDecoratePet);
REGISTER_TYPE(ActivityActionDecorateRoomCommit);
REGISTER_TYPE(ActivityActionDecoratePetCommit);

void DecorationStep::LogMissing(const DecorationId& decoration) const
{
    Engine::Log::Error(Target.GetDescription() + " does not contain decoration " + decoration.GetPath());
}

void DecorateStep::Describe(Engine::TypeBuilder<DecorateStep>& type)
{
    type.Field("decoration", &DecorateStep::_decoration)
        .Field("decoratingMode", &DecorateStep::_decoratingMode)
        .Field("decoratingTypeVariable", &DecorateStep::_decoratingTypeVariable)
        .Field("decoratingTypeId", &DecorateStep::_decoratingTypeId);
}

void DecorateStep::InjectDependencies(Core::DependencyContainer& container)
{
    // The base call resolves the managers inside Target; without it, Target.Get() in OnEnter would
    // have nothing to ask.
    DecorationStep::InjectDependencies(container);
    container.Resolve(_dataVariablesManager);
}

void DecorateStep::OnEnter()
{
    const auto decoration = Target.Get().FindDecoration(_decoration);
    if (!decoration) {
        LogMissing(*_decoration);
        return Finish();
    }
    // Set before Decorate is called, so that whatever this call sets off already reads the new
    // type.
    _dataVariablesManager->GetVariableShared<Engine::AssetRef<DecoratingTypeId>>(_decoratingTypeVariable)
        ->SetValue(_decoratingTypeId);
    // The step stays open until the routine returned by Decorate has ended.
    FinishAfter(decoration->Decorate(_decoratingMode, DecorationController::Saving::Later));
}

void ActivityActionDecorateRoomCommit::Describe(Engine::TypeBuilder<ActivityActionDecorateRoomCommit>& type)
{
    type.Field("decoration", &ActivityActionDecorateRoomCommit::_decoration)
        .Field("skinIndex", &ActivityActionDecorateRoomCommit::_skinIndex);
}

void ActivityActionDecorateRoomCommit::InjectDependencies(Core::DependencyContainer& container)
{
    DecorationStep::InjectDependencies(container);
    container.Resolve(_decorationsManager);
}

void ActivityActionDecorateRoomCommit::OnEnter()
{
    // A decoration in the current room commits the skin it shows, and _skinIndex is ignored. For
    // one that is not there, no controller can be asked, so _skinIndex (1 by default) goes
    // straight into its state, which GetState creates if needed.
    if (const auto decoration = Target.Get().FindDecoration(_decoration))
        decoration->CommitSkin();
    else
        _decorationsManager->GetState(_decoration).SkinIndex = _skinIndex;
    Finish();
}

void ActivityActionDecoratePetCommit::Describe(Engine::TypeBuilder<ActivityActionDecoratePetCommit>& type)
{
    type.Field("decoration", &ActivityActionDecoratePetCommit::_decoration);
}

void ActivityActionDecoratePetCommit::OnEnter()
{
    // Unlike a room decoration, one that the pet lacks gets no stored index, just a log entry.
    if (const auto decoration = Target.Get().FindDecoration(_decoration))
        decoration->CommitSkin();
    else
        LogMissing(*_decoration);
    Finish();
}

}
