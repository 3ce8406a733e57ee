/*
 * Runs the leaderboard client against a local web server and checks caching, parsing and error
 * popups. The server answers both paths with the current `body`, so a test sets that text and then
 * calls GetMiners or GetAnn. These start a coroutine, step it to its end and hand back its result,
 * where an empty optional stands for a failed request.
 */
#include "data/leaderboards/LeaderboardFields.h"
#include "engine/DeploymentConfig.h"
#include "server/WebApi.h"
#include "tests/LogLines.h"
#include "tests/StepUntil.h"
#include "tests/state/SignedInPlayer.h"

namespace
{
class LeaderboardAPIManagerTest : public testing::Test
{
protected:
    LeaderboardAPIManagerTest()
    {
        SetActiveDeployment({.ApiUrl = api.Url()});
        // Reads `body` when a request arrives and not now, so a test can change the answer between
        // requests.
        api.Add("/Leaderboard/top/players:default/mining", [this](auto &) { return body; });
        api.Add("/Leaderboard/profile/players:default/Ann", [this](auto &) { return body; });
    }

    std::optional<LeaderboardAPIManager::TopList> GetMiners()
    {
        std::optional<LeaderboardAPIManager::TopList> list;
        // The coroutine takes `list` as a parameter, because a coroutine does not keep the
        // captures of its lambda alive. The referenced variable outlives the stepping.
        EXPECT_TRUE(StepThrough([](auto &list) -> Routine<> {
            list = co_await LeaderboardAPIManager::Instance().GetTopEntitiesAsync("mining", "players:default",
                                                                                  1, 100);
        }(list)));
        return list;
    }
    std::optional<PlayerProfile> GetAnn(bool showErrorPopup)
    {
        std::optional<PlayerProfile> profile;
        EXPECT_TRUE(StepThrough([](auto &profile, bool showErrorPopup) -> Routine<> {
            profile = co_await LeaderboardAPIManager::GetEntityProfileAsync("Ann", "players:default",
                                                                            showErrorPopup);
        }(profile, showErrorPopup)));
        return profile;
    }

    WebApi api;
    std::string body;
    SignedInPlayer game;
};
} // namespace

TEST_F(LeaderboardAPIManagerTest, CachesListsButNotErrors)
{
    const LogLines log;
    // Valid JSON but no list: this is logged without a popup, whereas the broken JSON below opens
    // one.
    body = "null";
    EXPECT_FALSE(GetMiners());
    EXPECT_EQ(log.Count("Failed to deserialize top players"), 1);
    EXPECT_EQ(game.Message(), "");
    body = "[{";
    EXPECT_FALSE(GetMiners());
    EXPECT_NE(game.Message(), "");
    body = "[]";
    EXPECT_EQ(GetMiners()->size(), 0);
    // This answer is never fetched, since the empty list from before is a valid result and stays
    // cached. The two failures were not cached, or the empty list would not have been reached.
    body = R"([{"username": "Ann"}])";
    EXPECT_EQ(GetMiners()->size(), 0) << "an empty list is cached too";
}

TEST_F(LeaderboardAPIManagerTest, RequestsAListOnceIfItIsSelectedAgain)
{
    body = R"([{"username": "Ann"}])";
    Routines page;
    page.Start([]() -> Routine<> {
        co_await LeaderboardAPIManager::Instance().GetTopEntitiesAsync("mining", "players:default", 1, 100);
    }());
    // Stops the waiting page but not the request. The next call gets the answer of that same
    // request, so the server counts one.
    page.StopAll();
    EXPECT_EQ(GetMiners()->size(), 1);
    EXPECT_EQ(api.Requests["/Leaderboard/top/players:default/mining"], 1);
}

TEST_F(LeaderboardAPIManagerTest, ParsesProfiles)
{
    // Covers keys in other letter cases, a null result, and numbers beyond 32 bits. The second,
    // empty `Mining` must not wipe the values of `mining`.
    body = R"({"USERNAME": "Ann", "totalLevelResult": null, "fields": {
        "mining": {"Score": 9876543210, "rank": 3, "expcapdate": 638712846000000000}, "Mining": {}}})";
    const LogLines log;
    const auto profile = GetAnn(true);
    ASSERT_TRUE(profile);
    EXPECT_EQ(log.Count("Status code: OK"), 1);
    EXPECT_EQ(profile->Username, "Ann");
    EXPECT_FALSE(profile->TotalLevelResult);
    EXPECT_EQ(profile->Fields.At("mining").Score, 9876543210);
    EXPECT_EQ(profile->Fields.At("mining").ExpCapDate, 638712846000000000);
    // Null fields give an empty map and not a failed profile.
    body = R"({"username": "Ann", "fields": null})";
    EXPECT_EQ(GetAnn(true)->Fields.Size(), 0);

    body = "<html>";
    // The same bad answer fails both times; only the argument decides whether the player sees a
    // popup.
    EXPECT_FALSE(GetAnn(false));
    EXPECT_EQ(game.Message(), "");
    EXPECT_FALSE(GetAnn(true));
    EXPECT_NE(game.Message(), "");
}
