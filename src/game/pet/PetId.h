#pragma once

#include "core/app/DataId.h"

namespace Morvane::Game {

/// Stands for a pet.
class PetId final : public Core::DataId { };

}
