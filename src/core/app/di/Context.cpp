/*
 * Composes the context anew each time it is enabled. The order matters: the root objects are
 * collected before installers can look below them, the instantiator is bound after the installers
 * have run, and injection waits until all of these bindings exist.
 */
#include "core/app/di/Context.h"

#include "core/app/di/DependencyInstaller.h"
#include "core/app/di/ObjectLifetimeHandler.h"
#include "engine/TypeBuilder.h"
#include "engine/content/FieldValue.h"

namespace Morvane::Core {

void Context::Describe(Engine::TypeBuilder<Context>& type)
{
    type.WakeOrder(Engine::WakeOrder::Context).Field("_installers", &Context::_installers);
}

void Context::OnEnabled()
{
    _isInitialized = false;
    _rootObjects.clear();
    Prepare();
    _container = std::make_unique<DependencyContainer>(GetParentContainers());
    Install();
    Inject();
    _isInitialized = true;
}

void Context::Install()
{
    for (const auto& installer : _installers)
        if (installer)
            installer->InstallBindings(*this);

    const auto handler = GetObject().Get<ObjectLifetimeHandler>();
    _instantiator = std::make_unique<Instantiator>(*_container, handler->GetLifetime());
    _container->Bind(*_instantiator);
}

void Context::Inject()
{
    const auto roots = _rootObjects; // injecting may add some, which are injected when they come
    for (const auto& root : roots)
        if (root)
            _container->InjectGameObject(*root);
    // Unlike the root objects, these are injected without a guard: an error leaves OnEnabled, and
    // the context stays uninitialized.
    for (const auto& instance : std::exchange(_injectionQueue, {}))
        _container->Inject(*instance);
}

void Context::ThrowNotFound(const std::string& type) const
{
    throw Engine::InvalidOperationError(
        "[IoC] Component of type '" + type + "' is not found for context '" + GetDisplayText() + "'");
}

}
