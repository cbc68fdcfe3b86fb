/*
 * Puts the parts of a level scene into its context: matching and generation, goals and limits,
 * completion and rewards, boosters, tutorial aids and board layers. InstallBindings runs the base
 * class's bindings first, then binds scene components by type in groups that belong together, and
 * in between the objects held in the fields. Types too general to name one object, such as an
 * animator or a transform, are bound under an id from Match3Ids. Systems reach each other by
 * resolving these keys, so removing a type here takes that binding from its consumers.
 */
#include "game/services/installers/Match3Installer.h"

#include "core/app/di/Context.h"
#include "core/app/scenes/LoadingSequenceMeta.h"
#include "core/presentation/TransformLookupContextRegistrator.h"
#include "core/state/saves/SaveGroup.h"
#include "engine/TypeBuilder.h"
#include "engine/animation/Animator.h"
#include "engine/ui/RectTransform.h"
#include "game/services/levels/Match3SessionIdProvider.h"
#include "match3/board/Match3Ids.h"
#include "match3/levels/LevelBuilder.h"
#include "match3/levels/LevelResourcesPreloader.h"
#include "match3/levels/completion/ILevelCompletionRule.h"
#include "match3/levels/completion/LevelCompletionSystem.h"
#include "match3/levels/completion/failure/LevelFailureHandler.h"
#include "match3/levels/completion/failure/OutOfMovesGridHighlighter.h"
#include "match3/levels/completion/reward/BonusConversion.h"
#include "match3/levels/completion/reward/LevelRewardPresenter.h"
#include "match3/levels/completion/reward/LevelRewardSequence.h"
#include "match3/levels/completion/timer/LevelDurationContainer.h"
#include "match3/levels/completion/timer/LevelDurationTimer.h"
#include "match3/levels/completion/timer/TimerRemindInvoker.h"
#include "match3/levels/requirements/IGoalsSystem.h"
#include "match3/levels/requirements/LimitationsSystem.h"
#include "match3/mechanics/layers/HiddenObjectProvider.h"
#include "match3/mechanics/layers/OverlayComponentProvider.h"
#include "match3/mechanics/layers/UnderlayComponentProvider.h"
#include "match3/mechanics/layers/UnderlayGeneratorsProvider.h"
#include "match3/mechanics/layers/VeilSystem.h"
#include "match3/mechanics/ways/ChipCollectableItemsSystem.h"
#include "match3/mechanics/ways/ChipSpawnSystem.h"
#include "match3/mechanics/ways/SpreadingSystem.h"
#include "match3/mechanics/ways/WallSystem.h"
#include "match3/presentation/BezelSystem.h"
#include "match3/presentation/GridAnimator.h"
#include "match3/presentation/GridPresentersSorter.h"
#include "match3/presentation/TutorialMovePointerPresenter.h"
#include "match3/presentation/hud/GoalInstancesPanel.h"
#include "match3/presentation/hud/GoalInstancesPanelProvider.h"
#include "match3/presentation/hud/LimitationsPanel.h"
#include "match3/presentation/hud/RequirementViewProvider.h"
#include "match3/rewards/Match3RewardProductionQueue.h"
#include "match3/rewards/OutOfMovesMatch3RewardProducer.h"
#include "match3/rules/IGoalDemand.h"
#include "match3/rules/feedback/ComplimentSystem.h"
#include "match3/rules/feedback/Match3Sounds.h"
#include "match3/rules/generation/ChipTagViewSettings.h"
#include "match3/rules/generation/GenerationSystem.h"
#include "match3/rules/matching/MatchSystem.h"
#include "match3/rules/shuffle/ShuffleSystem.h"
#include "match3/rules/weights/ChipImpactWeightCalculator.h"
#include "match3/specials/CombinationSystem.h"
#include "match3/specials/ExplosionEffectSystem.h"
#include "match3/specials/RainbowRegistry.h"
#include "match3/specials/boosters/BoosterScreenShadingPresenter.h"
#include "match3/specials/boosters/BoxGlovesSystem.h"
#include "match3/specials/boosters/GloveSystem.h"
#include "match3/specials/boosters/HammerSystem.h"
#include "match3/tutorial/presenters/BezelTintController.h"
#include "match3/tutorial/presenters/TutorialExclusiveTapController.h"
#include "match3/tutorial/presenters/TutorialTintController.h"

