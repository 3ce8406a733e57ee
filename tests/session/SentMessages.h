#pragma once

#include <gtest/gtest.h>

#include <deque>

#include "base/Enum.h"
#include "base/Json.h"
#include "messages/MessageType.h"
#include "session/NetworkClient.h"

/// What the client sends for as long as this lives, with or without a link:
///
///     tile.button.click();
///     EXPECT_EQ(game.sent.Take<StartTaskMessage>().TaskId, 1);
///     EXPECT_TRUE(game.sent.IsEmpty());
class SentMessages
{
public:
    /// The oldest that has not been taken, as the server would read it. Throws unless it is of that kind.
    template<AnyMessage Message>
    Message Take()
    {
        const auto text = TakeText();
        const auto json = ParseJson(text);
        if (MessageCodec::KindOf(json) != int(Message::Type))
            throw std::runtime_error("Sent instead of a " + EnumName(Message::Type) + ": " + text);
        return FromJson<Message>(json);
    }
    /// The same as it travels. Throws when there is none.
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
    /// Except for sync requests, which the client may send at any time.
    Subscription sending = NetworkClient::OnSending.Subscribe([this](std::string_view text) {
        const auto kind = MessageType(MessageCodec::KindOf(ParseJson(text)).value_or(0));
        if (kind != MessageType::RequestPetsInfoMessage)
            texts.emplace_back(text);
    });
};
