import QtQuick
import Game.player
import Game.ui

Rectangle {
    id: view
    required property GuildMemberSkillEntry screen

    implicitWidth: 66
    implicitHeight: 36
    radius: Theme.radius
    color: Theme.raised

    Accessible.role: Accessible.StaticText
    Accessible.name: Theme.spoken([screen.icon.text, screen.levelText.text])

    GIcon { x: 6; anchors.verticalCenter: parent.verticalCenter; widget: view.screen.icon; size: 24; pigment: "honey" }
    GText {
        anchors { right: parent.right; rightMargin: 8; verticalCenter: parent.verticalCenter }
        widget: view.screen.levelText
        font: Theme.bold
        tone: Theme.info
        spoken: false
    }
    GHint { text: view.screen.icon.text }
}
