#pragma once

#include "engine/sound/MixerParameters.h"

namespace Morvane::Engine {

/// Sounds that are turned up and down together: music, the board, the pet.
class MixerGroup final : public Asset {
public:
    static void Describe(TypeBuilder<MixerGroup>& type);

    explicit MixerGroup(AssetRef<MixerParameters> parameters = nullptr, std::vector<std::string> volumes = {});

    const AssetRef<MixerParameters>& GetParameters() const { return _parameters; }
    /// The product of the parameters that the group names; a name that is none of them counts as 1.
    float GetVolume() const;

private:
    AssetRef<MixerParameters> _parameters;
    std::vector<std::string> _volumes;
};

}
