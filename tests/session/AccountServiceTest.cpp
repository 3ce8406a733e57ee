#include <gtest/gtest.h>

#include <QHttpServer>
#include <QNetworkAccessManager>
#include <QNetworkReply>
#include <QTcpServer>

#include "base/Random.h"
#include "engine/Application.h"
#include "engine/DeploymentConfig.h"
#include "engine/GameTime.h"
#include "engine/HttpClient.h"
#include "engine/PersistentData.h"
#include "engine/Preferences.h"
#include "server/Players.h"
#include "server/WebApi.h"
#include "server/account/AccountApi.h"
#include "session/AccountService.h"
#include "session/AuthenticationLogic.h"
#include "tests/StepUntil.h"

namespace
{
class AccountServiceTest : public testing::Test
{
protected:
    WebApi api;
    Random random;
    World world;
    Players players{world};

    AccountServiceTest()
    {
        AddAccountService(api, players, random);
        UseService(api.Url() + "/Account");
    }
    ~AccountServiceTest() override
    {
        world.Save(); // otherwise the file would be written after it has been deleted
        PersistentData::Delete("Practice server");
    }

    static void UseService(const std::string &url)
    {
        SetActiveDeployment({.BackendTitleId = "practice", .AccountServiceUrl = url});
    }

    /// Returns the error code of a failed request, or an empty text if it succeeds.
    template<class T>
    static std::string ErrorCodeOf(Routine<T> request)
    {
        std::string code = "no response";
        StepThrough([](Routine<T> request, std::string &code) -> Routine<> {
            try {
                co_await request;
                code = "";
            } catch (const AccountServiceError &error) {
                code = error.Code;
                EXPECT_STRNE(error.what(), "");
            }
        }(std::move(request), code));
        return code;
    }

    static BackendLoginResult ResultOf(Routine<BackendLoginResult> request)
    {
        BackendLoginResult result;
        StepThrough([](Routine<BackendLoginResult> request, BackendLoginResult &result) -> Routine<> {
            result = co_await request;
        }(std::move(request), result));
        return result;
    }
};
} // namespace

TEST_F(AccountServiceTest, RegistersAndSignsIn)
{
    EXPECT_EQ(ErrorCodeOf(AccountService::Register("Ysolde", "ysolde@farrow.example", "secret")), "");
    const auto result = ResultOf(AccountService::SignInWithEmail("Ysolde@Farrow.example", "secret"));
    EXPECT_EQ(result.Account.Username, "Ysolde");
    EXPECT_EQ(result.Account.Email, "ysolde@farrow.example");
    EXPECT_GT(result.Account.CreatedUtc, DateTime(2020, 1, 1));
    EXPECT_FALSE(result.NewlyCreated);
    ASSERT_TRUE(players.FindByTicket(result.SessionTicket));

    EXPECT_EQ(ErrorCodeOf(AccountService::SignInWithEmail("ysolde@farrow.example", "Secret")),
              "InvalidCredentials");
    EXPECT_EQ(ErrorCodeOf(AccountService::SignInWithEmail("nobody@farrow.example", "secret")),
              "InvalidCredentials");
    EXPECT_EQ(ErrorCodeOf(AccountService::SignInWithEmail("", "secret")), "InvalidRequest");
    EXPECT_EQ(ErrorCodeOf(AccountService::Register("Ysolde", "Ysolde@farrow.example", "secret")), "")
        << "the first response may have been lost, so the client may repeat the request";
    EXPECT_EQ(ErrorCodeOf(AccountService::Register("Ysolde", "ysolde@farrow.example", "Secret")),
              "UsernameTaken");
    EXPECT_EQ(ErrorCodeOf(AccountService::Register("ysolde", "other@farrow.example", "secret")),
              "UsernameTaken");
    EXPECT_EQ(ErrorCodeOf(AccountService::Register("Other", "ysolde@farrow.example", "secret")),
              "EmailTaken");
    for (const auto &invalidPassword : {std::string("äöüäö"), std::string(101, 'x')})
        EXPECT_EQ(ErrorCodeOf(AccountService::Register("Other", "o@farrow.example", invalidPassword)),
                  "UnfitPassword");
    const std::pair<const char *, const char *> names[] = {
        {"Yso\u200Blde", "UsernameTaken"}, // contains an invisible character
        {"Bo\u00ADdil", "UnfitName"},
        {"Bo\u3164dil", "UnfitName"},
        {"\u2800", "UnfitName"},
        {"A name of 21 letters.", "UnfitName"},
        {"Run\u0430", "UnfitName"},  // the last letter is Cyrillic
        {"YsoIde", "LookalikeName"}, // with a capital I instead of the l
        {"Ysolde\uFFFC", "UnfitName"},
        // In the chat, the name "Ysolde: lend me" would look like a message from the player Ysolde.
        {"Ysolde: lend me", "UnfitName"},
        {"Ysolde\u2236 lend me", "UnfitName"},
        {"Ясмин the Great Élan", ""}};
    for (const auto &[name, code] : names)
        EXPECT_EQ(ErrorCodeOf(AccountService::Register(name, "other@farrow.example", "secret")), code)
            << name;
}

