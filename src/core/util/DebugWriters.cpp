/*
 * Supplies the built-in sections of the debug state: the device, the build and the debug
 * properties. Each object registers its Write method with the DebugStatesSystem during injection,
 * and that system later calls it with a text to append to. The device and the properties are read
 * at that moment, whereas the build manifest is read once, before registration. The properties
 * section connects both debug systems by asking for each registered name's value.
 */
#include "core/util/DebugWriters.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/services/PlatformUtils.h"
#include "core/util/DebugPropertiesSystem.h"
#include "core/util/DebugStatesSystem.h"
#include "core/util/FileUtils.h"
#include "core/util/TextUtils.h"
#include "engine/ApplicationVersion.h"
#include "engine/Log.h"
#include "engine/content/BuiltContent.h"
#include "engine/content/ContentParser.h"
#include "engine/graphics/Display.h"
#include "engine/platform/DeviceFacts.h"

namespace Morvane::Core {

namespace {

    using TextUtils::AppendParameter;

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
            // Any other kind of value, such as a nested object, becomes an empty text, while its
            // name is still kept as a parameter.
            return {};
        }
    }

}

void SystemInfoDebugWriter::InjectDependencies(DependencyContainer& container)
{
    _screen = container.ResolveOptional<ScreenController>();
    container.Resolve<DebugStatesSystem>()->RegisterWriter("System Info", { this, &SystemInfoDebugWriter::Write });
}

void SystemInfoDebugWriter::Write(std::string& text)
{
    // Read at each call and not kept from injection, because the battery level and the free disk
    // space change while the game runs.
    const auto facts = Engine::DeviceFacts::Read();
    const auto screen = Engine::Display::GetSize();
    AppendParameter(text, "Device Model", facts.Model);
    AppendParameter(text, "Device Name", facts.Name);
    AppendParameter(text, "Operating System", facts.OperatingSystem);
    // Rounds up to whole gigabytes: 7900 MB gives 8923 / 1024 = 8, exactly 8192 MB also gives 8,
    // and 8193 MB gives 9.
    AppendParameter(text, "System Memory Size", Engine::FormatText("{0}GB", (facts.MemoryMegabytes + 1023) / 1024));
    AppendParameter(text, "Processor Type", facts.Processor);
    AppendParameter(text, "Processor Frequency", facts.ProcessorMegahertz);
    AppendParameter(text, "Processor Count", facts.ProcessorCount);
    AppendParameter(text, "Graphics Device Name", facts.Graphics);
    AppendParameter(text, "Graphics Device Type", "OpenGL");
    AppendParameter(text, "Graphics Device Version", facts.GraphicsVersion);
    AppendParameter(text, "Graphics Memory Size", Engine::FormatText("{0}GB", (facts.GraphicsMegabytes + 1023) / 1024));
    AppendParameter(text, "Graphics Shader Model", facts.ShaderVersion);
    AppendParameter(text, "Battery Level", facts.BatteryLevel);
    AppendParameter(text, "Battery Status", facts.BatteryStatus);
    AppendParameter(text, "Screen Size", Engine::FormatText("{0}x{1}", screen.X, screen.Y));
    // The screen controller is optional; without it the line is left out instead of showing a
    // made-up density.
    if (_screen)
        AppendParameter(text, "Screen DPI", _screen->GetDpi());
    AppendParameter(text, "Screen Safe Area", Engine::FormatText("(0, 0, {0}, {1})", screen.X, screen.Y));
    AppendParameter(text, "Free Disk Space", Engine::FormatText("{0}MB", facts.FreeDiskMegabytes));
    // The quotes make an empty name visible as ''.
    AppendParameter(text, "Wi-Fi SSID", "'" + PlatformUtils::GetWiFiSSID() + "'");
}

void BuildInfoDebugWriter::InjectDependencies(DependencyContainer& container)
{
    // Without a readable manifest the whole section is missing, including the version and the id
    // that Write could give without it.
    if (ReadManifest())
        container.Resolve<DebugStatesSystem>()->RegisterWriter("Build Info", { this, &BuildInfoDebugWriter::Write });
}

bool BuildInfoDebugWriter::ReadManifest()
{
    const auto file = Engine::BuiltContent::GetFolder() / "build-manifest.json";
    // A missing manifest is an ordinary case and is not logged, unlike one that can't be parsed.
    if (!std::filesystem::exists(file))
        return false;
    // Read outside the try block, so that the handler can still log the full text.
    const std::string manifest = FileUtils::ReadText(file);
    try {
        const auto description = Engine::ContentParser::Parse(manifest);
        for (const auto& [name, value] : description.AsObject())
            _parameters.Add(name, ToText(value));
        return true;
    } catch (const Engine::Error&) {
        Engine::Log::Error("Can't deserialize build manifest.\n" + manifest, this);
        // The writer then stays unregistered, so parameters added before the failure are not
        // shown.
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
    // Registering before the lookup below does no harm: Write checks the reference when it is
    // called, and without a properties system the section merely stays empty.
    container.Resolve<DebugStatesSystem>()->RegisterWriter("Properties", { this, &PropertiesDebugWriter::Write });
    _debugPropertiesSystem = container.ResolveOptional<DebugPropertiesSystem>();
}

void PropertiesDebugWriter::Write(std::string& text)
{
    // The names come as a separate list, so a provider that adds or removes properties does not
    // disturb the loop. A name removed in the meantime gives an empty text.
    if (_debugPropertiesSystem)
        for (const auto& name : _debugPropertiesSystem->GetPropertyNames())
            AppendParameter(text, name, _debugPropertiesSystem->GetValue(name));
}

}
