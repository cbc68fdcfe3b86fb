#pragma once

#include "engine/ui/LayoutController.h"

namespace Morvane::Engine {

/// Makes its own rectangle as large as what is in it asks for.
class ContentFitter final : public LayoutController {
public:
    enum class Fit { Free = 0, Minimum = 1, Preferred = 2 };

    static void Describe(TypeBuilder<ContentFitter>& type);

    void Arrange(Axis axis) override;
    bool ArrangesItself() const override { return true; }

private:
    Fit _width = Fit::Free;
    Fit _height = Fit::Free;
};

}
