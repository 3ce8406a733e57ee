#include "tests/stories/together/RandomMessages.h"

#include <limits>
#include <sstream>

#include "base/DateTime.h"
#include "base/Json.h"
#include "data/items/ItemDatabase.h"
#include "engine/GameTime.h"
#include "tests/messages/Protocol.h"

RandomMessages::RandomMessages(std::uint64_t seed) : random(seed)
{
    std::istringstream lines(Protocol);
    for (std::string text; std::getline(lines, text);) {
        std::istringstream line(text);
        std::string what, name;
        int number = 0;
        line >> what;
        if (what != "key" && what != "record" && what != "chat")
            line >> number;
        line >> name;
        Members members;
        for (std::string member; line >> member;) {
            const auto colon = member.find(':');
            members.push_back({member.substr(0, colon), member.substr(colon + 1)});
        }
        if (what == "record")
            records[name] = members;
        else if (number)
            messages[number] = members;
    }
}

std::string RandomMessages::Next()
{
    const auto &[number, members] = *std::next(messages.begin(), random.Next(int(messages.size())));
    return Record(members, "{\"MsgType\":" + std::to_string(number));
}

std::string RandomMessages::Record(const Members &members, std::string text)
{
    for (const auto &[name, type] : members)
        if (!type.starts_with("optional") || random.Next(4))
            text += (text.size() > 1 ? ",\"" : "\"") + name + "\":" + Value(type);
    return text + '}';
}

std::string RandomMessages::Value(const std::string &type)
{
    if (const auto open = type.find('<'); open != type.npos) {
        const auto inner = type.substr(open + 1, type.size() - open - 2);
        if (type.starts_with("optional"))
            return Value(inner);
        if (const auto comma = inner.find(','); type.starts_with("map"))
            return Map(inner.substr(0, comma), inner.substr(comma + 1));
        std::string list;
        for (int remaining = Count(); remaining > 0; --remaining)
            list += (list.empty() ? "" : ",") + Value(inner);
        return '[' + list + ']';
    }
    if (const auto record = records.find(type); record != records.end())
        return Record(record->second, "{");
    if (type == "string")
        return WriteJson(Json(Word()));
    if (type == "bool")
        return random.Next(2) ? "true" : "false";
    if (type == "byte")
        return Integer(0, 255);
    if (type == "int")
        return Integer(std::numeric_limits<int>::min(), std::numeric_limits<int>::max());
    if (type == "long")
        return Integer(std::numeric_limits<std::int64_t>::min(), std::numeric_limits<std::int64_t>::max());
    if (type == "float" || type == "double")
        return random.Next(4) ? std::to_string(random.NextDouble() * 1000) : random.Next(2) ? "1e30" : "-5.5";
    if (type == "datetime") {
        const auto time = GameTime::Now() + std::chrono::seconds(random.Next(-100'000, 100'000));
        return '"' + (random.Next(8) ? time : DateTime(9999, 12, 31)).ToIso() + '"';
    }
    return random.Next(8) ? std::to_string(random.Next(8)) : Integer(-1, 255); // an enumerator's value
}

/// Returns a JSON object with random entries. Takes the names of the key's and the value's type. All keys
/// except strings are written as numbers.
std::string RandomMessages::Map(const std::string &keyType, const std::string &valueType)
{
    std::map<std::string, std::string> entries;
    for (int remaining = Count(); remaining > 0; --remaining)
        entries[keyType == "string" ? Word()
                                    : std::to_string(random.Next(2) ? random.Next(8) : AnyItem() % 256)] =
            Value(valueType);
    std::string text;
    for (const auto &[name, entry] : entries)
        text += (text.empty() ? "" : ",") + WriteJson(Json(name)) + ':' + entry;
    return '{' + text + '}';
}

/// Returns a random number in this range. Usually returns a small one, which may match an index or an item
/// id.
std::string RandomMessages::Integer(std::int64_t minimum, std::int64_t maximum)
{
    switch (random.Next(10)) {
    case 0:
        return std::to_string(maximum);
    case 1:
        return std::to_string(minimum);
    case 2:
    case 3:
    case 4:
        return std::to_string(std::min<std::int64_t>(AnyItem(), maximum));
    default:
        return std::to_string(random.Next(12));
    }
}

std::string RandomMessages::Word()
{
    return Words.empty() ? "" : Words[size_t(random.Next(int(Words.size())))];
}

int RandomMessages::AnyItem()
{
    return std::next(ItemDatabase::ItemList.begin(), random.Next(int(ItemDatabase::ItemList.Size())))->first;
}

int RandomMessages::Count()
{
    return random.Next(20) ? random.Next(4) : 300;
}
