/*
 * Decides whether the whole board is at rest, from a list of the destabilizers that may be
 * unstable. A report of instability takes effect at once, while the return to rest is decided only
 * in the late update, and only after something has marked the state dirty. Destabilizers found at
 * rest leave the list and come back with their next report, so a check looks only at those still
 * in question.
 */
#include "match3/board/stabilization/FieldStabilizationSystem.h"

#include "core/app/controls/GameControlsSystem.h"
#include "core/app/di/DependencyContainer.h"
#include "core/util/DebugStatesSystem.h"
#include "engine/Log.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "match3/board/BoardLateOrder.h"
#include "match3/board/BoardOrders.h"
#include "match3/board/stabilization/IFieldDestabilizer.h"

#include <algorithm>

namespace Morvane::Match3 {

REGISTER_TYPE(FieldStabilizationSystem);

void FieldStabilizationSystem::Describe(Engine::TypeBuilder<FieldStabilizationSystem>& type)
{
    type.Field("_gameMode", &FieldStabilizationSystem::_gameMode).LateOrder(int(BoardLateOrder::FieldStabilization));
}

void FieldStabilizationSystem::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_debugStatesSystem, _gameControlsSystem);
}

void FieldStabilizationSystem::Init() { _controlsContext = _gameControlsSystem->GetDefaultContext(); }

void FieldStabilizationSystem::Dispose()
{
    // Later reports are ignored from here on, so the board stays stable for whoever still asks. No
    // handlers are called for it.
    _isDisposed = true;
    _watched.clear();
    _isFieldStable = true;
}

void FieldStabilizationSystem::OnEnabled()
{
    _debugStatesSystem->RegisterWriter(
        "FieldStabilizationSystem", { this, &FieldStabilizationSystem::WriteDebugState });
}

void FieldStabilizationSystem::OnDisabled()
{
    _debugStatesSystem->UnregisterWriter({ this, &FieldStabilizationSystem::WriteDebugState });
}

void FieldStabilizationSystem::AddDestabilizer(const Destabilizer& destabilizer)
{
    destabilizer->_board = this;
    // Kept so that Watch, which gets a plain reference, can put a proper one into the list.
    destabilizer->_self = destabilizer;
    Watch(*destabilizer);
    _isDirty = true;
}

void FieldStabilizationSystem::RemoveDestabilizer(const Destabilizer& destabilizer)
{
    auto& source = *destabilizer.GetRaw(); // it removes itself, perhaps after its death
    source._board = nullptr;
    // The flag tells whether it is in the list, so the search is skipped for one that has already
    // come to rest.
    if (std::exchange(source._isWatched, false))
        std::erase(_watched, destabilizer);
    // It may have been the last unstable one, and then the board can settle.
    _isDirty = true;
}

void FieldStabilizationSystem::Watch(IFieldDestabilizer& destabilizer)
{
    // The flag keeps a destabilizer that reports twice from being listed twice.
    if (!std::exchange(destabilizer._isWatched, true))
        _watched.push_back(destabilizer._self);
}

void FieldStabilizationSystem::AddStabilizationHandler(
    const Engine::Handler<>& handler, const FieldStabilizationOrder& order)
{
    _stabilized.Add(handler, order.Value);
}

void FieldStabilizationSystem::RemoveStabilizationHandler(const Engine::Handler<>& handler)
{
    _stabilized.Remove(handler);
}

Engine::Routine FieldStabilizationSystem::WaitForStability(FieldStabilizationOrder order)
{
    if (_isFieldStable)
        co_return;
    // Shared, because the handler may outlive a stopped routine. Once set it stays true, so the
    // wait ends even if the board is destabilized again in between.
    const auto isReached = std::make_shared<bool>(false);
    _stabilized.AddOnce([isReached] { *isReached = true; }, order.Value);
    co_await Engine::Until([isReached] { return *isReached; });
}

void FieldStabilizationSystem::OnLateUpdate()
{
    // Cleared before the check, so a mark set by a handler during SetStable is kept for the next
    // late update.
    if (!std::exchange(_isDirty, false))
        return;
    if (AreAllStable())
        SetStable();
    else
        SetUnstable();
}

void FieldStabilizationSystem::OnDestabilized(IFieldDestabilizer& source)
{
    if (_isDisposed)
        return;
    Watch(source);
    SetUnstable();
    // The source has just become unstable, so a check now would be wasted; the next change marks
    // the state again.
    _isDirty = false;
}

bool FieldStabilizationSystem::IsStableExcept(std::span<const Destabilizer> ignored) const
{
    // Unlike AreAllStable it leaves the list as it is, so asking does not affect what is watched.
    // Dead entries count as stable.
    return std::ranges::all_of(_watched, [&](const auto& each) {
        return !each || each->IsStable() || std::ranges::find(ignored, each) != ignored.end();
    });
}

/// Those that have come to rest are watched again when they tell that they no longer do.
bool FieldStabilizationSystem::AreAllStable()
{
    // The test also updates each flag, keeping it in step with the list. Of a dead, a resting and
    // an unstable entry only the last remains, and the board is not stable.
    std::erase_if(_watched, [](const Destabilizer& each) {
        if (each)
            each->_isWatched = !each->IsStable();
        return !each || !each->_isWatched;
    });
    return _watched.empty();
}

void FieldStabilizationSystem::SetStable()
{
    if (std::exchange(_isFieldStable, true))
        return;
    // Enabled before the handlers run: one of them may destabilize the board, and SetUnstable must
    // then find this mode to release it. Enabled afterwards, it would stay on over an unstable
    // board.
    _mode = _controlsContext->EnableMode(_gameMode);
    _stabilized.Invoke();
}

void FieldStabilizationSystem::SetUnstable()
{
    // Only the first report after a rest gets through, so FieldDestabilized is raised once for
    // each unstable period.
    if (!std::exchange(_isFieldStable, false))
        return;
    _mode.Release();
    _stabilized.Cancel();
    FieldDestabilized.Raise();
}

void FieldStabilizationSystem::WriteDebugState(std::string& text)
{
    text += _isFieldStable ? "Stable: True\n" : "Stable: False\n";
    if (_isFieldStable)
        return;
    text += "\nDestabilizers:\n";
    for (const auto& destabilizer : _watched) {
        if (!destabilizer) {
            Engine::Log::Warning("FieldStabilizationSystem has null destabilizer. It might get destroyed before "
                                 "unsubscribing..",
                this);
            continue;
        }
        // Entries that have come to rest stay listed until the next check, so they are left out
        // here.
        if (destabilizer->IsStable())
            continue;
        const auto& source = *destabilizer;
        // A destabilizer need not be a component; one that is not has no object to name and is
        // written as "---".
        const auto* component = dynamic_cast<const Engine::Component*>(&source);
        text += (component ? component->GetObject().GetName() : "---") + " (" + Engine::GetTypeName(typeid(source)) +
            "): " + source.GetDebugStateDescription() + "\n";
    }
}

}
