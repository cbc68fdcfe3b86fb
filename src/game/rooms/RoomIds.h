#pragma once

#include "core/app/DataId.h"
#include "core/util/ScriptableObjectContainer.h"

namespace Morvane::Game {

/// Stands for a room of the pet's home.
class RoomId final : public Core::DataId { };

/// Stands for a place in a room where the pet can be.
class PetTransformId final : public Core::DataId { };

/// All places that saves may name.
class PetTransformsIdContainer final : public Core::ScriptableObjectContainer<PetTransformId> { };

}
