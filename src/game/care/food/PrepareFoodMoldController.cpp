/*
 * Turns the blended food into a cookie: the blender is carried to the pouring position, pours, and
 * the cookie appears and hardens. Each step is awaited before the next, and the caller gets
 * control back when the hardening timer has disappeared. Hardening is shown by a colour gradient
 * that runs from 0 to 1 over the set time.
 */
#include "game/care/food/PrepareFoodMoldController.h"

#include "engine/Clock.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "engine/animation/Tween.h"
#include "game/care/food/FeedController.h"
#include "game/care/food/PrepareFoodBlenderController.h"

namespace Morvane::Game {

REGISTER_TYPE(PrepareFoodMoldController);

void PrepareFoodMoldController::Describe(Engine::TypeBuilder<PrepareFoodMoldController>& type)
{
    type.Field("_animator", &PrepareFoodMoldController::_animator)
        .Field("_pouringPosition", &PrepareFoodMoldController::_pouringPosition)
        .Field("_shownAnimState", &PrepareFoodMoldController::_shownAnimState)
        .Field("_filledAnimState", &PrepareFoodMoldController::_filledAnimState)
        .Field("_showCookiesAnimTrigger", &PrepareFoodMoldController::_showCookiesAnimTrigger)
        .Field("_hardeningTimer", &PrepareFoodMoldController::_hardeningTimer)
        .Field("_timerShowParamName", &PrepareFoodMoldController::_timerShowParamName)
        .Field("_timerHiddenAnimState", &PrepareFoodMoldController::_timerHiddenAnimState)
        .Field("_cookie", &PrepareFoodMoldController::_cookie)
        .Field("_cookieLook", &PrepareFoodMoldController::_cookieLook)
        .Field("_cookieColors", &PrepareFoodMoldController::_cookieColors)
        .Field("_cookiesHardeningTime", &PrepareFoodMoldController::_cookiesHardeningTime)
        .Field("_moveToPouringTime", &PrepareFoodMoldController::_moveToPouringTime);
}

Engine::Routine PrepareFoodMoldController::FillUpMold(Engine::Ref<PrepareFoodBlenderController> blender)
{
    co_await Engine::Finished(Engine::Tweens::MoveTo(blender->GetContainer(), _pouringPosition, _moveToPouringTime));
    // Returns when the flow begins, not when it ends, so the mould fills while the blender is
    // still pouring.
    co_await blender->PourSlurry();
    // The colour is set before the cookies are shown, so that they do not appear in another one
    // first.
    _cookieLook->SetColor(_cookieColors.Evaluate(0));
    _animator->SetTrigger(_showCookiesAnimTrigger);
    co_await Engine::Reached(_animator, _filledAnimState);
    co_await HardenCookie();
}

Engine::Routine PrepareFoodMoldController::HardenCookie()
{
    _hardeningTimer->SetBool(_timerShowParamName, true);
    // With a hardening time of 4 seconds, the colour after 1 second is the one at 0.25. With a
    // time of 0 the body does not run, so nothing is divided by zero.
    for (float passed = 0; passed < _cookiesHardeningTime; passed += Engine::Clock::GetDelta()) {
        _cookieLook->SetColor(_cookieColors.Evaluate(passed / _cookiesHardeningTime));
        co_await Engine::NextFrame();
    }
    // The loop ends without having drawn the full value, so the final colour is set here.
    _cookieLook->SetColor(_cookieColors.Evaluate(1));
    _hardeningTimer->SetBool(_timerShowParamName, false);
    co_await Engine::Reached(_hardeningTimer, _timerHiddenAnimState);
}

}
