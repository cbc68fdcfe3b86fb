/*
 * Declares a view part whose state is a table of sprites and the chip it last dressed.
 */
#pragma once

#include "core/util/KeyValueList.h"
#include "engine/Asset.h"
#include "engine/graphics/Picture.h"
#include "match3/board/views/ChipViewPart.h"

namespace Morvane::Match3 {

class ChipTag;

/// On a container's view: gives the chip inside the decals that go with this container.
class ChildChipDecalController final : public ChipViewPart {
public:
    static void Describe(Engine::TypeBuilder<ChildChipDecalController>& type);

private:
    enum class Decals { Off, On };

    void Listen(ChipComponent& chip) override;
    void StopListening(ChipComponent& chip) override;
    void OnChildChanged(ChipComponent& chip, Engine::Ref<ChipComponent> previous, Engine::Ref<ChipComponent> now);
    void SwitchDecals(const ChipComponent& container, Decals decals) const;

    // Looked up by the presenter tag of a decal; a missing tag is allowed.
    Core::KeyValueList<Engine::AssetRef<ChipTag>, Engine::AssetRef<Engine::Picture>> _decalSprites;

    // Null while the container is empty or not listened to. A change to the same chip is ignored.
    Engine::Ref<ChipComponent> _chipWithDecal;
};

}
