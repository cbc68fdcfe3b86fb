/*
 * Sends numbers to the uniforms of a program, looking up each name anew at every call. GL writes
 * to the program in use, whichever was given here, so that one must be in use first.
 */
#pragma once

#include "engine/graphics/DrawList.h"
#include "engine/graphics/OpenGL.h"

namespace Morvane::Engine {

/// The numbers of one program, by name.
class Uniforms final {
public:
    explicit Uniforms(unsigned program)
        : _program(program)
    {
    }

    void Set(const char* name, float value) const { GL::Uniform1f(Find(name), value); }
    void Set(const char* name, Vector3 value) const { GL::Uniform3f(Find(name), value.X, value.Y, value.Z); }
    void Set(const char* name, Vector4 value) const { GL::Uniform4f(Find(name), value.X, value.Y, value.Z, value.W); }
    void Set(const char* name, Color value) const { GL::Uniform4f(Find(name), value.R, value.G, value.B, value.A); }
    void Set(const char* name, const ViewMatrix& value) const
    {
        GL::UniformMatrix4fv(Find(name), 1, GL_FALSE, value.data());
    }

private:
    // Gives -1 for a name that the program doesn't use, and GL ignores what is set there.
    int Find(const char* name) const { return GL::GetUniformLocation(_program, name); }

    unsigned _program;
};

}
