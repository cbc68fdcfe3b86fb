#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInitable.h"
#include "engine/graphics/Picture.h"

namespace Morvane::Core {

/// Puts a picture on one patch of the model beside it, whatever the model's own pictures are.
class MaterialTextureSetter final : public BaseBehaviour, public IInitable {
public:
    static void Describe(Engine::TypeBuilder<MaterialTextureSetter>& type);

private:
    void Init() override;

    std::string _patch;
    Engine::AssetRef<Engine::Picture> _sprite;
};

}
