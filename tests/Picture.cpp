#include "tests/Picture.h"

#include <gtest/gtest.h>

#include <QCoreApplication>
#include <QDeadlineTimer>
#include <QDir>
#include <QFontMetricsF>
#include <QJSValue>
#include <QQmlEngine>
#include <QQuickItem>
#include <QRegularExpression>
#include <QTextBoundaryFinder>

#include <algorithm>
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

/// Waits until all images are loaded, which happens on another thread. Returns false after 10 seconds.
bool WaitUntilLoaded(const QQuickItem &all)
{
    const QDeadlineTimer deadline(10'000);
    while (IsLoading(all) && !deadline.hasExpired())
        QCoreApplication::processEvents(QEventLoop::WaitForMoreEvents, 50);
    return !IsLoading(all);
}

/// True if a word is wider than the text item, so that it continues on the next line.
bool HasBrokenWord(const QQuickItem &text)
{
    static const QRegularExpression tags("<[^>]*>");
    if (!text.inherits("QQuickText") || text.property("lineCount").toInt() < 2)
        return false;
    auto font = text.property("font").value<QFont>();
    font.setPixelSize(text.property("fontInfo").value<QJSValue>().property("pixelSize").toInt());
    const auto words = text.property("text").toString().replace("<br>", "\n").remove(tags);
    QTextBoundaryFinder finder(QTextBoundaryFinder::Line, words);
    for (qsizetype start = 0, end = 0; (end = finder.toNextBoundary()) > 0; start = end)
        if (QFontMetricsF(font).horizontalAdvance(words.sliced(start, end - start).trimmed()) > text.width())
            return true;
    return false;
}

struct DrawnText {
    QString text;
    QRectF bounds;
    const QQuickItem *layer; ///< the popup that contains the text, or the content of the window
};

/// Returns the part of `bounds` that is visible in the window. Lists around the item may hide the rest.
QRectF GetVisiblePart(const QQuickItem &item, QRectF bounds)
{
    for (const auto *ancestor = &item; ancestor; ancestor = ancestor->parentItem())
        if (ancestor->clip())
            bounds &= ancestor->mapRectToScene(ancestor->clipRect());
    return bounds & QRectF({}, item.window()->size());
}

/// The rectangle of a text in the window, without the spacing above and below its letters.
QRectF GetLetterBounds(const QQuickItem &text)
{
    const QSizeF size(text.property("contentWidth").toDouble(), text.property("contentHeight").toDouble());
    const Qt::Alignment alignment(text.property("effectiveHorizontalAlignment").toInt() |
                                  text.property("verticalAlignment").toInt());
    const auto freeSpace = text.size() - size;
    const double x = alignment & Qt::AlignRight     ? freeSpace.width()
                     : alignment & Qt::AlignHCenter ? freeSpace.width() / 2
                                                    : 0;
    const double y = alignment & Qt::AlignBottom    ? freeSpace.height()
                     : alignment & Qt::AlignVCenter ? freeSpace.height() / 2
                                                    : 0;
    return text.mapRectToScene(QRectF({x, y}, size).adjusted(1, 4, -1, -4));
}

/// True if the left or right end of the text is cut off, so that the player would have to scroll sideways.
/// Ignores the chat's tabs, which have arrows for that, and items without text, such as a row of icons.
bool IsCutOffHorizontally(const QQuickItem &item, const QRectF &bounds)
{
    bool isCut = false;
    for (const auto *ancestor = &item; ancestor; ancestor = ancestor->parentItem()) {
        const auto shown = ancestor->mapRectToScene(ancestor->clipRect());
        isCut |= ancestor->clip() && (bounds.left() < shown.left() - 1 || bounds.right() > shown.right() + 1);
        if (IsView(*ancestor, "ChatTabs"))
            return false;
    }
    return isCut && !item.property("text").toString().isEmpty();
}

/// Adds to `texts` all texts that do not fit into their items.
void CollectCutOff(const QQuickItem &item, QStringList &texts)
{
    const bool stillGrows = IsView(item, "GToast") && item.parentItem()->clip();
    if (!item.isVisible() || stillGrows)
        return;
    const auto text = item.property("text").toString();
    if (!text.isEmpty() &&
        (item.property("truncated").toBool() || item.property("contentWidth").toDouble() > item.width() + 1 ||
         HasBrokenWord(item) ||
         (item.inherits("QQuickText") && IsCutOffHorizontally(item, GetLetterBounds(item)))))
        texts << text;
    for (const auto *child : item.childItems())
        CollectCutOff(*child, texts);
}

/// True for items that may cover others, such as popups, tooltips and open dropdown lists.
bool MayCoverOthers(const QQuickItem &item)
{
    return item.property("shadow").toString() == "float" || IsView(item, "GOverlay") ||
           IsView(item, "InventoryItemActivationView") ||
           (item.parentItem() && IsView(*item.parentItem(), "PopupManagerView"));
}

void CollectTexts(const QQuickItem &item, const QQuickItem *layer, std::vector<DrawnText> &texts)
{
    if (!item.isVisible() || item.opacity() < 0.1 || IsView(item, "GHitMarker"))
        return;
    if (MayCoverOthers(item))
        layer = &item;
    if (item.inherits("QQuickText") && !item.property("text").toString().isEmpty())
        texts.push_back(
            {item.property("text").toString(), GetVisiblePart(item, GetLetterBounds(item)), layer});
    for (const auto *child : item.childItems())
        CollectTexts(*child, layer, texts);
}

/// Adds the items that accept clicks, topmost first.
void CollectClickable(const QQuickItem &item, std::vector<const QQuickItem *> &clickable)
{
    if (!item.isVisible() || !item.isEnabled() ||
        item.inherits("QQuickText")) // it accepts clicks only for links
        return;
    auto children = item.childItems();
    std::ranges::stable_sort(children, {}, &QQuickItem::z);
    for (auto child = children.rbegin(); child != children.rend(); ++child)
        CollectClickable(**child, clickable);
    if (item.acceptedMouseButtons() & Qt::LeftButton && item.property("enabled").toBool() &&
        item.property("interactive") != QVariant(false))
        clickable.push_back(&item);
}

/// True if the item may cover the other one. This is the case for items that fill the window, like the
/// dimming behind a popup, and for items that float above the rest.
bool MayCover(const QQuickItem &item, const QQuickItem &other)
{
    const auto bounds = item.mapRectToScene(QRectF({}, item.size()));
    if (bounds.width() > 0.9 * item.window()->width() && bounds.height() > 0.9 * item.window()->height())
        return true;
    for (const auto *ancestor = &item; ancestor; ancestor = ancestor->parentItem())
        if (ancestor->property("shadow").toString() == "float" || IsView(*ancestor, "GFocusKeeper") ||
            IsView(*ancestor, "GOverlay") || IsView(*ancestor, "GDimming"))
            return !ancestor->isAncestorOf(&other);
    return false;
}

QString Describe(const QQuickItem &item)
{
    return QString(item.metaObject()->className()).section('_', 0, 0) + " \"" +
           item.property("text").toString() + '"';
}

bool CanBeScrolledTo(const QQuickItem &item)
{
    const auto *ancestor = item.parentItem();
    return ancestor && (ancestor->inherits("QQuickFlickable") || CanBeScrolledTo(*ancestor));
}

/// Returns what covers the button, or an empty string if the player can click it.
QString FindObstacle(const QQuickItem &button, const std::vector<const QQuickItem *> &clickable)
{
    const auto bounds = button.mapRectToScene(QRectF({}, button.size()));
    const auto visiblePart = GetVisiblePart(button, bounds);
    if (bounds.width() < 1) // disappears together with its popup
        return "";
    if (!visiblePart.contains(bounds.center()))
        return CanBeScrolledTo(button) && !IsCutOffHorizontally(button, bounds) ? "" : "the edge";
    for (const auto &[x, y] : {std::pair(0.5, 0.5), {0.25, 0.25}, {0.75, 0.25}, {0.25, 0.75}, {0.75, 0.75}}) {
        const QPointF point(bounds.x() + x * bounds.width(), bounds.y() + y * bounds.height());
        const auto isHit = [point](const auto *item) {
            return item->contains(item->mapFromScene(point)) &&
                   !GetVisiblePart(*item, QRectF(point, QSizeF(1, 1))).isEmpty();
        };
        const auto hit = std::ranges::find_if(clickable, isHit);
        if (visiblePart.contains(point) && hit != clickable.end() && *hit != &button &&
            !button.isAncestorOf(*hit) && !(*hit)->isAncestorOf(&button) && !MayCover(**hit, button))
            return Describe(**hit);
    }
    return "";
}

bool HasVisibleOpacity(const QQuickItem &item)
{
    return item.opacity() > 0.1 && (!item.parentItem() || HasVisibleOpacity(*item.parentItem()));
}
} // namespace

