/*
 * Turns dates and time spans into text and back, reads the system's clock and zone, and fills such
 * fields from content. A date is a count of ticks from the first day of year 1; std::chrono does
 * the calendar's part. Both parsers take the text apart from its front with one reader, which
 * throws a FormatError quoting the whole text as soon as something does not fit. For content
 * fields that error is turned into one that knows its place.
 */
#include "engine/DateTime.h"

#include "engine/Error.h"
#include "engine/content/ContentValue.h"

#include <charconv>
#include <chrono>
#include <cmath>
#include <ctime>
#include <fmt/format.h>

namespace Morvane::Engine {

namespace {

    using DayCount = std::chrono::sys_days;

    constexpr DayCount FirstDay = std::chrono::year(1) / 1 / 1;
    // A default DayCount is 1 January 1970, 719162 days after the first day.
    constexpr int64_t UnixEpochTicks = (DayCount() - FirstDay).count() * TimeSpan::TicksPerDay;

    std::chrono::year_month_day GetCalendarDay(DateTime date)
    {
        return FirstDay + std::chrono::days(date.GetTicks() / TimeSpan::TicksPerDay);
    }

    /// Takes a date text apart from its front.
    class DateTextReader {
    public:
        // Both views look into the caller's text, which must outlive the reader.
        explicit DateTextReader(std::string_view text)
            : _text(text)
            , _rest(text)
        {
        }

        bool IsAtEnd() const { return _rest.empty(); }

        bool Take(char wanted)
        {
            if (!_rest.starts_with(wanted))
                return false;
            _rest.remove_prefix(1);
            return true;
        }

        void Demand(char wanted)
        {
            if (!Take(wanted))
                Fail();
        }

        int TakeNumber(size_t mostDigits)
        {
            int number = 0;
            // All digits in a row are counted first, so "123" fails where two are allowed instead
            // of leaving a "3" behind. Fewer digits are accepted: "7:05" is a valid clock time.
            // The callers ask for at most eight, which fit into an int.
            const size_t digits = CountDigits();
            if (digits == 0 || digits > mostDigits)
                Fail();
            std::from_chars(_rest.data(), _rest.data() + digits, number);
            _rest.remove_prefix(digits);
            return number;
        }

        /// The ticks of ".5"; digits beyond the seventh do not count.
        TimeSpan TakeFraction()
        {
            int64_t ticks = 0;
            size_t digits = CountDigits();
            if (digits == 0)
                Fail();
            int64_t unit = TimeSpan::TicksPerSecond;
            // The unit shrinks tenfold before each digit: in ".25" the 2 counts tenths and the 5
            // hundredths of a second. Once it has reached 0, further digits are consumed but add
            // nothing.
            for (; digits > 0; --digits, _rest.remove_prefix(1))
                ticks += (unit /= 10) * (_rest.front() - '0');
            return TimeSpan(ticks);
        }

        [[noreturn]] void Fail() const
        {
            throw FormatError("String '" + std::string(_text) + "' was not recognized as a valid date or time.");
        }

    private:
        // The search finds no end when only digits are left or nothing at all; the smaller value
        // is then the length of the rest.
        size_t CountDigits() const { return std::min(_rest.find_first_not_of("0123456789"), _rest.size()); }

        std::string_view _text;
        std::string_view _rest;
    };

    TimeSpan ReadClock(DateTextReader& reader)
    {
        const int hour = reader.TakeNumber(2);
        reader.Demand(':');
        const int minute = reader.TakeNumber(2);
        const int second = reader.Take(':') ? reader.TakeNumber(2) : 0;
        if (hour > 23 || minute > 59 || second > 59)
            reader.Fail();
        const TimeSpan time(
            hour * TimeSpan::TicksPerHour + minute * TimeSpan::TicksPerMinute + second * TimeSpan::TicksPerSecond);
        return reader.Take('.') ? time + reader.TakeFraction() : time;
    }

