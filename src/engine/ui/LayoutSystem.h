#pragma once

#include "engine/Event.h"
#include "engine/World.h"

#include <vector>

namespace Morvane::Engine {

class Canvas;
class LayoutController;

/// Brings canvases and layouts in order, each frame after everything has moved.
class LayoutSystem final : public FrameSystem {
public:
    void Add(Canvas& canvas) { _canvases.push_back(&canvas); }
    void Remove(Canvas& canvas) { std::erase(_canvases, &canvas); }
    void Add(LayoutController& controller);
    void Remove(LayoutController& controller) { std::erase(_controllers, &controller); }
    /// To be called when a controller may have come to another depth of its tree.
    void MarkOrderChanged() { _isInOrder = false; }

    /// For whoever needs the sizes within the frame.
    void LayOut();

    Event<> WillLayOut;
    /// All has its place; the picture is drawn next.
    Event<> LaidOut;

private:
    void OnLayout() override;

    std::vector<Canvas*> _canvases;
    std::vector<LayoutController*> _controllers;
    bool _isInOrder = true;
};

}
