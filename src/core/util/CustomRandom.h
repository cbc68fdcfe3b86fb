#pragma once

#include "core/util/ICustomRandom.h"

#include <array>
#include <vector>

namespace Morvane::Core {

/// The game's seeded generator, of the subtractive kind. Levels keep their seeds, so its numbers never change.
class CustomRandom final : public ICustomRandom {
public:
    explicit CustomRandom(std::optional<int> seed = {});
    /// One of the seeds; a fresh one when there is none.
    explicit CustomRandom(const std::vector<int>& seeds);

    int GetSeed() const override { return _seed; }
    std::shared_ptr<ICustomRandom> GetInstanceBySeed(std::optional<int> seed) const override;
    int Next() override;
    int Next(int limit) override;
    int Next(int minimum, int limit) override;

private:
    void Prepare();
    double NextPart();

    int _seed;
    std::array<int32_t, 56> _table {}; ///< without the first
    int _first = 0;
    int _second = 21;
};

}
