/*
 * Shows a blocker idling, being hit and going away, and makes the board wait where it has to. A
 * hit runs through OnImpacted, StartHit, ShowHit and PlayHit, then OnHitShown and ReleaseHits. A
 * newer hit replaces the clip of the one before, while the holds of both are kept until the newer
 * is shown. A consumption waits for a running hit and then leads to ShowEnd. Derived views hook in
 * by overriding steps such as OnHitShown and GetHitSound.
 */
#include "match3/mechanics/blockers/StubHolderPresenter.h"

#include "core/app/controls/GameControlsSystem.h"
#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "core/presentation/animation/SkeletonIdleAnimationHandler.h"
#include "engine/FormatText.h"
#include "engine/SceneObject.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "engine/animation/PlayToEnd.h"
#include "engine/graphics/SortingGroup.h"
#include "engine/sound/AudioSource.h"
#include "match3/board/Match3Ids.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/cell/ICellPresenter.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/mechanics/blockers/BaseStubHolder.h"
#include "match3/mechanics/blockers/SingleStubChip.h"
#include "match3/presentation/GridPresentersSorter.h"
#include "match3/rules/feedback/Match3Sounds.h"

#include <algorithm>
#include <utility>

namespace Morvane::Match3 {

REGISTER_TYPE(StubHolderPresenter);

void StubHolderPresenter::Describe(Engine::TypeBuilder<StubHolderPresenter>& type)
{
    type.Base<BaseGridAnimatee>()
        .Field("_idleAnimNameFormat", &StubHolderPresenter::_idleAnimNameFormat)
        .Field("_impactAnimNameFormat", &StubHolderPresenter::_impactAnimNameFormat)
        .Field("_pingAnimNameFormat", &StubHolderPresenter::_pingAnimNameFormat)
        .Field("_consumeAnimName", &StubHolderPresenter::_consumeAnimName)
        .Field("_pingSound", &StubHolderPresenter::_pingSound)
        .Field("_hitSound", &StubHolderPresenter::_hitSound)
        .Field("_consumeSound", &StubHolderPresenter::_consumeSound)
        .Field("_impactEffect", &StubHolderPresenter::_impactEffect)
        .Field("_consumeEffect", &StubHolderPresenter::_consumeEffect);
}

void StubHolderPresenter::InjectDependencies(Core::DependencyContainer& container)
{
    BoardPartPresenter::InjectDependencies(container);
    container.Resolve(_instantiator, _gridPresentersSorter, _sounds, _gameControlsSystem);
    _pingControl = container.Resolve<Core::GameControl>(Match3Ids::ChipPingActivityControl);
}

void StubHolderPresenter::OnWake()
{
    _holder = GetObject().GetInParents<BaseStubHolder>();
    _player = GetObject().Get<Engine::ClipPlayer>();
    _idle = GetObject().Get<Core::SkeletonIdleAnimationHandler>();
}

void StubHolderPresenter::OnEnabled()
{
    if (!_holder)
        return;
    _holder->Impacted.Add(WhileEnabled(this), &StubHolderPresenter::OnImpacted);
    _holder->Consuming.Add(WhileEnabled(this), &StubHolderPresenter::OnConsuming);
    // For a view that is enabled again; the first time, OnStart joins the board and shows the idle
    // clip.
    if (IsOnBoard())
        ShowIdle();
}

void StubHolderPresenter::OnStart()
{
    // Without stubs there is no cell to take a position from.
    if (!_holder || _holder->GetStubs().empty())
        return;
    for (const auto& stub : _holder->GetStubs())
        if (const auto view = stub->GetChip().GetCell()->GetPresenter())
            view->CellTapped.Add(this, &StubHolderPresenter::OnCellTapped);
    // The cell of the first stub stands for the whole blocker in sorting and on the board.
    const auto position = _holder->GetStubs().front()->GetChip().GetCell()->GetGridPosition();
    _gridPresentersSorter->UpdateSorting(*GetObject().Get<Engine::SortingGroup>(), position);
    JoinBoard(position);
    ShowIdle();
}

void StubHolderPresenter::OnDisabled()
{
    // A disabled view may never finish its clips, so nothing may go on waiting for them.
    ReleaseHits();
    _consumption = {};
}

// Hits

void StubHolderPresenter::OnImpacted(Core::Hold& impactEnd)
{
    // Ends are gathered, since a newer hit stops the routine that would have released the earlier
    // ones.
    _impactEnds.emplace_back(*this, impactEnd);
    StartHit(ShowHit(_holder->GetHealth()));
}

void StubHolderPresenter::StartHit(Engine::Routine hit)
{
    Stop(_hit);
    _idle->StopAllRoutines();
    _hit = Start(std::move(hit));
}

// The health is that at the moment of the impact, as the holder's own may change while the clip
// plays.
Engine::Routine StubHolderPresenter::ShowHit(int health)
{
    co_await PlayHit(health);
    OnHitShown();
    _hit = {}; // what is released may bring the next hit at once
    ReleaseHits();
    // Releasing has brought a new hit, which now takes care of the end and the idle clip.
    if (_hit.IsRunning())
        co_return;
    GoIfConsumed();
    ShowIdle();
}

Engine::Routine StubHolderPresenter::PlayHit(int health)
{
    // At a health of 1 only the clip plays, as the sound and effect of the end are to follow. At 2
    // or more the hit has its own.
    if (health > 1) {
        _sounds->Play(GetHitSound());
        ShowEffect(_impactEffect, GetHitPosition());
    }
    co_await Engine::PlayToEnd(_player, Engine::FormatText(_impactAnimNameFormat, health));
}

void StubHolderPresenter::ShowIdle()
{
    // ShowHit calls this after the last hit too, when an idle clip would cover the end.
    if (!_holder || _holder->GetHealth() <= 0)
        return;
    const int health = _holder->GetHealth();
    _idle->PlayAnimation(
        Engine::FormatText(_idleAnimNameFormat, health), { Engine::FormatText(_pingAnimNameFormat, health) });
}

void StubHolderPresenter::ReleaseHits()
{
    // Moved out first, because a release may bring a new hit, whose end must not be released along
    // with these.
    auto ends = std::exchange(_impactEnds, {});
    while (!ends.empty()) {
        auto end = std::move(ends.back());
        ends.pop_back();
        end.Release();
    }
}

/// It may have left some of its cells.
void StubHolderPresenter::OnCellTapped(CellComponent& cell)
{
    const auto isThere = [&](const auto& stub) { return stub->GetChip().GetCell() == &cell; };
    // Play comes last since it already starts the ping; it is reached only when every other
    // condition holds.
    if (!_holder || IsHitRunning() || std::ranges::none_of(_holder->GetStubs(), isThere) ||
        !_gameControlsSystem->IsControlInState(_pingControl, Core::GameControl::State::Unlocked) ||
        !_player->Play(_player->Find(Engine::FormatText(_pingAnimNameFormat, _holder->GetHealth()))))
        return;
    _sounds->Play(_pingSound);
    // Brings the blocker back to idling when the ping is over.
    _player->Queue(_player->Find(Engine::FormatText(_idleAnimNameFormat, _holder->GetHealth())));
}

Engine::Vector3 StubHolderPresenter::GetHitPosition() const { return GetTransform().GetPosition(); }

void StubHolderPresenter::ShowEffect(const Engine::Ref<Engine::SceneObject>& effect, Engine::Vector3 position) const
{
    if (effect)
        _instantiator->Instantiate(*effect, position);
}

// The end

void StubHolderPresenter::OnConsuming(Core::Hold& consumption)
{
    _consumption = ViewHold(*this, consumption);
    // During a hit the hold is only stored, and ShowHit calls GoIfConsumed when it is done.
    if (!IsHitRunning())
        GoIfConsumed();
}

void StubHolderPresenter::GoIfConsumed()
{
    if (_consumption)
        Start(ShowEnd());
}

Engine::Routine StubHolderPresenter::ShowEnd()
{
    LeaveBoard();
    // Must come before the release: the view leaves the holder's object, so it can still play its
    // last clip if that object goes.
    GetObject().SetParent(nullptr);
    // From here on taps and ShowIdle do nothing.
    _holder = nullptr;
    auto consumption = std::exchange(_consumption, {});
    // Let go before the clip, so the consumption does not wait for the end to be shown.
    consumption.Release();
    _sounds->Play(_consumeSound);
    ShowEffect(_consumeEffect, GetTransform().GetPosition());
    co_await Engine::PlayToEnd(_player, _consumeAnimName);
    OnEndShown();
    _instantiator->DisposeGameObject(GetObject());
}

}
