#pragma once

#include "core/app/BaseBehaviour.h"
#include "match3/board/chip/ChipTagSet.h"
#include "match3/board/stabilization/IFieldDestabilizer.h"

#include <vector>

namespace Morvane::Match3 {

class RainbowComponent;

/// What the rainbows of one board know of each other: they choose different colours where they can, and never look for
/// the same one at a time.
class RainbowRegistry final : public Core::BaseBehaviour {
public:
    bool IsChosen(const ChipTag& tag) const;
    void Choose(const RainbowComponent& rainbow, Engine::Ref<ChipTag> tag);
    void ForgetChoice(const RainbowComponent& rainbow);

    bool IsBusy(const ChipTag& tag) const;
    void MarkBusy(const RainbowComponent& rainbow, Engine::Ref<ChipTag> tag);
    /// Only what this rainbow has marked.
    void ForgetBusy(const RainbowComponent& rainbow);

    /// Cells that rainbows hold busy: whether the rest of the board has settled is asked without them.
    std::vector<Engine::Ref<IFieldDestabilizer>> ImpactedCells;

private:
    struct Entry {
        const RainbowComponent* Rainbow;
        Engine::Ref<ChipTag> Tag;
    };
    using Entries = std::vector<Entry>;

    static bool Has(const Entries& entries, const ChipTag& tag);
    static void Forget(Entries& entries, const RainbowComponent& rainbow);

    Entries _chosen;
    Entries _busy;
};

}
