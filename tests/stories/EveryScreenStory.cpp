#include <QDirIterator>
#include <QQuickItem>

#include "screens/lobby/SavedProfiles.h"
#include "tests/stories/Cause.h"

namespace
{
/// `LootPopup` for the file of its view.
QString ScreenOf(const QString &view)
{
    return QFileInfo(view).baseName().section("View", 0, -2);
}

/// Sees to it that every view of the program is shown once, so that each has the chance to warn. Pages and
/// their tabs are found here; a popup, and whatever else needs more, has a `CAUSE` in its feature's folder.
class EveryScreenStory : public Story
{
protected:
    EveryScreenStory()
    {
        for (QDirIterator files(":/Game", {"*View.qml"}, QDir::Files, QDirIterator::Subdirectories);
             files.hasNext();)
            unseen.insert(ScreenOf(files.next()));
    }

    void NoteWhatIsInSight()
    {
        Pass(0.3);
        Window().grabWindow();
        for (const auto &screen : Cause::InSight(*Window().contentItem()))
            unseen.erase(screen);
    }

    void ShowEveryPage()
    {
        auto &navigation = NavigationManager::Instance();
        for (auto &page : navigation.contentPages) {
            SCOPED_TRACE(EnumName(page.ContentType()));
            navigation.SelectTab(page.ContentType());
            NoteWhatIsInSight();
            for (int tab = 1; tab < page.Panels()->GetTabCount(); ++tab) {
                page.Panels()->SelectPanel(tab);
                NoteWhatIsInSight();
            }
        }
    }

    /// Switches on, for a moment, the screens that wait out of sight with a view that nobody has seen yet.
    void ShowHiddenBelow(const Screen &above)
    {
        for (const auto &screen : QList<QPointer<Screen>>(above.Below().begin(), above.Below().end())) {
            if (!screen)
                continue;
            const bool hidden = !screen->IsActive();
            if (hidden && !HasUnseen(*screen))
                continue;
            if (hidden) {
                screen->SetActive(true);
                NoteWhatIsInSight();
            }
            if (screen)
                ShowHiddenBelow(*screen);
            if (screen && hidden)
                screen->SetActive(false);
        }
    }

    Cause::Names unseen;

private:
    bool HasUnseen(const Screen &screen) const
    {
        return unseen.contains(ScreenOf(screen.View())) ||
               std::ranges::any_of(screen.Below(), [this](auto *below) { return HasUnseen(*below); });
    }
};
} // namespace

TEST_F(EveryScreenStory, IsShownWithoutAWarning)
{
    ASSERT_TRUE(unseen.contains("GenericPopup"));
    std::erase_if(unseen, [](const auto &screen) { return Cause::All().contains(screen); });
    const auto errors = Cause::ForbidErrors();
    SavedProfiles::Save({.Username = "Ann", .Email = "ann@example.org"});
    StartGame();
    Window();
    NoteWhatIsInSight();
    ShowHiddenBelow(game->stage);

    Play(AddPlayer("Ann"));
    ShowEveryPage();
    ShowHiddenBelow(game->stage);

    for (const auto &screen : unseen)
        ADD_FAILURE() << qPrintable(screen) << "View was never shown: name it in a CAUSE of its feature.";
}
