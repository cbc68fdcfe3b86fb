/*
 * Shows the remembered look of a decoration and runs the routine in which the player picks
 * another. OnEnabled selects the saved index and loads that look; Decorate moves the camera, loads
 * looks and buttons, waits for an answer and then keeps the pick or goes back. _currentSkinIndex
 * is the look shown, the index in DecorationsManager the one remembered, and CommitSkin copies the
 * first to the second. Other routines can run during a co_await, so the loading ones test
 * afterwards what may have changed.
 */
#include "game/rooms/decorations/DecorationController.h"

#include "core/app/controls/GameControlsSystem.h"
#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "core/app/screens/LoadingScreenLockHelper.h"
#include "core/presentation/TransformLookupSystem.h"
#include "core/state/variables/DataVariablesManager.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "engine/animation/Animator.h"
#include "game/pet/PetController.h"
#include "game/pet/PetManager.h"
#include "game/rooms/RoomController.h"
#include "game/rooms/RoomsManager.h"
#include "game/rooms/RoomsTransitionCameraController.h"
#include "game/rooms/decorations/DecorationIndicatorController.h"
#include "game/rooms/decorations/DecorationSkinButtonController.h"
#include "game/rooms/decorations/DecorationsManager.h"

#include <algorithm>

namespace Morvane::Game {

REGISTER_TYPE(DecorationController);

void DecorationController::SkinData::Describe(Engine::TypeBuilder<SkinData>& type)
{
    type.Field("_id", &SkinData::Id)
        .Field("_isVisible", &SkinData::IsVisible)
        .Field("_idleStateName", &SkinData::IdleStateName)
        .Field("_container", &SkinData::Container)
        .Field("_allowedDecoratingTypeIds", &SkinData::AllowedTypes);
}

void DecorationController::Describe(Engine::TypeBuilder<DecorationController>& type)
{
    type.Field("_decorationId", &DecorationController::_decorationId)
        .Field("_decorationSkinModelFactory", &DecorationController::_decorationSkinModelFactory)
        .Field("_indicatorsFactory", &DecorationController::_indicatorsFactory)
        .Field("_indicatorsUIParent", &DecorationController::_indicatorsUIParent)
        .Field("_skinButtonsFactory", &DecorationController::_skinButtonsFactory)
        .Field("_skinButtonsUIParent", &DecorationController::_skinButtonsUIParent)
        .Field("_petPoseStartTrigger", &DecorationController::_petPoseStartTrigger)
        .Field("_petPoseCompleteTrigger", &DecorationController::_petPoseCompleteTrigger)
        .Field("_cleanMode", &DecorationController::_cleanMode)
        .Field("_decorationCamera", &DecorationController::_decorationCamera)
        .Field("_selectedDecorationIdVariable", &DecorationController::_selectedDecorationIdVariable)
        .Field("_currentDecoratingTypeIdVariable", &DecorationController::_currentDecoratingTypeIdVariable)
        .Field("_applyDecoratingEvent", &DecorationController::_applyDecoratingEvent)
        .Field("_discardDecoratingEvent", &DecorationController::_discardDecoratingEvent)
        .Field("_indicatorTransform", &DecorationController::_indicatorTransform)
        .Field("_animator", &DecorationController::_animator)
        .Field("_skinIndexParamName", &DecorationController::_skinIndexParamName)
        .Field("_pingTriggerName", &DecorationController::_pingTriggerName)
        .Field("_skinsData", &DecorationController::_skinsData)
        .Field("_savedSkinVariable", &DecorationController::_savedSkinVariable)
        .Operation("ChangePetTransform", &DecorationController::ChangePetTransform)
        .Operation("CleanSkins", &DecorationController::CleanSkins);
}

void DecorationController::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_dataVariablesManager, _gameControlsSystem, _transformLookupSystem, _instantiator,
        _loadingScreenLockHelper, _decorationsManager, _roomsManager, _petManager, _camera);
}

void DecorationController::Init()
{
    if (!_indicatorTransform)
        _indicatorTransform = GetObject().GetTransform();
}

