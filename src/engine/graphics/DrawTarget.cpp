/*
 * Keeps a colour texture on the graphics card and up to two framebuffers that draw into it, the
 * second with depth. SetSize or MakeRoom must come before drawing and copying, since they make the
 * texture and its storage. UseWithDepth makes the second framebuffer when it is first wanted.
 */
#include "engine/graphics/DrawTarget.h"

#include "engine/graphics/OpenGL.h"

#include <utility>

namespace Morvane::Engine {

DrawTarget::~DrawTarget()
{
    if (_frame == 0)
        return;
    GL::DeleteFramebuffers(1, &_frame);
    GL::DeleteFramebuffers(1, &_deepFrame);
    GL::DeleteTextures(1, &_colors);
    GL::DeleteRenderbuffers(1, &_depths);
}

void DrawTarget::SetSize(Vector2Int size)
{
    if (size == _size)
        return;
    _size = size;
    // The names are made once; another size only gives the same texture new storage.
    if (_frame == 0) {
        GL::GenFramebuffers(1, &_frame);
        GL::GenTextures(1, &_colors);
    }
    GL::BindFramebuffer(GL_FRAMEBUFFER, _frame);
    // With its bytes in the order of a window's, a picture is copied there as it is.
    GL::BindTexture(GL_TEXTURE_2D, _colors);
    GL::TexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR); // no memory for smaller sizes
    GL::TexImage2D(GL_TEXTURE_2D, 0, GL_RGBA, size.X, size.Y, 0, GL_BGRA, GL_UNSIGNED_INT_8_8_8_8_REV, nullptr);
    GL::FramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, _colors, 0);
}

void DrawTarget::MakeRoom(Vector2Int size)
{
    constexpr int Step = 64;
    // A side that is long enough stays as it is: at 128, a wish for 100 changes nothing, and one
    // for 130 gives (130 / 64 + 1) * 64 = 192.
    const auto grow = [](int length, int least) { return length >= least ? length : (least / Step + 1) * Step; };
    SetSize({ grow(_size.X, size.X), grow(_size.Y, size.Y) });
}

void DrawTarget::Use() const
{
    GL::BindFramebuffer(GL_FRAMEBUFFER, _frame);
    GL::Viewport(0, 0, _size.X, _size.Y);
}

void DrawTarget::UseWithDepth()
{
    if (_deepFrame == 0) {
        GL::GenFramebuffers(1, &_deepFrame);
        GL::GenRenderbuffers(1, &_depths);
    }
    GL::BindFramebuffer(GL_FRAMEBUFFER, _deepFrame);
    GL::Viewport(0, 0, _size.X, _size.Y);
    // The depths must match the colours in size, so they get new storage on the first use after a
    // change.
    if (std::exchange(_depthSize, _size) == _size)
        return;
    GL::FramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, _colors, 0);
    GL::BindRenderbuffer(GL_RENDERBUFFER, _depths);
    GL::RenderbufferStorage(GL_RENDERBUFFER, GL_DEPTH_COMPONENT16, _size.X, _size.Y);
    GL::FramebufferRenderbuffer(GL_FRAMEBUFFER, GL_DEPTH_ATTACHMENT, GL_RENDERBUFFER, _depths);
}

void DrawTarget::CopyTo(const DrawTarget& other, const RectInt& area, Vector2Int place) const
{
    Copy(_frame, area, other._frame, { place.X, place.Y, area.Width, area.Height }, GL_COLOR_BUFFER_BIT);
}

void DrawTarget::CopyWithDepthTo(DrawTarget& other, const RectInt& area) const
{
    // Makes the other's framebuffer and depths before anything is copied into them.
    other.UseWithDepth();
    Copy(_deepFrame, area, other._deepFrame, area, GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT);
}

void DrawTarget::CopyToWindow(const RectInt& area) const
{
    // The negative height turns the picture over: of 100 rows, 10 to 30 land between 90 and 70.
    Copy(_frame, area, 0, { area.X, _size.Y - area.Y, area.Width, -area.Height }, GL_COLOR_BUFFER_BIT);
    GL::BindFramebuffer(GL_FRAMEBUFFER, 0);
}

void DrawTarget::Copy(unsigned fromFrame, const RectInt& from, unsigned toFrame, const RectInt& to, unsigned what)
{
    GL::BindFramebuffer(GL_READ_FRAMEBUFFER, fromFrame);
    GL::BindFramebuffer(GL_DRAW_FRAMEBUFFER, toFrame);
    // The scissor would cut the copy as well. It stays off afterwards.
    GL::Disable(GL_SCISSOR_TEST);
    // OpenGL copies depths with no filter but GL_NEAREST.
    GL::BlitFramebuffer(
        from.X, from.Y, from.GetXMax(), from.GetYMax(), to.X, to.Y, to.GetXMax(), to.GetYMax(), what, GL_NEAREST);
}

}