    /// "Z", "+02:00" or nothing.
    DateTime ReadZone(DateTextReader& reader, DateTime moment)
    {
        if (reader.Take('Z'))
            return moment.WithKind(DateTimeKind::Utc);
        const bool isEast = reader.Take('+');
        if (!isEast && !reader.Take('-'))
            return moment;
        const int hours = reader.TakeNumber(2);
        reader.Demand(':');
        const int minutes = reader.TakeNumber(2);
        const TimeSpan offset(hours * TimeSpan::TicksPerHour + minutes * TimeSpan::TicksPerMinute);
        // Clocks in the east are ahead of UTC, so the offset is taken off: 14:00+02:00 becomes
        // 12:00, and 14:00-02:00 becomes 16:00.
        return (isEast ? moment - offset : moment + offset).WithKind(DateTimeKind::Utc);
    }

    TimeSpan GetLocalOffset(time_t utcSeconds)
    {
        tm local {};
        tzset(); // the device may have been taken elsewhere
        if (!localtime_r(&utcSeconds, &local))
            return {};
        // The offset in seconds east of UTC that holds at the given moment, daylight saving
        // included.
        return TimeSpan(int64_t(local.tm_gmtoff) * TimeSpan::TicksPerSecond);
    }

    time_t ToUnixSeconds(DateTime date) { return (date.GetTicks() - UnixEpochTicks) / TimeSpan::TicksPerSecond; }

}

TimeSpan TimeSpan::FromTicks(double ticks)
{
    // This is 2 to the power of 63, the first value too large for int64_t. The largest int64_t
    // itself has no exact double, hence the comparison with >=. Casting a number outside the range
    // would be undefined, so such numbers end at the limits.
    constexpr double End = 9223372036854775808.0;
    if (std::isnan(ticks))
        return {};
    if (ticks >= End)
        return TimeSpan(std::numeric_limits<int64_t>::max());
    if (ticks < -End)
        return TimeSpan(std::numeric_limits<int64_t>::min());
    return TimeSpan(int64_t(std::nearbyint(ticks)));
}

std::string TimeSpan::ToText() const
{
    // Negated as an unsigned number, because the magnitude of the smallest int64_t does not fit
    // into an int64_t.
    const uint64_t ticks = _ticks < 0 ? -uint64_t(_ticks) : uint64_t(_ticks);
    std::string text = _ticks < 0 ? "-" : "";
    // Days and fraction appear only when there are some: 26 hours and half a second give
    // "1.02:00:00.5000000".
    if (ticks >= uint64_t(TicksPerDay))
        text += fmt::format("{}.", ticks / TicksPerDay);
    text += fmt::format(
        "{:02}:{:02}:{:02}", ticks / TicksPerHour % 24, ticks / TicksPerMinute % 60, ticks / TicksPerSecond % 60);
    if (ticks % TicksPerSecond != 0)
        text += fmt::format(".{:07}", ticks % TicksPerSecond);
    return text;
}

TimeSpan TimeSpan::Parse(std::string_view text)
{
    DateTextReader reader(text);
    const bool isNegative = reader.Take('-');
    int64_t days = 0;
    // A dot ahead of the first colon ends the days, as in "1.02:00:00"; in "00:00:01.5" it comes
    // later and begins the fraction.
    if (text.find('.') < text.find(':')) {
        days = reader.TakeNumber(8);
        reader.Demand('.');
    }
    const TimeSpan span = TimeSpan(days * TicksPerDay) + ReadClock(reader);
    if (!reader.IsAtEnd())
        reader.Fail();
    // The sign covers the whole span: "-1.02:00:00" is minus 26 hours.
    return isNegative ? -span : span;
}

DateTime::DateTime(int year, int month, int day, int hour, int minute, int second, DateTimeKind kind)
    : _kind(kind)
{
    const std::chrono::year_month_day date { std::chrono::year(year), std::chrono::month(unsigned(month)),
        std::chrono::day(unsigned(day)) };
    const bool isTime = hour >= 0 && hour < 24 && minute >= 0 && minute < 60 && second >= 0 && second < 60;
    // The calendar check knows the months' lengths and leap years, but it accepts years outside 1
    // to 9999, so these are tested apart.
    if (!date.ok() || year < 1 || year > 9999 || !isTime)
        throw ArgumentOutOfRangeError("Year, Month, Day, Hour, Minute and Second describe an un-representable date.");
    _ticks = (DayCount(date) - FirstDay).count() * TimeSpan::TicksPerDay + hour * TimeSpan::TicksPerHour +
        minute * TimeSpan::TicksPerMinute + second * TimeSpan::TicksPerSecond;
}

DateTime DateTime::ReadUtcNow()
{
    using Ticks = std::chrono::duration<int64_t, std::ratio<1, TimeSpan::TicksPerSecond>>;
    const auto sinceEpoch = std::chrono::system_clock::now().time_since_epoch();
    return DateTime(UnixEpochTicks + std::chrono::duration_cast<Ticks>(sinceEpoch).count(), DateTimeKind::Utc);
}

DateTime DateTime::ToLocal() const
{
    if (_kind == DateTimeKind::Local)
        return *this;
    // Every kind but Local is taken for UTC. The offset is that of the date itself, not of today,
    // so a summer date read in winter gets summer time.
    return (*this + GetLocalOffset(ToUnixSeconds(*this))).WithKind(DateTimeKind::Local);
}

TimeSpan DateTime::ReadZoneOffset()
{
    tzset();
    // The C library counts this in seconds west of UTC, hence the minus. It is the zone's standard
    // offset, without daylight saving.
    return TimeSpan(-int64_t(timezone) * TimeSpan::TicksPerSecond);
}

std::string DateTime::ToText() const
{
    const auto day = GetCalendarDay(*this);
    const TimeSpan time = *this - GetDate();
    return fmt::format("{:02}/{:02}/{:04} {:02}:{:02}:{:02}", unsigned(day.month()), unsigned(day.day()),
        int(day.year()), time.GetHours(), time.GetMinutes(), time.GetSeconds());
}

DateTime DateTime::Parse(std::string_view text)
{
    DateTextReader reader(text);
    // The separator after the first number decides the order: "2024-03-09" and "03/09/2024" are
    // both 9 March.
    const int first = reader.TakeNumber(4);
    const bool isIso = reader.Take('-');
    if (!isIso)
        reader.Demand('/');
    const int second = reader.TakeNumber(2);
    reader.Demand(isIso ? '-' : '/');
    const int third = reader.TakeNumber(isIso ? 2 : 4);
    DateTime moment;
    try {
        moment = isIso ? DateTime(first, second, third) : DateTime(third, first, second);
    } catch (const ArgumentOutOfRangeError&) {
        // A day that does not exist, such as 30 February, is thus reported like any other
        // unreadable text.
        reader.Fail();
    }
    // Without a time the date means midnight. A zone can follow only a time, and the "T" is
    // accepted only in the form with dashes.
    if (reader.Take(' ') || (isIso && reader.Take('T')))
        moment = ReadZone(reader, moment + ReadClock(reader));
    if (!reader.IsAtEnd())
        reader.Fail();
    return moment;
}

/// A text that is no date or time is an error of the content, at its place.
template <class T>
static T ParseField(const ContentValue& value, std::string_view text)
{
    try {
        return T::Parse(text);
    } catch (const FormatError& error) {
        throw ContentError(value, error.what());
    }
}

void FieldValue<TimeSpan>::Read(TimeSpan& into, const ContentValue& value, ContentReader&)
{
    // A bare number counts seconds, so 90 and "00:01:30" mean the same.
    into = value.GetKind() == ContentValue::Kind::Text ? ParseField<TimeSpan>(value, value.AsText())
                                                       : TimeSpan::FromSeconds(value.AsNumber());
}

void FieldValue<DateTime>::Read(DateTime& into, const ContentValue& value, ContentReader&)
{
    constexpr std::string_view LocalMark = " local";
    std::string_view text = value.AsText();
    const bool isLocal = text.ends_with(LocalMark);
    // The mark has to go first, since the parser would look for a clock time behind the space.
    if (isLocal)
        text.remove_suffix(LocalMark.size());
    into = ParseField<DateTime>(value, text).WithKind(isLocal ? DateTimeKind::Local : DateTimeKind::Utc);
}

}
