/*
 * Declares the list of packs that both the start and the saved state work from. Init fetches an
 * instance for each entry that isn't null, and Deserialize searches the same entries for a saved
 * GUID. A pack that is taken off the list can therefore no longer be loaded from a save that names
 * it.
 */
#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/state/ISynchronizer.h"
#include "core/state/items/ProductPack.h"

namespace Morvane::Core {

class ProductPackInstanceContainer;

/// Lists the packs of the game, and saves them by their GUIDs.
class ProductPackContainer final : public BaseBehaviour,
                                   public IInjectable,
                                   public IInitable,
                                   public ISynchronizer<Engine::AssetRef<ProductPack>> {
public:
    static void Describe(Engine::TypeBuilder<ProductPackContainer>& type);

    std::unique_ptr<Node> Serialize(const Engine::AssetRef<ProductPack>& pack) override;
    void Deserialize(const Node& node, Engine::AssetRef<ProductPack>& pack) override;

private:
    void InjectDependencies(DependencyContainer& container) override;
    void Init() override;

    // May have null entries; whoever walks it has to check.
    std::vector<Engine::AssetRef<ProductPack>> _productPacks;

    Engine::Ref<ProductPackInstanceContainer> _productPackInstanceContainer;
};

}