bool IsView(const QQuickItem &item, QByteArrayView file)
{
    for (const auto *type = item.metaObject(); type; type = type->superClass()) {
        const QByteArrayView name(type->className());
        if (name.startsWith(file) && name.sliced(file.size()).startsWith('_'))
            return true;
    }
    return false;
}

QStringList CoveredButtons(const QQuickView &window)
{
    std::vector<const QQuickItem *> clickable;
    CollectClickable(*window.contentItem(), clickable);
    QStringList covered;
    for (const auto *item : clickable)
        if ((item->inherits("QQuickAbstractButton") || item->inherits("QQuickTextInput")) &&
            HasVisibleOpacity(*item))
            if (const auto obstacle = FindObstacle(*item, clickable); !obstacle.isEmpty())
                covered << Describe(*item) + " | " + obstacle;
    return covered;
}

void ReportTextProblems(const QString &name, const QQuickView &window)
{
    QStringList cutOff;
    CollectCutOff(*window.contentItem(), cutOff);
    for (const auto &text : cutOff)
        qInfo().noquote() << "Cut off in" << name + ":" << text;
    for (const auto &pair : OverlappingTexts(window))
        qInfo().noquote() << "Overlapping in" << name + ":" << pair;
}

QStringList OverlappingTexts(const QQuickView &window)
{
    std::vector<DrawnText> texts;
    CollectTexts(*window.contentItem(), window.contentItem(), texts);
    QStringList pairs;
    for (auto first = texts.begin(); first != texts.end(); ++first)
        for (auto second = first + 1; second != texts.end(); ++second)
            if (first->layer == second->layer && first->bounds.intersects(second->bounds))
                pairs << first->text + " | " + second->text;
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
    EXPECT_TRUE(WaitUntilLoaded(*window->contentItem()));
    return window;
}

QImage TakePicture(const QString &name, const QUrl &view, const QVariantMap &properties, QSize size)
{
    return TakePicture(name, *ShowView(view, properties, size));
}

QImage TakePicture(const QString &name, QQuickView &window)
{
    QCoreApplication::processEvents();
    EXPECT_TRUE(WaitUntilLoaded(*window.contentItem()));
    const auto picture = window.grabWindow();
    const auto language = qEnvironmentVariable("GAME_LANGUAGE");
    if (!language.isEmpty())
        ReportTextProblems(name, window);
    const QFileInfo file(Project::Path("pictures/" + language + '/' + name + ".png"));
    file.dir().mkpath(".");
    EXPECT_TRUE(picture.save(file.filePath()));
    return picture;
}
