#include <QDirIterator>
#include <QQuickItem>

#include <set>

#include "screens/inventory/EquipmentSkillBoostEntry.h"
#include "screens/inventory/ItemInfo.h"
#include "screens/lobby/SavedProfiles.h"
#include "screens/player/UpgradeLock.h"
#include "screens/skilling/LoginPopupLevelsGainedEntry.h"
#include "screens/skilling/LoginPopupSkill.h"
#include "tests/SampleItems.h"
#include "tests/stories/Story.h"
#include "ui/navigation/NavigationManager.h"
#include "ui/popups/Popups.h"
#include "ui/widgets/SettingsPanel.h"

namespace
{
std::string NameOf(const QString &view)
{
    return QFileInfo(view).baseName().toStdString();
}

/// Shows every view of the program once, so that each has the chance to warn. Popups, pages and their tabs
/// are found by themselves; a view that needs more gets its lines in `ShowWhatNeedsACause`.
class EveryScreenStory : public Story
{
protected:
    EveryScreenStory()
    {
        for (QDirIterator files(":/Game", {"*View.qml"}, QDir::Files, QDirIterator::Subdirectories);
             files.hasNext();)
            unseen.insert(NameOf(files.next()));
    }

    void Look()
    {
        Pass(0.3);
        Window().grabWindow();
        Note(*Window().contentItem());
    }

    void ShowEveryPopup()
    {
        for (const auto &member : MembersOf<HardPopup>().All()) {
            if (auto *popup = game->popups.GetPopup(HardPopup(member.value))) {
                SCOPED_TRACE(member.name);
                popup->Show();
                Look();
                popup->Close();
            }
        }
    }

    void ShowEveryPage()
    {
        auto &navigation = NavigationManager::Instance();
        for (auto &page : navigation.contentPages) {
            SCOPED_TRACE(EnumName(page.ContentType()));
            navigation.SelectTab(page.ContentType());
            Look();
            for (int tab = 1; tab < page.Panels()->GetTabCount(); ++tab) {
                page.Panels()->SelectPanel(tab);
                Look();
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
                Look();
            }
            if (screen)
                ShowHiddenBelow(*screen);
            if (screen && hidden)
                screen->SetActive(false);
        }
    }

    void ShowWhatNeedsACause()
    {
        Popups::ShowToast("Clan", "You collected 14 clan credits.");
        // Rows and panels can stand anywhere.
        auto &layers = game->stage.layers;
        layers.Add<LoginPopupSkill>().Setup(Skill::Mining, 0);
        layers.Add<LoginPopupLevelsGainedEntry>().SetupLevels(Skill::Magic, 1, 2);
        layers.Add<SettingsPanel>();
        layers.Add<UpgradeLock>(UpgradeType::upgrade_housing);
        layers.Add<ItemInfo>().Setup(ItemDatabase::GetItem(SampleItems::Ore), "x3");
        layers.Add<EquipmentSkillBoostEntry>().Setup(Skill::Mining, 5);
        Look();
    }

    std::set<std::string> unseen;

private:
    bool HasUnseen(const Screen &screen) const
    {
        return unseen.contains(NameOf(screen.View())) ||
               std::ranges::any_of(screen.Below(), [this](auto *below) { return HasUnseen(*below); });
    }

    void Note(const QQuickItem &item)
    {
        // The view engine names a type after its file, and a view may build on another one.
        for (const auto *type = item.metaObject(); type; type = type->superClass())
            unseen.erase(QString(type->className()).section('_', 0, 0).toStdString());
        for (const auto *child : item.childItems())
            Note(*child);
    }
};
} // namespace

TEST_F(EveryScreenStory, IsShownWithoutAWarning)
{
    ASSERT_TRUE(unseen.contains("GenericPopupView"));
    const auto errors = Log::OnMessage.Subscribe([](Log::Level level, std::string_view text) {
        EXPECT_NE(level, Log::Level::Error) << text; // such as a colour that the theme does not have
    });
    SavedProfiles::Save({.Username = "Ann", .Email = "ann@example.org"});
    StartGame();
    Window();
    Look();
    ShowHiddenBelow(game->stage);

    Play(AddPlayer("Ann"));
    ShowEveryPage();
    ShowWhatNeedsACause();
    ShowEveryPopup();
    ShowHiddenBelow(*game);

    for (const auto &view : unseen)
        ADD_FAILURE() << view << " was never shown: bring it about in ShowWhatNeedsACause.";
}
