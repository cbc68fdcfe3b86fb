#pragma once

#include "core/app/di/BaseSceneInstaller.h"
#include "core/app/services/CurrencyDatabase.h"
#include "core/state/items/CountedItemContainer.h"
#include "core/state/items/Lives.h"

#include <string_view>

namespace Morvane::Core {

class ExitGameTimeTracker;
class SingleUsePerSessionController;

/// Binds what the home and the levels share and every such game needs: what the player owns, its save group, and the
/// state of the game.
class GlobalInstallerBase : public BaseSceneInstaller {
public:
    static constexpr std::string_view HardCurrencyId = "Hard";
    static constexpr std::string_view LivesId = "Lives";
    static constexpr std::string_view MovesId = "Moves";
    static constexpr std::string_view SoftCurrencyId = "Soft";

    static void Describe(Engine::TypeBuilder<GlobalInstallerBase>& type);
    void InstallBindings(Context& context) override;

private:
    void BindItems(Context& context) const;

    Engine::AssetRef<CountedItem> _hardCurrencyItem;
    Engine::AssetRef<CountedItem> _movesItem;
    Engine::AssetRef<CountedItem> _softCurrencyItem;
    Engine::AssetRef<Lives> _livesItem;
    Engine::AssetRef<CountedItemContainer> _countedItems;
    Engine::AssetRef<CurrencyDatabase> _currencyDatabase;
    Engine::Ref<SingleUsePerSessionController> _singleUsePerSessionController;
    Engine::Ref<ExitGameTimeTracker> _exitGameTimeTracker;
};

}
