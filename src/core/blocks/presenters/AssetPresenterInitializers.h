/*
 * Keeps the model and its hand-over in a base class, while two subclasses choose the moment.
 */
#pragma once

#include "core/app/BaseBehaviour.h"
#include "engine/Asset.h"

namespace Morvane::Core {

/// Gives the hub beside it any asset as its model.
class BaseAssetPresenterInitializer : public BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<BaseAssetPresenterInitializer>& type);

protected:
    void Present() const;

private:
    Engine::AssetRef<Engine::Asset> _model;
};

// Presents on waking, so a later enabling does not repeat it.
class PresenterInitializerOnAwake final : public BaseAssetPresenterInitializer {
private:
    void OnWake() override { Present(); }
};

// Presents at each enabling, which initializes the hub again with the same model.
class PresenterInitializerOnEnable final : public BaseAssetPresenterInitializer {
private:
    void OnEnabled() override { Present(); }
};

}
