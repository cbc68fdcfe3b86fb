#pragma once

#include "Tape.h"
#include "Voice.h"

namespace Morvane::Tools {

class Scale;

/// Plays what the lines below a `music` line say: its time, parts and sections, and their order.
Tape RecordMusic(const std::vector<Line>& lines, const std::map<std::string, Voice>& voices, const Scale& scale);

}
