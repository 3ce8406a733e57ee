#pragma once

#include <QPointer>
#include <QQuickItem>

#include <vector>

#include "engine/SingleRoutine.h"
#include "ui/popups/PopupManager.h"

/// Filters the window's input events. Declare it in the view that draws the popups. Drops three kinds of
/// input: the second click of a double click if the target under the pointer has changed since the first one,
/// clicks on a popup that has just opened unexpectedly, and the repeated presses of a held Enter or Space
/// key.
class InputFilter : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQuickItem *layer READ Layer WRITE SetLayer)
    Q_PROPERTY(PopupManager *popups MEMBER popups)

public:
    QQuickItem *Layer() const { return layer; }
    void SetLayer(QQuickItem *next);

    bool eventFilter(QObject *, QEvent *event) override;

Q_SIGNALS:
    void pressed(); ///< raised for each mouse press or touch that is not dropped

private:
    struct ClickTarget {
        QPointer<const QQuickItem> item;
        QRectF area; ///< the area that reacts to clicks
        /// The QML item's property `shownContent`, if it has one. Changes, for example, when an inventory
        /// slot receives another item.
        QVariant shownContent;
    };
    struct Hit {
        const QQuickItem *item = nullptr;
        QVariant shownContent;
        bool operator==(const Hit &) const = default;
    };
    /// The clickable items of an area. The topmost item is the first one.
    using ClickTargets = std::vector<ClickTarget>;

    static void CollectTargets(const QQuickItem &item, const QRectF &clickArea, ClickTargets &targets);
    static Hit FindHit(const ClickTargets &targets, QPointF position);

    void FilterEventsOf(QObject *window);
    bool HasTargetChanged(const QEventPoint &press);
    bool ShouldDropKey(const QKeyEvent &press);
    bool HasScrolled() const;
    void MarkClickAsRecent() { recentTimer.Start(KeepClickRecent()); }
    void ClearRecentClick();
    void ClearTargetsIn(const BaseHardPopup &popup);
    Routine<> KeepClickRecent();

    QQuickItem *layer = nullptr;
    PopupManager *popups = nullptr;
    bool isDropped = false; ///< whether the current mouse press or touch is ignored

    int releasedKey = 0;
    quint64 releasedAt = 0;
    QPointer<const QQuickItem> itemAtKeyPress; ///< had the keyboard focus at the last key press

    // The last mouse press or touch that was not dropped:
    bool isRecent = false;
    QPointF lastPosition;
    ClickTargets lastTargets; ///< the clickable items around `lastPosition`
    SingleRoutine recentTimer;
    Subscription opening = BaseHardPopup::OnOpenPopup.Subscribe(
        [this](HardPopup popup) { ClearTargetsIn(*popups->GetPopup(popup)); });
};
