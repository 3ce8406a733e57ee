// Measures how long it takes to open each popup and each page with its tabs, for the first time and again,
// and how soon after sign-in an advanced player sees the first page. Popups are opened by the screenshot
// tests, so that new popups are measured automatically. Rendered in software, without a graphics card.
// Results are processor times and include the practice server.

#include <gtest/gtest.h>

#include <QGuiApplication>
#include <QPointer>
#include <QQuickItem>

#include "benchmarks/ProcessorTime.h"
#include "benchmarks/Trial.h"
#include "benchmarks/app/Surroundings.h"
#include "tests/stories/Screenshot.h"

namespace
{
constexpr double MaxFirstTime = 100, MaxRepeatedTime = 30;

struct Opening {
    std::string Name;
    double FirstTime = 0, RepeatedTime = 0;
};

std::vector<Opening> openings;

void Draw(QQuickWindow &window)
{
    QEvent frame(QEvent::UpdateRequest);
    QCoreApplication::sendEvent(&window, &frame);
}

/// Measures how long it takes to open the popups of the screenshot tests.
class PopupOpenings
{
public:
    PopupOpenings()
    {
        // Starts the measurement at the beginning of the frame that opens the popup.
        subscriptions.Subscribe(Clock::OnFrame, [this] {
            if (!opened)
                startTime = ProcessorTimeSoFar();
        });
        subscriptions.Subscribe(BaseHardPopup::OnOpenPopup, [this](HardPopup popup) {
            opened = PopupManager::Instance().GetPopup(popup);
            // Measures the popup after the current event, because some popups get their content only after
            // they have been opened.
            QMetaObject::invokeMethod(
                opened, [this] { MeasureFirstOpening(); }, Qt::QueuedConnection);
        });
        subscriptions.Subscribe(Screenshot::OnViewsVisible, [this](const Screenshot &screenshot) {
            for (const auto &[popup, firstTime] : measured)
                if (popup && popup->IsOpen() && screenshot.IsOf(*popup))
                    OpenAgain(*popup, firstTime);
            measured.clear();
        });
    }

private:
    static void DrawAtFullSize(const BaseHardPopup &popup)
    {
        if (auto *view = popup.window.View()) {
            view->setScale(1); // skips the opening animation
            Draw(*view->window());
        }
    }

    void MeasureFirstOpening()
    {
        if (!opened)
            return;
        DrawAtFullSize(*opened);
        measured.emplace_back(opened, ProcessorTimeSoFar() - startTime);
        opened = nullptr;
    }

    void OpenAgain(BaseHardPopup &popup, double firstTime)
    {
        popup.Close();
        AdvanceTime(0.5);
        const double repeatedTime = ProcessorTime([&] {
            popup.Show();
            QCoreApplication::processEvents();
            DrawAtFullSize(popup);
        });
        opened = nullptr;
        openings.push_back({popup.metaObject()->className(), firstTime, repeatedTime});
    }

    QPointer<BaseHardPopup> opened; ///< the popup that has been opened but not drawn yet
    double startTime = 0;
    std::vector<std::pair<QPointer<BaseHardPopup>, double>> measured;
    Subscriptions subscriptions;
};

class Pages : public Story
{
protected:
    /// Measures the time from receiving the player's data until the first frame with a page.
    void EnterPlay(const Player &veteran)
    {
        double dataReceivedTime = 0, firstFrameTime = 0;
        const auto arriving = NetworkClient::OnNetworkMessageReceived.Subscribe([&](auto type, auto &) {
            if (type == LoginDataMessage::Type)
                dataReceivedTime = ProcessorTimeSoFar();
        });
        const auto drawing = QObject::connect(&Window(), &QQuickWindow::afterRendering, [&] {
            if (firstFrameTime == 0 && Scenes::ActiveScene() == "Game" && !Scenes::IsChanging())
                firstFrameTime = ProcessorTimeSoFar();
        });
        Play(veteran);
        Draw(Window());
        QObject::disconnect(drawing);
        std::printf("from the player's data to the first page: %.0f ms (at most 300)\n",
                    firstFrameTime - dataReceivedTime);
    }

    double TimeOf(const std::function<void()> &open)
    {
        Synchronize();
        AdvanceTime(1);
        Draw(Window());
        return ProcessorTime([&] {
            open();
            QCoreApplication::processEvents();
            Draw(Window());
        });
    }

    /// Opens all pages and their tabs. The page that is already open is measured last.
    std::vector<Opening> OpenAll()
    {
        std::vector<Opening> all;
        const auto measure = [&](const std::string &name, const std::function<void()> &open) {
            all.push_back({name, TimeOf(open)});
        };
        auto &navigation = NavigationManager::Instance();
        for (size_t i = navigation.contentPages.Size(); i-- > 0;) {
            auto &page = navigation.contentPages[i];
            const auto name = EnumName(page.ContentType());
            measure(name, [&] { navigation.SelectTab(page.ContentType()); });
            for (int tab = 1; tab < page.Panels()->GetTabCount(); ++tab)
                measure(name + ", tab " + std::to_string(tab + 1), [&] { page.Panels()->SelectPanel(tab); });
            page.Panels()->SelectPanel(0);
        }
        return all;
    }
};

TEST_F(Pages, OfAVeteran)
{
    auto &veteran = AddPlayer("Ann");
    server->Console.Run("veteran Ann");
    EnterPlay(veteran);
    auto first = OpenAll();
    const auto repeatedTime = OpenAll();
    for (size_t i = 0; i < first.size(); ++i) {
        first[i].RepeatedTime = repeatedTime[i].FirstTime;
        openings.push_back(first[i]);
    }
}

void Report(const char *what, double Opening::*time, double max)
{
    std::ranges::sort(openings, std::greater(), time);
    const auto slow = std::ranges::count_if(openings, [&](auto &opening) { return opening.*time > max; });
    std::printf("\n%s: %zu of %zu take longer than %.0f ms. The slowest:\n", what, size_t(slow),
                openings.size(), max);
    for (size_t i = 0; i < std::min<size_t>(20, openings.size()); ++i)
        std::printf("%6.1f ms  %s\n", openings[i].*time, openings[i].Name.c_str());
}
} // namespace

int main(int argc, char **argv)
{
    testing::InitGoogleTest(&argc, argv);
    if (GTEST_FLAG_GET(filter) == "*")
        GTEST_FLAG_SET(filter, IsTrial() ? "Pages.*:MissingIngredientsPopupScreenshotStory.OnTheDesktop"
                                         : "Pages.*:*ScreenshotStory.OnTheDesktop");
    auto &listeners = testing::UnitTest::GetInstance()->listeners();
    delete listeners.Release(listeners.default_result_printer());
    const auto files = PrepareForBenchmark();
    qputenv("QT_QPA_UPDATE_IDLE_TIME", "0");
    const QGuiApplication app(argc, argv);
    const PopupOpenings popups;
    const bool opened = RUN_ALL_TESTS() == 0;
    Report("For the first time", &Opening::FirstTime, MaxFirstTime);
    Report("Again", &Opening::RepeatedTime, MaxRepeatedTime);
    return opened ? EXIT_SUCCESS : EXIT_FAILURE;
}
