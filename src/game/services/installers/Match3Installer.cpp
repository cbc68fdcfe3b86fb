#include "game/services/installers/Match3Installer.h"

#include "core/app/di/Context.h"
#include "core/app/scenes/LoadingSequenceMeta.h"
#include "core/presentation/TransformLookupContextRegistrator.h"
#include "engine/TypeBuilder.h"
#include "engine/animation/Animator.h"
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
#include "match3/levels/requirements/IGoalsSystem.h"
#include "match3/levels/requirements/LimitationsSystem.h"
#include "match3/presentation/BezelSystem.h"
#include "match3/presentation/GridAnimator.h"
#include "match3/presentation/GridPresentersSorter.h"
#include "match3/presentation/hud/GoalInstancesPanel.h"
#include "match3/presentation/hud/LimitationsPanel.h"
#include "match3/presentation/hud/RequirementViewProvider.h"
#include "match3/rules/IGoalDemand.h"
#include "match3/rules/feedback/Match3Sounds.h"
#include "match3/rules/generation/GenerationSystem.h"
#include "match3/rules/matching/MatchSystem.h"
#include "match3/rules/shuffle/ShuffleSystem.h"
#include "match3/specials/CombinationSystem.h"
#include "match3/specials/RainbowRegistry.h"
#include "match3/specials/boosters/BoosterScreenShadingPresenter.h"
#include "match3/specials/boosters/BoxGlovesSystem.h"
#include "match3/specials/boosters/GloveSystem.h"
#include "match3/specials/boosters/HammerSystem.h"

namespace Morvane::Game {

REGISTER_TYPE(Match3Installer);

void Match3Installer::Describe(Engine::TypeBuilder<Match3Installer>& type)
{
    type.Base<Match3InstallerBase>().Field("_levelAnimator", &Match3Installer::_levelAnimator);
}

void Match3Installer::InstallBindings(Core::Context& context)
{
    Match3InstallerBase::InstallBindings(context);
    context.GetContainer().Bind(_levelAnimator, Match3::Match3Ids::LevelAnimator);
    context.BindSceneComponents<Match3::MatchSystem, Match3::GenerationSystem, Match3::ShuffleSystem>();
    context.BindSceneComponents<Match3::CombinationSystem, Match3::GridAnimator, Match3::GridPresentersSorter,
        Match3::BezelSystem, Match3::RainbowRegistry>();
    context.BindSceneComponents<Match3::RequirementViewProvider, Match3::GoalInstancesPanel, Match3::LimitationsPanel,
        Match3::Match3Sounds>();
    context.BindSceneComponents<Match3SessionIdProvider, Match3::LevelResourcesPreloader>();
    context.BindSceneComponents<Match3::LevelBuilder, Match3::ILevelCompletionRule, Match3::LevelCompletionSystem,
        Match3::LevelFailureHandler, Match3::OutOfMovesGridHighlighter, Match3::IRewardSequence,
        Match3::LevelRewardSequence, Match3::BonusConversion, Match3::LevelRewardPresenter, Core::LoadingSequenceMeta,
        Core::TransformLookupContextRegistrator>();
    context.BindSceneComponents<Match3::HammerSystem, Match3::GloveSystem, Match3::BoxGlovesSystem,
        Match3::BoosterScreenShadingPresenter>();
    context.BindSceneComponentList<Match3::BaseBoosterSystem>();
    context.BindSceneComponents<Match3::IGoalsSystem, Match3::LimitationsSystem, Match3::IGoalDemand>();
}

}
