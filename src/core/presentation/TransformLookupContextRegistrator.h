#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IDisposable.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/state/items/ICountedItemUI.h"
#include "core/state/items/TransformLookupId.h"
#include "engine/Asset.h"
#include "engine/OrderedMap.h"

namespace Morvane::Core {

class TransformLookupRegistrator;
class TransformLookupSystem;

/// Knows the places that its scene offers to others, and offers them while it is enabled or, if so set, as long as the
/// scene is loaded.
class TransformLookupContextRegistrator final : public BaseBehaviour,
                                                public IInjectable,
                                                public IInitable,
                                                public IDisposable {
public:
    static void Describe(Engine::TypeBuilder<TransformLookupContextRegistrator>& type);

    /// Throws when the scene has such a place already.
    void Register(TransformLookupRegistrator& registrator);
    /// Does nothing for one whose place was refused.
    void Unregister(TransformLookupRegistrator& registrator);
    /// The first one stays; another is logged.
    void RegisterItemUI(const Engine::AssetRef<TransformLookupId>& id, Engine::Ref<ICountedItemUI> ui);
    void UnRegisterItemUI(const Engine::AssetRef<TransformLookupId>& id) { _countedItems.Remove(id); }

    Engine::Ref<Engine::Transform> FindTransform(const Engine::AssetRef<TransformLookupId>& id) const;
    Engine::Ref<ICountedItemUI> FindCountedItemUI(const Engine::AssetRef<TransformLookupId>& id) const;

private:
    void InjectDependencies(DependencyContainer& container) override;
    void Init() override;
    void Dispose() override;
    void OnEnabled() override;
    void OnDisabled() override;

    bool _registerOnEnable = true;

    Engine::Ref<TransformLookupSystem> _transformLookupSystem;
    Engine::OrderedMap<Engine::AssetRef<TransformLookupId>, Engine::Ref<TransformLookupRegistrator>> _register;
    Engine::OrderedMap<Engine::AssetRef<TransformLookupId>, Engine::Ref<ICountedItemUI>> _countedItems;
};

}
