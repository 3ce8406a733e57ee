#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "transport/Setting.h"

namespace boost::json
{
class value;
}

/// How the owner of a client or server turns values into payloads and back. The links themselves never look
/// into a payload.
class ISerializationHelper
{
public:
    virtual ~ISerializationHelper() = default;
    virtual boost::json::value DeserializeJson(std::string_view json) const = 0;
    virtual std::string SerializeJson(const boost::json::value &value, bool pretty) const = 0;
};

/// Leaves out the members that have no value. No value at all gives no text.
class DefaultSerializationHelper : public ISerializationHelper
{
public:
    boost::json::value DeserializeJson(std::string_view json) const override;
    std::string SerializeJson(const boost::json::value &value, bool pretty) const override;
};

/// The helper of one client or server, which always has one.
struct SerializationHelperSetting : Setting<std::shared_ptr<ISerializationHelper>> {
    SerializationHelperSetting();
    using Setting::operator=;
};
