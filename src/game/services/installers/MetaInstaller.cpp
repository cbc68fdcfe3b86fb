/*
 * Binds the home scene's services, from pets and rooms to daily rewards, needs and dialogues, into
 * its context. It has no fields and so no Describe: after the base class's bindings come only
 * scene components, bound by type.
 */
#include "game/services/installers/MetaInstaller.h"

#include "core/app/di/Context.h"
#include "core/presentation/TransformLookupContextRegistrator.h"
#include "core/state/saves/SaveGroup.h"
#include "engine/TypeBuilder.h"
#include "game/needs/TimedNeedPresenterQueue.h"
#include "game/needs/TimedNeedTutorial.h"
#include "game/pet/PetManager.h"
#include "game/progression/chapters/ExecutionFSMController.h"
#include "game/progression/daily/DailyRewardsSystem.h"
#include "game/progression/dialogues/DialogueManager.h"
#include "game/rooms/RoomsManager.h"
#include "game/rooms/RoomsTransitionCameraController.h"
#include "game/rooms/decorations/DecorationsManager.h"
#include "game/ui/home/CameraCurtainsManager.h"
#include "game/ui/items/DynamicUiRewardsPresenter.h"
#include "game/ui/quests/QuestRewardVideoSequence.h"

namespace Morvane::Game {

REGISTER_TYPE(MetaInstaller);

void MetaInstaller::InstallBindings(Core::Context& context)
{
    BaseSceneInstaller::InstallBindings(context);
    // SaveGroup and TransformLookupContextRegistrator are bound by the level's installer as well,
    // so their types alone don't say whether the home's or the level's object is meant; the
    // context decides.
    context.BindSceneComponents<Core::SaveGroup, Core::TransformLookupContextRegistrator, ExecutionFSMController,
        PetManager, DailyRewardsSystem, QuestRewardVideoSequence>();
    context.BindSceneComponents<RoomsManager, RoomsTransitionCameraController, DecorationsManager>();
    context.BindSceneComponents<TimedNeedPresenterQueue, TimedNeedTutorialSyncHelper, DynamicUiRewardsPresenter>();
    context.BindSceneComponents<DialogueManager, CameraCurtainsManager>();
}

}
