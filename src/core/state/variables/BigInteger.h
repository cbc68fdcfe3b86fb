#pragma once

#include <string>
#include <string_view>

namespace Morvane::Core {

/// A whole number of any size, for values that are only shown and compared.
class BigInteger {
public:
    BigInteger() = default;
    /// Throws a FormatError unless the text is a whole number; spaces around it do not count.
    explicit BigInteger(std::string_view text);

    const std::string& ToText() const { return _text; }
    bool operator==(const BigInteger&) const = default;

private:
    std::string _text = "0"; ///< without needless zeros, so that equal numbers have equal texts
};

}
