#include <gtest/gtest.h>

#include <QTcpSocket>

#include "data/Enums.h"
#include "engine/DeploymentConfig.h"
#include "engine/SkarvelinAPIManager.h"
#include "messages/PayloadRecords.h"
#include "server/WebApi.h"
#include "tests/StepUntil.h"

using namespace SkarvelinAPIManager;

namespace
{
struct Stall {
    std::string OwnerName;
    std::vector<ShopListingItem> Wares; // a record that is also used in the game's messages
    OrderedMap<std::string, int> Points;
};
} // namespace
TOLERANT_RECORD(Stall, OwnerName, Wares, Points)

namespace
{
/// Tests the client's requests against the server's web API.
class WebQueryTest : public testing::Test
{
protected:
    WebQueryTest()
    {
        SetActiveDeployment({.ApiUrl = api.Url()});
        api.AddQuery("/stalls/{owner}", [](const WebQuery &query) -> std::optional<Stall> {
            if (query.Get("owner") == "Nobody")
                return std::nullopt;
            return Stall{query.Get("owner"), {{.ItemId = 0, .Amount = 2, .Price = 3}}, {}};
        });
    }

    /// Runs the request until it ends. Returns its result, or throws its exception.
    template<class T>
    static T Finish(Routine<T> query, double secondsPerFrame = 0)
    {
        std::optional<T> response;
        std::exception_ptr failure;
        const auto ask = [&]() -> Routine<> {
            try {
                response.emplace(co_await query);
            } catch (...) {
                failure = std::current_exception();
            }
        };
        Routines routines;
        routines.Start(ask());
        StepUntil([&] { return response || failure; }, secondsPerFrame);
        if (failure)
            std::rethrow_exception(failure);
        return response.value();
    }

    static int StatusOf(const std::function<std::string()> &path)
    try {
        Finish(Get(path()));
        return 200;
    } catch (const WebError &error) {
        return error.Status;
    }

    /// Sends raw data to the web API. Returns the response, or an empty array if the connection is closed.
    QByteArray Exchange(const QByteArray &request)
    {
        QTcpSocket client;
        client.connectToHost(QHostAddress::LocalHost, quint16(api.Port()));
        client.write(request);
        StepUntil(
            [&] { return client.bytesAvailable() > 0 || client.state() == QTcpSocket::UnconnectedState; });
        return client.readAll();
    }

    WebApi api;
};
} // namespace

TEST_F(WebQueryTest, SendsCamelCaseThatTheClientReadsInAnyCase)
{
    EXPECT_EQ(Finish(Get("/stalls/Ann")),
              R"({"ownerName":"Ann","wares":[{"itemId":0,"amount":2,"price":3}],"points":{}})");
    EXPECT_EQ(Finish(Get<Stall>("/stalls/Ann")).value().Wares.at(0).Price, 3);

    const auto stall =
        Read<Stall>(R"({"OWNERNAME":"Bo","wares":[{"aMount":7,"new":1}],"points":{"a":1,"A":2}})");
    EXPECT_EQ(stall.value().OwnerName, "Bo");
    EXPECT_EQ(stall->Wares.at(0).Amount, 7);
    EXPECT_EQ(stall->Points.At("a"), 1) << "the keys of a map are no names";
    EXPECT_EQ(ReadRecord<ShopListingItem>(ParseJson(R"({"amount":7})")).Amount, 0) << "messages stay exact";
}

TEST_F(WebQueryTest, DistinguishesNullEmptyAndInvalidResponses)
{
    EXPECT_FALSE(Read<std::vector<Stall>>("null"));
    EXPECT_TRUE(Read<std::vector<Stall>>("[]").value().empty());
    for (const auto *body : {"<html>", "[]", R"({"wares":5})"})
        EXPECT_THROW(Read<Stall>(body), JsonError) << body;
}

TEST_F(WebQueryTest, SupportsAnyCharacterInNames)
{
    api.AddQuery("/echo", [](const WebQuery &query) { return query.Get("text"); });
    for (const std::string name : {"Ann Lee", "a/b", "a?b=c&d", "a#b", "a+b", "100%", "%2F", "%2E%2E", "../x",
                                   "...", "[\\]^_`", "Søl", R"({"IsRecruiting":true})"}) {
        EXPECT_EQ(Finish(Get<Stall>("/stalls/" + PathSegment(name))).value().OwnerName, name);
        EXPECT_EQ(Finish(Get<std::string>("/echo?text=" + UrlEscaped(name))), name);
    }
    EXPECT_EQ(UrlEscaped(R"({"a b":1}-._~)"), "%7B%22a%20b%22%3A1%7D-._~");
}

