#pragma once

#include "engine/Fingerprint.h"
#include "engine/Vector.h"

#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace Morvane::Engine {

/// Numbers by name that change how a renderer is drawn. One without a value counts as 0.
class RenderValues {
public:
    void Set(std::string_view name, Vector4 value);
    void Set(std::string_view name, float value) { Set(name, Vector4 { value, 0, 0, 0 }); }
    Vector4 GetVector(std::string_view name) const;
    float Get(std::string_view name) const { return GetVector(name).X; }

    bool IsEmpty() const { return _values.empty(); }
    void Clear() { _values.clear(); }
    void AddTo(Fingerprint& fingerprint) const;

private:
    std::vector<std::pair<std::string, Vector4>> _values;
};

}
