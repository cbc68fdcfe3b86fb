/*
 * Turns enabled modes into control states by counting. Tokens raise and lower a count per mode,
 * and when it leaves or reaches zero, Vote adds or takes back the mode's votes on the controls it
 * lists and on their descendants. Entries stay in the maps at zero, so queries look at the count
 * and not just for an entry.
 */
#include "core/app/controls/GameControlsContext.h"

namespace Morvane::Core {

GameControl::State GameControlsContext::GetControlState(const GameControlRef& control) const
{
    const auto* votes = _votes.Find(control);
    return votes ? votes->GetState() : GameControl::State::Locked;
}

bool GameControlsContext::IsModeEnabled(const GameControlsModeRef& mode) const
{
    const auto* count = _modes.Find(mode);
    return count && *count > 0;
}

std::vector<GameControlsModeRef> GameControlsContext::GetEnabledModes() const
{
    std::vector<GameControlsModeRef> enabled;
    for (const auto& [mode, count] : _modes)
        if (count > 0)
            enabled.push_back(mode);
    return enabled;
}

std::vector<GameControlRef> GameControlsContext::GetControls() const
{
    std::vector<GameControlRef> controls;
    for (const auto& [control, votes] : _votes)
        controls.push_back(control);
    return controls;
}

Token GameControlsContext::EnableMode(const GameControlsModeRef& mode)
{
    ChangeMode(mode, 1);
    return Token([context = Engine::Ref(this), mode] {
        if (context)
            context->ChangeMode(mode, -1);
    });
}

void GameControlsContext::SwitchMode(Token& held, const GameControlsModeRef& mode)
{
    // If the held token is the only one for this same mode, the count goes from 1 to 2 and back,
    // and nobody hears of a change.
    std::exchange(held, EnableMode(mode)).Release();
}

std::shared_ptr<GameControlsContext> GameControlsContext::DeepClone(std::string name) const
{
    auto clone = std::make_shared<GameControlsContext>(std::move(name));
    // A mode held by three tokens counts once in the clone, which follows no later change of the
    // original.
    for (const auto& mode : GetEnabledModes())
        clone->EnableModeForGood(mode);
    return clone;
}

void GameControlsContext::ChangeMode(const GameControlsModeRef& mode, int change)
{
    const bool wasEnabled = IsModeEnabled(mode);
    _modes[mode] += change;
    const bool isEnabled = IsModeEnabled(mode);
    if (isEnabled == wasEnabled)
        return;
    GameControlsModeActivityChanged.Raise(mode, isEnabled);
    Vote(*mode, isEnabled ? 1 : -1);
}

void GameControlsContext::Vote(const GameControlsMode& mode, int change)
{
    std::vector<GameControlRef> reached;
    for (const auto& [listed, state] : mode.GetVotes()) {
        size_t next = reached.size();
        reached.push_back(listed);
        for (; next < reached.size(); ++next) {
            // A copy, since the insert below may move the list's storage.
            const auto control = reached[next];
            auto& votes = _votes[control];
            (state == GameControl::State::Locked ? votes.Locked : votes.Unlocked) += change;
            reached.insert(reached.end(), control->GetChildren().begin(), control->GetChildren().end());
        }
    }
    for (const auto& control : reached) {
        auto& votes = _votes[control];
        const auto state = votes.GetState();
        // A control reached twice is counted twice but announced once. If a listener switches
        // modes here, the inner Vote announces the result, and Announced keeps this loop from
        // repeating it.
        if (std::exchange(votes.Announced, state) != state)
            GameControlStateChanged.Raise(control, state);
    }
}

}
