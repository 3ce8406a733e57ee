import QtQuick
import Game.chat
import Game.ui

/// A tab of the chat, with a mark for unread messages. Private tabs have a button to close them.
GTab {
    id: tab
    required property ChatboxChannelEntry row

    widget: row.button
    selected: row.button.value > 0
    rightPadding: row.leave.visible ? 36 : 12
    implicitWidth: Math.max(44, implicitContentWidth + leftPadding + rightPadding + 8)
    Accessible.name: Theme.accessibleName([text, row.mark.visible ? qsTr("something_new") : ""])

    ChatMark { visible: tab.row.mark.visible; whisper: tab.row.leave.visible; x: tab.width - (whisper ? 36 : 14) }
    GButton {
        anchors { right: parent.right; verticalCenter: parent.verticalCenter }
        width: 32
        height: 32
        widget: tab.row.leave
        kind: "icon"
        icon.name: "cross"
        text: qsTr("leave_chat")
    }
}
