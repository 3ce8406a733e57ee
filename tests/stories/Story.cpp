#include "tests/stories/Story.h"

#include <QQuickItem>
#include <QTest>

#include "base/Record.h"
#include "engine/GameTime.h"
#include "engine/LocalizationManager.h"
#include "engine/PersistentData.h"
#include "engine/Preferences.h"
#include "messages/MessageType.h"
#include "server/NetworkSimulation.h"
#include "session/MessageHandlers.h"
#include "state/chat/ChatboxManager.h"
#include "state/player/PlayerData.h"
#include "tests/KnownAchievements.h"
#include "tests/Picture.h"
#include "tests/server/NoQuests.h"
#include "tests/session/SentMessages.h"
#include "tests/stories/MessageBar.h"
#include "ui/popups/GenericPopup.h"
#include "ui/popups/HardPopup.h"

/// The server returns this message to the client. When it is back, everything sent before it has been
/// processed. Only tests use it.
struct EchoMessage : GameMessage<1000> {
};
MESSAGE_RECORD(EchoMessage)

namespace
{
/// Fails for each visible button that cannot be clicked because something covers it. Retries for two seconds,
/// because a view that is just opening accepts no clicks yet.
void ExpectClickableButtons(QQuickView &window)
{
    auto covered = CoveredButtons(window);
    for (int tries = 0; tries < 4 && !covered.isEmpty(); ++tries) {
        AdvanceTime(0.5);
        window.grabWindow(); // updates the layout
        covered = CoveredButtons(window);
    }
    EXPECT_TRUE(covered.isEmpty()) << "These buttons cannot be clicked: " << qPrintable(covered.join("\n"));
}

/// Changes the language and waits until the layout is complete.
void SetLanguage(Language language, QQuickView &window)
{
    ASSERT_TRUE(StepThrough(LocalizationManager::SetupLanguage(language, true)));
    for (int frame = 0; frame < 3; ++frame) {
        QCoreApplication::processEvents();
        Clock::Step(0);
        window.grabWindow();
    }
}

/// Checks the texts and buttons of the current window in each language. Used with `GAME_LANGUAGE=All`.
void CheckEveryLanguage(const QString &name, QQuickView &window)
{
    const auto before = LocalizationManager::UserLanguage();
    for (auto language = Language::English; language <= Language::Japanese;
         language = Language(int(language) + 1)) {
        SCOPED_TRACE(EnumName(language));
        SetLanguage(language, window);
        ReportTextProblems(QString::fromStdString(EnumName(language)) + ' ' + name, window);
        ExpectClickableButtons(window);
    }
    SetLanguage(before, window);
}

/// Returns the current time, but 20:00 if it is later: a new day during a test would replace the quests.
DateTime GetStartTime()
{
    constexpr auto evening = std::chrono::hours(20);
    const auto now = GameTime::Now();
    return now.TimeOfDay() < evening ? now : now.Date() + evening;
}
} // namespace

Story::Story()
{
    NetworkSimulation::Delay = qEnvironmentVariable("DELAY").toDouble();
    GameTime::Set(GetStartTime());
    SampleData::Load();
    StartServer();

    auto deployment = *DeploymentConfig::Instance().GetDeployment(DeploymentTarget::Development);
    deployment.ServerPort = port;
    deployment.ChatServicePort = chatPort;
    deployment.ApiUrl = server->WebApi.Url();
    deployment.FallbackDataUrl = server->WebApi.Url() + "/configData.json";
    deployment.AccountServiceUrl = server->WebApi.Url() + "/Account";
    DeploymentConfig::Instance() = DeploymentConfig(deployment.Target, {deployment});

    inventoryErrors = NetworkClient::OnNetworkMessageReceived.Subscribe([this](auto type, const Json &json) {
        if (type == MessageType::ErrorMessage && !skippedSyncChecks.contains("inventory"))
            EXPECT_NE(FromJson<ErrorMessage>(json).Error, ErrorType::InventoryMismatch)
                << "The server reports that the client's inventory is out of sync.";
    });
}

Story::~Story()
{
    QuitGame();
    server.reset();
    NetworkSimulation::Delay = NetworkSimulation::Loss = 0;
    NetworkSimulation::DeliverAll(); // discards delayed messages: nothing receives them now
    // Resets the flag for the next test, because a cancelled sign-in leaves it at false.
    NetworkClient::CanConnect = true;
    DeploymentConfig::Instance() = previousDeployments;
    GameTime::Reset();
    Preferences::DeleteAll();
    PersistentData::Delete(PersistentData::Folder());
}

