import QtQuick
import Game.ui

/// The root of the view of a popup that comes down from the header for a moment. It is in sight while the value
/// of its `panel` is 1, and beyond the window's edge at 0.
Item {
    id: view

    required property BaseHardPopup popup
    required property Widget panel
    property int bannerWidth: 400
    property int bannerHeight: 68
    default property alias content: holder.data

    property real inSight: panel.value
    Behavior on inSight { NumberAnimation { duration: view.panel.seconds * 1000; easing.type: Easing.OutCubic } }

    Component.onCompleted: popup.window.drawnBy(holder)

    Item {
        id: holder
        // Clear of the health in the header; on a phone between the toasts and the header.
        x: Theme.touch ? 424 : Math.round((view.width - width) / 2) - 60
        y: Math.round((height + 2 * Theme.gap) * view.inSight) - height - Theme.gap
        width: Theme.touch ? 300 : view.bannerWidth
        height: view.bannerHeight
    }
}
