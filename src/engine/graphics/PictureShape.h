#pragma once

#include "engine/Color.h"
#include "engine/Rect.h"

namespace Morvane::Engine {

class Mesh;
class Picture;
struct Matrix;

/// Draws a picture over an area. Its borders keep their shape; `unit` is the length of a stage unit there.
/// Without a picture the area has the plain colour. Only what lies within `visible` is drawn.
void FillPicture(Mesh& mesh, const Matrix& place, const Picture* picture, const Rect& area, const Color& tint,
    float unit, const Rect& visible);

}
