#pragma once

#include <memory>

struct _SDL_GameController;

namespace Morvane::Engine {

/// The motors of a game controller or of a computer held in both hands: the first one that has any.
class Vibration {
public:
    Vibration();
    ~Vibration();

    bool IsAvailable() const { return bool(_controller); }
    /// In place of what it does now. From 0 to 1: a deep, slow motor and a light, fast one.
    void Play(float deep, float light, float seconds);
    void Stop() { Play(0, 0, 0); }

private:
    std::shared_ptr<_SDL_GameController> _controller;
};

}
