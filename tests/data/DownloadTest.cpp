/*
 * Checks where the game data comes from: the copy on disk, the web API or the fallback address,
 * and what happens if they fail or the deployment changes meanwhile. A local web server plays both
 * addresses and can be told to refuse or delay its answers. Downloads are coroutines that make
 * progress only while a test steps them, and their results are written into an optional. The
 * loaded databases are shared, so tests compare the version numbers to see which data is active.
 */
#include <gtest/gtest.h>

#include "base/Log.h"
#include "data/loading/ConfigurationApiManager.h"
#include "data/loading/FullReadonlyDatabase.h"
#include "engine/DeploymentConfig.h"
#include "engine/PersistentData.h"
#include "server/WebApi.h"
#include "tests/RetryPauses.h"

using namespace FullReadonlyDatabase;

namespace
{
constexpr auto WebPath = "/Configuration/game-data";
constexpr auto FallbackPath = "/configData.json";

class DownloadTest : public testing::Test
{
protected:
    WebApi api;
    Routines routines;
    // Has to be declared before the subscription: members are destroyed in reverse order, so the
    // handler's target outlives it.
    std::string log;
    Subscription logging =
        Log::OnMessage.Subscribe([this](auto, auto line, auto &) { (log += line) += '\n'; });

    DownloadTest() { SelectDeployment(DeploymentTarget::Development, api); }
    // Removes the saved copies, because a leftover one would keep the next test from downloading.
    ~DownloadTest() override { PersistentData::Delete(PersistentData::Folder()); }

    static void SelectDeployment(DeploymentTarget target, const WebApi &api)
    {
        SetActiveDeployment(
            {.Target = target, .ApiUrl = api.Url(), .FallbackDataUrl = api.Url() + FallbackPath});
    }

    template<class T>
    void Start(Routine<T> work, std::optional<T> &result)
    {
        // Work and result are parameters instead of captures: the coroutine keeps its parameters,
        // while captures would die with the temporary lambda. The result is held by reference and
        // must outlive the routine.
        routines.Start([](Routine<T> work, std::optional<T> &result) -> Routine<> {
            result.emplace(co_await work);
        }(std::move(work), result));
    }
    // Steps the routines until this one has finished, together with those started earlier. If it
    // does not finish, the test fails and a default value is returned.
    template<class T>
    T RunToEnd(Routine<T> work)
    {
        std::optional<T> result;
        Start(std::move(work), result);
        EXPECT_TRUE(StepPastRetriesUntil([&] { return result.has_value(); }));
        // An unfinished routine would otherwise write to the local result after the return. This
        // also stops the other routines.
        routines.StopAll();
        return result.value_or(T());
    }

    bool Logged(std::string_view line) const { return log.find(line) != log.npos; }
    static int LoadedVersion() { return SettingsDatabase::SharedSettings().ConfigVersion; }
    static bool HasCopy(DeploymentTarget target) { return exists(GetLocalDatabasePath(target)); }
};
} // namespace

TEST_F(DownloadTest, PrefersTheCachedCopyAndKeepsItsPrices)
{
    api.SetConfigVersion(20);
    ASSERT_TRUE(RunToEnd(InitializeReadonlyDatabases(false)));
    api.SetConfigVersion(21);
    ASSERT_TRUE(RunToEnd(InitializeReadonlyDatabases(false)));
    // The server already offers 21, but the copy saved by the first call wins.
    EXPECT_EQ(LoadedVersion(), 20);
    EXPECT_EQ(UpgradeDatabase::Upgrades.At(UpgradeType::upgrade_bank_space)->Costs.at(0), 156);

    // These references are taken before the reload and read after it, so they would dangle if the
    // reload freed the old records.
    const auto &oldGold = ItemDatabase::GetItem(ItemDatabase::GOLD_ITEM_ID);
    const auto &oldVariant = ItemDatabase::GetItem(131001);
    ASSERT_TRUE(RunToEnd(InitializeReadonlyDatabases(true)));
    EXPECT_EQ(LoadedVersion(), 21);
    EXPECT_EQ(oldGold.Name + ' ' + oldVariant.Name, "gold bronze_spear_flaming")
        << "records outlive a reload";
}

/// Removes a field from the cached copy, as if a client version without that field had written it.
TEST_F(DownloadTest, DownloadsIfAnotherVersionHasWrittenTheCopy)
{
    const auto slots = [] { return SettingsDatabase::SharedSettings().MaxPlayerShopSlots; };
    ASSERT_TRUE(RunToEnd(InitializeReadonlyDatabases(false)));
    const int known = slots();
    const auto path = GetLocalDatabasePath(DeploymentTarget::Development);
    auto copy = PersistentData::Read(path).value();
    // Includes the comma, so that the text is still valid JSON once the field is cut out.
    const auto member = "\"MaxPlayerShopSlots\":" + std::to_string(known) + ',';
    // Needed before the erase, which throws if the position is npos.
    ASSERT_NE(copy.find(member), copy.npos);
    PersistentData::Write(path, copy.erase(copy.find(member), member.size()));
    ASSERT_TRUE(RunToEnd(InitializeReadonlyDatabases(false)));
    EXPECT_EQ(slots(), known);
    // With 0, a missing field could not be told from a loaded one.
    EXPECT_GT(known, 0);
}

