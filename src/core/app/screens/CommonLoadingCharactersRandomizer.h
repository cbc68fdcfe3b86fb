#pragma once

#include "core/app/BaseBehaviour.h"
#include "engine/ui/Image.h"

#include <vector>

namespace Morvane::Core {

/// Shows one of several pictures, another one each time.
class CommonLoadingCharactersRandomizer final : public BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<CommonLoadingCharactersRandomizer>& type);

private:
    void OnEnabled() override;

    Engine::Ref<Engine::Image> _charactersImage;
    std::vector<Engine::AssetRef<Engine::Picture>> _characters;
};

}
