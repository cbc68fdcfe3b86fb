/*
 * Fills the scene's container in one pass: the base class's bindings, then the configured assets,
 * the level's random source and the action collector, and last the components found in the scene.
 * The current level has to be resolvable before any of this, because its seeds go into the random
 * source. Other classes get these objects by type, or by an id from Match3Ids where the type alone
 * would not tell them apart.
 */
#include "match3/board/Match3InstallerBase.h"

#include "core/app/di/Context.h"
#include "core/util/CustomRandom.h"
#include "engine/TypeBuilder.h"
#include "match3/board/GridSystem.h"
#include "match3/board/GridZoneSystem.h"
#include "match3/board/Match3CameraAligner.h"
#include "match3/board/Match3Ids.h"
#include "match3/board/actions/AutoHintSystem.h"
#include "match3/board/actions/BoosterTipSystem.h"
#include "match3/board/actions/ChipActivationPlayerActionProvider.h"
#include "match3/board/actions/IMovePointer.h"
#include "match3/board/actions/PlayerActionCollector.h"
#include "match3/board/impact/ImpactSystem.h"
#include "match3/board/impact/ImpactType.h"
#include "match3/board/input/BaseTapInput.h"
#include "match3/board/input/CommandExecutionQueue.h"
#include "match3/board/moving/GravitySystem.h"
#include "match3/board/moving/MovesSystem.h"
#include "match3/board/moving/SwapSystem.h"
#include "match3/board/stabilization/FieldStabilizationSystem.h"
#include "match3/board/start/IGridAnimator.h"
#include "match3/board/start/LevelStartNotifier.h"
#include "match3/levels/IChipGoals.h"
#include "match3/levels/ICurrentLevelInfoProvider.h"
#include "match3/levels/ILevelBuilder.h"
#include "match3/levels/ILevelEnd.h"
#include "match3/levels/ILevelTimer.h"
#include "match3/levels/IRewardProducing.h"
#include "match3/levels/IZoneGoals.h"
#include "match3/levels/Level.h"
#include "match3/levels/LevelBuilderOriginsFactory.h"
#include "match3/levels/LevelRoot.h"
#include "match3/rules/IMatchProbe.h"
#include "match3/rules/IMoveWeights.h"
#include "match3/rules/ISwapJudge.h"
#include "match3/specials/ICombinationSystem.h"
#include "match3/specials/IGlove.h"
#include "match3/specials/IStrikingBooster.h"

namespace Morvane::Match3 {

void Match3InstallerBase::Describe(Engine::TypeBuilder<Match3InstallerBase>& type)
{
    type.Field("_replace", &Match3InstallerBase::_replace)
        .Field("_bonusReplace", &Match3InstallerBase::_bonusReplace)
        .Field("_activation", &Match3InstallerBase::_activation)
        .Field("_colorChipTags", &Match3InstallerBase::_colorChipTags)
        .Field("_moveRestrictionMode", &Match3InstallerBase::_moveRestrictionMode)
        .Field("_chipPingActivityControl", &Match3InstallerBase::_chipPingActivityControl)
        .Field("_originsFactory", &Match3InstallerBase::_originsFactory)
        .Field("_chipTagContainer", &Match3InstallerBase::_chipTagContainer);
}

void Match3InstallerBase::InstallBindings(Core::Context& context)
{
    auto& container = context.GetContainer();
    // Resolved ahead of the scene's own bindings, so the level info provider must already be known
    // to the container at this point.
    const auto& level = container.Resolve<ICurrentLevelInfoProvider>()->GetCurrentLevelInfo()->Level;
    BaseSceneInstaller::InstallBindings(context);
    BindAssets(container);
    // One instance serves everyone who resolves this id. A draw by one user, such as the shuffle
    // in BoosterTipSystem, therefore shifts the numbers that the others get next.
    container.Bind<Core::ICustomRandom>(
        std::make_shared<Core::CustomRandom>(level->GetRandomSeeds()), Match3Ids::Random);
    // Made here because it is a plain object and not a scene component. Action providers register
    // with the same instance that AutoHintSystem later collects from.
    container.Bind(std::make_shared<PlayerActionCollector>());

    // These are bound by their concrete classes, and those who inject them name the class itself.
    context.BindSceneComponents<GridSystem, GridZoneSystem, FieldStabilizationSystem, ImpactSystem, GravitySystem,
        MovesSystem, SwapSystem, LevelStartNotifier, CommandExecutionQueue, BaseTapInput, AutoHintSystem,
        BoosterTipSystem, ChipActivationPlayerActionProvider, Match3CameraAligner, LevelRoot>();
    // What the board asks of its neighbours
    context.BindSceneComponents<ILevelBuilder, ILevelTimer, IZoneGoals, ISwapJudge, IMatchProbeSource, IMoveWeights,
        ICombinationSystem, IGlove, IMovePointer, IGridAnimator, IRewardProducing, IChipGoals, ILevelEnd>();
    // Bound as a list, so that a scene may hold several of them and users receive them together.
    context.BindSceneComponentList<IStrikingBooster>();
}

void Match3InstallerBase::BindAssets(Core::DependencyContainer& container) const
{
    // The three impact types share one C++ type, so only the id tells them apart. Swapping two ids
    // would still compile and would hand out the wrong impact.
    container.Bind(_replace, Match3Ids::ChipReplace);
    container.Bind(_bonusReplace, Match3Ids::ChipBonusReplace);
    container.Bind(_activation, Match3Ids::ChipActivation);
    // Bound as a list of ChipTag under one id, so it has to be resolved as a list too.
    container.BindList<ChipTag>(_colorChipTags, Match3Ids::ColorChipTags);
    container.Bind(_moveRestrictionMode, Match3Ids::MoveRestrictionMode);
    container.Bind(_chipPingActivityControl, Match3Ids::ChipPingActivityControl);
    // The last two need no id, as each has an asset type of its own.
    container.Bind(_originsFactory);
    container.Bind(_chipTagContainer);
}

}
