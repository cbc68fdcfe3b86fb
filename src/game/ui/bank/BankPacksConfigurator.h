#pragma once

#include "core/app/di/IInjectable.h"
#include "core/util/KeyValueList.h"
#include "engine/Event.h"
#include "game/ui/bank/BankContentConfig.h"
#include "game/ui/bank/BankLayoutConfig.h"
#include "game/ui/bank/IBankPackActivity.h"

#include <vector>

namespace Morvane::Game {

/// Chooses the packs for which one layout has room, and makes their views. The bank takes a new one for each change.
class BankPacksConfigurator final : public Engine::Object, public Core::IInjectable {
public:
    using Pack = Engine::AssetRef<Core::ProductPack>;
    using PackType = BankLayoutConfig::PackType;
    /// In the order on the screen.
    using Views = Core::KeyValueList<Pack, Engine::Ref<Engine::SceneObject>>;

    /// Whoever shows the views.
    class IHost {
    public:
        virtual ~IHost() = default;
        virtual Engine::SceneObject& GetParent(PackType type) = 0;
        /// For new views and for those that are kept.
        virtual void Present(Core::ProductPack& pack, Engine::SceneObject& view) = 0;
    };

    BankPacksConfigurator(Engine::AssetRef<BankContentConfig> content, Engine::AssetRef<BankLayoutConfig> layout)
        : _content(std::move(content))
        , _layout(std::move(layout))
    {
    }

    const BankLayoutConfig& GetLayout() const { return *_layout; }
    const Views& GetPacks() const { return _packs; }
    /// The room that all packs together would need.
    int GetRequiredSquare() const;

    /// Keeps the views of packs that stay on the screen, and disposes the others.
    const Views& CreatePacks(IHost& host, const Views& alreadyLoaded);

    void HidePacks() const { NeedHidePacks.Raise(); }
    void ShowPacks() const { NeedShowPacks.Raise(); }

    Engine::Event<> NeedHidePacks;
    Engine::Event<> NeedShowPacks;
    /// There are other views now.
    Engine::Event<> PacksUpdated;

private:
    struct Candidate {
        Pack ProductPack;
        const BankLayoutConfig::PacksPrefabsItem* Item;
        PackType Type;
        int Priority;
    };

    void InjectDependencies(Core::DependencyContainer& container) override;

    /// Those for sale, the most important first.
    std::vector<Candidate> FindCandidates() const;
    std::vector<Candidate> ChoosePacks() const;

    const Engine::AssetRef<BankContentConfig> _content;
    const Engine::AssetRef<BankLayoutConfig> _layout;
    Views _packs;

    Engine::Ref<Core::Instantiator> _instantiator;
};

}
