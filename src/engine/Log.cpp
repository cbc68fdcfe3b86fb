/*
 * Turns each log call into an entry made of its level, a copy of its text and a description of its
 * object, stores the entry in a bounded queue and then hands it to the one current sink. Queue and
 * sink are statics inside functions, made on first use, so that other static objects can log while
 * they are still being constructed.
 */
#include "engine/Log.h"

#include "engine/Asset.h"
#include "engine/TypeName.h"

#include <exception>
#include <iostream>
#include <utility>

namespace Morvane::Engine {

namespace {

    void WriteToStandardError(const LogEntry& entry)
    {
        // Indexed by the level's number, so the order must follow LogLevel: Error is 2 and gives
        // "Error: ".
        constexpr const char* Levels[] = { "", "Warning: ", "Error: " };
        std::cerr << Levels[int(entry.Level)] << entry.Text;
        if (!entry.Context.empty())
            std::cerr << " [" << entry.Context << "]";
        std::cerr << std::endl;
    }

    Log::Sink& GetSink()
    {
        static Log::Sink sink = WriteToStandardError;
        return sink;
    }

    std::string Describe(const Object* context)
    {
        // A null context fails this cast too and ends as an empty string below.
        if (const auto* asset = dynamic_cast<const Asset*>(context))
            return asset->GetPath() + " (" + GetTypeName(typeid(*asset)) + ")";
        return context ? context->GetDisplayText() : std::string();
    }

    std::deque<LogEntry>& GetEntries()
    {
        static std::deque<LogEntry> entries;
        return entries;
    }

    void Write(LogLevel level, std::string_view text, const Object* context)
    {
        constexpr size_t MostRecent = 200;
        auto& entries = GetEntries();
        // Stored before the sink is called, so a sink that reads GetRecent finds the entry there.
        // The 201st entry drops the oldest.
        entries.push_back({ level, std::string(text), Describe(context) });
        if (entries.size() > MostRecent)
            entries.pop_front();
        GetSink()(entries.back());
    }

}

void Log::Information(std::string_view text, const Object* context) { Write(LogLevel::Information, text, context); }
void Log::Warning(std::string_view text, const Object* context) { Write(LogLevel::Warning, text, context); }
void Log::Error(std::string_view text, const Object* context) { Write(LogLevel::Error, text, context); }

void Log::CurrentException(const Object* context)
{
    try {
        // Throws the current exception again to learn its type. With none being handled, this
        // would end the program.
        throw;
    } catch (const std::exception& error) {
        Error(error.what(), context);
    } catch (...) {
        Error("Unknown error", context);
    }
}

const std::deque<LogEntry>& Log::GetRecent() { return GetEntries(); }

Log::Sink Log::SetSink(Sink sink)
{
    // Calling an empty std::function throws, so an empty sink brings back standard error.
    if (!sink)
        sink = WriteToStandardError;
    return std::exchange(GetSink(), std::move(sink));
}

}