namespace Morvane::Game {

REGISTER_TYPE(Match3Installer);

void Match3Installer::Describe(Engine::TypeBuilder<Match3Installer>& type)
{
    // Base ties this description to the parent type; the three fields are what this class adds.
    type.Base<Match3InstallerBase>()
        .Field("_levelAnimator", &Match3Installer::_levelAnimator)
        .Field("_tutorialUISpawnLocation", &Match3Installer::_tutorialUISpawnLocation)
        .Field("_chipTagViewSettings", &Match3Installer::_chipTagViewSettings);
}

void Match3Installer::InstallBindings(Core::Context& context)
{
    Match3InstallerBase::InstallBindings(context);
    // Animator is a general engine type, so the id says which one is meant; consumers have to ask
    // with the same id.
    context.GetContainer().Bind(_levelAnimator, Match3::Match3Ids::LevelAnimator);
    context.GetContainer().Bind(_chipTagViewSettings);
    // ChipMatchAgent resolves GenerationSystem to hear of new chips, so this binding matters
    // outside the board's own rules too.
    context.BindSceneComponents<Match3::MatchSystem, Match3::GenerationSystem, Match3::ShuffleSystem>();
    context.BindSceneComponents<Match3::ImpactWeightSystem, Match3::CellImpactWeightCalculator,
        Match3::ChipImpactWeightCalculator>();
    context.BindSceneComponents<Match3::CombinationSystem, Match3::GridAnimator, Match3::GridPresentersSorter,
        Match3::BezelSystem, Match3::RainbowRegistry, Match3::ExplosionEffectSystem>();
    // The panel is bound as a class but its provider as the interface IGoalInstancesPanelProvider,
    // so whoever needs the provider has to ask for the interface.
    context.BindSceneComponents<Match3::RequirementViewProvider, Match3::GoalInstancesPanel,
        Match3::IGoalInstancesPanelProvider, Match3::LimitationsPanel, Match3::Match3Sounds,
        Match3::ComplimentSystem>();
    // SaveGroup is bound by type alone, as it also is in MetaInstaller and ProjectInstaller, so
    // the type doesn't tell which group is meant; that depends on the context.
    // Match3SessionIdProvider makes its id in Init and resets it in Dispose, so the id lasts from
    // one to the other.
    context.BindSceneComponents<Core::SaveGroup, Match3SessionIdProvider, Match3::LevelResourcesPreloader>();
    // LevelCompletionSystem is where ChipMatchAgent registers its handler for the level's success.
    // Reward sequences have two keys here, IRewardSequence and LevelRewardSequence, and a consumer
    // has to choose the one it means.
    context.BindSceneComponents<Match3::LevelBuilder, Match3::ILevelCompletionRule, Match3::LevelCompletionSystem,
        Match3::LevelFailureHandler, Match3::OutOfMovesGridHighlighter, Match3::IRewardSequence,
        Match3::LevelRewardSequence, Match3::BonusConversion, Match3::LevelRewardPresenter, Core::LoadingSequenceMeta,
        Core::TransformLookupContextRegistrator>();
    context
        .BindSceneComponents<Match3::LevelDurationContainer, Match3::LevelDurationTimer, Match3::TimerRemindInvoker>();
    context.BindSceneComponents<Match3::HammerSystem, Match3::GloveSystem, Match3::BoxGlovesSystem,
        Match3::BoosterScreenShadingPresenter>();
    // The list form takes one base type instead of a set of distinct types, so that several
    // boosters can be bound together as BaseBoosterSystem. The call before it binds its systems
    // one by one under their own classes.
    context.BindSceneComponentList<Match3::BaseBoosterSystem>();
    context.BindSceneComponents<Match3::Match3RewardProductionQueue, Match3::OutOfMovesMatch3RewardProducer>();
    context.BindSceneComponents<Match3::IGoalsSystem, Match3::LimitationsSystem, Match3::IGoalDemand>();
    // A RectTransform is as general as the animator, hence the id here too.
    context.GetContainer().Bind(_tutorialUISpawnLocation, Match3::Match3Ids::TutorialUISpawnLocation);
    // The singular form takes one type together with an id, which the plural calls around it
    // don't.
    context.BindSceneComponent<Match3::TutorialMovePointerPresenter>(Match3::Match3Ids::TutorialMovePointerPresenter);
    context.BindSceneComponents<Match3::TutorialTintController, Match3::BezelTintController,
        Match3::TutorialExclusiveTapController>();
    // Both the interface IWalls and the class WallSystem are keys here, so consumers may depend on
    // either.
    context.BindSceneComponents<Match3::IWalls, Match3::WallSystem, Match3::IPlannedImpactsWeight,
        Match3::ChipCollectableItemsSystem, Match3::SpreadingSystem, Match3::ChipSpawnSystem>();
    context.BindSceneComponents<Match3::UnderlayComponentProvider, Match3::OverlayComponentProvider,
        Match3::HiddenObjectProvider, Match3::VeilSystem, Match3::UnderlayGeneratorsProvider>();
}

}
