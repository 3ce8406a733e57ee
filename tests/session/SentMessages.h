#pragma once

#include <gtest/gtest.h>

#include <deque>

#include "base/Enum.h"
#include "base/Json.h"
#include "messages/MessageType.h"
#include "session/NetworkClient.h"

/// Records the messages that the client sends during this object's lifetime. Works without a connection:
///
/// tile.button.click();
/// EXPECT_EQ(game.sent.Take<StartTaskMessage>().TaskId, 1);
/// EXPECT_TRUE(game.sent.IsEmpty());
class SentMessages
{
public:
    /// Removes the oldest message and returns it parsed. Throws if it has another type or there is none.
    template<AnyMessage Message>
    Message Take()
    {
        const auto text = TakeText();
        const auto json = ParseJson(text);
        if (MessageCodec::ReadMessageNumber(json) != int(Message::Type))
            throw std::runtime_error("Sent instead of a " + EnumName(Message::Type) + ": " + text);
        return FromJson<Message>(json);
    }
    /// Removes the oldest message and returns its JSON text. Throws if there is none.
    std::string TakeText()
    {
        if (texts.empty())
            throw std::runtime_error("Nothing was sent");
        auto text = std::move(texts.front());
        texts.pop_front();
        return text;
    }

    testing::AssertionResult IsEmpty() const
    {
        return texts.empty() ? testing::AssertionSuccess()
                             : testing::AssertionFailure() << texts.front() << " was sent";
    }
    void Clear() { texts.clear(); }

private:
    std::deque<std::string> texts;
    /// Ignores RequestPetsInfoMessage, because the client may send it at any time to synchronise with the
    /// server.
    Subscription sending = NetworkClient::OnSending.Subscribe([this](std::string_view text) {
        const auto type = MessageType(MessageCodec::ReadMessageNumber(ParseJson(text)).value_or(0));
        if (type != MessageType::RequestPetsInfoMessage)
            texts.emplace_back(text);
    });
};
