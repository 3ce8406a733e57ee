#include <QDirIterator>
#include <QQuickItem>
#include <QRegularExpression>

#include "data/skilling/SkillManager.h"
#include "engine/LocalizationManager.h"
#include "screens/lobby/SavedProfiles.h"
#include "tests/Picture.h"
#include "tests/stories/Screenshot.h"

namespace
{
/// Returns the screen's name for its view file: `LootPopup` for `LootPopupView.qml`.
QString ScreenOf(const QString &view)
{
    return QFileInfo(view).baseName().section("View", 0, -2);
}

/// Returns all visible texts of the item and its children, sorted. Digits are removed, because some numbers
/// change by themselves.
QStringList TextsIn(const QQuickItem &item)
{
    static const QRegularExpression numbers("[\\d.,:]+");
    QStringList texts;
    if (!item.isVisible())
        return texts;
    if (item.inherits("QQuickText"))
        texts << item.property("text").toString().remove(numbers);
    for (const auto *child : item.childItems())
        texts << TextsIn(*child);
    texts.sort();
    return texts;
}

/// Checks that every view of the program is shown at least once, without a warning of the QML engine. This
/// test opens all pages and their tabs. Popups and other views need a `SCREENSHOT` in the test folder of
/// their feature.
class EveryScreenStory : public Story
{
protected:
    EveryScreenStory()
    {
        for (QDirIterator files(":/Game", {"*View.qml"}, QDir::Files, QDirIterator::Subdirectories);
             files.hasNext();)
            unseen.insert(ScreenOf(files.next()));
    }

    void RemoveVisibleFromUnseen()
    {
        AdvanceTime(0.3);
        Window().grabWindow();
        for (const auto &viewModel : Screenshot::GetVisibleViews(*Window().contentItem()))
            unseen.erase(viewModel);
    }

    /// Opens each page and each of its tabs. Calls the function after each, with the name of the page or tab.
    template<class Function>
    static void ForEveryPage(const Function &onOpened)
    {
        auto &navigation = NavigationManager::Instance();
        for (auto &page : navigation.contentPages) {
            const std::string name(EnumName(page.ContentType()));
            SCOPED_TRACE(name);
            navigation.SelectTab(page.ContentType());
            onOpened(name);
            for (int tab = 1; tab < page.Panels()->GetTabCount(); ++tab) {
                page.Panels()->SelectPanel(tab);
                onOpened(name + '-' + std::to_string(tab + 1));
            }
        }
    }

    /// Saves a picture of every page. The player has level 30 in all skills, so that unlocked and locked
    /// tiles are visible.
    void TakePicturesOfEveryPage(const QString &nameSuffix)
    {
        const auto errors = Screenshot::FailOnLogErrors();
        auto &player = AddPlayer("Ann");
        for (const auto &[skill, experience] : SkillManager::GetStartingExperiences())
            player.SetLevel(skill, 30);
        Play(player);
        ForEveryPage([&](const auto &name) {
            TakeScreenshot("pages/" + QString::fromStdString(name) + nameSuffix);
            EXPECT_EQ(OverlappingTexts(Window()).join("\n"), "");
        });
    }

    /// Briefly activates each hidden screen below `parent` that has a view which was not shown yet.
    void ShowHiddenChildren(const ViewModel &parent)
    {
        for (const auto &viewModel :
             QList<QPointer<ViewModel>>(parent.ChildViewModels().begin(), parent.ChildViewModels().end())) {
            if (!viewModel)
                continue;
            const bool hidden = !viewModel->IsActive();
            if (hidden && !HasUnseenView(*viewModel))
                continue;
            if (hidden) {
                viewModel->SetActive(true);
                RemoveVisibleFromUnseen();
            }
            if (viewModel)
                ShowHiddenChildren(*viewModel);
            if (viewModel && hidden)
                viewModel->SetActive(false);
        }
    }

    Screenshot::ViewNames unseen;

private:
    bool HasUnseenView(const ViewModel &viewModel) const
    {
        return unseen.contains(ScreenOf(viewModel.View())) ||
               std::ranges::any_of(viewModel.ChildViewModels(),
                                   [this](auto *below) { return HasUnseenView(*below); });
    }
};
} // namespace

TEST_F(EveryScreenStory, EveryViewIsShownWithoutAWarning)
{
    ASSERT_TRUE(unseen.contains("GenericPopup"));
    std::erase_if(unseen, [](const auto &viewModel) { return Screenshot::AllViews().contains(viewModel); });
    const auto errors = Screenshot::FailOnLogErrors();
    SavedProfiles::Save({.Username = "Ann", .Email = "ann@example.org"});
    StartGame();
    Window();
    RemoveVisibleFromUnseen();
    ShowHiddenChildren(game->stage);

    Play(AddPlayer("Ann"));
    ForEveryPage([this](const auto &) { RemoveVisibleFromUnseen(); });
    ShowHiddenChildren(game->stage);

    for (const auto &viewModel : unseen)
        ADD_FAILURE() << qPrintable(viewModel)
                      << "View was never shown: name it in a SCREENSHOT of its feature.";
}

TEST_F(EveryScreenStory, NoTextsOverlapOnADesktop)
{
    Window();
    TakePicturesOfEveryPage("");
}

TEST_F(EveryScreenStory, NoTextsOverlapOnAPhone)
{
    UsePhone();
    TakePicturesOfEveryPage("-phone");
}

TEST_F(EveryScreenStory, NoTextsOverlapOnAShortPhone)
{
    UsePhone();
    Window().resize(1600, 900);
    TakePicturesOfEveryPage("-short-phone");
}

TEST_F(EveryScreenStory, EveryPageChangesItsLanguageImmediately)
{
    Window();
    Play(AddPlayer("Ann"));
    ForEveryPage([&](const auto &) {
        AdvanceTime(0.3);
        const auto before = TextsIn(*Window().contentItem());
        const bool isGerman = LocalizationManager::UserLanguage() == Language::German;
        ASSERT_TRUE(StepThrough(
            LocalizationManager::SetupLanguage(isGerman ? Language::English : Language::German, true)));
        AdvanceTime(0.3);
        const auto afterChange = TextsIn(*Window().contentItem());
        EXPECT_NE(before, afterChange);

        // All texts were updated when the language changed, so showing the page again must not change them.
        auto &page = *NavigationManager::Instance().ActivePage();
        page.SetActive(false);
        page.SetActive(true);
        AdvanceTime(0.3);
        EXPECT_EQ(afterChange.join("\n"), TextsIn(*Window().contentItem()).join("\n"));
    });
}