TEST_F(WebQueryTest, RejectsNamesThatWouldChangeThePath)
{
    for (const auto *name : {"", ".", ".."}) {
        EXPECT_THROW(PathSegment(name), WebError) << name;
        EXPECT_EQ(StatusOf([&] { return "/stalls/" + PathSegment(name); }), 404) << name;
    }
    EXPECT_TRUE(api.Requests.empty());
}

TEST_F(WebQueryTest, ReadsParametersAndReportsErrors)
{
    api.AddQuery("/top/players:default/{mode}", [](const WebQuery &query) {
        if (query.GetOr("broken", false))
            throw std::logic_error("a fault of the server");
        return std::vector{int(query.Get<GameMode>("mode")), query.Get<int>("limit"),
                           query.GetOr("year", -1)};
    });
    EXPECT_EQ(Finish(Get("/top/players:default/Ironman?limit=9&broken=False")), "[2,9,-1]");
    const std::pair<std::string, int> cases[] = {
        {"/stalls/Ann?=limit=500", 200},
        {"/stalls/Nobody", 404},
        {"/stalls/", 404},
        {"/stalls/Ann/wares", 404},
        {"/top/players:default/Ironman", 400},
        {"/top/players:default/Ironman?limit=9x", 400},
        {"/top/players:default/Woodman?limit=9", 400},
        {"/top/players:default/Ironman?limit=9&broken=perhaps", 400},
        {"/top/players:default/Ironman?limit=9&broken=True", 500},
    };
    for (const auto &known : cases)
        EXPECT_EQ(StatusOf([&] { return known.first; }), known.second) << known.first;
    EXPECT_THROW(api.AddQuery("/stalls/{owner}", [](const WebQuery &) { return 0; }), std::logic_error);
}

TEST_F(WebQueryTest, DistinguishesTimeoutsFromErrors)
{
    api.ForcedStatuses["/stalls/{owner}"] = 503;
    EXPECT_EQ(StatusOf([] { return "/stalls/Ann"; }), 503);
    api.Delay = 1000;
    try {
        Finish(Get<Stall>("/stalls/Ann"), 1);
        ADD_FAILURE() << "answered";
    } catch (const WebError &error) {
        EXPECT_TRUE(error.TimedOut);
        EXPECT_EQ(error.Status, 0);
    }
}

TEST_F(WebQueryTest, ClosesConnectionsWithOversizedRequests)
{
    const auto post = [&](int bytes) {
        return Exchange("POST /stalls HTTP/1.1\r\nContent-Length: " + QByteArray::number(bytes) + "\r\n\r\n" +
                        QByteArray(bytes, 'x'))
            .startsWith("HTTP/1.1 404");
    };
    EXPECT_TRUE(post(100'000));
    EXPECT_FALSE(post(50'000'000));
    EXPECT_EQ(StatusOf([] { return "/stalls/Ann"; }), 200);
}

TEST_F(WebQueryTest, RejectsRequestsFromOtherWebSites)
{
    int posts = 0;
    api.AddPost("/stalls", [&](auto &) {
        ++posts;
        return QHttpServerResponse("text/plain", "");
    });
    const auto port = ':' + QByteArray::number(api.Port());
    const struct {
        QByteArray host, origin;
        bool isAnswered;
    } cases[] = {
        {"127.0.0.1" + port, "", true}, // the game
        {"127.0.0.1" + port, "http://127.0.0.1" + port, true},
        {"localhost:8000", "http://localhost:8000", true}, // through a tunnel
        {"127.0.0.1" + port, "https://evil.example", false},
        {"127.0.0.1" + port, "null", false},
        {"127.0.0.1" + port, "http://127.0.0.1:8000", false},
        // DNS rebinding: the domain of another website leads to this machine.
        {"evil.example" + port, "http://evil.example" + port, false},
        {"localhost.evil.example" + port, "", false},
    };
    int answered = 0;
    for (const auto &[host, origin, isAnswered] : cases) {
        const auto response =
            Exchange("POST /stalls HTTP/1.1\r\nHost: " + host + "\r\nContent-Length: 0\r\n" +
                     (origin.isEmpty() ? "" : "Origin: " + origin + "\r\n") + "\r\n");
        EXPECT_EQ(response.startsWith("HTTP/1.1 200"), isAnswered) << (host + ' ' + origin).constData();
        EXPECT_EQ(posts, answered += isAnswered) << (host + ' ' + origin).constData();
    }
}