TEST_F(AccountServiceTest, ResetsAForgottenPassword)
{
    EXPECT_EQ(ErrorCodeOf(AccountService::SendRecoveryEmail("ysolde@farrow.example")), "UnknownAccount");
    EXPECT_EQ(ErrorCodeOf(AccountService::Register("Ysolde", "ysolde@farrow.example", "secret")), "");
    const auto requestLink = [&] {
        testing::internal::CaptureStdout();
        EXPECT_EQ(ErrorCodeOf(AccountService::SendRecoveryEmail("ysolde@farrow.example")), "");
        const auto post = testing::internal::GetCapturedStdout();
        return post.substr(post.find("http"), post.find('\n') - post.find("http"));
    };
    const auto signsIn = [&](const std::string &password) {
        return ErrorCodeOf(AccountService::SignInWithEmail("ysolde@farrow.example", password)) == "";
    };
    const auto setPassword = [&](const std::string &link, const std::string &form) {
        StepThrough([](std::string link, std::string form) -> Routine<> {
            EXPECT_EQ((co_await HttpClient::Get(link)).Status, 200);
            EXPECT_EQ((co_await HttpClient::Post(link, form)).Status, 200);
        }(link, "password=" + form));
    };
    const auto olderLink = requestLink(), link = requestLink();
    QNetworkAccessManager browser;
    const QScopedPointer page(browser.get(QNetworkRequest(QUrl(link.c_str()))));
    ASSERT_TRUE(StepUntil([&] { return page->isFinished(); }));
    EXPECT_EQ(page->header(QNetworkRequest::ContentTypeHeader), "text/html; charset=utf-8")
        << "the browser must send the password as UTF-8";
    for (const auto &invalidPassword :
         {std::string("%C3%A4%C3%B6%C3%BC%C3%A4%C3%B6"), // five letters, but ten bytes
          std::string("%FC%FC%FC%FC%FC%FC"),             // invalid UTF-8
          std::string(101, 'x')})
        setPassword(link, invalidPassword);
    const auto otherSession = ResultOf(AccountService::SignInWithEmail("ysolde@farrow.example", "secret"));
    setPassword(link, "gr%C3%BCn+%26+%D0%BA%D0%BE%D1%82");
    // Links that were already used, or replaced by a newer one, must not work.
    for (const auto &invalidLink : {link, olderLink})
        setPassword(invalidLink, "by+somebody+else");
    EXPECT_FALSE(signsIn("secret"));
    EXPECT_TRUE(signsIn("grün & кот"));
    EXPECT_EQ(ErrorCodeOf(AccountService::AddCredentials(otherSession.SessionTicket, "t@farrow.example",
                                                         "Ysolde", "secret")),
              "NotSignedIn");

    const auto late = requestLink();
    GameTime::Set(GameTime::Now() + std::chrono::hours(1));
    setPassword(late, "much+later");
    EXPECT_FALSE(signsIn("much later"));
    GameTime::Reset();
}

TEST_F(AccountServiceTest, RejectsSignInsAfterTooManyWrongPasswords)
{
    const auto signIn = [](const std::string &password) {
        return ErrorCodeOf(AccountService::SignInWithEmail("ysolde@farrow.example", password));
    };
    EXPECT_EQ(ErrorCodeOf(AccountService::Register("Ysolde", "ysolde@farrow.example", "secret")), "");
    for (int i = 0; i < 10; ++i) {
        EXPECT_EQ(signIn("guess"), "InvalidCredentials");
        Clock::Step(1);
    }
    EXPECT_EQ(signIn("secret"), "TooManyPasswords");
    Clock::Step(600);
    EXPECT_EQ(signIn("secret"), "");
}

