pragma ComponentBehavior: Bound
import QtQuick
import Game.chat
import Game.ui

GPopup {
    id: view
    required property ChatboxPopup screen
    readonly property Chatbox chatbox: screen.chatbox as Chatbox

    popup: screen
    caption: qsTr("chat")
    frameWidth: 760
    firstFocus: Theme.phone ? null : field // which would bring up the phone's keyboard

    Item {
        id: body
        implicitHeight: view.room

        ChatTabs { id: strip; width: settings.x - Theme.gap; screen: view.screen }
        GButton { id: settings; anchors.right: disconnect.left; widget: view.screen.settings; kind: "icon"; icon.name: "settings"; text: qsTr("chat_settings") }
        GButton { id: disconnect; anchors.right: parent.right; widget: view.screen.leaveChat; kind: "icon"; icon.name: "disconnect"; text: qsTr("disconnect_from_chat") }

        GList {
            id: list
            property bool follows: true ///< the newest line stays in sight unless the player has scrolled up
            property bool arranged: false ///< moves by itself, to make room for new lines

            anchors { left: parent.left; right: parent.right; top: strip.bottom; bottom: field.top; topMargin: Theme.gap; bottomMargin: Theme.gap }
            model: view.screen.lines
            delegate: RowLayer { width: list.inside }
            onContentYChanged: if (!arranged) follows = atYEnd // by wheel, scroll bar, finger or keyboard
            onContentHeightChanged: follow()
            onHeightChanged: follow()

            function follow() {
                if (follows)
                    soon.start()
            }
            function show(newest: bool) {
                follows = arranged = newest
                follow()
            }
            function arrange() {
                arranged = follows
                if (follows)
                    positionViewAtEnd()
                arranged = false
            }
            Timer { id: soon; interval: 0; onTriggered: list.arrange() } // the new lines have their heights then
            Connections {
                target: list.model
                function onRowsInserted() { list.show(list.follows) } // the height stays when as many old ones go
            }
            Connections {
                target: view.screen
                function onNewestWanted() { list.show(true) }
            }
        }

        GField {
            id: field
            anchors { left: parent.left; right: send.left; bottom: parent.bottom; rightMargin: Theme.gap }
            widget: view.chatbox.input
            placeholderText: view.chatbox.hint.text
        }
        GButton {
            id: send
            anchors { right: parent.right; bottom: parent.bottom }
            widget: view.chatbox.send
            icon.name: "send"
            text: qsTr("chat_send")
        }
    }
}
