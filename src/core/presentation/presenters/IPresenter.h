#pragma once

#include "engine/Component.h"

#include <typeinfo>

namespace Morvane::Core {

namespace Detail {

    /// Hands a model to a component if that presents such models.
    using PresentCall = void (*)(Engine::Component& component, Engine::Object& model);
    bool AddPresentCall(const std::type_info& modelType, PresentCall call);
    /// None when nobody presents such models.
    PresentCall FindPresentCall(const std::type_info& modelType);

}

/// Shows something of a model: an asset, a run-time object, or one of their bases or interfaces. `PresenterHub` finds
/// the components that present a model.
template <class TModel>
class IPresenter {
public:
    IPresenter() { (void)IsKnown; }
    virtual ~IPresenter() = default;
    virtual void Initialize(TModel& model) = 0;

private:
    static void Present(Engine::Component& component, Engine::Object& model)
    {
        if (auto* presenter = component.As<IPresenter>())
            presenter->Initialize(dynamic_cast<TModel&>(model));
    }

    static inline const bool IsKnown = Detail::AddPresentCall(typeid(TModel), &Present);
};

}
