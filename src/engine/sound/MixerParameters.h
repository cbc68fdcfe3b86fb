#pragma once

#include "engine/Asset.h"

#include <optional>
#include <string_view>
#include <utility>
#include <vector>

namespace Morvane::Engine {

class MixerSnapshot;
template <class T>
class TypeBuilder;

/// A value of the mix that content and saves know by name, e.g. "MusicVolume".
struct MixerValue {
    static void Describe(TypeBuilder<MixerValue>& type);

    std::string Name;
    float Value = 0;
};

/// The named values by which the game's sounds are mixed.
class MixerParameters final : public Asset {
public:
    static void Describe(TypeBuilder<MixerParameters>& type);

    explicit MixerParameters(std::vector<MixerValue> parameters = {});

    /// None for a name that is not among the parameters.
    std::optional<float> Find(std::string_view name) const;
    /// From now on snapshots leave this parameter alone.
    void Set(std::string_view name, float value);

    /// Goes over to the weighted mean of the snapshots. What a snapshot does not name stands there as at the start.
    void Blend(const std::vector<std::pair<AssetRef<MixerSnapshot>, float>>& snapshots, float seconds);

private:
    struct Change {
        float From;
        float To;
        bool IsHeld = false; ///< snapshots leave it alone
    };

    float GetValue(size_t parameter) const;

    std::vector<MixerValue> _parameters;
    std::vector<Change> _changes; ///< of all parameters, in their order; none before the first one
    double _blendStart = 0;
    float _blendSeconds = 0;
};

/// What some parameters are while something special sounds, e.g. softer music below a voice.
class MixerSnapshot final : public Asset {
public:
    static void Describe(TypeBuilder<MixerSnapshot>& type);

    explicit MixerSnapshot(std::vector<MixerValue> values = {});

    std::optional<float> Find(std::string_view name) const;

private:
    std::vector<MixerValue> _values;
};

}
