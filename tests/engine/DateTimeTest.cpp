/*
 * Dates and time spans are written, read, added and moved between time zones. Texts that were
 * written must read back as the same value, and texts that are no date or span must throw a
 * FormatError. Sums stop at the first and last representable value rather than wrapping round.
 */
#include "engine/DateTime.h"

#include "engine/Error.h"

#include <gtest/gtest.h>

#include <cstdlib>
#include <ctime>

namespace Morvane::Engine {

TEST(DateTimeTest, WritesAndReadsMonthFirst)
{
    const DateTime date(2026, 12, 19, 13, 6, 58);
    EXPECT_EQ(date.ToText(), "12/19/2026 13:06:58");
    EXPECT_EQ(DateTime::Parse(date.ToText()), date);
    EXPECT_EQ(DateTime().ToText(), "01/01/0001 00:00:00");
    EXPECT_EQ(DateTime::Parse("01/01/0001 00:00:00").GetTicks(), 0);
    EXPECT_EQ(DateTime(DateTime::LastTick).ToText(), "12/31/9999 23:59:59");
}

TEST(DateTimeTest, ReadsIsoTexts)
{
    EXPECT_EQ(
        DateTime::Parse("2026-12-19T13:06:58.25"), DateTime(2026, 12, 19, 13, 6, 58) + TimeSpan::FromSeconds(0.25));
    const DateTime zoned = DateTime::Parse("2026-12-19T01:00:00+02:00");
    // The offset is taken off to reach UTC: 01:00 less two hours is 23:00 on the day before.
    EXPECT_EQ(zoned, DateTime(2026, 12, 18, 23));
    EXPECT_EQ(zoned.GetKind(), DateTimeKind::Utc);
}

TEST(DateTimeTest, RefusesWhatIsNoDate)
{
    // Among these are a month 19, a 30th of February, an hour 24, a trailing blank, dashes with
    // the month first and a number too large for an int.
    for (const char* text : { "", "19/12/2026 00:00:00", "02/30/2026", "12/19/2026 24:00:00", "12/19/2026 13:06:58 ",
             "12-19-2026", "99999999999/1/1", "soon" })
        EXPECT_THROW(DateTime::Parse(text), FormatError) << text;
}

TEST(DateTimeTest, SumsStopAtTheEndsOfTime)
{
    EXPECT_EQ(DateTime() - TimeSpan::FromDays(1), DateTime());
    EXPECT_EQ((DateTime(2026, 12, 19) + TimeSpan::FromDays(1e9)).GetTicks(), DateTime::LastTick);
    EXPECT_EQ(TimeSpan(INT64_MAX) + TimeSpan(1), TimeSpan(INT64_MAX));
    EXPECT_EQ(TimeSpan::FromSeconds(1e300), TimeSpan(INT64_MAX));
}

TEST(DateTimeTest, LocalTimeFollowsTheDevicesZoneAndItsSummer)
{
    const DateTime noon(2026, 7, 1, 12, 0, 0, DateTimeKind::Utc);
    // In this notation the sign is turned round: JST-9 lies nine hours ahead of UTC, so noon
    // becomes 21:00. The variable belongs to the whole process.
    setenv("TZ", "JST-9", 1);
    const DateTime beforeTheJourney = noon.ToLocal();
    // The zone changes while the program runs, so an offset remembered from the first call would
    // give 21:00 again. CET is one hour ahead, and two from the last Sunday of March to the last
    // of October.
    setenv("TZ", "CET-1CEST,M3.5.0,M10.5.0", 1);
    const DateTime summer = noon.ToLocal();
    const DateTime winter = DateTime(2026, 12, 31, 23, 30, 0, DateTimeKind::Utc).ToLocal();
    // The offset is the one without summer time, so the 60 minutes hold in whatever season the
    // test runs.
    const TimeSpan zone = DateTime::ReadZoneOffset();
    unsetenv("TZ");
    EXPECT_EQ(zone, TimeSpan::FromMinutes(60));
    EXPECT_EQ(beforeTheJourney.ToText(), "07/01/2026 21:00:00");
    EXPECT_EQ(summer.ToText(), "07/01/2026 14:00:00");
    // A time that is already local is not shifted a second time.
    EXPECT_EQ(summer.ToLocal(), summer);
    EXPECT_EQ(winter.ToText(), "01/01/2027 00:30:00");
}

TEST(TimeSpanTest, ShowsItsParts)
{
    // 184.5 seconds are 3 minutes and 4.5 seconds, which with the 120 minutes gives 02:03:04.5
    // after the day.
    const TimeSpan span = TimeSpan::FromDays(1) + TimeSpan::FromMinutes(120) + TimeSpan::FromSeconds(184.5);
    EXPECT_EQ(span.ToText(), "1.02:03:04.5000000");
    EXPECT_EQ((-TimeSpan::FromMinutes(90)).ToText(), "-01:30:00");
    for (const char* text : { "1.02:03:04.5000000", "-01:30:00", "00:00:00" })
        EXPECT_EQ(TimeSpan::Parse(text).ToText(), text);
    EXPECT_EQ(TimeSpan::Parse("0:30"), TimeSpan::FromMinutes(30));
    for (const char* text : { "", "30", "1:60", "1:2:3:4", "1.", "a:b" })
        EXPECT_THROW(TimeSpan::Parse(text), FormatError) << text;
    // The hours part alone, not the 26 hours of the whole span.
    EXPECT_EQ(span.GetHours(), 2);
}

}
