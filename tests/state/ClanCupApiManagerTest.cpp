#include "state/clanevents/ClanCupApiManager.h"

#include "engine/DeploymentConfig.h"
#include "server/WebApi.h"
#include "tests/LogLines.h"
#include "tests/StepUntil.h"
#include "tests/state/SignedInPlayer.h"
#include "ui/popups/HardPopup.h"
#include "ui/popups/Popups.h"

using namespace ClanCupApiManager;

namespace
{
class ClanCupApiManagerTest : public testing::Test
{
protected:
    ClanCupApiManagerTest() { SetActiveDeployment({.ApiUrl = api.Url()}); }

    /// Responds to requests for `path` with `body`, and stores the requested URL.
    void Serve(const std::string &path)
    {
        api.Add(path, [this](const QHttpServerRequest &request) {
            requestedUrl = request.url()
                               .toString(QUrl::RemoveScheme | QUrl::RemoveAuthority | QUrl::FullyEncoded)
                               .toStdString();
            return body;
        });
    }
    template<class Response>
    static std::optional<Response> Await(Query<Response> query)
    {
        std::optional<Response> response;
        EXPECT_TRUE(StepThrough([](auto &response, auto query) -> Routine<> {
            response = co_await query;
        }(response, std::move(query))));
        return response;
    }

    WebApi api;
    std::string body;
    std::string requestedUrl;
    SignedInPlayer game;
};
} // namespace

TEST_F(ClanCupApiManagerTest, RequestsTheRightAddresses)
{
    for (const auto *path :
         {"/ClanCup/standings/{clan}", "/ClanCup/standing/{clan}", "/ClanCup/top-clans/{cup}",
          "/ClanCup/leaderboard/{mode}/{category}", "/ClanCup/leaderboard/{mode}/clans/{clan}"})
        Serve(path);

    body = "[]";
    EXPECT_TRUE(Await(GetClanStandingsForAllObjectives("Sea & Salt/2", "Default", false)));
    EXPECT_EQ(requestedUrl, "/ClanCup/standings/Sea%20%26%20Salt%2F2?gameMode=Default&previousCup=False");
    EXPECT_TRUE(Await(GetClanStandingsForAllObjectives("Gulls", "Ironman", true)));
    EXPECT_EQ(requestedUrl, "/ClanCup/standings/Gulls?gameMode=Ironman&previousCup=True");
    EXPECT_TRUE(Await(GetCategoryLeaderboard("Default", "Mining", 2026, 12, 100)));
    EXPECT_EQ(requestedUrl, "/ClanCup/leaderboard/Default/Mining?limit=100&year=2026&month=12");
    EXPECT_TRUE(Await(GetCategoryLeaderboard("Default", "totalPoints", {}, 3, 5)));
    EXPECT_EQ(requestedUrl, "/ClanCup/leaderboard/Default/totalPoints?limit=5&month=3");

    body = "{}";
    for (const bool previous : {false, true}) {
        EXPECT_TRUE(Await(GetTopClans("Default", previous)));
        EXPECT_EQ(requestedUrl, std::string("/ClanCup/top-clans/") + (previous ? "previous" : "current") +
                                    "?gameMode=Default");
    }
    EXPECT_TRUE(Await(GetClanStanding("Default", "Gulls", std::nullopt, {})));
    EXPECT_EQ(requestedUrl, "/ClanCup/leaderboard/Default/clans/Gulls");
    EXPECT_TRUE(Await(GetClanStanding("Default", "Gulls", 2026, 7)));
    EXPECT_EQ(requestedUrl, "/ClanCup/leaderboard/Default/clans/Gulls?year=2026&month=7");

    body = R"({"$type": "Anything", "objective": "Fishing", "rank": 2, "score": 7})";
    const auto standing = Await(GetClanStanding("Gulls", "Default", "Fishing", DateTime(2026, 12, 27, 16)));
    EXPECT_EQ(requestedUrl,
              "/ClanCup/standing/Gulls?gameMode=Default&objectiveType=Fishing&endDate=2026-12-27");
    ASSERT_TRUE(standing);
    EXPECT_EQ(std::get<ScoreBasedStandingWithObjective>(*standing).Score, 7);
}

TEST_F(ClanCupApiManagerTest, DistinguishesScoresAndTimes)
{
    Serve("/ClanCup/standings/Gulls");
    const auto get = [] { return Await(GetClanStandingsForAllObjectives("Gulls", "Default", false)); };
    body = R"([{"Rank": 1, "OBJECTIVE": "Fishing", "score": 9, "bestTime": {}},
               {"rank": 2, "objective": "GriffinKills", "score": 3},
               {"rank": 3, "objective": "GriffinSpeed",
                "bestTime": {"time": 59999, "achievedAt": "2026-12-24T16:00:00Z"}}])";
    const auto standings = get();
    ASSERT_TRUE(standings);
    EXPECT_EQ(std::get<0>((*standings)[0]).GetObjectiveType(), ObjectiveType::Skilling);
    EXPECT_EQ(std::get<0>((*standings)[1]).GetObjectiveType(), ObjectiveType::CombatKills);
    const auto &time = std::get<TimeBasedStandingWithObjective>((*standings)[2]);
    EXPECT_EQ(time.GetObjectiveType(), ObjectiveType::Unknown);
    EXPECT_EQ(time.BestTime.Time, 59'999);
    EXPECT_EQ(time.BestTime.AchievedAt, DateTime(2026, 12, 24, 16));

    const LogLines log;
    body = R"([{"rank": 1, "objective": "Fishing", "score": 9}, {"rank": 2, "objective": "Mining"}])";
    EXPECT_FALSE(get()) << "a partial list would be misleading";
    EXPECT_EQ(log.Count("Error fetching clan standings for all objectives: "
                        "[1] Cannot determine the type of ClanCupObjectiveStandingBase"),
              1);
    EXPECT_EQ(game.Message(), "") << "the caller shows the error";
}

TEST_F(ClanCupApiManagerTest, ShowsOtherErrors)
{
    Popups::ShowLoading();
    EXPECT_FALSE(Await(GetTopClans("Default", false)));
    EXPECT_NE(game.Message(), "");
    EXPECT_FALSE(game.popups.GetPopup(HardPopup::LoadingPopup)->IsOpen());
}
