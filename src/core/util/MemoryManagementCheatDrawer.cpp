/*
 * Adds a page section to the cheat panel that shows counts of live objects and event handlers and
 * offers switches for memory warnings and scene loading. InjectDependencies fetches the two
 * systems and registers DrawCheats, which asks them for their state at each call and keeps no
 * copy. The buttons carry that state in their text and act on the systems directly.
 */
#include "core/util/MemoryManagementCheatDrawer.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/scenes/LoadingSystem.h"
#include "core/app/services/LowMemoryNotificationSystem.h"
#include "engine/FormatText.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Core {

REGISTER_TYPE(MemoryManagementCheatDrawer);

void MemoryManagementCheatDrawer::Describe(Engine::TypeBuilder<MemoryManagementCheatDrawer>& type)
{
    type.Field("_category", &MemoryManagementCheatDrawer::_category);
}

void MemoryManagementCheatDrawer::InjectDependencies(DependencyContainer& container)
{
    // The systems are resolved before the drawer is registered, as DrawCheats uses both without
    // testing them.
    container.Resolve(_loadingSystem, _lowMemoryNotificationSystem);
    container.Resolve<CheatPanel>()->AddDrawer(_category, { this, &MemoryManagementCheatDrawer::DrawCheats });
}

void MemoryManagementCheatDrawer::DrawCheats(Engine::DebugPage& page)
{
    const auto getState = [](bool isEnabled) { return isEnabled ? "Enabled" : "Disabled"; };
    auto& memory = *_lowMemoryNotificationSystem;
    page.Label(Engine::FormatText("Live objects: {0}", Engine::Object::CountAlive()));
    page.Label(Engine::FormatText("Event handlers: {0}", Engine::EventHandlerCount));
    page.Space();
    if (page.Button(Engine::FormatText("Memory Warning Severity: {0}", memory.GetMemoryWarningSeverity())))
        memory.IncrementMemoryWarningSeverity();
    if (page.Button("Trigger Low Memory Warning"))
        memory.TriggerLowMemoryWarning();
    page.Space();
    const bool isLocked = memory.IsLowMemoryWarningLocked();
    // The label speaks of notifications, the system of a lock, so the state is turned round:
    // locked reads "Disabled", and a press then unlocks.
    if (page.Button(Engine::FormatText("Memory Warning Notifications: {0}", getState(!isLocked))))
        memory.SetLowMemoryWarningLocked(!isLocked);
    page.Space();
    const bool isOptimized = _loadingSystem->IsLoadingOptimizationEnabled();
    if (page.Button(Engine::FormatText("[LoadingSystem] Scene Loading Optimizations: {0}", getState(isOptimized))))
        _loadingSystem->SetLoadingOptimizationEnabled(!isOptimized);
}

}
