#pragma once

#include "engine/Asset.h"

namespace Morvane::Match3 {

class ImpactType;

/// A share in a kind of impact. It travels with every hit, so that whoever acts later can keep it.
using ImpactTypeRef = Engine::AssetRef<ImpactType>;

}
