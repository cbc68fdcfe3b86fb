#pragma once

#include <concepts>

/// Whether a class overrides a base's method of this type: naming one that it does not gives the base's own member.
#define MORVANE_OVERRIDES(T, method, type) (!requires { requires std::same_as<decltype(&T::method), type>; })
