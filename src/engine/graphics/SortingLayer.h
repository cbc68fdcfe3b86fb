#pragma once

#include "engine/Asset.h"

#include <string>
#include <vector>

namespace Morvane::Engine {

class CloneMap;
class ContentReader;
class ContentValue;
template <class T>
class TypeBuilder;
template <class T>
struct FieldValue;

/// One of the layers on which everything is drawn, from the back (0) to the front. Content may name it or number it.
struct SortingLayer {
    constexpr SortingLayer(int value = 0)
        : Value(value)
    {
    }
    constexpr operator int() const { return Value; }

    /// At least 1, also before the layers have been named.
    static int GetCount();

    int Value;
};

template <>
struct FieldValue<SortingLayer> {
    static void Read(SortingLayer& into, const ContentValue& value, ContentReader& reader);
    static void Redirect(SortingLayer&, const CloneMap&) { }
};

/// Names the sorting layers from the back to the front. To be loaded before everything that uses the names.
class SortingLayers final : public Asset {
public:
    static void Describe(TypeBuilder<SortingLayers>& type);

    void OnLoaded() override;

private:
    std::vector<std::string> _names;
};

}
