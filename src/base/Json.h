#pragma once

#include <boost/json.hpp>

#include <stdexcept>
#include <string>
#include <string_view>

using Json = boost::json::value;
using JsonObject = boost::json::object;
using JsonArray = boost::json::array;

/// Text that is no JSON, or JSON that does not fit the record it is read into.
class JsonError : public std::runtime_error
{
public:
    using std::runtime_error::runtime_error;
};

/// Reads one JSON value. Objects keep the order of their members; broken UTF-8 becomes U+FFFD.
Json ParseJson(std::string_view text, boost::json::storage_ptr memory = {});

/// Writes without blanks or line breaks. Whole doubles keep their fraction (`12.0`), no number has an
/// exponent.
std::string WriteJson(const Json &value);

/// The pieces from which JSON is written, in the exact forms that the servers write.
namespace JsonText
{
void Append(std::string &out, std::string_view text);
void Append(std::string &out, bool value);
void Append(std::string &out, std::int64_t value);
void Append(std::string &out, std::uint64_t value);
/// The shortest text that reads back as the same number. Throws JsonError for NaN and infinity.
void Append(std::string &out, double value);
void Append(std::string &out, float value);
void Append(std::string &out, const Json &value);
} // namespace JsonText
