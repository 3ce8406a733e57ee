#pragma once

#include <QPointer>
#include <QQuickItem>

#include <vector>

#include "engine/RoutineSlot.h"
#include "ui/popups/PopupManager.h"

/// Filters the window's input events. Belongs in the view that draws the popups.
///
/// Drops the second click of a double click if the target under the pointer has changed since the first one,
/// clicks on a popup that has just opened unexpectedly, and the repeated key presses of a held Enter or Space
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
    struct Thing {
        QPointer<const QQuickItem> item;
        QRectF place; ///< the area that reacts to clicks
        /// For an item that can show different content, such as a slot: its current content.
        QVariant subject;
    };
    struct Hit {
        const QQuickItem *item = nullptr;
        QVariant subject;
        bool operator==(const Hit &) const = default;
    };
    /// The clickable items of an area, the topmost first.
    using Things = std::vector<Thing>;

    static void Collect(const QQuickItem &item, const QRectF &around, Things &things);
    static Hit HitIn(const Things &things, QPointF place);

    void Watch(QObject *window);
    bool HitsWhatHasComeSince(const QEventPoint &press);
    bool IsKeyLost(const QKeyEvent &press);
    bool HasScrolled() const;
    void Remember() { remembering.Start(RememberForAMoment()); }
    void Forget();
    void ForgetWhatIsIn(const BaseHardPopup &popup);
    Routine<> RememberForAMoment();

    QQuickItem *layer = nullptr;
    PopupManager *popups = nullptr;
    bool isLost = false; ///< the current press is dropped

    int releasedKey = 0;
    quint64 releasedAt = 0;
    QPointer<const QQuickItem> keyedItem; ///< had the keyboard focus at the last key press

    // State of the last mouse press or touch that was not dropped:
    bool isRecent = false;
    QPointF lastPlace;
    Things lastThings; ///< the clickable items around it
    RoutineSlot remembering;
    Subscription opening = BaseHardPopup::OnOpenPopup.Subscribe(
        [this](HardPopup popup) { ForgetWhatIsIn(*popups->GetPopup(popup)); });
};
