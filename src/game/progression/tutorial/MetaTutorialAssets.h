/*
 * Holds the settings that tutorial steps read while they run. The base asset says what to show,
 * where to hang it and whether to lock the input; each derived asset adds what its step waits for.
 * Objects in the scene are named by lookup ids, which the steps resolve on being entered. The code
 * here offers only getters, so the steps can't change their settings through it.
 */
#pragma once

#include "core/app/BaseScriptableObject.h"
#include "core/app/assets/AssetReference.h"
#include "core/app/scenes/SceneReference.h"
#include "core/state/items/TransformLookupId.h"
#include "core/state/variables/DataVariableAssets.h"
#include "engine/content/Template.h"

namespace Morvane::Game {

/// The settings of one step of a tutorial at home.
class BaseMetaTutorialAsset : public Core::BaseScriptableObject {
public:
    static void Describe(Engine::TypeBuilder<BaseMetaTutorialAsset>& type);

    /// What is shown meanwhile: a hand, a speech bubble. May be none.
    const Core::AssetReference<Engine::Template>& GetTutorialTemplate() const { return _tutorialTemplate; }
    // The place under which the template is put. If it isn't found, the template isn't shown.
    const Engine::AssetRef<Core::TransformLookupId>& GetParentId() const { return _parentId; }
    /// Nothing else than what the step is about can be touched.
    bool IsInputLocked() const { return _lockInput; }

private:
    Core::AssetReference<Engine::Template> _tutorialTemplate;
    Engine::AssetRef<Core::TransformLookupId> _parentId;
    // Off unless the asset says otherwise, and then the step asks for no lock at all.
    bool _lockInput = false;
};

// Any press will do, so the common settings are enough.
class MetaWaitForInputAsset final : public BaseMetaTutorialAsset { };

class MetaWaitForButtonPressAsset final : public BaseMetaTutorialAsset {
public:
    static void Describe(Engine::TypeBuilder<MetaWaitForButtonPressAsset>& type);

    const Engine::AssetRef<Core::TransformLookupId>& GetButtonId() const { return _buttonId; }

private:
    // The object with this id must carry the button itself, as its children aren't searched for
    // it.
    Engine::AssetRef<Core::TransformLookupId> _buttonId;
};

class WaitForTapGestureAsset final : public BaseMetaTutorialAsset {
public:
    static void Describe(Engine::TypeBuilder<WaitForTapGestureAsset>& type);

    const Engine::AssetRef<Core::TransformLookupId>& GetTapGestureId() const { return _tapGestureId; }

private:
    // The object with this id must carry the tap gesture.
    Engine::AssetRef<Core::TransformLookupId> _tapGestureId;
};

class WaitForEventAsset final : public BaseMetaTutorialAsset {
public:
    static void Describe(Engine::TypeBuilder<WaitForEventAsset>& type);

    const Engine::AssetRef<Core::DataVariableAssetEvent>& GetEvent() const { return _event; }

private:
    // Raising this event ends the step.
    Engine::AssetRef<Core::DataVariableAssetEvent> _event;
};

class LockQuestButtonStateAsset final : public BaseMetaTutorialAsset {
public:
    static void Describe(Engine::TypeBuilder<LockQuestButtonStateAsset>& type);

    const Core::SceneReferenceRef& GetQuestPopupReference() const { return _questPopupReference; }
    /// In the order in which the quests came to the popup.
    int GetUnlockedItemIndex() const { return _unlockedItemIndex; }

private:
    Core::SceneReferenceRef _questPopupReference;
    // Counted from zero: 0 is the first quest, 2 the third. The popup must hold more quests than
    // this number when the step is entered.
    int _unlockedItemIndex = 0;
};

}
