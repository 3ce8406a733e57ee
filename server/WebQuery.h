#pragma once

#include <QUrl>

#include <map>

#include "base/Codec.h"
#include "base/StringUtilities.h"

/// What a web request asks for: the parameters in its path and those behind the question mark, decoded.
class WebQuery
{
public:
    /// Becomes status 400.
    struct Bad : std::invalid_argument {
        using std::invalid_argument::invalid_argument;
    };

    /// Nothing when the address does not fit the pattern, in which `{name}` stands for any one segment.
    static std::optional<WebQuery> Match(const std::string &pattern, const QUrl &address);

    /// A text, a whole number, a switch, or a member of an enumeration. Throws Bad when it is missing or is
    /// something else.
    template<class T = std::string>
    T Get(const std::string &name) const
    try {
        if constexpr (std::is_same_v<T, bool>)
            return StringUtilities::ToBool(parameters.at(name));
        else
            return KeyCodec<T>::FromText(parameters.at(name));
    } catch (const std::exception &) {
        throw Bad("The parameter " + name + " is missing or wrong");
    }
    /// For one that may be left out.
    template<class T>
    T GetOr(const std::string &name, T otherwise) const
    {
        return parameters.contains(name) ? Get<T>(name) : otherwise;
    }

private:
    std::map<std::string, std::string> parameters;
};
