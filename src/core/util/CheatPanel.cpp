/*
 * Opens a debug page after a long press and draws the tab of one category at a time. OnWake
 * subscribes to the pointers and hides the panel; a press in the upper strip starts a timed
 * routine, which a release stops and which otherwise ends in Show. Enabling and disabling do the
 * real work: OnEnabled hooks up drawing and the Escape key and turns the pointers off, OnDisabled
 * turns them on again.
 */
#include "core/util/CheatPanel.h"

#include "engine/Error.h"
#include "engine/TypeBuilder.h"
#include "engine/graphics/DebugGui.h"
#include "engine/graphics/Display.h"
#include "engine/input/Keyboard.h"
#include "engine/input/Pointers.h"

#include <algorithm>

namespace Morvane::Core {

REGISTER_TYPE(CheatPanel);

void CheatPanel::Describe(Engine::TypeBuilder<CheatPanel>& type)
{
    type.Field("_activeHeight", &CheatPanel::_activeHeight)
        .Field("_longTapTimeout", &CheatPanel::_longTapTimeout)
        .Field("_cheatersUserIds", &CheatPanel::_cheatersUserIds)
        .Field("_referenceResolution", &CheatPanel::_referenceResolution);
}

void CheatPanel::AddDrawer(const Category& category, Drawer drawer)
{
    // Dropping a null category here also keeps Draw from calling GetName on an empty key.
    if (category)
        _drawers[category].Add(std::move(drawer));
}

void CheatPanel::Show()
{
    if (_drawers.IsEmpty())
        throw Engine::InvalidOperationError("The developer panel has no category to show");
    // Set before enabling, since Draw reads it. Each opening starts at the map's first category,
    // whatever tab was open last.
    _activeCategory = (*_drawers.begin()).first;
    SetEnabled(true);
    ActivityChanged.Raise(true);
}

void CheatPanel::Hide()
{
    SetEnabled(false);
    ActivityChanged.Raise(false);
}

bool CheatPanel::CanOpenCheats(Engine::Vector2 pointerPosition) const
{
    // Y grows upwards: with an active height of 0.1 and a screen 1000 high, only positions above
    // 900 count.
    return pointerPosition.Y > (1 - _activeHeight) * float(Engine::Display::GetSize().Y);
}

float CheatPanel::GetGuiScaleFactor() const
{
    const auto size = Engine::Display::GetWindowSize();
    // Adding both sides gives the same factor in portrait and landscape. A window of 1366 x 768
    // against 2732 x 1536 gives 2134 / 4268 = 0.5, and so a font size of 20.
    return float(size.X + size.Y) / float(_referenceResolution.X + _referenceResolution.Y);
}

void CheatPanel::ScaleLetters() const
{
    constexpr float FontSize = 40;
    Engine::World::Current().GetSystem<Engine::DebugGui>().SetFontSize(FontSize * GetGuiScaleFactor());
}

void CheatPanel::Draw(Engine::DebugPage& page)
{
    ScaleLetters();
    bool isClosed = false;
    page.Row([&] {
        page.Label("Cheat panel");
        isClosed = page.Button("X");
    });
    if (isClosed)
        return Hide();

    // Categories without handlers get no tab, so tab indices refer to this list and not to the
    // map.
    std::vector<Category> shown;
    std::vector<std::string> captions;
    for (const auto& [category, drawers] : _drawers)
        if (!drawers.IsEmpty()) {
            shown.push_back(category);
            captions.push_back(category->GetName());
        }
    // Equals the number of tabs when the active category is not among them. The check below
    // accepts only a real index: with three tabs, a result of 3 leaves the category as it was.
    const auto active = size_t(std::ranges::find(shown, _activeCategory) - shown.begin());
    if (const size_t chosen = page.Choose(captions, active); chosen < shown.size())
        _activeCategory = shown[chosen];

    if (const auto* drawers = _drawers.Find(_activeCategory))
        drawers->Raise(page);
}

void CheatPanel::OnWake()
{
    auto& pointers = Engine::World::Current().GetSystem<Engine::Pointers>();
    // Bound to the object itself and not to its enabled state, because the press that opens the
    // panel comes while it is disabled.
    pointers.Pressed.Add(this, &CheatPanel::OnPointerPressed);
    pointers.Released.Add(this, &CheatPanel::OnPointerReleased);
    Hide();
}

void CheatPanel::OnEnabled()
{
    ScaleLetters();
    Engine::World::Current().GetSystem<Engine::DebugGui>().Drawing.Add(WhileEnabled(this), &CheatPanel::Draw);
    Engine::World::Current().GetSystem<Engine::Keyboard>().Pressed.Add(WhileEnabled(this), &CheatPanel::OnKeyPressed);
    Engine::World::Current().GetSystem<Engine::Pointers>().SetEnabled(false);
}

void CheatPanel::OnDisabled()
{
    // A frame later, so that the press which closes the panel does not reach the game.
    if (GetObject().IsActive())
        Start(ReturnTouches());
    else
        Engine::World::Current().GetSystem<Engine::Pointers>().SetEnabled(true);
}

void CheatPanel::OnPointerPressed(const Engine::Pointer& pointer)
{
    if (!IsAllowed || IsEnabled() || !CanOpenCheats(pointer.Position))
        return;
    // A further press restarts the wait, so at most one opening is pending.
    Stop(_longTap);
    _longTap = Start(OpenAfterLongTap());
}

void CheatPanel::OnKeyPressed(Engine::Key key)
{
    if (key == Engine::Key::Escape)
        Hide();
}

Engine::Routine CheatPanel::OpenAfterLongTap()
{
    const auto& pointers = Engine::World::Current().GetSystem<Engine::Pointers>();
    co_await Engine::Until(
        [&pointers, end = pointers.GetTime() + _longTapTimeout] { return pointers.GetTime() >= end; });
    Show();
}

Engine::Routine CheatPanel::ReturnTouches()
{
    co_await Engine::NextFrame();
    // The panel may have been opened again during that frame; then the pointers must stay off.
    if (!IsEnabled())
        Engine::World::Current().GetSystem<Engine::Pointers>().SetEnabled(true);
}

}
