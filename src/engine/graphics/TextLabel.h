#pragma once

#include "engine/graphics/Renderer.h"
#include "engine/graphics/TextLayout.h"
#include "engine/graphics/TextStyle.h"
#include "engine/ui/ILayoutElement.h"

#include <climits>
#include <string>

namespace Morvane::Engine {

/// Shows a text: over its rectangle on a canvas, around its object in the world.
class TextLabel final : public Renderer, public ILayoutElement {
public:
    static void Describe(TypeBuilder<TextLabel>& type);

    const std::string& GetText() const { return _text; }
    void SetText(std::string text);
    /// Without markup the text stands as it is written. See MarkedText for the tags.
    void SetMarkup(bool hasMarkup);
    const TextLayout::Options& GetOptions() const { return _options; }

    /// Characters from this one on are not drawn.
    void SetMaxVisibleCharacters(int count);

    /// All characters of the text without its tags, line breaks included.
    int GetCharacterCount() const { return int(GetLayout().Characters.size()); }
    /// In the object's own space.
    Quad GetCharacterBox(int index) const;
    /// The name in the link tag around the character there; empty beside all links.
    std::string FindLink(Vector2 worldPoint) const;

    /// Width of the longest line and height of all, in the label's units, with lines as wide as given at most.
    Vector2 Measure(float width) const;

    Rect GetArea() const override;
    LayoutSize GetLayoutSize(Axis axis) const override;
    void OnFieldsChanged() override;

private:
    void Fill(Mesh& mesh, const Matrix& place, const Color& tint) override;
    float FindEnlargement(const Matrix& place) const;

    /// Length of a stage unit in the object's own space.
    float GetUnit() const;
    const TextStyle& GetEffectiveStyle() const;
    MarkedText Parse() const { return _hasMarkup ? MarkedText::Parse(_text) : MarkedText::Plain(_text); }
    const TextLayout& GetLayout() const;
    void ForgetLayout();

    std::string _text;
    AssetRef<TextStyle> _style;
    TextLayout::Options _options;
    bool _hasMarkup = true;
    int _maxVisibleCharacters = INT_MAX;
    Vector2 _size; ///< in the world only

    mutable TextLayout _layout;
    mutable Rect _layoutArea;
    mutable bool _isLaidOut = false;

    struct Measured {
        float Width;
        Vector2 Size;
    };
    mutable std::vector<Measured> _measured; ///< until the text changes
};

}
