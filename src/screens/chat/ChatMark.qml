import QtQuick
import Game.ui

/// Marks a tab with unread messages: an envelope for private messages, otherwise a dot.
Item {
    id: mark

    property bool whisper: false

    y: 2
    width: 10
    height: 10

    GBox { anchors.fill: parent; visible: !mark.whisper; radius: 5; color: Theme.accent }
    GIcon { anchors.centerIn: parent; visible: mark.whisper; name: "send"; size: 16; color: Theme.magic }
}
