#pragma once

#include <compare>
#include <cstdint>
#include <limits>
#include <string>
#include <string_view>

namespace Morvane::Engine {

class CloneMap;
class ContentReader;
class ContentValue;
template <class T>
struct FieldValue;

/// A length of time in steps of 100 nanoseconds. Sums that would leave its range stop at the range's end.
class TimeSpan {
public:
    static constexpr int64_t TicksPerMillisecond = 10'000;
    static constexpr int64_t TicksPerSecond = 1000 * TicksPerMillisecond;
    static constexpr int64_t TicksPerMinute = 60 * TicksPerSecond;
    static constexpr int64_t TicksPerHour = 60 * TicksPerMinute;
    static constexpr int64_t TicksPerDay = 24 * TicksPerHour;

    constexpr TimeSpan() = default;
    constexpr explicit TimeSpan(int64_t ticks)
        : _ticks(ticks)
    {
    }
    static TimeSpan FromMilliseconds(double milliseconds) { return FromTicks(milliseconds * TicksPerMillisecond); }
    static TimeSpan FromSeconds(double seconds) { return FromTicks(seconds * TicksPerSecond); }
    static TimeSpan FromMinutes(double minutes) { return FromTicks(minutes * TicksPerMinute); }
    static TimeSpan FromDays(double days) { return FromTicks(days * TicksPerDay); }

    constexpr int64_t GetTicks() const { return _ticks; }
    constexpr double GetTotalSeconds() const { return double(_ticks) / TicksPerSecond; }

    /// The parts of the length, as a clock would show them: 1 day, 2 hours, 3 minutes.
    constexpr int GetDays() const { return int(_ticks / TicksPerDay); }
    constexpr int GetHours() const { return int(_ticks / TicksPerHour % 24); }
    constexpr int GetMinutes() const { return int(_ticks / TicksPerMinute % 60); }
    constexpr int GetSeconds() const { return int(_ticks / TicksPerSecond % 60); }

    /// "1.02:03:04.5000000": days and fraction only when there are any.
    std::string ToText() const;
    /// Reads that form, also without seconds. Throws a FormatError for anything else.
    static TimeSpan Parse(std::string_view text);

    constexpr TimeSpan operator-() const { return TimeSpan() - *this; }
    friend constexpr TimeSpan operator+(TimeSpan left, TimeSpan right)
    {
        int64_t sum = 0;
        if (__builtin_add_overflow(left._ticks, right._ticks, &sum))
            return TimeSpan(
                right._ticks < 0 ? std::numeric_limits<int64_t>::min() : std::numeric_limits<int64_t>::max());
        return TimeSpan(sum);
    }
    friend constexpr TimeSpan operator-(TimeSpan left, TimeSpan right)
    {
        int64_t rest = 0;
        if (__builtin_sub_overflow(left._ticks, right._ticks, &rest))
            return TimeSpan(
                right._ticks > 0 ? std::numeric_limits<int64_t>::min() : std::numeric_limits<int64_t>::max());
        return TimeSpan(rest);
    }
    friend TimeSpan operator*(TimeSpan span, double factor) { return FromTicks(double(span._ticks) * factor); }
    friend double operator/(TimeSpan left, TimeSpan right) { return double(left._ticks) / double(right._ticks); }
    constexpr TimeSpan& operator+=(TimeSpan other) { return *this = *this + other; }
    constexpr TimeSpan& operator-=(TimeSpan other) { return *this = *this - other; }
    constexpr auto operator<=>(const TimeSpan&) const = default;

private:
    static TimeSpan FromTicks(double ticks);

    int64_t _ticks = 0;
};

enum class DateTimeKind { Unspecified = 0, Utc = 1, Local = 2 };

/// A moment in steps of 100 nanoseconds since 01/01/0001, up to the year 9999. Comparing ignores the kind, and sums
/// that would leave the range stop at its end.
class DateTime {
public:
    static constexpr int64_t LastTick = 3'155'378'975'999'999'999;

    constexpr DateTime() = default;
    /// Ticks outside the range become its nearest end.
    constexpr explicit DateTime(int64_t ticks, DateTimeKind kind = DateTimeKind::Unspecified)
        : _ticks(ticks < 0           ? 0
                  : ticks > LastTick ? LastTick
                                     : ticks)
        , _kind(kind)
    {
    }
    /// Throws an ArgumentOutOfRangeError when there is no such day or time.
    DateTime(int year, int month, int day, int hour = 0, int minute = 0, int second = 0,
        DateTimeKind kind = DateTimeKind::Unspecified);

    /// The system's clock; game code asks `Clock::GetUtcNow`, which is the same for a whole frame.
    static DateTime ReadUtcNow();

    constexpr int64_t GetTicks() const { return _ticks; }
    constexpr DateTimeKind GetKind() const { return _kind; }
    /// The same clock value, marked otherwise.
    constexpr DateTime WithKind(DateTimeKind kind) const { return DateTime(_ticks, kind); }

    /// Midnight of its day.
    constexpr DateTime GetDate() const { return DateTime(_ticks - _ticks % TimeSpan::TicksPerDay, _kind); }

    /// In the device's time zone; a moment of unspecified kind counts as UTC.
    DateTime ToLocal() const;
    /// How far that zone is ahead of UTC when there is no summer time.
    static TimeSpan ReadZoneOffset();

    /// "12/19/2026 13:36:58": month first, whole seconds, whatever the device's language.
    std::string ToText() const;
    /// Reads that form, also without seconds or time, and ISO 8601. A text with a time zone gives UTC.
    /// Throws a FormatError for anything else.
    static DateTime Parse(std::string_view text);

    friend constexpr DateTime operator+(DateTime date, TimeSpan span)
    {
        return DateTime((TimeSpan(date._ticks) + span).GetTicks(), date._kind);
    }
    friend constexpr DateTime operator-(DateTime date, TimeSpan span)
    {
        return DateTime((TimeSpan(date._ticks) - span).GetTicks(), date._kind);
    }
    friend constexpr TimeSpan operator-(DateTime left, DateTime right) { return TimeSpan(left._ticks - right._ticks); }
    constexpr DateTime& operator+=(TimeSpan span) { return *this = *this + span; }
    constexpr DateTime& operator-=(TimeSpan span) { return *this = *this - span; }
    constexpr auto operator<=>(const DateTime& other) const { return _ticks <=> other._ticks; }
    constexpr bool operator==(const DateTime& other) const { return _ticks == other._ticks; }

private:
    int64_t _ticks = 0;
    DateTimeKind _kind = DateTimeKind::Unspecified;
};

/// In content, "0:30:00" or a number of seconds.
template <>
struct FieldValue<TimeSpan> {
    static void Read(TimeSpan& into, const ContentValue& value, ContentReader& reader);
    static void Redirect(TimeSpan&, const CloneMap&) { }
};

/// In content, "12/24/2026 18:00:00" in UTC, or the player's own time with " local" behind it.
template <>
struct FieldValue<DateTime> {
    static void Read(DateTime& into, const ContentValue& value, ContentReader& reader);
    static void Redirect(DateTime&, const CloneMap&) { }
};

}
