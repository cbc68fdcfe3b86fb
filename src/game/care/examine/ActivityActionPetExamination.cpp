/*
 * Runs the search for wounds and mites with a magnifying glass. BeginSearch collects the tagged
 * things of both kinds and shows their counters; the glass gets the joined list and reports what
 * it is held over. TargetDetected adds up the time, and Find takes a thing off its list once that
 * is long enough. The routine waits until both lists are empty, then puts away the glass, the
 * buttons and the counters.
 */
#include "game/care/examine/ActivityActionPetExamination.h"

#include "core/presentation/animation/SimpleAnimation.h"
#include "engine/Clock.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "engine/World.h"
#include "game/care/examine/MagnifyingGlassController.h"
#include "game/pet/PetRotator.h"

namespace Morvane::Game {

REGISTER_TYPE(ActivityActionPetExamination);

void ActivityActionPetExamination::Search::Describe(Engine::TypeBuilder<Search>& type)
{
    type.Field("tag", &Search::Tag).Field("counter", &Search::Counter);
}

void ActivityActionPetExamination::Describe(Engine::TypeBuilder<ActivityActionPetExamination>& type)
{
    type.Base<CareStep>()
        .Field("wounds", &ActivityActionPetExamination::_wounds)
        .Field("mites", &ActivityActionPetExamination::_mites)
        .Field("magnifyingGlass", &ActivityActionPetExamination::_magnifyingGlass)
        .Field("foundEffect", &ActivityActionPetExamination::_foundEffect)
        .Field("detectionTimer", &ActivityActionPetExamination::_detectionTimer)
        .Field("rotatorAnimation", &ActivityActionPetExamination::_rotatorAnimation)
        .Field("petRotator", &ActivityActionPetExamination::_petRotator)
        .Field("rotateToZeroSpeed", &ActivityActionPetExamination::_rotateToZeroSpeed);
}

Engine::Routine ActivityActionPetExamination::ActionRoutine()
{
    co_await Begin();
    BeginSearch(_wounds);
    BeginSearch(_mites);
    _glass = Spawn(*_magnifyingGlass).Get<MagnifyingGlassController>();
    // Needs both searches begun, since GetTargets joins the lists that they fill.
    _glass->LookFor(GetTargets());
    co_await _glass->Show();
    _petRotator->GetObject().SetActive(true);
    co_await _rotatorAnimation->PlayToEnd(Core::SimpleAnimationType::Show);
    SpawnHint(*_glass);
    _glass->Detected.Add(this, &ActivityActionPetExamination::TargetDetected);
    // Ends when Find has emptied both lists, or at once if the pet had nothing to find.
    for (; !GetTargets().empty(); co_await Engine::NextFrame())
        RefreshHint(); // the player may turn the pet
    co_await PutAway(_glass);
    co_await TurnBack();
    co_await _wounds.Counter.PutAway();
    co_await _mites.Counter.PutAway();
    co_await Complete();
}

/// The player may have turned the pet about, to look at its sides.
Engine::Routine ActivityActionPetExamination::TurnBack()
{
    // The turn starts before the buttons hide, so both run side by side; the object is switched
    // off after both have ended.
    const auto turn = _petRotator->RotateToZero(_rotateToZeroSpeed);
    co_await _rotatorAnimation->PlayToEnd(Core::SimpleAnimationType::Hide);
    co_await Engine::Finished(turn);
    _petRotator->GetObject().SetActive(false); // a finger may still be on one of its buttons
}

void ActivityActionPetExamination::OnDispose()
{
    // Covers a step that ends before the routine has put the counters away.
    _wounds.Counter.Remove();
    _mites.Counter.Remove();
}

void ActivityActionPetExamination::BeginSearch(Search& search)
{
    search.Left = FindOnPet(search.Tag);
    // The number required is fixed here while Left shrinks: with 5 at first and 3 left, the
    // counter shows 2 of 5.
    search.RequiredCount = int(search.Left.size());
    search.Counter.Spawn(GetInstantiator(), GetPlaces());
    search.ShowCount();
}

ActivityActionPetExamination::Things ActivityActionPetExamination::GetTargets() const
{
    // A copy, so erasing from the lists later does not change what the glass was given.
    auto targets = _wounds.Left;
    targets.insert(targets.end(), _mites.Left.begin(), _mites.Left.end());
    return targets;
}

void ActivityActionPetExamination::TargetDetected(Engine::SceneObject& target)
{
    // A new target starts from zero. Leaving a target for empty space raises nothing, so its time
    // is kept: after 0.4 seconds, away and back, it goes on from 0.4.
    if (_currentTarget.Get() != &target) {
        _currentTarget = target;
        _detectionTime = 0;
    } else
        _detectionTime += Engine::Clock::GetDelta();
    _glass->ShowProgress(_detectionTime / _detectionTimer);
    if (_detectionTime >= _detectionTimer)
        Find(target);
}

std::optional<Engine::Vector2> ActivityActionPetExamination::FindWork() const
{
    // Wounds come first in the joined list, so the place is that of a wound as long as one is
    // left.
    const auto targets = GetTargets();
    return targets.empty() ? std::nullopt : std::optional(targets.front()->GetTransform().GetPosition().Flat());
}

void ActivityActionPetExamination::Find(Engine::SceneObject& target)
{
    NoteProgress();
    Spawn(*_foundEffect, target.GetTransform().GetPosition());
    // Both lists are tried because the target does not tell its kind; a counter changes only where
    // something was erased.
    for (auto* search : { &_wounds, &_mites })
        if (std::erase(search->Left, Engine::Ref(target)))
            search->ShowCount();
    _detectionTime = 0;
    _glass->ShowProgress(0);
    // The glass has its own list and would go on reporting the found thing without this. After the
    // last one it gets an empty list and falls silent.
    _glass->LookFor(GetTargets());
}

}
