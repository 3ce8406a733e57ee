#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "transport/Setting.h"

namespace boost::json
{
class value;
}

/// Converts between JSON values and message payloads, for the application's use. The transport itself never
/// parses payloads.
class ISerializationHelper
{
public:
    virtual ~ISerializationHelper() = default;
    virtual boost::json::value DeserializeJson(std::string_view json) const = 0;
    virtual std::string SerializeJson(const boost::json::value &value, bool pretty) const = 0;
};

/// Writes JSON without members whose value is null. A null value on its own becomes an empty text.
class DefaultSerializationHelper : public ISerializationHelper
{
public:
    boost::json::value DeserializeJson(std::string_view json) const override;
    std::string SerializeJson(const boost::json::value &value, bool pretty) const override;
};

/// A setting of clients and servers: the helper that converts objects to JSON and back. Never `nullptr`.
struct SerializationHelperSetting : Setting<std::shared_ptr<ISerializationHelper>> {
    SerializationHelperSetting();
    using Setting::operator=;
};
