/*
 * Gives each sort of failure its own type, so that a handler can pick errors by class instead of
 * by text. Types outside the argument group add nothing to their base and take over its
 * constructors; those within it also carry the name of a parameter.
 */
#pragma once

#include <stdexcept>
#include <string>
#include <utility>

namespace Morvane::Engine {

/// Base of all errors that the game raises. `what()` is the fixed text and nothing else.
class Error : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

class InvalidOperationError : public Error {
    using Error::Error;
};
class NotSupportedError : public Error {
    using Error::Error;
};
class NotImplementedError : public Error {
    using Error::Error;
};
class KeyNotFoundError : public Error {
    using Error::Error;
};
class IndexOutOfRangeError : public Error {
    using Error::Error;
};
class InvalidCastError : public Error {
    using Error::Error;
};
class OverflowError : public Error {
    using Error::Error;
};
class FormatError : public Error {
    using Error::Error;
};
class InvalidDataError : public Error {
    using Error::Error;
};
class IOError : public Error {
    using Error::Error;
};
// A handler for IOError catches this too, so one for this type has to stand before it.
class FileNotFoundError : public IOError {
    using IOError::IOError;
};

class NullReferenceError : public Error {
    using Error::Error;
};

/// A caller passed something that the called function cannot take.
class ArgumentError : public Error {
public:
    explicit ArgumentError(const std::string& text, std::string parameter = {})
        : Error(text)
        , Parameter(std::move(parameter))
    {
    }

    // Kept apart from what(), and empty when the thrower names none. Being const, it leaves these
    // errors copyable but not assignable.
    const std::string Parameter;
};
class ArgumentNullError : public ArgumentError {
    using ArgumentError::ArgumentError;
};
class ArgumentOutOfRangeError : public ArgumentError {
    using ArgumentError::ArgumentError;
};
class InvalidEnumArgumentError : public ArgumentError {
    using ArgumentError::ArgumentError;
};

}