void DecorationController::OnEnabled()
{
    // Taken before ShowSkin starts, since that routine gives it back once the look is there.
    _loadingScreenLock = _loadingScreenLockHelper->Lock();
    TellSavedSkin();
    // A saved index can be beyond the list: with 3 looks, 7 becomes 2. Only the shown index is
    // limited, the saved one stays 7.
    SelectSkin(std::clamp(GetSavedSkinIndex(), 0, int(_skinsData.size()) - 1));
    Start(ShowSkin(size_t(_currentSkinIndex)));
    Start(ShowIndicator());
}

void DecorationController::OnDisabled()
{
    _loadingScreenLock = {};
    // Cleared as well as disposed, as ShowIndicator makes no new one while _indicator is set. The
    // looks in _skinItems stay, and CreateSkin finds them when this is enabled again.
    _instantiator->DisposeGameObject(std::exchange(_indicator, nullptr));
    RemoveSkinButtons();
}

// The look

int DecorationController::GetSavedSkinIndex() const { return _decorationsManager->GetState(_decorationId).SkinIndex; }

void DecorationController::SelectSkin(int skinIndex)
{
    _currentSkinIndex = skinIndex;
    _animator->SetInteger(_skinIndexParamName, skinIndex);
}

void DecorationController::SelectSkin(const DecorationSkinButtonController& pressed)
{
    const auto skin = std::ranges::find(_skinsData, pressed.GetSkinId(), &SkinData::Id);
    if (skin == _skinsData.end())
        return;
    SelectSkin(int(skin - _skinsData.begin()));
    // Each button is told, so that the one lit before goes out.
    for (const auto& button : _skinButtons)
        button->SetActive(button.Get() == &pressed);
}

void DecorationController::CommitSkin()
{
    // Must be written before TellSavedSkin, which reads the index back from this state.
    _decorationsManager->GetState(_decorationId).SkinIndex = _currentSkinIndex;
    TellSavedSkin();
}

void DecorationController::TellSavedSkin() const
{
    if (_savedSkinVariable)
        _dataVariablesManager->GetVariableShared<int>(_savedSkinVariable)->SetValue(GetSavedSkinIndex());
}

Engine::Routine DecorationController::ShowSkin(size_t index)
{
    const auto& skin = _skinsData.at(index);
    if (const auto model = _decorationSkinModelFactory->GetPrefab(skin.Id)) {
        const auto load = model.LoadAsync();
        co_await Engine::Finished(load);
        if (load->GetAsset())
            CreateSkin(skin, *load->GetAsset());
    }
    // Reached also without a template or when loading gave none, so that the loading screen isn't
    // held up. Looks other than the current one leave the lock alone.
    if (int(index) == _currentSkinIndex)
        _loadingScreenLock = {};
}

void DecorationController::CreateSkin(const SkinData& skin, const Engine::Template& model)
{
    // Tested after loading, since OnEnabled and Decorate can both be loading the same look, and
    // the second to finish must not add another copy.
    if (std::ranges::count(_skinItems, skin.Id, &std::pair<Id, Engine::Ref<Engine::SceneObject>>::first))
        return;
    auto& item =
        _instantiator->Instantiate(model.GetRoot(), &skin.Container->GetObject(), Engine::Placement::KeepLocal);
    _skinItems.emplace_back(skin.Id, item);
}

void DecorationController::CleanSkins()
{
    // Empties the list too, so that ShowSkin can create the looks again.
    for (const auto& [id, item] : std::exchange(_skinItems, {}))
        _instantiator->DisposeGameObject(item);
}

void DecorationController::ChangePetTransform(const Engine::AssetRef<PetTransformId>& id)
{
    if (const auto room = _roomsManager->GetCurrentRoom())
        room->CommitPetTransform(id);
}

// What it has on the screen

