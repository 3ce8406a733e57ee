// Measures the memory that the game needs for an advanced player: after sign-in, after visiting all pages and
// tabs, and after creating the views of all other screens. The server runs in a separate process.

#include <QProcess>
#include <QQuickItem>

#include <fstream>

#include "benchmarks/app/LiveGame.h"
#include "ui/navigation/NavigationManager.h"

namespace
{
double Megabytes()
{
    constexpr double pageSize = 4096;
    long all = 0, resident = 0;
    std::ifstream("/proc/self/statm") >> all >> resident;
    return double(resident) * pageSize / (1 << 20);
}

/// Creates the views of all screens that have not been shown yet, mainly popups, without filling their lists.
void ShowAllChildren(const QQuickItem &item)
{
    for (auto *child : item.childItems()) {
        if (child->inherits("QQuickLoader") && child->property("viewModel").isValid())
            child->setProperty("shown", true);
        ShowAllChildren(*child);
    }
}

void Report(const char *when, int max)
{
    GameInWindow::Wait(2);
    std::printf("%-18s %4.0f MB (at most %d)\n", when, Megabytes(), max);
}

void Play(const std::string &webApi, int port, int chatPort, const std::string &ticket)
{
    auto deployment = *DeploymentConfig::Instance().GetDeployment(DeploymentTarget::Development);
    deployment.ServerPort = port;
    deployment.ChatServicePort = chatPort;
    deployment.ApiUrl = webApi;
    DeploymentConfig::Instance() = DeploymentConfig(deployment.Target, {deployment});

    GameInWindow game;
    GameInWindow::SignIn(ticket);
    Report("in the game", 120);
    auto &navigation = NavigationManager::Instance();
    for (auto &page : navigation.contentPages) {
        navigation.SelectTab(page.ContentType());
        for (int tab = 0; tab < std::max(1, page.Panels()->GetTabCount()); ++tab) {
            page.Panels()->SelectPanel(tab);
            GameInWindow::Wait(0.3);
        }
    }
    Report("after every page", 200);
    ShowAllChildren(*game.Window().contentItem());
    Report("with every popup", 200);
}

int RunGameInOwnProcess()
{
    const FrameDriver frames; // needed by the server
    const auto server = StartPracticeServer();
    auto &veteran = server->Players.Add("Ann");
    veteran.GameMode = GameMode::Default;
    server->Console.Run("veteran Ann");
    const auto &deployment = *DeploymentConfig::Instance().GetActiveDeployment();
    QProcess game;
    game.setProcessChannelMode(QProcess::ForwardedChannels);
    QEventLoop loop; // the server handles requests in this loop
    QObject::connect(&game, &QProcess::finished, &loop, &QEventLoop::quit);
    game.start(QCoreApplication::applicationFilePath(),
               {QString::fromStdString(server->WebApi.Url()), QString::number(deployment.ServerPort),
                QString::number(deployment.ChatServicePort),
                QString::fromStdString(server->Players.IssueTicket(veteran))});
    loop.exec();
    return game.exitStatus() == QProcess::NormalExit ? game.exitCode() : EXIT_FAILURE;
}
} // namespace

int main(int argc, char **argv)
{
    const auto files = PrepareForBenchmark();
    const QGuiApplication app(argc, argv);
    if (argc < 5)
        return RunGameInOwnProcess();
    Play(argv[1], std::atoi(argv[2]), std::atoi(argv[3]), argv[4]);
}