TEST_F(AccountServiceTest, KeepsAGuestAccountUntilItIsConverted)
{
    const auto first = ResultOf(AccountService::SignInAsGuest("device"));
    const auto second = ResultOf(AccountService::SignInAsGuest("device"));
    EXPECT_TRUE(first.NewlyCreated);
    EXPECT_FALSE(second.NewlyCreated);
    EXPECT_EQ(first.Account.Username, second.Account.Username);
    EXPECT_EQ(first.Account.Email, "");

    const auto addCredentials = [&](const std::string &ticket, const std::string &name,
                                    const std::string &password = "secret") {
        return ErrorCodeOf(AccountService::AddCredentials(ticket, "guest@farrow.example", name, password));
    };
    EXPECT_EQ(addCredentials("another ticket", first.Account.Username), "NotSignedIn");
    EXPECT_EQ(addCredentials(first.SessionTicket, "Ysolde"), "UsernameTaken");
    EXPECT_EQ(addCredentials(first.SessionTicket, first.Account.Username), "");
    EXPECT_EQ(addCredentials(first.SessionTicket, first.Account.Username), "")
        << "the first response may have been lost, so the client may repeat the request";
    EXPECT_EQ(addCredentials(first.SessionTicket, first.Account.Username, "another"), "AlreadyVerified");
    EXPECT_EQ(ResultOf(AccountService::SignInAsGuest("device")).Account.Username, first.Account.Username)
        << "the client may not have received the response";
    EXPECT_EQ(ResultOf(AccountService::SignInWithEmail("guest@farrow.example", "secret")).Account.Username,
              first.Account.Username);

    const auto next = ResultOf(AccountService::SignInAsGuest("device"));
    EXPECT_TRUE(next.NewlyCreated)
        << "the player has used the new password, so the device gets a new guest account";
    EXPECT_NE(next.Account.Username, first.Account.Username);
    EXPECT_EQ(ResultOf(AccountService::SignInAsGuest("device")).Account.Username, next.Account.Username);
}

TEST_F(AccountServiceTest, ReportsErrorsOfTheService)
{
    const std::string ticket(118, 't');
    QHttpServer broken;
    broken.route("/1/v1/recover",
                 [] { return QHttpServerResponse("<html>", QHttpServerResponse::StatusCode::BadGateway); });
    broken.route("/2/v1/sign-in/email", [] { return "{\"sessionTicket\":\"t\"}"; });
    broken.route("/3/v1/sign-in/email", [&] {
        return QString::fromStdString(
            R"({"sessionTicket":")" + ticket +
            R"(","entityToken":"","newlyCreated":false,"account":{"username":"a","email":"","createdUtc":"2025-03-01T12:00:00Z"}})");
    });
    broken.route("/2/v1/register", [] { return "<html>Welcome to our hotel's network"; });
    auto *sockets = new QTcpServer(&broken);
    sockets->listen(QHostAddress::LocalHost);
    broken.bind(sockets);
    const auto url = "http://127.0.0.1:" + std::to_string(sockets->serverPort()) + '/';
    UseService(url + '1');
    EXPECT_EQ(ErrorCodeOf(AccountService::SendRecoveryEmail("a@farrow.example")), "BadAnswer");
    UseService(url + '2');
    EXPECT_EQ(ErrorCodeOf(AccountService::Register("Ysolde", "a@farrow.example", "secret")), "BadAnswer");
    for (const char *folder : {"2", "3"}) {
        UseService(url + folder);
        EXPECT_EQ(ErrorCodeOf(AccountService::SignInWithEmail("a@farrow.example", "secret")), "BadAnswer")
            << folder;
    }
    for (const char *unreachable : {"http://127.0.0.1:1", "http://account.example", ""}) {
        UseService(unreachable);
        EXPECT_EQ(ErrorCodeOf(AccountService::SignInWithEmail("a@farrow.example", "secret")), "Unreachable");
    }
}

TEST_F(AccountServiceTest, GivesUpAfterTenSeconds)
{
    QTcpServer silent;
    silent.listen(QHostAddress::LocalHost);
    UseService("http://127.0.0.1:" + std::to_string(silent.serverPort()));
    std::string code;
    Routines routines;
    routines.Start([](std::string &code) -> Routine<> {
        try {
            co_await AccountService::SendRecoveryEmail("a@farrow.example");
        } catch (const AccountServiceError &error) {
            code = error.Code;
        }
    }(code));
    ASSERT_TRUE(StepUntil([&] { return silent.hasPendingConnections(); }));
    Clock::Step(10);
    EXPECT_TRUE(StepUntil([&] { return !code.empty(); }));
    EXPECT_EQ(code, "Timeout");
}

TEST_F(AccountServiceTest, UsesTheGuestAccountOfAnotherInstance)
{
    constexpr auto Key = AuthenticationLogic::GUEST_CUSTOM_ID_PLAYERPREF;
    const auto first = ResultOf(AccountService::SignInAsGuest("first")).Account.Username;
    Preferences::DeleteKey(Key);
    Preferences::Save();
    PersistentData::Write("preferences.ini", "[General]\n" + std::string(Key) + "=first\n");
    std::string name;
    AuthenticationLogic::LoginAnonymous([&](const auto &result) { name = result.Account.Username; },
                                        [&](auto &error) { name = error; },
                                        [&](auto &, auto &) { name = "a new account"; });
    StepUntil([&] { return !name.empty(); });
    EXPECT_EQ(name, first);
    Preferences::DeleteAll();
}
