#pragma once

#include "core/presentation/TransformLookupSystem.h"

#include <string>

namespace Morvane::Game {

/// What the hints and bars of a care game are put into: the place that content names, or the one for all games.
Engine::SceneObject& FindCarePlace(const Core::TransformLookupSystem& places,
    const Engine::AssetRef<Core::TransformLookupId>& named, const std::string& usual);

}
