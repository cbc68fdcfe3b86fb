/*
 * Adds a button to the developer panel that swaps the panel for the console, registering it during
 * injection as soon as the panel is resolved.
 */
#include "core/util/DebugConsoleCheatDrawer.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Core {

REGISTER_TYPE(DebugConsoleCheatDrawer);

void DebugConsoleCheatDrawer::Describe(Engine::TypeBuilder<DebugConsoleCheatDrawer>& type)
{
    type.Field("_category", &DebugConsoleCheatDrawer::_category).Field("_console", &DebugConsoleCheatDrawer::_console);
}

void DebugConsoleCheatDrawer::InjectDependencies(DependencyContainer& container)
{
    container.Resolve(_cheatPanel);
    _cheatPanel->AddDrawer(_category, { this, &DebugConsoleCheatDrawer::DrawCheats });
}

void DebugConsoleCheatDrawer::DrawCheats(Engine::DebugPage& page)
{
    page.Space(0.5f);
    if (page.Button("ShowConsole")) {
        // Hiding the panel also gives back the pointers that it had turned off, so the game can be
        // touched beneath the console.
        _cheatPanel->Hide();
        _console->SetEnabled(true);
    }
    page.Space(0.5f);
}

}
