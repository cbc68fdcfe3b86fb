/*
 * Fills the context's container with what the scenes share. The base installer's bindings come
 * first, then the counted items, then a group of scene components, then the objects and assets set
 * in the fields, and the game states system last.
 */
#include "core/app/start/GlobalInstallerBase.h"

#include "core/app/di/Context.h"
#include "core/app/services/ExitGameTimeTracker.h"
#include "core/app/services/InternetReachabilityChecker.h"
#include "core/app/services/SingleUsePerSessionController.h"
#include "core/app/start/GameStatesSystem.h"
#include "core/app/text/KeyWordsReplacementSystem.h"
#include "core/presentation/TransformLookupSystem.h"
#include "core/state/items/CountedItemSynchronizer.h"
#include "core/state/items/InstanceContainers.h"
#include "core/state/saves/SaveGroup.h"
#include "engine/TypeBuilder.h"
#include "engine/content/FieldValue.h"

namespace Morvane::Core {

void GlobalInstallerBase::Describe(Engine::TypeBuilder<GlobalInstallerBase>& type)
{
    type.Field("_hardCurrencyItem", &GlobalInstallerBase::_hardCurrencyItem)
        .Field("_movesItem", &GlobalInstallerBase::_movesItem)
        .Field("_softCurrencyItem", &GlobalInstallerBase::_softCurrencyItem)
        .Field("_livesItem", &GlobalInstallerBase::_livesItem)
        .Field("_countedItems", &GlobalInstallerBase::_countedItems)
        .Field("_currencyDatabase", &GlobalInstallerBase::_currencyDatabase)
        .Field("_singleUsePerSessionController", &GlobalInstallerBase::_singleUsePerSessionController)
        .Field("_exitGameTimeTracker", &GlobalInstallerBase::_exitGameTimeTracker);
}

void GlobalInstallerBase::InstallBindings(Context& context)
{
    BaseSceneInstaller::InstallBindings(context);
    // All item bindings hang on this one asset: without it the four single items are not bound
    // either, even if their own fields are set.
    if (_countedItems)
        BindItems(context);
    context.BindSceneComponents<InternetReachabilityChecker, TransformLookupSystem,
        ISynchronizationFactory<std::shared_ptr<RewardInstance>>, SaveGroup, KeyWordsReplacementSystem,
        ProductPackInstanceContainer, CountedItemInstanceContainer, RewardInstanceContainer,
        ISynchronizer<Engine::AssetRef<ProductPack>>, PriceInstanceContainer>();
    auto& container = context.GetContainer();
    container.Bind(_singleUsePerSessionController);
    container.Bind(_exitGameTimeTracker);
    container.Bind(_currencyDatabase);
    context.BindSceneComponent<GameStatesSystem>();
}

void GlobalInstallerBase::BindItems(Context& context) const
{
    const auto& items = _countedItems->GetAssets();
    auto& container = context.GetContainer();
    // One synchronizer is built from the whole list and bound three times, under its own type and
    // under both interfaces, so that they all share the same object.
    const auto synchronizer = std::make_shared<CountedItemSynchronizer>(items);
    container.Bind(synchronizer);
    container.Bind<ISynchronizer<Engine::AssetRef<CountedItem>>>(synchronizer);
    container.Bind<IKeySynchronizer<Engine::AssetRef<CountedItem>>>(synchronizer);
    // These items have the same type, so the id is what tells their bindings apart; whoever
    // resolves one has to use the same constant.
    container.Bind(_hardCurrencyItem, HardCurrencyId);
    container.Bind(_movesItem, MovesId);
    container.Bind(_softCurrencyItem, SoftCurrencyId);
    // The explicit type puts the lives beside the other three as a CountedItem with an id. The
    // next line binds them again as Lives, without an id.
    container.Bind<CountedItem>(_livesItem, LivesId);
    container.Bind(_livesItem);
    container.BindList<CountedItem>(items);
    // Being bound only offers the items to others; they are queued as well so that they receive
    // their own dependencies.
    for (const auto& item : items)
        context.QueueForInject(item.GetShared());
}

}
