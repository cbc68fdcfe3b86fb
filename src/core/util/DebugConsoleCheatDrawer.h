#pragma once

#include "core/app/di/IInjectable.h"
#include "core/util/CheatPanel.h"
#include "core/util/DebugConsole.h"

namespace Morvane::Core {

/// Lets developers open the console from their panel, which makes room for it.
class DebugConsoleCheatDrawer final : public BaseBehaviour, public IInjectable {
public:
    static void Describe(Engine::TypeBuilder<DebugConsoleCheatDrawer>& type);

private:
    void InjectDependencies(DependencyContainer& container) override;

    void DrawCheats(Engine::DebugPage& page);

    CheatPanel::Category _category;
    Engine::Ref<DebugConsole> _console;

    Engine::Ref<CheatPanel> _cheatPanel;
};

}
