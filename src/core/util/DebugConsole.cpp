/*
 * Lists recent log entries on a debug page while the behaviour is enabled; its close button
 * disables it, which also ends the drawing subscription.
 */
#include "core/util/DebugConsole.h"

#include "engine/DebugPage.h"
#include "engine/Log.h"
#include "engine/TypeBuilder.h"
#include "engine/World.h"
#include "engine/graphics/DebugGui.h"

#include <ranges>

namespace Morvane::Core {

REGISTER_TYPE(DebugConsole);

void DebugConsole::OnEnabled()
{
    Engine::World::Current().GetSystem<Engine::DebugGui>().Drawing.Add(WhileEnabled(this), &DebugConsole::Draw);
}

void DebugConsole::Draw(Engine::DebugPage& page)
{
    constexpr Engine::Color Colors[] = { { 1, 1, 1 }, { 1, 0.8f, 0.3f }, { 1, 0.45f, 0.4f } };
    page.Row([&] {
        page.Label("Console");
        if (page.Button("X"))
            SetEnabled(false);
    });
    // The level serves directly as an index into the three colours, so it must lie between 0 and
    // 2.
    for (const auto& [level, text, context] : Engine::Log::GetRecent() | std::views::reverse)
        page.Label(context.empty() ? text : text + " [" + context + "]", Colors[int(level)]);
}

}
