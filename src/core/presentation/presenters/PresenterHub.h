#pragma once

#include "core/app/BaseBehaviour.h"

namespace Morvane::Core {

/// Hands one model to all presenters of it on the object and below. Another hub below begins a view of its own: its
/// object still gets the model, its children don't.
class PresenterHub final : public BaseBehaviour {
public:
    void Initialize(Engine::Object& model) { Initialize(GetObject(), model); }
    /// Presenters of the model's own class come first, then those of its bases and interfaces; inactive ones too.
    static void Initialize(Engine::SceneObject& root, Engine::Object& model);
};

}
