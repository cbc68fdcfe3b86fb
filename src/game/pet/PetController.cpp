/*
 * Brings the pet at home to life: it turns the modifiers in the pet's state into controllers and
 * puts the pet in its place in the current room. Init subscribes to the events for progression,
 * rooms, places and decoration. Each enabling fetches the pet state, then creates controllers for
 * the episode's modifiers and for the stored ones, and disabling disposes of them while the state
 * keeps its entries. Adding and removing both go through the state first and the controllers
 * second, and announce a change of controllers at the end.
 */
#include "game/pet/PetController.h"

#include "core/app/controls/GameControlsSystem.h"
#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "core/state/variables/DataVariablesManager.h"
#include "core/util/CheatPanel.h"
#include "engine/Log.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "engine/animation/Animator.h"
#include "game/pet/PetLikenesses.h"
#include "game/pet/PetManager.h"
#include "game/progression/chapters/ProgressionManager.h"
#include "game/rooms/RoomController.h"
#include "game/rooms/RoomsManager.h"

namespace Morvane::Game {

REGISTER_TYPE(PetController);

void PetController::Describe(Engine::TypeBuilder<PetController>& type)
{
    type.Field("_looseHair", &PetController::_looseHair)
        .Field("_availableModifiers", &PetController::_availableModifiers)
        .Field("_petStateChangedEvent", &PetController::_petStateChangedEvent)
        .Field("_progressionStateChangedEventAsset", &PetController::_progressionStateChangedEventAsset)
        .Field("_roomActivatingEvent", &PetController::_roomActivatingEvent)
        .Field("_activePetTransformIdChange", &PetController::_activePetTransformIdChange)
        .Field("_decorationComplete", &PetController::_decorationComplete)
        .Field("_decoratingGameMode", &PetController::_decoratingGameMode)
        .Field("_decorationControllers", &PetController::_decorationControllers)
        .Field("_cheatPanelCategory", &PetController::_cheatPanelCategory);
}

void PetController::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_dataVariablesManager, _progressionManager, _petManager, _petLikenesses, _roomsManager,
        _gameControlsSystem, _instantiator, _cheatPanel);
    _body = GetObject().Get<PetBody>();
}

void PetController::Init()
{
    _petStateChanged = _dataVariablesManager->GetEventShared(_petStateChangedEvent);
    _progressionStateChanged = _dataVariablesManager->GetEventShared(_progressionStateChangedEventAsset);
    // The episode's modifiers are added again whenever the progression changes, not only on
    // enabling.
    _progressionStateChanged->Add(this, &PetController::AddEpisodeModifiers);
    _roomActivating = _dataVariablesManager->GetEventShared(_roomActivatingEvent);
    _roomActivating->Add(this, &PetController::EnterRoom);
    _placeChanged = _dataVariablesManager->GetEventShared(_activePetTransformIdChange);
    _placeChanged->Add(this, &PetController::TakeItsPlace);
    _decorationCompleted = _dataVariablesManager->GetEventShared(_decorationComplete);
    _decorationCompleted->Add(this, &PetController::OnDecorationCompleted);
}

void PetController::Dispose()
{
    _decorationMode.Release();
    DisposeControllers();
}

// In its room

/// However it was turned in the last one.
void PetController::EnterRoom()
{
    TakeItsPlace();
    // Moving with KeepLocal carries the old local rotation and scale along to the new parent, so
    // both are reset here. A mere change of place calls TakeItsPlace alone and leaves them as they
    // are.
    GetTransform().SetLocalRotation({});
    GetTransform().SetLocalScale(Engine::Vector3::One());
}

void PetController::TakeItsPlace()
{
    GetObject().SetParent(
        &_roomsManager->GetCurrentRoom()->GetActivePetTransform()->GetObject(), Engine::Placement::KeepLocal);
}

void PetController::Decorate()
{
    // Asking again while the mode is held changes nothing; Dispose releases it at the latest.
    if (!_decorationMode)
        _decorationMode = _gameControlsSystem->GetDefaultContext().EnableMode(_decoratingGameMode);
}

// What the pet has

