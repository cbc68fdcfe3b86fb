#pragma once

#include "core/app/BaseBehaviour.h"
#include "engine/content/WiredEvent.h"

namespace Morvane::Core {

/// Tells the content when children of its object come or go.
class TransformChildrenChangeNotifier final : public BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<TransformChildrenChangeNotifier>& type);

    Engine::WiredEvent<> TransformChildrenChanged;

private:
    void OnChildrenChanged() override { TransformChildrenChanged.Raise(); }
};

}
