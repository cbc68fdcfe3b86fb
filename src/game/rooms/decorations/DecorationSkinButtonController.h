/*
 * Keeps what a skin button needs: the decoration it belongs to, the skin it stands for and whether
 * it is marked. The mark starts off, and the skin panel reads it through IsActive to find the
 * button to scroll to.
 */
#pragma once

#include "core/app/BaseBehaviour.h"
#include "game/rooms/decorations/DecorationIds.h"

#include <string>

namespace Morvane::Game {

class DecorationController;

/// Offers one look of a decoration. It is marked while that look is shown.
class DecorationSkinButtonController final : public Core::BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<DecorationSkinButtonController>& type);

    const Engine::AssetRef<DecorationSkinId>& GetSkinId() const { return _decorationSkinId; }
    void SetDecoration(DecorationController& decoration, Engine::AssetRef<DecorationSkinId> skin);

    bool IsActive() const { return _isActive; }
    void SetActive(bool isActive);
    void SelectSkin();

private:
    // Hands the kept mark to SetActive again on enabling, so that one set earlier is applied anew.
    void OnEnabled() override { SetActive(_isActive); }

    std::string _highlightOffTrigger;
    std::string _highlightOnTrigger;

    Engine::Ref<DecorationController> _decorationController;
    Engine::AssetRef<DecorationSkinId> _decorationSkinId;
    bool _isActive = false;
};

}
