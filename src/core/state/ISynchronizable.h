#pragma once

namespace Morvane::Core {

class State;

/// An object that is saved. The same body writes and reads: it names each value once, and never asks which it is.
class ISynchronizable {
public:
    virtual ~ISynchronizable() = default;
    virtual void Sync(State& state) = 0;
};

}
