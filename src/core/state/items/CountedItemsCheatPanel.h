#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/state/items/CountedItem.h"
#include "core/util/CheatPanelCategory.h"

#include <string>
#include <vector>

namespace Morvane::Engine {
class DebugPage;
}

namespace Morvane::Core {

class CheatPanel;
class CountedItemInstance;
class CountedItemInstanceContainer;

/// A tab of the developer panel that shows and changes how many the player has of each item.
class CountedItemsCheatPanel final : public BaseBehaviour, public IInjectable, public IInitable {
public:
    static void Describe(Engine::TypeBuilder<CountedItemsCheatPanel>& type);

private:
    void InjectDependencies(DependencyContainer& container) override;
    void Init() override;

    void Draw(Engine::DebugPage& page);
    void DrawItem(Engine::DebugPage& page, CountedItemInstance& instance);
    /// Gives whether the developer has asked for another count.
    bool EditCount(Engine::DebugPage& page, CountedItemInstance& instance);

    Engine::AssetRef<CheatPanelCategory> _category;
    int _cheatIncrement = 1;

    Engine::Ref<CheatPanel> _cheatPanel;
    std::vector<Engine::AssetRef<CountedItem>> _countedItems;
    Engine::Ref<CountedItemInstanceContainer> _countedItemInstanceContainer;
    std::vector<Engine::Ref<CountedItemInstance>> _countedItemsInstance;
    std::string _cheatPanelSearch;
};

}
