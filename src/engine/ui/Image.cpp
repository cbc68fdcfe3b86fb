/*
 * Draws a picture, or plain colour without one, and tells layouts how much room it asks for.
 * GetArea turns the object's rectangle into the area to draw on, shrunk to the picture's
 * proportions if the shape is to be kept. Fill starts from that area and either repeats the
 * picture across it or cuts the visible part by the fill amount.
 */
#include "engine/ui/Image.h"

#include "engine/TypeBuilder.h"
#include "engine/graphics/PictureShape.h"
#include "engine/ui/RectTransform.h"

namespace Morvane::Engine {

REGISTER_TYPE(Image);

void Image::Describe(TypeBuilder<Image>& type)
{
    type.Base<Renderer>()
        .Field("picture", &Image::_picture)
        .Field("keepShape", &Image::_isKeepingShape)
        .Field("filling", &Image::_filling)
        .Field("fillAmount", &Image::_fillAmount);
}

void Image::SetPicture(AssetRef<Picture> picture)
{
    if (picture == _picture)
        return;
    _picture = std::move(picture);
    MarkChanged();
}

void Image::SetFillAmount(float amount)
{
    _fillAmount = std::clamp(amount, 0.f, 1.f);
    MarkChanged();
}

Rect Image::GetArea() const
{
    const auto* rectangle = GetTransform().As<RectTransform>();
    const Rect area = rectangle ? rectangle->GetRect() : Rect();
    if (!_isKeepingShape || !_picture)
        return area;
    // The smaller scale wins, so that neither side sticks out: a 50 by 50 picture in a 200 by 100
    // area is scaled by 2, not 4, and stands centred as 100 by 100.
    const float scale = std::min(area.Width / _picture->Size.X, area.Height / _picture->Size.Y);
    return Rect::Around(area.GetCenter(), _picture->Size * scale);
}

/// What can be stretched only needs room for its borders.
LayoutSize Image::GetLayoutSize(Axis axis) const
{
    if (!_picture)
        return { 0, 0 };
    const float borders = Along(axis, _picture->Borders.GetSize());
    return { 0, borders > 0 ? borders : Along(axis, _picture->Size) };
}

void Image::Fill(Mesh& mesh, const Matrix& place, const Color& tint)
{
    const Rect area = GetArea();
    if (_filling == Filling::Repeated && _picture) {
        // An area 100 wide and a picture 40 wide give three parts, at 0, 40 and 80 from the left.
        for (Rect part(area.X, area.Y, _picture->Size.X, area.Height); part.X < area.X + area.Width;
            part.X += part.Width)
            FillPicture(mesh, place, _picture.Get(), part, tint, 1, part);
        return;
    }
    // The area is passed on whole and only the visible part shrinks, to its left quarter at an
    // amount of 0.25.
    Rect visible = area;
    if (_filling == Filling::FromLeft)
        visible.Width *= _fillAmount;
    else if (_filling == Filling::FromBottom)
        visible.Height *= _fillAmount;
    FillPicture(mesh, place, _picture.Get(), area, tint, 1, visible);
}

}
