/*
 * Instantiates the given templates one by one, pairing each with the point of the same index.
 */
#include "match3/rules/generation/PointsPresenter.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "engine/TypeBuilder.h"

#include <algorithm>

namespace Morvane::Match3 {

REGISTER_TYPE(PointsPresenter);

void PointsPresenter::Describe(Engine::TypeBuilder<PointsPresenter>& type)
{
    type.Field("_points", &PointsPresenter::_points);
}

void PointsPresenter::InjectDependencies(Core::DependencyContainer& container) { container.Resolve(_instantiator); }

void PointsPresenter::Activate(const std::vector<Engine::Ref<Engine::SceneObject>>& views)
{
    // The shorter list sets the count: five views on three points make three copies, and two views
    // leave the last point alone.
    for (size_t i = 0; i < std::min(views.size(), _points.size()); ++i)
        _instantiator->Instantiate(*views[i], {}, _points[i].Get(), Engine::Placement::KeepLocal);
}

}
