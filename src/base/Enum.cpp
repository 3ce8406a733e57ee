#include "base/Enum.h"

EnumMembers::EnumMembers(std::initializer_list<Member> members) : members(members)
{
    for (const auto &member : members) {
        values.emplace(member.name, member.value);
        names.emplace(member.value, member.name);
    }
}

std::optional<std::int64_t> EnumMembers::Value(std::string_view name) const
{
    const auto found = values.find(name);
    return found == values.end() ? std::nullopt : std::optional(found->second);
}

std::string_view EnumMembers::Name(std::int64_t value) const
{
    const auto found = names.find(value);
    return found == names.end() ? std::string_view() : found->second;
}
