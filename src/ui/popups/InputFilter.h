#pragma once

#include <QPointer>
#include <QQuickItem>

#include <vector>

#include "engine/RoutineSlot.h"
#include "ui/popups/PopupManager.h"

/// Sees every key and press in the window before anybody takes it, and keeps back what was not meant for what
/// is there now. It belongs into the layer of popups.
///
/// One press, one thing: the second press of a double click, or tap, belongs to what the first has hit. Where
/// something else has come since, it is as if nobody had pressed. A key that is held down presses once.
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
    void pressed(); ///< with the mouse or a finger, and it counts

private:
    struct Thing {
        QPointer<const QQuickItem> item;
        QRectF place;     ///< where a press hits it
        QVariant subject; ///< of a place that shows one thing after another: its item
    };
    struct Hit {
        const QQuickItem *item = nullptr;
        QVariant subject;
        bool operator==(const Hit &) const = default;
    };
    /// What can be pressed, the topmost first.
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
    bool isLost = false; ///< the press that is under way

    int releasedKey = 0;
    quint64 releasedAt = 0;
    QPointer<const QQuickItem> keyedItem; ///< had the keyboard when the last key went down

    // Of the last press that counted:
    bool isRecent = false;
    QPointF lastPlace;
    Things lastThings; ///< that lay around it
    RoutineSlot remembering;
    Subscription opening = BaseHardPopup::OnOpenPopup.Subscribe(
        [this](HardPopup popup) { ForgetWhatIsIn(*popups->GetPopup(popup)); });
};
