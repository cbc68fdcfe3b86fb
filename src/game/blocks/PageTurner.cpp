/*
 * Keeps the number of the current page and switches scene objects on and off to match it. Buttons
 * call the two operations and swipes arrive as released pointers; both ways end in Turn, which
 * checks the range, updates the objects and plays the clip. The number outlives disabling, so
 * enabling shows the same page again, without the clip.
 */
#include "game/blocks/PageTurner.h"

#include "engine/TypeBuilder.h"
#include "engine/World.h"
#include "engine/input/Pointers.h"
#include "game/care/train/SwipeSide.h"

namespace Morvane::Game {

REGISTER_TYPE(PageTurner);

void PageTurner::Page::Describe(Engine::TypeBuilder<Page>& type) { type.Field("shown", &Page::Shown); }

void PageTurner::Describe(Engine::TypeBuilder<PageTurner>& type)
{
    type.Field("_pages", &PageTurner::_pages)
        .Field("_turning", &PageTurner::_turning)
        .Operation("ShowNext", &PageTurner::ShowNext)
        .Operation("ShowPrevious", &PageTurner::ShowPrevious);
}

void PageTurner::OnEnabled()
{
    Engine::World::Current().GetSystem<Engine::Pointers>().Released.Add(WhileEnabled(this), &PageTurner::OnReleased);
    Update();
}

void PageTurner::OnReleased(const Engine::Pointer& pointer)
{
    constexpr float ShortestSwipe = 60; // points of the screen
    const auto angle = SwipeSideUtils::GetAngle(pointer, ShortestSwipe);
    // A swipe to the left pulls the next page in.
    if (angle && SwipeSideUtils::IsRightAngle(*angle, SwipeSide::Left))
        ShowNext();
    else if (angle && SwipeSideUtils::IsRightAngle(*angle, SwipeSide::Right))
        ShowPrevious();
}

void PageTurner::Turn(int step)
{
    const int page = _current + step;
    // With three pages, a step forward from page 2 gives 3 and is dropped, without a clip.
    if (page < 0 || page >= int(_pages.size()))
        return;
    _current = page;
    Update();
    _turning->Play();
}

void PageTurner::Update()
{
    // Everything is hidden before the current page is shown, since pages may share objects: hiding
    // page by page afterwards could switch off a shared one.
    for (const auto& page : _pages)
        for (const auto& object : page.Shown)
            object->SetActive(false);
    if (!_pages.empty())
        for (const auto& object : _pages[size_t(_current)].Shown)
            object->SetActive(true);
}

}
