pragma ComponentBehavior: Bound

import QtQuick
import Game.ui

/// The toasts, stacked upwards from the lower right corner.
Item {
    id: view
    required property SoftPopupManager screen

    readonly property int usualHeight: 62
    readonly property real floor: screen.floor.value || height - Theme.gap

    /// What the toasts that came after one need beyond the usual height.
    function moreLines(order: int): real {
        return Array.from(children).filter(toast => toast instanceof ScreenLayer && toast.z > order)
            .reduce((more, toast) => more + Math.max(0, toast.height - usualHeight), 0)
    }

    Repeater {
        model: view.screen.activeMessages

        ScreenLayer {
            required property SoftMessagePopup row

            // Without a row on its way out.
            property real slidIn: row?.window.value ?? 0
            // A toast takes two units.
            property real risen: row ? -row.window.offset.y * (view.usualHeight + Theme.gap) / 2 + view.moreLines(row.order) + view.height - view.floor : 0

            screen: row
            x: view.width + Theme.groupGap - slidIn * (width + 2 * Theme.groupGap)
            y: view.height - Theme.gap - height - risen

            Behavior on slidIn { NumberAnimation { duration: Theme.slide; easing.type: Easing.OutCubic } }
            Behavior on risen { NumberAnimation { duration: Theme.slide; easing.type: Easing.OutCubic } }
        }
    }
}