void PetController::OnEnabled()
{
    // Has to come first, since AddModifier writes through this pointer.
    _petState = &_petManager->GetPetState(*_body->GetPetId());
    _body->TakeOff(); // its modifiers put theirs on again
    AddEpisodeModifiers();
    // Goes over a copy, because AddModifier calls Add on the same state that owns the list.
    for (const auto& modifier : std::vector(_petState->GetModifiers()))
        AddModifier(modifier);
    // Each was applied when it was created, the early ones before the later ones existed. This
    // second pass runs when all of them are there, again over a copy in case applying changes the
    // list.
    for (const auto& controller : std::vector(_modifierControllers))
        controller->Apply();
    _cheatPanel->AddDrawer(_cheatPanelCategory, { WhileEnabled(this), &PetController::DrawCheats });
}

void PetController::OnUpdate()
{
    Updated.Raise();
    // Comes after Updated, so what the listeners did to the pet in this frame is remembered with
    // it.
    _petLikenesses->Remember(*_body, _petState->GetModifiers());
}

void PetController::OnDisabled() { DisposeControllers(); }

void PetController::DisposeControllers()
{
    // Both OnDisabled and Dispose come here. The exchange leaves the member empty, so the second
    // call has nothing left to dispose of.
    for (const auto& controller : std::exchange(_modifierControllers, {}))
        _instantiator->DisposeObject(*controller);
}

/// What the story does to the pet comes back as long as the episode lasts.
void PetController::AddEpisodeModifiers()
{
    const auto episode = _progressionManager->GetCurrentEpisodeData();
    if (!episode)
        return;
    for (const auto& modifier : episode->GetPetStateModifiers()) {
        AddModifier(modifier);
        // AddModifier turns down a modifier that is not available without a word, so a missing
        // controller afterwards is the sign of it.
        if (!GetModifierController<PetModifierController>(modifier))
            Engine::Log::Warning(
                "This pet can't have " + modifier->GetPath() + ": it is none of its _availableModifiers", this);
    }
}

Engine::Ref<Engine::Animator> PetController::GetAnimator() const { return GetObject().Get<Engine::Animator>(); }

void PetController::AddModifier(const Modifier& modifier)
{
    // Leaves before the state is touched, so a modifier this pet can't have is not recorded
    // either.
    if (std::ranges::find(_availableModifiers, modifier) == _availableModifiers.end())
        return;
    const bool isNew = _petState->Add(modifier);
    // One controller for each modifier: a repeated add ends here, without another Apply or event.
    if (GetModifierController<PetModifierController>(modifier))
        return;
    const auto controller = modifier->CreateController(*_instantiator, *this);
    // It is in the list before OnNew and Apply run, and the event comes last, so listeners meet a
    // modifier that is already applied. OnNew is kept for modifiers that Add reported as new; one
    // that comes back from the state on enabling gets only Apply.
    _modifierControllers.push_back(controller);
    if (isNew)
        controller->OnNew();
    controller->Apply();
    _petStateChanged->Raise();
}

void PetController::RemoveModifier(const Modifier& modifier)
{
    // The state forgets the modifier even if it has no controller, but then no event is raised.
    _petState->Remove(modifier);
    const auto found = std::ranges::find(_modifierControllers, modifier, &PetModifierController::GetModifier);
    if (found == _modifierControllers.end())
        return;
    // Copied because erasing invalidates the iterator. The controller leaves the list before it is
    // disposed of, so the list does not hold a dead one meanwhile.
    const auto controller = *found;
    _modifierControllers.erase(found);
    _instantiator->DisposeObject(*controller);
    _petStateChanged->Raise();
}

void PetController::DrawCheats(Engine::DebugPage& page)
{
    for (const auto& modifier : _availableModifiers) {
        const bool isActive = bool(GetModifierController<PetModifierController>(modifier));
        page.Row([&] {
            if (page.Button((isActive ? "-##" : "+##") + modifier->GetName()))
                isActive ? RemoveModifier(modifier) : AddModifier(modifier);
            page.Label(modifier->GetName() + ": " + (isActive ? "Active" : "Disabled"));
        });
        // Looked up anew instead of using isActive, since the button above may just have added or
        // removed the controller.
        if (const auto controller = GetModifierController<PetModifierController>(modifier))
            controller->DrawCheats(page);
    }
}

}
