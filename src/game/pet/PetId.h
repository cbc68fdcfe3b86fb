#pragma once

#include "core/app/DataId.h"
#include "core/util/ScriptableObjectContainer.h"

namespace Morvane::Game {

/// Stands for a pet.
class PetId final : public Core::DataId { };

/// All pets that saves may name.
class PetsContainer final : public Core::ScriptableObjectContainer<PetId> { };

}
