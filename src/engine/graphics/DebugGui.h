#pragma once

#include "engine/DebugPage.h"
#include "engine/Event.h"
#include "engine/World.h"
#include "engine/graphics/DrawList.h"

#include <memory>

struct ImGuiContext;
union SDL_Event;

namespace Morvane::Engine {

/// The developers' panel over the game's picture. It is there while somebody describes what is on it.
class DebugGui final : public FrameSystem {
public:
    DebugGui();
    ~DebugGui() override;

    /// Raised for each picture.
    Event<DebugPage&> Drawing;
    bool IsShown() const { return !Drawing.IsEmpty(); }
    void SetFontSize(float pixels) { _fontSize = pixels; }

    /// Mouse and keyboard of the window, but for the escape key. False while the panel is not shown: then they are the
    /// game's.
    bool Handle(const SDL_Event& event);
    /// Adds the panel to the game's picture.
    void Draw(DrawList& list);

private:
    struct ContextDeleter {
        void operator()(ImGuiContext* context) const;
    };

    void Begin();
    void AddTriangles(DrawList& list) const;

    std::unique_ptr<ImGuiContext, ContextDeleter> _context;
    std::unique_ptr<Texture> _letters;
    float _fontSize = 20;
    bool _isMouseDown = false;
    bool _wasMousePressed = false; ///< since the last picture, even if it has been let go
};

}
