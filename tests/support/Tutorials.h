#pragma once

namespace Morvane::Match3 {

/// From now on the levels of this world begin without their tutorials: whoever plays by himself heeds none.
void SkipTutorials();

}

namespace Morvane::Game {

/// From now on nobody tells anything at home, and nobody points at anything there.
void SkipStory();

}
