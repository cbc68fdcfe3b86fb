#include "core/app/controls/GameControlsMode.h"

#include "engine/TypeBuilder.h"
#include "engine/content/FieldValue.h"

#include <algorithm>

namespace Morvane::Core {

REGISTER_TYPE(GameControlsMode);
REGISTER_TYPE(GameControlsModeOverride);

void GameControlVote::Describe(Engine::TypeBuilder<GameControlVote>& type)
{
    type.Field("control", &GameControlVote::Control).Field("state", &GameControlVote::State);
}

void GameControlsMode::Describe(Engine::TypeBuilder<GameControlsMode>& type)
{
    type.Field("_controls", &GameControlsMode::_controls);
}

void GameControlsModeOverride::Describe(Engine::TypeBuilder<GameControlsModeOverride>& type)
{
    type.Base<GameControlsMode>().Field("_overridingMode", &GameControlsModeOverride::_overridingMode);
}

Engine::AssetRef<GameControlsModeOverride> GameControlsModeOverride::Create(
    GameControlsModeRef overridingMode, std::vector<GameControlVote> controls)
{
    auto mode = std::make_shared<GameControlsModeOverride>();
    mode->_overridingMode = std::move(overridingMode);
    mode->_controls = std::move(controls);
    return mode;
}

std::vector<GameControlVote> GameControlsModeOverride::GetVotes() const
{
    std::vector<GameControlVote> votes;
    const auto add = [&](const GameControlVote& vote) {
        if (std::ranges::find(votes, vote.Control, &GameControlVote::Control) == votes.end())
            votes.push_back(vote);
    };
    for (const auto& vote : _controls)
        add(vote);
    const auto isOverridden = [this](const GameControl& control) {
        return std::ranges::any_of(
            _controls, [&](const auto& own) { return own.Control == &control || own.Control->Contains(control); });
    };
    for (const auto& vote : _overridingMode->GetVotes())
        if (!isOverridden(*vote.Control))
            add(vote);
    return votes;
}

}
