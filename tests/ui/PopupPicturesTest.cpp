#include <QQuickItem>

#include "tests/Project.h"
#include "tests/Texts.h"
#include "tests/ui/SampleGameFrame.h"
#include "ui/popups/ConfirmationPopup.h"
#include "ui/popups/GenericInputFieldPopup.h"
#include "ui/popups/HardPopup.h"
#include "ui/popups/OpenPopup.h"
#include "ui/popups/Popups.h"
#include "ui/popups/ShortHoverInfoPopup.h"
#include "ui/text/LocalizationDropdown.h"
#include "ui/widgets/SettingsPanel.h"

namespace
{
std::string Text(std::string_view key)
{
    return LocalizationManager::GetLocalizedValue(key);
}

/// A popup with both controls for choosing the language.
class LanguagesPopup : public BaseHardPopup
{
    Q_OBJECT
    CONTROL(LocalizationDropdown, dropdown)
    Q_PROPERTY(ViewModel *panel READ Panel CONSTANT)

public:
    LanguagesPopup() : BaseHardPopup(HardPopup::SettingsPopup) {}
    QString View() const override { return Project::Url("tests/ui/frame/Languages.qml").toString(); }

private:
    ViewModel *Panel() { return &panel; }

    SettingsPanel panel{this};
};

struct Setting {
    QString name;
    void (*useTexts)(const char *);
    QSize size;
    bool phone;
};

struct PopupPictures : testing::TestWithParam<Setting> {
    std::optional<SampleGameFrame> game;
    std::unique_ptr<QQuickView> window;

    void SetUp() override
    {
        GetParam().useTexts(SampleTexts);
        game.emplace().popups.Register<LanguagesPopup>();
        window = game->Show(GetParam().size, GetParam().phone);
    }
    void TearDown() override { UseEnglish(); }

    template<class Popup>
    Popup &Open()
    {
        return game->popups.SetupHardPopup<Popup>();
    }

    void Take(const QString &name)
    {
        SCOPED_TRACE(name.toStdString());
        AdvanceTime(0.5);
        TakePicture(name + "-" + GetParam().name, *window);
        const auto layers = window->rootObject()->childItems().first()->childItems();
        ExpectTextsFit(*layers[2]);
        ExpectTextsFit(*layers[3]);
        game->popups.CloseAllActivePopups();
    }

    void ExpectTextsFit(const QQuickItem &item)
    {
        if (!item.isVisible())
            return;
        if (item.inherits("QQuickText")) {
            SCOPED_TRACE(item.property("text").toString().toStdString());
            EXPECT_FALSE(item.property("truncated").toBool());
            EXPECT_TRUE(QRectF({}, window->size()).contains(item.mapToScene(item.boundingRect().center())));
        }
        for (const auto *child : item.childItems())
            ExpectTextsFit(*child);
    }
};
} // namespace

TEST_P(PopupPictures, AllTextsFit)
{
    Popups::ShowLocalized("sample_message");
    Take("popup-message");

    Open<ConfirmationPopup>().Setup({.confirmationText = Text("sample_question"),
                                     .acceptText = Text("sample_leave"),
                                     .declineText = Text("sample_stay"),
                                     .dangerous = true});
    Take("popup-question");

    Open<GenericInputFieldPopup>().Setup(Text("sample_name"), "Deep mining", 20, {});
    Take("popup-input");

    Popups::ShowLoading();
    Take("popup-loading");

    Open<ShortHoverInfoPopup>().Setup({420, 240}, Text("sample_hint"));
    Take("popup-hint");

    auto &languages = Open<LanguagesPopup>();
    for (size_t i = 0; i < languages.dropdown.Size(); ++i)
        languages.dropdown[i].SetVisible(true); // shows languages without texts, too
    languages.dropdown.Select(0);
    languages.Show();
    AdvanceTime(0.5);
    languages.dropdown.clickHeader();
    Take("languages");

    Popups::ShowToast(Text("sample_clan"), Text("sample_drop"));
    Take("toast");
    AdvanceTime(3.5);
    EXPECT_EQ(game->toasts.activeMessages.Size(), 0);
}

INSTANTIATE_TEST_SUITE_P(, PopupPictures,
                         testing::Values(Setting{"english", UseEnglish, {1280, 720}, false},
                                         Setting{"long", UseLongTexts, {1280, 720}, false},
                                         Setting{"phone_english", UseEnglish, {2400, 1080}, true},
                                         Setting{"phone_long", UseLongTexts, {2400, 1080}, true}),
                         [](const auto &info) { return info.param.name.toStdString(); });

#include "PopupPicturesTest.moc"
