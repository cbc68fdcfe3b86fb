#pragma once

#include "engine/Object.h"
#include "engine/Ref.h"
#include "engine/Vector.h"

#include <string>
#include <vector>

namespace Morvane::Match3 {

class ChipComponent;
class GridSystem;
struct FoundMatch;

/// Whether the player made a match or the board did by itself.
enum class MatchOrigin { Player, Cascade };

/// Chips of one colour that go together.
class Match : public Engine::Object {
public:
    Match(const GridSystem& grid, const FoundMatch& found, MatchOrigin origin);

    /// What happens besides the impacts on its cells, which are scheduled but not performed yet.
    virtual void Consume() = 0;

    /// Where it was found from, and later where its special chip appears.
    Engine::Vector2Int GetPivot() const { return _pivot; }
    const std::vector<Engine::Vector2Int>& GetPositions() const { return _positions; }
    bool ContainsPosition(Engine::Vector2Int position) const;
    bool Overlaps(const Match& other) const;
    /// Those that stood in the current zone when it was found.
    const std::vector<Engine::Ref<ChipComponent>>& GetChips() const { return _chips; }
    int GetPriority() const { return _priority; }
    MatchOrigin GetOrigin() const { return _origin; }

    std::string ToText() const;

protected:
    void SetPivot(Engine::Vector2Int pivot) { _pivot = pivot; }

private:
    Engine::Vector2Int _pivot;
    std::vector<Engine::Vector2Int> _positions;
    std::vector<Engine::Ref<ChipComponent>> _chips;
    int _priority;
    MatchOrigin _origin;
};

}
