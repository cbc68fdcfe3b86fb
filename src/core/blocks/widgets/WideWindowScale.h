#pragma once

#include "core/app/BaseBehaviour.h"

namespace Morvane::Core {

/// Makes its rectangle larger in a wide window, as far as there is room above and below it.
class WideWindowScale final : public BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<WideWindowScale>& type);

private:
    void OnEnabled() override { Apply(); }
    void OnLateUpdate() override { Apply(); }
    void Apply();
    float FindGrowth() const;

    float _scale = 1; ///< clips move this in place of the rectangle's own
    float _mostGrowth = 1.3f;
};

}
