#pragma once

#include "core/app/BaseScriptableObject.h"
#include "core/app/instances/IInstanceFactory.h"
#include "core/state/items/TransformLookupId.h"
#include "core/state/variables/DataVariableAssets.h"
#include "engine/graphics/Picture.h"

#include <algorithm>
#include <memory>
#include <string>

namespace Morvane::Core {

class CountedItemInstance;
class ProductPack;

/// Something that the player owns in whole numbers: a currency, lives, a booster. How many there are is known by its
/// instance, see CountedItemInstanceContainer. Saves name the asset, so its name must stay.
class CountedItem : public BaseScriptableObject, public IInstanceFactory<CountedItemInstance> {
public:
    static void Describe(Engine::TypeBuilder<CountedItem>& type);

    /// The key of the item in the save group.
    const std::string& GetId() const { return _id; }
    int GetStartCount() const { return _startCount; }
    int GetMaxCount() const { return std::max(_maxCount, 1); }
    const Engine::AssetRef<Engine::Picture>& GetIcon() const { return _icon; }
    /// Names the variable with the count as the screen shows it; whoever presents a change sets it in his time.
    const Engine::AssetRef<DataVariableAssetInt>& GetDataVariableAsset() const { return _countVariableAsset; }
    /// What is offered to somebody who has too few.
    const Engine::AssetRef<ProductPack>& GetDefaultProductPack() const { return _defaultProductPack; }
    void SetDefaultProductPack(Engine::AssetRef<ProductPack> pack) { _defaultProductPack = std::move(pack); }
    /// Where rewards of this item fly to.
    const Engine::AssetRef<TransformLookupId>& GetTransformId() const { return _transformId; }
    const std::string& GetDisplayName() const { return _name; }

    std::shared_ptr<CountedItemInstance> CreateInstance(Instantiator& instantiator) override;

private:
    std::string _id;
    int _startCount = 0;
    int _maxCount = 1;
    Engine::AssetRef<Engine::Picture> _icon;
    Engine::AssetRef<DataVariableAssetInt> _countVariableAsset;
    Engine::AssetRef<ProductPack> _defaultProductPack;
    Engine::AssetRef<TransformLookupId> _transformId;
    std::string _name;
};

}
