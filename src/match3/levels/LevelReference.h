#pragma once

#include "core/app/assets/AssetReference.h"

namespace Morvane::Match3 {

class Level;

/// Names a level without loading it. Saves hold its GUID.
using LevelReference = Core::AssetReference<Level>;

}
