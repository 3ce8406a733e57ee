/*
 * Turns the text `Protocol` into one pair of JSON samples per message. The constructor reads it
 * line by line: `key` and `record` lines fill two maps, and message lines are expanded with the
 * help of those maps. A record or key must therefore come before the lines that use it, since a
 * type that isn't known yet is treated as an enumeration.
 */
#pragma once

#include <map>
#include <sstream>
#include <vector>

#include "tests/messages/Protocol.h"

/// Creates JSON with sample values for every message of the protocol, without using the game's own code for
/// messages.
class Samples
{
public:
    struct Message {
        std::string Name;
        int Number;
        std::string Full;     ///< JSON in which all members have a value
        std::string Empty;    ///< JSON in which all members have their default value
        bool HasNestedRecord; ///< whether a member is a JSON object, without which the message is invalid
    };

    std::vector<Message> Messages;

    Samples()
    {
        std::istringstream lines(Protocol);
        for (std::string line; std::getline(lines, line);)
            ReadLine(std::istringstream(line));
    }

private:
    // Reads the line type, a number unless it is a key or record, the name, and then the rest. A
    // blank line leaves the number at 0 and adds nothing. A record needs at least one member,
    // because `substr(1)` removes the leading comma.
    void ReadLine(std::istringstream line)
    {
        std::string lineType, name;
        int number = 0;
        line >> lineType;
        if (lineType != "key" && lineType != "record")
            line >> number;
        line >> name;
        if (lineType == "key")
            line >> keys[name];
        else if (lineType == "record")
            values[name] = '{' + Members(line).substr(1) + '}';
        else if (number)
            AddMessage(name, number, line);
    }

    void AddMessage(const std::string &name, int number, std::istringstream &line)
    {
        const auto start = "{\"MsgType\":" + std::to_string(number);
        // `Members` adds to both fields and also runs for records, so they must be reset before
        // the call and read after it.
        alwaysWritten.clear();
        hasNestedRecord = false;
        const auto members = Members(line);
        Messages.push_back(
            {name, number, start + members + '}', start + alwaysWritten + '}', hasNestedRecord});
    }

    // Expands members such as `Message:string` to JSON, each with a leading comma. As a side
    // effect it collects the members that are written even when empty.
    std::string Members(std::istringstream &line)
    {
        std::string text;
        for (std::string member; line >> member;) {
            const auto colon = member.find(':');
            const auto type = member.substr(colon + 1);
            const auto start = ",\"" + member.substr(0, colon) + "\":";
            text += start + Value(type);
            if (type == "string" || type.starts_with("list<") || type.starts_with("map<"))
                alwaysWritten += start + (type == "string" ? "\"\"" : type[0] == 'l' ? "[]" : "{}");
            // Matches only a member whose own type is a record. `optional<...>` and `list<...>`
            // aren't names in `values`, so they don't count.
            hasNestedRecord |= values.contains(type) && values.at(type)[0] == '{';
        }
        return text;
    }

    // Resolves nested types recursively: `list<int>` becomes two copies of the value of `int`, and
    // an optional has the value of its inner type.
    std::string Value(const std::string &type) const
    {
        const auto open = type.find('<');
        if (open == type.npos)
            return values.contains(type) ? values.at(type) : "1"; // for an enumeration
        const auto inner = type.substr(open + 1, type.size() - open - 2);
        if (type.starts_with("optional"))
            return Value(inner);
        if (type.starts_with("list"))
            return '[' + Value(inner) + ',' + Value(inner) + ']';
        const auto comma = inner.find(',');
        const auto key = inner.substr(0, comma);
        const auto value = Value(inner.substr(comma + 1));
        if (keys.contains(key))
            return "{\"" + keys.at(key) + "\":" + value + ",\"999\":" + value + '}';
        // The keys are not in ascending order, so sorting them while rewriting would change the
        // text.
        return key == "string" ? "{\"b\":" + value + ",\"a\":" + value + '}'
                               : "{\"30\":" + value + ",\"7\":" + value + '}';
    }

    std::map<std::string, std::string> keys;
    // Type names and their JSON text, to which `ReadLine` adds the records. The `long` is odd and
    // above 2^53, so a detour through `double` would alter it.
    std::map<std::string, std::string> values{
        {"int", "-2147483648"},
        {"byte", "255"},
        {"long", "638501634000000001"},
        {"float", "0.1"},
        {"double", "1500000.0"},
        {"bool", "true"},
        {"string", "\"two\\n\\\"lines\\\" \u00e9\""},
        {"datetime", "\"2024-05-01T12:30:00.125Z\""},
    };
    std::string alwaysWritten;
    bool hasNestedRecord = false;
};
