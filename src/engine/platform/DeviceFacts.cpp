/*
 * Gathers facts about the device from SDL, OpenGL, the kernel and files of Linux. What can't be
 * found out doesn't stop the rest: texts from files and OpenGL become `unknown`, and a number that
 * can't be parsed becomes -1.
 */
#include "engine/platform/DeviceFacts.h"

#include "engine/platform/DataFolder.h"

#include <SDL.h>
#include <SDL_opengl.h>

#include <charconv>
#include <fstream>

#include <sys/utsname.h>

namespace Morvane::Engine {

namespace {

    const char* const Unknown = "unknown";

    std::string ReadFirstLine(const char* path)
    {
        std::ifstream file(path);
        std::string line;
        std::getline(file, line);
        return line.empty() ? Unknown : line;
    }

    /// The value behind "name   : value" in the list of processors.
    std::string ReadProcessorValue(std::string_view name)
    {
        std::ifstream file("/proc/cpuinfo");
        for (std::string line; std::getline(file, line);)
            if (line.starts_with(name)) {
                // Skips the blanks behind the colon, so `cpu MHz : 2400.000` gives `2400.000`. The
                // first processor in the list speaks for all.
                const size_t start = line.find_first_not_of(" \t", line.find(':') + 1);
                return start == std::string::npos ? Unknown : line.substr(start);
            }
        return Unknown;
    }

    int ToInteger(std::string_view text)
    {
        // Reading stops at the first character that is no digit: `2400.000` gives 2400, and
        // `unknown` leaves the -1.
        int number = -1;
        std::from_chars(text.data(), text.data() + text.size(), number);
        return number;
    }

    void ReadGraphics(DeviceFacts& facts)
    {
        using GetString = const GLubyte*(APIENTRY*)(GLenum);
        // OpenGL can only be asked while a context is current on this thread; without one the
        // pointer is null and each text becomes `unknown`.
        const auto getString =
            SDL_GL_GetCurrentContext() ? GetString(SDL_GL_GetProcAddress("glGetString")) : GetString();
        const auto get = [getString](GLenum name) {
            const auto* text = getString ? reinterpret_cast<const char*>(getString(name)) : nullptr;
            return std::string(text ? text : Unknown);
        };
        facts.Graphics = get(GL_RENDERER);
        facts.GraphicsVersion = get(GL_VERSION);
        std::string shaders = get(GL_SHADING_LANGUAGE_VERSION);
        // Without the dot `3.30` is read as 330, and words of the driver behind a blank are passed
        // over.
        std::erase(shaders, '.');
        facts.ShaderVersion = ToInteger(shaders);
        // Not every driver tells it.
        if (int64_t bytes = 0; std::ifstream("/sys/class/drm/card0/device/mem_info_vram_total") >> bytes)
            facts.GraphicsMegabytes = bytes >> 20;
    }

    std::string GetName(SDL_PowerState state)
    {
        switch (state) {
        case SDL_POWERSTATE_ON_BATTERY:
            return "Discharging";
        case SDL_POWERSTATE_NO_BATTERY:
            return "No battery";
        case SDL_POWERSTATE_CHARGING:
            return "Charging";
        case SDL_POWERSTATE_CHARGED:
            return "Full";
        default:
            return Unknown;
        }
    }

}

DeviceFacts DeviceFacts::Read()
{
    DeviceFacts facts;
    // Zeroed, so that the names are empty texts if `uname` fails.
    utsname system {};
    uname(&system);
    facts.Model = ReadFirstLine("/sys/class/dmi/id/product_name");
    facts.Name = system.nodename;
    facts.OperatingSystem = std::string(system.sysname) + " " + system.release;
    facts.MemoryMegabytes = SDL_GetSystemRAM();
    std::error_code error;
    // The folder is created by now if it could be, since Get does so at its first call. Shifting
    // by 20 turns bytes into megabytes.
    if (const auto space = std::filesystem::space(DataFolder::Get(), error); !error)
        facts.FreeDiskMegabytes = int64_t(space.available >> 20);

    facts.Processor = ReadProcessorValue("model name");
    facts.ProcessorMegahertz = ToInteger(ReadProcessorValue("cpu MHz"));
    facts.ProcessorCount = SDL_GetCPUCount();
    ReadGraphics(facts);

    // Stays negative when the charge is unknown, and then the level is left as it was; 37 percent
    // becomes 0.37.
    int percent = -1;
    facts.BatteryStatus = GetName(SDL_GetPowerInfo(nullptr, &percent));
    if (percent >= 0)
        facts.BatteryLevel = float(percent) / 100;
    return facts;
}

}
