import Game.exterminating
import Game.ui

GRow {
    id: view
    required property ExterminatingMonsterEntry screen

    widget: screen.button
    note: screen.levelRequirement.visible ? screen.levelRequirement.text : ""
    value: screen.weight.text
    minHeight: 48
    rightPadding: 56

    GButton {
        anchors { right: parent.right; rightMargin: 4; verticalCenter: parent.verticalCenter }
        widget: view.screen.loot
        kind: "icon"
        icon.name: "swap-bag"
        text: qsTr("view_loot")
    }
}
