#pragma once

#include "core/app/DataId.h"
#include "core/state/variables/DataVariableAssets.h"
#include "core/util/ScriptableObjectContainer.h"

#include <algorithm>

namespace Morvane::Game {

/// Stands for something in a room, or on the pet, whose look the player chooses.
class DecorationId final : public Core::DataId { };

/// Stands for one of its looks.
class DecorationSkinId final : public Core::DataId { };

/// Stands for an occasion on which some looks are offered, and others not.
class DecoratingTypeId final : public Core::DataId { };

/// Everything that can be decorated.
class DecorationsContainer final : public Core::ScriptableObjectContainer<DecorationId> { };

/// The occasions on which a look is offered.
class DecoratingTypeIdArray final : public Core::BaseScriptableObject {
public:
    static void Describe(Engine::TypeBuilder<DecoratingTypeIdArray>& type);

    bool Contains(const Engine::AssetRef<DecoratingTypeId>& id) const
    {
        return std::ranges::count(_allowedDecoratingTypes, id);
    }

private:
    std::vector<Engine::AssetRef<DecoratingTypeId>> _allowedDecoratingTypes;
};

/// What is being decorated now.
class DataVariableDecorationId final : public Core::DataVariableAssetGeneric<Engine::AssetRef<DecorationId>> { };

/// On which occasion.
class DataVariableDecoratingType final : public Core::DataVariableAssetGeneric<Engine::AssetRef<DecoratingTypeId>> { };

}
