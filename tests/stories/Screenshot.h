#pragma once

#include <set>

#include "tests/stories/Story.h"
#include "ui/popups/OpenPopup.h"

class QQuickItem;

/// Defines two tests that open a popup or another view, and save a screenshot: one in a desktop window, one
/// in a phone window. The arguments are a fixture and one or more views, which must all be visible. The
/// screenshots are named after the first view in the list, here pictures/screenshots/LootPopup.png and
/// LootPopup-phone.png.
///
///     SCREENSHOT(Story, LootPopup, LootRow)
///     {
///         Play(AddPlayer("Ann"));
///         Popups::Open<LootPopup>(…);
///     }
///
/// `EveryScreenStory` fails for a view without a screenshot test. To run one:
/// `--gtest_filter='LootPopupScreenshot*'`.
#define SCREENSHOT(Fixture, ViewModel, ...) \
    namespace \
    { \
    class ViewModel##ScreenshotStory : public ScreenshotStory<Fixture> \
    { \
        void OpenScreen() override; \
    }; \
    const Screenshot screenshotOf##ViewModel(#ViewModel ", " #__VA_ARGS__); \
    } \
    TEST_F(ViewModel##ScreenshotStory, OnTheDesktop) \
    { \
        Show(screenshotOf##ViewModel, false); \
    } \
    TEST_F(ViewModel##ScreenshotStory, OnThePhone) \
    { \
        Show(screenshotOf##ViewModel, true); \
    } \
    void ViewModel##ScreenshotStory::OpenScreen()

/// A `SCREENSHOT` test and the names of the views that it shows, such as "LootPopup" for LootPopupView.qml.
class Screenshot
{
public:
    using ViewNames = std::set<QString>;

    explicit Screenshot(const QString &viewNames);
    /// Returns the views of all `SCREENSHOT` tests.
    static ViewNames &AllViews();
    /// Returns the names of all visible views in the item and its children.
    static ViewNames GetVisibleViews(const QQuickItem &item);
    /// Fails the test for each error in the log, as long as the returned subscription exists.
    [[nodiscard]] static Subscription FailOnLogErrors();
    /// Raised when all views of a test are visible. Benchmarks continue from there.
    static inline Event<const Screenshot &> OnViewsVisible;

    QString Name() const { return views.front(); }
    bool IsOf(const ViewModel &viewModel) const
    {
        return views.contains(viewModel.metaObject()->className());
    }
    void ExpectVisible(const QQuickView &window) const;

private:
    QStringList views;
};

template<class Fixture>
class ScreenshotStory : public Fixture
{
protected:
    void Show(const Screenshot &screenshot, bool onPhone)
    {
        const auto errors = Screenshot::FailOnLogErrors();
        this->Window();
        if (onPhone)
            this->UsePhone();
        ASSERT_NO_FATAL_FAILURE(OpenScreen());
        this->TakeScreenshot("screenshots/" + screenshot.Name() + (onPhone ? "-phone" : ""));
        screenshot.ExpectVisible(this->Window());
        Screenshot::OnViewsVisible(screenshot);
    }

    /// Creates a part of the interface, such as a single row, and shows it alone in the window.
    template<class Part, class... Args>
    Part &Alone(Args &&...args)
    {
        for (ViewModel &layer : this->game->stage.layers)
            layer.SetActive(false);
        return this->game->stage.layers.template Add<Part>(std::forward<Args>(args)...);
    }

private:
    virtual void OpenScreen() = 0;
};
