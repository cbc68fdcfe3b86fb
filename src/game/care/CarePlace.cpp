/*
 * Finds the object that belongs to a place's id, loading the usual id from the asset store only
 * when content names none.
 */
#include "game/care/CarePlace.h"

#include "engine/Transform.h"
#include "engine/content/AssetStore.h"

namespace Morvane::Game {

Engine::SceneObject& FindCarePlace(const Core::TransformLookupSystem& places,
    const Engine::AssetRef<Core::TransformLookupId>& named, const std::string& usual)
{
    const auto place = named ? named : Engine::AssetStore::Current().Load<Core::TransformLookupId>(usual);
    return places.FindTransform(place)->GetObject();
}

}
