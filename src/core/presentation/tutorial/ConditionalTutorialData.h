#pragma once

#include "core/app/BaseScriptableObject.h"
#include "core/app/assets/AssetReference.h"
#include "core/app/di/IInjectable.h"
#include "core/app/instances/ScriptableInstanceContainer.h"
#include "engine/content/Template.h"

namespace Morvane::Core {

class ConditionalTutorialDataInstance;
class ConditionalTutorialDataSynchronizer;

/// A tutorial that is shown once, at the first occasion on which its condition holds. Each kind of condition is a class
/// derived from this, with an instance of its own.
class ConditionalTutorialData : public BaseScriptableObject, public IInstanceFactory<ConditionalTutorialDataInstance> {
public:
    static void Describe(Engine::TypeBuilder<ConditionalTutorialData>& type);

    /// With the tutorial's state machine on its root.
    const AssetReference<Engine::Template>& GetTutorialTemplate() const { return _tutorialTemplate; }

private:
    AssetReference<Engine::Template> _tutorialTemplate;
};

class ConditionalTutorialDataInstance : public Engine::Object, public IInjectable {
public:
    explicit ConditionalTutorialDataInstance(const ConditionalTutorialData& baseData)
        : _baseData(baseData)
    {
    }

    /// It is due now, and was never completed.
    bool IsActual();
    void Complete();
    const AssetReference<Engine::Template>& GetTutorialTemplate() const { return _baseData->GetTutorialTemplate(); }

protected:
    void InjectDependencies(DependencyContainer& container) override;
    virtual bool IsActualInternal() = 0;

private:
    Engine::Ref<const ConditionalTutorialData> _baseData;
    Engine::Ref<ConditionalTutorialDataSynchronizer> _synchronizer;
};

class ConditionalTutorialDataInstanceContainer final
    : public ScriptableInstanceContainer<ConditionalTutorialDataInstance> { };

}
