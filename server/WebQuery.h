#pragma once

#include <QUrl>

#include <map>

#include "base/Codec.h"
#include "base/StringUtilities.h"

/// The decoded parameters of a web request, from its path and its query string.
class WebQuery
{
public:
    /// An invalid or missing parameter. The client gets status 400.
    struct InvalidParameter : std::invalid_argument {
        using std::invalid_argument::invalid_argument;
    };

    /// Returns `std::nullopt` if the URL does not match the pattern, in which `{name}` stands for any one
    /// segment.
    static std::optional<WebQuery> Match(const std::string &pattern, const QUrl &url);

    /// Returns the parameter as text, integer, bool or enumerator. Throws InvalidParameter if the parameter
    /// is missing or invalid.
    template<class T = std::string>
    T Get(const std::string &name) const
    try {
        if constexpr (std::is_same_v<T, bool>)
            return StringUtilities::ToBool(parameters.at(name));
        else
            return KeyCodec<T>::FromText(parameters.at(name));
    } catch (const std::exception &) {
        throw InvalidParameter("The parameter " + name + " is missing or wrong");
    }
    /// Returns `defaultValue` if the parameter is missing.
    template<class T>
    T GetOr(const std::string &name, T defaultValue) const
    {
        return parameters.contains(name) ? Get<T>(name) : defaultValue;
    }

private:
    std::map<std::string, std::string> parameters;
};
