/*
 * Keeps a stack of contexts and a set of the controls that the top one unlocks, so that a state
 * query is a lookup in the set. The handler for state changes sits on the top context alone. A
 * push, or a removal at the top, moves it, and the differences between the set and the new top
 * then take the same path as ordinary changes, which updates the set and tells the listeners. Init
 * has to run first, because both context getters throw on an empty stack.
 */
#include "core/app/controls/GameControlsSystem.h"

#include "core/app/di/DependencyContainer.h"
#include "core/util/DebugStatesSystem.h"
#include "engine/Error.h"
#include "engine/TypeBuilder.h"
#include "engine/content/EnumNames.h"

#include <algorithm>

namespace Morvane::Core {

REGISTER_TYPE(GameControlsSystem);

void GameControlsSystem::InjectDependencies(DependencyContainer& container)
{
    _debugStatesSystem = container.ResolveOptional<DebugStatesSystem>();
}

void GameControlsSystem::OnEnabled()
{
    if (_debugStatesSystem)
        _debugStatesSystem->RegisterWriter("GameControlsSystem", { this, &GameControlsSystem::DrawDebugState });
}

void GameControlsSystem::OnDisabled()
{
    if (_debugStatesSystem)
        _debugStatesSystem->UnregisterWriter({ this, &GameControlsSystem::DrawDebugState });
}

void GameControlsSystem::Init()
{
    _contexts.push_back(std::make_shared<GameControlsContext>("Default"));
    _contexts.back()->GameControlStateChanged.Add(this, &GameControlsSystem::OnGameControlStateChanged);
}

void GameControlsSystem::Dispose()
{
    // Listeners are not told of this; afterwards every control simply reads as locked.
    _contexts.clear();
    _unlockedControls.Clear();
}

GameControl::State GameControlsSystem::GetControlState(const GameControlRef& control) const
{
    return _unlockedControls.Contains(control) ? GameControl::State::Unlocked : GameControl::State::Locked;
}

GameControlsContext& GameControlsSystem::GetActiveContext() const
{
    if (_contexts.empty())
        throw Engine::ArgumentOutOfRangeError("There is no controls context", "index");
    return *_contexts.back();
}

GameControlsContext& GameControlsSystem::GetDefaultContext() const
{
    // Called only for its error on an empty stack, where front() would be undefined.
    GetActiveContext();
    return *_contexts.front();
}

void GameControlsSystem::AddGameControlStateChangeHandler(const GameControlRef& control, StateHandler handler)
{
    _stateChanged.Add(control, std::move(handler));
}

Token GameControlsSystem::PushContext(std::shared_ptr<GameControlsContext> context)
{
    GetActiveContext().GameControlStateChanged.Remove(this, &GameControlsSystem::OnGameControlStateChanged);
    _contexts.push_back(context);
    Activate(*context);
    // The token shares ownership of the context but holds the system only by reference, so a
    // release after the system has gone does nothing.
    return Token([system = Engine::Ref(this), context] {
        if (system)
            system->RemoveContext(*context);
    });
}

void GameControlsSystem::RemoveContext(const GameControlsContext& context)
{
    const auto found = std::ranges::find(_contexts, &context, [](const auto& each) { return each.get(); });
    if (found == _contexts.end())
        return;
    // Held by value so that the context outlives the erase and the handler can still be detached
    // from it.
    const auto previous = _contexts.back();
    _contexts.erase(found);
    // Removing from the middle leaves the active context alone: with Default, Popup and Tutorial
    // on the stack, removing Popup returns here, while removing Tutorial activates Popup.
    if (_contexts.empty() || _contexts.back() == previous)
        return;
    previous->GameControlStateChanged.Remove(this, &GameControlsSystem::OnGameControlStateChanged);
    Activate(*_contexts.back());
}

void GameControlsSystem::Activate(GameControlsContext& context)
{
    context.GameControlStateChanged.Add(this, &GameControlsSystem::OnGameControlStateChanged);
    // Collected before anything is reported, since each report edits the set that the first loop
    // walks. If Move and Jump are unlocked and the new context unlocks Jump and Pause, the list is
    // Move, Jump, Pause: Move is reported as locked, Jump is dropped as unchanged and Pause is
    // reported as unlocked.
    std::vector<GameControlRef> changing;
    for (const auto& control : _unlockedControls)
        if (context.GetControlState(control) == GameControl::State::Locked)
            changing.push_back(control);
    for (const auto& control : context.GetControls())
        if (context.GetControlState(control) == GameControl::State::Unlocked)
            changing.push_back(control);
    for (const auto& control : changing) {
        if (_contexts.empty() || _contexts.back().get() != &context)
            return; // a handler has made another context the active one
        // The state is read again here, because an earlier handler in this loop may have changed
        // it.
        OnGameControlStateChanged(control, context.GetControlState(control));
    }
}

void GameControlsSystem::OnGameControlStateChanged(const GameControlRef& control, GameControl::State state)
{
    if (state == GetControlState(control))
        return;
    // The set changes before the listeners are told, so a handler that asks for the control's
    // state gets the new one.
    if (state == GameControl::State::Unlocked)
        _unlockedControls.Add(control);
    else
        _unlockedControls.Remove(control);
    _stateChanged.Invoke(control, state);
}

void GameControlsSystem::DrawDebugState(std::string& text)
{
    const auto& active = GetActiveContext();
    text += "Active context: " + active.GetName() + "\n\nEnabled modes:\n";
    for (const auto& mode : active.GetEnabledModes())
        text += mode->GetName() + "\n";

    text += "\nControls state (not presented are locked by default in current context):\n";
    const auto modeNames = CollectModeNames();
    for (const auto& control : active.GetControls())
        if (const auto* names = modeNames.Find(control))
            text +=
                control->GetName() + ": " + Engine::GetEnumName(GetControlState(control)) + "\t\t[" + *names + "]\n";

    text += "\nContexts stack:\n";
    for (const auto& context : _contexts)
        text += context->GetName() + "\n";
}

Engine::OrderedMap<GameControlRef, std::string> GameControlsSystem::CollectModeNames() const
{
    Engine::OrderedMap<GameControlRef, std::string> names;
    for (const auto& mode : GetActiveContext().GetEnabledModes()) {
        std::vector<GameControlRef> reached;
        const auto reach = [&](const GameControlRef& control) {
            if (std::ranges::find(reached, control) == reached.end())
                reached.push_back(control);
        };
        for (const auto& [control, state] : mode->GetVotes())
            reach(control);
        // The list grows while it is walked, hence the index. A child is followed only if its
        // state equals its parent's, and the duplicate check above ends the walk even where
        // controls lead back to each other.
        for (size_t i = 0; i < reached.size(); ++i)
            for (const auto& child : std::vector(reached[i]->GetChildren()))
                if (GetControlState(child) == GetControlState(reached[i]))
                    reach(child);
        for (const auto& control : reached) {
            auto& text = names[control];
            text += (text.empty() ? "" : " | ") + mode->GetName();
        }
    }
    return names;
}

}
