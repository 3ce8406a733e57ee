#include "server/account/PasswordLinks.h"

#include <QUrlQuery>

#include <iostream>

#include "base/Guid.h"
#include "base/Utf8.h"
#include "server/Player.h"
#include "server/WebApi.h"
#include "server/account/Password.h"

namespace
{
constexpr auto Path = "/Account/new-password";
constexpr size_t ShortestPassword = 6; // the game asks for as many when one signs up
constexpr auto Form =
    "<form method=post><label>Your new password: <input name=password type=password minlength=6 "
    "required autofocus></label> <button>Save</button></form>";

QHttpServerResponse Page(const std::string &content)
{
    return {"text/html", QByteArray::fromStdString("<title>Skarvelin</title>" + content)};
}

/// What a browser sends of a form, in which a plus stands for a blank.
std::string PasswordIn(QByteArray form)
{
    return QUrlQuery(form.replace('+', "%20")).queryItemValue("password", QUrl::FullyDecoded).toStdString();
}
} // namespace

PasswordLinks::PasswordLinks(WebApi &api) : api(api)
{
    api.AddPage(Path, [](const auto &) { return Page(Form); });
    api.AddPost(Path, [this](const QHttpServerRequest &request) {
        return Page(
            SetPassword(request.query().queryItemValue("code").toStdString(), PasswordIn(request.body())));
    });
}

void PasswordLinks::Send(Player &player)
{
    const auto code = Guid::New().ToText();
    players[code] = &player;
    std::cout << "E-mail to " << player.Username << ": choose a new password at " << api.Url() << Path
              << "?code=" << code << std::endl;
}

std::string PasswordLinks::SetPassword(const std::string &code, const std::string &password)
{
    const auto found = players.find(code);
    if (found == players.end())
        return "This link has been used. Ask for another one in the game.";
    if (Utf8::Unpack(password).size() < ShortestPassword)
        return std::string("<p>A password has at least 6 characters.</p>") + Form;
    found->second->PasswordHash = Password::Hash(password);
    players.erase(found);
    return "You can sign in with your new password now.";
}
