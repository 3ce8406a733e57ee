pragma ComponentBehavior: Bound

import QtQuick
import Game.ui

/// The toasts, stacked upwards from the lower right corner. There a phone has buttons: its toasts hang from the upper
/// left one, over the page's title, or in a fight below the player's health, and push the older ones down.
Item {
    id: view
    required property SoftPopupManager screen

    readonly property int usualHeight: 62
    readonly property rect free: screen.free
    readonly property bool rightward: free.width > 0 && free.x + free.width / 2 < width / 2 ///< more room is at its right
    readonly property bool hanging: Theme.touch && !screen.floor.value && !rightward
    readonly property bool paged: screen.page.visible
    readonly property real floor: screen.floor.value || height - Theme.gap

    /// What the toasts that came after one need beyond the usual height.
    function moreLines(order: int): real {
        return Array.from(room.children).filter(toast => toast instanceof ScreenLayer && toast.z > order)
            .reduce((more, toast) => more + Math.max(0, toast.height - usualHeight), 0)
    }

    Item {
        id: room

        property real taken: view.free.width > 0 && !view.rightward ? view.width - view.free.x : 0

        width: parent.width - taken
        height: parent.height
        clip: taken > 0 // toasts come from behind what they leave free

        Behavior on taken { NumberAnimation { duration: Theme.slide; easing.type: Easing.OutCubic } }

        Repeater {
            model: view.screen.activeMessages

            ScreenLayer {
                required property SoftMessagePopup row

                // Without a row on its way out.
                property real slidIn: row?.window.value ?? 0
                // A toast takes two units.
                property real moved: row ? -row.window.offset.y * (view.usualHeight + Theme.gap) / 2 + view.moreLines(row.order) + (view.hanging ? 0 : view.height - view.floor) : 0

                screen: row
                width: view.hanging && !view.paged ? 310 : 340
                x: view.hanging ? slidIn * (width + (view.paged ? 76 : 8)) - width : room.width + Theme.groupGap - slidIn * (width + 2 * Theme.groupGap)
                y: view.hanging ? (view.paged ? 18 : 106) + moved : view.height - Theme.gap - height - moved

                Behavior on slidIn { NumberAnimation { duration: Theme.slide; easing.type: Easing.OutCubic } }
                Behavior on moved { NumberAnimation { duration: Theme.slide; easing.type: Easing.OutCubic } }
            }
        }
    }
}
