/*
 * Sets a new frame's default values, checks its preshared key and describes the frame as text.
 * ToString only reads the fields and formats times with FormatTime.
 */
#include "transport/FrameMessage.h"

#include <cstdio>
#include <stdexcept>

#include "base/Enum.h"
#include "transport/FrameCommon.h"

ENUM_MEMBERS(MessageStatus, Normal, Success, Failure, AuthRequired, AuthRequested, AuthSuccess, AuthFailure,
             Removed, Shutdown, Heartbeat, Timeout, RegisterClient)

namespace
{
/// Formats a time like `2024-05-01 12:30:00.125+00:00`.
std::string FormatTime(DateTime time)
{
    const std::chrono::hh_mm_ss clock(time.TimeOfDay());
    char text[60];
    // The subseconds are divided by 10,000 to get milliseconds, so 1,250,000 units print as
    // `.125`. The division cuts off the rest instead of rounding.
    std::snprintf(text, sizeof text, "%04d-%02d-%02d %02d:%02d:%02d.%03d+00:00", time.Year(), time.Month(),
                  time.Day(), int(clock.hours().count()), int(clock.minutes().count()),
                  int(clock.seconds().count()), int(clock.subseconds().count() / 10'000));
    return text;
}
} // namespace

// TimestampUtc has to stay declared before ExpirationUtc in the class, because members are
// initialized in the order of their declaration and the expiration copies the timestamp.
FrameMessage::FrameMessage()
    : TimestampUtc(DateTime::SystemNow()), ExpirationUtc(TimestampUtc), ConversationGuid(Guid::New())
{
}

void FrameMessage::SetPresharedKey(std::optional<std::string_view> key)
{
    if (!key)
        return presharedKey.reset();
    // Checked before anything changes, so a rejected key leaves the previous one in place. An
    // empty string is rejected as well; only `std::nullopt` removes the key.
    if (key->size() != Key().size())
        throw std::invalid_argument("PresharedKey must be 16 bytes.");
    key->copy(presharedKey.emplace().data(), key->size());
}

std::string FrameMessage::ToString() const
{
    const auto line = [](const char *label, const std::string &value) { return label + value + '\n'; };
    const auto yesNo = [](bool value) { return value ? "True" : "False"; };
    const auto key =
        presharedKey ? FrameCommon::ByteArrayToHex({presharedKey->data(), presharedKey->size()}) : "null";
    auto text = line("---", "") + line("  Preshared key     : ", key) +
                line("  Status            : ", EnumName(Status)) +
                line("  SyncRequest       : ", yesNo(SyncRequest)) +
                line("  SyncResponse      : ", yesNo(SyncResponse)) +
                line("  ExpirationUtc     : ", ExpirationUtc ? FormatTime(*ExpirationUtc) : "null") +
                line("  ConversationGuid  : ", ConversationGuid.ToText());
    if (Metadata && !Metadata->empty())
        text += line("  Metadata          : ", std::to_string(Metadata->size()) + " entries");
    // The length appears only together with a stream. A header made from a payload string has no
    // DataStream, so its ContentLength is not printed.
    if (DataStream)
        text += line("  DataStream        : present, ", std::to_string(ContentLength) + " bytes");
    return text;
}
