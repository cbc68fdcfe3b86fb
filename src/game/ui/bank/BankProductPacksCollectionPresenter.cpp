/*
 * Plays the bank's packs in and out on the configurator's request. NeedShowPacks starts Reset,
 * which has the configurator create the views with this object as host and then animates the new
 * ones one by one; NeedHidePacks starts Hide, which animates them away but keeps them in _packs
 * for reuse.
 */
#include "game/ui/bank/BankProductPacksCollectionPresenter.h"

#include "core/presentation/animation/ISimpleAnimationPlayer.h"
#include "core/presentation/presenters/PresenterHub.h"
#include "core/state/items/ProductPack.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"

#include <algorithm>
#include <utility>

namespace Morvane::Game {

REGISTER_TYPE(BankProductPacksCollectionPresenter);

void BankProductPacksCollectionPresenter::Describe(Engine::TypeBuilder<BankProductPacksCollectionPresenter>& type)
{
    type.Field("_bigPacksSpawnLocation", &BankProductPacksCollectionPresenter::_bigPacksSpawnLocation)
        .Field("_mediumPacksSpawnLocation", &BankProductPacksCollectionPresenter::_mediumPacksSpawnLocation)
        .Field("_smallPacksSpawnLocation", &BankProductPacksCollectionPresenter::_smallPacksSpawnLocation)
        .Field("_creationInterval", &BankProductPacksCollectionPresenter::_creationInterval)
        .Field("_destroyDuration", &BankProductPacksCollectionPresenter::_destroyDuration);
}

void BankProductPacksCollectionPresenter::Initialize(BankPacksConfigurator& configurator)
{
    // Has to come first: after the assignment below, the earlier configurator can't be reached
    // from here any more.
    EndListening();
    _configurator = configurator;
    _configurator->NeedHidePacks.Add(this, &BankProductPacksCollectionPresenter::HidePacks);
    _configurator->NeedShowPacks.Add(this, &BankProductPacksCollectionPresenter::ResetPacks);
}

Engine::SceneObject& BankProductPacksCollectionPresenter::GetParent(PackType type)
{
    return type == PackType::Big   ? *_bigPacksSpawnLocation
        : type == PackType::Medium ? *_mediumPacksSpawnLocation
                                   : *_smallPacksSpawnLocation;
}

void BankProductPacksCollectionPresenter::Present(Core::ProductPack& pack, Engine::SceneObject& view)
{
    Core::PresenterHub::Initialize(view, pack);
}

void BankProductPacksCollectionPresenter::HidePacks()
{
    // Hiding and showing share one handle, so starting either of them ends the other and the two
    // never animate against each other.
    Stop(_running);
    _running = Start(Hide());
}

void BankProductPacksCollectionPresenter::ResetPacks()
{
    Stop(_running);
    _running = Start(Reset());
}

Engine::Routine BankProductPacksCollectionPresenter::Hide()
{
    if (_shown.empty())
        co_return;
    // Emptying _shown makes the next Reset play the Show animation again for views that it reuses.
    // Reset doesn't remove entries, so there may be some for views disposed since, and refs that
    // test false are skipped.
    for (const auto& view : std::exchange(_shown, {}))
        if (view)
            Play(Core::SimpleAnimationType::Hide, *view);
    co_await Engine::Seconds(_destroyDuration);
}

Engine::Routine BankProductPacksCollectionPresenter::Reset()
{
    // Copied, because the list belongs to the configurator, which the popup replaces on each
    // change. The copy is what tells the next configurator which views exist.
    _packs = _configurator->CreatePacks(*this, _packs);
    for (const auto& [pack, view] : _packs) {
        // A view still on the screen costs neither an animation nor a wait. With three packs, one
        // of them kept, the default interval gives two waits of 0.1 seconds.
        if (std::ranges::find(_shown, view) != _shown.end())
            continue;
        // Noted just before its animation starts, so if this routine is stopped during the wait,
        // the next Reset goes on with the views not yet shown.
        _shown.push_back(view);
        Play(Core::SimpleAnimationType::Show, *view);
        co_await Engine::Seconds(_creationInterval);
    }
}

void BankProductPacksCollectionPresenter::Play(Core::SimpleAnimationType type, const Engine::SceneObject& view) const
{
    // A view without an active animation player is simply left as it is.
    if (const auto animation = view.GetInChildren<Core::ISimpleAnimationPlayer>(Engine::Inactive::Skipped))
        animation->Play(type);
}

}
