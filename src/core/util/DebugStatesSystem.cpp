/*
 * Keeps captioned writers in the order of their registration and runs them on demand: Dump calls
 * each of them, the panel's tab only those that are unfolded. Without a developer panel, Init adds
 * neither the tab nor the built-in writers, but other systems can still register theirs and use
 * Dump.
 */
#include "core/util/DebugStatesSystem.h"

#include "core/app/di/Instantiator.h"
#include "core/util/CheatPanel.h"
#include "core/util/DebugWriters.h"
#include "core/util/TextUtils.h"
#include "engine/Log.h"
#include "engine/TypeBuilder.h"

#include <algorithm>

namespace Morvane::Core {

REGISTER_TYPE(DebugStatesSystem);

void DebugStatesSystem::Describe(Engine::TypeBuilder<DebugStatesSystem>& type)
{
    type.Field("_category", &DebugStatesSystem::_category);
}

void DebugStatesSystem::InjectDependencies(DependencyContainer& container)
{
    _cheatPanel = container.ResolveOptional<CheatPanel>();
    _instantiator = container.ResolveOptional<Instantiator>();
}

void DebugStatesSystem::Init()
{
    if (!_cheatPanel)
        return;
    _cheatPanel->AddDrawer(_category, { this, &DebugStatesSystem::DrawDebugState });
    // Shared ownership keeps these objects alive, since their own methods are what they register
    // as writers.
    _ownWriters = { _instantiator->InstantiateObject<SystemInfoDebugWriter>(),
        _instantiator->InstantiateObject<BuildInfoDebugWriter>(),
        _instantiator->InstantiateObject<PropertiesDebugWriter>() };
}

void DebugStatesSystem::RegisterWriter(std::string caption, Writer writer)
{
    // The writer alone is compared, so two different writers may share a caption.
    if (std::ranges::find(_writers, writer, &Entry::Write) == _writers.end())
        _writers.push_back({ std::move(caption), std::move(writer), false });
}

void DebugStatesSystem::UnregisterWriter(const Writer& writer)
{
    std::erase_if(_writers, [&](const Entry& entry) { return entry.Write == writer; });
}

std::string DebugStatesSystem::Dump() const
{
    std::string text;
    for (const auto& [caption, write, isOpened] : _writers) {
        if (!text.empty())
            text += "\n";
        text += "[" + caption + "]\n";
        // One failing writer does not end the dump: what it had written so far stays, its message
        // follows, and the next section begins.
        try {
            write(text);
        } catch (const std::exception& error) {
            Engine::Log::Error("Exception while dumping debug state for " + caption, this);
            Engine::Log::Error(error.what(), this);
            text += error.what();
        }
    }
    return text;
}

void DebugStatesSystem::DrawDebugState(Engine::DebugPage& page)
{
    constexpr size_t LongestText = 16382;
    if (_writers.empty())
        page.Label("Nothing to show");
    // By reference, so that the toggled state lasts until the next frame.
    for (auto& entry : _writers) {
        if (page.Button(entry.Caption))
            entry.IsOpened = !entry.IsOpened;
        std::string text;
        // An open entry is written anew at each drawing; a closed one is not run at all.
        if (entry.IsOpened)
            entry.Write(text);
        if (!text.empty())
            for (const auto piece : TextUtils::SplitBy(text, LongestText))
                page.Text(std::string(piece));
    }
}

}
