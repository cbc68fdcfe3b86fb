#pragma once

#include "match3/rules/generation/GenerationSystem.h"
#include "match3/rules/matching/MatchSystem.h"
#include "match3/rules/shuffle/ShuffleSystem.h"
#include "support/Board.h"

namespace Morvane::Match3 {

class MatchCreationAsset;

/// A drawn board with the game's rules: lines of three match, each letter is a colour of its own.
class RulesBoard : public Board {
public:
    explicit RulesBoard(std::string_view rows, int viewFrames = 0);
    ~RulesBoard();

    /// The patterns in the order in which they are tried.
    void SetPatterns(std::vector<Engine::AssetRef<MatchingPatternBase>> patterns);
    /// Gives new cells chips of these colours, all equally often.
    void AddGenerationRule(const std::string& letters);
    void Fill() { Generation->SetEnabled(true); }
    /// Chips that come in at the top of each column.
    void AddGenerators();

    static constexpr std::string_view Letters = "RGBYP";

    std::vector<Engine::AssetRef<ChipTag>> Colors;
    Engine::AssetRef<MatchCreationAsset> CommonMatch;
    Engine::Ref<MatchSystem> Matches;
    Engine::Ref<GenerationSystem> Generation;
    Engine::Ref<ShuffleSystem> Shuffle;

private:
    void Color(char letter);

    Engine::Ref<Engine::SceneObject> _rules;
};

/// A line of so many chips.
Engine::AssetRef<MatchingPatternBase> CreateLinePattern(
    const Engine::AssetRef<MatchCreationAsset>& match, int length, int priority = 0);

}
