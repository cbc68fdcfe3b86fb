#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInitable.h"
#include "engine/Asset.h"
#include "engine/graphics/Picture.h"

namespace Morvane::Engine {
class SpriteRenderer;
}

namespace Morvane::Match3 {

class ChipComponent;
class ChipTag;

/// A part of a chip's view that shows only while the chip lies in a container of one kind: a rope, a shadow.
class ChildChipDecalPresenter final : public Core::BaseBehaviour, public Core::IInitable {
public:
    static void Describe(Engine::TypeBuilder<ChildChipDecalPresenter>& type);

    bool IsCompatible(const ChipComponent& container) const;
    /// Under which the container keeps the picture for it.
    const Engine::AssetRef<ChipTag>& GetPresenterTag() const { return _presenterTag; }
    void SetSprite(Engine::AssetRef<Engine::Picture> sprite);

private:
    void Init() override;

    Engine::AssetRef<ChipTag> _containerTag;
    Engine::AssetRef<ChipTag> _presenterTag;

    Engine::Ref<Engine::SpriteRenderer> _decalRenderer;
};

}
