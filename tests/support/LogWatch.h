#pragma once

#include "engine/Log.h"

#include <gtest/gtest.h>

#include <string>
#include <utility>
#include <vector>

namespace Morvane {

/// Keeps what is logged. Errors that the test does not take fail it.
class LogWatch {
public:
    LogWatch()
        : _previous(Engine::Log::SetSink([this](const Engine::LogEntry& entry) { _entries.push_back(entry); }))
    {
    }
    LogWatch(const LogWatch&) = delete;
    ~LogWatch()
    {
        Engine::Log::SetSink(_previous);
        for (const auto& entry : _entries)
            if (entry.Level == Engine::LogLevel::Error)
                ADD_FAILURE() << "Unexpected error in the log: " << entry.Text << " [" << entry.Context << "]";
    }

    /// All texts since the last call.
    std::vector<std::string> Take()
    {
        std::vector<std::string> texts;
        for (const auto& entry : std::exchange(_entries, {}))
            texts.push_back(entry.Text);
        return texts;
    }

private:
    std::vector<Engine::LogEntry> _entries;
    Engine::Log::Sink _previous;
};

}
