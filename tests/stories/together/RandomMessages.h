#pragma once

#include <map>
#include <string>
#include <vector>

#include "base/Random.h"

/// Generates random server messages with correct types. Ids, names and positions in them may be valid or not.
class RandomMessages
{
public:
    /// Texts to choose from, such as player names.
    std::vector<std::string> Words;

    explicit RandomMessages(std::uint64_t seed);

    /// Returns a random message of any type as text.
    std::string Next();

private:
    struct Member {
        std::string Name, Type;
    };
    using Members = std::vector<Member>;

    std::string Record(const Members &members, std::string text);
    std::string Value(const std::string &type);
    std::string Map(const std::string &key, const std::string &value);
    std::string Integer(std::int64_t minimum, std::int64_t maximum);
    std::string Word();
    int AnyItem();
    int Count();

    std::map<int, Members> messages;
    std::map<std::string, Members> records;
    Random random;
};
