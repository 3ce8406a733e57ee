pragma ComponentBehavior: Bound
import QtQuick
import Game.combat
import Game.ui

GPopup {
    id: view
    required property GroupCombatLootPopup screen

    popup: screen
    caption: qsTr("group_fight_summary")
    frameWidth: 760

    Column {
        id: content
        spacing: Theme.groupGap

        Row {
            id: panels
            width: content.width
            spacing: Theme.gap

            Repeater {
                id: members
                model: view.screen.groupMemberInfos
                RowLayer { width: (panels.width + panels.spacing) / 3 - panels.spacing }
            }
        }
        GText { width: content.width; widget: view.screen.keysUsed; wrapMode: Text.Wrap }
    }
}
