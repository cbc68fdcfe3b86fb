#pragma once

#include "core/app/di/IDisposable.h"
#include "core/presentation/popups/IPopupDestabilizer.h"
#include "engine/Ref.h"

namespace Morvane::Core {

class Popup;

/// Lets code hold a popup: from `SetStable(false)` until `SetStable(true)`, or until it is disposed.
class SimplePopupDestabilizer final : public Engine::Object, public IPopupDestabilizer, public IDisposable {
public:
    explicit SimplePopupDestabilizer(Popup& popup);

    bool IsStable() const override { return _isStable; }
    void SetStable(bool isStable);
    void Dispose() override;

private:
    Engine::Ref<Popup> _popup;
    bool _isStable = true;
};

}
