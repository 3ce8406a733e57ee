import QtQuick
import Game.party
import Game.ui

GPopup {
    id: view
    required property CombatGroupMemberPopup screen

    popup: screen
    title: screen.name
    frameWidth: 760

    Column {
        id: content
        spacing: Theme.groupGap

        ScreenLayer { width: content.width; screen: view.screen.player }
        Row {
            spacing: Theme.gap

            GButton { widget: view.screen.kick; text: qsTr("kick"); kind: "danger" }
            GButton { widget: view.screen.kickAndBlock; text: qsTr("kick_and_block"); kind: "danger" }
        }
    }
}