void Story::TearDown()
{
    if (IsSignedIn() && !HasFailure())
        ExpectSynchronized();
}

void Story::StartGame()
{
    Launch();
    ASSERT_TRUE(StepUntil([] {
        return GameManager::DatabasesFullyInitialized && LocalizationManager::IsInitialized() &&
               !Scenes::IsChanging();
    }));
}

void Story::Launch()
{
    QuitGame();
    if (const auto language = EnumFromName<Language>(qEnvironmentVariable("GAME_LANGUAGE").toStdString()))
        Preferences::SetInt("language", int(*language));
    game = std::make_unique<Game>();
    MessageHandlers::Add<EchoMessage>([](const auto &) {});
}

void Story::QuitGame()
{
    inputSimulator.reset();
    window.reset();
    animations.reset();
    game.reset();
    NetworkClient::SessionLoginData.reset();
}

void Story::StartServer()
{
    server = std::make_unique<PracticeServer>(port, webPort, chatPort);
    server->GameServer.HandleBeforeSignIn<EchoMessage>(
        [&gameServer = server->GameServer](auto &session, auto &echo) { gameServer.Send(session, echo); });
    server->WebApi.GameData = gameData;
    server->Random.Seed(3); // a fixed seed, so that a test gives the same result each time
}

void Story::ChangeGameData(const std::function<void(Json &)> &change)
{
    gameData = server->WebApi.GameData = SampleData::TextWithChange(change, gameData);
    SampleData::Load(gameData);
}

BackendLoginResult Story::Register(const std::string &username)
{
    auto &player = server->Players.Add(username);
    player.TutorialStage = FTUEStage::BeginTutorialStage;
    AchieveEverything(username);
    return {.SessionTicket = server->Players.IssueTicket(player)};
}

Player &Story::AddPlayer(const std::string &username)
{
    auto &player = server->Players.Add(username);
    player.GameMode = GameMode::Default;
    player.TutorialStage = FTUEStage::Completed;
    player.IsVerified = true;
    GiveNoQuests(player);
    AchieveEverything(username);
    return player;
}

void Story::Play(const Player &player)
{
    EnterGame(player);
    game->popups.ClosePopupIfActive(HardPopup::LoginPopup);
}

void Story::EnterGame(const Player &player)
{
    const NetworkSimulation::WithoutDelay withoutDelay;
    NetworkClient::CanConnect = true;
    NetworkClient::SetupClient(BackendLoginResult{.SessionTicket = server->Players.IssueTicket(player)});
    ASSERT_TRUE(StepUntil([] { return Scenes::ActiveScene() == "Game" && !Scenes::IsChanging(); }));
    // Waits until the chat is ready. While connecting, the chat closes the loading popup, which the test may
    // need for another request.
    ASSERT_TRUE(
        WaitUntil([] { return !ChatboxManager::Exists() || !ChatboxManager::Instance().IsLoading(); }));
}

void Story::StayOffline(const std::string &username, TimeSpan time)
{
    QuitGame();
    server.reset();
    StartServer();
    StartGame();
    const auto &player = *server->Players.Find(username);
    GameTime::Set(player.LastSeen + time);
    EnterGame(player);
}

BareClient Story::Join(const Player &player)
{
    const NetworkSimulation::WithoutDelay withoutDelay;
    const auto isGone = [this, name = player.Username] {
        const auto *still = server ? server->Players.Find(name) : nullptr;
        const auto *session = still ? server->GameServer.Find(*still) : nullptr;
        return !session || session->DeviceId != BareClient::Device;
    };
    // When the returned client is destroyed, waits until the server has noticed the disconnection and
    // notified the other players.
    const std::shared_ptr<void> waitForDisconnect(nullptr, [isGone](void *) {
        const NetworkSimulation::WithoutDelay withoutDelay;
        EXPECT_TRUE(WaitUntil(isGone));
    });
    return {port, server->Players.IssueTicket(player), server->WebApi.ConfigVersion(), waitForDisconnect};
}

void Story::Synchronize()
{
    ASSERT_TRUE(TrySynchronize()) << "The connection was lost, or the server does not respond.";
}

bool Story::WaitUntil(const std::function<bool()> &happened)
{
    return StepUntil(happened, NetworkSimulation::Delay > 0 ? 0.05 : 0);
}