Engine::Routine DecorationController::ShowIndicator()
{
    if (!_indicatorsFactory || _indicator)
        co_return;
    const auto source = _indicatorsFactory->GetPrefab(_decorationId);
    if (!source) {
        Engine::Log::Warning("There is no prefab in a factory " + _indicatorsFactory->GetPath() + " for decoration " +
            _decorationId->GetPath());
        co_return;
    }
    const auto load = source.LoadAsync();
    co_await Engine::Finished(load);
    // Asked again after loading: a second call may have made one meanwhile, and a look that stands
    // for an empty place gets none.
    if (_indicator || !GetCurrentSkin().IsVisible)
        co_return;
    _indicator = CreateOnScreen(*load->GetAsset(), _indicatorsUIParent);
    _indicator->Get<DecorationIndicatorController>()->SetDecoration(*this);
}

Engine::SceneObject& DecorationController::CreateOnScreen(
    const Engine::Template& source, const Engine::AssetRef<Core::TransformLookupId>& parent)
{
    return _instantiator->Instantiate(
        source.GetRoot(), &_transformLookupSystem->FindTransform(parent)->GetObject(), Engine::Placement::KeepLocal);
}

void DecorationController::RemoveSkinButtons()
{
    for (const auto& button : std::exchange(_skinButtons, {}))
        if (button)
            _instantiator->DisposeGameObject(button->GetObject());
}

// Choosing another look

Engine::Routine DecorationController::Decorate(Core::GameControlsModeRef decoratingMode, Saving saving)
{
    // Lasts until the routine ends, so beyond the token below and the camera's way back.
    const auto cleanMode = _gameControlsSystem->EnableMode(_cleanMode); // at once, so that nothing else is begun
    // Lives in the routine's frame, so EndDecorating also runs when the routine is destroyed
    // halfway. A decoration that is gone or disabled is left alone.
    auto decorating = Core::Token([decoration = Engine::Ref(*this)] {
        if (decoration && decoration->IsActiveAndEnabled())
            decoration->EndDecorating();
    });
    auto view = _decorationCamera ? _camera->Approach(*_decorationCamera) : Core::Token();
    _dataVariablesManager->GetVariableShared<Engine::AssetRef<DecorationId>>(_selectedDecorationIdVariable)
        ->SetValue(_decorationId);
    co_await Engine::NextFrame();

    SetPetTrigger(_petPoseStartTrigger);
    // SelectSkin loads nothing, so every look is begun here, without waiting for it. Looks that
    // exist already are left out by CreateSkin.
    for (size_t i = 0; i < _skinsData.size(); ++i)
        Start(ShowSkin(i));
    std::vector<ButtonTemplate> buttons;
    co_await LoadSkinButtons(buttons);
    co_await Engine::Until([this] { return !_camera->IsBlending(); });
    // A saved index of 0 counts as nothing chosen yet.
    if (GetSavedSkinIndex() == 0)
        co_await ShowFirstVisible(saving);
    if (buttons.size() > 1) {
        Answer answer = Answer::None;
        co_await LetPlayerChoose(std::move(buttons), std::move(decoratingMode), answer);
        co_await Conclude(answer, saving);
    }
    // Released by hand to fix the order: buttons and pet pose end first, then the camera starts
    // back, and the routine ends only once it has arrived.
    decorating.Release();
    view.Release();
    co_await Engine::Until([this] { return !_camera->IsBlending(); });
}

void DecorationController::EndDecorating()
{
    // Finds an empty list after an answer; it is for a choice cut short.
    RemoveSkinButtons();
    SetPetTrigger(_petPoseCompleteTrigger);
    _dataVariablesManager->GetVariableShared<Engine::AssetRef<DecorationId>>(_selectedDecorationIdVariable)
        ->SetValue(nullptr);
    // LoadSkinButtons reads this variable, so whoever starts the next choice has to set it again
    // first.
    _dataVariablesManager->GetVariableShared<Engine::AssetRef<DecoratingTypeId>>(_currentDecoratingTypeIdVariable)
        ->SetValue(nullptr);
}

