/*
 * Describes modes to the content system and works out the votes of an override, which lays its own
 * list over the votes of another mode.
 */
#include "core/app/controls/GameControlsMode.h"

#include "engine/TypeBuilder.h"
#include "engine/content/FieldValue.h"

#include <algorithm>

namespace Morvane::Core {

REGISTER_TYPE(GameControlsMode);
REGISTER_TYPE(GameControlsModeOverride);

void GameControlsMode::Describe(Engine::TypeBuilder<GameControlsMode>& type)
{
    type.Field("_controls", &GameControlsMode::_controls);
}

void GameControlsModeOverride::Describe(Engine::TypeBuilder<GameControlsModeOverride>& type)
{
    type.Base<GameControlsMode>().Field("_overridingMode", &GameControlsModeOverride::_overridingMode);
}

Engine::AssetRef<GameControlsModeOverride> GameControlsModeOverride::Create(
    GameControlsModeRef overridingMode, GameControlsMap controls)
{
    auto mode = std::make_shared<GameControlsModeOverride>();
    mode->_overridingMode = std::move(overridingMode);
    mode->_controls = std::move(controls);
    return mode;
}

GameControlsMap GameControlsModeOverride::GetVotes() const
{
    GameControlsMap votes;
    // The first entry for a control wins.
    for (const auto& [control, state] : _controls)
        if (!votes.Contains(control))
            votes.Add(control, state);
    // Own votes cover descendants as well, because the context passes them down. With B a child of
    // A, A unlocked here and B locked in the other mode, B's lock is left out; otherwise that
    // single lock would outweigh the unlock.
    const auto isOverridden = [this](const GameControlRef& control) {
        return std::ranges::any_of(
            _controls, [&](const auto& own) { return own.first == control || own.first->Contains(*control); });
    };
    for (const auto& [control, state] : _overridingMode->GetVotes())
        if (!isOverridden(control) && !votes.Contains(control))
            votes.Add(control, state);
    return votes;
}

}
