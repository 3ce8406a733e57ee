pragma ComponentBehavior: Bound

import QtQuick
import QtQuick.Layouts
import Game.ui

/// The line of messages at the window's foot. The newest toast comes in at the left and tells all that it has to say;
/// the older ones make room for it, down to their first words, and get it back when it goes. Banners stand at the right.
Item {
    id: view
    required property SoftPopupManager screen

    readonly property int unit: 18 ///< each newer toast moves the older ones on by at least two
    readonly property int most: 1 + line.room / 5 / (2 * unit) ///< are in sight at once: a fifth of the room is for the older ones
    readonly property int others: Math.min(toasts.count, most) - 1
    property Screen held: null ///< is told in full while it is pressed, in place of the newest

    RowLayout {
        id: line
        readonly property real room: (view.held ? parent.width - Theme.gap : banners.x) - x

        x: Theme.gap
        y: parent.height - Theme.messages + 1
        width: Math.min(implicitWidth, room)
        height: Theme.messages - 2
        spacing: 4
        layoutDirection: Qt.RightToLeft

        Repeater {
            id: toasts
            model: view.screen.activeMessages

            ScreenLayer {
                id: toast
                required property SoftMessagePopup row
                required property int index
                readonly property int newer: toasts.count - 1 - index
                readonly property SoftMessagePopupView window: item as SoftMessagePopupView
                readonly property bool told: view.held ? view.held === row : newer === 0
                readonly property real toldWidth: line.room - view.others * 2 * view.unit
                readonly property bool pressed: window?.held ?? false
                readonly property real wanted: slidIn * (window?.implicitWidth ?? 0)
                property real slidIn: row?.window.value ?? 0 // without a row on its way out
                Behavior on slidIn { NumberAnimation { duration: Theme.slide; easing.type: Easing.OutCubic } }

                screen: row
                visible: shown && (newer < view.most || view.held === row) // to hide it would let it go, which opens it
                clip: slidIn < 1
                onPressedChanged: view.held = pressed ? row : null
                Binding { target: toast.window; property: "folded"; value: Theme.phone && (toast.told ? toast.toldWidth < toast.window?.implicitWidth : line.implicitWidth > line.room) }

                GSteady { pause: toasts.count > 1 ? 400 : 200 } // he may have read another one before he pressed

                Layout.fillWidth: true
                Layout.fillHeight: true
                Layout.minimumWidth: Math.min(wanted, told ? toldWidth : 2 * view.unit - line.spacing)
                Layout.preferredWidth: wanted
                Layout.maximumWidth: wanted
            }
        }
    }
    Row {
        id: banners
        z: -1 // below a toast that is held
        anchors { right: parent.right; rightMargin: Theme.gap }
        y: line.y
        height: line.height

        Component.onCompleted: Theme.banners = banners
        Component.onDestruction: if (Theme.banners === banners) Theme.banners = null
    }
}
