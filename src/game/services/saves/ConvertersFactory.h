#pragma once

#include "core/state/saves/ISaveConverter.h"

namespace Morvane::Game {

/// The converters of the game's saves, by the release that needs them.
class ConvertersFactory final : public Core::IConvertersFactory {
public:
    /// Those after the saves' version, up to the target's.
    std::vector<std::unique_ptr<Core::ISaveConverter>> CreateConverters(
        const Core::SaveVersion& saveVersion, const Core::SaveVersion& targetVersion) override;
};

}
