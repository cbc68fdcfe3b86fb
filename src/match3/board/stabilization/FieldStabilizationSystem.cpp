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
    _debugStatesSystem = container.Resolve<Core::DebugStatesSystem>();
    _gameControlsSystem = container.Resolve<Core::GameControlsSystem>();
}

void FieldStabilizationSystem::Init() { _controlsContext = _gameControlsSystem->GetActiveContext(); }

void FieldStabilizationSystem::Dispose()
{
    for (const auto& destabilizer : std::exchange(_destabilizers, {}))
        if (destabilizer)
            destabilizer->_board = nullptr;
    _isDirty = true;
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

void FieldStabilizationSystem::AddDestabilizer(Destabilizer destabilizer)
{
    if (!_destabilizers.Add(destabilizer))
        return;
    destabilizer->_board = this;
    destabilizer->_self = destabilizer;
    _isDirty = true;
}

void FieldStabilizationSystem::RemoveDestabilizer(Destabilizer destabilizer)
{
    if (_destabilizers.Remove(destabilizer))
        destabilizer.GetRaw()->_board = nullptr; // it removes itself, perhaps after its death
    _isDirty = true;
}

void FieldStabilizationSystem::AddStabilizationHandler(
    const Engine::Handler<>& handler, const FieldStabilizationOrder& order)
{
    AddHandler({ handler, order.Value });
}

void FieldStabilizationSystem::RemoveStabilizationHandler(const Engine::Handler<>& handler)
{
    std::erase_if(_handlers, [&handler](const auto& each) { return each.Call == handler; });
}

Engine::Routine FieldStabilizationSystem::WaitForStability(FieldStabilizationOrder order)
{
    if (_isFieldStable)
        co_return;
    const auto isReached = std::make_shared<bool>(false);
    AddHandler({ [isReached] { *isReached = true; }, order.Value, true });
    co_await Engine::Until([isReached] { return *isReached; });
}

void FieldStabilizationSystem::OnLateUpdate()
{
    if (!std::exchange(_isDirty, false))
        return;
    if (AreAllStable())
        SetStable();
    else
        SetUnstable();
}

void FieldStabilizationSystem::OnDestabilized(const Destabilizer& source)
{
    _lastUnstable = source;
    SetUnstable();
    _isDirty = false;
}

bool FieldStabilizationSystem::IsStableExcept(std::span<const Destabilizer> ignored) const
{
    return std::ranges::all_of(_destabilizers, [&](const auto& each) {
        return !each || each->IsStable() || std::ranges::find(ignored, each) != ignored.end();
    });
}

bool FieldStabilizationSystem::AreAllStable()
{
    const auto isUnstable = [](const Destabilizer& each) { return each && !each->IsStable(); };
    if (isUnstable(_lastUnstable) && _destabilizers.Contains(_lastUnstable))
        return false;
    const auto found = std::ranges::find_if(_destabilizers, isUnstable);
    if (found == _destabilizers.end())
        return true;
    _lastUnstable = *found;
    return false;
}

void FieldStabilizationSystem::SetStable()
{
    if (std::exchange(_isFieldStable, true))
        return;
    _mode = _controlsContext->EnableMode(_gameMode);
    RunHandlers();
}

void FieldStabilizationSystem::SetUnstable()
{
    if (!std::exchange(_isFieldStable, false))
        return;
    _mode.Release();
    _isPassCut = true;
    FieldDestabilized.Raise();
}

void FieldStabilizationSystem::AddHandler(StabilizationHandler handler)
{
    _handlers.insert(
        std::ranges::upper_bound(_handlers, handler.Order, {}, &StabilizationHandler::Order), std::move(handler));
}

/// One that fails does not stop the others: nothing would call them again on a settled board.
void FieldStabilizationSystem::RunHandlers()
{
    _isPassCut = false;
    for (const auto& handler : std::vector(_handlers)) {
        if (_isPassCut)
            return;
        if (handler.IsOneTime)
            std::erase(_handlers, handler);
        try {
            handler.Call();
        } catch (...) {
            Engine::Log::CurrentException(this);
        }
    }
}

void FieldStabilizationSystem::WriteDebugState(std::string& text)
{
    text += _isFieldStable ? "Stable: True\n" : "Stable: False\n";
    if (_isFieldStable)
        return;
    text += "\nDestabilizers:\n";
    for (const auto& destabilizer : _destabilizers) {
        if (!destabilizer) {
            Engine::Log::Warning("FieldStabilizationSystem has null destabilizer. It might get destroyed before "
                                 "unsubscribing..",
                this);
            continue;
        }
        if (destabilizer->IsStable())
            continue;
        const auto& source = *destabilizer;
        const auto* component = dynamic_cast<const Engine::Component*>(&source);
        text += (component ? component->GetObject().GetName() : "---") + " (" + Engine::GetTypeName(typeid(source)) +
            "): " + source.GetDebugStateDescription() + "\n";
    }
}

}
