#pragma once

#include <set>

#include "tests/stories/Story.h"
#include "ui/popups/OpenPopup.h"

class QQuickItem;

/// What brings about a popup, or any other view that no page shows by itself. It is played once on the
/// desktop and once on the phone, must leave the views of all the screens named in sight, and leaves
/// pictures/screenshots/SCREEN.png and SCREEN-phone.png after the first of them.
///
///     SCREENSHOT(Story, LootPopup, LootRow)
///     {
///         Play(AddPlayer("Ann"));
///         Popups::Open<LootPopup>(…);
///     }
///
/// `EveryScreenStory` fails for a view without one. Run one with `--gtest_filter='LootPopupCause*'`.
#define SCREENSHOT(Fixture, Screen, ...) \
    namespace \
    { \
    class Screen##ScreenshotStory : public ScreenshotStory<Fixture> \
    { \
        void OpenScreen() override; \
    }; \
    const Screenshot causeOf##Screen(#Screen ", " #__VA_ARGS__); \
    } \
    TEST_F(Screen##ScreenshotStory, OnTheDesktop) \
    { \
        Show(causeOf##Screen, false); \
    } \
    TEST_F(Screen##ScreenshotStory, OnThePhone) \
    { \
        Show(causeOf##Screen, true); \
    } \
    void Screen##ScreenshotStory::OpenScreen()

/// The screens that one `SCREENSHOT` answers for.
class Screenshot
{
public:
    using Names = std::set<QString>;

    explicit Screenshot(const QString &screensWithCommas);
    /// Those of all causes.
    static Names &All();
    /// The screens whose views can be seen in the item and below it.
    static Names InSight(const QQuickItem &item);
    /// Fails the test for each error in the log, such as a colour that the theme does not have.
    [[nodiscard]] static Subscription ForbidErrors();
    /// All that a cause names is in sight. A benchmark goes on from there.
    static inline Event<const Screenshot &> OnInSight;

    QString Name() const { return screens.front(); }
    bool IsOf(const Screen &screen) const { return screens.contains(screen.metaObject()->className()); }
    void ExpectInSight(const QQuickView &window) const;

private:
    QStringList screens;
};

template<class Fixture>
class ScreenshotStory : public Fixture
{
protected:
    void Show(const Screenshot &cause, bool onPhone)
    {
        const auto errors = Screenshot::ForbidErrors();
        this->Window();
        if (onPhone)
            this->UsePhone();
        ASSERT_NO_FATAL_FAILURE(OpenScreen());
        this->TakeScreenshot("screenshots/" + cause.Name() + (onPhone ? "-phone" : ""));
        cause.ExpectInSight(this->Window());
        Screenshot::OnInSight(cause);
    }

    /// For a part that no screen of the game holds yet: makes it, and clears the stage for its picture.
    template<class Part, class... Args>
    Part &Alone(Args &&...args)
    {
        for (Screen &layer : this->game->stage.layers)
            layer.SetActive(false);
        return this->game->stage.layers.template Add<Part>(std::forward<Args>(args)...);
    }

private:
    virtual void OpenScreen() = 0;
};
