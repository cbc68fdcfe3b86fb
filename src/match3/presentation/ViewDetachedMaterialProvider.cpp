/*
 * Writes one clipping factor into a named material value of renderers. The configured list follows
 * each change through WriteToAll, while a renderer handed to AddRenderer gets the factor of that
 * moment. Enabling sets the factor too, so the zone system must be injected before.
 */
#include "match3/presentation/ViewDetachedMaterialProvider.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/TypeBuilder.h"
#include "engine/graphics/Renderer.h"
#include "match3/board/GridZoneSystem.h"

#include <algorithm>

namespace Morvane::Match3 {

REGISTER_TYPE(ViewDetachedMaterialProvider);

void ViewDetachedMaterialProvider::Describe(Engine::TypeBuilder<ViewDetachedMaterialProvider>& type)
{
    type.Field("_zoneClippingFactorName", &ViewDetachedMaterialProvider::_zoneClippingFactorName)
        .Field("_renderers", &ViewDetachedMaterialProvider::_renderers);
}

void ViewDetachedMaterialProvider::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_gridZoneSystem);
}

void ViewDetachedMaterialProvider::Init() { WriteToAll(); }

void ViewDetachedMaterialProvider::AddRenderer(Engine::Renderer& renderer)
{
    const Engine::Ref added(renderer);
    // A renderer that is already in either list is left alone, so adding it twice does not refresh
    // its factor.
    if (std::ranges::find(_renderers, added) != _renderers.end() ||
        std::ranges::find(_addedRenderers, added) != _addedRenderers.end())
        return;
    _addedRenderers.push_back(added);
    renderer.Values.Set(_zoneClippingFactorName, _currentFactor);
}

void ViewDetachedMaterialProvider::RemoveRenderer(const Engine::Renderer& renderer)
{
    // The value stays on the renderer. Adding it again writes the factor of that later time.
    std::erase_if(_addedRenderers, [&](const auto& each) { return each == &renderer; });
}

void ViewDetachedMaterialProvider::SetZoneClippingFactor(float factor)
{
    // While there have been no zones the factor keeps its initial 0, and Init and AddRenderer
    // write that.
    if (!_gridZoneSystem->HasZones())
        return;
    _currentFactor = factor;
    WriteToAll();
}

void ViewDetachedMaterialProvider::WriteToAll() const
{
    for (const auto& renderer : _renderers)
        if (renderer)
            renderer->Values.Set(_zoneClippingFactorName, _currentFactor);
}

}
