#include "core/util/DebugStatesSystem.h"

#include "engine/Log.h"
#include "engine/TypeBuilder.h"

#include <algorithm>

namespace Morvane::Core {

REGISTER_TYPE(DebugStatesSystem);

void DebugStatesSystem::Describe(Engine::TypeBuilder<DebugStatesSystem>&) { }

void DebugStatesSystem::RegisterWriter(std::string caption, Writer writer)
{
    if (std::ranges::find(_writers, writer, &Entry::Write) == _writers.end())
        _writers.push_back({ std::move(caption), std::move(writer) });
}

void DebugStatesSystem::UnregisterWriter(const Writer& writer)
{
    std::erase_if(_writers, [&](const Entry& entry) { return entry.Write == writer; });
}

std::string DebugStatesSystem::Dump() const
{
    std::string text;
    for (const auto& [caption, write] : _writers) {
        if (!text.empty())
            text += "\n";
        text += "[" + caption + "]\n";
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

}
