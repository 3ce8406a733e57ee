import QtQuick
import Game.ui

/// The base of views that replace the game's frame, such as a clan event. The content is centred and has a limited
/// width. Escape only closes the view; the activity continues.
Item {
    id: view

    property Widget leaveView: null
    default property alias content: contentArea.data

    readonly property int sideMargin: Theme.phone ? 8 : 24

    Keys.onEscapePressed: leaveView.click()
    Keys.onBackPressed: leaveView.click()
    onVisibleChanged: if (visible) forceActiveFocus()
    Component.onCompleted: forceActiveFocus()

    Item {
        id: contentArea
        anchors.centerIn: parent
        width: Math.min(parent.width, 1400) - 2 * view.sideMargin
        height: Math.min(parent.height, 720) - 2 * view.sideMargin
    }
}
