/*
 * Runs each swap as a routine: the chips are exchanged, the judge is asked for matches, and
 * without one the chips are exchanged back. The list of running swaps is shared by all routines;
 * it keeps two swaps from using the same cell and tells when the last one has ended. Player
 * controls are restricted from the start of a routine to its end.
 */
#include "match3/board/moving/SwapSystem.h"

#include "core/app/controls/GameControlsSystem.h"
#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "core/app/general/Token.h"
#include "engine/SceneObject.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "match3/board/Match3Ids.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/cell/CellProcessType.h"
#include "match3/board/moving/ChipExchange.h"
#include "match3/rules/ISwapJudge.h"

#include <algorithm>

namespace Morvane::Match3 {

REGISTER_TYPE(SwapSystem);

void SwapSystem::SwapEffect::Describe(Engine::TypeBuilder<SwapEffect>& type)
{
    type.Field("Template", &SwapEffect::Template).Field("AlignToMovement", &SwapEffect::AlignToMovement);
}

void SwapSystem::Describe(Engine::TypeBuilder<SwapSystem>& type)
{
    type.Field("_chipSwappedSortingLayer", &SwapSystem::_chipSwappedSortingLayer)
        .Field("_swapEffects", &SwapSystem::_swapEffects)
        .Field("_movingCellProcessType", &SwapSystem::_movingCellProcessType);
}

void SwapSystem::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_instantiator, _gameControlsSystem, _judge);
    _controlsMode = container.Resolve<Core::GameControlsMode>(Match3Ids::MoveRestrictionMode);
}

/// Running swaps end where they are, and release what they hold.
void SwapSystem::OnDisabled()
{
    // A stopped routine does not reach its end, so SwapsFinished is not raised for it.
    StopAllRoutines();
    _swaps.clear();
}

void SwapSystem::SwapChips(CellComponent& from, CellComponent& to)
{
    // While A and B are being exchanged, a swap of B and C is dropped, not queued.
    if (std::ranges::any_of(_swaps, [&](const SwapData& swap) { return swap.Shares(from) || swap.Shares(to); }))
        return;
    Start(Swap({ from, to }));
    SwappingIn.Raise();
    CreateSwapEffects(from, to);
}

/// Only what was exchanged goes back: a chip may have been hit on the way, and another have come in its place.
Engine::Routine SwapSystem::Swap(SwapData swap)
{
    auto restriction = _gameControlsSystem->EnableMode(_controlsMode);
    // Remembered before the exchange, to recognise afterwards whether the same two chips still lie
    // in the swapped cells.
    const auto moved = swap.From->GetChip();
    const auto other = swap.To->GetChip();
    co_await Exchange(swap);
    // Matches are consumed first; the chips are compared only when there were none. If either cell
    // holds something else by now, the swap stays as it is.
    if (!ConsumeMatches(swap) && swap.To->GetChip() == moved && swap.From->GetChip() == other) {
        SwappingBack.Raise();
        co_await Exchange(swap);
        // The board may have changed meanwhile, so the way back can make a match too.
        ConsumeMatches(swap);
    }
    // Released before SwapsFinished, so its listeners no longer meet this swap's restriction.
    restriction.Release();
    if (_swaps.empty())
        SwapsFinished.Raise();
}

Engine::Routine SwapSystem::Exchange(SwapData swap)
{
    _swaps.push_back(swap);
    // Takes the entry out however the routine ends. On the normal way that is before the matches
    // are consumed, so listeners of SwapSucceeding no longer find this swap among the running
    // ones.
    const Core::Token running([this, &swap] {
        std::erase_if(_swaps, [&swap](const SwapData& each) { return each.From == swap.From && each.To == swap.To; });
    });
    co_await ExchangeChips(swap.From, swap.To, _movingCellProcessType);
}

bool SwapSystem::ConsumeMatches(const SwapData& swap)
{
    // The judge only gives back what would consume the matches; it is called between the two
    // events, so SwapSucceeding is raised before the matches are consumed.
    const auto consume = _judge->PreprocessSwap(*swap.From, *swap.To);
    if (!consume)
        return false;
    SwapSucceeding.Raise();
    consume();
    SwapSucceed.Raise();
    return true;
}

void SwapSystem::CreateSwapEffects(const CellComponent& from, const CellComponent& to)
{
    const auto middle = (from.GetTransform().GetPosition() + to.GetTransform().GetPosition()) / 2;
    const auto movement = to.GetGridPosition() - from.GetGridPosition();
    for (const auto& effect : _swapEffects) {
        auto& transform = _instantiator->Instantiate(*effect.Template, middle).GetTransform();
        if (!effect.AlignToMovement)
            continue;
        if (movement.X == 0)
            transform.SetLocalRotation(transform.GetLocalRotation() * Engine::Quaternion::AroundView(90));
        // Between neighbours one part of the movement is 0, so the sum is 1 or -1. A movement of
        // (-1,0) only mirrors the effect; (0,-1) turns it and mirrors it too.
        if (movement.X + movement.Y < 0)
            transform.SetLocalScale(transform.GetLocalScale() * Engine::Vector3(-1, 1, 1));
    }
}

}
