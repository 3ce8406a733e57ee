pragma ComponentBehavior: Bound

import QtQuick
import QtQuick.Layouts
import Game.ui

/// The message bar at the bottom of the window. The newest toast is at the left and shown in full. If there is not
/// enough space, the older ones are shortened to their first words. Banners are at the right.
Item {
    id: view
    required property SoftPopupManager viewModel

    readonly property int minToastWidth: 36 ///< width to which all toasts but the newest may be shortened, in pixels
    /// The maximum number of visible toasts: the newest one, and as many shortened ones as fit into a fifth of the width.
    readonly property int maxVisible: 1 + messageRow.availableWidth / 5 / minToastWidth
    readonly property int olderCount: Math.min(toasts.count, maxVisible) - 1
    /// The toast that the player holds down, or null. It is shown in full, and the newest toast is shortened meanwhile.
    property ViewModel heldToast: null

    RowLayout {
        id: messageRow
        readonly property real availableWidth: (view.heldToast ? parent.width - Theme.gap : banners.x) - x

        x: Theme.gap
        y: parent.height - Theme.messageBarHeight + 1
        width: Math.min(implicitWidth, availableWidth)
        height: Theme.messageBarHeight - 2
        spacing: 4
        layoutDirection: Qt.RightToLeft

        GRepeater {
            id: toasts
            model: view.viewModel.activeMessages

            ViewLayer {
                id: toast
                required property SoftMessagePopup row
                required property int index
                readonly property int newerCount: toasts.count - 1 - index
                readonly property SoftMessagePopupView window: item as SoftMessagePopupView
                readonly property bool isExpanded: view.heldToast ? view.heldToast === row : newerCount === 0
                readonly property real expandedWidth: messageRow.availableWidth - view.olderCount * view.minToastWidth
                readonly property bool pressed: window?.held ?? false
                readonly property real desiredWidth: slideProgress * (window?.implicitWidth ?? 0)
                property real slideProgress: row?.window.value ?? 0 // the row is null while the toast is removed
                Behavior on slideProgress { NumberAnimation { duration: Theme.slideDuration; easing.type: Easing.OutCubic } }

                viewModel: row
                // A toast that is held down stays visible. Hiding it would release it, which runs its action.
                visible: shown && (newerCount < view.maxVisible || view.heldToast === row)
                clip: slideProgress < 1
                onPressedChanged: view.heldToast = pressed ? row : null
                Binding { target: toast.window; property: "hidesTitle"; value: Theme.phone && (toast.isExpanded ? toast.expandedWidth < toast.window?.implicitWidth : messageRow.implicitWidth > messageRow.availableWidth) }

                GMisclickGuard { pause: toasts.count > 1 ? 400 : 200 } // the player may have been reading another toast

                Layout.fillWidth: true
                Layout.fillHeight: true
                Layout.minimumWidth: Math.min(desiredWidth, isExpanded ? expandedWidth : view.minToastWidth - messageRow.spacing)
                Layout.preferredWidth: desiredWidth
                Layout.maximumWidth: desiredWidth
            }
        }
    }
    Row {
        id: banners
        z: -1 // behind a toast that is held down
        anchors { right: parent.right; rightMargin: Theme.gap }
        y: messageRow.y
        height: messageRow.height

        Component.onCompleted: Theme.banners = banners
        Component.onDestruction: if (Theme.banners === banners) Theme.banners = null
    }
}
