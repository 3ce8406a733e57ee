/*
 * Launches the client with various combinations of stored copy, server and build version, and
 * checks which game data it ends up with or which error it shows. Two subscriptions count
 * successful and failed loads, and the tests wait for these counts to change instead of for a
 * fixed time. A test sets up the device and the server before it calls Launch, because loading
 * begins there. The server offers version 40, which identifies its data.
 */
#include "data/loading/FullReadonlyDatabase.h"
#include "engine/Application.h"
#include "engine/DeploymentConfig.h"
#include "engine/LocalizationManager.h"
#include "engine/PersistentData.h"
#include "server/SampleData.h"
#include "session/UpdateAvailablePopup.h"
#include "tests/RetryPauses.h"
#include "tests/stories/Story.h"
#include "ui/popups/GenericPopup.h"

using LocalizationManager::GetLocalizedValue;

namespace
{
/// Checks which game data the client loads. The tests compare only the version of the data. The items would
/// always be equal, because client and server share one item database in this process.
class GameDataStory : public Story
{
protected:
    int successes = 0;
    int failures = 0;
    // Declared after the counters. Members are destroyed in reverse order, so the subscriptions
    // end before the numbers they change.
    Subscription loaded = GameManager::OnDataDownloaded.Subscribe([this] { ++successes; });
    Subscription failed = GameManager::OnDataInitFailed.Subscribe([this] { ++failures; });

    void SetUp() override
    {
        // The tests compare messages with localized texts, so these must be loaded before the
        // first launch.
        ASSERT_TRUE(StepThrough(LocalizationManager::Initialize("English")));
        server->WebApi.SetConfigVersion(40);
    }
    ~GameDataStory() override { Application::SetVersion("1.0"); }

