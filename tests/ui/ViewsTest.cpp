#include <gtest/gtest.h>

#include <QAccessible>
#include <QJSValue>
#include <QNetworkAccessManager>
#include <QNetworkReply>
#include <QQmlEngine>
#include <QQmlIncubator>
#include <QQuickItem>
#include <QTcpServer>
#include <QTest>

#include "tests/Picture.h"
#include "tests/Project.h"
#include "ui/widgets/DropDown.h"
#include "ui/widgets/SettingsPanel.h"

TEST(Views, LongListReusesItsViews)
{
    ViewModel list;
    list.SetActive(true);
    Rows<LanguageButton> rows(&list);
    for (int i = 0; i < 10'000; ++i)
        rows.Add(Language::English).button.SetText(std::to_string(i));
    const auto window =
        ShowView(Project::Url("tests/ui/LongList.qml"), {{"model", QVariant::fromValue<RowsModel *>(&rows)}});
    auto *view = window->rootObject();
    const int rowHeight = 44;
    for (int row = 1; row <= 200; ++row)
        view->setProperty("contentY", row * rowHeight);

    const auto *content = view->property("contentItem").value<QQuickItem *>();
    EXPECT_LT(content->childItems().size(), 60);
    const auto *first = content->childAt(10, 200 * rowHeight + 10)->property("item").value<QQuickItem *>();
    EXPECT_EQ(first->property("text").toString().toStdString(), "200");

    rows.Remove(size_t(190)); // its view is kept to be reused
    rows.Clear();
    QCoreApplication::processEvents();
}

TEST(Views, NoViewIsUnderConstructionWhenItsRowIsDestroyed)
{
    DropDown choice;
    ViewModel list;
    list.SetActive(true);
    auto rows = std::make_unique<Rows<LanguageButton>>(&list);
    for (int i = 0; i < 100; ++i) {
        choice.Add("", std::to_string(i));
        rows->Add(Language::English);
    }
    const auto dropDown =
        ShowView(QUrl("qrc:/Game/ui/GDropDown.qml"), {{"widget", QVariant::fromValue<QObject *>(&choice)}});
    choice.SetOpen(true);
    EXPECT_EQ(dropDown->engine()->incubationController()->incubatingObjectCount(), 0);
    choice.Clear();

    const auto window = ShowView(Project::Url("tests/ui/LongList.qml"),
                                 {{"model", QVariant::fromValue<RowsModel *>(rows.get())}});
    auto &incubator = *window->engine()->incubationController();
    rows.reset();
    while (incubator.incubatingObjectCount() > 0)
        incubator.incubateFor(1000);
}

TEST(Views, ProvideTextsForScreenReaders)
{
    const auto window = ShowView(Project::Url("tests/ui/Spoken.qml"));
    QAccessible::setActive(true);
    QStringList spokenTexts;
    const std::function<void(const QAccessibleInterface &)> collectTexts = [&](const auto &parent) {
        for (int i = 0; i < parent.childCount(); ++i) {
            const auto &child = *parent.child(i);
            for (const auto kind : {QAccessible::Name, QAccessible::Description})
                if (const auto text = child.text(kind); !text.isEmpty())
                    spokenTexts += text;
            if (child.role() != QAccessible::EditableText) // a text field reads its own parts
                collectTexts(child);
        }
    };
    collectTexts(*QAccessible::queryAccessibleInterface(window.get()));
    QAccessible::setActive(false);
    EXPECT_EQ(spokenTexts.join('|').toStdString(), "Text|Title|Strength, 12|Password");
}

TEST(Views, HaveNoNetworkAccess)
{
    QTcpServer server;
    ASSERT_TRUE(server.listen(QHostAddress::LocalHost));
    const auto window = ShowView(QUrl("qrc:/Game/ui/GText.qml"));
    const QUrl address(QString("http://127.0.0.1:%1/spy.png").arg(server.serverPort()));
    const auto *reply = window->engine()->networkAccessManager()->get(QNetworkRequest(address));
    ASSERT_TRUE(
        QTest::qWaitFor([&] { return reply->isFinished() || server.hasPendingConnections(); }, 30'000));
    EXPECT_FALSE(server.hasPendingConnections());
}

TEST(Views, FittedTextShrinksInsteadOfBreakingAWord)
{
    const QUrl text("qrc:/Game/ui/GText.qml");
    const auto word = ShowView(text, {{"text", "Zusammenarbeit:"}});
    const QSize tooNarrow(int(0.9 * word->rootObject()->implicitWidth()), 60);
    const auto window = ShowView(text, {{"text", "Zusammenarbeit: 3"}, {"shrinkToFit", true}}, tooNarrow);
    const auto sizeOf = [](const QQuickView &view) {
        return view.rootObject()->property("fontInfo").value<QJSValue>().property("pixelSize").toInt();
    };
    EXPECT_LT(sizeOf(*window), sizeOf(*word));
    EXPECT_EQ(window->rootObject()->property("lineCount").toInt(), 2);
}

TEST(Views, IconAddedLaterHasTheRightPosition)
{
    const auto window = ShowView(Project::Url("tests/ui/LateIcon.qml"), {}, {200, 100});
    window->grabWindow();
    window->rootObject()->setProperty("name", "cog");
    QCoreApplication::processEvents();
    const auto picture = window->grabWindow();
    QRect drawn;
    for (int y = 0; y < picture.height(); ++y)
        for (int x = 0; x < picture.width(); ++x)
            if (picture.pixelColor(x, y) != Qt::black)
                drawn |= QRect(x, y, 1, 1);
    EXPECT_FALSE(drawn.isEmpty());
    EXPECT_TRUE(QRect(100, 50, 20, 20).contains(drawn)) << drawn.x() << ", " << drawn.y();
}

TEST(Views, GainsAreShownInOnePlaceOnly)
{
    const auto window = ShowView(Project::Url("tests/ui/Gains.qml"), {}, {200, 100});
    auto &view = *window->rootObject();
    const auto place = [&] { return view.property("place").toString(); };
    EXPECT_EQ(place(), "header");
    view.setProperty("fighting", true);
    EXPECT_EQ(place(), "fight");
    view.setProperty("fighting", false);
    EXPECT_EQ(place(), "header");
    view.setProperty("raiding", true);
    EXPECT_EQ(place(), "raid");
    view.setProperty("raiding", false);
    EXPECT_EQ(place(), "header") << "the header was visible all the time";
}
