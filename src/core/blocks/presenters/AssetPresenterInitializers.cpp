/*
 * Both registered types share Present, which hands the asset set in the _model field to the hub;
 * they differ only in the moment they call it.
 */
#include "core/blocks/presenters/AssetPresenterInitializers.h"

#include "core/presentation/presenters/PresenterHub.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Core {

REGISTER_TYPE(PresenterInitializerOnAwake);
REGISTER_TYPE(PresenterInitializerOnEnable);

void BaseAssetPresenterInitializer::Describe(Engine::TypeBuilder<BaseAssetPresenterInitializer>& type)
{
    type.Field("_model", &BaseAssetPresenterInitializer::_model);
}

void BaseAssetPresenterInitializer::Present() const { GetObject().Get<PresenterHub>()->Initialize(*_model); }

}
