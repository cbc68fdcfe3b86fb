/*
 * Plays the creation of a special chip and holds back the end of the impacts meanwhile. Begin
 * attaches the controller to the chips of the match, plays the sound and starts the appearance of
 * the new chip. When the impacts come, OnImpact sends each chip that is totally consumed on a
 * flight and keeps a lock on its impact. The last landing lets the remaining controllers run and
 * releases the locks together.
 */
#include "match3/rules/matching/MatchSpecialImpactController.h"

#include "core/app/di/Instantiator.h"
#include "core/presentation/sound/AudioSystemPlayer.h"
#include "engine/SceneObject.h"
#include "engine/Transform.h"
#include "engine/animation/Tween.h"
#include "engine/graphics/Renderer.h"
#include "match3/board/GridSystem.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/BlockReason.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/chip/ChipStatusController.h"
#include "match3/board/chip/IChipPresenter.h"
#include "match3/board/views/ViewHold.h"
#include "match3/presentation/ChipAnimatorController.h"
#include "match3/presentation/ChipMaterial.h"
#include "match3/presentation/ChipPresenter.h"
#include "match3/presentation/ImmediateReplacementPresenter.h"
#include "match3/rules/matching/Match.h"
#include "match3/rules/matching/MatchCreationAssetSpecialChip.h"
#include "match3/rules/matching/MatchSystem.h"

namespace Morvane::Match3 {

namespace {

    // Sets the amount on the renderers of the whole view, children included.
    void Flash(const Engine::SceneObject& view, float amount)
    {
        for (const auto& renderer : view.GetAllInChildren<Engine::Renderer>())
            renderer->Values.Set("_FlashAmount", amount);
    }

