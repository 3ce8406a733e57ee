#include "engine/DeploymentConfig.h"
#include "engine/SkarvelinAPIManager.h"
#include "messages/LeaderboardRecords.h"
#include "tests/server/ServerTest.h"

namespace
{
class LeaderboardsTest : public ServerTest
{
protected:
    LeaderboardsTest() { SetActiveDeployment({.ApiUrl = server->WebApi.Url()}); }

    /// Sends a request to the web API. Returns the response, or the HTTP status if the request fails.
    template<class Result>
    static std::variant<Result, int> Get(const std::string &path)
    {
        std::variant<Result, int> result;
        EXPECT_TRUE(StepThrough([](auto &result, std::string path) -> Routine<> {
            try {
                result = (co_await SkarvelinAPIManager::Get<Result>(path)).value();
            } catch (const WebError &error) {
                result = error.Status;
            }
        }(result, "/Leaderboard/" + path)));
        return result;
    }
    static std::string GetTopNames(const std::string &list)
    {
        const auto result = Get<std::vector<PlayerTopScore>>("top/" + list);
        std::string names;
        for (const auto &score : std::get<0>(result))
            names += score.Username + ' ';
        return names;
    }
};
} // namespace

TEST_F(LeaderboardsTest, FindBoardsFieldsAndNames)
{
    for (const auto &[path, status] : {std::pair("top/players:default/mining", 0),
                                       {"top/pets:default/mining", 0},
                                       {"top/players/mining", 404},
                                       {"top/clans:ironman/mining", 404},
                                       {"top/players:default/sailing", 404},
                                       {"top/pets:default/boss_kills", 404}}) {
        const auto result = Get<std::vector<PlayerTopScore>>(path);
        EXPECT_EQ(result.index() ? std::get<1>(result) : 0, status) << path;
    }
    EXPECT_EQ(std::get<0>(Get<PlayerProfile>("profile/players:default/rUNA")).Username, "Runa");
    EXPECT_EQ(std::get<1>(Get<PlayerProfile>("profile/players:ironman/Runa")), 404);
}

TEST_F(LeaderboardsTest, RankEqualScoresByNameAndOmitZero)
{
    for (const auto *name : {"Cy", "Bo", "Di"}) {
        auto &player = server->Players.Add(name);
        player.GameMode = GameMode::Default;
        player.Experiences.Set(Skill::Mining, name == std::string("Di") ? 0 : 200'000'000);
    }
    EXPECT_EQ(GetTopNames("players:default/mining?startCount=1&maxCount=3"), "Alfdis Bo Cy ");
    EXPECT_EQ(GetTopNames("players:default/mining?startCount=2&maxCount=1"), "Bo ");
    EXPECT_EQ(GetTopNames("players:default/mining?maxCount=1000").find("Di "), std::string::npos);
}
