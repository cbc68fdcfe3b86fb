/*
 * Finds the roots of a scene by type and switches their objects on and off. The object's own
 * active flag is the only record of whether a root is activated.
 */
#include "core/app/scenes/SceneRoot.h"

#include "core/util/SceneUtils.h"
#include "engine/TypeBuilder.h"
#include "engine/content/FieldValue.h"

namespace Morvane::Core {

REGISTER_TYPE(SceneRoot);

void SceneRoot::Describe(Engine::TypeBuilder<SceneRoot>& type)
{
    type.WakeOrder(Engine::WakeOrder::SceneRoot).Field("_rootType", &SceneRoot::_rootType);
}

Engine::Ref<SceneRoot> SceneRoot::Find(const Engine::Scene& scene, SceneRootType type)
{
    for (const auto& root : SceneUtils::GetComponentsOnScene<SceneRoot>(scene))
        if (root->GetRootType() == type)
            return root;
    return {};
}

bool SceneRoot::IsActivated() const { return GetObject().IsActiveSelf(); }

void SceneRoot::Activate() { GetObject().SetActive(true); }

void SceneRoot::Deactivate()
{
    if (GetObject().IsActive())
        GetObject().SetActive(false);
}

// Anyone who checks IsActivated after this sees false until Activate is called.
void SceneRoot::OnWake() { GetObject().SetActive(false); }

}