    static int Version() { return SettingsDatabase::SharedSettings().ConfigVersion; }
    static auto Copy() { return FullReadonlyDatabase::GetLocalDatabasePath(DeploymentTarget::Development); }
    // The text breaks off inside a string and closes none of its braces, like a file that was only
    // partly written. It cannot be parsed.
    static void DamageTheCopy() { PersistentData::Write(Copy(), R"({"Items":{"_id":ObjectId("0064a0)"); }

    void LaunchAndLoad()
    {
        // Compares with the earlier count so that a test can call this repeatedly: the first
        // launch waits for 1, the second for 2.
        const int before = successes;
        Launch();
        // Loading takes several steps, so the flag must still be false right after the launch,
        // even if an earlier launch had set it.
        EXPECT_FALSE(GameManager::DatabasesFullyInitialized);
        ASSERT_TRUE(StepPastRetriesUntil([&] { return successes > before; }));
        EXPECT_TRUE(GameManager::DatabasesFullyInitialized);
    }
    void RejectGameDataRequests()
    {
        // Game data can come from two paths, so both have to fail. Other requests still work,
        // which lets the client learn the required build version.
        server->WebApi.ForcedStatuses = {{"/Configuration/game-data", 503}, {"/configData.json", 503}};
    }
};
} // namespace

TEST_F(GameDataStory, GameDataIsDownloadedOnceAndThenLoadedFromTheDevice)
{
    LaunchAndLoad();
    EXPECT_EQ(Version(), 40);

    QuitGame();
    server.reset();
    // Replaces the data that the first launch left in memory. Version 40 can then come only from
    // the copy on the device, as the server is gone.
    SampleData::Load();
    LaunchAndLoad();
    EXPECT_EQ(Version(), 40);
    EXPECT_TRUE(StepPastRetriesUntil([] { // the texts can arrive after the data
        return ItemDatabase::GetItem(ItemDatabase::GOLD_ITEM_ID).GetLocalizedName(false) == "Gold";
    }));
    EXPECT_EQ(failures, 0);
}

TEST_F(GameDataStory, ADamagedCopyIsReplacedSilently)
{
    DamageTheCopy();
    LaunchAndLoad();
    EXPECT_EQ(Message(), "");
    // Reads the file itself, because correct data in memory would not prove that the damaged copy
    // was overwritten.
    EXPECT_EQ(
        ConfigData::FromStoredText(*PersistentData::Read(Copy()))->AllSettings->SharedSettings->ConfigVersion,
        40);
}

TEST_F(GameDataStory, ADamagedCopyWithoutAServerShowsAnErrorAndRetries)
{
    DamageTheCopy();
    server.reset();
    Launch();
    // Closing the message starts another attempt. The first retry fails as well, and the server
    // returns before the second one, which succeeds.
    for (int attempt = 1; attempt <= 2; ++attempt) {
        ASSERT_TRUE(StepPastRetriesUntil([&] { return failures == attempt; }));
        EXPECT_EQ(Message(), GetLocalizedValue("failed_to_fetch_databases"));
        EXPECT_FALSE(GameManager::DatabasesFullyInitialized);
        if (attempt == 2) {
            TakeScreenshotNow("game-data-failed");
            StartServer();
        }
        // A marker. The comparison after the loop shows that a successful load replaces it with
        // the default from the game data.
        Clock::TargetFrameRate = 7;
        Popup<GenericPopup>().close.click();
    }
    ASSERT_TRUE(StepPastRetriesUntil([&] { return successes == 1; }));
    EXPECT_EQ(Clock::TargetFrameRate, SettingsDatabase::ClientSettings().DefaultFpsTarget);
    EXPECT_TRUE(GameManager::DatabasesFullyInitialized);
    EXPECT_EQ(Message(), "");
}

TEST_F(GameDataStory, TheErrorDependsOnTheBuildsVersion)
{
    RejectGameDataRequests();
    server->WebApi.RequiredBuildVersion = 1.25;
    // The required version is 1.25. The build 1.3 is ahead of it and 1.25 matches it, while 1.2.5
    // is not a number and cannot be compared, so it gets the general message.
    const std::pair<const char *, const char *> cases[] = {{"1.3", "client_build_ahead_of_server_info"},
                                                           {"1.25", "failed_to_setup_databases"},
                                                           {"1.2.5", "failed_to_fetch_databases"}};
    for (const auto &[version, key] : cases) {
        QuitGame();
        // Without a usable copy the client has to ask the server, where the request fails.
        DamageTheCopy();
        Application::SetVersion(version);
        Launch();
        ASSERT_TRUE(StepPastRetriesUntil([&] { return !Message().empty(); }));
        EXPECT_EQ(Message(), GetLocalizedValue(key));
    }
    EXPECT_EQ(successes, 0);

    DamageTheCopy();
    // 1.2 is below 1.25, so the player is offered an update instead of an error message.
    Application::SetVersion("1.2");
    Launch();
    EXPECT_TRUE(StepPastRetriesUntil([&] { return Popup<UpdateAvailablePopup>().IsOpen(); }));
}

TEST_F(GameDataStory, AChangeOfDeploymentReplacesTheFirstDownload)
{
    WebApi stageApi;
    // The other deployment serves 41 from its own address, so the version tells which server the
    // data came from.
    stageApi.SetConfigVersion(41);
    const auto development = *DeploymentConfig::Instance().GetActiveDeployment();
    auto stage = development;
    stage.Target = DeploymentTarget::Stage;
    stage.ApiUrl = stageApi.Url();
    DeploymentConfig::Instance() = DeploymentConfig(development.Target, {development, stage});
    int switches = 0;
    const auto switched = GameManager::OnChangeDeployment.Subscribe([&] { ++switches; });
    const auto switchTo = [](DeploymentTarget target) {
        EXPECT_TRUE(StepThrough(GameManager::Instance().ForceSetDeploymentTargetAndResetData(target)));
    };

    Launch();
    // Follows directly on the launch, while the download for the first deployment is still under
    // way.
    switchTo(DeploymentTarget::Stage);
    switchTo(DeploymentTarget::Stage);
    switchTo(DeploymentTarget::Production); // this build has no entry for this deployment
    EXPECT_EQ(ActiveDeployment()->Target, DeploymentTarget::Stage);
    EXPECT_EQ(Version(), 41);
    // Of the three requests, one counts as a change: the second names the deployment already
    // active, and the third has no entry. The abandoned download reports neither a success nor a
    // failure.
    EXPECT_EQ(std::tuple(switches, successes, failures), std::tuple(1, 1, 0));
}