TEST_F(DownloadTest, DownloadsIfTheCopyIsEmpty)
{
    // Both texts are valid JSON without usable data, so they must lead to a download and not to a
    // failure.
    for (const auto *copy : {"null", "{}"}) {
        PersistentData::Write(GetLocalDatabasePath(DeploymentTarget::Development), copy);
        EXPECT_TRUE(RunToEnd(InitializeReadonlyDatabases(false))) << copy;
    }
}

TEST_F(DownloadTest, RetriesTheFallbackCopyAfterItsRateLimit)
{
    api.SetConfigVersion(22);
    // The web API fails throughout, so the data can come only from the fallback address.
    api.ForcedStatuses = {{WebPath, 503}, {FallbackPath, 429}};
    int refusals = 0;
    const auto counting = Log::OnMessage.Subscribe([&](auto, auto line, auto &) {
        // Lifts the limit at the second refusal, so the third attempt succeeds after two
        // cool-downs, which together take at least 4 seconds.
        if (line == "Rate limit hit. Cooling down..." && ++refusals == 2)
            api.ForcedStatuses.erase(FallbackPath);
    });
    const double began = Clock::Now();
    EXPECT_TRUE(RunToEnd(DownloadDataFromServerAndInitialize()));
    EXPECT_EQ(LoadedVersion(), 22);
    EXPECT_GE(Clock::Now() - began, 4);
}

TEST_F(DownloadTest, ReportsAFailedReloadAndKeepsTheOldData)
{
    ASSERT_TRUE(RunToEnd(InitializeReadonlyDatabases(false)));
    const auto old = AllConfigData();
    // Being rate limited and getting a server error end in different messages, but both give up
    // after several attempts.
    const std::pair<int, const char *> cases[] = {
        {429, "Failed to fetch config data after multiple attempts"},
        {500, "Error fetching from Cloudflare (Attempt 3/3)"}};
    for (const auto &[status, line] : cases) {
        api.ForcedStatuses = {{WebPath, 503}, {FallbackPath, status}};
        EXPECT_FALSE(RunToEnd(ForceRedownloadData()));
        EXPECT_TRUE(Logged(line)) << line;
    }
    // The data in memory stays in use, while the saved copy is gone after a forced download that
    // failed.
    EXPECT_EQ(AllConfigData(), old);
    EXPECT_FALSE(HasCopy(DeploymentTarget::Development));
}

TEST_F(DownloadTest, DiscardsDataOfAPreviousDeployment)
{
    WebApi stage;
    stage.SetConfigVersion(31);
    api.SetConfigVersion(30);
    // Keeps the first download waiting for its answer while the deployment is switched.
    api.Delay = 0.2;
    std::optional<bool> firstResult;
    Start(DownloadDataFromServerAndInitialize(), firstResult);
    SelectDeployment(DeploymentTarget::Stage, stage);

    // Steps both downloads, because they share the same routines.
    EXPECT_TRUE(RunToEnd(InitializeReadonlyDatabases(false)));
    // An empty optional is not equal to false, so this also checks that the first download came to
    // an end.
    EXPECT_EQ(firstResult, false);
    EXPECT_EQ(LoadedVersion(), 31);
    EXPECT_FALSE(Logged("Config version: 30"));
    EXPECT_TRUE(HasCopy(DeploymentTarget::Stage));
    EXPECT_FALSE(HasCopy(DeploymentTarget::Development));
}

TEST_F(DownloadTest, ReadsVersionResponsesIgnoringCase)
{
    using namespace ConfigurationApiManager;
    std::string body, query;
    // The handlers hold references to body and query, so a test step changes the answer by
    // assigning body before the call.
    for (const auto *path : {"build-versions", "should-redirect-to-stage-build"})
        api.Add(std::string("/other/Configuration/") + path, [&](const auto &request) {
            query = request.url().query().toStdString();
            return body;
        });
    SetActiveDeployment({.ApiUrl = api.Url() + "/other"});

    body = R"({"requiredBUILDversion": 1.25})";
    const auto versions = RunToEnd(GetBuildVersionsAsync());
    ASSERT_TRUE(versions);
    EXPECT_EQ(versions->RequiredBuildVersion, 1.25);
    // A version that is absent from the answer reads as 0 and does not make the whole answer
    // invalid.
    EXPECT_EQ(versions->LatestBuildVersion, 0);
    for (const auto *nothing : {"null", "[]", "<html>"}) {
        body = nothing;
        EXPECT_FALSE(RunToEnd(GetBuildVersionsAsync())) << body;
    }
    // Surrounding white space and case are ignored, and any answer here other than true means no
    // redirect.
    for (const auto &[response, redirects] : {std::pair{" True\n", true}, {"false", false}, {"yes", false}}) {
        body = response;
        EXPECT_EQ(RunToEnd(ShouldRedirectToStageAsync(1.5)), redirects) << body;
    }
    EXPECT_EQ(query, "buildVersion=1.5");
}
