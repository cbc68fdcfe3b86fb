#pragma once

#include "core/state/synchronizers/EnumSynchronizer.h"
#include "core/state/synchronizers/ValueSynchronizers.h"

#include <type_traits>

namespace Morvane::Core {

/// How values of a type are saved when the caller gives no synchronizer. A class of the game may add its own.
template <class T>
struct DefaultSynchronizer;

template <class T>
    requires std::is_enum_v<T>
struct DefaultSynchronizer<T> : EnumSynchronizer<T> { };
template <>
struct DefaultSynchronizer<Engine::DateTime> : DateTimeSynchronizer { };
template <>
struct DefaultSynchronizer<Engine::Curve> : AnimationCurveSynchronizer { };
template <>
struct DefaultSynchronizer<Engine::RectInt> : RectIntSynchronizer { };
template <>
struct DefaultSynchronizer<Engine::Vector2Int> : Vector2IntSynchronizer { };
template <>
struct DefaultSynchronizer<Engine::Vector2> : Vector2Synchronizer { };

template <class T>
concept HasDefaultSynchronizer = requires { sizeof(DefaultSynchronizer<T>); };

}
