/*
 * Counts successful moves against the number that the limitation allows and holds back moves that
 * could exceed it. The events of MovesSystem drive it: a move that is succeeding sets a flag, and
 * its success clears the flag and raises the counter. Moves received as an item lower the counter
 * instead, which leaves more of them.
 */
#include "match3/levels/requirements/MovesLimitationInstance.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/start/GlobalInstallerBase.h"
#include "core/state/items/InstanceContainers.h"
#include "core/util/CheatPanel.h"
#include "match3/board/moving/MovesSystem.h"
#include "match3/levels/completion/failure/LevelFailureSystem.h"

namespace Morvane::Match3 {

void MovesLimitationInstance::InjectDependencies(Core::DependencyContainer& container)
{
    CountedRequirementInstance::InjectDependencies(container);
    container.Resolve(_movesSystem);
    // The cheat panel, the failure system and the moves item may be missing, so each is tested
    // before use.
    _cheatPanel = container.ResolveOptional<Core::CheatPanel>();
    _levelFailureSystem = container.ResolveOptional<LevelFailureSystem>();
    if (const auto item = container.ResolveOptional<Core::CountedItem>(Core::GlobalInstallerBase::MovesId))
        _movesItem = container.Resolve<Core::CountedItemInstanceContainer>()->GetInstance(item);
}

void MovesLimitationInstance::Init()
{
    CountedRequirementInstance::Init();
    _movesSystem->MoveSucceeding.Add(this, &MovesLimitationInstance::OnMoveSucceeding);
    _movesSystem->MoveSucceed.Add(this, &MovesLimitationInstance::OnMoveSucceed);
    _movesSystem->RegisterMoveRestriction(*this);
    if (_movesItem)
        _movesItem->CountChanged.Add(this, &MovesLimitationInstance::OnItemCountChanged);
    if (_cheatPanel)
        _cheatPanel->AddDrawer(GetLimitation().GetCheatPanelCategory(), { this, &MovesLimitationInstance::DrawCheats });
}

/// Who is quick gets no more moves than others: one that is under way may be the last.
bool MovesLimitationInstance::IsActivationPossible() const
{
    // With 3 moves left another may begin while 2 are under way, but not while 3 are. With none
    // under way the answer is yes, whatever the count.
    const int underWay = _movesSystem->GetMovesUnderWay();
    return underWay == 0 || underWay < GetRemainingMoves();
}

void MovesLimitationInstance::OnMoveSucceed()
{
    // Cleared before the counter rises, or GetUnusedMoves would take this move off twice for
    // whoever asks during SetCounter: with 10 required and a new count of 7 it must give 3, not 2.
    _isMoveSucceeding = false;
    SetCounter(GetCounter() + 1);
}

/// The item only passes moves on: what comes in during a level is spent at once.
void MovesLimitationInstance::OnItemCountChanged(int count)
{
    // The counter falls only when the spending succeeds, so moves are not held as an item and in
    // the level alike. With 10 required and 7 counted, 5 received moves bring the counter to 2 and
    // leave 8.
    if (count > 0 && _movesItem->TrySpend(count))
        SetCounter(GetCounter() - count);
}

void MovesLimitationInstance::DrawCheats(Engine::DebugPage& page)
{
    if (!page.Button("Spend all moves"))
        return;
    SetReached();
    _cheatPanel->Hide();
    if (_levelFailureSystem)
        _levelFailureSystem->LevelStartedImmediately();
}

}
