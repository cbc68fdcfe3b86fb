/*
 * Fetches the instances of the listed packs at the start, and turns pack references into GUIDs and
 * back for the saved state.
 */
#include "core/state/items/ProductPackContainer.h"

#include "core/state/items/InstanceContainers.h"
#include "core/state/nodes/ValueNode.h"
#include "engine/Log.h"
#include "engine/TypeBuilder.h"

#include <algorithm>

namespace Morvane::Core {

REGISTER_TYPE(ProductPackContainer);

void ProductPackContainer::Describe(Engine::TypeBuilder<ProductPackContainer>& type)
{
    type.Field("_productPacks", &ProductPackContainer::_productPacks);
}

void ProductPackContainer::InjectDependencies(DependencyContainer& container)
{
    container.Resolve(_productPackInstanceContainer);
}

void ProductPackContainer::Init()
{
    for (size_t i = 0; i < _productPacks.size(); ++i) {
        // An empty entry is logged with its index and passed over, so the remaining packs still
        // get their instances.
        if (_productPacks[i])
            _productPackInstanceContainer->GetInstance(_productPacks[i]);
        else
            Engine::Log::Information("In productPacks on index: " + std::to_string(i) + " reference is null", this);
    }
}

std::unique_ptr<Node> ProductPackContainer::Serialize(const Engine::AssetRef<ProductPack>& pack)
{
    // No pack is written as a null node, not as a text.
    if (!pack)
        return std::make_unique<NullNode>();
    return std::make_unique<ValueNode<std::string>>(pack->GetGuid());
}

void ProductPackContainer::Deserialize(const Node& node, Engine::AssetRef<ProductPack>& pack)
{
    // Cleared first, so no old pack stays behind when the node holds no text or the search throws.
    pack = nullptr;
    const auto guid = ReadValue<std::string>(node);
    if (!guid)
        return;
    // Entries may be null, hence the check before the GUID is read.
    const auto found =
        std::ranges::find_if(_productPacks, [&](const auto& each) { return each && each->GetGuid() == *guid; });
    if (found == _productPacks.end())
        throw UnknownElementError("product pack " + *guid);
    pack = *found;
}

}
