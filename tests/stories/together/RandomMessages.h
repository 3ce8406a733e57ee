#pragma once

#include <map>
#include <string>
#include <vector>

#include "base/Random.h"

/// Well-typed messages from a game server that may mean anything: ids, names and places that fit stand beside
/// those that do not.
class RandomMessages
{
public:
    /// The names that it uses.
    std::vector<std::string> Words;

    explicit RandomMessages(std::uint64_t seed);

    /// The text of one, of any kind.
    std::string Next();

private:
    struct Member {
        std::string Name, Type;
    };
    using Members = std::vector<Member>;

    std::string Record(const Members &members, std::string text);
    std::string Value(const std::string &type);
    std::string Map(const std::string &key, const std::string &value);
    std::string Integer(std::int64_t least, std::int64_t most);
    std::string Word();
    int AnyItem();
    int Count();

    std::map<int, Members> messages;
    std::map<std::string, Members> records;
    Random random;
};
