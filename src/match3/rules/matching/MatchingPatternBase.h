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
    /// No cross whose two lines have fewer chips together fits; the chip in the middle counts for both.
    virtual int GetLeastChipsInCross() const = 0;

    const MatchCreationAsset& GetCreationAsset() const { return *_matchCreationDelegate; }
    int GetExecutionPriority() const { return _executionPriority; }

protected:
    /// Adds what is not there yet.
    static void Add(Positions& positions, const ColorLine& line);
    /// The main line, and through each of its chips the line across that is long enough.
    static Positions FollowLine(const MatchField& field, const ColorCross& cross, const ColorLine& line, int minLength);

private:
    Engine::AssetRef<MatchCreationAsset> _matchCreationDelegate;
    int _executionPriority = 0;
};

}
