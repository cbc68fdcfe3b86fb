#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInitable.h"
#include "engine/Color.h"

namespace Morvane::Core {

/// Gives the renderer beside it a sorting order, whenever it is switched on.
class SortingOrderSetterOnEnable final : public BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<SortingOrderSetterOnEnable>& type);

private:
    void OnEnabled() override;

    int _relativeSortingOrder = 0; ///< counts from 0 all the same
};

/// Tints the figure beside it as a whole; clips can change the colour.
class SkeletonColorSetter final : public BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<SkeletonColorSetter>& type);

    void OnFieldsChanged() override { Apply(); }

private:
    void OnWake() override { Apply(); }
    void Apply();

    Engine::Color _color;
};

}
