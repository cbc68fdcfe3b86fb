#pragma once

#include "core/util/KeyValueList.h"
#include "engine/Asset.h"
#include "engine/SceneObject.h"
#include "engine/Vector.h"

#include <string>
#include <vector>

namespace Morvane::Match3 {

/// What the letters and names in a board's sketch stand for: the templates of which the game builds its boards.
class BoardPieces final : public Engine::Asset {
public:
    using Template = Engine::Ref<Engine::SceneObject>;

    /// Without a holder it is an ordinary chip, and has its health itself.
    struct Blocker {
        static void Describe(Engine::TypeBuilder<Blocker>& type);

        /// Its cells from the upper left one, row by row. None for a blocker that takes any run of cells.
        std::vector<Engine::Vector2Int> GetCells() const;

        Template Chip;
        Template Holder;
        Engine::Vector2Int Size { 1, 1 };
        int Health = 1;
    };

    static void Describe(Engine::TypeBuilder<BoardPieces>& type);
    /// Those of the game.
    static const BoardPieces& Get();

    /// By their letters, in the order in which a board lists its colours.
    const Core::KeyValueList<std::string, Template>& GetChips() const { return _chips; }
    /// That come out of dispensers, by their letters.
    const Core::KeyValueList<std::string, Template>& GetSpecialChips() const { return _specialChips; }
    /// By their kinds.
    const Core::KeyValueList<std::string, Blocker>& GetBlockers() const { return _blockers; }
    /// These throw a FormatError for an unknown name.
    const Template& GetChip(const std::string& letter) const;
    const Template& GetPart(const std::string& name) const;
    const Blocker& GetBlocker(const std::string& kind) const;

private:
    Core::KeyValueList<std::string, Template> _chips;
    Core::KeyValueList<std::string, Template> _specialChips;
    Core::KeyValueList<std::string, Template> _parts;
    Core::KeyValueList<std::string, Blocker> _blockers;
};

}
