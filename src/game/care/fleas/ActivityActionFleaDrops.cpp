/*
 * Runs one dropper to a fixed place, waits for the press and the drop, and puts the dropper away
 * before the first flea moves. DriveOutFleas then empties the pet one flea at a time, and Complete
 * waits for the last of them.
 */
#include "game/care/fleas/ActivityActionFleaDrops.h"

#include "engine/TypeBuilder.h"
#include "game/care/DropperController.h"
#include "game/pet/PetFleaLogic.h"

#include <ranges>

namespace Morvane::Game {

REGISTER_TYPE(ActivityActionFleaDrops);

void ActivityActionFleaDrops::Describe(Engine::TypeBuilder<ActivityActionFleaDrops>& type)
{
    type.Base<CareStep>()
        .Field("dropsTemplate", &ActivityActionFleaDrops::_dropsTemplate)
        .Field("dropperTargetPosition", &ActivityActionFleaDrops::_dropperTargetPosition)
        .Field("fleaTag", &ActivityActionFleaDrops::_fleaTag)
        .Field("fleaTreatmentParticleEffect", &ActivityActionFleaDrops::_fleaTreatmentParticleEffect);
}

Engine::Routine ActivityActionFleaDrops::ActionRoutine()
{
    const auto dropper = Spawn(*_dropsTemplate).Get<DropperController>();
    co_await Begin();
    co_await dropper->Show();
    co_await dropper->FlyTo(_dropperTargetPosition);
    co_await WaitForPress(dropper->GetUiTransformTarget());
    co_await dropper->MakeDrop();
    co_await PutAway(dropper);
    co_await DriveOutFleas();
    co_await Complete();
}

Engine::Routine ActivityActionFleaDrops::DriveOutFleas()
{
    const Engine::Ref effect = Spawn(*_fleaTreatmentParticleEffect);
    const auto fleas = FindOnPet(_fleaTag);
    // The list is taken once, before anything is removed. Each jump is awaited before its flea
    // goes, so three fleas leave as third, second, first, under one effect that lasts for all of
    // them.
    for (const auto& flea : std::views::reverse(fleas)) {
        co_await flea->Get<PetFleaLogic>()->FleaPerformJumpRoutine();
        Remove(flea);
    }
    Remove(effect);
}

}
