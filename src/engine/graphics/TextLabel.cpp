/*
 * Lays out text and fills a mesh with its glyphs. The layout is in stage units, and `GetUnit`
 * converts to the object's own: 1 on a rectangle, a fraction in the world. It is made when first
 * asked for, and kept until the text, a field or the area changes. Sizes measured for other widths
 * are kept apart from it, and `ForgetLayout` drops both.
 */
#include "engine/graphics/TextLabel.h"

#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "engine/graphics/Display.h"
#include "engine/graphics/Font.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/RectTransform.h"

#include <algorithm>

namespace Morvane::Engine {

REGISTER_TYPE(TextLabel);

void TextLayout::Options::Describe(TypeBuilder<Options>& type)
{
    type.Field("horizontal", &Options::Alignment)
        .Field("vertical", &Options::VerticalAlignment)
        .Field("wrap", &Options::IsWrapping)
        .Field("smallestSize", &Options::SmallestSize)
        .Field("lineHeight", &Options::LineHeight);
}

void TextLabel::Describe(TypeBuilder<TextLabel>& type)
{
    type.Base<Renderer>()
        .Field("text", &TextLabel::_text)
        .Field("style", &TextLabel::_style)
        .Field("layout", &TextLabel::_options)
        .Field("markup", &TextLabel::_hasMarkup)
        .Field("maxVisibleCharacters", &TextLabel::_maxVisibleCharacters)
        .Field("size", &TextLabel::_size);
}

void TextLabel::SetText(std::string text)
{
    if (text == _text)
        return;
    _text = std::move(text);
    ForgetLayout();
}

void TextLabel::SetMarkup(bool hasMarkup)
{
    _hasMarkup = hasMarkup;
    ForgetLayout();
}

void TextLabel::SetMaxVisibleCharacters(int count)
{
    if (count == _maxVisibleCharacters)
        return;
    // The layout stays, so letters don't move while more and more of them appear.
    _maxVisibleCharacters = count;
    MarkChanged();
}

void TextLabel::OnFieldsChanged()
{
    Renderer::OnFieldsChanged();
    ForgetLayout();
}

void TextLabel::ForgetLayout()
{
    // Whatever changes the text, its style or its options has to come through here, or old places
    // and sizes would be used on.
    _isLaidOut = false;
    _measured.clear();
    MarkChanged();
}

Quad TextLabel::GetCharacterBox(int index) const
{
    // A copy, so that the scaling leaves the kept layout alone. An index outside the text throws.
    Quad box = GetLayout().Characters.at(size_t(index)).Box;
    for (auto& corner : box.Corners)
        corner *= GetUnit();
    return box;
}

std::string TextLabel::FindLink(Vector2 worldPoint) const
{
    const Matrix& place = GetTransform().GetMatrix();
    // From the world into the object's space, and from there into stage units, in which the boxes
    // are.
    const Vector2 point = place.Inverse().Point({ worldPoint, place.Position.Z }).Flat() / GetUnit();
    // `GetLayout` brings the layout up to date first; only then do the links read from `_layout`
    // belong to these characters.
    for (const auto& character : GetLayout().Characters)
        if (character.Link >= 0 && Rect::Between(character.Box[0], character.Box[2]).Contains(point))
            return _layout.Links[size_t(character.Link)];
    return {};
}

Vector2 TextLabel::Measure(float width) const
{
    const auto found = std::ranges::find(_measured, width, &Measured::Width);
    if (found != _measured.end())
        return found->Size;
    TextLayout layout;
    layout.Place(Parse(), Font::GetDefault(), GetEffectiveStyle(), { 0, 0, width / GetUnit(), 0 }, _options);
    // Keeps four widths at most; a fifth clears them all. That is enough for a few that are asked
    // for again and again.
    if (_measured.size() > 3)
        _measured.clear();
    return _measured.emplace_back(width, layout.Size * GetUnit()).Size;
}

LayoutSize TextLabel::GetLayoutSize(Axis axis) const
{
    // The width is measured without regard to the area, the height for the width that the area has
    // now.
    return { 0, Along(axis, Measure(axis == Axis::Horizontal ? 0 : GetArea().Width)) };
}

Rect TextLabel::GetArea() const
{
    if (const auto* rectangle = GetTransform().As<RectTransform>())
        return rectangle->GetRect();
    // Without a rectangle the area lies around the object's own position.
    return Rect::Around({}, _size);
}

float TextLabel::GetUnit() const
{
    return GetTransform().As<RectTransform>() ? 1 : 1 / Display::StageUnitsPerWorldUnit;
}

const TextStyle& TextLabel::GetEffectiveStyle() const
{
    static const TextStyle plain;
    return _style ? *_style : plain;
}

const TextLayout& TextLabel::GetLayout() const
{
    Rect area = GetArea();
    const float unit = GetUnit();
    area = { area.X / unit, area.Y / unit, area.Width / unit, area.Height / unit };
    // The area is compared each time, so a resized rectangle is laid out anew though nobody has
    // called `ForgetLayout`.
    if (!_isLaidOut || area != _layoutArea) {
        _layout.Place(Parse(), Font::GetDefault(), GetEffectiveStyle(), area, _options);
        _layoutArea = area;
        _isLaidOut = true;
    }
    return _layout;
}

void TextLabel::Fill(Mesh& mesh, const Matrix& place, const Color& tint)
{
    const float unit = GetUnit();
    // Only the axes are scaled, since the layout is in stage units; the position is in the world
    // already.
    const Matrix inStageUnits { place.Right * unit, place.Up * unit, place.Forward * unit, place.Position };
    const float detail = Display::GetPixelsPerStageUnit() * FindEnlargement(place);
    // A negative count becomes 0, as it would turn into a huge number in a `size_t`.
    GetLayout().Fill(mesh, inStageUnits, detail, tint, size_t(std::max(0, _maxVisibleCharacters)));
}

/// Text on something that has grown would be blurred without larger glyphs. They come in one size only, so that a label
/// that is growing doesn't need new ones in each frame.
float TextLabel::FindEnlargement(const Matrix& place) const
{
    constexpr float Enlarged = 1.3f;
    const auto canvas = GetObject().GetInParents<Canvas>();
    if (!canvas)
        return 1;
    // The canvas has a scale of its own, so growth is measured against its root. If that is 0.5, a
    // label at 0.52 stays below 0.525 and keeps plain glyphs, while one at 0.6 gets the larger
    // ones.
    const float plain = canvas->GetRoot().GetTransform().GetMatrix().Right.Length();
    return place.Right.Length() > plain * 1.05f ? Enlarged : 1;
}

}
