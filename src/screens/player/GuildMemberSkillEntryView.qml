import QtQuick
import Game.player
import Game.ui

Rectangle {
    id: view
    required property GuildMemberSkillEntry viewModel

    implicitWidth: 66
    implicitHeight: 36
    radius: Theme.radius
    color: Theme.raised

    Accessible.role: Accessible.StaticText
    Accessible.name: Theme.accessibleName([viewModel.skillName.text, viewModel.levelText.text])

    GIcon { x: 6; anchors.verticalCenter: parent.verticalCenter; widget: view.viewModel.skillName; size: 24; iconPalette: "honey" }
    GText {
        anchors { right: parent.right; rightMargin: 8; verticalCenter: parent.verticalCenter }
        widget: view.viewModel.levelText
        font: Theme.bold
        textColor: Theme.info
        readAloud: false
    }
    GHint { text: view.viewModel.skillName.text }
}
