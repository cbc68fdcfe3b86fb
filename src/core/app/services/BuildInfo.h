/*
 * Holds the version, platform and revision of a build. Callers can only read them, except through
 * Sync, which overwrites them when it is given a reading state.
 */
#pragma once

#include "core/state/ISynchronizable.h"

#include <string>

namespace Morvane::Core {

enum class Platform { Windows = 0, UWP = 1, IOS = 2, Android = 3 };

/// Describes a build in a file of its own.
class BuildInfo final : public ISynchronizable {
public:
    // Deserialize starts from this empty object and lets Sync fill it.
    BuildInfo() = default;
    BuildInfo(std::string applicationVersion, Platform platform, std::string revision)
        : _applicationVersion(std::move(applicationVersion))
        , _platform(platform)
        , _revision(std::move(revision))
    {
    }

    const std::string& GetApplicationVersion() const { return _applicationVersion; }
    Platform GetPlatform() const { return _platform; }
    const std::string& GetRevision() const { return _revision; }

    // Not const, because it goes through Sync, which must also be able to change the fields.
    std::string Serialize();
    /// Throws for a text that is no JSON.
    static BuildInfo Deserialize(const std::string& text);

    void Sync(State& state) override;

private:
    std::string _applicationVersion;
    Platform _platform = Platform::Windows;
    std::string _revision;
};

}
