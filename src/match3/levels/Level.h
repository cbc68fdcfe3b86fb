#pragma once

#include "core/app/BaseScriptableObject.h"
#include "core/state/items/CountedItem.h"

#include <string>
#include <vector>

namespace Morvane::Match3 {

/// Everything that designers set for one level. The board stands either as rows of letters or as a whole layout.
class Level final : public Core::BaseScriptableObject {
public:
    static void Describe(Engine::TypeBuilder<Level>& type);

    const std::vector<int>& GetRandomSeeds() const { return _randomSeeds; }
    const Engine::AssetRef<Core::CountedItem>& GetTipBooster() const { return _tipBooster; }
    /// JSON for the level builder.
    const std::string& GetLayout() const { return _levelLayout; }

private:
    void OnLoaded() override;

    Engine::AssetRef<Core::CountedItem> _tipBooster;
    std::vector<int> _randomSeeds;
    /// Top row first; see BoardSketch for the letters.
    std::vector<std::string> _board;
    std::string _levelLayout;
};

}
