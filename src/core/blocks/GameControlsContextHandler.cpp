/*
 * Pushes a controls context named after the scene in Init, which needs the controls system from
 * the injection before it. The handle that comes back is kept until Dispose releases it.
 */
#include "core/blocks/GameControlsContextHandler.h"

#include "core/app/controls/GameControlsSystem.h"
#include "core/app/di/DependencyContainer.h"
#include "engine/Scene.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "engine/content/FieldValue.h"

namespace Morvane::Core {

REGISTER_TYPE(GameControlsContextHandler);

void GameControlsContextHandler::Describe(Engine::TypeBuilder<GameControlsContextHandler>& type)
{
    type.Field("_initialMode", &GameControlsContextHandler::_initialMode);
}

void GameControlsContextHandler::InjectDependencies(DependencyContainer& container)
{
    container.Resolve(_controlsSystem);
}

void GameControlsContextHandler::Init()
{
    const auto context = std::make_shared<GameControlsContext>(GetObject().GetScene()->GetName());
    // The initial mode is optional. If there is one, it is enabled before the push, so the context
    // arrives with it.
    if (_initialMode)
        context->EnableModeForGood(_initialMode);
    _contextHandle = _controlsSystem->PushContext(context);
}

}
