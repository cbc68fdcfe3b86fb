/*
 * Collects the bindings for level flow, haptics, progression, adverts, notifications, offers and
 * settings in one context. The base class binds first, then scene components are bound by type in
 * themed groups, with the three assets from the fields put in between. Several services are bound
 * under an interface, so that consumers don't depend on the class behind it. The bound objects
 * find one another through the container, as HapticSystem does with IHaptics and UserSettings.
 */
#include "game/services/installers/GlobalInstaller.h"

#include "core/app/di/Context.h"
#include "core/presentation/TransformLookupContextRegistrator.h"
#include "core/presentation/tutorial/ConditionalTutorialData.h"
#include "core/presentation/tutorial/ConditionalTutorialDataSynchronizer.h"
#include "core/state/items/ICountedItemUI.h"
#include "engine/TypeBuilder.h"
#include "game/pet/PetLikenesses.h"
#include "game/pet/PetsSettings.h"
#include "game/progression/chapters/IProgressionChaptersDownloader.h"
#include "game/progression/chapters/ProgressionManager.h"
#include "game/progression/daily/DailyTasksSystem.h"
#include "game/progression/levels/LevelPackRewardsController.h"
#include "game/progression/quests/HasPossibleQuestsToCompleteDelegate.h"
#include "game/progression/quests/QuestManager.h"
#include "game/services/adverts/AdsManager.h"
#include "game/services/adverts/IAdverts.h"
#include "game/services/analytics/FunnelStep.h"
#include "game/services/analytics/IAnalytics.h"
#include "game/services/haptics/HapticSystem.h"
#include "game/services/haptics/IHaptics.h"
#include "game/services/notifications/ILocalNotificationsSystem.h"
#include "game/services/notifications/INotices.h"
#include "game/services/notifications/OnBoardingLocalNotificationsManager.h"
#include "game/services/notifications/SoftNotificationsManager.h"
#include "game/services/offers/OffersManager.h"
#include "game/services/sessions/LocalSessionManager.h"
#include "game/services/settings/UserSettings.h"
#include "game/services/store/IAPManager.h"
#include "game/ui/level/BriefingBonusesTutorial.h"
#include "match3/levels/BaseLoadingSequenceM3.h"
#include "match3/levels/LevelSystem.h"
#include "match3/levels/completion/LevelCompleteChecker.h"
#include "match3/levels/completion/failure/LevelFailureSystem.h"

namespace Morvane::Game {

REGISTER_TYPE(GlobalInstaller);

void GlobalInstaller::Describe(Engine::TypeBuilder<GlobalInstaller>& type)
{
    // Base names the parent type to the builder; the three fields after it are the ones this class
    // adds.
    type.Base<GlobalInstallerBase>()
        .Field("_levelPriceSettings", &GlobalInstaller::_levelPriceSettings)
        .Field("_equippedChipBoosters", &GlobalInstaller::_equippedChipBoosters)
        .Field("_chapters", &GlobalInstaller::_chapters);
}

void GlobalInstaller::InstallBindings(Core::Context& context)
{
    GlobalInstallerBase::InstallBindings(context);
    context
        .BindSceneComponents<Match3::LevelSystem, Match3::ICurrentLevelInfoProvider, Match3::BaseLoadingSequenceM3>();
    context.BindSceneComponents<Match3::LevelFailureSystem, Match3::LevelCompleteChecker>();
    // HapticSystem resolves IHaptics from this call and UserSettings from the last call of this
    // method, so it needs both bindings to stay. Match3::IHapticSystem is the interface that
    // HapticSystem implements, which lets match-3 code ask for haptics without knowing the game's
    // class.
    context.BindSceneComponents<IHaptics, HapticSystem, Match3::IHapticSystem>();
    context.GetContainer().Bind(_levelPriceSettings);
    context.GetContainer().Bind(_equippedChipBoosters);
    // The same asset gets a second key, its interface. Code that asks for IEquippedBoosters and
    // code that asks for EquippedChipBoosters thus work on one object.
    context.GetContainer().Bind<Match3::IEquippedBoosters>(_equippedChipBoosters);
    context.BindSceneComponents<Core::ConditionalTutorialDataSynchronizer,
        Core::ConditionalTutorialDataInstanceContainer>();
    context.GetContainer().Bind(_chapters);
    context.BindSceneComponents<ProgressionManager, IProgressionChaptersDownloader, QuestManager,
        HasPossibleQuestsToCompleteDelegate>();
    context.BindSceneComponents<IAdverts, IAnalytics, AdsManager, BriefingBonusesTutorial>();
    context.BindSceneComponents<INotices, ILocalNotificationsSystem, OnBoardingLocalNotificationsManager,
        SoftNotificationsManager>();
    context.BindSceneComponents<LocalSessionManager, FunnelEventsSyncHelper, DailyTasksSystem,
        LevelPackRewardsController>();
    // The store is bound by its interface, the two managers by their classes, and consumers have
    // to ask accordingly.
    context.BindSceneComponents<IStore, IAPManager, OffersManager>();
    context.BindSceneComponents<PetsSettings, PetLikenesses, UserSettings, Core::TransformLookupContextRegistrator,
        Core::ICountedItemUIContainer>();
}

}
