#include "server/account/PasswordReset.h"

#include <QUrlQuery>

#include <iostream>

#include "base/Guid.h"
#include "engine/GameTime.h"
#include "server/Players.h"
#include "server/WebApi.h"
#include "server/account/Password.h"

namespace
{
constexpr auto Path = "/Account/new-password";
constexpr auto LinkValidity = std::chrono::hours(1);
// The password field has no maximum length, because browsers would cut off a longer password without notice.
// The server checks the length instead.
constexpr auto Form = "<form method=post><label>Your new password: <input name=password type=password "
                      "required autofocus></label> <button>Save</button></form>";

QHttpServerResponse Page(const std::string &content)
{
    // The browser encodes the password in the character set of the page, so the page has to state it.
    return {"text/html; charset=utf-8", QByteArray::fromStdString("<title>Skarvelin</title>" + content)};
}

/// Returns the password from a submitted form, in which a plus stands for a space. Does not use Qt's parser,
/// because that replaces invalid UTF-8.
std::string ParsePassword(const QByteArray &form)
{
    constexpr QByteArrayView name = "password=";
    for (const auto &field : form.split('&'))
        if (field.startsWith(name))
            return QByteArray::fromPercentEncoding(field.sliced(name.size()).replace('+', ' ')).toStdString();
    return "";
}
} // namespace

PasswordReset::PasswordReset(Players &players, WebApi &api) : players(players), api(api)
{
    const auto serve = [this](auto getContent) {
        return [this, getContent](const QHttpServerRequest &request) {
            const auto found = links.find(request.query().queryItemValue("code").toStdString());
            const bool isValid = found != links.end() && found->second.End > GameTime::Now();
            return Page(isValid ? getContent(*found->second.Recipient, request)
                                : "This link is no longer good. Ask for another one in the game.");
        };
    };
    api.AddPage(Path, serve([](auto &, auto &) { return std::string(Form); }));
    api.AddPost(Path, serve([this](Player &player, const QHttpServerRequest &request) {
                    return SetPassword(player, ParsePassword(request.body()));
                }));
}

void PasswordReset::Send(Player &player)
{
    std::erase_if(links, [](const auto &link) { return link.second.End <= GameTime::Now(); });
    const auto code = Guid::New().ToText();
    links[code] = {&player, GameTime::Now() + LinkValidity};
    std::cout << "E-mail to " << player.Username << ": choose a new password at " << api.Url() << Path
              << "?code=" << code << std::endl;
}

std::string PasswordReset::SetPassword(Player &player, const std::string &password)
{
    if (const auto error = Password::FindProblem(password); !error.empty())
        return "<p>" + error + "</p>" + Form;
    player.PasswordHash = Password::Hash(password);
    std::erase_if(links, [&player](const auto &link) { return link.second.Recipient == &player; });
    players.RevokeTickets(player); // somebody else may have signed in with the old password
    return "You can sign in with your new password now.";
}
