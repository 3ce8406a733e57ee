#include <QQuickItem>
#include <QTest>

#include <set>

#include "tests/stories/together/ActivityStory.h"
#include "tests/stories/together/ScreenTree.h"

namespace
{
/// Double-clicks every kind of button in the game, as many people do.
class DoubleClickStory : public ActivityStory
{
protected:
    void SetUp() override
    {
        ActivityStory::SetUp();
        server->Console.Run("veteran Ann");
        Window();
        Play(Ann());
    }

    /// Double-clicks one widget of each kind on the page and in the frame around it.
    void DoubleClickAll(Content content)
    {
        std::set<std::string> clickedNames;
        while (GoTo(content) && !HasFailure()) {
            AdvanceTime(0.6);
            const auto [name, widget] = FindNextWidget(clickedNames);
            if (!widget)
                return;
            SCOPED_TRACE(EnumName(content) + ", " + name);
            clickedNames.insert(name);
            DoubleClick(Input().At(*widget));
            LeaveAllExceptTask();
            game->popups.CloseAllActivePopups();
        }
    }

private:
    std::pair<std::string, const Widget *> FindNextWidget(const std::set<std::string> &clickedNames)
    {
        for (const auto *viewModel : ScreenTree::ActiveScreens(*game))
            for (const auto *widget : ScreenTree::WidgetsOf(*viewModel))
                if (const auto name = ScreenTree::NameOf(*viewModel, *widget);
                    !clickedNames.contains(name) && widget->IsDrawn() && widget->IsInteractable() &&
                    widget->OnClick.HasSubscribers() && !widget->VisibleBounds().isEmpty())
                    return {name, widget};
        return {};
    }
    /// Expects that the second click hits the same widget as the first one, or none.
    void DoubleClick(QPoint position)
    {
        const QPointer<QQuickItem> first = Press(position);
        TrySynchronize();
        AdvanceTime(0.2);
        if (const auto *second = Press(position))
            EXPECT_EQ(second, first) << second->metaObject()->className();
        AdvanceTime(0.2);
    }
    QQuickItem *Press(QPoint position)
    {
        QTest::mousePress(&Window(), Qt::LeftButton, {}, position);
        auto *hit = Window().mouseGrabberItem();
        QTest::mouseRelease(&Window(), Qt::LeftButton, {}, position);
        return hit;
    }
};
} // namespace

TEST_F(DoubleClickStory, TheSecondClickNeverHitsANewWidget)
{
    for (const bool phone : {false, true}) {
        if (phone)
            UsePhone();
        for (const auto content : {Content::Combat, Content::Guild, Content::PlayerMarket, Content::Raids,
                                   Content::LocalMarket, Content::Mining})
            DoubleClickAll(content);
    }
}
