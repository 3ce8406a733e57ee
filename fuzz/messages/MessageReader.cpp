#include "base/Json.h"
#include "tests/messages/AllMessages.h"
#include "tests/messages/Samples.h"

extern "C" size_t LLVMFuzzerMutate(std::uint8_t *data, size_t size, size_t capacity);

/// Replaces the input by a complete sample message from time to time, because random changes alone rarely
/// produce valid member names.
extern "C" size_t LLVMFuzzerCustomMutator(std::uint8_t *data, size_t size, size_t capacity, unsigned seed)
{
    static const Samples samples;
    if (seed % 64 == 0) {
        const auto &sample = samples.Messages[seed / 64 % samples.Messages.size()];
        return sample.Full.copy(reinterpret_cast<char *>(data), capacity);
    }
    return LLVMFuzzerMutate(data, size, capacity);
}

/// Fuzzes the message parser. Any input must either be rejected with JsonError or be read into a message that
/// can be written again.
extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t *data, size_t size)
{
    static const auto messageTypes = [] {
        // A multimap, because the game server and the chat server use some numbers for different messages.
        std::multimap<int, AnyMessageType> byNumber;
        for (const auto &[name, messageType] : AllMessages())
            byNumber.emplace(messageType.Number, messageType);
        return byNumber;
    }();

    std::vector<std::pair<int, std::string>> rewritten;
    try {
        const auto json = ParseJson({reinterpret_cast<const char *>(data), size});
        const auto number = MessageCodec::ReadMessageNumber(json).value_or(0);
        for (auto [messageType, end] = messageTypes.equal_range(number); messageType != end; ++messageType)
            rewritten.emplace_back(number, messageType->second.Rewrite(json));
    } catch (const JsonError &) {
    }
    for (const auto &[number, text] : rewritten)
        if (MessageCodec::ReadMessageNumber(ParseJson(text)) != number)
            __builtin_trap();
    return 0;
}
