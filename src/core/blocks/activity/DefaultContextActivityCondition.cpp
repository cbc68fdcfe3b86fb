/*
 * Watches the default controls context and raises the condition's change event when the state of
 * the configured control changes there. Injection fetches the context and must come before Init,
 * which subscribes to it.
 */
#include "core/blocks/activity/DefaultContextActivityCondition.h"

#include "core/app/controls/GameControlsSystem.h"
#include "core/app/di/DependencyContainer.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Core {

REGISTER_TYPE(DefaultContextActivityCondition);

void DefaultContextActivityCondition::Describe(Engine::TypeBuilder<DefaultContextActivityCondition>& type)
{
    type.Field("_gameControl", &DefaultContextActivityCondition::_gameControl);
}

void DefaultContextActivityCondition::InjectDependencies(DependencyContainer& container)
{
    _context = container.Resolve<GameControlsSystem>()->GetDefaultContext();
}

void DefaultContextActivityCondition::Init()
{
    _context->GameControlStateChanged.Add(this, &DefaultContextActivityCondition::OnStateChanged);
}

void DefaultContextActivityCondition::OnStateChanged(const GameControlRef& control)
{
    // Changes of other controls are passed over. The event carries no value, so listeners have to
    // ask ShouldBeActive.
    if (control == _gameControl)
        ShouldBeActiveChanged.Raise();
}

}
