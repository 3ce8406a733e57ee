import QtQuick
import Game.ui

/// What takes the window in place of the game's frame: it stands in the middle, and no wider than one can take
/// in at a glance. Escape only leaves the view, and the activity goes on.
Item {
    id: view

    property Widget leaveView: null
    default property alias content: stage.data

    readonly property int edge: Theme.phone ? 8 : 24

    Keys.onEscapePressed: leaveView.click()
    Keys.onBackPressed: leaveView.click()
    onVisibleChanged: if (visible) forceActiveFocus()
    Component.onCompleted: forceActiveFocus()

    Item {
        id: stage
        anchors.centerIn: parent
        width: Math.min(parent.width, 1400) - 2 * view.edge
        height: Math.min(parent.height, 720) - 2 * view.edge
    }
}