    // Takes back what the flight did to the view: the flash and the material.
    void ShowAsUsual(const Engine::SceneObject& view)
    {
        Flash(view, 0);
        if (const auto presenter = view.Get<ChipPresenter>())
            presenter->ResetMaterial();
    }

}

MatchSpecialImpactController::MatchSpecialImpactController(MatchSystem& system, ChipComponent& specialChip,
    Engine::Ref<CellComponent> cellOfReplacedChip, const MatchCreationAssetSpecialChip& settings,
    ImpactTypeRef replaceType)
    : _system(system)
    , _specialChip(specialChip)
    , _cellOfReplacedChip(cellOfReplacedChip)
    , _settings(settings)
    , _replaceType(std::move(replaceType))
{
}

const ImpactPriority& MatchSpecialImpactController::GetPriority() const { return _settings.ImpactPriority; }

// Chips that are gone or no longer in a cell are passed over, so no flight is expected of them.
void MatchSpecialImpactController::Begin(const Match& match)
{
    for (const auto& chip : match.GetChips())
        if (chip && chip->GetCell())
            chip->Impacts.AddController(*this);
    if (const auto player = _system.GetObject().Get<Core::AudioSystemPlayer>())
        player->Play(
            match.GetOrigin() == MatchOrigin::Player ? _settings.SwapCreationSound : _settings.AutoCreationSound);
    ShowAppearance();
}

/// The chip is out of the player's reach until its view has appeared; one without such a state is there at once.
void MatchSpecialImpactController::ShowAppearance()
{
    const auto view = _specialChip->GetPresenter();
    if (!view)
        return;
    auto& object = view->GetViewObject();
    // Kept for OnLanded, which lends it to chips that have no such presenter.
    _replacement = object.Get<ImmediateReplacementPresenter>();
    if (const auto presenter = object.Get<ChipPresenter>())
        _sorting = presenter->PushSorting(_settings.SpecialChipSortingLayer, 0);
    if (_settings.MatchEffect)
        _system.GetInstantiator().Instantiate(
            *_settings.MatchEffect, _specialChip->GetTransform().GetPosition(), &object);

    const auto animator = object.GetInChildren<ChipAnimatorController>();
    // These exits come before the block, so a chip that has no appearance to play is not left
    // waiting for an event to free it.
    if (!animator || _settings.SpecialChipExitState.empty() || !view->SetTrigger(_settings.SpecialChipTrigger))
        return;
    _specialChip->GetStatus().HandleBlock(BlockStatus::Blocked, _settings.BlockReason);
    // The view has no size until the animator enters the state, which brings it back to full
    // scale.
    object.GetTransform().SetLocalScale({});
    animator->StateEntered.Add(_settings.SpecialChipExitState,
        { object, [&object] { object.GetTransform().SetLocalScale(Engine::Vector3::One()); } });
    // Unblocking hangs on this hold, which the two handlers below share.
    const auto appearing = std::make_shared<ViewHold>(
        object, Core::Defer(Engine::Handler<>(*_specialChip, [chip = _specialChip, reason = _settings.BlockReason] {
            chip->GetStatus().HandleBlock(BlockStatus::Free, reason);
        })));
    const Engine::Handler<> release { *_specialChip, [appearing] { appearing->Release(); } };
    // Either the event in the animation or the exit from the state ends the appearance, so a clip
    // without the event still frees the chip.
    animator->AnimationEvent.Add(_settings.SpecialChipCreationCompleteEvent, release);
    animator->StateExited.Add(_settings.SpecialChipExitState, release);
}

IImpactController::Answer MatchSpecialImpactController::OnImpact(
    ChipComponent& chip, const ImpactTypeRef&, Core::Hold& impactEnd)
{
    // Tested first, so a chip in that cell does not fly even when it is totally consumed. Its
    // impact goes on with the other controllers, but cannot end before the flights have landed.
    if (_cellOfReplacedChip && chip.GetContainerCell() == _cellOfReplacedChip) {
        _replacedImpactEnd = impactEnd.Lock();
        return Answer::Continue;
    }
    // A chip that survives the impact stays where it is, and the controllers after this one
    // proceed as usual.
    if (!chip.Impacts.IsTotallyConsumed())
        return Answer::Continue;
    // The lock is taken before the flight starts. Answering Exclusive keeps the other controllers
    // back until OnLanded calls them.
    _flyingChips.push_back({ chip, impactEnd.Lock() });
    Fly(chip);
    return Answer::Exclusive;
}

/// The flight keeps this object alive.
void MatchSpecialImpactController::Fly(ChipComponent& chip)
{
    // Counted even if there is no view to move, because the timer below runs in any case and takes
    // the count down again.
    ++_flights;
    if (chip.GetPresenter() && _specialChip) {
        auto& view = chip.GetPresenter()->GetViewObject();
        if (const auto presenter = view.Get<ChipPresenter>(); presenter && _settings.ChipMaterial)
            presenter->SetMaterial(*_settings.ChipMaterial);
        Engine::Tweens::Move(view.GetTransform(), _specialChip->GetTransform().GetPosition(), _settings.MovingTime)
            .SetEasing(_settings.MovingEasing)
            .WhenStepped({ view,
                [&view, flashing = _settings.FlashingEasing](float part) { Flash(view, flashing.Evaluate(part)); } });
    }
    // Begun after the movement, so that it ends after the last step of that.
    Engine::Tweens::After(_system, _settings.MovingTime, { *this, [self = shared_from_this()] { self->OnLanded(); } });
}

void MatchSpecialImpactController::OnLanded()
{
    // With five chips in flight the first four landings only lower the count, and the fifth
    // settles them all.
    if (--_flights > 0)
        return;
    // Emptied before the loop, so that whatever the next controllers set off does not meet the
    // list while it is being walked through.
    for (auto& [chip, impactEnd] : std::exchange(_flyingChips, {})) {
        if (chip) {
            if (const auto view = chip->GetPresenter())
                ShowAsUsual(view->GetViewObject()); // it may still be seen, on its way to a goal
            // Views that show no replacement themselves leave it to the special chip's.
            if (_replacement && !chip->Impacts.FindController<ImmediateReplacementPresenter>())
                chip->Impacts.AddController(*_replacement);
            // Takes up the chain that the Exclusive answer had stopped, now with the type for
            // replacement instead of the one that hit the chip.
            chip->Impacts.TryExecuteNextControllers(*this, _replaceType, impactEnd);
        }
        // Released even if the chip is gone by now, or its impact would not end.
        impactEnd.Release();
    }
    // The special chip keeps its raised sorting until the last chip has flown into it.
    _sorting.clear();
    if (_replacedImpactEnd)
        _replacedImpactEnd.Release();
}

}
