/*
 * Extends the save session with what counted items need: the containers of instances, the
 * variables behind the shown counts and a factory, all bound for injection. Assets are built from
 * short JSON texts and refer to each other by path, so an asset has to be added before one that
 * names it. Start then gathers the added items into one container asset and one synchronizer and
 * hands over to the base session.
 */
#pragma once

#include "core/app/di/Instantiator.h"
#include "core/state/items/CountedItemInstanceContainerInitializer.h"
#include "core/state/items/CountedItemSynchronizer.h"
#include "core/state/items/InstanceContainers.h"
#include "core/state/items/Lives.h"
#include "core/state/saves/SaveSession.h"
#include "core/state/variables/DataVariablesManager.h"
#include "engine/content/AssetStore.h"

namespace Morvane::Core {

/// A game with counted items: add their assets, then start it.
class ItemSession : public SaveSession {
public:
    explicit ItemSession(const std::filesystem::path& folder)
        : SaveSession(folder)
    {
        Container.Bind(Factory);
        Container.Bind(Variables);
        Container.Bind(Items);
        Container.Bind(Root->Add<PriceInstanceContainer>());
        Container.Bind(Root->Add<ProductPackInstanceContainer>());
        Container.Bind(Root->Add<RewardInstanceContainer>());
    }

    // The type named in the text decides what is created. If it is not a T, the cast gives null.
    template <class T>
    static Engine::AssetRef<T> AddAsset(const std::string& path, const std::string& text)
    {
        return std::dynamic_pointer_cast<T>(Engine::AssetStore::Current().LoadText(path, text));
    }
    template <class T = CountedItem>
    Engine::AssetRef<T> AddItem(const std::string& name, const std::string& fields)
    {
        // The variable comes first because the item's text names it by path: the item "Hammer"
        // refers to "shown/Hammer".
        AddAsset<DataVariableAssetInt>("shown/" + name, R"({ "type": "DataVariableAssetInt" })");
        const auto item = AddAsset<T>("items/" + name,
            R"({ "type": ")" + Engine::GetTypeName<T>() + R"(", "_id": ")" + name +
                R"(", "_countVariableAsset": "shown/)" + name + "\", " + fields + "}");
        _all.push_back(item);
        return item;
    }

    void Start()
    {
        // Builds the inside of a JSON array, such as "items/Hammer", "items/Soft", each in quotes.
        // Without items the array stays empty.
        std::string names;
        for (const auto& item : _all)
            names += (names.empty() ? "\"" : ", \"") + item->GetPath() + "\"";
        const auto list = AddAsset<CountedItemContainer>(
            "items", R"({ "type": "CountedItemContainer", "_objects": [)" + names + "]}");
        SetField(Root->Add<CountedItemInstanceContainerInitializer>(), "_countedItemContainer", list);
        // Container and synchronizer are filled from the items known at this moment, so an item
        // added after Start is in neither of them.
        const auto synchronizer = std::make_shared<CountedItemSynchronizer>(_all);
        Container.Bind<ISynchronizer<Engine::AssetRef<CountedItem>>>(synchronizer);
        SaveSession::Start();
    }

    // Reads the variable that the screen shows, which may lag behind the count of the instance.
    int GetShownCount(const CountedItem& item)
    {
        return Variables.GetVariableShared<int>(item.GetDataVariableAsset())->GetValue();
    }

    Instantiator Factory { Container, Lifetime };
    DataVariablesManager& Variables = Root->Add<DataVariablesManager>();
    CountedItemInstanceContainer& Items = Root->Add<CountedItemInstanceContainer>();

private:
    std::vector<Engine::AssetRef<CountedItem>> _all;
};

}
