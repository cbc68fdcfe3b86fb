#pragma once

#include "core/app/di/IDisposable.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "engine/Asset.h"
#include "engine/Object.h"
#include "game/pet/PetModifier.h"

namespace Morvane::Engine {
class DebugPage;
}

namespace Morvane::Game {

/// A modifier on a living pet. It is applied once, when the pet can be seen; what it has put on the body then stays,
/// unless its kind takes it away again.
class PetModifierController : public Engine::Object,
                              public Core::IInjectable,
                              public Core::IInitable,
                              public Core::IDisposable {
public:
    PetModifierController(Engine::AssetRef<PetModifier> modifier, PetController& pet);

    const Engine::AssetRef<PetModifier>& GetModifier() const { return _modifier; }

    /// Does nothing while the pet is switched off, and the second time.
    void Apply();

    /// The pet has just got it, and didn't have it before.
    virtual void OnNew() { }

    /// What developers can see and do, below the modifier's name.
    virtual void DrawCheats(Engine::DebugPage&) { }

    void InjectDependencies(Core::DependencyContainer&) override { }
    void Init() override { }
    void Dispose() override { }

protected:
    PetController& GetPet() const { return *_pet; }

private:
    virtual void OnApply() = 0;

    Engine::AssetRef<PetModifier> _modifier;
    Engine::Ref<PetController> _pet;
    bool _isApplied = false;
};

}
