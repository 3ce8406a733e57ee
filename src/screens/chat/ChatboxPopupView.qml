pragma ComponentBehavior: Bound
import QtQuick
import Game.chat
import Game.ui

GPopup {
    id: view
    required property ChatboxPopup viewModel
    readonly property Chatbox inputArea: viewModel.inputArea as Chatbox

    popup: viewModel
    caption: qsTr("chat")
    frameWidth: 760
    // Focuses the input field when the chat opens, except on a phone, where this would open the on-screen keyboard.
    firstFocus: Theme.phone ? null : field

    Item {
        id: body
        implicitHeight: view.maxContentHeight

        ChatTabs { id: strip; width: settings.x - Theme.gap; viewModel: view.viewModel }
        GButton { id: settings; anchors.right: disconnect.left; widget: view.viewModel.settings; kind: "icon"; icon.name: "settings"; text: qsTr("chat_settings") }
        GButton { id: disconnect; anchors.right: parent.right; widget: view.viewModel.leaveChat; kind: "icon"; icon.name: "disconnect"; text: qsTr("disconnect_from_chat") }

        GList {
            id: list
            property bool followsNewest: true ///< Keeps the newest message visible until the player scrolls up.
            property bool scrollsItself: false ///< True while the list scrolls itself to the newest message.

            anchors { left: parent.left; right: parent.right; top: strip.bottom; bottom: field.top; topMargin: Theme.gap; bottomMargin: Theme.gap }
            model: view.viewModel.lines
            delegate: RowLayer { width: list.availableWidth }
            onContentYChanged: if (!scrollsItself) followsNewest = atYEnd // The player has scrolled.
            onContentHeightChanged: keepNewestVisible()
            onHeightChanged: keepNewestVisible()

            function keepNewestVisible() {
                if (followsNewest)
                    scrollTimer.start()
            }
            function scrollToNewestIf(follows: bool) {
                followsNewest = scrollsItself = follows
                keepNewestVisible()
            }
            function scrollToNewest() {
                scrollsItself = followsNewest
                if (followsNewest)
                    positionViewAtEnd()
                scrollsItself = false
            }
            // Waits until the new messages have their final heights, and then scrolls.
            Timer { id: scrollTimer; interval: 0; onTriggered: list.scrollToNewest() }
            Connections {
                target: list.model
                // Scrolls to each new message, unless the player has scrolled up. `onContentHeightChanged` is not
                // enough: if an old message is removed at the same time, the total height may stay the same.
                function onRowsInserted() { list.scrollToNewestIf(list.followsNewest) }
            }
            Connections {
                target: view.viewModel
                function onNewestRequested() { list.scrollToNewestIf(true) }
            }
        }

        GField {
            id: field
            anchors { left: parent.left; right: send.left; bottom: parent.bottom; rightMargin: Theme.gap }
            widget: view.inputArea.input
            placeholderText: view.inputArea.hint.text
        }
        GButton {
            id: send
            anchors { right: parent.right; bottom: parent.bottom }
            widget: view.inputArea.send
            icon.name: "send"
            text: qsTr("chat_send")
        }
    }
}
