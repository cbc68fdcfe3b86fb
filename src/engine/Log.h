#pragma once

#include <deque>
#include <functional>
#include <string>
#include <string_view>

namespace Morvane::Engine {

class Object;

enum class LogLevel { Information = 0, Warning = 1, Error = 2 };

struct LogEntry {
    LogLevel Level;
    std::string Text;
    /// Display text of the object that the entry is about, an asset's with its whole path; empty without one.
    std::string Context;
};

/// The game's log: three levels, an optional object, and one listener that may take entries over.
namespace Log {
    void Information(std::string_view text, const Object* context = nullptr);
    void Warning(std::string_view text, const Object* context = nullptr);
    void Error(std::string_view text, const Object* context = nullptr);

    /// Logs the exception that is being handled; call it inside a catch block.
    void CurrentException(const Object* context = nullptr);

    /// The last ones, the newest at the end.
    const std::deque<LogEntry>& GetRecent();

    using Sink = std::function<void(const LogEntry&)>;
    /// Replaces where entries go (standard error at first) and gives back the previous sink.
    Sink SetSink(Sink sink);
}

}
