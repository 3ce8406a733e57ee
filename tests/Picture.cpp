#include "tests/Picture.h"

#include <gtest/gtest.h>

#include <QCoreApplication>
#include <QDeadlineTimer>
#include <QDir>
#include <QQmlEngine>
#include <QQuickItem>

#include <algorithm>
#include <cmath>
#include <vector>

#include "tests/Project.h"

namespace
{
bool IsLoading(const QQuickItem &item)
{
    const auto children = item.childItems();
    return (item.inherits("QQuickImageBase") && item.property("status").toInt() == 2 /* Image.Loading */) ||
           std::ranges::any_of(children, [](const auto *child) { return IsLoading(*child); });
}

/// Waits for the pictures that are painted on another thread.
bool HasLoaded(const QQuickItem &all)
{
    const QDeadlineTimer deadline(10'000);
    while (IsLoading(all) && !deadline.hasExpired())
        QCoreApplication::processEvents(QEventLoop::WaitForMoreEvents, 50);
    return !IsLoading(all);
}
/// The texts that do not fit into their places.
void CollectCutOff(const QQuickItem &item, QStringList &texts)
{
    if (!item.isVisible())
        return;
    const auto text = item.property("text").toString();
    if (!text.isEmpty() &&
        (item.property("truncated").toBool() || item.property("contentWidth").toDouble() > item.width() + 1))
        texts << text;
    for (const auto *child : item.childItems())
        CollectCutOff(*child, texts);
}

struct DrawnText {
    QString text;
    QRectF place;
    const QQuickItem *popup; ///< or the whole window's view
};

/// What the lists around an item leave of a place in the window.
QRectF InSight(const QQuickItem &item, QRectF place)
{
    for (const auto *around = &item; around; around = around->parentItem())
        if (around->clip())
            place &= around->mapRectToScene(around->clipRect());
    return place & QRectF({}, item.window()->size());
}

/// Where a text is to be seen, without the room above and below its letters.
QRectF PlaceOfLetters(const QQuickItem &text)
{
    const QSizeF size(text.property("contentWidth").toDouble(), text.property("contentHeight").toDouble());
    const Qt::Alignment alignment(text.property("effectiveHorizontalAlignment").toInt() |
                                  text.property("verticalAlignment").toInt());
    const auto spare = text.size() - size;
    const double x = alignment & Qt::AlignRight     ? spare.width()
                     : alignment & Qt::AlignHCenter ? spare.width() / 2
                                                    : 0;
    const double y = alignment & Qt::AlignBottom    ? spare.height()
                     : alignment & Qt::AlignVCenter ? spare.height() / 2
                                                    : 0;
    return InSight(text, text.mapRectToScene(QRectF({x, y}, size).adjusted(1, 4, -1, -4)));
}

void CollectTexts(const QQuickItem &item, const QQuickItem *popup, std::vector<DrawnText> &texts)
{
    if (!item.isVisible() || item.opacity() < 0.1)
        return;
    if (item.property("popup").isValid())
        popup = &item;
    if (item.inherits("QQuickText") && !item.property("text").toString().isEmpty())
        texts.push_back({item.property("text").toString(), PlaceOfLetters(item), popup});
    for (const auto *child : item.childItems())
        CollectTexts(*child, popup, texts);
}

/// What a press at that place of the window goes to.
const QQuickItem *PressedAt(const QQuickItem &item, QPointF place)
{
    const auto inside = item.mapFromScene(place);
    const bool onlyWatches = std::isinf(item.z());
    if (!item.isVisible() || !item.isEnabled() || onlyWatches ||
        (item.clip() && !item.clipRect().contains(inside)))
        return nullptr;
    auto children = item.childItems();
    std::ranges::stable_sort(children, {}, &QQuickItem::z);
    for (auto child = children.rbegin(); child != children.rend(); ++child)
        if (const auto *pressed = PressedAt(**child, place))
            return pressed;
    const bool takesPresses = item.acceptedMouseButtons() & Qt::LeftButton &&
                              item.property("enabled").toBool() &&
                              item.property("interactive") != QVariant(false);
    return takesPresses && item.contains(inside) ? &item : nullptr;
}

/// A popup, or a list that hangs from a control, covers what lies behind it on purpose.
bool IsInFrontOf(const QQuickItem &item, const QQuickItem &other)
{
    for (const auto *around = &item; around; around = around->parentItem()) {
        const QByteArrayView type(around->metaObject()->className());
        if (type.startsWith("GFocusKeeper_") || type.startsWith("GOverlay_"))
            return !around->isAncestorOf(&other);
    }
    return false;
}

/// The first thing that keeps a finger from the button, or the button itself.
const QQuickItem &FirstOver(const QQuickItem &button)
{
    const auto place = button.mapRectToScene(button.boundingRect());
    const auto inSight = InSight(button, place);
    for (const auto &[x, y] : {std::pair(0.5, 0.5), {0.25, 0.25}, {0.75, 0.25}, {0.25, 0.75}, {0.75, 0.75}}) {
        const QPointF point(place.x() + x * place.width(), place.y() + y * place.height());
        const auto *pressed =
            inSight.contains(point) ? PressedAt(*button.window()->contentItem(), point) : &button;
        if (pressed && pressed != &button && !button.isAncestorOf(pressed) && !IsInFrontOf(*pressed, button))
            return *pressed;
    }
    return button;
}

QString NameOf(const QQuickItem &item)
{
    return QString(item.metaObject()->className()).section('_', 0, 0) + " \"" +
           item.property("text").toString() + '"';
}

void CollectCovered(const QQuickItem &item, QStringList &buttons)
{
    if (!item.isVisible() || !item.isEnabled() || item.opacity() < 0.1)
        return;
    if (item.inherits("QQuickAbstractButton") || item.inherits("QQuickTextInput"))
        if (const auto &over = FirstOver(item); &over != &item)
            buttons << NameOf(item) + " | " + NameOf(over);
    for (const auto *child : item.childItems())
        CollectCovered(*child, buttons);
}
} // namespace

QStringList CoveredButtons(const QQuickView &window)
{
    QStringList buttons;
    CollectCovered(*window.contentItem(), buttons);
    return buttons;
}

void TellWhatIsNotWhole(const QString &name, const QQuickView &window)
{
    QStringList cutOff;
    CollectCutOff(*window.contentItem(), cutOff);
    for (const auto &text : cutOff)
        qInfo().noquote() << "Cut off in" << name + ":" << text;
    for (const auto &pair : OverlappingTexts(window))
        qInfo().noquote() << "Overlapping in" << name + ":" << pair;
    for (const auto &button : CoveredButtons(window))
        qInfo().noquote() << "Covered in" << name + ":" << button;
}

QStringList OverlappingTexts(const QQuickView &window)
{
    std::vector<DrawnText> texts;
    CollectTexts(*window.contentItem(), window.contentItem(), texts);
    QStringList pairs;
    for (auto one = texts.begin(); one != texts.end(); ++one)
        for (auto other = one + 1; other != texts.end(); ++other)
            if (one->popup == other->popup && one->place.intersects(other->place))
                pairs << one->text + " | " + other->text;
    return pairs;
}

std::unique_ptr<QQuickView> ShowView(const QUrl &view, const QVariantMap &properties, QSize size)
{
    auto window = std::make_unique<QQuickView>();
    QObject::connect(window->engine(), &QQmlEngine::warnings, [](const QList<QQmlError> &warnings) {
        for (const auto &warning : warnings)
            ADD_FAILURE() << warning.toString().toStdString();
    });
    window->engine()->addImportPath("qrc:/");
    window->setInitialProperties(properties);
    window->setResizeMode(QQuickView::SizeRootObjectToView);
    window->resize(size);
    window->setColor(Qt::black);
    window->setSource(view);
    EXPECT_EQ(window->status(), QQuickView::Ready);
    window->show();
    QCoreApplication::processEvents();
    EXPECT_TRUE(HasLoaded(*window->contentItem()));
    return window;
}

QImage TakePicture(const QString &name, const QUrl &view, const QVariantMap &properties, QSize size)
{
    return TakePicture(name, *ShowView(view, properties, size));
}

QImage TakePicture(const QString &name, QQuickView &window)
{
    QCoreApplication::processEvents();
    EXPECT_TRUE(HasLoaded(*window.contentItem()));
    const auto picture = window.grabWindow();
    const auto language = qEnvironmentVariable("GAME_LANGUAGE");
    if (!language.isEmpty())
        TellWhatIsNotWhole(name, window);
    const QFileInfo file(Project::Path("pictures/" + language + '/' + name + ".png"));
    file.dir().mkpath(".");
    EXPECT_TRUE(picture.save(file.filePath()));
    return picture;
}
