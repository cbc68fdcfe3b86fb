#pragma once

#include "engine/Asset.h"
#include "match3/rules/matching/MatchField.h"

#include <vector>

namespace Morvane::Engine {
template <class T>
class TypeBuilder;
}

namespace Morvane::Match3 {

class MatchCreationAsset;

/// A shape of chips of one colour, and what a match of this shape does.
class MatchingPatternBase : public Engine::Asset {
public:
    using Positions = std::vector<Engine::Vector2Int>;

    static void Describe(Engine::TypeBuilder<MatchingPatternBase>& type);

    /// The shape around the chip, which comes first; none when it does not fit.
    virtual Positions FindMatch(const MatchField& field, const ColorCross& cross) const = 0;
    /// Each chip of a match lies in a line or a square of at least so many.
    virtual int GetLeastChips() const = 0;

    const MatchCreationAsset& GetCreationAsset() const { return *_matchCreationDelegate; }
    int GetExecutionPriority() const { return _executionPriority; }

protected:
    /// Adds what is not there yet.
    static void Add(Positions& positions, const ColorLine& line);

    /// A line across another one, through a chip that belongs to both.
    struct Branch {
        Engine::Vector2Int Crossing;
        ColorLine Line;
    };
    using Branches = std::vector<Branch>;

    /// Those of the line that are long enough, in its order.
    static Branches FindBranches(const MatchField& field, ColorSet color, const ColorLine& line, int minLength);
    /// Of the line with its branches.
    static int CountChips(const ColorLine& line, const Branches& branches);
    static Positions Collect(Engine::Vector2Int pivot, const ColorLine& line, const Branches& branches);

private:
    Engine::AssetRef<MatchCreationAsset> _matchCreationDelegate;
    int _executionPriority = 0;
};

}
