#pragma once

#include <boost/json.hpp>

#include <stdexcept>
#include <string>
#include <string_view>

using Json = boost::json::value;
using JsonObject = boost::json::object;
using JsonArray = boost::json::array;

/// Thrown for invalid JSON, and for JSON that does not match the record it is read into.
class JsonError : public std::runtime_error
{
public:
    using std::runtime_error::runtime_error;
};

/// Parses a JSON value. Objects keep the order of their members. Invalid UTF-8 is replaced by U+FFFD. Throws
/// JsonError.
Json ParseJson(std::string_view text, boost::json::storage_ptr memory = {});

/// Writes compact JSON. Doubles always have a decimal point (`12.0`) and never an exponent.
std::string WriteJson(const Json &value);

/// Functions that append a single value to JSON text, in exactly the format of the servers.
namespace JsonText
{
void Append(std::string &out, std::string_view text);
void Append(std::string &out, bool value);
void Append(std::string &out, std::int64_t value);
void Append(std::string &out, std::uint64_t value);
/// Writes as few digits as are needed to read back the same number. Throws JsonError for NaN and infinity.
void Append(std::string &out, double value);
void Append(std::string &out, float value);
void Append(std::string &out, const Json &value);
} // namespace JsonText
