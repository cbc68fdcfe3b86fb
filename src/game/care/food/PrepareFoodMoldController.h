#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/presentation/animation/ColorGradient.h"
#include "engine/Routine.h"
#include "engine/animation/Animator.h"
#include "engine/graphics/SpriteRenderer.h"

#include <string>

namespace Morvane::Game {

class FeedController;
class PrepareFoodBlenderController;

/// Makes a cookie of what is poured into it.
class PrepareFoodMoldController final : public Core::BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<PrepareFoodMoldController>& type);

    const std::string& GetShownState() const { return _shownAnimState; }
    FeedController& GetCookie() const { return *_cookie; }

    /// The blender comes, pours and goes; ends when the cookie is hard.
    Engine::Routine FillUpMold(Engine::Ref<PrepareFoodBlenderController> blender);

private:
    Engine::Routine HardenCookie();

    Engine::Ref<Engine::Animator> _animator;
    Engine::Ref<Engine::Transform> _pouringPosition; ///< of the blender
    std::string _shownAnimState = "Shown";
    std::string _filledAnimState = "Filled";
    std::string _showCookiesAnimTrigger = "ShowCookies";
    Engine::Ref<Engine::Animator> _hardeningTimer;
    std::string _timerShowParamName = "Show";
    std::string _timerHiddenAnimState = "Hidden";
    Engine::Ref<FeedController> _cookie;
    Engine::Ref<Engine::SpriteRenderer> _cookieLook;
    Core::ColorGradient _cookieColors; ///< by how hard it is
    float _cookiesHardeningTime = 0;
    float _moveToPouringTime = 1;
};

}