Engine::Routine DecorationController::LoadSkinButtons(std::vector<ButtonTemplate>& buttons)
{
    // Copied once, so a change while the buttons load doesn't mix two occasions.
    const auto type =
        _dataVariablesManager->GetVariableShared<Engine::AssetRef<DecoratingTypeId>>(_currentDecoratingTypeIdVariable)
            ->GetValue();
    // One load is awaited after another, which keeps the buttons in the order of _skinsData.
    for (const auto& skin : _skinsData) {
        // A look without a list of occasions is never offered.
        if (!_skinButtonsFactory || !skin.AllowedTypes || !skin.AllowedTypes->Contains(type))
            continue;
        if (const auto button = _skinButtonsFactory->GetPrefab(skin.Id)) {
            const auto load = button.LoadAsync();
            co_await Engine::Finished(load);
            // A button that fails to load is left out, which can bring the number below the two
            // that Decorate needs to ask.
            if (load->GetAsset())
                buttons.emplace_back(skin.Id, load->GetAsset());
        }
    }
}

/// The first time there is nothing yet to choose against.
Engine::Routine DecorationController::ShowFirstVisible(Saving saving)
{
    // With IsVisible false, true, true it picks index 1. Saved at once, a later discard comes back
    // to 1; with Saving::Later it comes back to 0.
    const auto skin = std::ranges::find(_skinsData, true, &SkinData::IsVisible);
    if (skin == _skinsData.end())
        co_return;
    SelectSkin(int(skin - _skinsData.begin()));
    if (saving == Saving::AtOnce)
        CommitSkin();
    co_await ReachIdle();
}

Engine::Routine DecorationController::LetPlayerChoose(
    std::vector<ButtonTemplate> buttons, Core::GameControlsModeRef decoratingMode, Answer& answer)
{
    for (const auto& [skin, source] : buttons) {
        const auto button = CreateOnScreen(*source, _skinButtonsUIParent).Get<DecorationSkinButtonController>();
        button->SetDecoration(*this, skin);
        button->SetActive(skin == GetCurrentSkin().Id);
        _skinButtons.push_back(button);
    }
    const auto mode = _gameControlsSystem->EnableMode(decoratingMode);
    // The callbacks write to the caller's answer, so what Add returns is kept in locals that last
    // as long as the wait.
    const auto applied = _dataVariablesManager->GetEventShared(_applyDecoratingEvent)->Add([&] {
        answer = Answer::Apply;
        // A place that was empty has had no indicator so far; if there is one, ShowIndicator
        // returns at once.
        Start(ShowIndicator());
    });
    const auto discarded =
        _dataVariablesManager->GetEventShared(_discardDecoratingEvent)->Add([&] { answer = Answer::Discard; });
    co_await Engine::Until([&] { return answer != Answer::None; });
    // Taken away before Conclude, so that no press changes _currentSkinIndex while it works.
    RemoveSkinButtons();
}

Engine::Routine DecorationController::Conclude(Answer answer, Saving saving)
{
    // Nothing to save, undo or wait for when the player ended on the remembered look.
    if (GetSavedSkinIndex() == _currentSkinIndex)
        co_return;
    if (answer == Answer::Apply) {
        // With Saving::Later the look stays shown but unsaved until CommitSkin is called; without
        // that, the next OnEnabled selects the old one.
        if (saving == Saving::AtOnce)
            CommitSkin();
        _animator->SetTrigger(_pingTriggerName);
    } else
        SelectSkin(GetSavedSkinIndex());
    co_await ReachIdle();
}

/// Nobody waits for an animator that does not show the looks.
Engine::Routine DecorationController::ReachIdle()
{
    // Gives the animator a frame to act on the index or trigger just set; else the idle state it
    // is leaving could end the wait at once.
    co_await Engine::NextFrame();
    co_await Engine::Until([this] {
        const auto isIn = [this](const SkinData& skin) { return _animator->IsInState(skin.IdleStateName); };
        const auto isKnown = [this](const SkinData& skin) { return _animator->HasState(skin.IdleStateName); };
        // The idle state of any look ends the wait, not only that of the current one.
        return std::ranges::any_of(_skinsData, isIn) || std::ranges::none_of(_skinsData, isKnown);
    });
}

void DecorationController::SetPetTrigger(const std::string& trigger) const
{
    if (const auto pet = _petManager->GetCurrentPet(); pet && !trigger.empty())
        pet->GetAnimator()->SetTrigger(trigger);
}

}
