import QtQuick
import Game.ui

/// The base of views that replace the game's frame, such as a clan event. The content is centred and has a limited
/// width. Escape only closes the view; the activity continues.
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