bool Story::TrySynchronize()
{
    const NetworkSimulation::WithoutDelay withoutDelay;
    int messages = 0;
    bool echoed = false;
    const auto sending = NetworkClient::OnSending.Subscribe([&](auto) { ++messages; });
    const auto receiving = NetworkClient::OnNetworkMessageReceived.Subscribe(
        [&](auto type, auto &) { type == EchoMessage::Type ? void(echoed = true) : void(++messages); });
    do {
        NetworkClient::SendData(EchoMessage());
        messages = 0;
        echoed = false;
        if (!WaitUntil([&] { return echoed || !NetworkClient::IsConnected(); }) || !echoed)
            return false;
    } while (messages > 0);
    return true;
}

void Story::Synchronize(BareClient &other)
{
    const NetworkSimulation::WithoutDelay withoutDelay;
    other.Synchronize();
}

void Story::ExpectSynchronized()
{
    ASSERT_TRUE(IsSignedIn());
    ASSERT_NO_FATAL_FAILURE(Synchronize());
    const auto *serverPlayer = server->Players.Find(PlayerData::Instance().Username);
    ASSERT_TRUE(serverPlayer) << "The server has no player of this name.";
    for (const auto *check : SyncCheck::All()) {
        SCOPED_TRACE("Client and server differ in \"" + check->Subject + '"');
        if (!skippedSyncChecks.contains(check->Subject))
            check->Compare(*serverPlayer, *server);
    }
}

void Story::SkipSyncCheck(const std::string &subject)
{
    EXPECT_TRUE(std::ranges::count(SyncCheck::All(), subject, &SyncCheck::Subject)) << subject;
    skippedSyncChecks.insert(subject);
}

bool Story::IsSignedIn() const
{
    return server && PlayerData::LoginDataInitialized && NetworkClient::IsConnected();
}

void Story::ExpectOneRequest(const std::function<void()> &press)
{
    NetworkSimulation::Delay = 4;
    press();
    AdvanceTime(6);
    SentMessages sent;
    press();
    EXPECT_TRUE(sent.IsEmpty());
}

std::string Story::Message() const
{
    auto *popup = game->popups.GetPopup<GenericPopup>();
    return popup->IsOpen() ? popup->message.Text() : "";
}

std::string Story::NextMessage()
{
    StepUntil([&] { return !Message().empty(); }, NetworkSimulation::Delay > 0 ? 0.05 : 0.001);
    return Message();
}

void Story::CloseMessage()
{
    Popup<GenericPopup>().close.click();
    AdvanceTime(0.5);
}

std::string Story::Text(std::string_view key)
{
    return LocalizationManager::GetLocalizedValue(key);
}

void Story::Open(Content content, int tabIndex)
{
    NavigationManager::Instance().SelectTab(content, tabIndex);
    AdvanceTime(0.6);
    ASSERT_EQ(NavigationManager::Instance().ActiveContent(), content);
}

Widget &Story::TabOf(Content content)
{
    for (NavigationTab &tab : NavigationManager::Instance().tabs)
        if (tab.ContentType() == content)
            return tab.button;
    throw std::invalid_argument("There is no tab for " + EnumName(content));
}

QQuickView &Story::Window()
{
    if (!window) {
        animations = std::make_unique<SteppedAnimations>();
        window = ShowView(game->View(), {{"viewModel", QVariant::fromValue(game.get())}});
    }
    return *window;
}

void Story::UsePhone()
{
    Window().rootObject()->setProperty("phone", true);
    Window().resize(qEnvironmentVariable("PHONE") == "16:9" ? 1600 : 2000, 900);
}

void Story::TakeScreenshotNow(const QString &name)
{
    TakePicture(name, Window());
    ExpectNothingBehindMessages(Window());
    ExpectClickableButtons(Window());
    if (qEnvironmentVariable("GAME_LANGUAGE") == "All")
        CheckEveryLanguage(name, Window());
}

bool Story::Sees(const QString &text)
{
    auto &input = Input();
    Clock::Step(0); // runs the updates that are made once per frame
    return input.Sees(text);
}

InputSimulator &Story::Input()
{
    if (!inputSimulator)
        inputSimulator = std::make_unique<InputSimulator>(Window());
    return *inputSimulator;
}

InputSimulator &Story::InputAfterAnimations()
{
    auto &input = Input();
    AdvanceTime(0.5);
    return input;
}

void Story::Click(const Widget &widget, Qt::MouseButton button)
{
    InputAfterAnimations().Click(widget, button);
}

void Story::Tap(const Widget &widget)
{
    InputAfterAnimations().Tap(widget);
}

void Story::Type(std::string_view keys)
{
    InputAfterAnimations();
    for (const char key : keys)
        QTest::keyClick(&Window(), key == '\n' ? '\r' : key);
}

void Story::TakeScreenshot(const QString &name)
{
    InputAfterAnimations();
    TakeScreenshotNow(name);
}
