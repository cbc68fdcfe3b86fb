#pragma once

#include "core/app/di/IInjectable.h"
#include "core/util/CheatPanel.h"

namespace Morvane::Core {

class LoadingSystem;
class LowMemoryNotificationSystem;

/// Shows developers whether anything is left behind, and how the game behaves when memory runs short.
class MemoryManagementCheatDrawer final : public BaseBehaviour, public IInjectable {
public:
    static void Describe(Engine::TypeBuilder<MemoryManagementCheatDrawer>& type);

    void InjectDependencies(DependencyContainer& container) override;

private:
    void DrawCheats(Engine::DebugPage& page);

    CheatPanel::Category _category;

    Engine::Ref<LoadingSystem> _loadingSystem;
    Engine::Ref<LowMemoryNotificationSystem> _lowMemoryNotificationSystem;
};

}
