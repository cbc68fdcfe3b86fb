#include "core/util/DebugWriters.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/services/PlatformUtils.h"
#include "core/util/DebugPropertiesSystem.h"
#include "core/util/DebugStatesSystem.h"
#include "core/util/TextUtils.h"
#include "engine/ApplicationVersion.h"
#include "engine/Log.h"
#include "engine/content/BuiltContent.h"
#include "engine/content/ContentParser.h"
#include "engine/graphics/Display.h"

#include <charconv>
#include <cmath>
#include <filesystem>
#include <fstream>
#include <sstream>
#include <thread>

#include <sys/utsname.h>

namespace Morvane::Core {

namespace {

    using TextUtils::AppendParameter;

    const char* const Unknown = "unknown";

    std::string ReadFirstLine(const std::filesystem::path& path)
    {
        std::ifstream file(path);
        std::string line;
        std::getline(file, line);
        return line.empty() ? Unknown : line;
    }

    /// The value behind "name   : value" in one of the system's lists.
    std::string ReadSystemValue(const std::filesystem::path& path, std::string_view name)
    {
        std::ifstream file(path);
        for (std::string line; std::getline(file, line);)
            if (line.starts_with(name)) {
                const size_t start = line.find_first_not_of(" \t", line.find(':') + 1);
                return start == std::string::npos ? Unknown : line.substr(start);
            }
        return Unknown;
    }

    float ToNumber(const std::string& text)
    {
        float number = 0;
        std::from_chars(text.data(), text.data() + text.size(), number);
        return number;
    }

    std::string ToText(const Engine::ContentValue& value)
    {
        using Kind = Engine::ContentValue::Kind;
        switch (value.GetKind()) {
        case Kind::Text:
            return value.AsText();
        case Kind::Bool:
            return Engine::FormatValue(value.AsBool()).ToText();
        case Kind::Integer:
            return std::to_string(value.AsInteger());
        case Kind::Number:
            return Engine::FormatValue(value.AsNumber()).ToText();
        default:
            return {};
        }
    }

}

void SystemInfoDebugWriter::InjectDependencies(DependencyContainer& container)
{
    container.Resolve<DebugStatesSystem>()->RegisterWriter("System Info", { this, &SystemInfoDebugWriter::Write });
}

void SystemInfoDebugWriter::Write(std::string& text)
{
    utsname system {};
    uname(&system);
    const float memory = ToNumber(ReadSystemValue("/proc/meminfo", "MemTotal")) / 1024;
    const std::filesystem::path battery = "/sys/class/power_supply/BAT0";
    const auto screen = Engine::Display::GetSize();
    std::error_code error;
    const auto space = std::filesystem::space(std::filesystem::current_path(error), error);

    AppendParameter(text, "Device Model", ReadFirstLine("/sys/class/dmi/id/product_name"));
    AppendParameter(text, "Device Name", system.nodename);
    AppendParameter(text, "Operating System", std::string(system.sysname) + " " + system.release);
    AppendParameter(text, "System Memory Size", Engine::FormatText("{0}GB", std::ceil(memory / 1024)));
    AppendParameter(text, "Processor Type", ReadSystemValue("/proc/cpuinfo", "model name"));
    AppendParameter(text, "Processor Frequency", int(ToNumber(ReadSystemValue("/proc/cpuinfo", "cpu MHz"))));
    AppendParameter(text, "Processor Count", std::thread::hardware_concurrency());
    AppendParameter(text, "Battery Level", ReadFirstLine(battery / "capacity"));
    AppendParameter(text, "Battery Status", ReadFirstLine(battery / "status"));
    AppendParameter(text, "Screen Size", Engine::FormatText("{0}x{1}", screen.X, screen.Y));
    AppendParameter(text, "Screen Safe Area", Engine::FormatText("(0, 0, {0}, {1})", screen.X, screen.Y));
    AppendParameter(text, "Free Disk Space", error ? Unknown : std::to_string(space.available >> 20) + "MB");
    AppendParameter(text, "Wi-Fi SSID", "'" + PlatformUtils::GetWiFiSSID() + "'");
}

void BuildInfoDebugWriter::InjectDependencies(DependencyContainer& container)
{
    if (ReadManifest())
        container.Resolve<DebugStatesSystem>()->RegisterWriter("Build Info", { this, &BuildInfoDebugWriter::Write });
}

bool BuildInfoDebugWriter::ReadManifest()
{
    std::ifstream file(Engine::BuiltContent::GetFolder() / "build-manifest.json");
    if (!file)
        return false;
    std::ostringstream manifest;
    manifest << file.rdbuf();
    try {
        const auto description = Engine::ContentParser::Parse(manifest.str());
        for (const auto& [name, value] : description.AsObject())
            _parameters.Add(name, ToText(value));
        return true;
    } catch (const Engine::Error&) {
        Engine::Log::Error("Can't deserialize build manifest.\n" + manifest.str(), this);
        return false;
    }
}

void BuildInfoDebugWriter::Write(std::string& text)
{
    AppendParameter(text, "Build Version", Engine::ApplicationVersion);
    AppendParameter(text, "Application Id", "morvane");
    for (const auto& [name, value] : _parameters)
        AppendParameter(text, name, value);
}

void PropertiesDebugWriter::InjectDependencies(DependencyContainer& container)
{
    container.Resolve<DebugStatesSystem>()->RegisterWriter("Properties", { this, &PropertiesDebugWriter::Write });
    _debugPropertiesSystem = container.ResolveOptional<DebugPropertiesSystem>();
}

void PropertiesDebugWriter::Write(std::string& text)
{
    if (_debugPropertiesSystem)
        for (const auto& name : _debugPropertiesSystem->GetPropertyNames())
            AppendParameter(text, name, _debugPropertiesSystem->GetValue(name));
}

}
