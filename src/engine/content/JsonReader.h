#pragma once

#include "engine/Error.h"

#include <string>
#include <string_view>

namespace Morvane::Engine {

/// A text that is no JSON, or is nested too deep; the place is counted from 1, the column in bytes.
class JsonError : public FormatError {
public:
    JsonError(const std::string& text, int line, int column)
        : FormatError(text)
        , Line(line)
        , Column(column)
    {
    }

    const int Line;
    const int Column;
};

/// Goes through a JSON text once, strictly, and tells the class derived from it what stands there, in order.
/// Members come as they are written: the same name may come twice.
class JsonReader {
public:
    static constexpr int DepthLimit = 128;

    /// What follows the first value is an error, or nobody's business.
    enum class Rest { Refused, Ignored };

    JsonReader() = default;
    virtual ~JsonReader() = default;
    JsonReader(const JsonReader&) = delete;

    /// The text is UTF-8, with or without a byte-order mark. Errors that the reactions throw pass through.
    void Read(std::string_view text, Rest rest = Rest::Refused);

protected:
    virtual void OnNull() = 0;
    virtual void OnBool(bool value) = 0;
    /// The number as it is written, of any size: "-12", "1.50", "1E+07".
    virtual void OnNumber(std::string_view text) = 0;
    virtual void OnText(std::string text) = 0;
    virtual void OnListBegun() = 0;
    virtual void OnListEnded() = 0;
    virtual void OnObjectBegun() = 0;
    /// The name of the member whose value comes next.
    virtual void OnName(std::string name) = 0;
    virtual void OnObjectEnded() = 0;

    /// Nothing more is told, and what follows may be wrong.
    void Stop() { _isStopped = true; }

    /// Where the value, name or bracket of the current call begins.
    int GetLine() const { return _line; }
    int GetColumn() const { return _column; }

private:
    friend class JsonEvents;

    int _line = 0;
    int _column = 0;
    bool _isStopped = false;
};

}
